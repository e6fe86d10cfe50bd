/*
 * Connects the load action to the service and turns the outcome into a success or failure action
 * for the reducer. It has to be registered as effects, as the spec does; otherwise a load is
 * dispatched and no request follows.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as HotelAllInclusivesActions from './all-inclusives.actions';
import { HotelAllInclusiveService } from './hotel-all-inclusive.service';

@Injectable()
export class HotelAllInclusiveEffects {
  private readonly hotelAllInclusiveService = inject(HotelAllInclusiveService);

  readonly loadHotelAllInclusive$ = requestEffect({
    on: HotelAllInclusivesActions.loadHotelAllInclusives,
    call: () => this.hotelAllInclusiveService.get(),
    success: (response) => HotelAllInclusivesActions.loadHotelAllInclusivesSuccess({ response }),
    failure: HotelAllInclusivesActions.loadHotelAllInclusivesFailure,
    latestOnly: true,
  });
}

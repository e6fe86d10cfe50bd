/*
 * Answers `loadHotelDestination` with a call of the deals service, and reports the regions or the
 * failed response to the reducer.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { HotelDealsService } from './hotel-deals.service';
import * as HotelDestinationsActions from './hotel-destinations.actions';

@Injectable()
export class HotelDestinationEffects {
  private readonly hotelDealsService = inject(HotelDealsService);

  readonly loadHotelDestination$ = requestEffect({
    on: HotelDestinationsActions.loadHotelDestination,
    call: () => this.hotelDealsService.destinations(),
    // What arrives is a list of regions, each with its own destinations inside, despite the key's
    // name.
    success: (destinations) => HotelDestinationsActions.loadHotelDestinationSuccess({ destinations }),
    failure: HotelDestinationsActions.loadHotelDestinationFailure,
  });
}

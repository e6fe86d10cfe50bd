/*
 * Answers the load action of the recommended destinations with a request, and its outcome with a
 * success or failure action that the reducer stores. Pages never call the service themselves: they
 * dispatch, and read the result from the store.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { HotelRecommendedService } from './hotel-recommended.service';
import * as HotelRecommendedDestinationsActions from './recommended-destinations.actions';

@Injectable()
export class HotelRecommendedEffects {
  private readonly hotelRecommendedService = inject(HotelRecommendedService);

  readonly loadRecommended$ = requestEffect({
    on: HotelRecommendedDestinationsActions.loadHotelRecommended,
    call: () => this.hotelRecommendedService.get(),
    success: (response) => HotelRecommendedDestinationsActions.loadHotelRecommendedSuccess({ response }),
    failure: HotelRecommendedDestinationsActions.loadHotelRecommendedFailure,
    latestOnly: true,
  });
}

/*
 * Loads recently viewed hotels on loadHotelRecentViews and reports through the API actions.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as HotelRecentViewsApiActions from './hotel-recent-views-api.actions';
import * as HotelRecentViewsActions from './hotel-recent-views.actions';
import { RecentViewsService } from './recent-views.service';

@Injectable()
export class HotelRecentViewsEffects {
  private readonly recentViewsService = inject(RecentViewsService);

  readonly load$ = requestEffect({
    on: HotelRecentViewsActions.loadHotelRecentViews,
    call: () => this.recentViewsService.hotels(),
    // `data` becomes `destinations`, the name that the state uses; views of past stays are still
    // in it and are dropped by the reducer.
    success: ({ data }) => HotelRecentViewsApiActions.loadSuccess({ destinations: data }),
    failure: HotelRecentViewsApiActions.loadFailure,
    latestOnly: true,
  });
}

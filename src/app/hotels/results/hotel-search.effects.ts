/*
 * Turns requests for hotels into calls of the search service, and what comes back into actions.
 * getHotels$ may answer without calling the API: it then hands the same params and append on in
 * the action that getHotelsByStreaming$ listens for. A plain request is cut off when the service
 * names a dropped search that belongs to it, while a stream is ended by the service itself.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { filter, Observable, of, takeUntil } from 'rxjs';
import { hasLedTo } from '@app/core/store/causes';
import { requestEffect, streamEffect } from '@app/core/store/request-effect';
import { selectAppConfig, selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import * as HotelResultsActions from './hotel-results.actions';
import { HotelSearchResponse } from './hotel-results.model';
import { HotelSearchService } from './hotel-search.service';

@Injectable()
export class HotelSearchEffects {
  private readonly store = inject(Store);
  private readonly hotelSearchService = inject(HotelSearchService);
  /**
   * Field initializers run in order, so the store has to be injected above the two signals.
   */
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly featureNames = this.store.selectSignal(selectFeatureFlags);

  readonly getHotels$ = requestEffect({
    on: HotelResultsActions.getHotels,
    call: (action): Observable<HotelSearchResponse | 'stream'> =>
      action.firstTimeSearch && this.isStreaming()
        ? of('stream')
        : this.hotelSearchService.get(action.params).pipe(takeUntil(this.isDropped(action))),
    success: (answer, { params, append }) =>
      answer === 'stream'
        ? HotelResultsActions.getHotelsByStreaming({ params, append })
        : HotelResultsActions.getHotelsSuccess({ ...answer, append }),
    failure: (error) => HotelResultsActions.getHotelsFailure({ error }),
  });

  readonly getHotelsByStreaming$ = streamEffect({
    on: HotelResultsActions.getHotelsByStreaming,
    call: ({ params }) => this.hotelSearchService.initStream(params),
    success: (event) =>
      HotelResultsActions.getHotelsByStreamingSuccess({
        ...event,
        searchId: null,
        endOfStream: event.closeStream,
      }),
    failure: (error, { params, append }) =>
      HotelResultsActions.getHotelsByStreamingFailure({ params, append, error }),
  });

  /**
   * dropped$ keeps nothing for late subscribers: only a search dropped after the request began
   * ends it.
   */
  private isDropped(action: Action): Observable<Action> {
    return this.hotelSearchService.dropped$.pipe(filter((search) => hasLedTo(search, action)));
  }

  private isStreaming(): boolean {
    // Either switch is enough. While config or flags are still missing this is false, and the
    // search takes the plain request.
    return (
      this.appConfig()?.['stream_mobile'] === '1' ||
      !!this.featureNames()?.includes('abtest_tti_streaming.on')
    );
  }
}

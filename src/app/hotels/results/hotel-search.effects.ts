import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { catchError, filter, map, mergeMap, Observable, of, takeUntil } from 'rxjs';
import { asFailedResponse } from '@app/core/http/failed-response';
import { causedBy, hasLedTo } from '@app/core/store/causes';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { requestEffect } from '@app/core/store/request-effect';
import { selectAppConfig, selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import * as HotelResultsActions from './hotel-results.actions';
import { HotelSearchResponse } from './hotel-results.model';
import { HotelSearchService } from './hotel-search.service';

@Injectable()
export class HotelSearchEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly hotelSearchService = inject(HotelSearchService);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly featureNames = this.store.selectSignal(selectFeatureFlags);
  private readonly sessionEnd$ = sessionEnds();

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

  readonly getHotelsByStreaming$ = createEffect(() =>
    this.actions$.pipe(
      ofType(HotelResultsActions.getHotelsByStreaming),
      mergeMap((action) =>
        this.hotelSearchService.initStream(action.params).pipe(
          map((event) =>
            HotelResultsActions.getHotelsByStreamingSuccess({
              ...event,
              searchId: null,
              endOfStream: event.closeStream,
            }),
          ),
          catchError((failure) => {
            const { params, append } = action;
            const error = asFailedResponse(failure);
            return of(HotelResultsActions.getHotelsByStreamingFailure({ params, append, error }));
          }),
          mergeMap((follower) => causedBy(action, follower)),
          takeUntil(this.sessionEnd$),
        ),
      ),
    ),
  );

  private isDropped(action: Action): Observable<Action> {
    return this.hotelSearchService.dropped$.pipe(filter((search) => hasLedTo(search, action)));
  }

  private isStreaming(): boolean {
    return (
      this.appConfig()?.['stream_mobile'] === '1' ||
      !!this.featureNames()?.includes('abtest_tti_streaming.on')
    );
  }
}

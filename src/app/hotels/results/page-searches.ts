import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { filter, merge, Observable, of, Subject, switchMap } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { hasLedTo } from '@app/core/store/causes';
import * as HotelResultsActions from './hotel-results.actions';
import { HotelSearchService } from './hotel-search.service';

/**
 * The searches of one results page, which provides it. Only the answer to its newest search counts: those of older
 * ones, of other pages and of suggestions pass by.
 */
@Injectable()
export class PageSearches {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly hotelSearchService = inject(HotelSearchService);
  private readonly started = new Subject<Observable<Action>>();
  private last?: Observable<Action>;
  private newest?: Action;

  private readonly followers$ = this.actions$.pipe(
    filter((action) => !!this.newest && hasLedTo(this.newest, action)),
    takeUntilDestroyed(inject(DestroyRef)),
  );

  readonly byPage$ = this.followers$.pipe(ofType(HotelResultsActions.getHotelsSuccess));
  /** The events that bring hotels. That there are none is only known at the end. */
  readonly byStream$ = this.followers$.pipe(
    ofType(HotelResultsActions.getHotelsByStreamingSuccess),
    filter(({ hotels, endOfStream }) => endOfStream || !!hotels?.length),
  );
  readonly failure$ = this.followers$.pipe(ofType(HotelResultsActions.getHotelsFailure));

  /** The newest search has neither found hotels yet nor failed. */
  readonly pending = signal(false);
  /** Why the newest search has failed. */
  readonly failure = signal<FailedResponse | undefined>(undefined);

  constructor() {
    merge(this.byPage$, this.byStream$, this.failure$).subscribe(() => this.pending.set(false));
    this.failure$.subscribe(({ error }) => this.failure.set(error));
    // Where a stream ends early, one search by page takes its place.
    this.followers$
      .pipe(ofType(HotelResultsActions.getHotelsByStreamingFailure))
      .subscribe(({ params, append }) => this.dispatch(HotelResultsActions.getHotels({ params, append })));
    this.started
      .pipe(
        switchMap((search) => search),
        takeUntilDestroyed(),
      )
      .subscribe((search) => this.dispatch(search));
    inject(DestroyRef).onDestroy(() => this.dropNewest());
  }

  /** `saveHotelFilters` or `getHotels`. One that has to wait for something gives way to a newer one. */
  start(search: Action | Observable<Action>): void {
    this.dropNewest();
    // Whoever searches looks at this page: what still streams is its own older search, or that of a page below.
    this.hotelSearchService.stopStream();
    this.pending.set(true);
    this.failure.set(undefined);
    this.last = search instanceof Observable ? search : of(search);
    this.started.next(this.last);
  }

  /** Searches once more where the newest search has failed. */
  retry(): void {
    if (this.failure() && this.last) this.start(this.last);
  }

  /** On a slow network an answer that nobody waits for would hold up the others. */
  private dropNewest(): void {
    if (this.newest) this.hotelSearchService.dropped$.next(this.newest);
    this.newest = undefined;
  }

  private dispatch(search: Action): void {
    this.newest = search;
    this.store.dispatch(search);
  }
}

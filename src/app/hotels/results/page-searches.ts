import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { filter } from 'rxjs';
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
  private newest?: Action;

  private readonly followers$ = this.actions$.pipe(
    filter((action) => !!this.newest && hasLedTo(this.newest, action)),
    takeUntilDestroyed(inject(DestroyRef)),
  );

  readonly byPage$ = this.followers$.pipe(ofType(HotelResultsActions.getHotelsSuccess));
  readonly byStream$ = this.followers$.pipe(ofType(HotelResultsActions.getHotelsByStreamingSuccess));
  readonly failure$ = this.followers$.pipe(ofType(HotelResultsActions.getHotelsFailure));

  constructor() {
    // Where a stream ends early, one search by page takes its place.
    this.followers$
      .pipe(ofType(HotelResultsActions.getHotelsByStreamingFailure))
      .subscribe(({ params, append }) => this.dispatch(HotelResultsActions.getHotels({ params, append })));
  }

  /** `saveHotelFilters` or `getHotels`. */
  start(search: Action): void {
    // Whoever searches looks at this page: what still streams is its own older search, or that of a page below.
    this.newest = undefined;
    this.hotelSearchService.stopStream();
    this.dispatch(search);
  }

  private dispatch(search: Action): void {
    this.newest = search;
    this.store.dispatch(search);
  }
}

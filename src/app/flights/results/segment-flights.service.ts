import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { filter } from 'rxjs';
import { hasLedTo } from '@app/core/store/causes';
import { OwnRequest } from '@app/core/store/own-request';
import { FlightSearchRequest } from './flight-search-params';
import * as FlightResultsActions from './flight-results.actions';

/**
 * The flights of one segment, as the page that provides this has asked for them. Such pages lie on one another: each
 * keeps its own answer, and the search that it belongs to.
 */
@Injectable()
export class SegmentFlightsService {
  private readonly request = new OwnRequest(
    FlightResultsActions.getFlightSuccess,
    FlightResultsActions.searchFailure,
    FlightResultsActions.changeFlightsDateFailed,
    FlightResultsActions.getFlightFailed,
  );
  private search?: Action;
  /** Empty until the API has named a new search. */
  readonly searchId = signal('');

  readonly answer = this.request.answer;
  readonly pending = this.request.pending;
  readonly failure = this.request.failure;

  constructor() {
    inject(Actions)
      .pipe(
        ofType(FlightResultsActions.searchSuccess),
        filter((begun) => !!this.search && hasLedTo(this.search, begun)),
        takeUntilDestroyed(),
      )
      .subscribe(({ search_id }) => this.searchId.set(search_id));
  }

  /** Begins a search, at its first segment. */
  begin(toolKey: string, params: FlightSearchRequest): Promise<void> {
    return this.send((this.search = FlightResultsActions.search({ toolKey, params })));
  }

  load(toolKey: string, search_id: string, segmentId: string): Promise<void> {
    this.searchId.set(search_id);
    return this.send(FlightResultsActions.getFlights({ toolKey, search_id, segmentId }));
  }

  private send(request: Action): Promise<void> {
    this.request.send(request);
    return this.request.ended;
  }
}

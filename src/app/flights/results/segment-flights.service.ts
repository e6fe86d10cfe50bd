import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { map, Observable, of, switchMap } from 'rxjs';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { changeDates } from '@app/flights/search/legs/legs';
import { FlightSearchParams } from './flight-search-params';
import { FlightFilters } from './filters/flight-filters';
import * as FlightResultsActions from './flight-results.actions';
import { readResultsAddress, SentToResults } from './results-address';
import { SearchFlightService } from './search-flight.service';

/**
 * The flights of one segment, as the page that provides this has asked for them. Such pages lie on one another: each
 * keeps its own answer, and the search that it belongs to.
 */
@Injectable()
export class SegmentFlightsService {
  readonly address = readResultsAddress(inject(ActivatedRoute).snapshot.params);
  readonly sent: SentToResults = inject(Router).currentNavigation()?.extras.state ?? {};
  private readonly place = Number(this.address.segmentId) - 1;

  private readonly searchFlightService = inject(SearchFlightService);
  private readonly flights = answerOf(
    FlightResultsActions.getFlightSuccess,
    FlightResultsActions.getFlightFailed,
  );
  /** `search$` gives the id of the search, once the API has begun or changed it. */
  private readonly request = new OwnRequest((segmentId: string, search$: Observable<string>) =>
    search$.pipe(
      switchMap((search_id) => {
        const { toolKey } = this.address;
        return this.flights(FlightResultsActions.getFlights({ toolKey, search_id, segmentId }));
      }),
    ),
  );
  readonly pending = this.request.pending;
  readonly failure = this.request.failure;
  /** With the flights that were there before the newest request. */
  readonly page = computed(() => this.request.answer()?.searches);
  readonly search = computed(() => this.page()?.search.request);
  readonly segment = computed(() => this.page()?.search.segments[this.address.segmentId]);

  /** A booked ticket is being changed. */
  readonly isModification = computed(() => {
    const search = this.search();
    return search ? search.type === 'modify' : this.address.isModification || !!this.sent.isModification;
  });

  /** What is chosen so far, one entry for each segment. */
  readonly cart = computed(() => Object.values(this.page()?.flight_cart ?? {}));

  /** The one that was chosen for the first segment, if there are others. */
  readonly firstFlight = computed(() => {
    if (!this.page()) return this.sent.firstFlight;
    const [first, ...others] = this.cart();
    const isChosen = !!others.length && !!first.info.flightDetailsParams;
    return isChosen && !this.isModification() ? first : undefined;
  });

  /** With what the page itself has begun the search last. */
  readonly flightSearch = new FlightSearchParams();
  /** What is known of the trip before the API has said anything. */
  readonly legs = signal(this.address.flightSearch?.legs ?? this.sent.legs ?? []);
  readonly leg = computed(() => this.legs().at(this.place));
  /** "2027-03-28"; the one that was asked for last, also while its flights are still to come. */
  readonly day = linkedSignal(() => this.segment()?.flightDate ?? this.leg()?.departure_date);
  readonly searchId = signal(this.address.searchId);
  /** A choice can hold although its answer got lost. */
  private mayHaveChosen = false;
  private newSearch?: object;
  private newestDay?: string;

  constructor() {
    const actions$ = inject(Actions).pipe(takeUntilDestroyed());
    actions$.pipe(ofType(FlightResultsActions.selectFlight)).subscribe(() => (this.mayHaveChosen = true));
    // Who goes on in the browser's history doesn't wait for the flight that they have just chosen.
    const { toolKey, searchId, segmentId } = this.address;
    const path = `/flights/${toolKey}/searches/${searchId}/segments/${segmentId}/selections/new`;
    actions$.pipe(ofType(FlightResultsActions.selectFlightSuccess)).subscribe(({ res }) => {
      if (!this.isModification() && res.redirect === path) this.load();
    });
    if (this.address.flightSearch) this.begin(this.address.flightSearch);
    else this.load();
  }

  /** A new search, which starts again at the first segment. */
  private begin(changes: Parameters<FlightSearchParams['update']>[0]): void {
    this.flightSearch.update({ ...changes, legs: [...this.legs()] });
    const params = this.flightSearch.toHttpParams();
    this.newSearch = params;
    const search$ = this.searchFlightService.search(this.address.toolKey, params).pipe(
      map(({ search_id }) => {
        if (this.newSearch === params) this.searchId.set(search_id);
        return search_id;
      }),
    );
    this.request.send('1', search$);
  }

  filter({ bookingWindow, ...changes }: FlightFilters): void {
    this.legs.update(([first, ...others]) => [{ ...first, booking_window: bookingWindow }, ...others]);
    this.begin(changes);
  }

  load(): void {
    this.mayHaveChosen = false;
    const { searchId, segmentId } = this.address;
    this.request.send(segmentId, of(searchId));
  }

  /** Before the cart shows again. */
  refreshCart(): void {
    if (this.mayHaveChosen || this.failure()) this.load();
  }

  retry(): void {
    this.request.retry();
  }

  /**
   * The legs after this one don't leave before it. Quick taps move on at once; the API hears of the newest day alone, and
   * only when it has answered for the one before: it would hold whichever came last.
   */
  async changeDay(flight_date: string): Promise<void> {
    this.legs.update((legs) => changeDates(legs, this.place, [flight_date], []));
    this.day.set(flight_date);
    this.newestDay = flight_date;
    await this.request.ended;
    if (this.newestDay !== flight_date) return;
    this.newestDay = undefined;

    const { toolKey, segmentId } = this.address;
    // The last answer has brought its own.
    this.day.set(flight_date);
    const searchId = this.page()?.current_segment?.searchId ?? this.searchId();
    const change = { flight_date, showModifyResults: 'true' } as const;
    const search$ = this.searchFlightService.changeDate(toolKey, searchId, segmentId, change);
    this.request.send(segmentId, search$.pipe(map(() => searchId)));
  }
}

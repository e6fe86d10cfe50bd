/*
 * Shows the flights of a segment and leads the member on to the next page. The segment service
 * holds the search, its page of flights, and whether they are pending or failed; nearly all that
 * the template needs is computed from its signals and from a few local ones for sorting, hiding
 * and the cart. The constructor starts the analytics and sets up the effects and subscriptions
 * that react to failures, answers, the network and a return to the page. Details and filters open
 * as dialogues, and their results feed back into those signals or into the way on.
 */
import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, of, skip } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { addDays } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { selectAirports } from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightDatesNavigationComponent } from '@app/flights/card/flight-dates-navigation.component';
import { FlightListComponent } from '@app/flights/card/flight-list.component';
import { FlightSelectedCardComponent } from '@app/flights/card/flight-selected-card.component';
import { FlightSkeletonComponent } from '@app/flights/card/flight-skeleton.component';
import { Flight, FlightSearchEcho } from '@app/flights/card/flight.model';
import { clearLoads } from '@app/flights/loads/flight-loads.actions';
import { FlightModifyComponent } from '@app/flights/modify/flight-modify.component';
import { SearchTool } from '@app/flights/search/flight-search.model';
import { selectSearchFormConfig } from '@app/flights/store/flight.selectors';
import { RemoteCardComponent } from '@app/home/remote-cards/remote-card.component';
import { loadFlightWatchlist } from '@app/watchlist/store/flight-watchlist.actions';
import { dayBounds } from './day-bounds';
import { arrangeFlights } from './flight-order';
import { FlightResultsAnalyticsService } from './flight-results-analytics.service';
import { RecentAirportsService } from './recent-airports.service';
import { SegmentFlightsService } from './segment-flights.service';
import { WayOnService } from './way-on.service';

/**
 * Both are loaded on demand. The constructor has them fetched ahead, and a dialogue takes the same
 * promise when it opens.
 */
const loadDetails = () =>
  import('@app/flights/details/flight-details.component').then((m) => m.FlightDetailsComponent);
const loadFilters = () => import('./filters/flight-filters.component').then((m) => m.FlightFiltersComponent);
const noDays = { hasPrevious: false, hasNext: false };

/**
 * The flights of one segment, for every tool. The page that begins a search shows those of the first; each choice opens
 * a page for the next. While a ticket is changed, it shows what is in the cart until the member wants another flight.
 */
@Component({
  selector: 'flight-results',
  imports: [
    DateFormatPipe,
    FlightDatesNavigationComponent,
    FlightListComponent,
    FlightModifyComponent,
    FlightSelectedCardComponent,
    FlightSkeletonComponent,
    NoContentComponent,
    PAGE_PARTS,
    RemoteCardComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-results.page.html',
  styleUrl: './flight-results.page.scss',
  host: { '[class.reading-page]': 'showsCart()' },
  providers: [FlightResultsAnalyticsService, SegmentFlightsService, WayOnService],
})
export class FlightResultsPageComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly analytics = inject(FlightResultsAnalyticsService);
  protected readonly wayOn = inject(WayOnService);
  protected readonly found = inject(SegmentFlightsService);
  protected readonly isFirst = this.found.address.segmentId === '1';

  private readonly airports = this.store.selectSignal(selectAirports);

  /**
   * The address only gives the start value; `closeFlights` and a return to the page set it again.
   */
  protected readonly showModifyResults = signal(this.found.address.showModifyResults);
  /** They search anew, with what the page has begun its search with. */
  protected readonly hasFilters = !!this.found.address.flightSearch;
  private readonly formData = this.store.selectSignal(selectSearchFormConfig);
  /**
   * Keeps the first search that arrives. Once there is a value, `first.value` wins over each later
   * one, so the filters can still be given the search as it was before they changed it.
   */
  private readonly initialSearch = linkedSignal<FlightSearchEcho | undefined, FlightSearchEcho | undefined>({
    source: this.found.search,
    computation: (search, first) => first?.value ?? search,
  });
  /**
   * Becomes true with the first filters that are applied, and nothing here sets it back.
   */
  protected readonly resultsFromFilters = signal(false);
  private readonly hideSoldout = signal(false);
  private readonly sortBy = signal(this.found.flightSearch.sortBy);

  protected readonly isConfirmedDiscount = computed(() => !!this.found.search()?.isConfirmedDiscount);
  protected readonly flights = computed(() =>
    arrangeFlights(this.found.segment()?.flights ?? [], {
      sortBy: this.sortBy(),
      hideSoldout: this.hideSoldout(),
      isConfirmedDiscount: this.isConfirmedDiscount(),
      goodLoadsFlights: this.found.address.goodLoadsFlights,
    }),
  );
  /** Why there are none. */
  protected readonly failure = computed(() => this.messageErrorHandler.shownReasonOf(this.found.failure()));

  /** While a ticket is changed, until the member wants another flight. */
  protected readonly isOnCart = computed(() => this.found.isModification() && !this.showModifyResults());
  /**
   * Loading and failing come before the cart, so it shows only when neither applies. The host's
   * `reading-page` class follows the same signal.
   */
  protected readonly showsCart = computed(
    () => this.isOnCart() && !this.found.pending() && !this.found.failure(),
  );

  protected readonly city = computed(() => {
    const code = this.found.leg()?.arrival_location ?? '';
    // A city such as "New York (JFK)" becomes "New York". If the airports are not there yet, or
    // don't know the code, the name comes from the segment.
    return this.airports()?.[code]?.city.split(' (')[0] ?? this.found.segment()?.arrivalCity;
  });
  protected readonly heading = computed(() => {
    // Without a city the texts that name one would have a gap, so a general heading stands in.
    if (!this.city()) return _('flights.flight_results');
    return this.isFirst ? _('flights.outbound_to') : _('flights.return_to');
  });
  /**
   * The count of legs is the index: 1 gives "OW", 2 gives "RT", and 3 or more run past the array
   * and give "MC". With no legs, the flights in the cart are counted; with neither, the type is
   * empty.
   */
  protected readonly typeOfTrip = computed(
    () => ['', 'OW', 'RT'][this.found.legs().length || this.found.cart().length] ?? 'MC',
  );

  /** Those beside the one that shows. */
  protected readonly days = computed(() => {
    const { address, page, day } = this.found;
    const [known, shown] = [page(), day()];
    if (!shown) return undefined;
    // Good loads belong to the flights they were found for, so a page limited to them offers no
    // other days. Nor does one whose answer has yet to come.
    const isOpen = known && !address.goodLoadsFlights.length;
    const { hasPrevious, hasNext } = isOpen ? dayBounds(known, address.segmentId, shown) : noDays;
    // The neighbouring dates are there even if neither can be chosen; the two flags say whether
    // they can.
    return { previous: addDays(shown, -1), next: addDays(shown, 1), hasPrevious, hasNext };
  });

  constructor() {
    inject(BackgroundService).fetchAhead(loadDetails, loadFilters);
    // Has to run before the effect that logs the response, since it starts the time that is
    // measured.
    this.analytics.start(this.found.address.toolKey);
    this.store.dispatch(loadFlightWatchlist());
    inject(RecentAirportsService).remember(this.found.address.flightSearch?.legs ?? []);

    const isShown = isPageShown();
    // A failure moves the member on only while the page is shown. `untracked` keeps signals that
    // `leaveAfter` may read from running this effect again.
    effect(() => {
      const failure = this.found.failure();
      if (failure && isShown()) untracked(() => this.wayOn.leaveAfter(failure));
    });
    effect(() => {
      if (!this.found.pending()) untracked(() => this.analytics.logResponse());
    });
    // Waits for both the flag in the answer and the knowledge that a ticket is being changed,
    // whichever comes last.
    effect(() => {
      if (this.found.page()?.show_modify_warning_modal && this.found.isModification())
        void this.alertHelper.showAlertOk(this.translate.instant(_('flights.modify_warning_text')));
    });
    // Only truthy values pass, so losing the network does not set off a retry.
    whileShown(inject(NetworkStatusService).changes$.pipe(filter(Boolean))).subscribe(() =>
      this.found.retry(),
    );
    // What is in the cart may be another flight by now.
    whileShown(of(null))
      .pipe(
        skip(1),
        filter(() => this.found.isModification()),
      )
      .subscribe(() => {
        // The first showing is skipped above, because the page has only just been built then. On a
        // return, whatever the member had opened or closed gives way to what the address says, and
        // the flights are loaded anew.
        this.showModifyResults.set(this.found.address.showModifyResults);
        this.found.load();
      });
  }

  /**
   * The tap is reported before the dialogue opens, so it counts even if the member closes the
   * details without choosing.
   */
  protected async open(flight: Flight): Promise<void> {
    const { address, searchId, segment } = this.found;
    // Loads of a flight that was opened earlier must not be there when the details of this one
    // appear.
    this.store.dispatch(clearLoads());
    this.analytics.logSelected(address.toolKey, flight);
    const result = await this.dialogues.open(loadDetails(), {
      heading: this.translate.instant(this.heading(), { city: this.city() }),
      inputs: {
        flight,
        display: segment()?.display,
        toolKey: address.toolKey,
        searchId: searchId(),
        segmentId: address.segmentId,
        isCobusAdmin: address.isCobusAdmin,
      },
    });
    // Without a result the member has only looked, and the page stays as it is.
    if (result) this.wayOn.toNextPage(result, flight);
  }

  protected async openFilters(): Promise<void> {
    const { address, flightSearch } = this.found;
    const formData = this.formData();
    // The filters get the search twice: `flightSearch` as it stands now and `initialSearch` as it
    // first came back. A tool without a form configuration of its own uses that of ticketing.
    const filters = await this.dialogues.open(loadFilters(), {
      heading: _('filter_plural'),
      inputs: {
        flightSearch,
        hideSoldout: this.hideSoldout(),
        initialSearch: this.initialSearch(),
        searchFormConfig: formData?.[address.toolKey as SearchTool] ?? formData?.ticketing,
        toolKey: address.toolKey,
      },
    });
    // Closed without being applied: sorting, hiding and the search remain untouched.
    if (!filters) return;
    this.resultsFromFilters.set(true);
    // Sorting and hiding work on the flights already here, through the `flights` signal. The whole
    // set of filters then goes to the segment service.
    this.sortBy.set(filters.sortBy);
    this.hideSoldout.set(filters.hideSoldout);
    this.found.filter(filters);
  }

  /** The cart takes their place. */
  protected closeFlights(): void {
    // While a ticket is changed, this makes `isOnCart` true; the cart itself appears once nothing
    // is pending and nothing has failed.
    this.showModifyResults.set(false);
    this.found.refreshCart();
  }

  protected logSeen(flights: readonly Flight[]): void {
    // Counts as 0 as long as no search has come back.
    const passengers = this.found.search()?.passengers.length ?? 0;
    this.analytics.logSeen(this.found.address.toolKey, flights, passengers);
  }
}

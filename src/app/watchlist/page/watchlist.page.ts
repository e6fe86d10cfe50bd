/*
 * Shows the watched hotels and flights in segments and loads them at each visit. The names of the
 * member's features come first: `begin` derives from them whether there are flights, starts the
 * loads and picks the segment. Loads run through the store, from which the lists are read back,
 * while this class keeps for each segment whether it was opened, loaded or pulled. One function in
 * the constructor decides on the overlay for both loads and removals, so the two do not compete
 * for it.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, merge, of } from 'rxjs';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { OutcomeService } from '@app/core/store/outcome.service';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightWatchlistCardComponent } from '@app/watchlist/flight-card/flight-watchlist-card.component';
import { WatchlistSkeletonComponent } from '@app/watchlist/flight-card/watchlist-skeleton.component';
import { HotelWatchlistCardComponent } from '@app/watchlist/hotel-card/hotel-watchlist-card.component';
import { HotelWatchlistSkeletonComponent } from '@app/watchlist/hotel-card/hotel-watchlist-skeleton.component';
import { FlightWatchlistActions, HotelWatchlistActions } from '@app/watchlist/store/watchlist.actions';
import { selectAnalyticsMember, selectWatchlistState } from '@app/watchlist/store/watchlist.selectors';
import { WatcherRemovalService } from './watcher-removal.service';

/** The segments, by the names that links use. */
const TABS = { hotels: 'hotelWatchlist', flights: 'flightWatchlist' } as const;
/**
 * These values are also the keys of the lists in the store, of `emptyStates` and of the records
 * kept for each segment, so they have to change together.
 */
type Tab = (typeof TABS)[keyof typeof TABS];

/** Who has one of them has flights. */
const flightFeatures = ['ticketing', 'listing', 'ticketing_invited'];

const emptyStates = {
  hotelWatchlist: {
    image: 'assets/images/pictures/room-dawn.webp',
    title: _('watchlist.no_hotel_watchlist'),
    hint: _('watchlist.add_hotels'),
  },
  flightWatchlist: {
    image: 'assets/images/pictures/clouds-dawn.webp',
    title: _('watchlist.no_flight_watchlist'),
    hint: _('watchlist.add_flights'),
  },
};

/** What the member follows: prices of hotel stays and free seats of flights. */
@Component({
  selector: 'orvo-watchlist',
  imports: [
    PAGE_PARTS,
    FlightWatchlistCardComponent,
    HotelWatchlistCardComponent,
    HotelWatchlistSkeletonComponent,
    IonLabel,
    IonRefresher,
    IonRefresherContent,
    IonSegment,
    IonSegmentButton,
    NoContentComponent,
    TranslatePipe,
    WatchlistSkeletonComponent,
  ],
  templateUrl: './watchlist.page.html',
  styleUrl: './watchlist.page.scss',
  providers: [WatcherRemovalService],
})
export class WatchlistPageComponent {
  private readonly store = inject(Store);
  private readonly route = inject(ActivatedRoute);
  private readonly outcomes = inject(OutcomeService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  protected readonly removal = inject(WatcherRemovalService);

  private readonly isShown = isPageShown();
  private readonly analyticsMember = this.store.selectSignal(selectAnalyticsMember);
  protected readonly lists = this.store.selectSignal(selectWatchlistState);

  protected readonly TABS = TABS;
  protected readonly tab = signal<Tab>(TABS.hotels);
  protected readonly emptyStates = emptyStates;

  /**
   * Undefined until the names are known, which keeps the page pending. An empty list is an answer:
   * there are no such features.
   */
  protected readonly featureNames = signal<readonly string[] | undefined>(undefined);
  protected readonly showFlightWatchlistTab = computed(
    () => !!this.featureNames()?.some((name) => flightFeatures.includes(name)),
  );

  /** A segment stays once it was opened: the member finds its place again, and what the checks of flights have told. */
  protected readonly opened = linkedSignal<Tab | undefined, readonly Tab[]>({
    // Undefined while the names are awaited, so the hotels that `tab` starts with do not count as
    // opened before `begin` has chosen.
    source: () => this.featureNames() && this.tab(),
    computation: (tab, previous) => {
      // The same array is returned for a segment opened before, so going back to it changes
      // nothing for readers. A new one goes to the end.
      const before = previous?.value ?? [];
      return !tab || before.includes(tab) ? before : [...before, tab];
    },
  });

  /** The segment to wait for. Without flights there are only hotels, even where a link has opened the flights. */
  private readonly awaited = computed(() => (this.showFlightWatchlistTab() ? this.tab() : TABS.hotels));
  /**
   * Only the awaited list counts, so a slow load of hotels does not hold up a member who looks at
   * flights.
   */
  private readonly isPending = computed(() => !this.featureNames() || this.lists()[this.awaited()].pending);
  /** Whose first load has ended. */
  private readonly loaded = signal<Partial<Record<Tab, boolean>>>({});
  /** Nobody knows yet whether the list that shows is empty. The results of a hotel search forget the hotels. */
  protected readonly isLoading = computed(
    () => !this.lists()[this.tab()].watchlist || (this.isPending() && !this.loaded()[this.awaited()]),
  );
  /** Pulled, and not yet there. */
  protected readonly refreshing = signal<Partial<Record<Tab, boolean>>>({});

  constructor() {
    loadingWhile(() => {
      // A page left in the background must not cover the one that shows now.
      if (!this.isShown()) return false;
      // Someone who pulls the list already sees the refresher turn, so that load brings no
      // overlay.
      const isLoading = this.isPending() && !this.refreshing()[this.tab()];
      // It may take long where the network is poor: then the overlay can be tapped away.
      return this.removal.overlay() ?? (isLoading && { backdropDismiss: true });
    });

    // Without an answer there are none; should it come after all, everything is loaded anew.
    const featureNames$ = merge(inject(FeatureNames).known$(), this.store.select(selectFeatureFlags)).pipe(
      filter((names) => !!names),
      distinctUntilChanged(),
    );
    // Has to stand before the next subscription: when the names are there at once, `begin` has set
    // the segment by the time the view is logged. In the other order a visit that opens on flights
    // would also be logged as one of hotels. Lists of names are compared by reference, so an equal
    // list in a new array begins again.
    whileShown(featureNames$).subscribe((names) => this.begin(names));
    whileShown(of(undefined)).subscribe(() => {
      void this.fbAnalyticsService.logScreenViewedEvent('Watchlist');
      // Hotels are logged if theirs is the segment that shows, whereas `begin` logs flights
      // whenever the member has them.
      if (this.tab() === TABS.hotels) this.logView('Hotels');
    });
  }

  protected async load(tab: Tab): Promise<void> {
    // Success and failure both count as an end, so `loaded` says that an answer came, not that it
    // was a good one.
    const end = await (tab === TABS.hotels
      ? this.outcomes.of(
          HotelWatchlistActions.loadHotelWatchlist(),
          HotelWatchlistActions.loadHotelWatchlistSuccess,
          HotelWatchlistActions.loadHotelWatchlistFailure,
        )
      : this.outcomes.of(
          FlightWatchlistActions.loadFlightWatchlist(),
          FlightWatchlistActions.loadFlightWatchlistSuccess,
          FlightWatchlistActions.loadFlightWatchlistFailure,
        ));
    // Without an end a newer load has taken its place.
    if (end) this.loaded.update((loaded) => ({ ...loaded, [tab]: true }));
  }

  protected async refresh({ target }: RefresherCustomEvent, tab: Tab): Promise<void> {
    // Set before the load starts, or the overlay would come up as soon as the list is pending.
    this.refreshing.update((tabs) => ({ ...tabs, [tab]: true }));
    await this.load(tab);
    // Each update copies the record, so a pull on the other segment keeps its own mark.
    this.refreshing.update((tabs) => ({ ...tabs, [tab]: false }));
    await target.complete();
  }

  /** At each visit. */
  private begin(featureNames: readonly string[]): void {
    // Has to come first, as `showFlightWatchlistTab` is computed from it.
    this.featureNames.set(featureNames);
    if (this.showFlightWatchlistTab()) {
      void this.load(TABS.flights);
      this.logView('Flights');
    }
    // Hotels are loaded whichever segment shows. Nothing is awaited, so both lists are under way
    // at the same time.
    void this.load(TABS.hotels);

    const tab: string | undefined = this.route.snapshot.params['tab'];
    // Compared with the two names instead of looked up, as `TABS` would also yield something for
    // an inherited name such as 'constructor'. A link to flights holds even for a member without
    // them. The segment is set anew at each visit, whatever was chosen in the last one.
    if (tab === 'hotels' || tab === 'flights') this.tab.set(TABS[tab]);
    else this.tab.set(this.showFlightWatchlistTab() ? TABS.flights : TABS.hotels);
  }

  private readonly logView = reports((line: 'Hotels' | 'Flights') => {
    // The member's fields are spread last, so one of them would win over a field of the same name
    // above.
    void this.analyticsService.logEvent('view_watchlist', {
      line_of_business: line,
      item_name: `${line} view watchlist`,
      user_action: 'view',
      ...this.analyticsMember(),
    });
  });
}

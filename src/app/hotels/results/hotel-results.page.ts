/*
 * Shows the hotels that a link, the search form or the filters ask for, as a list or on a map. A
 * change goes to `ShownSearchService`, which holds the current search and starts it;
 * `PageSearches` brings the answers and failures back. Each answer is merged into one `results`
 * signal, from which hotels, prices, credits and notices are computed. The constructor has to
 * subscribe before it starts the first search, so that no answer is missed.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline, mapOutline } from 'ionicons/icons';
import { filter, merge } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { shownStay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { reasonOf } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';
import { whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { environment } from '@app/core/settings/environment';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { selectActiveCampaigns, selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelSkeletonComponent } from '@app/hotels/card/hotel-skeleton.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { hotelDetailsParams, SentToHotel } from '@app/hotels/details/hotel-details-params';
import { CreditsSwitchComponent } from '@app/hotels/stealth-credits/credits-switch.component';
import { RemoveCredits } from '@app/hotels/stealth-credits/stealth-credits.actions';
import { StealthCreditsHelper } from '@app/hotels/stealth-credits/stealth-credits.helper';
import { selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';
import { getCredits } from '@app/rewards/credits/credits.actions';
import { selectHotelCredits } from '@app/rewards/store/rewards.selectors';
import { AbTestHelper } from './ab-test.helper';
import { AnimationCampaignComponent } from './campaign/animation-campaign.component';
import { campaignFor } from './campaign/campaign-for';
import { clearHotelFilters } from './filters/hotel-filters.actions';
import { HotelResultsAnalyticsService } from './hotel-results-analytics.service';
import { currencyOf, HotelSearchResponse, HotelStreamEvent } from './hotel-results.model';
import { readLink } from './links/linked-search';
import { ParametersHelper } from './links/parameters.helper';
import { HotelListComponent } from './list/hotel-list.component';
import { MapViewV2Component } from './map/map-view-v2.component';
import { PageSearches } from './page-searches';
import { nothingYet, resultsAfter } from './results-so-far';
import { ShownSearchService } from './shown-search.service';
import { WatchlistChangesService } from './watchlist-changes.service';

/**
 * Dynamic imports keep this code out of the page's own bundle. The constructor hands the same
 * functions to the background service, and as a module is loaded only once, a dialogue that opens
 * later finds its code there.
 */
const loadDetails = () => import('@app/hotels/details/hotel-details.page');
const loadFilters = () => import('./filters/hotel-filters.component').then((m) => m.HotelFiltersComponent);
const loadModifySearch = () =>
  import('@app/hotels/search/modify-search.component').then((m) => m.ModifySearchComponent);
const loadDatesInPast = () =>
  import('@app/hotels/search/dates-in-past.component').then((m) => m.DatesInPastComponent);

/** The hotels of a search, as a list or on a map. */
@Component({
  selector: 'orvo-hotel-results',
  imports: [
    PAGE_PARTS,
    AnimationCampaignComponent,
    CreditsSwitchComponent,
    HotelListComponent,
    HotelSkeletonComponent,
    IonFab,
    IonFabButton,
    MapViewV2Component,
    NoContentComponent,
    TranslatePipe,
  ],
  templateUrl: './hotel-results.page.html',
  styleUrl: './hotel-results.page.scss',
  providers: [HotelResultsAnalyticsService, PageSearches, ShownSearchService, WatchlistChangesService],
})
export class HotelResultsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly shown = inject(ShownSearchService);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly parametersHelper = inject(ParametersHelper);
  private readonly abTestHelper = inject(AbTestHelper);
  protected readonly searches = inject(PageSearches);
  protected readonly analytics = inject(HotelResultsAnalyticsService);
  protected readonly watchlistChanges = inject(WatchlistChangesService);

  /**
   * A snapshot, read once: later changes to the search live in `ShownSearchService` and not in the
   * route.
   */
  private readonly link = inject(ActivatedRoute).snapshot;
  /**
   * Undefined while the template shows no list, so callers use `?.`.
   */
  private readonly list = viewChild(HotelListComponent);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly activeCampaigns = this.store.selectSignal(selectActiveCampaigns);
  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly heldCredits = this.store.selectSignal(selectHotelCredits);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);

  protected readonly search = this.shown.current;
  private readonly destination = computed(() => this.search().destination);
  /**
   * Replaced as a whole and never changed in place, since the computed values below react only to
   * a new object.
   */
  protected readonly results = signal(nothingYet);
  private readonly areFiltersOpen = signal(false);
  /**
   * Searches that run while the filters are open do not put the page behind them into its loading
   * state.
   */
  protected readonly loading = computed(() => this.searches.pending() && !this.areFiltersOpen());
  protected readonly resultsFromFilters = signal(false);
  protected readonly showMapView = signal(false);
  protected readonly hotelIdSelected = signal<string | undefined>(undefined);
  /**
   * Set when the search for all hotels starts, not when it is answered. It therefore means "asked
   * for", and `toggleMap` also looks at the failure before it relies on it.
   */
  private isAllResultsLoaded = false;
  /** Why the newest search has failed: a text with markup, or its key. */
  protected readonly failure = computed(() => {
    // Without a failure this stays empty. A reason that has no words left once its markup is gone
    // gives way to the key.
    const failure = this.searches.failure();
    return failure && (plainWords(reasonOf(failure.error)) || 'generic_error');
  });

  protected readonly credits = computed(() => {
    // The currency of the answer counts as soon as there is one, because its prices are in it.
    // Before that, the currency of the search is the best guess.
    const { meta } = this.results();
    const currency = meta ? currencyOf(meta) : this.search().currency;
    return this.stealthCreditsHelper.creditsIn(currency, this.heldCredits());
  });
  protected readonly applyCredits = computed(() =>
    this.stealthCreditsHelper.canCreditsBeApplied(this.credits(), this.stealthCredits()),
  );
  /**
   * Computed from the untouched results, so new credits or another currency start from the
   * original hotels and never take credits off twice.
   */
  protected readonly hotels = computed(() =>
    this.stealthCreditsHelper.setupCredits(this.results().hotels, this.credits()),
  );
  protected readonly showMinimalInformation = computed(() =>
    this.isOnOrUnknown('hotel_results_card_minimal_info'),
  );
  protected readonly showRateComparison = computed(() =>
    this.isOnOrUnknown('hotel_results_card_rate_comparison'),
  );
  /** No hotel has this name, and those that are shown are others. */
  private readonly unknownName = computed(() => {
    const { keyword, keyword_applied } = this.results().meta?.request_info ?? {};
    // Compared with `false` on purpose: an answer that leaves the flag out says nothing about the
    // name and must not bring up the notice.
    return keyword_applied === false ? keyword : undefined;
  });
  /** Until the member has read it, and again with the next answer. */
  protected readonly displayResetedFilterMessage = linkedSignal({
    source: this.results,
    // The template may set this to false, and the next new value of `results` computes it afresh.
    // A plain computed signal could not be closed by the member.
    computation: () => !!this.unknownName(),
  });

  /** The one that plays over this destination. It is a list so that another one plays anew, but not the same. */
  protected readonly campaigns = computed(
    () => [campaignFor(this.activeCampaigns(), this.destination()) ?? []].flat(),
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );
  protected readonly shownStay = shownStay;

  /**
   * The order matters: the stored filters are cleared and all subscriptions are in place before
   * `searchAsLinked` applies the link and starts the first search.
   */
  constructor() {
    addIcons({ closeOutline, mapOutline });
    inject(BackgroundService).fetchAhead(loadDetails, loadFilters, loadModifySearch, loadDatesInPast);
    inject(AffirmService).initializeAffirm(environment.affirmKey);

    this.store.dispatch(clearHotelFilters());
    this.store.dispatch(FeatureFlagsActions.initFeatureFlags());
    const credits = this.heldCredits();
    // The last run may have left them in a currency that the member has left since.
    if (!credits || credits.currency !== this.memberCurrency()) this.store.dispatch(getCredits());
    // Subscribed before the first search, so the group of a member can be settled early.
    this.shown.featureNames$.pipe(takeUntilDestroyed()).subscribe((names) => this.settleCreditsTest(names));

    // Both ways of searching end in the same method, so a whole page and one event of a stream are
    // merged alike.
    merge(this.searches.byPage$, this.searches.byStream$).subscribe((answer) => this.show(answer));
    this.searches.failure$.subscribe(() => this.endWithFailure());
    // Only a change to online passes the filter, and only while the page is shown.
    whileShown(inject(NetworkStatusService).changes$)
      .pipe(filter((isOnline) => isOnline))
      .subscribe(() => this.searches.retry());
    this.searchAsLinked();
  }

  protected async openFilters(): Promise<void> {
    const { meta } = this.results();
    // The filters are built from the meta data of an answer, so they cannot open before one has
    // come. The second check ignores another tap while the dialogue is open.
    if (!meta || this.areFiltersOpen()) return;
    this.areFiltersOpen.set(true);
    const isConfirmed = await this.dialogues.open(loadFilters(), {
      heading: _('filter_plural'),
      inputs: { hotelSearch: this.search(), meta, searches: this.searches },
    });
    this.areFiltersOpen.set(false);
    // A closed dialogue without confirmation leaves the flag as it was; nothing here sets it back
    // to false.
    if (isConfirmed) this.resultsFromFilters.set(true);
  }

  protected async updateSearch(): Promise<void> {
    // A copy, so that the form does not write into the current search. `businessTrip` may be
    // missing there and becomes a real boolean.
    const search = { ...this.search(), businessTrip: !!this.search().businessTrip };
    // Kept from before the dialogue, to tell afterwards whether the place has changed.
    const { latitude, longitude, sortCriteria } = search;
    const changed = await this.dialogues.open(loadModifySearch(), {
      heading: _('edit_search'),
      inputs: { formValues: search, showDemandCalendar: true },
    });
    if (changed) {
      const isElsewhere = changed.latitude !== latitude || changed.longitude !== longitude;
      // The airport is one of the old place.
      const sort = isElsewhere && sortCriteria === 'airport' && { sortBy: 'recommended', sortValue: '' };
      // Later spreads win, so `sort` overrides what the form returns; where it is false, spreading
      // it adds nothing. Name, airports and neighbourhoods are cleared after any confirmed change,
      // even of the dates alone, while filters such as the star rating stay.
      this.shown.change({ ...changed, ...sort, keyword: '', airports: [], neighborhoods: [], page: 1 });
      // The hotels for the map were those of the old search, so the map has to ask again.
      this.isAllResultsLoaded = false;
      this.performSearch(true);
    }
    this.analytics.logSearch(this.search());
  }

  protected resetFilters(): void {
    // Changes the current search object itself, which `performSearch` then sends.
    this.search().resetFilters();
    this.performSearch();
  }

  protected toggleMap(): void {
    this.showMapView.update((isShown) => !isShown);
    // Back on the list the paging starts over, but no search runs: the hotels are there already.
    if (!this.showMapView()) return this.shown.change({ page: 1 });
    // Opening the map a second time costs no request, unless the newest search has failed. Then
    // all hotels are asked for again.
    if (this.isAllResultsLoaded && !this.searches.failure()) return;
    this.isAllResultsLoaded = true;
    this.shown.startWithAll();
  }

  protected openHotel(hotel: Hotel): void {
    this.hotelIdSelected.set(hotel.id);
    this.analytics.logSelected(hotel);
    // The parameters of the link go along, so that details such as `fromCard` reach the hotel page
    // although the search does not hold them.
    const params = hotelDetailsParams(hotel, this.search(), this.link.params);
    // `info` travels with this one navigation only and is not part of the address, so the hotel
    // page can show the hotel at once but has to manage without it after a reload.
    void this.router.navigate(['/hotels/details', params], { info: { hotel } satisfies SentToHotel });
  }

  private searchAsLinked(): void {
    const { params, queryParams } = this.link;
    const query = this.parametersHelper.parseQueryParams(queryParams);
    // Query parameters are spread last and win over route parameters of the same name.
    const { fields, isMoved } = readLink({ ...params, ...query });
    // The currency of the member is only a default: one that the link names comes later in the
    // object and replaces it.
    this.shown.change({ currency: this.memberCurrency() ?? 'USD', ...fields });
    // The clock starts before the search does, and `show` or `endWithFailure` reports the time.
    this.analytics.startResponseTime();
    this.analytics.logSearch(this.search());
    // Counts the route parameters only; a link with nothing but query parameters is not a first
    // search.
    const firstTimeSearch = Object.keys(params).length > 0;
    this.shown.start({ firstTimeSearch, withoutRadius: true });
    // Not awaited: the search with the days from the link is already started, and other days bring
    // a second one.
    if (isMoved) void this.offerOtherDays();
  }

  private async offerOtherDays(): Promise<void> {
    const { checkinIso, checkoutIso } = this.search();
    const days = await this.dialogues.open(loadDatesInPast(), {
      heading: _('past_dates_title'),
      inputs: { checkinIso, checkoutIso },
    });
    // Closed without a choice, the first search simply stands.
    if (!days) return;
    this.shown.change(days);
    this.performSearch();
  }

  private performSearch(firstTimeSearch = false): void {
    // Empties the page first, so that hotels of the old search are not shown under the new one.
    // The filters search without this step and keep the list in view.
    this.results.set(nothingYet);
    this.shown.start({ firstTimeSearch });
  }

  private show(answer: HotelSearchResponse | HotelStreamEvent): void {
    // Both values must be read before `results` is set, because `unknownName` is computed from it
    // and would already give the new name.
    const [before, unknownBefore] = [this.results(), this.unknownName()];
    this.results.set(resultsAfter(before, answer));
    // Another list begins at its top. One that was not complete is filled in, and moves nothing.
    const isAnother =
      !isSameList(before.hotels, this.results().hotels) || this.unknownName() !== unknownBefore;
    // The state before the answer decides. A list that was complete and now holds other hotels
    // jumps up; a stream that adds hotels to an unfinished list leaves the member where they are.
    if (before.isComplete && isAnother) this.list()?.scrollToTop();
    this.analytics.logResponse();
    // Where the notice about an unknown name is shown, the answer does not count as a zero result.
    const isEmpty = !this.results().hotels.length && !this.displayResetedFilterMessage();
    if (isEmpty) this.analytics.logZeroResult(this.search());
  }

  private endWithFailure(): void {
    this.analytics.logSearchError(this.search());
    this.analytics.logResponse();
    // Keeps the hotels that are there and only ends the waiting. The next answer is then compared
    // with a complete list and may scroll to the top.
    this.results.update((results) => ({ ...results, isComplete: true }));
  }

  /** Some members first see prices without credits, to find out what they prefer. */
  private settleCreditsTest(featureNames: string[]): void {
    const test = 'abtest_hotels_credits_toggle';
    const arm = this.abTestHelper.getValueNumber(featureNames, `${test}.toggle`, `${test}.default`);
    // Only arm 1 begins without credits; with any other value the store stays as it is.
    if (arm === 1) this.store.dispatch(RemoveCredits());
  }

  private isOnOrUnknown(name: string): boolean {
    const config = this.appConfig();
    // Before the config has loaded the feature counts as on. Once it is there, only the text '1'
    // does, so a name that it lacks is off.
    return !config || config[name] === '1';
  }
}

/**
 * Compares ids in their order, so the same hotels sorted differently are another list. The lengths
 * are checked first, which keeps `other[index]` within its bounds: one hotel 011a against 011b and
 * 011a already differs there.
 */
const isSameList = (one: Hotel[], other: Hotel[]) =>
  one.length === other.length && one.every(({ id }, index) => id === other[index].id);

import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Action, Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline, mapOutline } from 'ionicons/icons';
import { catchError, defaultIfEmpty, map, Observable, of, shareReplay, switchMap, tap } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { asFailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelSkeletonComponent } from '@app/hotels/card/hotel-skeleton.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { getCredits } from '@app/hotels/credits/credits.actions';
import { ToggleCredits } from '@app/hotels/credits/stealth-credits.actions';
import { StealthCreditsHelper } from '@app/hotels/credits/stealth-credits.helper';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { selectHotelCredits, selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { FoundHotels } from './found-hotels';
import { clearHotelFilters, saveHotelFilters } from './hotel-filters.actions';
import { HotelListComponent } from './hotel-list.component';
import { getHotels, getHotelsFailure, getHotelsSuccess } from './hotel-results.actions';
import { currencyOf } from './hotel-results.model';
import { readLink } from './linked-search';
import { MapViewV2Component } from './map/map-view-v2.component';
import { PageSearches } from './page-searches';
import { ParametersHelper } from './parameters.helper';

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
    HotelListComponent,
    HotelSkeletonComponent,
    IonFab,
    IonFabButton,
    IonToggle,
    MapViewV2Component,
    NoContentComponent,
    TranslatePipe,
  ],
  templateUrl: './hotel-results.page.html',
  styleUrl: './hotel-results.page.scss',
  providers: [PageSearches, FoundHotels],
})
export class HotelResultsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly geocodingService = inject(GeocodingService);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly searches = inject(PageSearches);
  protected readonly found = inject(FoundHotels);

  private readonly list = viewChild(HotelListComponent);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly heldCredits = this.store.selectSignal(selectHotelCredits);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);
  private readonly featureNames$ = inject(FeatureNames).known$().pipe(shareReplay(1));

  /** One object for the page's whole life: the filters change it too. */
  protected readonly search = signal(new HotelSearch(), { equal: () => false });
  private readonly areFiltersOpen = signal(false);
  protected readonly loading = computed(() => this.searches.pending() && !this.areFiltersOpen());
  protected readonly showMapView = signal(false);
  protected readonly hotelIdSelected = signal<string | undefined>(undefined);
  private isAllResultsLoaded = false;

  protected readonly credits = computed(() =>
    this.stealthCreditsHelper.creditsIn(
      this.found.meta() ? currencyOf(this.found.meta()) : this.search().currency,
      this.heldCredits(),
      this.member()?.currency,
    ),
  );
  protected readonly showStealthCreditsToggle = computed(() =>
    this.stealthCreditsHelper.stealthCreditsToggleEnabled(this.credits()),
  );
  protected readonly applyCredits = computed(() =>
    this.stealthCreditsHelper.canCreditsBeApplied(this.credits(), this.stealthCredits()),
  );
  protected readonly hotels = computed(() =>
    this.stealthCreditsHelper.setupCredits(this.found.hotels(), this.credits()),
  );
  protected readonly showMinimalInformation = computed(() =>
    this.isOnOrUnknown('hotel_results_card_minimal_info'),
  );
  protected readonly showRateComparison = computed(() =>
    this.isOnOrUnknown('hotel_results_card_rate_comparison'),
  );
  /** No hotel has the name that was asked for, so that these are others. Until the member has read it. */
  protected readonly displayResetedFilterMessage = linkedSignal(() => {
    const { keyword, keyword_applied } = this.found.meta()?.request_info ?? {};
    return !!keyword && keyword_applied === false;
  });

  constructor() {
    addIcons({ closeOutline, mapOutline });
    this.store.dispatch(clearHotelFilters());
    if (!this.heldCredits()) this.store.dispatch(getCredits());
    this.searches.failure$.subscribe(({ error }) => {
      if (!error.error?.internet_error) void this.alertHelper.tellFailure();
    });

    const { params, queryParams } = inject(ActivatedRoute).snapshot;
    const { fields, isMoved } = readLink({
      ...params,
      ...inject(ParametersHelper).parseQueryParams(queryParams),
    });
    this.change({ currency: this.member()?.currency ?? 'USD', ...fields });
    const firstTimeSearch = Object.keys(params).length > 0;
    this.start(() => saveHotelFilters({ filters: this.search().toArray(true), firstTimeSearch }));
    if (isMoved) void this.offerOtherDays();
  }

  protected async openFilters(): Promise<void> {
    const meta = this.found.meta();
    if (!meta) return;
    this.areFiltersOpen.set(true);
    await this.dialogues.open(loadFilters(), {
      heading: _('filter_plural'),
      inputs: { hotelSearch: this.search(), meta, searches: this.searches },
    });
    this.areFiltersOpen.set(false);
  }

  protected async updateSearch(): Promise<void> {
    const { destination, latitude, longitude, checkinIso, checkoutIso, rooms, ...search } = this.search();
    const changed = await this.dialogues.open(loadModifySearch(), {
      heading: _('edit_search'),
      inputs: {
        formValues: {
          destination,
          latitude,
          longitude,
          checkinIso,
          checkoutIso,
          rooms,
          'guests[]': search['guests[]'],
          businessTrip: !!search.businessTrip,
        },
        showDemandCalendar: true,
      },
    });
    if (!changed) return;
    this.isAllResultsLoaded = false;
    this.change({ ...changed, keyword: '', airports: [], neighborhoods: [], page: 1 });
    this.performSearch(true);
  }

  protected resetFilters(): void {
    this.search().resetFilters();
    this.performSearch();
  }

  protected toggleMap(): void {
    this.showMapView.update((shown) => !shown);
    if (!this.showMapView() || this.isAllResultsLoaded) return;
    this.isAllResultsLoaded = true;
    this.change({ perPage: 500 });
    this.start(() => getHotels({ params: this.search().toHttpParams() }));
  }

  protected updateStealthCreditsToggle(checked: boolean): void {
    if (checked !== this.applyCredits()) this.store.dispatch(ToggleCredits());
  }

  protected openHotel(hotel: Hotel): void {
    this.hotelIdSelected.set(hotel.id);
    void this.router.navigate(['/hotels/details', { id: hotel.id }]);
  }

  private async offerOtherDays(): Promise<void> {
    const { checkinIso, checkoutIso } = this.search();
    const days = await this.dialogues.open(loadDatesInPast(), {
      heading: _('past_dates_title'),
      inputs: { checkinIso, checkoutIso },
    });
    if (!days) return;
    this.change(days);
    this.performSearch();
  }

  private performSearch(firstTimeSearch = false): void {
    this.found.clear();
    this.start(() => saveHotelFilters({ filters: this.search().toArray(), firstTimeSearch }));
  }

  /** Searches as soon as it is known how and where. What changes until then is taken along. */
  private start(search: () => Action): void {
    this.searches.start(
      this.featureNames$.pipe(
        switchMap(() => this.locate()),
        map((isFound) => (isFound ? search() : getHotelsSuccess({ hotels: [] }))),
        catchError((failure) => of(getHotelsFailure({ error: asFailedResponse(failure) }))),
      ),
    );
  }

  /** A link may only name the place. Answers whether there is such a place. */
  private locate(): Observable<boolean> {
    const { destination, latitude, longitude } = this.search();
    if (latitude && longitude) return of(true);
    return this.geocodingService.getLocations(destination.trim(), 'address', false).pipe(
      switchMap((places) => places.slice(0, 1)),
      switchMap((place) => this.geocodingService.getLocationCoords(place)),
      tap(({ lat, lng }) => this.change({ latitude: lat, longitude: lng })),
      map(() => true),
      defaultIfEmpty(false),
    );
  }

  private change(fields: Partial<HotelSearch>): void {
    this.search.update((search) => {
      search.update(fields);
      return search;
    });
  }

  private isOnOrUnknown(name: string): boolean {
    return (this.appConfig()?.[name] ?? '1') === '1';
  }
}

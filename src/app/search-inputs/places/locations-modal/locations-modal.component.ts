import { SlicePipe } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  airplaneOutline,
  businessOutline,
  locateOutline,
  locationOutline,
  pinOutline,
  timeOutline,
  trainOutline,
  trendingUpOutline,
} from 'ionicons/icons';
import {
  BehaviorSubject,
  catchError,
  debounceTime,
  defaultIfEmpty,
  EMPTY,
  filter,
  finalize,
  map,
  Observable,
  of,
  skip,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import {
  RecentAirport,
  RecentCarSearch,
  RecentHotelSearch,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import { HotelRecentSearchesActions } from '@app/core/store/shared/shared.actions';
import { TrendingDestination } from '@app/core/store/shared/trending-destinations/trending-destination.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { GeocodingService } from '../geocoding.service';
import { geocodingServiceFactory } from '../geocoding-service.factory';
import { PlaceMatch, textOf } from '../place.model';
import { PlaceFinder } from '../place-finder';
import { FlyAnywhereComponent } from './fly-anywhere.component';
import {
  CarLocationSelection,
  carLocationOf,
  LocationSelection,
  locationOf,
  Selections,
} from './location-selection';
import {
  CarLocationField,
  iconOf,
  isMatch,
  nearbyRow,
  PlaceRow,
  PlaceSection,
  recentRow,
  RecentSearch,
  trendingRow,
} from './place-row';
import { PlaceRowComponent } from './place-row.component';

/** Some searches find airports by the hundred: the list grows while the member scrolls. */
const ROWS_AT_ONCE = 25;

/**
 * The dialogue in which a member picks a place for a search: a destination for "hotels", an "airport", or a station for
 * "cars". The kind stands in two places, so that the answer has its type:
 *
 *     const station = await this.dialogues.open(
 *       import('…/locations-modal.component').then((m) => m.LocationsModalComponent<'cars'>),
 *       { heading: _('destinations'), inputs: { type: 'cars', locationField: 'pickupLocation', recentCarSearches } },
 *     );
 */
@Component({
  selector: 'locations',
  imports: [
    DialogueHeaderComponent,
    FlyAnywhereComponent,
    IonInfiniteScroll,
    IonSearchbar,
    PAGE_PARTS,
    PlaceRowComponent,
    SlicePipe,
    TranslatePipe,
  ],
  templateUrl: './locations-modal.component.html',
  styleUrl: './locations-modal.component.scss',
  providers: [PlaceFinder, { provide: GeocodingService, useFactory: geocodingServiceFactory }],
})
export class LocationsModalComponent<Kind extends keyof Selections = 'hotels'> implements OnInit {
  readonly type = input('hotels' as Kind);
  readonly recentHotelSearches = input<RecentHotelSearch[]>([]);
  readonly recentCarSearches = input<RecentCarSearch[]>([]);
  readonly recentAirportSearches = input<RecentAirport[]>([]);
  /** The first list that holds any is shown to who searches for hotels. */
  readonly trendingDestinations = input<Observable<TrendingDestination[]>>(EMPTY);
  readonly locationField = input<CarLocationField>();
  /** Offers the place where the member is, or the airports around it. */
  readonly showCurrentLocation = input(true);
  /** Offers all airports of a city as one. */
  readonly showCities = input(false);
  readonly showFlyAnywhere = input(false);
  /** Only of airports; the others always show. */
  readonly showRecentSearches = input(true);
  /** The flight tool that looks for an airport. */
  readonly toolKey = input<string>();

  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly finder = inject(PlaceFinder);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  readonly dismiss = dismissal(() => this.searchesLeft());

  /** Without those that the member has removed. */
  private readonly recentSearches = linkedSignal<RecentSearch[]>(() => {
    const searches = {
      hotels: this.recentHotelSearches(),
      cars: this.recentCarSearches(),
      airport: this.recentAirportSearches(),
    };
    return searches[this.type()];
  });
  private readonly recentSearchesModified = signal(false);

  protected readonly sections = signal<PlaceSection[]>([]);
  protected readonly drawn = signal(ROWS_AT_ONCE);
  protected readonly allDrawn = computed(() =>
    this.sections().every(({ rows }) => rows.length <= this.drawn()),
  );
  protected readonly textOf = textOf;
  private readonly content = viewChild.required(IonContent);

  /** What the search bar holds, a moment after the last key. */
  protected readonly typed = new BehaviorSubject('');
  /** While the rows are still those of before. */
  protected readonly isSearching = signal(false);
  /** The row whose place is being looked up. */
  protected readonly picked = signal<PlaceRow | undefined>(undefined);

  /** A translation key. */
  protected readonly message = signal('');
  protected readonly searchFailed = _('places.search_failed');

  constructor() {
    addIcons({
      airplaneOutline,
      businessOutline,
      locateOutline,
      locationOutline,
      pinOutline,
      timeOutline,
      trainOutline,
      trendingUpOutline,
    });
    toObservable(this.picked)
      .pipe(
        switchMap((row) => (row ? this.lookUp(row) : this.search())),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  ngOnInit(): void {
    this.offerRecentSearches();
    if (this.type() === 'hotels') this.offerTrendingDestinations();
    if (this.showCurrentLocation()) this.offerSurroundings();
  }

  /** Who types wants something new. */
  protected beginAnew(): void {
    this.picked.set(undefined);
    this.message.set('');
  }

  protected getIconName(row: PlaceRow): string {
    return iconOf(row, this.finder.asksApi());
  }

  protected locationSelected(row: PlaceRow): void {
    this.message.set('');
    const isCar = this.type() === 'cars';
    if (isCar ? row.section === 'currentLocation' : isMatch(row)) this.picked.set(row);
    else this.close(isCar ? carLocationOf(row) : locationOf(row));
  }

  protected getFlyAnywhere(name: string): void {
    this.locationSelected({ name, airportCode: name, lat: '', lng: '', section: 'arrival_location' });
  }

  protected removeSearch({ name }: PlaceRow): void {
    const buttons = () => [...this.element.querySelectorAll<HTMLElement>('.remove')];
    const place = buttons().findIndex((button) => button === document.activeElement);

    this.recentSearchesModified.set(true);
    this.recentSearches.update((searches) =>
      searches.filter((search) => recentRow(search, this.locationField()).name !== name),
    );
    this.sections.update((sections) =>
      sections
        .map(({ header, rows }) => ({
          header,
          rows: rows.filter((row) => row.section !== 'recent' || row.name !== name),
        }))
        .filter(({ rows }) => rows.length),
    );
    if (this.type() === 'hotels' && name) {
      this.store.dispatch(HotelRecentSearchesActions.archiveHotelRecentSearch({ destination: name }));
    }

    if (place < 0) return;
    const focusNext = () => (buttons()[place] ?? buttons().at(-1) ?? this.searchField())?.focus();
    afterNextRender(focusNext, { injector: this.injector });
  }

  protected tryAgain(): void {
    this.message.set('');
    this.searchField()?.focus();
    this.typed.next(this.typed.value);
  }

  protected async drawMore({ target }: InfiniteScrollCustomEvent): Promise<void> {
    this.drawn.update((rows) => rows + ROWS_AT_ONCE);
    await target.complete();
  }

  protected searchField(): HTMLElement | null {
    return this.element.querySelector('input');
  }

  private offerRecentSearches(): void {
    const isAirport = this.type() === 'airport';
    if (isAirport && !this.showRecentSearches()) return;
    const rows = this.recentSearches()
      .map((search) => recentRow(search, this.locationField()))
      .filter(({ name }) => name && (!isAirport || this.showCities() || !/all airports/i.test(name)));
    const header = this.type() === 'hotels' ? _('recent_destinations') : _('recent_searches');
    if (rows.length) this.sections.set([{ header, rows }]);
  }

  private offerTrendingDestinations(): void {
    this.trendingDestinations()
      .pipe(
        filter((destinations) => destinations.length > 0),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((destinations) => {
        const section = { header: _('trending_destinations'), rows: destinations.map(trendingRow) };
        this.sections.update((sections) => [...sections, section]);
      });
  }

  private offerSurroundings(): void {
    const section$: Observable<PlaceSection> =
      this.type() === 'airport'
        ? this.finder
            .airportsNearby()
            .pipe(
              map((airports) => ({ header: _('flights.nearby_airports'), rows: airports.map(nearbyRow) })),
            )
        : this.finder.position().pipe(
            map(({ latitude: lat, longitude: lng }) => {
              const name = this.translate.instant(_('current_location'));
              return { rows: [{ name, lat, lng, section: 'currentLocation' }] };
            }),
          );
    section$
      .pipe(
        filter(({ rows }) => rows.length > 0),
        // Without a position there is nothing to offer.
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((section) => this.sections.update((sections) => [section, ...sections]));
  }

  private show(matches: PlaceMatch[]): void {
    // A hotel search needs to know where a place is.
    const rows = this.type() === 'hotels' ? matches.filter((match) => isMatch(match) || match.lat) : matches;
    this.sections.set(rows.length ? [{ rows }] : []);
    this.drawn.set(ROWS_AT_ONCE);
    this.message.set(rows.length ? '' : _('places.none'));
    void this.content().scrollToTop();
  }

  /** Goes on until a row is picked, whose look-up then goes on until the member types. */
  private search(): Observable<unknown> {
    return this.typed.pipe(
      // What stands there already has been searched for.
      skip(1),
      debounceTime(this.type() === 'cars' ? 400 : 300),
      // Keyboards put a blank behind the word that they propose.
      map((text) => text.trim()),
      filter((text) => text.length >= 3),
      switchMap((text) => {
        this.isSearching.set(true);
        return this.finder.find(text, this.type(), this.showCities(), this.toolKey()).pipe(
          take(1),
          catchError(() => of(undefined)),
          finalize(() => this.isSearching.set(false)),
        );
      }),
      tap((matches) => (matches ? this.show(matches) : this.message.set(this.searchFailed))),
    );
  }

  private lookUp(row: PlaceRow): Observable<unknown> {
    const place$: Observable<LocationSelection | CarLocationSelection> =
      this.type() === 'cars'
        ? this.finder.stationNearby().pipe(map(carLocationOf))
        : this.finder.locate(row).pipe(map((place) => ({ ...place, searchInputType: 'autocomplete' })));
    return place$.pipe(
      take(1),
      catchError(() => EMPTY),
      defaultIfEmpty(undefined),
      tap((place) => {
        if (place) return this.close(place);
        this.picked.set(undefined);
        this.message.set(_('places.not_found'));
      }),
    );
  }

  private close(place: LocationSelection | CarLocationSelection): void {
    void this.dismiss({ ...place, ...this.searchesLeft() });
  }

  private searchesLeft(): Selections[Kind] {
    return {
      updateRecentSearches: this.recentSearchesModified() || undefined,
      recentSearches: this.recentSearches(),
    } as Selections[Kind];
  }
}

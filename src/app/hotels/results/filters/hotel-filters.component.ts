/*
 * Keeps the member's filters in signals, copies them into the page's own HotelSearch and starts a
 * search for them. Each edit goes through change(), which merges it and restarts one timer.
 * applyFilters() runs on opening, when that timer ends, on confirmation, or on destruction while a
 * change still waits. Answers return through the same PageSearches and renew the summary, from
 * which the property types left and the price slider follow. The choices on offer come from the
 * meta input instead.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonInput } from '@ionic/angular/ion-input';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { _, TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { FilterItem } from '@app/core/widgets/filter-item.model';
import { FilterMultiSelectComponent } from '@app/core/widgets/filter-multi-select.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelsMeta, HotelsSummary } from '@app/hotels/results/hotel-results.model';
import { PageSearches } from '@app/hotels/results/page-searches';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { FilterSectionComponent } from './filter-section.component';
import { saveHotelFilters } from './hotel-filters.actions';
import {
  applyTo,
  choicesOf,
  FilterName,
  filtersOf,
  HotelFilters,
  isFilter,
  ListFilter,
  noFilters,
  typesLeft,
} from './hotel-filters.model';
import { boundsOf, PriceFilter, priceFilterOf, PriceRange } from './price-filter';
import { PriceSliderComponent } from './price-slider.component';

const sorts = [
  { value: 'recommended', label: _('recommended') },
  { value: 'priceLowHigh', label: _('filters.price_low_high') },
  { value: 'priceHighLow', label: _('filters.price_high_low') },
  { value: 'reviewScore', label: _('filters.review_rating') },
  { value: 'savings', label: _('filters.savings') },
  { value: 'propertyName', label: _('filters.property_name') },
];
const reviewRatings = ['1', '7', '8', '9'];
const lists: { filter: ListFilter; label: string }[] = [
  { filter: 'airports', label: _('airport_hotels') },
  { filter: 'neighborhoods', label: _('neighborhoods') },
  { filter: 'amenities', label: _('amenities') },
];

/** How long the member's hands rest before a change is searched for. */
const REST_MS = 300;
/**
 * Longer than for a tap, so that a short pause between letters doesn't start a search.
 */
const TYPING_REST_MS = 800;

/** Filters and sorts the results page below it at once, with each change. */
@Component({
  selector: 'hotel-filters',
  imports: [
    DialogueHeaderComponent,
    FilterMultiSelectComponent,
    FilterSectionComponent,
    IonInput,
    IonLabel,
    IonRadio,
    IonRadioGroup,
    IonSegment,
    IonSegmentButton,
    IonSelect,
    IonSelectOption,
    IonSpinner,
    IonToggle,
    PAGE_PARTS,
    PriceSliderComponent,
    TranslatePipe,
  ],
  templateUrl: './hotel-filters.component.html',
  styleUrl: './hotel-filters.component.scss',
})
export class HotelFiltersComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);

  /** The page's own, which changes with the form. */
  readonly hotelSearch = input.required<HotelSearch>();
  readonly meta = input.required<HotelsMeta>();
  readonly searches = input.required<PageSearches>();

  /** True when the member has confirmed the filters. */
  readonly dismiss = dismissal<true>();

  protected readonly sorts = sorts;
  protected readonly reviewRatings = reviewRatings;
  protected readonly lists = lists;

  /**
   * Edits stay here until applyFilters() copies them into the search. Another HotelSearch object
   * as input replaces them.
   */
  protected readonly filters = linkedSignal(() => filtersOf(this.hotelSearch()));
  /** The keys that are ticked, as the lists write them. */
  protected readonly chosen = computed(() => {
    const { airports, neighborhoods, amenities } = this.filters();
    return { airports: airports.map(String), neighborhoods: neighborhoods.map(String), amenities };
  });
  protected readonly isFiltered = computed(() => {
    // A search of its own takes the filters, so that the page's one stays untouched until they are
    // applied.
    const search = new HotelSearch();
    applyTo(search, this.filters());
    return search.filtersPresent();
  });

  /** They stay as they are on opening, so that nothing moves under the member's finger. */
  protected readonly choices = computed(() =>
    choicesOf(this.meta().summary ?? {}, filtersOf(this.hotelSearch())),
  );
  /** Of the newest answer. */
  private readonly summary = linkedSignal(() => this.meta().summary ?? {});
  protected readonly typesLeft = computed(() => typesLeft(this.summary()));

  /** It follows the answers until the member takes a knob. */
  protected readonly price = linkedSignal<HotelsSummary, PriceFilter | undefined>({
    source: this.summary,
    // Once the slider is used, or when a summary has no prices, the previous filter is kept, so
    // that the slider neither jumps nor vanishes.
    computation: (summary, previous) =>
      (!this.usedPriceFilter && priceFilterOf(summary, this.hotelSearch().priceRange)) || previous?.value,
  });
  /**
   * A plain field, so setting it recomputes nothing; the next summary reads it.
   */
  protected usedPriceFilter = false;
  protected readonly knobs = linkedSignal(() => this.price()?.knobs);
  protected readonly isPriceModified = computed(() => {
    const [knobs, all] = [this.knobs(), this.price()?.allPrices];
    return knobs?.lower !== all?.lower || knobs?.upper !== all?.upper;
  });

  /** Runs while a change waits to be searched for. */
  private rest?: ReturnType<typeof setTimeout>;
  /** The last search, unless it has failed. */
  private applied?: string;

  constructor() {
    // A change that still waits isn't lost on closing. One that was confirmed has had its timer
    // cleared and isn't applied again.
    this.destroyRef.onDestroy(() => this.rest && this.applyFilters());
  }

  /**
   * Required inputs can't be read in the constructor, so the subscriptions begin here. They come
   * before the first search, so that none of its answers or failures is missed.
   */
  ngOnInit(): void {
    this.searches()
      .byPage$.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ meta }) => this.summary.update((summary) => meta?.summary ?? summary));
    // After a failure the same filters may be searched for again.
    this.searches()
      .failure$.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.applied = undefined));
    this.applyFilters();
  }

  /**
   * Edits within the rest add up to one search: two ticks 200 ms apart start it 300 ms after the
   * second. The latest edit sets the rest, so a tick after typing shortens the wait from 800 to
   * 300 ms.
   */
  protected change(filters: Partial<HotelFilters>, restMs = REST_MS): void {
    this.filters.update((held) => ({ ...held, ...filters }));
    clearTimeout(this.rest);
    this.rest = setTimeout(() => this.applyFilters(), restMs);
  }

  protected typeKeyword(keyword: string): void {
    this.change({ keyword }, TYPING_REST_MS);
  }

  protected tick(filter: ListFilter, { checked, item }: { checked: boolean; item: FilterItem }): void {
    // Taking the key out first keeps a second tick from adding it twice. Amenity keys are texts,
    // the others numbers: ticking '12' while airports holds [7] gives [7, 12].
    const others = (this.filters()[filter] as (string | number)[]).filter((key) => String(key) !== item.key);
    const key = filter === 'amenities' ? item.key : Number(item.key);
    this.change({ [filter]: checked ? [...others, key] : others });
  }

  protected priceRangeUserChange({ lower, upper }: PriceRange): void {
    const knobs = { lower: Math.round(lower), upper: Math.round(upper) };
    this.knobs.set(knobs);
    this.change({ priceRange: boundsOf(knobs) });
  }

  /**
   * The price range is excluded because isFilter() would take its object for set even with both
   * bounds empty; isPriceModified answers for it.
   */
  protected isModified(...names: Exclude<FilterName, 'priceRange'>[]): boolean {
    return names.some((name) => isFilter(this.filters()[name]));
  }

  protected resetPrice(): void {
    // Those that the search began with are gone too.
    this.price.update((price) => priceFilterOf(this.summary(), noFilters.priceRange) ?? price);
    // This follows the update of price, which would otherwise overwrite the knobs. The knobs in
    // price() may stand at the narrower prices of the filtered hotels, say 64 to 260 instead of 40
    // to 481.
    this.knobs.set(this.price()?.allPrices);
    this.resetFilter('priceRange');
  }

  protected resetFilter(...names: FilterName[]): void {
    this.change(Object.fromEntries(names.map((name) => [name, noFilters[name]])));
  }

  protected resetAllAndClose(): void {
    // noFilters has no sortBy, so the order stays. The timer started here is cleared at once by
    // applyFilters().
    this.change(noFilters);
    this.onFiltersSubmitted();
  }

  protected onFiltersSubmitted(): void {
    this.applyFilters();
    void this.dismiss(true);
  }

  private applyFilters(): void {
    clearTimeout(this.rest);
    this.rest = undefined;
    applyTo(this.hotelSearch(), this.filters());
    const filters = this.hotelSearch().toArray();
    // A change taken back within the rest, such as a tick and its untick, needs no search. On
    // opening nothing is applied yet, so the first call searches.
    if (JSON.stringify(filters) === this.applied) return;
    this.applied = JSON.stringify(filters);
    this.searches().start(saveHotelFilters({ filters }));
  }
}

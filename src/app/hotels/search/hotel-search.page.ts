/*
 * Starts a hotel search: the page prepares data on opening, brings up the choice of destination
 * after its first render, and turns a submitted form into a navigation to the results. The
 * footer's request goes down to the child form through `trySearchHotels`, and the form's value
 * comes back up through `onSearchHotels`. From there the search goes to the router, to the log
 * and, if its destination is new, into the recent searches in the store.
 */
import { afterNextRender, Component, inject, viewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { shownDay } from '@app/core/dates/day';
import { PositionService } from '@app/core/phone/position.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import {
  CurrencyActions,
  HotelRecentSearchesActions,
  TrendingDestinationsActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectHotelRecentSearches,
  selectTrendingDestinationsLoaded,
} from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ResetCredits } from '@app/hotels/stealth-credits/stealth-credits.actions';
import { HotelSearchFormComponent } from './hotel-search-form.component';
import { HotelSearchFormValue } from './hotel-search-form.model';

/**
 * A function, so that nothing is loaded until it is called.
 */
const loadResults = () => import('@app/hotels/results/hotel-results.page');

/** What the results page gets of a search. */
const searchParameters = [
  'checkinIso',
  'checkoutIso',
  'destination',
  'guests[]',
  'businessTrip',
  'latitude',
  'longitude',
  'locationType',
  'locationCountryCode',
  'rooms',
] as const;

/** What a promotion card that has led here tells the results page. */
const cardParameters = ['fromCard', 'cardLocation', 'cardType'];

/**
 * Drops fields that are not listed and those that are null; false, empty text and undefined stay.
 * With `searchParameters`, { rooms: '2', businessTrip: false, locationType: null } becomes {
 * rooms: '2', businessTrip: false }.
 */
const existing = (fields: object, names: readonly string[]) =>
  Object.fromEntries(
    Object.entries(fields).filter(([name, value]) => names.includes(name) && value !== null),
  );

/** Where a hotel search begins. */
@Component({
  selector: 'orvo-hotel-search',
  imports: [HotelSearchFormComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './hotel-search.page.html',
  styleUrl: './hotel-search.page.scss',
  host: { class: 'form-page' },
})
export class HotelSearchPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly translate = inject(TranslateService);
  private readonly position = inject(PositionService);
  private readonly smartlookHelper = inject(SmartlookHelper);

  /**
   * Readable only once the view exists; an earlier read throws.
   */
  private readonly form = viewChild.required(HotelSearchFormComponent);
  private readonly recentSearches = this.store.selectSignal(selectHotelRecentSearches);
  private readonly knowsTrendingDestinations = this.store.selectSignal(selectTrendingDestinationsLoaded);

  constructor() {
    inject(BackgroundService).fetchAhead(loadResults);
    this.store.dispatch(HotelRecentSearchesActions.removeInvalidHotelRecentSearches());
    this.store.dispatch(CurrencyActions.loadBookableCurrencies());
    // The flag lives in the store, so a later visit to the page asks for no position once the
    // destinations are loaded.
    if (!this.knowsTrendingDestinations()) void this.loadTrendingDestinations();
    // Waits for the render because the constructor runs before the form exists.
    afterNextRender(() => void this.form().onDestinationFocus());
  }

  protected trySearchHotels(): void {
    this.form().onSearchHotels();
  }

  protected onSearchHotels(search: HotelSearchFormValue): void {
    // The card's fields come from the current route, so they must be read before the navigation
    // changes it.
    const parameters = {
      ...existing(search, searchParameters),
      ...existing(this.route.snapshot.params, cardParameters),
    };
    // An object after the path becomes matrix parameters of the route. The navigation is not
    // awaited, so the steps below run while it is under way.
    void this.router.navigate(['/hotels/search', parameters]);
    this.store.dispatch(ResetCredits());
    this.logSearch(search);
    this.keepSearch(search);
  }

  private readonly logSearch = reports((search: HotelSearchFormValue) =>
    this.smartlookHelper.customEvent('Hotels - Search Start', {
      line_of_business: 'Hotels',
      destination: search.destination,
      check_in: shownDay(search.checkinIso),
      check_out: shownDay(search.checkoutIso),
      guests: search['guests[]'],
    }),
  );

  /**
   * Destinations are compared by name alone, and the earlier entry wins: after Lisbon for days 5
   * to 9, a search for Lisbon with other days or guests leaves the list as it is.
   */
  private keepSearch({ destination, ...search }: HotelSearchFormValue): void {
    const isKept = this.recentSearches().some((recent) => recent.destination === destination);
    // The form holds the displayed text, so the comparison needs the translation, not the key.
    if (isKept || destination === this.translate.instant(_('current_location'))) return;
    // The form has the number of rooms as text, such as '2', and null for missing fields; the
    // store's entry takes numbers and undefined.
    const recentSearch = {
      destination,
      latitude: Number(search.latitude),
      longitude: Number(search.longitude),
      countryCode: search.locationCountryCode ?? undefined,
      locationType: search.locationType ?? undefined,
      travelers: search['guests[]'],
      checkin: search.checkinIso,
      checkout: search.checkoutIso,
      rooms: Number(search.rooms),
    };
    this.store.dispatch(HotelRecentSearchesActions.addHotelRecentSearch({ recentSearch }));
  }

  private async loadTrendingDestinations(): Promise<void> {
    // Waits up to 10 seconds and accepts a position up to 3 minutes old. A failure becomes null,
    // so the destinations are still requested, with both coordinates null. Until the position
    // settles, nothing is dispatched.
    const place = await this.position.current({ timeout: 10_000, maximumAge: 180_000 }).catch(() => null);
    const { latitude: lat, longitude: lng } = place ?? { latitude: null, longitude: null };
    this.store.dispatch(TrendingDestinationsActions.loadTrendingDestinations({ lat, lng }));
  }
}

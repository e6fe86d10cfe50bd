/*
 * Runs the results page with its real store, effects and searches, and replaces the list, the
 * dialogues, the place lookup and the network status. `open` builds the page from the parameters
 * of a link and returns helpers that read the page, tap on it and catch its requests. A test then
 * answers or fails each request by hand and waits for the page to settle before it reads the
 * markup. Answers for the dialogues go into a shared array, which has to be filled before the
 * dialogue opens.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { Component, input, NO_ERRORS_SCHEMA, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { provideState, Store } from '@ngrx/store';
import { defer, Observable, of, Subject, throwError } from 'rxjs';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { Hotel } from '@app/hotels/card/hotel.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { getCreditsSuccess } from '@app/rewards/credits/credits.actions';
import { rewardsFeatureKey, rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { saveHotelFilters } from './filters/hotel-filters.actions';
import { HotelFiltersEffects } from './filters/hotel-filters.effects';
import { HotelResultsPageComponent } from './hotel-results.page';
import { HotelSearchEffects } from './hotel-search.effects';
import { HotelListComponent } from './list/hotel-list.component';
import { PageSearches } from './page-searches';

/**
 * Takes the place of the real list. The page looks its list up by the class `HotelListComponent`,
 * so this one provides itself under that token; without it the page would find no list to scroll.
 * It prints a single price for each hotel, which lets a heading tell whether credits are applied.
 */
@Component({
  selector: 'orvo-hotel-list',
  template: `@for (hotel of hotels(); track hotel.id) {
    <h2>{{ hotel.name }} {{ applyCredits() ? hotel.display_rate_with_credits : hotel.display_rate }}</h2>
  }`,
  providers: [{ provide: HotelListComponent, useExisting: TestListComponent }],
})
class TestListComponent {
  readonly hotels = input<Hotel[]>([]);
  readonly applyCredits = input(false);
  readonly hotelSelected = output<Hotel>();
  /**
   * A spy, since the tests ask only whether the page has called it.
   */
  readonly scrollToTop = vi.fn();
}

describe('hotel results page', () => {
  const lisbon = { destination: 'Lisbon', latitude: '38.7', longitude: '-9.1' };
  // With the 20 credits that `open` hands out, 2 nights and 1 room make 20 / 2 = 10 off each
  // night, so 96 is shown as 86.
  const docaAzul = {
    id: '011a',
    name: 'Doca Azul',
    display_rate: 96,
    total: 192,
    total_cost: 192,
    nights: 2,
    number_of_rooms: 1,
  };
  /** What the member answers in the dialogues, in turn. */
  let answers: (object | undefined)[];

  // The place lookup finds Lisbon at once unless a test passes its own observable. Feature names
  // are empty by default, so no member is in a test group.
  async function open(
    params: Params,
    { places = of([{ lat: 38.7, lng: -9.1 }]) as Observable<object[]>, featureNames = [] as string[] } = {},
  ) {
    // Emits nothing until `changeNetwork` is called, so opening the page brings no retry of its
    // own.
    const network$ = new Subject<boolean>();
    // `answers.shift()` gives undefined once the array is empty, which the page takes as a
    // dialogue closed without a choice.
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(HotelSearchEffects, HotelFiltersEffects),
        provideState(hotelFeatureKey, hotelReducers),
        provideState(rewardsFeatureKey, rewardsReducers),
        provideWatchlist(),
        { provide: ActivatedRoute, useValue: { snapshot: { params, queryParams: {} } } },
        { provide: FeatureNames, useValue: { known$: () => of(featureNames) } },
        { provide: NetworkStatusService, useValue: { changes$: network$ } },
        { provide: DialogueService, useValue: { open: async () => answers.shift() } },
        {
          provide: GeocodingService,
          useValue: { getLocations: () => places, getLocationCoords: (place: object) => of(place) },
        },
      ],
    });
    // Has to come before the component is created. The schema lets the template hold elements that
    // this test does not know.
    TestBed.overrideComponent(HotelResultsPageComponent, {
      remove: { imports: [HotelListComponent] },
      add: { imports: [TestListComponent], schemas: [NO_ERRORS_SCHEMA] },
    });
    const store = TestBed.inject(Store);
    const config = { stealth_credits_enabled: '1' };
    // Config and credits are in the store before the page exists, so its first prices can already
    // take them into account.
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    store.dispatch(getCreditsSuccess({ credits: { display_amount: 20, display_unit: '$', credit: 20 } }));

    const fixture = TestBed.createComponent(HotelResultsPageComponent);
    const element: HTMLElement = fixture.nativeElement;
    // No Ionic outlet drives the page here, so the event of entering it is sent by hand.
    element.dispatchEvent(new Event('ionViewWillEnter'));
    await fixture.whenStable();
    const api = TestBed.inject(HttpTestingController);
    // Compares the end of the address only, whatever host the environment sets.
    const isSearch = ({ url }: { url: string }) => url.endsWith('/api/v3/hotels.json');
    return {
      element,
      searches: fixture.debugElement.injector.get(PageSearches),
      // Looks the component up at each call. Two equal results therefore prove that the list was
      // kept and not built anew.
      list: (): TestListComponent =>
        fixture.debugElement.query(By.directive(TestListComponent)).componentInstance,
      hotels: () => [...element.querySelectorAll('h2')].map(({ textContent }) => textContent?.trim()),
      /** The only one that runs. */
      search: () => api.expectOne(isSearch),
      // `match` takes the requests it finds out of the queue, so `search()` cannot fetch them
      // afterwards. Use it where none is expected.
      isSearching: () => api.match(isSearch).length > 0,
      tap: async (selector: string) => {
        // A selector that finds nothing clicks nothing and does not throw; the failure shows up in
        // the expectation that follows.
        element.querySelector<HTMLElement>(selector)?.click();
        await fixture.whenStable();
      },
      /** Of the empty state. */
      button: () => element.querySelector('no-content ion-button')?.textContent,
      changeNetwork: (isOnline: boolean) => {
        network$.next(isOnline);
        return fixture.whenStable();
      },
      settle: () => fixture.whenStable(),
    };
  }
  // Flushing runs the subscribers at once, but the markup changes only after `settle`.
  const answer = (search: TestRequest, hotels: object[] = [docaAzul], to = 'USD') =>
    search.flush({ hotels, meta: { summary: { applied_currency_exchange_rate: { to } } } });
  // Null stands for a parameter that was not sent, and an empty string for one that was sent
  // empty.
  const queryOf = ({ request }: TestRequest, ...names: string[]) =>
    names.map((name) => request.params.get(name));

  beforeEach(() => {
    // Answers that one test has left over would otherwise open the dialogues of the next.
    answers = [];
  });
  // The code of the dialogues is on its way, though none opens.
  afterEach(() => vi.dynamicImportSettled());

  it('looks the place of a link up, searches there, and shows what is found', async () => {
    const { element, hotels, search, settle } = await open({ destination: 'Lisbon', rooms: '2' });
    const request = search();
    // The link names only the destination, so the coordinates can only come from the place lookup.
    expect(queryOf(request, 'latitude', 'longitude', 'rooms')).toEqual(['38.7', '-9.1', '2']);
    expect(element.querySelector('hotel-skeleton')).not.toBeNull();
    answer(request);
    await settle();
    expect(hotels()).toEqual(['Doca Azul 86']);
    expect(element.querySelector('hotel-skeleton')).toBeNull();
  });

  it('invites to another search where the place does not exist', async () => {
    const { button } = await open({ destination: 'Nowhere' }, { places: of([]) });
    expect(button()).toBe('update_search');
  });

  it('says why a search has failed and offers another try, which also comes with the network', async () => {
    const { button, changeNetwork, element, hotels, search, settle, tap } = await open(lisbon);
    // Fails the running search and returns the text of the alert, or undefined where there is
    // none.
    const fail = async (error: object | null) => {
      search().flush(error, { status: 500, statusText: 'Broken' });
      await settle();
      return element.querySelector('[role=alert] p')?.textContent;
    };
    // The markup is taken out of the message of the server, and its words stay.
    expect(await fail({ error_description: 'No rooms <b>today</b>' })).toBe('No rooms today');
    expect(button()).toBe('try_again');
    await tap('no-content ion-button');
    // An empty error body holds no reason, so the page falls back to its general key.
    expect(await fail(null)).toBe('generic_error');
    // Going offline starts nothing. Only the change back to online repeats the failed search,
    // which `search()` then finds.
    await changeNetwork(false);
    await changeNetwork(true);
    answer(search());
    await settle();
    expect(hotels()).toEqual(['Doca Azul 86']);

    // The hotels that are there stay.
    await tap('ion-fab-button');
    expect(await fail({ internet_error: 'No network' })).toBe('No network');
    expect(hotels()).toEqual(['Doca Azul 86']);
    await tap('.notice ion-button');
    const request = search();
    // The notice repeats the newest search, which is the one for the map with its 500 hotels, and
    // not the first one of the list.
    expect(queryOf(request, 'per_page')).toEqual(['500']);
    answer(request);
    await settle();
    expect(element.querySelector('[role=alert]')).toBeNull();
  });

  it('looks a place up again where that has failed', async () => {
    const places = vi.fn(() => throwError(() => new Error('down')) as Observable<object[]>);
    // `defer` calls the mock at each subscription, so the second try gets the value that is set
    // below and not the old error.
    const { button, search, tap } = await open({ destination: 'Lisbon' }, { places: defer(places) });
    expect(button()).toBe('try_again');
    places.mockReturnValue(of([{ lat: 38.7, lng: -9.1 }]));
    await tap('no-content ion-button');
    expect(queryOf(search(), 'latitude')).toEqual(['38.7']);
  });

  it('takes other days along for which the member does not wait until the place is found', async () => {
    // Holds the lookup open, so that the dates are answered while the place is still unknown.
    const places = new Subject<object[]>();
    // The check-in of the link has passed, which opens the dialogue for other days. Its answer
    // must be ready before the page opens.
    answers = [{ checkinIso: dayFromToday(40), checkoutIso: dayFromToday(42) }];
    const { isSearching, search, settle } = await open(
      { destination: 'Lisbon', checkin: '2024-05-01' },
      { places },
    );
    await settle();
    // Neither the link nor the new days may search without coordinates.
    expect(isSearching()).toBe(false);
    places.next([{ lat: 38.7, lng: -9.1 }]);
    places.complete();
    // `search()` accepts exactly one request, so this also proves that the old days were not
    // searched as well.
    expect(queryOf(search(), 'checkin', 'latitude')).toEqual([dayFromToday(40), '38.7']);
  });

  it('leaves what belongs to the old place behind, and keeps the other filters', async () => {
    const old = { radius: '5', locationType: 'city', sortBy: 'distanceFromAirport:12', keyword: 'Azul' };
    const { hotels, search, settle, tap } = await open({
      ...lisbon,
      ...old,
      neighborhoods: '7',
      starRatings: '4',
    });
    answer(search());
    answers = [
      { destination: 'Porto', latitude: 41.1, longitude: -8.6, radius: undefined, locationType: undefined },
    ];
    await tap('h1 button');
    await settle();
    // The old hotels are gone before the new search has answered.
    expect(hotels()).toEqual([]);
    const request = search();
    const names = [
      'destination',
      'latitude',
      'radius',
      'locationType',
      'sort_criteria',
      'sort_value',
      'keyword',
    ];
    // The sort by airport 12, the radius and the keyword belonged to Lisbon and are reset. The
    // location type is not sent at all, hence null and not an empty string.
    expect(queryOf(request, ...names)).toEqual(['Porto', '41.1', '', null, 'Overall', '', '']);
    // The neighbourhood is dropped with the old place, while the star rating holds anywhere and
    // stays.
    expect(queryOf(request, 'neighborhoods[]', 'star_ratings[]')).toEqual([null, '4']);
  });

  it('begins another list at its top, and stays where it is after a mere look at the filters', async () => {
    const { list, search, searches, settle } = await open(lisbon);
    answer(search());
    await settle();
    // Starts the search as the filters do, without emptying the results first. The same hotel
    // comes back, so nothing scrolls.
    searches.start(saveHotelFilters({ filters: {} }));
    answer(search());
    expect(list().scrollToTop).not.toHaveBeenCalled();
    searches.start(saveHotelFilters({ filters: {} }));
    // The new hotel 011b at the front makes it another list, and this is the one scroll that is
    // expected.
    answer(search(), [{ ...docaAzul, id: '011b' }, docaAzul]);
    expect(list().scrollToTop).toHaveBeenCalledOnce();
  });

  it('tells with each answer that no hotel has the searched name, until the member has read it', async () => {
    const { element, search, searches, settle, tap } = await open(lisbon);
    const answerOthers = async () => {
      // The server has ignored the keyword and says so, although it does send a hotel.
      const meta = { request_info: { keyword: 'Ritz', keyword_applied: false } };
      search().flush({ hotels: [docaAzul], meta });
      await settle();
    };
    const notice = () => element.querySelector('.notice');
    await answerOthers();
    expect(notice()).not.toBeNull();
    await tap('.notice button');
    expect(notice()).toBeNull();
    // The answer is the same as before, yet it is a new one, so the notice that was closed has to
    // return.
    searches.start(saveHotelFilters({ filters: {} }));
    await answerOthers();
    expect(notice()).not.toBeNull();
  });

  it('asks for all hotels of the map until it has them, and leaves the list where it is', async () => {
    const { isSearching, list, search, settle, tap } = await open({ ...lisbon, perPage: '20' });
    answer(search());
    await settle();
    const left = list();
    await tap('ion-fab-button');
    // The search for all hotels fails, so it must not count as done when the map is opened again.
    search().flush(null, { status: 500, statusText: 'Broken' });
    await settle();
    await tap('map-view-v2 ion-fab-button');
    await tap('ion-fab-button');
    const request = search();
    expect(queryOf(request, 'per_page')).toEqual(['500']);
    answer(request);
    await settle();
    await tap('map-view-v2 ion-fab-button');
    await tap('ion-fab-button');
    // After a successful answer, closing and opening the map needs no further request.
    expect(isSearching()).toBe(false);
    expect(list()).toBe(left);
    expect(left.scrollToTop).not.toHaveBeenCalled();
  });

  // The columns are the title, the currency of search and answer, the feature names, and the
  // heading that is expected.
  it.each([
    ['takes credits off', 'USD', [], 'Doca Azul 86'],
    ['takes none off prices in a currency that they are not known in', 'MXN', [], 'Doca Azul 96'],
    ['lets some members begin without', 'USD', ['abtest_hotels_credits_toggle.toggle'], 'Doca Azul 96'],
  ])('%s', async (_, currency, featureNames, shown) => {
    const { hotels, search, settle } = await open({ ...lisbon, currency }, { featureNames });
    answer(search(), [docaAzul], currency);
    await settle();
    expect(hotels()).toEqual([shown]);
  });

  it('opens a hotel with the search that has found it', async () => {
    const { list, search, settle } = await open({
      ...lisbon,
      checkin: dayFromToday(3),
      amenities: '4,8',
      fromCard: '1',
    });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    answer(search());
    await settle();
    list().hotelSelected.emit({ ...docaAzul, orvo: 12, displayable_id: 'EAN:PKG:a' });
    // Takes the first argument of the first call, which is the array of commands with the path and
    // its parameters.
    const [[[path, params]]] = navigate.mock.calls;
    expect(path).toBe('/hotels/details');
    expect(params).toMatchObject({
      id: '011a',
      orvoId: 12,
      hotel_service_id: 'EAN:PKG:a',
      checkin: dayFromToday(3),
      checkout: dayFromToday(4),
      amenities: '4,8',
      price: 96,
      items_per_page: 25,
      fromCard: '1',
      cardType: '',
    });
    expect(Object.keys(params)).not.toContain('airports');
    // The router writes such parameters as text, so an undefined or null value would reach the
    // address as a word.
    expect(Object.values(params)).not.toContain(undefined);
    expect(Object.values(params)).not.toContain(null);
  });
});

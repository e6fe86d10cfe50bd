import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Actions, ofType } from '@ngrx/effects';
import { EMPTY, NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { HotelRecentSearchesActions } from '@app/core/store/shared/shared.actions';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PlaceMatch } from '../place.model';
import { Selections } from './location-selection';
import { LocationsModalComponent } from './locations-modal.component';
import { PlaceFinder } from '../place-finder';

const stay = { travelers: '2-1', checkin: '2027-03-01', checkout: '2027-03-05', rooms: 2 };
const hotelSearch = (destination: string) => ({
  id: 1,
  destination,
  latitude: 38.7,
  longitude: -9.1,
  ...stay,
});
const carSearch = (pickUp: string, dropOff: string) => ({
  id: 7,
  age: 30,
  country: 'US',
  pick_up_location: pickUp,
  pick_up_location_id: pickUp && `${pickUp} id`,
  drop_off_location: dropOff,
  drop_off_location_id: dropOff && `${dropOff} id`,
  pick_up_IsoDate: '2027-03-01',
  drop_off_IsoDate: '2027-03-02',
  pick_up_datetime: '2027-03-01T10:00:00',
  drop_off_datetime: '2027-03-02T10:00:00',
});
const airportSearch = (airport_code: string) => ({
  airport_code,
  id: 3,
  created_at: null,
  updated_at: null,
  member_id: null,
  type: null,
});
const airport = (airportCode: string) => {
  const name = `${airportCode} - Field, City`;
  return { airportCode, airportName: 'Field', city: 'City', lat: '1', lng: '2', name, displayText: name };
};

const hotels = { recentHotelSearches: ['Lisbon, Portugal', 'Oslo', 'Rome'].map(hotelSearch) };
const cars = {
  type: 'cars',
  locationField: 'pickupLocation',
  recentCarSearches: [
    carSearch('MIA', 'LIS'),
    carSearch('BOS', 'MIA'),
    carSearch('MIA', 'BOS'),
    carSearch('', 'OSL'),
  ],
};
const airports = {
  type: 'airport',
  recentAirportSearches: ['BOS', 'LON - ALL airports', 'JFK'].map(airportSearch),
};

describe('LocationsModalComponent', () => {
  let fixture: ComponentFixture<LocationsModalComponent<keyof Selections>>;
  const dismiss = vi.fn();

  async function open(inputs: object, finder: Partial<Record<keyof PlaceFinder, () => unknown>> = {}) {
    dismiss.mockReset();
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
    const nowhere = { position: () => EMPTY, airportsNearby: () => EMPTY, asksApi: () => true };
    const providers = [{ provide: PlaceFinder, useValue: { ...nowhere, ...finder } }];
    TestBed.overrideComponent(LocationsModalComponent, { set: { providers } });
    fixture = TestBed.createComponent(LocationsModalComponent<keyof Selections>);
    setInputs(fixture, inputs);
    await fixture.whenStable();
  }

  const all = (selector: string) => [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
  const texts = (selector: string) => all(selector).map((part) => part.textContent?.trim());
  const list = () => texts('h2, ion-label');
  const message = () => texts('[role=status]')[0];
  async function tap(selector: string, text = '') {
    all(selector)
      .find((part) => part.textContent?.includes(text))
      ?.click();
    await fixture.whenStable();
  }

  /** As the search bar reports it, and long enough for the answer. */
  async function type(value: string) {
    const searchbar = all('ion-searchbar')[0];
    searchbar.dispatchEvent(new Event('input'));
    searchbar.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    await new Promise((resolve) => setTimeout(resolve, 450));
    await fixture.whenStable();
  }

  describe('before anything is typed', () => {
    const position = () => of({ latitude: 1, longitude: 2 });
    const airportsNearby = () => of([airport('BOS'), airport('OWD')]);
    const destinations = [{ latitude: 1, longitude: 2, description: 'Tokyo, Japan' }];

    it.each<{ inputs: object; shown: string[] }>([
      {
        inputs: { ...hotels, trendingDestinations: of([], destinations, [destinations[0], destinations[0]]) },
        shown: [
          'current_location',
          ...['recent_destinations', 'Lisbon, Portugal', 'Oslo', 'Rome'],
          ...['trending_destinations', 'Tokyo, Japan'],
        ],
      },
      { inputs: { showCurrentLocation: false }, shown: [] },
      { inputs: cars, shown: ['current_location', 'recent_searches', 'MIA', 'BOS', 'MIA'] },
      {
        inputs: { ...cars, locationField: 'dropoffLocation', trendingDestinations: of(destinations) },
        shown: ['current_location', 'recent_searches', 'LIS', 'MIA', 'BOS', 'OSL'],
      },
      {
        inputs: airports,
        shown: [
          ...['flights.nearby_airports', 'BOS - Field, City', 'OWD - Field, City'],
          ...['recent_searches', 'BOS', 'JFK'],
        ],
      },
      {
        inputs: { ...airports, showCurrentLocation: false, showCities: true, showFlyAnywhere: true },
        shown: ['flights.fly_anywhere', 'recent_searches', 'BOS', 'LON - ALL airports', 'JFK'],
      },
      { inputs: { ...airports, showCurrentLocation: false, showRecentSearches: false }, shown: [] },
    ])('$inputs offers $shown', async ({ inputs, shown }) => {
      await open(inputs, { position, airportsNearby });
      expect(list()).toEqual(shown);
    });
  });

  describe('a removed search', () => {
    it.each([
      {
        inputs: hotels,
        left: ['recent_destinations', 'Oslo', 'Rome'],
        recentSearches: hotels.recentHotelSearches.slice(1),
        archived: ['Lisbon, Portugal'],
      },
      {
        inputs: cars,
        left: ['recent_searches', 'BOS'],
        recentSearches: [cars.recentCarSearches[1], cars.recentCarSearches[3]],
        archived: [],
      },
      {
        inputs: airports,
        left: ['recent_searches', 'JFK'],
        recentSearches: airports.recentAirportSearches.slice(1),
        archived: [],
      },
    ])('of $inputs.type leaves $left', async ({ inputs, left, recentSearches, archived }) => {
      await open(inputs);
      const forgotten: string[] = [];
      TestBed.inject(Actions)
        .pipe(ofType(HotelRecentSearchesActions.archiveHotelRecentSearch))
        .subscribe(({ destination }) => forgotten.push(destination));
      document.body.append(fixture.nativeElement);
      all('.remove')[0].focus();
      await tap('.remove');

      expect(list()).toEqual(left);
      expect(forgotten).toEqual(archived);
      expect(document.activeElement).toBe(all('.remove')[0]);
      expect(dismiss).not.toHaveBeenCalled();

      await tap('ion-item');
      expect(dismiss.mock.lastCall?.[0]).toMatchObject({ updateRecentSearches: true, recentSearches });
    });
  });

  describe('a picked row', () => {
    it.each<{ inputs: object; row: string; place: object }>([
      {
        inputs: hotels,
        row: 'Oslo',
        place: { displayText: 'Oslo', searchInputType: 'recent', lat: 38.7, lng: -9.1, id: 1, ...stay },
      },
      {
        inputs: { trendingDestinations: of([{ latitude: 1, longitude: 2, description: 'Tokyo' }]) },
        row: 'Tokyo',
        place: { displayText: 'Tokyo', searchInputType: 'trending', lat: 1, lng: 2 },
      },
      {
        inputs: { ...airports, showFlyAnywhere: true },
        row: 'fly_anywhere',
        place: {
          displayText: 'Fly Anywhere',
          airportCode: 'Fly Anywhere',
          searchInputType: 'arrival_location',
          lat: '',
          lng: '',
        },
      },
      {
        inputs: airports,
        row: 'JFK',
        place: { displayText: 'JFK', airportCode: 'JFK', searchInputType: 'recent', id: 3 },
      },
      {
        inputs: cars,
        row: 'BOS',
        place: { displayText: 'BOS', searchInputType: 'recent', ...carSearch('BOS', 'MIA') },
      },
    ])('$row gives $place', async ({ inputs, row, place }) => {
      await open(inputs);
      await tap('ion-item', row);
      const { recentSearches, ...picked } = dismiss.mock.lastCall?.[0] ?? {};
      expect(picked).toEqual(place);
      expect(recentSearches).toEqual(Object.values(inputs).find(Array.isArray) ?? []);
    });
  });

  describe('a search', () => {
    const found = (...matches: PlaceMatch[]) => ({ find: () => of(matches) });

    it('for hotels leaves out what nobody could find on a map', async () => {
      const unlisted = { name: 'XYZ', airportCode: 'XYZ', lat: '', lng: '', section: 'airport' };
      await open(hotels, found(unlisted, { placeId: '1', description: 'Xyzzy' }, { name: 'BOS', lat: '42' }));
      await type('xyz');
      expect(list()).toEqual(['Xyzzy', 'BOS']);
    });

    it('without a match says so, and one that fails leaves the list as it was', async () => {
      let answer$: Observable<PlaceMatch[]> = throwError(() => new Error('any'));
      await open(hotels, { find: () => answer$ });
      await type('xyz');
      expect(message()).toContain('places.search_failed');
      expect(list()).toHaveLength(4);

      answer$ = of([]);
      await tap('[role=status] ion-button');
      await vi.waitFor(() => expect(message()).toBe('places.none'));
      expect(list()).toEqual([]);
      await type('xy');
      expect(message()).toBe('');
    });

    it('marks the rows of before until its answer comes', async () => {
      const answer$ = new Subject<PlaceMatch[]>();
      await open(hotels, { find: () => answer$ });
      const isBusy = () => all('ion-content')[0].getAttribute('aria-busy');
      await type('lisbon');
      expect(isBusy()).toBe('true');
      answer$.next([{ placeId: '1', description: 'Lisbon' }]);
      await fixture.whenStable();
      expect(isBusy()).toBe('false');
    });

    it('needs three letters, does without the blanks that keyboards add, and says for which tool it is', async () => {
      const find = vi.fn(() => EMPTY);
      await open({ ...airports, toolKey: 'listing' }, { find });
      await type(' bo ');
      await type('boston ');
      expect(find.mock.calls).toEqual([['boston', 'airport', false, 'listing']]);
    });

    it('gives way to a picked row, of which a message may tell', async () => {
      const find = vi.fn(() => of([{ placeId: '1', description: 'Lisbon' }]));
      await open(hotels, { find, locate: () => EMPTY });
      await type('lis');
      const typing = type('lisb');
      await tap('ion-item');
      await typing;
      expect(find).toHaveBeenCalledOnce();
      expect(message()).toBe('places.not_found');
    });

    it('draws hundreds of airports as they are wanted', async () => {
      await open(airports, found(...Array.from({ length: 700 }, (_, index) => airport(`${index}`))));
      await type('air');
      expect(list()).toHaveLength(25);
      all('ion-infinite-scroll')[0].dispatchEvent(new CustomEvent('ionInfinite'));
      await fixture.whenStable();
      expect(list()).toHaveLength(50);
    });
  });

  describe('the cars where the member is', () => {
    const position = () => of({ latitude: 1, longitude: 2 });
    const station = { id: 'BOS', name: 'Boston', country: 'US' };

    it.each<{ end: string; station$: Observable<PlaceMatch> }>([
      { end: 'fails', station$: throwError(() => new Error('any')) },
      { end: 'finds none', station$: EMPTY },
    ])('are picked by the member alone once the search for them $end', async ({ station$ }) => {
      await open(cars, { position, stationNearby: () => station$, find: () => of([station]) });
      await tap('ion-item', 'current_location');
      expect(message()).toBe('places.not_found');

      await type('bos');
      expect(list()).toEqual(['Boston']);
      expect(dismiss).not.toHaveBeenCalled();
    });

    it('are no longer looked for when the member types', async () => {
      const station$ = new Subject<PlaceMatch>();
      await open(cars, { position, stationNearby: () => station$, find: () => NEVER });
      await tap('ion-item', 'current_location');
      expect(all('ion-spinner')).toHaveLength(1);
      await type('b');
      expect(all('ion-spinner')).toHaveLength(0);
      station$.next(station);
      expect(dismiss).not.toHaveBeenCalled();
    });
  });
});

import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { EMPTY, lastValueFrom, Observable, of, throwError } from 'rxjs';
import { PositionService } from '@app/core/phone/position.service';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AirportsEffects } from '../airports/airports.effects';
import { AirportsService } from '../airports/airports.service';
import { AutocompleteService } from './autocomplete.service';
import { GeocodingService } from './geocoding.service';
import { PlaceMatch } from './place.model';
import { PlaceFinder } from './place-finder';

const failure$ = throwError(() => new Error('any'));
const nothing = 'nothing';

function setUp(isSwitchedOn: boolean, api$: Observable<unknown>, vendor$: Observable<unknown>) {
  const api = {
    getLocations: () => api$,
    getLocationCoords: vi.fn(() => api$),
    getLocationDetails: () => api$,
    clearSessionToken: vi.fn(),
  };
  const vendor = {
    getLocations: () => vendor$,
    getLocationCoords: () => vendor$,
    getLocationDetails: () => vendor$,
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(AirportsEffects),
      PlaceFinder,
      { provide: AutocompleteService, useValue: api },
      { provide: GeocodingService, useValue: vendor },
    ],
  });
  const config = { autocomplete_api_enabled: isSwitchedOn ? '1' : '0' };
  TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
  return { finder: TestBed.inject(PlaceFinder), api };
}

it.each([
  { search: 'through the API', isOn: true, api$: of(['api']), found: ['api'] },
  { search: 'elsewhere when it fails', isOn: true, api$: failure$, found: ['vendor'] },
  { search: 'elsewhere when it is switched off', isOn: false, api$: of(['api']), found: ['vendor'] },
])('searches $search, and asks there for an address', async ({ isOn, api$, found }) => {
  const { finder } = setUp(isOn, api$, of(['vendor']));
  expect(await lastValueFrom(finder.find('lisbon', 'hotels'))).toEqual(found);
  expect(await lastValueFrom(finder.addressOf({ placeId: 'p' }))).toEqual(found);
});

describe('a picked match', () => {
  const coords = { lat: 38.7, lng: -9.1 };
  const fromApi = { ...coords, displayText: 'Lisbon', locationType: 'city', countryCode: 'PT' };
  const api$ = of({ ...fromApi, locationResolution: 25 });
  const located = { ...fromApi, radius: 25 };
  const vendor$ = of({ ...coords, displayName: 'Lisbon, Portugal' });
  const elsewhere = { ...coords, displayText: 'Lisbon, Portugal' };

  it.each<{
    match: PlaceMatch;
    isOn?: boolean;
    api$?: Observable<unknown>;
    vendor$?: Observable<unknown>;
    asked?: unknown[];
    place: unknown;
  }>([
    { match: { placeId: 'p' }, asked: ['p', '', false], place: located },
    { match: { magicKey: 'm' }, asked: ['m', '', true], place: located },
    { match: { magicKey: 'm', placeId: 'p' }, asked: ['m', '', true], place: located },
    { match: { placeId: 'p' }, api$: EMPTY, asked: ['p', '', false], place: nothing },
    { match: { placeId: 'p' }, api$: failure$, asked: ['p', '', false], place: elsewhere },
    { match: { magicKey: 'm' }, isOn: false, place: elsewhere },
    { match: { place_id: 'g', types: ['locality', 'political'] }, place: elsewhere },
    { match: { place_id: 'g', types: ['street_address'] }, place: { ...elsewhere, radius: 5 } },
    { match: { place_id: 'g' }, vendor$: EMPTY, place: nothing },
  ])('$match becomes $place', async ({ match, isOn = true, asked, place, ...answers }) => {
    const { finder, api } = setUp(isOn, answers.api$ ?? api$, answers.vendor$ ?? vendor$);
    expect(await lastValueFrom(finder.locate(match), { defaultValue: nothing })).toEqual(place);
    expect(api.getLocationCoords.mock.calls).toEqual(asked ? [asked] : []);
  });
});

it('leaves nothing of a search to the next dialogue', () => {
  const { api } = setUp(true, EMPTY, EMPTY);
  TestBed.resetTestingModule();
  expect(api.clearSessionToken).toHaveBeenCalledOnce();
});

describe('the car station nearby', () => {
  const boston = 'BOS - Logan - Boston - 42.4 - -71';
  const station = { id: 'BOS', name: 'Boston' };

  it.each([
    { position: 'unknown', found: 'an error' },
    { position: 'known', airports$: failure$, found: nothing },
    { position: 'known', airports$: of([]), found: nothing },
    { position: 'known', airports$: of([boston]), stations$: of([]), found: nothing },
    { position: 'known', airports$: of([boston, boston]), stations$: of([station, {}]), found: station },
  ])('is $found with a position $position', async ({ position, airports$, stations$ = EMPTY, found }) => {
    const current = async () => (position === 'known' ? { latitude: 42, longitude: -71 } : Promise.reject());
    TestBed.overrideProvider(PositionService, { useValue: { current } });
    TestBed.overrideProvider(AirportsService, { useValue: { getNearbyAirports: () => airports$ } });
    const { finder } = setUp(true, stations$, EMPTY);
    const end = lastValueFrom(finder.stationNearby(), { defaultValue: nothing });
    expect(await end.catch(() => 'an error')).toEqual(found);
  });
});

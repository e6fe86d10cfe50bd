import { TestBed } from '@angular/core/testing';
import { lastValueFrom, Observable } from 'rxjs';
import { GoogleMapsSdk } from '@app/core/vendors/google-maps.sdk';
import { provideTestPage } from '@app/testing/provide-test-page';
import { GoogleGeocodingService } from './google-geocoding.service';

/** What Google was asked, and in which session. */
let log: string[];
let sessions: number;
let details: object;

class AutocompleteSessionToken {
  readonly session = ++sessions;
}

class Place {
  constructor(private readonly options: { id: string; session?: number }) {}

  async fetchFields({ fields }: { fields: string[] }) {
    log.push(`${this.options.session}: ${fields} of ${this.options.id}`);
    return { place: details };
  }
}

const AutocompleteSuggestion = {
  async fetchAutocompleteSuggestions(request: { input: string; sessionToken: AutocompleteSessionToken }) {
    const { session } = request.sessionToken;
    log.push(`${session}: ${request.input}`);
    const prediction = { placeId: 'lis', text: { text: 'Lisbon, Portugal' }, types: ['locality'] };
    const toPlace = () => new Place({ id: 'lis', session });
    return { suggestions: [{ placePrediction: { ...prediction, toPlace } }, { placePrediction: null }] };
  },
};

const sdk = { hasKey: true, load: async () => ({ AutocompleteSessionToken, AutocompleteSuggestion, Place }) };
const lisbon = {
  place_id: 'lis',
  description: 'Lisbon, Portugal',
  displayName: 'Lisbon, Portugal',
  types: ['locality'],
};

let service: GoogleGeocodingService;

beforeEach(() => {
  log = [];
  sessions = 0;
  sdk.hasKey = true;
  TestBed.configureTestingModule({
    providers: [provideTestPage(), { provide: GoogleMapsSdk, useValue: sdk }],
  });
  service = TestBed.runInInjectionContext(() => new GoogleGeocodingService());
});

const end = (answer$: Observable<unknown>) => lastValueFrom(answer$, { defaultValue: 'nothing' });
const type = (text: string) => end(service.getLocations(text, 'address', false));

it('asks in one session for what is typed and for the place that is picked', async () => {
  details = { location: { toJSON: () => ({ lat: 38.7, lng: -9.1 }) }, formattedAddress: 'Lisboa' };

  expect(await type('lis')).toEqual([lisbon]);
  await type('lisbon');
  expect(await end(service.getLocationCoords(lisbon))).toEqual({
    ...lisbon,
    lat: 38.7,
    lng: -9.1,
    displayText: 'Lisboa',
  });
  await type('porto');
  service.clearSessionToken();
  await type('faro');
  await end(service.getLocationCoords({ placeId: 'of the API', displayName: 'Braga' }));

  expect(log).toEqual([
    '1: lis',
    '1: lisbon',
    '1: location,formattedAddress of lis',
    '2: porto',
    '3: faro',
    'undefined: location,formattedAddress of of the API',
  ]);
});

it('finds nothing without a key, an id or a position', async () => {
  details = { location: null };
  expect(await end(service.getLocationCoords(lisbon))).toBe('nothing');
  expect(await end(service.getLocationCoords({ magicKey: 'k', displayName: 'Lisbon' }))).toBe('nothing');

  sdk.hasKey = false;
  expect(await type('lisbon')).toEqual([]);
  expect(await end(service.getLocationDetails(lisbon))).toBe('nothing');
});

const part = (types: string, longText: string, shortText = longText) => ({
  types: types.split(' '),
  longText,
  shortText,
});

it.each([
  {
    components: [
      part('street_number', '221b'),
      part('route', 'Baker Street', 'Baker St'),
      part('postal_town', 'London'),
      part('administrative_area_level_1 political', 'England', 'ENG'),
      part('country political', 'United Kingdom', 'GB'),
      part('postal_code', 'NW1 6XE'),
    ],
    address: { street: '221b Baker Street', city: 'London', state: 'ENG', country: 'GB', zip: 'NW1 6XE' },
  },
  {
    components: [part('route', 'Rua Augusta'), part('locality political', 'Lisbon')],
    address: { street: ' Rua Augusta', city: 'Lisbon', state: '', country: '', zip: '' },
  },
])('reads the address $address.street', async ({ components, address }) => {
  details = { addressComponents: components };
  expect(await end(service.getLocationDetails(lisbon))).toEqual(address);
});

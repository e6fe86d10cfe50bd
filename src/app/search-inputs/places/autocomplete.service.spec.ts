import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { lastValueFrom, Observable } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AutocompleteService } from './autocomplete.service';
import { PlaceSearch } from './place.model';

const MEMBER = 7;
let service: AutocompleteService;
let backend: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  service = TestBed.inject(AutocompleteService);
  backend = TestBed.inject(HttpTestingController);
});
afterEach(() => backend.verify());

/** The one request on its way, from its path on. */
function asked(): { sent: TestRequest; path: string } {
  const sent = backend.expectOne(() => true);
  return { sent, path: sent.request.urlWithParams.replace(environment.apiUrl, '') };
}

describe('a search', () => {
  const find = (text: string, type: PlaceSearch) =>
    lastValueFrom(service.getLocations(text, type, false, MEMBER));

  const lisbon = { placeId: 'lis', description: 'Lisbon', resultType: 'city' };

  it.each<{ type: PlaceSearch; path: string; answer: object; found: object[] | 'failure' }>([
    {
      type: 'hotels',
      path: '/api/v1/autocomplete?text=a%26b&token=&type=',
      answer: [{ token: 't', result: [lisbon] }],
      found: [{ ...lisbon, displayName: 'Lisbon' }],
    },
    {
      type: 'address',
      path: '/api/v1/autocomplete?text=a%26b&token=&type=address',
      answer: [{ token: 't', result: [] }],
      found: [],
    },
    {
      type: 'hotels',
      path: '/api/v1/autocomplete?text=a%26b&token=&type=',
      answer: [lisbon],
      found: [lisbon],
    },
    { type: 'hotels', path: '/api/v1/autocomplete?text=a%26b&token=&type=', answer: {}, found: 'failure' },
    {
      type: 'cars',
      path: '/api/v1/car_locations.json?query=a%26b',
      answer: { data: [{ id: 1, name: 'Station' }] },
      found: [{ id: 1, name: 'Station' }],
    },
    { type: 'cars', path: '/api/v1/car_locations.json?query=a%26b', answer: {}, found: 'failure' },
  ])('of $type with the answer $answer finds $found', async ({ type, path, answer, found }) => {
    const end = find('a&b', type).catch(() => 'failure');
    const question = asked();
    question.sent.flush(answer);

    expect(question.path).toBe(path);
    expect(await end).toEqual(found);
  });

  it('for nothing finds nothing and asks nobody', async () => {
    expect(await find('', 'hotels')).toEqual([]);
  });
});

it.each([
  { held: 999, tool: 'listing', asks: '/airports' },
  { held: 1000, tool: 'listing', asks: null },
  { held: 1000, tool: 'ticketing', asks: null },
  { held: 1001, tool: 'ticketing', asks: '/airports?airlineCode=xx' },
  { held: 999, tool: '', asks: null },
])('with $held airports held, a search for "$tool" asks for $asks', ({ held, tool, asks }) => {
  const search = () => service.getLocations('bos', 'airport', false, MEMBER, 'xx', tool).subscribe();
  search();
  asked().sent.flush(Array.from({ length: held }, (_, index) => `${index} - Field - City - 0 - 0`));
  search();

  expect(backend.match(() => true).map(({ request }) => request.urlWithParams)).toEqual(
    asks ? [environment.apiUrl + asks] : [],
  );
});

describe('the place that was picked', () => {
  const address = { street: 'Rua 1', city: 'Lisbon', state: '11', country: 'PT', zip: '1000' };
  const place = {
    lat: 38.7,
    lng: -9.1,
    name: 'Tejo',
    formattedAddress: 'Rua 1, Lisbon',
    resolution: 3,
    address,
  };
  const coords = { lat: 38.7, lng: -9.1, locationResolution: 3 };

  it.each([
    {
      answer: [{ ...place, resultType: 'city' }],
      google: { ...coords, displayText: 'Rua 1, Lisbon', locationType: 'city', countryCode: 'PT' },
      arcgis: { ...coords, displayText: 'Rua 1, Lisbon', locationType: 'city', countryCode: null },
      details: address,
    },
    {
      answer: [{ ...place, resultType: 'hotel', address: undefined }],
      google: { ...coords, displayText: 'Tejo', locationType: 'hotel', countryCode: null },
      arcgis: { ...coords, displayText: 'Tejo', locationType: 'hotel', countryCode: null },
      details: 'failure',
    },
    { answer: [], google: 'nothing', arcgis: 'nothing', details: 'nothing' },
    { answer: [{ address }], google: 'failure', arcgis: 'failure', details: address },
    { answer: null, google: 'failure', arcgis: 'failure', details: 'failure' },
  ])('is read from $answer', async ({ answer, google, arcgis, details }) => {
    const roads: { end$: Observable<unknown>; expected: unknown }[] = [
      { end$: service.getLocationCoords('a/b', MEMBER), expected: google },
      { end$: service.getLocationCoords('a/b', MEMBER, true), expected: arcgis },
      { end$: service.getLocationDetails('a/b', MEMBER), expected: details },
      { end$: service.getLocationDetails('a/b', MEMBER, true), expected: details },
    ];
    const paths = [];
    for (const { end$, expected } of roads) {
      const end = lastValueFrom(end$, { defaultValue: 'nothing' }).catch(() => 'failure');
      const { sent, path } = asked();
      paths.push(path);
      expect(sent.request.headers.get('memberId')).toBe('7');
      sent.flush(answer);
      expect(await end).toEqual(expected);
    }
    const [google$, arcgis$] = ['/api/v1/place/details', '/api/v1/place/details/arcgis'];
    expect(paths).toEqual([google$, arcgis$, google$, arcgis$].map((path) => `${path}?placeId=a/b&token=`));
  });
});

describe('the token of a search', () => {
  const search = () => {
    service.getLocations('lisbon', 'hotels', false, MEMBER).subscribe();
    return asked().sent;
  };
  const pick = () => {
    service.getLocationCoords('lis', MEMBER).subscribe();
    return asked().sent;
  };
  const tokenOf = ({ request }: TestRequest) => request.params.get('token');
  const bring = (sent: TestRequest, token: string) => sent.flush([{ token, result: [] }]);

  it('goes along with what is typed next and with the place that is picked, and no further', () => {
    bring(search(), 'first');
    const next = search();
    bring(next, 'second');
    const picked = pick();

    expect([next, picked, search()].map(tokenOf)).toEqual(['first', 'second', '']);
  });

  it('is that of the last search, also when an older answer comes later', () => {
    const [older, newer] = [search(), search()];
    bring(newer, 'new');
    bring(older, 'old');

    expect(tokenOf(search())).toBe('new');
  });

  it.each([
    { end: 'the dialogue is closed', bringAbout: () => service.clearSessionToken() },
    { end: 'the session ends', bringAbout: () => TestBed.inject(Store).dispatch(AuthApiActions.logout()) },
    { end: 'a place is picked', bringAbout: pick },
  ])('does not come back after $end', ({ bringAbout }) => {
    bring(search(), 'old');
    const late = search();
    bringAbout();
    bring(late, 'late');

    expect(tokenOf(search())).toBe('');
  });
});

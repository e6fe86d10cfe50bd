import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { lastValueFrom, Observable } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { provideTestPage } from '@app/testing/provide-test-page';
import { GeocodingService } from './geocoding.service';

let service: GeocodingService;
let backend: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  service = TestBed.inject(GeocodingService);
  backend = TestBed.inject(HttpTestingController);
});
afterEach(() => backend.verify());

const suggestion = { text: 'Café & Bar, 1+1', magicKey: 'k=1' };
const found = { ...suggestion, displayName: suggestion.text };
const ofTheApi = { description: 'Lisbon', displayName: 'Lisbon', placeId: 'lis' };
const candidates = [
  {
    location: { x: -9.1, y: 38.7 },
    attributes: { StAddr: 'Rua 1', City: 'Lisbon', RegionAbbr: 'LX', Country: 'PRT', Postal: '1000' },
  },
  { location: { x: 0, y: 0 }, attributes: {} },
];
const address = { street: 'Rua 1', city: 'Lisbon', state: 'LX', country: 'PRT', zip: '1000' };

it.each<{ ask: () => Observable<unknown>; request: string; answer: object; end: unknown }>([
  {
    ask: () => service.getLocations('café & 1+1', 'address', false),
    request:
      'suggest?f=json&text=caf%C3%A9%20%26%201%2B1' +
      '&category=Address,Block,City,District,Metro%20Area,Neighborhood,POI,Sector,Subregion',
    answer: { suggestions: [suggestion] },
    end: [found],
  },
  {
    ask: () => service.getLocationCoords(found),
    request: 'findAddressCandidates?f=json&singleLine=Caf%C3%A9%20%26%20Bar,%201%2B1&magicKey=k=1',
    answer: { candidates },
    end: { ...found, lat: 38.7, lng: -9.1 },
  },
  {
    ask: () => service.getLocationCoords(ofTheApi),
    request: 'findAddressCandidates?f=json&singleLine=Lisbon',
    answer: { candidates },
    end: { ...ofTheApi, lat: 38.7, lng: -9.1 },
  },
  {
    ask: () => service.getLocationDetails(ofTheApi),
    request: 'findAddressCandidates?f=json&singleLine=Lisbon&outFields=RegionAbbr,StAddr,City,Country,Postal',
    answer: { candidates },
    end: address,
  },
  {
    ask: () => service.getLocationCoords(ofTheApi),
    request: 'findAddressCandidates?f=json&singleLine=Lisbon',
    answer: { candidates: [] },
    end: 'nothing',
  },
  {
    ask: () => service.getLocationCoords(ofTheApi),
    request: 'findAddressCandidates?f=json&singleLine=Lisbon',
    answer: { error: { code: 400 } },
    end: 'failure',
  },
])('asks for $request and ends with $end', async ({ ask, request, answer, end }) => {
  const result = lastValueFrom(ask(), { defaultValue: 'nothing' }).catch(() => 'failure');
  const sent = backend.expectOne(() => true);
  sent.flush(answer);

  expect(sent.request.urlWithParams).toBe(`${environment.arcgisGeocoder}/${request}`);
  expect(sent.request.headers.get('No-Auth')).toBe('true');
  expect(await result).toEqual(end);
});

it.each([
  { text: 'lis', first: [{ airportCode: 'LIS', section: 'airport', lat: '38.8' }] },
  { text: 'xyz', first: [{ airportCode: 'XYZ', section: 'airport', lat: '' }] },
  { text: 'lisb', first: [] },
])('puts the airport of the code "$text" before the places', async ({ text, first }) => {
  const result = lastValueFrom(service.getLocations(text, 'hotels', false));
  backend
    .expectOne(`${environment.apiUrl}/airports`)
    .flush(['OPO - Lisboa Avenue - Porto - 41.2 - -8.7', 'LIS - Lisbon Airport - Lisbon - 38.8 - -9.1']);
  backend.expectOne(({ url }) => url.endsWith('/suggest')).flush({ suggestions: [suggestion] });

  expect(await result).toMatchObject([...first, found]);
});

it('finds places while the API has no airports', async () => {
  const result = lastValueFrom(service.getLocations('lis', 'hotels', false));
  backend.expectOne(`${environment.apiUrl}/airports`).error(new ProgressEvent('any'));
  backend.expectOne(({ url }) => url.endsWith('/suggest')).flush({ suggestions: [suggestion] });

  expect(await result).toMatchObject([found]);
});

import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AirportLocation, AirportLocationsService } from './airport-locations.service';

const texts = [
  'OXB - BOSTON Road - Bissau - 11.9 - -15.7',
  'ABO - North Field - Aboso - 5.3 - -1.9',
  'BOS - Logan - Boston - 42.4 - -71',
  'LHR - Heathrow - London - 51.5 - -0.5',
  'LCY - City - London - 51.5 - 0.1',
];

let service: AirportLocationsService;
let backend: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  service = TestBed.inject(AirportLocationsService);
  backend = TestBed.inject(HttpTestingController);
});
afterEach(() => backend.verify());

function find(text: string, showCities = false): AirportLocation[] {
  const found: AirportLocation[] = [];
  service.getAirports(text, 'airport', showCities).subscribe((airports) => found.push(...airports));
  backend.match(() => true).forEach((request) => request.flush(texts));
  return found;
}

it.each([
  { text: 'bos', found: ['BOS - Logan', 'ABO - North Field', 'OXB - BOSTON Road'] },
  { text: 'Bos', found: ['BOS - Logan', 'OXB - BOSTON Road', 'ABO - North Field'] },
  { text: 'xyz', found: ['XYZ'] },
  { text: 'xy', found: [] },
  { text: 'london', showCities: true, found: ['LON - London - All', 'LHR - Heathrow', 'LCY - City'] },
  { text: 'London', showCities: true, found: ['LHR - Heathrow', 'LCY - City', 'LON - London - All'] },
  { text: 'lon', showCities: true, found: ['LON', 'LON - London - All', 'LHR - Heathrow', 'LCY - City'] },
])('finds $found for "$text"', ({ text, showCities, found }) => {
  expect(find(text, showCities).map(({ name }) => name.split(/, | Airports/)[0])).toEqual(found);
});

it('makes a row of a code that the list lacks', () => {
  const names = { airportCode: 'XYZ', airportName: 'XYZ', city: 'XYZ', name: 'XYZ', displayText: 'XYZ' };
  expect(find('xyz')).toEqual([{ ...names, lat: '', lng: '', section: 'airport' }]);
});

it('keeps the airports until the session ends, also those that are still on their way', () => {
  const logOut = () => TestBed.inject(Store).dispatch(AuthApiActions.logout());
  find('bos');
  find('lon');
  expect(service.getAirportsCount()).toBe(5);

  logOut();
  expect(service.getAirportsCount()).toBe(0);

  service.getAirports('bos').subscribe();
  logOut();
  backend.expectOne(() => true).flush(texts);
  expect(service.getAirportsCount()).toBe(0);
});

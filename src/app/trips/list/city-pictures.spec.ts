/*
 * Puts two airports into the store and checks the file name that a route's picture ends with. The
 * rows cover both ways of writing the dash, a route with several stops, an unknown airport and no
 * route at all.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { loadAirportsSuccess } from '@app/core/store/shared/airports/airports.actions';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CityPictures } from './city-pictures';

const airport = (city: string) => ({ city }) as Airport;

// "Salt Lake City (UT)" loses its bracket, its first space becomes an underscore and the other is
// encoded as %20. Of three airports the second one counts.
it.each([
  ['JFK - SLC', 'Salt_Lake%20City.jpg'],
  ['JFK-SLC', 'Salt_Lake%20City.jpg'],
  ['JFK - SLC - PAP', 'Salt_Lake%20City.jpg'],
  ['SLC - PAP', 'Port-Au-Prince.jpg'],
  ['JFK - XXX', undefined],
  [undefined, undefined],
])('the route %s has the picture %s', (route, picture) => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  TestBed.inject(Store).dispatch(
    loadAirportsSuccess({
      airports: { SLC: airport('Salt Lake City (UT)'), PAP: airport('PORT-AU-PRINCE') },
    }),
  );
  // No picture is an empty address, which `||` turns into the undefined of the rows.
  expect(TestBed.inject(CityPictures).ofRoute(route).split('/').at(-1) || undefined).toBe(picture);
});

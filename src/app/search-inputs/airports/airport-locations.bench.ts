/* eslint-disable no-console */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { it } from 'vitest';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AirportLocationsService } from './airport-locations.service';
import { AirportsService } from './airports.service';

const code = (index: number) => index.toString(36).toUpperCase().padStart(3, 'A');
const texts = Array.from(
  { length: 5600 },
  (_, index) =>
    `${code(index)} - International Airport of ${code(index)} - City of ${index} - 40.64 - -73.78`,
);

it('airports', () => {
  const airports = { provide: AirportsService, useValue: { getAirports: () => of(texts) } };
  TestBed.configureTestingModule({ providers: [provideTestPage(), airports] });
  const service = TestBed.inject(AirportLocationsService);
  service.getAirports('').subscribe();

  // Nearly all of them match.
  const times = Array.from({ length: 100 }, () => {
    const start = performance.now();
    service.filterAirports('air', true);
    return performance.now() - start;
  });
  const [first, usual] = [times[0], times.sort((a, b) => a - b)[50]].map((time) => `${time.toFixed(1)} ms`);
  console.log(`Filtering ${texts.length} airports: ${first} at first, then ${usual} (limit 10 ms)`);
});

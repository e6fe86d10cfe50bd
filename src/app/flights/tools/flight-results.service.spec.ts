import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { FlightResultsService } from './flight-results.service';

describe('FlightResultsService', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));
  const service = () => TestBed.inject(FlightResultsService);

  it('knows the airlines that fly cargo, and their seats', () => {
    const entries = service().formatCargoAirlineLabels('AB|10|4 CD|8|2');
    const known = ['AB', 'ab', 'EF'].map((code) => service().validateUseCargoText(code, entries));
    expect(known).toEqual([true, true, false]);
    expect(service().getCargoAirlineCode('AB', entries)).toEqual(['AB', '10', '4']);
    expect(service().getCargoAirlineCode('ab', entries)).toBeUndefined();
    expect(service().formatCargoAirlineLabels(undefined)).toEqual([]);
  });

  it.each([
    [1, 'flights.non_stop'],
    [2, 'flights.1_stop'],
    [3, '2 flights.stops'],
  ])('says how often one stops on %d flights', (flights, label) => {
    expect(service().getNumberOfStopsLabel(Array(flights).fill({}))).toBe(label);
  });
});

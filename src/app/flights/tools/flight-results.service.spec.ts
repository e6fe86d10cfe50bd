/*
 * Checks which airlines the service takes for cargo airlines, based on the application's
 * configuration, and how it words the number of stops. Labels appear as translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightResultsService } from './flight-results.service';

describe('FlightResultsService', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestPage()] }));
  const service = () => TestBed.inject(FlightResultsService);

  it('knows the airlines that fly cargo, and their seats', () => {
    // A function, so that the same codes can be asked again after the configuration has arrived;
    // until then no airline is known.
    const known = () => ['AB', 'ab', 'EF'].map((code) => service().validateUseCargoText(code));
    expect(known()).toEqual([false, false, false]);
    const config = { cargo_labels_airlines: 'AB|10|4 CD|8|2' };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    expect(known()).toEqual([true, true, false]);
    expect(service().getCargoAirlineCode('AB')).toEqual(['AB', '10', '4']);
    // The lookup itself is case-sensitive; only validateUseCargoText turns the code into capitals
    // first.
    expect(service().getCargoAirlineCode('ab')).toBeUndefined();
  });

  it.each([
    [1, 'flights.non_stop'],
    [2, 'flights.1_stop'],
    [3, '2 flights.stops'],
  ])('says how often one stops on %d flights', (flights, label) => {
    // Only the number of segments matters: three flights mean two stops, and the number is put in
    // front of the label.
    expect(service().getNumberOfStopsLabel(Array(flights).fill({}))).toBe(label);
  });
});

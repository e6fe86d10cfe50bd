/*
 * Renders the segment component with one overnight flight and checks its texts and which parts
 * appear. `show` puts the cargo airlines into the store, sets the inputs and waits for the page to
 * settle, and each case changes only the inputs that matter to it. Seat figures are expected just
 * for counted seats and for a cargo airline.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { FlightSegment, SegmentDisplay } from '@app/flights/card/flight.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { SegmentDetailsComponent } from './segment-details.component';

/**
 * 125 minutes have to read `2h 5m`, and the landing a day later brings the overnight badge and
 * `June 08`.
 */
const segment = {
  airlineCode: 'NV',
  flightNumber: '1284',
  departureDate: '2027-06-07',
  arrivalDate: '2027-06-08',
  departureTime: '10:45',
  arrivalTime: '01:50',
  flightTime: 125,
  showFlightLoad: true,
  showWaitList: true,
} as FlightSegment;
const all: SegmentDisplay = { flightLoad: true, waitList: true, availableCount: null };

describe('one take-off and one landing', () => {
  async function show(inputs: object) {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    // `FX|3` gives one number only, so the deck shows 3 and the cabin falls back to 0.
    const config = { cargo_labels_airlines: '5Y|2|4 FX|3' };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    const fixture = TestBed.createComponent(SegmentDetailsComponent);
    const flight = { economyClass: { availableCount: 7 } };
    // The inputs of a case come last and replace the defaults whole: a `display` of `{ waitList:
    // true }` has no `flightLoad` left.
    setInputs(fixture, { flight, segment, display: all, ...inputs });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const textsOf = (selector: string) =>
      [...element.querySelectorAll(selector)].map(({ textContent }) =>
        textContent.replace(/\s+/g, ' ').trim(),
      );
    // `shown` follows the order of this object, not that of the page.
    const parts = { loads: 'flight-loads-table', waiting: '.links > button', watch: 'flights-watchlist' };
    return {
      textsOf,
      shown: Object.entries(parts).flatMap(([name, part]) => (element.querySelector(part) ? name : [])),
    };
  }

  it('names its flight, its days and how long it takes', async () => {
    const { textsOf } = await show({});
    expect(textsOf('.flight-name > *').slice(1)).toEqual(['NV1284', 'flights.travel_time: 2h 5m']);
    expect(textsOf('.late, orvo-flight-badge')).toEqual(['flights.badges.overnight', 'June 08']);
  });

  it.each<[string, object, string[], string[]?]>([
    ['a ticket', {}, ['loads', 'waiting', 'watch']],
    ['an authorization', { toolKey: 'cobus' }, ['loads', 'waiting']],
    ['who grants them', { toolKey: 'cobus', isCobusAdmin: true }, ['loads', 'waiting', 'watch']],
    ['a search without loads', { display: { waitList: true } }, ['waiting']],
    ['a flight without a list', { segment: { ...segment, showWaitList: false } }, ['loads', 'watch']],
    ['a search that has counted the seats', { display: { ...all, availableCount: 1 } }, [], ['7']],
    [
      'a cargo airline',
      { segment: { ...segment, airlineCode: 'FX' }, display: { flightLoad: true } },
      ['waiting'],
      ['3', '0'],
    ],
  ])('shows what there is for %s', async (_case, inputs, parts, seats = []) => {
    const { shown, textsOf } = await show(inputs);
    expect(shown).toEqual(parts);
    // With an `availableCount` of 1 the expected 7 comes from the flight's economy class.
    expect(textsOf('.facts dd')).toEqual(seats);
  });
});

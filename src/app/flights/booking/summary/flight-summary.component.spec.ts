/*
 * Renders the flight summary with small made-up legs and reads the resulting texts by selector.
 * Covered are dates and cabins, arrivals on a later day, stops within one way and the label for
 * cargo airlines.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { BookedFlight } from '../booking-page.model';
import { FlightSummaryComponent } from './flight-summary.component';

/**
 * Holds only what the tests need, hence the cast. The arrival has neither a date nor a meridian,
 * which is why it shows as a bare '11:50'.
 */
const flight = {
  departureDate: '2024-03-05',
  bookingClassCode: 'Y',
  transportingCarrier: 'NV',
  flightNumber: '1284',
  departureTime: '09:05',
  departureMeridian: 'AM',
  arrivalTime: '11:50',
} as BookedFlight;

/**
 * Each further argument is one way with its flights. The function given back collects the trimmed
 * texts of all elements that match a selector.
 */
async function show(cargoLabels: boolean, ...legs: BookedFlight[][]) {
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const fixture = TestBed.createComponent(FlightSummaryComponent);
  setInputs(fixture, { legs: legs.map((flights) => ({ flights })), cargoLabels });
  await fixture.whenStable();
  return (selector: string) =>
    [...fixture.nativeElement.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
}

describe('the flights that are to be booked', () => {
  it('say when they leave and in which cabin, each way by itself', async () => {
    const back = { ...flight, departureDate: '2024-03-08', bookingClassCode: 'F' };
    const texts = await show(false, [flight], [back]);
    expect(texts('h2')).toEqual(['Tue, Mar 05', 'Fri, Mar 08']);
    expect(texts('header span')).toEqual(['economy', 'flights.first']);
    expect(texts('orvo-route-end:first-child .type-time')).toEqual(['9:05 AM', '9:05 AM']);
    expect(texts('.line i')).toEqual([]);
  });

  // One row for each of the two date forms. Both pairs are one day apart, the first across a leap
  // day.
  it.each([
    ['2024-02-29', '2024-03-01'],
    ['Sat, 30 Mar 24', 'Sun, 31 Mar 24'],
  ])('tell of an arrival on a later day: %s', async (departureDate, arrivalDate) => {
    const overnight = { ...flight, departureDate, arrivalDate };
    // Three cases in one way: arrival on the same date, on the next, and without any date. Only
    // the middle one may show '+1'. The first flight settles the date form for all, so the last
    // one's other form does not matter.
    const texts = await show(false, [{ ...overnight, arrivalDate: departureDate }, overnight, flight]);
    expect(texts('.type-time')).toEqual(['9:05 AM', '11:50', '9:05 AM', '11:50 +1', '9:05 AM', '11:50']);
  });

  it('end at a stop where another one follows on the same way', async () => {
    const flights = [flight, flight, flight].map((one) => ({ ...one, departureDate: 'Tue, 05 Mar 24' }));
    const texts = await show(false, flights);
    expect(texts('h2')).toEqual(Array(3).fill('Tue, Mar 05'));
    // Three flights on one way have two stops between them, and the last line carries no mark.
    expect(texts('.line:has(i)')).toHaveLength(2);
  });

  it('are called by their number alone where the airline flies cargo', async () => {
    expect((await show(true, [flight]))('.flight-name b')).toEqual(['1284']);
    // show() configures the test module each time, which is not possible once it has been used. It
    // must therefore be reset between the two calls.
    TestBed.resetTestingModule();
    expect((await show(false, [flight]))('.flight-name b')).toEqual(['NV1284']);
  });
});

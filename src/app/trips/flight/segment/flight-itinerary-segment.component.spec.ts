/*
 * Renders the card of one flight with a few facts or inputs changed and compares the texts found
 * under a CSS selector. Both tables go through show(), which sets up the page, fills the inputs,
 * waits for the rendering and gives back a reader of texts.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { RefundSelection } from '@app/trips/flight/changes/refund-selection.service';
import { ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { FlightItinerarySegmentComponent } from './flight-itinerary-segment.component';

const passenger = { passengerId: '1', firstname: 'Inês', lastname: 'Moreau', ticketStatus: 'Open' };
const segment = {
  pnr: 'K7QX2M',
  airlineCode: 'NV',
  flightNumber: '1284',
  departureDate: 'Sun 07 Mar 27 12:05 AM',
  arrivalDate: 'Sun 07 Mar 27 01:50 PM',
  showFlightLoad: true,
  flightLoadKeyFirst: '',
  flightLoadKeyEconomy: 'Y-1',
  segmentGroup: 1,
  passengers: [passenger],
} as ItinerarySegment;
/**
 * Replaces the passengers as a whole, so the one passenger keeps the name and ticket status and
 * gains a price.
 */
const priced = (price: string | number) => ({ passengers: [{ ...passenger, price }] });

describe('the card of a booked flight', () => {
  // The optional next flight stands behind the shown one in the reservation, which decides whether
  // the card is the last of its journey.
  async function show(facts: Partial<ItinerarySegment>, inputs: object, next?: ItinerarySegment) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: RefundSelection, useValue: { canTick: () => false } },
        { provide: ShownFlightsService, useValue: { request: {} } },
      ],
    });
    const fixture = TestBed.createComponent(FlightItinerarySegmentComponent);
    const shown = { ...segment, ...facts };
    // The same object goes into both inputs because the component looks up its flight by identity.
    // Without a next flight, filter drops the undefined entry.
    setInputs(fixture, { segment: shown, reservation: [shown, next].filter(Boolean), ...inputs });
    await fixture.whenStable();
    const card: HTMLElement = fixture.nativeElement;
    // An empty list means that no element matched, while a list with an empty text means that one
    // is there and says nothing.
    return (selector: string) =>
      [...card.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  }

  // Each row holds the title, the changed facts, the changed inputs, the selector and the expected
  // texts. The prices come as text and as numbers: '62.4' has to be shown with two decimals, and
  // '0' has to count as free although a non-empty string is truthy.
  it.each<[string, Partial<ItinerarySegment>, object, string, string[]]>([
    ['arrives on the same day', { dayDifference: '0' }, {}, 'sup', []],
    ['arrives a day later', { dayDifference: '1' }, {}, 'sup', ['+1']],
    ['crosses the date line', { dayDifference: '-1' }, {}, 'sup', ['-1']],
    ['has one cabin', {}, {}, 'flight-loads', ['']],
    ['is over', {}, { isHistory: true }, 'flight-loads', []],
    ['flies cargo', {}, { cargoLabels: true }, '.flight-name > b', ['1284']],
    ['has cost something', priced('62.4'), { currency: 'MXN' }, 'div:not(.load) > dd', ['Open', 'MX$62.40']],
    ['is paid there', priced(120), { payInAirport: true }, '.paid', ['total_paid: $0.00']],
    ['is free', priced('0'), { payInAirport: true }, '.paid', []],
  ])('tells of one that %s what there is to tell', async (_, facts, inputs, selector, texts) => {
    expect((await show(facts, inputs))(selector)).toEqual(texts);
  });

  // The shown flight is in segment group 1, so a next flight in group 2 leaves it the last of its
  // journey, and one in group 1 does not.
  it.each([
    ['another journey', 2, ['Inês Moreau']],
    ['the same journey', 1, []],
  ])('names who flies unless a flight of %s follows', async (_, segmentGroup, names) => {
    expect((await show({}, {}, { ...segment, segmentGroup }))('.band')).toEqual(names);
  });
});

/*
 * Opens the page of booked flights with fake answers from the API and reads what it shows: the
 * currency of fares, the link to the gateway and the notes. `open` does the shared work and merges
 * `record` over a ticket with one flight, so that each case names only what differs. Nothing is
 * translated here, which is why the tests look for the keys of texts.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { FlightSearchFormEffects } from '@app/flights/search/form-data/flight-search-form.effects';
import { AirportsEffects } from '@app/search-inputs/airports/airports.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightItineraryPageComponent } from './flight-itinerary.page';

const passengers = [{ passengerId: '1', firstname: 'Inês', lastname: 'Moreau', price: 62.4 }];
/**
 * With empty dates, so no case here may rest on a time of day.
 */
const segment = { pnr: 'K7QX2M', airlineCode: 'NV', departureDate: '', arrivalDate: '', passengers };
/**
 * Their codes are in lower case, those of the member and of the record in capitals: a fare in
 * pesos or pounds shows up only if the two are matched regardless of case.
 */
const airlines = [
  { code: 'nv', currency: 'USD' },
  { code: 'y4', currency: 'MXN' },
  { code: 'mr', currency: 'GBP' },
] as Airline[];

describe('the page of booked flights', () => {
  async function open(record: object, invitedBy?: string, booking = {}): Promise<HTMLElement> {
    const snapshot = { params: { itineraryId: '70001', toolKey: 'ticketing' } };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(AirportsEffects, FlightSearchFormEffects),
        { provide: ActivatedRoute, useValue: { snapshot } },
      ],
    });
    // The member is logged in before the page is created, the airlines come last. The currency
    // must therefore follow a list that arrives late.
    const store = TestBed.inject(Store);
    const invitedTravelerInfo = invitedBy && { invitedTravelerSelected: { airlineCode: invitedBy } };
    const user = { member: { airline_code: 'NV' }, invitedTravelerInfo } as User;
    store.dispatch(AuthApiActions.loginSuccess({ user }));
    const fixture = TestBed.createComponent(FlightItineraryPageComponent);
    await fixture.whenStable();
    const api = TestBed.inject(HttpTestingController);
    // `expectOne` throws unless exactly one request matches, so a second call for the same record
    // fails the test too.
    const flushed = (end: string, body: object) => api.expectOne(({ url }) => url.endsWith(end)).flush(body);
    flushed('/reservations/flights/ticketing/70001.json', { pnrDetails: { K7QX2M: [segment] }, ...record });
    flushed('/bookings/70001.json', booking);
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines }));
    const page: HTMLElement = fixture.nativeElement;
    // The notes are drawn some time after the answers, so this polls for them before any test
    // looks at the page.
    await vi.waitUntil(() => page.querySelector('.notes'));
    return page;
  }

  // The company's MR wins over the inviting Y4, and Y4 over the member's own NV.
  it.each<[string, object, string?, string?]>([
    ['the member', {}, '$62.40'],
    ['who has invited them', {}, 'MX$62.40', 'Y4'],
    ['the company', { authorizationInformation: { transportingAirlineCode: 'MR' } }, '£62.40', 'Y4'],
  ])('tells fares in the currency of the airline of %s', async (_, record, fare, invitedBy) => {
    expect((await open(record, invitedBy)).querySelector('.band + .facts')?.textContent).toContain(fare);
  });

  // One open ticket among the flights is enough for the link; a refunded and a flown one give
  // none.
  it.each([
    ['Open', 'Refund', true],
    ['Refund', 'Flown', false],
  ])('leads to the gateway while a ticket is open: %s, %s', async (first, second, isShown) => {
    const withStatus = (ticketStatus: string) => ({
      ...segment,
      passengers: [{ ...passengers[0], ticketStatus }],
    });
    const record = { pnrDetails: { K7QX2M: [withStatus(first), withStatus(second)] } };
    const legs = [{ fullGatewayUrl: 'https://gateway.example' }];
    const page = await open(record, undefined, { bookingInfo: { legs } });
    expect(page.textContent.includes('flights.gateway_link_text')).toBe(isShown);
  });

  // Passes are sorted by name, so Annual comes before Family although the record has them the
  // other way round. A bump up is noted without its number. A discount whose text has no
  // translation leaves no note.
  it.each([
    [
      'passes',
      { ftpUsed: { Family: 1, Annual: 2 } },
      ['profile.flights.passes_used: 2 (Annual) / 1 (Family)'],
    ],
    ['no passes', { ftpUsed: {} }, []],
    ['allotments', { allotmentName: 'Annual', allotmentsUsed: 2 }, ['profile.flights.allotments_used: 2']],
    ['a bump up', { allotmentName: 'Bump Up', allotmentsUsed: 1 }, ['profile.flights.allotments_used']],
    ['a discount without words', { confirmedDiscount: true }, []],
  ])('notes %s', async (_, record, notes) => {
    // Line breaks and indents of the template become single spaces before the texts are compared.
    const texts = [...(await open(record)).querySelectorAll('.notes > *')].map(({ textContent }) =>
      textContent.replace(/\s+/g, ' ').trim(),
    );
    expect(texts).toEqual(notes);
  });
});

/*
 * Checks which hotel search, if any, the component sends for given flights and a given member.
 * `show` logs the member in, creates the component, answers its request for airports and returns
 * the queries it has collected. An empty list means that no search was made.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Member, User } from '@app/core/store/auth/session.model';
import { getHotels } from '@app/hotels/results/hotel-results.actions';
import { answerByHand } from '@app/testing/answer-by-hand';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { NeedARoomSlidesComponent } from './need-a-room-slides.component';

/**
 * The first passenger has always been refunded, so the status of the second alone decides whether
 * anybody still flies.
 */
const flying = (arrivalDate: string, ticketStatus = 'Open') => ({
  departureDate: arrivalDate,
  arrivalDate,
  arrivalAirportCode: 'JFK',
  arrivalLocation: 'New York',
  passengers: [{ ticketStatus: 'Refund' }, { ticketStatus }],
});

describe('the search for hotels near an arrival', () => {
  /** Gives the queries of the searches that follow. */
  async function show(reservationDetails: object[][], member: Partial<Member> = {}): Promise<string[]> {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member } as User }));
    const queries: string[] = [];
    // Actions are not replayed, so the test has to listen before the component exists.
    const searches$ = TestBed.inject(Actions).pipe(ofType(getHotels));
    searches$.subscribe(({ params }) => queries.push(params.toString()));
    answerByHand(getHotels);
    const fixture = TestBed.createComponent(NeedARoomSlidesComponent);
    setInputs(fixture, { reservationDetails });
    await fixture.whenStable();
    // `match` also accepts that there is no request, as in the cases that are left out, where
    // `expectOne` would throw.
    const airports = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/airports'));
    // The last two parts come back in the query as latitude 40.6 and longitude -73.7.
    airports.forEach((request) => request.flush(['JFK - Kennedy - New York - 40.6 - -73.7']));
    await fixture.whenStable();
    return queries;
  }

  it.each([
    ['', '2099-06-07 23:50:00', '2099-06-30 06:10:00'],
    [', also where they come in words', 'Tue 07 Jun 39 11:50 PM', 'Thu 30 Jun 39 06:10 AM'],
  ])('is for the days of the record%s', async (_, first, last) => {
    // A second confirmation code, with an arrival in August: it must neither lengthen the stay nor
    // lead to a second search.
    const elsewhere = [flying('2099-08-01 10:00:00')];
    const [query, ...more] = await show([[flying(first), flying(last)], elsewhere]);
    expect(more).toEqual([]);
    // The dot stands for the 9 of 2099 and the 3 of 2039. Two nights after 30 June is 2 July.
    expect(query).toMatch(/^checkin=20.9-06-07&checkout=20.9-07-02&destination=New%20York&/);
    expect(query).toContain('longitude=-73.7&latitude=40.6');
  });

  it('is for prices in the currency of the member', async () => {
    const [query] = await show([[flying('2099-06-07 10:00:00')]], { currency: 'MXN' });
    expect(query).toContain('currency=MXN');
  });

  // Either reason is enough: no passenger left who flies, or a status that contains "FRAUD".
  it.each([
    ['nobody flies any more', 'Cancelled', {}],
    ['the member is suspected', 'Open', { fraudStatus: 'POSSIBLE_FRAUD' }],
  ])('is left out where %s', async (_, ticketStatus, member) => {
    expect(await show([[flying('2099-06-07 10:00:00', ticketStatus)]], member)).toEqual([]);
  });
});

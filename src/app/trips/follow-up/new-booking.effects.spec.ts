/*
 * Drives the follow-up of new bookings from checkout actions to the reports that come out of it.
 * The reducers for stays and flights are real, HTTP is answered by hand and the analytics services
 * are mocks. A test dispatches a booking, answers the requests in the order in which they appear,
 * and then looks at the reports, at the nights sent to a campaign and at the bookings still
 * waiting in the store.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Action, provideState, Store } from '@ngrx/store';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { bookFlightSuccess } from '@app/flights/booking/flight-checkout.actions';
import { newFlightsKey, newFlightsReducer } from '@app/flights/booking/new-flights.reducer';
import { selectNewFlights } from '@app/flights/store/flight.selectors';
import { ReviewPromptService } from '@app/home/app-review/review-prompt.service';
import * as HotelCheckoutActions from '@app/hotels/booking/hotel-checkout.actions';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { GamificationEffects } from '@app/rewards/campaigns/gamification.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightFollowUpService } from '@app/trips/flight/follow-up/flight-follow-up.service';
import { HotelItinerary } from '@app/trips/hotel/hotel-itinerary.model';
import { NewBookingEffects } from './new-booking.effects';

const {
  bookHotel,
  bookHotelSuccess,
  bookHotelFailure,
  checkDuplicateBooking,
  checkDuplicateBookingSuccess,
  newStayFollowedUp,
} = HotelCheckoutActions;

/**
 * Its id is the short form under which 'EAN:PKG:778899' is requested. The amounts have more than
 * two decimals so that the rounding shows.
 */
const stay = {
  itinerary_id: '011778899',
  orvo: 42,
  hotel_id: '011H3',
  hotel_name: 'Doca Azul',
  start_date: '2099-06-08',
  end_date: '2099-06-11',
  nights: 3,
  nightly_rates: [80.004],
  total: 480,
  total_usd: 512.346,
  taxes_and_fees: 12,
  booking_currency: 'EUR',
  cc_type: 'Visa',
  refundable: 'NO REFUNDABLE',
  room_confirmations: [
    { confirmation_number: '1', adults: 2, children: 1 },
    { confirmation_number: '2', adults: 1, children: 0 },
  ],
} satisfies HotelItinerary;
/**
 * A campaign that gets the nights: it requires participation, and the member takes part.
 */
const joined = { id: 7, require_participation: true, user_participating: true };

describe('the follow-up of a booking', () => {
  const logPurchase = vi.fn();
  const logHotelPurchaseEvent = vi.fn();
  const logFlightPurchaseEvent = vi.fn();
  const customEvent = vi.fn();
  let api: HttpTestingController;
  let store: Store;

  // A timer without delay fires after the pending promise callbacks, so the follow-up has gone on
  // to its next request or report by then.
  const settle = () => new Promise((later) => setTimeout(later));
  // expectOne fails unless exactly one open request matches. The wait afterwards lets the request
  // that depends on this answer appear.
  const answer = async (end: string, body: unknown) => {
    api.expectOne(({ url }) => url.endsWith(end)).flush(body as object);
    await settle();
  };
  // match also takes what it finds off the list of open requests, so a second call would give only
  // later ones.
  const sentNights = () => api.match(({ method, url }) => method === 'POST' && url.endsWith('/transaction'));
  // The order is that of the requests. The statistics are asked for even when the member has not
  // joined the campaign, so they have to be answered in that case as well.
  const load = async (campaign: object = joined, statistics = {}) => {
    await answer('/itineraries/011778899.json', stay);
    await answer('/campaigns', [campaign]);
    await answer('/getUserStats', statistics);
  };
  // Plays a whole check for duplicates, the question and its answer. The days are the same in all
  // of them, so only the hotel tells two checks apart.
  const check = (hotelId: string, ...found: string[]) => {
    store.dispatch(checkDuplicateBooking({ params: { hotelId, checkIn: '1', checkOut: '2' } }));
    store.dispatch(checkDuplicateBookingSuccess({ resp: found.map((itinerary_id) => ({ itinerary_id })) }));
  };

  beforeEach(() => {
    // The mocks are shared by all tests of this block, and calls left from one would spoil the
    // counts of the next.
    vi.resetAllMocks();
    // Both groups of effects have to run, one for the follow-up and one for the nights. The
    // formatting of amounts is borrowed from the real analytics service, so the expected values
    // show its rounding.
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects, NewBookingEffects),
        provideState(hotelFeatureKey, hotelReducers),
        provideState(newFlightsKey, newFlightsReducer),
        {
          provide: AnalyticsService,
          useValue: {
            logPurchase,
            logSelectContent: () => undefined,
            formatValueForPurchase: AnalyticsService.prototype.formatValueForPurchase,
          },
        },
        {
          provide: FacebookAnalyticsService,
          useValue: { logFlightPurchaseEvent, logHotelPurchaseEvent, logScreenViewedEvent: vi.fn() },
        },
        { provide: SmartlookHelper, useValue: { customEvent } },
      ],
    });
    api = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
  });

  it('sends the nights, then reports the purchase, and both once', async () => {
    store.dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:778899' } }));
    await load();
    // Anything left in the second part would be nights that were sent twice.
    const [nights, ...more] = sentNights();
    expect(more).toEqual([]);
    // The campaign gets the long id, as the booking gave it, and 'NO REFUNDABLE' has become false.
    expect(nights.request.body).toEqual({
      values: { nights: 3, start_date: '2099-06-08', end_date: '2099-06-11', refundable: false },
      section: 'hotels',
      type: 'booking',
      campaign_id: 7,
      itinerary_id: 'EAN:PKG:778899',
    });
    nights.flush({});
    await settle();

    // The quantity is 3 nights times 2 rooms, so 6, and the rate of 80.004 is rounded to 80. The
    // total of 512.346 is reported as 512.35, and the transaction has just the last part of the
    // long id.
    const item = { item_id: 42, item_variant: 'EAN', price: 80, quantity: 6 };
    const purchase = { transaction_id: '778899', value: 512.35, currency: 'EUR', payment_type: 'Visa' };
    expect(logPurchase).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ ...purchase, items: [expect.objectContaining(item)] }),
    );
    expect(customEvent).toHaveBeenCalledExactlyOnceWith(
      'Hotels - Purchase',
      expect.objectContaining({ ...purchase, ...item }),
    );
    // Guests are added up over the rooms: 2 and 1 adults make 3, 1 and 0 children make 1.
    expect(logHotelPurchaseEvent).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ hotel_id: 42, num_adults: 3, num_children: 1, revenue: 480 }),
    );
    // Once followed up, the stay has left the list of those waiting.
    expect(store.selectSignal(selectNewStays)()).toEqual([]);
  });

  // Reaching the target exactly, 400 of 400, is already enough to stop the nights. The purchase is
  // reported in both cases.
  it.each([
    ['has not joined', { ...joined, user_participating: null }, {}],
    ['has reached its goal', joined, { value: 400, metadata: { target: 400 } }],
  ])('sends no nights to a campaign that the member %s', async (_, campaign, statistics) => {
    store.dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:778899' } }));
    await load(campaign, statistics);
    expect(sentNights()).toEqual([]);
    expect(logPurchase).toHaveBeenCalledOnce();
  });

  it('sends no nights of a stay that is cancelled by then', async () => {
    store.dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:778899' } }));
    await answer('/itineraries/011778899.json', { ...stay, local_status: 'CANCELLED' });
    // No campaign may have been asked for, since verify fails on a request that is still open.
    api.verify();
    expect(logPurchase).toHaveBeenCalledOnce();
  });

  // Status 0 stands for a request without any answer, so the stay may exist all the same. In the
  // second case no answer is dispatched at all.
  it.each([
    ['gets lost', bookHotelFailure({ status: 0, error: null })],
    ['does not find the app open any more', undefined],
  ])(
    'begins for a stay whose answer %s once the next check finds it, and for no older one',
    async (_, end) => {
      // Starts a booking and dispatches its end, if there is one.
      const book = (end?: Action) =>
        [bookHotel({} as Parameters<typeof bookHotel>[0]), end].forEach(
          (step) => step && store.dispatch(step),
        );
      check('1', 'EAN:PKG:1');
      // Here the server has refused. The stay 2 that the next check finds is therefore no result
      // of this attempt and must not wait for a follow-up.
      book(bookHotelFailure({ status: 422, error: { error_code: 'SOLD_OUT' } }));
      check('1', 'EAN:PKG:1', 'EAN:PKG:2');
      // Now the outcome is open, and the stays 1 and 2 are known from the check before.
      book(end);
      // Another hotel says nothing about the open attempt, so stay 3 is passed over, and the
      // search for the first hotel has to outlast this check.
      check('2', 'EAN:PKG:3');
      check('1', 'EAN:PKG:1', 'EAN:PKG:2');
      expect(store.selectSignal(selectNewStays)()).toEqual([]);
      // 778899 is the one stay that was not there before the attempt. The same check follows again
      // to show that it is not added twice.
      check('1', 'EAN:PKG:1', 'EAN:PKG:2', 'EAN:PKG:778899');
      check('1', 'EAN:PKG:1', 'EAN:PKG:2', 'EAN:PKG:778899');
      expect(store.selectSignal(selectNewStays)()).toEqual(['EAN:PKG:778899']);
      await load({});
      expect(logPurchase).toHaveBeenCalledOnce();
    },
  );

  // The success has settled the attempt, so a later check that lists the stay must not put it back
  // after its follow-up.
  it('knows a stay that was booked with an answer', () => {
    check('1');
    store.dispatch(bookHotel({} as Parameters<typeof bookHotel>[0]));
    store.dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:778899' } }));
    store.dispatch(newStayFollowedUp({ itineraryId: 'EAN:PKG:778899' }));
    check('1', 'EAN:PKG:778899');
    expect(store.selectSignal(selectNewStays)()).toEqual([]);
  });

  // The supplier and the kind of booking both go into the short id, and the number stays at its
  // end.
  it.each([
    ['GAR:GAR:5', '0735'],
    ['HTD:PKG:5', '1215'],
  ])('asks for %s as %s', (itinerary_id, short) => {
    store.dispatch(bookHotelSuccess({ resp: { itinerary_id } }));
    api.expectOne(({ url }) => url.endsWith(`/itineraries/${short}.json`));
  });

  it('reports new flights, with the fare of all of them', async () => {
    const flight = { pnr: 'K7QX2M', airlineCode: 'NV', flightNumber: '1284', reservationId: '72001' };
    // Makes one flight with a passenger for each price given.
    const flying = (...prices: unknown[]) => ({ ...flight, passengers: prices.map((price) => ({ price })) });
    // Prices come missing, empty, as text and as numbers. The first two add nothing, and 62.40 +
    // 62.4 + 0.21 makes 125.01 across both confirmation codes.
    const pnrDetails = { K7QX2M: [flying(undefined, ''), flying('62.40', 62.4)], B2: [flying('0.21')] };
    // The address holds the kind of booking and the reservation id. The kind 'cobus' is kept for
    // the reports, although the reservation is requested under 'ticketing'.
    store.dispatch(bookFlightSuccess({ resp: { redirect: '/flights/cobus/bookings/72001' } }));
    // By then it is known that nobody has invited the member.
    await settle();
    await answer('/reservations/flights/ticketing/72001.json', { pnrDetails });
    expect(logPurchase).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({
        transaction_id: 'K7QX2M',
        value: 125.01,
        items: [
          expect.objectContaining({ item_category: 'Flight cobus', item_list_id: '72001', quantity: 2 }),
        ],
      }),
    );
    const purchase = expect.objectContaining({ flight_price: '125.01', flight_category: 'FLIGHT cobus' });
    expect(logFlightPurchaseEvent).toHaveBeenCalledExactlyOnceWith(purchase);
    expect(customEvent).toHaveBeenCalledExactlyOnceWith('Flight Purchased', purchase);
    expect(store.selectSignal(selectNewFlights)()).toEqual([]);
  });

  it('asks for a rating once the new flights have been read, and never for others', async () => {
    const openAfterBooking = vi
      .spyOn(TestBed.inject(ReviewPromptService), 'openAfterBooking')
      .mockResolvedValue();
    const show = (itineraryId: string) =>
      TestBed.inject(FlightFollowUpService).askForRating({ toolKey: 'ticketing', itineraryId });
    // Only 72001 is booked here. 70003 stands for an older trip that somebody opens.
    store.dispatch(bookFlightSuccess({ resp: { redirect: '/flights/ticketing/bookings/72001' } }));
    // Faking nothing but setTimeout leaves promises and the other clocks as they are.
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    // The second visit to 72001 must not ask again, so three visits lead to one question.
    const ends = Promise.all(['70003', '72001', '72001'].map(show));
    // The question is due after 5000 ms: it has not come at 4900, and the last 100 bring it.
    await vi.advanceTimersByTimeAsync(4900);
    expect(openAfterBooking).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(100);
    await ends;
    expect(openAfterBooking).toHaveBeenCalledOnce();
  });

  // The logout falls between the request and its answer. FollowUps counts the ended sessions
  // before and after loading, and when the counts differ it drops the answer.
  it('ends with the session', async () => {
    store.dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:778899' } }));
    store.dispatch(AuthApiActions.logout());
    await answer('/itineraries/011778899.json', stay);
    api.verify();
    expect(logPurchase).not.toHaveBeenCalled();
  });
});

/*
 * Runs the checkout page class with an empty template against a fake HTTP backend and follows a
 * booking from the slide to its outcome. `open` sets up the page and returns helpers, and
 * `openReady` also answers the requests that a booking depends on. A test then alternates between
 * starting something (`slide`, `go`, `close`) and answering the requests it causes, in the order
 * in which the code sends them. Dialogues are faked too: `answers` holds the replies in turn and
 * `opened` records what was shown. The usual order is a slide, a check for similar bookings, then
 * the booking itself, whose refusal leads into recovery.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { provideState, Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { AppConfigEffects } from '@app/core/store/shared/app-config/app-config.effects';
import { AppConfigActions, UTMParamsActions } from '@app/core/store/shared/shared.actions';
import { selectUTMParams } from '@app/core/store/shared/shared.selectors';
import { SentToHotel } from '@app/hotels/details/hotel-details-params';
import { Room } from '@app/hotels/details/rooms/room.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { BoughtPageService } from '@app/payments/checkout/bought-page.service';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { TripInsuranceEffects } from '@app/payments/insurance/trip-insurance.effects';
import { PaymentMethodsEffects } from '@app/payments/stored-cards/payment-methods.effects';
import { CreditsEffects } from '@app/rewards/credits/credits.effects';
import { rewardsFeatureKey, rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from '../booked-room.service';
import { PricedRoom } from '../booking-sums';
import { HotelBookingEffects } from '../hotel-booking.effects';
import { HotelCheckoutPageComponent } from '../hotel-checkout.page';
import { PayOverTimeService } from '../payment/pay-over-time.service';
import { BookingSubmissionService } from './booking-submission.service';

/**
 * Tested against the request's `url`, which leaves out query parameters passed separately, so `$`
 * can anchor the end. That anchor also keeps `rooms` from matching the request for the single
 * room, which ends in `rooms/011H3.json`.
 */
const paths = {
  hotel: /hotels\/011H3\.json$/,
  room: /rooms\/011H3\.json$/,
  rooms: /rooms\.json$/,
  check: /check_reservation$/,
  booking: /reservations\.json$/,
  release: /denyPreReservation$/,
  credits: /credits\.json$/,
  cards: /payment_methods\.json$/,
};

/**
 * Serves as the route's parameters. The id must agree with the patterns for `hotel` and `room`
 * above. The days lie far ahead because recovery sends a member whose check-in has passed straight
 * to the hotel.
 */
const stay = { id: '011H3', checkin: '2099-06-08', checkout: '2099-06-12', rooms: '1', 'guests[]': '2' };
/**
 * The sums agree with each other and with the stay: 4 nights at 100 for 1 room make 400, and no
 * taxes are added. Change one and the expected analytics and the compared prices must follow.
 */
const rate = {
  display_rate: 100,
  subtotal: 400,
  taxes_and_fees: 0,
  total: 400,
  nights: 4,
  number_of_rooms: 1,
  source_prices: { total: 400 },
};
/**
 * The type doubles as the booking token, so the token in a booking's body tells which room was
 * booked. The hotel's id differs from the one in the route, and the analytics are expected to
 * carry this one.
 */
const roomOf = (type: string) => ({
  room_id: type,
  hotel_id: '021H3',
  rest_booking_token: type,
  type,
  ...rate,
});
/**
 * The token comes back in the test of a refused card, where the request that deletes the card must
 * name it.
 */
const card = { token: 'stored', payment_method_id: 'visa', expiration_date: '2099-01-31', first_name: 'I' };
/**
 * No test picks a card, so the answer with this single one has to be enough for a slide to get as
 * far as the check.
 */
const stored = { ...card, last_name: 'M', card_number: '1881', preferred: '1' };
/**
 * Reaches the store with the login. The check for similar bookings is expected to send this first
 * and last name as those of the adult.
 */
const account = {
  firstName: 'Inês',
  lastName: 'Moreau',
  personalEmail: 'i@m.test',
  homePhone: '1|555|1234567',
};
/**
 * An entry in the answer to the check. An empty list lets the booking go on at once, while a list
 * with this in it makes the duplicate dialogue open first.
 */
const similar = { hotel_name: 'Doca Azul', start_date: '', end_date: '', itinerary_id: 'EAN:PKG:1' };

/** The page that a navigation opens, and what the member reads there. */
const toWhere = ([[page], extras]: Parameters<Router['navigate']>) => [
  page,
  (extras?.info as SentToHotel | undefined)?.alertErrorMessage,
];

describe('the way from the slide to the reservation', () => {
  // Clearing the mocks between tests empties their calls but keeps this resolved value, so it can
  // be set once for the whole suite.
  const tellFailure = vi.fn().mockResolvedValue({ onDidDismiss: vi.fn() });
  const openReservation = vi.fn();
  const logEvent = vi.fn();
  const customEvent = vi.fn();
  /** What the member answers in the dialogues, in turn, by the heading. */
  let answers: [heading: string, answer: unknown][];
  // Filled before the heading is checked, so a dialogue nobody expected is recorded as well. The
  // inputs are copied as they were at opening.
  let opened: [heading: string, inputs: Record<string, unknown>][];

  // Given parameters override those of `stay`. It returns while the page's first requests are
  // still unanswered, so a test can decide in which order they are answered and which of them
  // fail.
  async function open(params = {}) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(
          AppConfigEffects,
          CreditsEffects,
          HotelBookingEffects,
          PaymentMethodsEffects,
          TripInsuranceEffects,
        ),
        provideState(hotelFeatureKey, hotelReducers),
        provideState(rewardsFeatureKey, rewardsReducers),
        {
          provide: ActivatedRoute,
          useValue: { snapshot: { params: { ...stay, roomId: 'King', ...params } } },
        },
        {
          provide: AlertHelper,
          useValue: { tellFailure, presentToast: () => undefined, ready: async () => undefined },
        },
        { provide: BoughtPageService, useValue: { open: openReservation } },
        {
          provide: DialogueService,
          useValue: {
            open: async (_: unknown, { heading, inputs }: { heading: string; inputs: object }) => {
              opened.push([heading, { ...inputs }]);
              // With no answers left, `expected` is undefined and the check of the heading throws,
              // so a dialogue that the test did not foresee cannot pass as one that was dismissed.
              const [expected, answer] = answers.shift() ?? [];
              expect(heading).toBe(expected);
              // A function runs while the dialogue counts as open. Tests use this to let something
              // happen before the member decides, such as credits arriving or a link being
              // followed.
              return typeof answer === 'function' ? answer() : answer;
            },
          },
        },
      ],
    });
    // Only the class and its providers run. Without the template there is no bar to move, so
    // `slide` calls the submission service itself.
    TestBed.overrideComponent(HotelCheckoutPageComponent, { set: { template: '', imports: [] } });
    // Dispatched before the page is created, so that the page finds a logged-in member from its
    // first moment.
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account } as User }));
    const fixture = TestBed.createComponent(HotelCheckoutPageComponent);
    // The element's injector also reaches services that the component itself provides, which
    // `TestBed.inject` would not find.
    const { injector } = fixture.debugElement;
    const api = TestBed.inject(HttpTestingController);
    vi.spyOn(TestBed.inject(AnalyticsService), 'logEvent').mockImplementation(logEvent);
    vi.spyOn(TestBed.inject(SmartlookHelper), 'customEvent').mockImplementation(customEvent);
    // Resolves without going anywhere, so the router's address stays the same unless a test
    // replaces it.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const settle = async () => {
      // A timer fires only after the promise callbacks already queued, so chains of awaits get to
      // run before the fixture is asked whether it is stable.
      await new Promise((later) => setTimeout(later));
      await fixture.whenStable();
    };
    const go = async (event: 'ionViewWillEnter' | 'ionViewWillLeave') => {
      fixture.nativeElement.dispatchEvent(new Event(event));
      await settle();
    };
    /** Those that wait for an answer. */
    const asked = (what: keyof typeof paths) => api.match(({ url }) => paths[what].test(url));
    /** Answers the only one. */
    const answer = async (what: keyof typeof paths, body: object | null, status = 200) => {
      // `match` takes what it finds out of the list of open requests. Asking therefore also uses
      // them up: a second call counts only requests sent since the first.
      const requests = asked(what);
      expect(requests, what).toHaveLength(1);
      // Status 0 stands for an answer that never came: the request then ends in a network error
      // instead of a response with a body.
      if (status) requests[0].flush(body, { status, statusText: 'As asked' });
      else requests[0].error(new ProgressEvent('error'));
      await settle();
      // Handed back so that a test can look at the parameters or the body of what was sent.
      return requests[0].request;
    };
    await go('ionViewWillEnter');
    return {
      navigate,
      go,
      close: async () => {
        fixture.destroy();
        // Gives whatever the teardown sets off the time to reach the fake backend before the test
        // counts requests.
        await new Promise((later) => setTimeout(later));
      },
      asked,
      answer,
      slide: () => {
        // Not awaited: the submission waits for answers that the test gives only afterwards, so
        // awaiting it here would block for good. The bracket access gets past the compiler's check
        // of visibility.
        void injector.get(BookingSubmissionService).submit(fixture.componentInstance['missingStep']);
        return settle();
      },
      bookedRoom: injector.get(BookedRoomService),
      payOverTime: injector.get(PayOverTimeService),
      isCovered: injector.get(CheckoutService).isWaiting,
      settle,
    };
  }

  /** With everything that a booking needs. */
  async function openReady() {
    const checkout = await open();
    // The name returns as the header of failure messages and as the item in the analytics, and the
    // 3 as `hotelId` in the check.
    await checkout.answer('hotel', { name: 'Doca Azul', orvo: 3, hotel_id: '021H3' });
    await checkout.answer('room', { room: roomOf('King') });
    await checkout.answer('cards', [stored]);
    // Takes the first request for credits off the list unanswered. Later tests can then expect
    // exactly one and know that it was sent after the slide.
    checkout.asked('credits');
    return checkout;
  }

  const bodyOf = ({ body }: TestRequest['request']) => body as Record<string, unknown>;

  beforeEach(() => {
    vi.clearAllMocks();
    answers = [];
    opened = [];
  });
  // The code of the dialogues is on its way, though none opens.
  afterEach(() => vi.dynamicImportSettled());

  it('books once, however often the member slides', async () => {
    const { answer, asked, slide, isCovered } = await openReady();
    // Both slides start before any answer. `answer('check')` insists on a single request, so a
    // second check would fail the test there.
    await Promise.all([slide(), slide()]);
    expect(isCovered()).toBe(true);
    const { params } = await answer('check', []);
    expect(Object.fromEntries(params.keys().map((key) => [key, params.get(key)]))).toEqual({
      hotelId: '3',
      checkIn: stay.checkin,
      checkOut: stay.checkout,
      responsableAdultFirstName0: 'Inês',
      "responsableAdultLastName'0": 'Moreau',
    });
    // A slide while the booking is under way: the next line would find two bookings if this one
    // had got through.
    await slide();
    await answer('booking', { itinerary_id: 'EAN:PKG:7' });
    const [{ page, params: itinerary }] = openReservation.mock.calls[0];
    expect([page, itinerary.itineraryId]).toEqual(['/trips/hotels/itinerary', 'EAN:PKG:7']);
    // The credits are loaded anew after a booking, since the request from the opening has already
    // been taken away.
    expect(asked('credits')).toHaveLength(1);
    expect(isCovered()).toBe(false);
  });

  it('asks before it books a hotel again, and ends with a check that fails', async () => {
    const { answer, asked, slide, isCovered } = await openReady();
    await slide();
    await answer('check', null, 0);
    expect(tellFailure).toHaveBeenCalledOnce();
    expect(isCovered()).toBe(false);

    const heading = 'duplicate_booking_title';
    // Only `true` lets the booking go on. A no, a dismissed dialogue and the wish to go elsewhere
    // all end this try.
    for (const refusal of [false, undefined, 'Redirect']) {
      answers = [[heading, refusal]];
      await slide();
      await answer('check', [similar]);
      expect(asked('booking')).toEqual([]);
    }
    answers = [
      [heading, true],
      [heading, true],
    ];
    await slide();
    await answer('check', [similar]);
    const first = await answer('booking', { error_code: 'BOOKING_IN_PROGRESS' }, 409);
    // After the refusal nothing starts by itself; the member has to slide again.
    expect(asked('check')).toEqual([]);
    // What the member has said counts for the next slide.
    await slide();
    await answer('check', []);
    const second = await answer('booking', { itinerary_id: 'EAN:PKG:7' });
    // The second check found nothing similar, yet the flag is still set, so it comes from the
    // consent given before.
    expect([first, second].map((request) => bodyOf(request).is_multiple_booking)).toEqual([true, true]);
  });

  it('repeats nothing whose answer was lost, and loads the credits again', async () => {
    const { answer, asked, slide, isCovered } = await openReady();
    await slide();
    await answer('check', []);
    await answer('booking', null, 0);
    expect(tellFailure.mock.calls[0][0]).toBe('hotel_checkout.outcome_unknown');
    // One request for credits, no new check and no new booking. The lost booking may have gone
    // through, and sending it again could book twice.
    expect([asked('credits'), asked('check'), asked('booking')].map(({ length }) => length)).toEqual([
      1, 0, 0,
    ]);
    expect(isCovered()).toBe(false);
    await slide();
    // The block lasts only as long as the try: a new slide begins again with the check.
    expect(asked('check')).toHaveLength(1);
  });

  it('asks for a hotel that is missing, and says when it cannot be had', async () => {
    const { answer, slide } = await open();
    await answer('room', { room: roomOf('King') });
    await answer('cards', [stored]);
    // The hotel fails while the page loads. The next slide asks for it again instead of stopping,
    // and when that fails too there has been one message in all.
    await answer('hotel', null, 504);
    await slide();
    await answer('hotel', null, 0);
    expect(tellFailure).toHaveBeenCalledOnce();
    await slide();
    // The same slide goes on to its check as soon as the hotel is there; no further slide is
    // needed.
    await answer('hotel', { orvo: 3 });
    await answer('check', []);
  });

  describe('whoever has left', () => {
    it('books nothing that was not sent by then', async () => {
      const { answer, asked, go, slide, isCovered } = await openReady();
      await slide();
      await go('ionViewWillLeave');
      // The cover goes at the moment of leaving, though the check is still unanswered. Its answer
      // then leads nowhere.
      expect(isCovered()).toBe(false);
      await answer('check', []);
      expect(asked('booking')).toEqual([]);
    });

    // The last two columns are part of the message and the number of releases. Only the new price
    // holds a reservation to give back. The refused card has no text of its own for other pages,
    // so the server's description is shown.
    it.each([
      ['a new price', { price_changed: true, pre_reservation_id: 'held' }, 'price_change.description', 1],
      ['a room that has gone', { error_code: 'SoldOut' }, 'sold_out.room_sold_out', 0],
      ['a refused card', { error_code: 'INVALID_CC_TOKEN', error_description: 'No.' }, 'No.', 0],
    ])('hears of %s, and nothing opens', async (_, refusal, text, released) => {
      const { answer, asked, go, navigate, slide } = await openReady();
      await slide();
      await answer('check', []);
      await go('ionViewWillLeave');
      await answer('booking', refusal, 409);
      // The whole list of calls is compared, so a second message would fail the test. The header
      // names the hotel, because the member is reading this on another page.
      expect(tellFailure.mock.calls).toEqual([
        [expect.stringContaining(text), expect.objectContaining({ header: 'Doca Azul' })],
      ]);
      expect(asked('release')).toHaveLength(released);
      expect([opened, navigate.mock.calls]).toEqual([[], []]);
    });
  });

  it('reports each step, and of a refusal nothing that tells who pays with what', async () => {
    const { answer, slide } = await openReady();
    await slide();
    await answer('check', []);
    // A refusal that echoes the name and card number. The error event below must come without
    // them.
    const payment_info = { last_name: 'Moreau', cc_number: '4242 4242 4242 4242' };
    await answer('booking', { error_code: 'FRAUD', error_description: 'No.', payment_info }, 422);

    // The value is the nightly rate of 100, with the 4 nights as quantity, whereas the revenue
    // event reports the total of 400.
    const order = { line_of_business: 'Hotels', currency: 'USD', value: '100.00', coupon: '' };
    const item = { item_name: 'Doca Azul', item_list_id: '021H3', price: '100.00', quantity: 4 };
    const items = [expect.objectContaining(item)];
    expect(logEvent.mock.calls).toEqual([
      ['begin_checkout', { ...order, items }],
      ['add_payment_info', { ...order, payment_type: 'Credit Card', items }],
      ['booking_error', { content_type: 'Hotels', error_message: 'No.' }],
    ]);
    expect(customEvent.mock.calls).toEqual([
      ['Revenue Event', { type: 'Room Total', revenue: '400' }],
      ['Hotels - Purchase Error', { error: { error_code: 'FRAUD', error_description: 'No.' } }],
    ]);
  });

  it('books a room whose answer lacks what it can do without', async () => {
    const { answer, slide } = await open();
    await answer('hotel', { orvo: 3 });
    const { display_rate, room_id, source_prices, ...room } = roomOf('King');
    // Makes sure that the three fields were really there before they were taken out; otherwise the
    // test would prove nothing.
    expect([display_rate, room_id, source_prices.total]).toEqual([100, 'King', 400]);
    await answer('room', { room });
    await answer('cards', [stored]);
    await slide();
    await answer('check', []);
    await answer('booking', { itinerary_id: 'EAN:PKG:7' });
    // The missing nightly rate leaves the event without a value but does not stop the booking.
    expect(logEvent.mock.calls[0]).toEqual(['begin_checkout', expect.objectContaining({ value: undefined })]);
  });

  // The refusal that offers another price: 4 nights at 110 make 440. `dearer` and `held` are there
  // to be recognised in later requests. The nightly rate is spelt differently here than in a
  // loaded room.
  const newRate = {
    price_changed: true,
    rest_booking_token: 'dearer',
    pre_reservation_id: 'held',
    room_reservation_info: { room: { displayRate: 110, total: 440 } },
  };

  it('tells with every try where the member came from, and the store with the first no more', async () => {
    const { answer, slide } = await openReady();
    const store = TestBed.inject(Store);
    store.dispatch(UTMParamsActions.loadUTMParams({ UTMParams: { utmSource: 'mail' } }));
    for (const refusal of ['first', 'second']) {
      await slide();
      await answer('check', []);
      const request = await answer('booking', { error_description: refusal }, 409);
      expect(bodyOf(request).utm_source).toBe('mail');
      // Already true after the first try, so the source in the second booking cannot have come
      // from the store at that time; it has to be kept elsewhere between tries.
      expect(store.selectSignal(selectUTMParams)().utmSource).toBe('');
    }
  });

  it('goes on at a new price that the member accepts, also after another refusal', async () => {
    const { answer, asked, slide } = await openReady();
    answers = [
      ['hotel_checkout.price_change.title', { accept: true }],
      ['payment.payment_options', undefined],
    ];
    await slide();
    await answer('check', []);
    await answer('booking', newRate, 409);
    // No slide in between: accepting the price resumes the booking, beginning with a new check.
    await answer('check', []);
    const second = await answer('booking', { error_code: 'INVALID_CC_TOKEN', error_description: 'No.' }, 422);
    const resumed = { rest_booking_token: 'dearer', pre_reservation_id: 'held', resuming: true };
    expect(second.body).toMatchObject(resumed);
    // The refused card is deleted and the payment options open before the failure is told, as
    // recovery awaits the replacement first.
    const removal = await answer('cards', {});
    expect([removal.method, removal.body]).toEqual(['DELETE', JSON.stringify({ token: 'stored' })]);
    expect(tellFailure.mock.calls[0][0]).toBe('No.');
    expect([answers, opened.length]).toEqual([[], 2]);
    // The accepted rate stays held after a refused card, so the member can slide again at the same
    // price.
    expect(asked('release')).toEqual([]);
  });

  it('books a new price as the member has accepted it, also when credits come meanwhile', async () => {
    // Not `openReady`, which would take away the request for credits that has to be answered
    // later, during the dialogue.
    const { answer, settle, slide } = await open();
    await answer('hotel', { orvo: 3 });
    await answer('room', { room: roomOf('King') });
    await answer('cards', [stored]);
    const config = { stealth_credits_enabled: '1' };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    const accept = async () => {
      await answer('credits', { credit: 50, display_amount: 50, display_unit: '$' });
      return { accept: true };
    };
    answers = [['hotel_checkout.price_change.title', accept]];
    await slide();
    await answer('check', []);
    await answer('booking', newRate, 409);
    await settle();
    await answer('check', []);
    const { body } = await answer('booking', { itinerary_id: 'EAN:PKG:7' });
    // The 50 that arrived while the dialogue was open are not applied: the booking is sent at the
    // price the member saw and accepted.
    expect(body).toMatchObject({ resuming: true, payment_info: { credit_applied: 0 } });
  });

  it('lets the member agree first when the new rate cannot be refunded', async () => {
    const { answer, asked, bookedRoom, slide } = await openReady();
    answers = [['hotel_checkout.price_change.title', { accept: true }]];
    await slide();
    await answer('check', []);
    const room = { ...roomOf('King'), refundable_verbose: 'NO REFUNDABLE' };
    await answer('booking', { ...newRate, room_reservation_info: { room } }, 409);
    // Accepting the price is not enough here. The policy has to be agreed to first, so the booking
    // does not resume by itself.
    expect(asked('check')).toEqual([]);
    bookedRoom.acceptPolicy.set(true);
    await slide();
    await answer('check', []);
    const { body } = await answer('booking', { itinerary_id: 'EAN:PKG:7' });
    // The next slide still books the held rate, so it was neither dropped nor released while the
    // policy was open.
    expect(body).toMatchObject({ acceptNonRefundable: true, pre_reservation_id: 'held' });
  });

  it('asks for no other card when none was to pay, and for the credits that may be gone', async () => {
    const { answer, asked, payOverTime, slide } = await openReady();
    const payment = new PaymentInformation();
    // Replaces the payment with an empty one. Without a card number, recovery passes over the
    // card's replacement and ends in its last branch, which loads the credits and tells the
    // reason.
    vi.spyOn(payOverTime, 'approve').mockImplementation(async (booking) => ({ ...booking, payment }));
    await slide();
    await answer('check', []);
    await answer('booking', { error_code: 'INVALID_CC_TOKEN', error_description: 'No.' }, 422);
    expect(tellFailure.mock.calls[0][0]).toBe('No.');
    expect(opened).toEqual([]);
    expect(asked('credits')).toHaveLength(1);
  });

  it.each([
    ['declined', { accept: false }, 1],
    ['left open', undefined, 0],
  ])('releases a new rate that is %s', async (_, answerOfMember, exits) => {
    const { answer, navigate, slide } = await openReady();
    answers = [['hotel_checkout.price_change.title', answerOfMember]];
    await slide();
    await answer('check', []);
    await answer('booking', newRate, 409);
    // Both ways give the held rate back, but only an express no leads away from the page.
    const release = await answer('release', {});
    expect(release.body).toEqual({ pre_reservation_id: 'held' });
    expect(navigate).toHaveBeenCalledTimes(exits);
  });

  describe('a price that has changed, nobody says to what', () => {
    // In none of these cases does the refusal give a total to show, so there is nothing the member
    // could accept. The held rate is released and the room loaded to find its price.
    it.each([
      ['nothing of the room', undefined],
      ['no total', { room: { displayRate: 110 } }],
      ['a total of 0', { room: { displayRate: 110, total: 0 } }],
    ])('is asked for: there is %s', async (_, room_reservation_info) => {
      const { answer, asked, slide } = await openReady();
      answers = [['hotel_checkout.price_change.title', { accept: true }]];
      await slide();
      await answer('check', []);
      await answer('booking', { ...newRate, room_reservation_info }, 409);
      expect((await answer('release', {})).body).toEqual({ pre_reservation_id: 'held' });
      await answer('room', { room: { ...roomOf('King'), rest_booking_token: 'fresh', total: 440 } });
      const [[, { isBooking, oldRate, newRate: found }]] = opened as [[string, Record<string, PricedRoom>]];
      // The comparison runs from the old 400 to the freshly loaded 440, and the dialogue is told
      // that no booking is waiting on the answer.
      expect([isBooking, oldRate.sums.dueToday, found.sums.dueToday]).toEqual([false, 400, 440]);

      expect(asked('check')).toEqual([]);
      await slide();
      await answer('check', []);
      const { body } = await answer('booking', { itinerary_id: 'EAN:PKG:7' });
      // Since the held rate was given back, this is an ordinary booking with the new room's token
      // and not a resumed one.
      expect([body.rest_booking_token, body.resuming]).toEqual(['fresh', undefined]);
    });

    // A refused room hands its own description on to the hotel page. A total of 0 counts as no
    // price and brings the general message.
    it.each([
      ['is refused', { error_code: 'NoRate', error_description: 'Gone.' }, 409, 'Gone.'],
      ['has no price either', { room: { ...roomOf('King'), total: 0 } }, 200, 'generic_error'],
    ])('leads to the hotel where the room %s', async (_, room, status, message) => {
      const { answer, navigate, slide } = await openReady();
      await slide();
      await answer('check', []);
      await answer('booking', { price_changed: true }, 409);
      await answer('room', room, status);
      expect(navigate.mock.calls.map(toWhere)).toEqual([['/hotels/details', message]]);
    });
  });

  describe('an accepted new rate', () => {
    // Leaves the resumed booking sent but unanswered, so that each test can choose how it ends.
    async function accept() {
      const checkout = await openReady();
      answers = [['hotel_checkout.price_change.title', { accept: true }]];
      await checkout.slide();
      await checkout.answer('check', []);
      await checkout.answer('booking', newRate, 409);
      await checkout.answer('check', []);
      return checkout;
    }

    // After a lost answer the booking may stand, and releasing its rate could undo it. Only a
    // clear refusal makes the rate free to give back when the member leaves.
    it.each([
      ['was refused', { error_code: 'Other' }, 422, 1],
      ['has got no answer', null, 0, 0],
      ['stands', { itinerary_id: 'EAN:PKG:7' }, 200, 0],
    ])(
      'is released when the member leaves, unless it may be booked: the booking %s',
      async (_, body, status, times) => {
        const { answer, asked, close } = await accept();
        await answer('booking', body, status);
        expect(asked('release')).toEqual([]);
        await close();
        expect(asked('release')).toHaveLength(times);
      },
    );

    it('is released after the refusal where the member has left before', async () => {
      const { answer, asked, close } = await accept();
      await close();
      // The booking is still under way as the page closes, so the release has to wait for its
      // outcome and must work after the page is destroyed.
      expect(asked('release')).toEqual([]);
      await answer('booking', { error_code: 'Other' }, 422);
      expect(asked('release')).toHaveLength(1);
    });

    it('is released after the booking where the room has loaded anew before', async () => {
      const { answer, asked, bookedRoom, slide } = await openReady();
      answers = [['hotel_checkout.price_change.title', { accept: true }]];
      await slide();
      await answer('check', []);
      await answer('booking', newRate, 409);
      // As when the currency changes.
      bookedRoom.loadRoom();
      await answer('room', { room: roomOf('King') });
      await answer('check', []);
      expect(asked('release')).toEqual([]);
      const { body } = await answer('booking', { error_code: 'Other' }, 422);
      // The reload came before the booking was sent, yet the booking still carries the accepted
      // rate. Only its refusal frees that rate, which the reloaded room no longer uses.
      expect(body).toMatchObject({ pre_reservation_id: 'held', resuming: true });
      expect(asked('release')).toHaveLength(1);
    });

    it('is released for another room', async () => {
      const { answer, asked, bookedRoom, settle } = await accept();
      await answer('booking', { error_code: 'Other' }, 422);
      // The held rate belongs to the room before, so it goes once another takes its place, without
      // the member leaving.
      bookedRoom.replace({ room: roomOf('Twin') as never, currency: 'USD' });
      await settle();
      expect(asked('release')).toHaveLength(1);
    });
  });

  it('leads nobody back who has followed a link out of a dialogue', async () => {
    const { answer, navigate, slide } = await openReady();
    // Changes the router's address while the dialogue is open, as a followed link would. When the
    // dialogue closes, recovery wants to go to the hotel and has to notice that the member is
    // elsewhere.
    const follow = () => void vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/tabs');
    answers = [['inactivity_modal.title', follow]];
    await slide();
    await answer('check', []);
    await answer('booking', { error_code: 'INVALID_RESTBOOKINGTOKEN' }, 422);
    expect([opened.length, navigate.mock.calls]).toEqual([1, []]);
  });

  it('offers two other rooms for those that are gone, then other hotels', async () => {
    const { answer, navigate, slide } = await openReady();
    const heading = 'hotel_checkout.sold_out.title';
    const types = ['King', 'Twin', 'Suite', 'Loft'];
    // Answers to three rounds: King is gone and Twin is offered, Twin is gone too and Suite is
    // offered, then Suite is gone and the member declines.
    answers = [
      [heading, { accept: true }],
      [heading, { accept: true }],
      [heading, { accept: false }],
    ];
    await slide();
    await answer('check', []);
    await answer('booking', { error_code: 'ROOM_SOLDOUT' }, 409);
    await answer('rooms', { rooms: types.map(roomOf) });
    // It goes before the member has seen it.
    await answer('room', { error_code: 'SoldOut' }, 409);
    await answer('rooms', { rooms: types.map(roomOf) });
    // The list has told enough of it to go on without a network.
    await answer('room', null, 0);
    await slide();
    await answer('check', []);
    const last = await answer('booking', { error_code: 'SOLD_OUT' }, 409);
    // The room's own request got no answer, but that is no refusal, so recovery let the member go
    // on with Suite as the list described it.
    expect(bodyOf(last).rest_booking_token).toBe('Suite');
    await answer('rooms', { rooms: types.map(roomOf) });
    const offered = opened.map(([, { newRate }]) => (newRate as { room: Room })?.room.type);
    // King is skipped in the first round, King and Twin in the second. In the third Loft would
    // still be free, but after two replacements no room is offered.
    expect(offered).toEqual(['Twin', 'Suite', undefined]);
    expect(navigate.mock.calls.map(([[page]]) => page)).toEqual(['/hotels/search']);
  });

  // A stay in the past is recognised before the refusal is read, so no reason goes along. An empty
  // check-in skips that test, and the server's description reaches the hotel page.
  it.each([
    ['is over', '2020-01-01', undefined],
    ['has no days', '', 'No such days.'],
  ])('leads from a stay that %s to the hotel', async (_, checkin, alertErrorMessage) => {
    const { answer, navigate } = await open({ checkin });
    await answer('room', { error_code: 'InvalidDates', error_description: 'No such days.' }, 422);
    expect(navigate.mock.calls.map(toWhere)).toEqual([['/hotels/details', alertErrorMessage]]);
  });

  const isGone = 'hotel_checkout.sold_out.room_sold_out';

  it('says that a room is gone where no list of the others comes, and stays', async () => {
    const { answer, navigate, slide } = await openReady();
    await slide();
    await answer('check', []);
    await answer('booking', { error_code: 'SOLD_OUT' }, 409);
    // Without the list there is nothing to offer, so no dialogue opens. The page still has its old
    // room and can stay.
    await answer('rooms', null, 0);
    expect(tellFailure.mock.calls[0][0]).toBe(isGone);
    expect(navigate).not.toHaveBeenCalled();
  });

  // The columns are the answer to the list of rooms, its status, the rooms offered, the page
  // opened and its message. In contrast to the test above no room was ever loaded, so even an
  // undecided member is led away.
  it.each<[string, object | null, number, unknown[], string, string?]>([
    ['the list of rooms too', { error_code: 'SoldOut' }, 409, [undefined], '/hotels/search'],
    ['no list of rooms comes', null, 0, [], '/hotels/details', isGone],
    ['the member decides nothing', { rooms: [roomOf('Twin')] }, 200, ['Twin'], '/hotels/details'],
  ])(
    'leaves no page without a room: refused as it opens, %s',
    async (_, rooms, status, offered, page, message) => {
      const { answer, navigate } = await open();
      answers = [['hotel_checkout.sold_out.title', undefined]];
      await answer('hotel', {});
      await answer('room', { error_code: 'SoldOut' }, 409);
      await answer('rooms', rooms, status);
      // No dialogue has an old rate to compare with. Mapping `offered` gives a list of equal
      // length, so this also checks how many dialogues opened: none when the list never came.
      expect(opened.map(([, { oldRate }]) => oldRate)).toEqual(offered.map(() => undefined));
      expect(opened.map(([, { newRate }]) => (newRate as { room: Room })?.room.type)).toEqual(offered);
      expect(navigate.mock.calls.map(toWhere)).toEqual([[page, message]]);
    },
  );
});

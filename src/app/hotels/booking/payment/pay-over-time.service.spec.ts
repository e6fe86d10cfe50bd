/*
 * Checks when paying over time is offered and what approve() makes of a booking. The provider's
 * SDK is replaced by mocks that answer through the handlers they get, so a test decides whether
 * the member is approved, fails or cancels. enter() has to be awaited first, because the service
 * learns of the provider asynchronously. A test then sets isWanted, prepares the answer of open
 * and calls approve().
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { loginSuccess } from '@app/core/store/auth/auth-api.actions';
import { Affirm, AffirmHandlers, AffirmSdk } from '@app/core/vendors/affirm.sdk';
import { Room } from '@app/hotels/details/rooms/room.model';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from '../booked-room.service';
import { bookingSums, PricedRoom } from '../booking-sums';
import { CheckoutPricesService } from '../checkout-prices.service';
import { HotelBooking, HotelGuest } from '../hotel-booking.model';
import { PayOverTimeService } from './pay-over-time.service';

const roomAt = (total: number, changes: Partial<Room> = {}) =>
  ({ total, taxes_and_fees: 20, number_of_rooms: 1, payment_date: 'now', ...changes }) as Room;

/**
 * The sums come from the real bookingSums, so a credit lowers the amount due as it does in a
 * booking.
 */
function priced(room: Room, credit = 0): PricedRoom {
  const credits = { credit, display_amount: credit } as never;
  return { room, sums: bookingSums(room, 'USD', { credits }) };
}

describe('PayOverTimeService', () => {
  let payOverTime: PayOverTimeService;
  const price = signal<PricedRoom | undefined>(undefined);
  const isLeft = vi.fn(() => false);
  const tellFailure = vi.fn();
  const record = vi.fn();
  const open = vi.fn<(handlers: AffirmHandlers) => void>();
  // checkout is a function and an object in one: record receives the checkout data when it is
  // called, and open receives the handlers.
  const provider = {
    apiKey: { setPublicApiKey: vi.fn() },
    checkout: Object.assign(record, { open }),
  } as unknown as Affirm;

  // An undefined argument falls back to its default, so a row can change the country alone.
  async function enter(offered = priced(roomAt(120)), country = 'US', load = async () => provider) {
    tellFailure.mockReset();
    price.set(offered);
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        PayOverTimeService,
        { provide: BookedRoomService, useValue: { hotel: () => ({ name: 'Hotel Ribeira Nova' }) } },
        { provide: CheckoutPricesService, useValue: { priced: price } },
        { provide: CheckoutService, useValue: { isLeft } },
        { provide: AffirmSdk, useValue: { load } },
        { provide: AlertHelper, useValue: { tellFailure } },
      ],
    });
    const user = { member: { currency: 'USD' }, account: { country } };
    TestBed.inject(Store).dispatch(loginSuccess({ user }));
    payOverTime = TestBed.inject(PayOverTimeService);
    // The answer about the provider passes through promises. A timer runs after the pending ones
    // have settled, so isServed() can be read right away afterwards.
    await new Promise((resolve) => setTimeout(resolve));
  }

  // A function and not a ready promise, so the rejection arises when the SDK is loaded and is not
  // left unhandled before that.
  const missing = () => Promise.reject(new Error('blocked'));
  // The two flags differ where the member is served but nothing is due now: a credit of 120 pays
  // the total of 120, or the hotel takes the money later.
  it.each<[string, Parameters<typeof enter>, served: boolean, offered: boolean]>([
    ['where something is due today', [], true, true],
    ['not where credits pay it all', [priced(roomAt(120), 120)], true, false],
    ['not at the hotel', [priced(roomAt(120, { payment_date: 'checkIn' }))], true, false],
    ['not in other countries', [undefined, 'MX'], false, false],
    ['not without the provider', [undefined, 'CA', missing], false, false],
  ])('is offered %s', async (_case, situation, served, offered) => {
    await enter(...situation);
    expect([payOverTime.isServed(), payOverTime.isOffered()]).toEqual([served, offered]);
    payOverTime.isWanted.set(true);
    // The wish is set in every row, so it must count just where the offer stands.
    expect(payOverTime.isChosen()).toBe(offered);
  });

  const stored = new PaymentInformation({ cardNumber: 'token', isWorldpayToken: true, lastName: 'Moreau' });
  const guests = [{ firstName: 'Ines', lastName: 'Moreau', email: 'ines@norvane.example' } as HotelGuest];
  const booking = (room: PricedRoom) =>
    ({ ...room, guests, payment: stored, saveCard: true }) as HotelBooking;

  it('asks for each submission anew, and sends what the provider has approved instead of the card', async () => {
    await enter();
    const byCard = booking(price()!);
    // Until the wish is set, the very same booking comes back and the provider is not asked.
    expect(await payOverTime.approve(byCard)).toBe(byCard);

    payOverTime.isWanted.set(true);
    // The second amount shows that the first approval isn't used again: 120 is sent as 12000 cents
    // with its own token, 119.99 as 11999 with another.
    for (const total of [120, 119.99]) {
      const checkout_token = `for ${total}`;
      open.mockImplementationOnce(({ onSuccess }) => void onSuccess({ checkout_token }));
      const approved = await payOverTime.approve(booking(priced(roomAt(total))));
      expect(record.mock.lastCall?.[0].total).toBe(Math.round(total * 100));
      // The booking came with saveCard set and a stored token. Both have to be gone, while the
      // last name stays.
      expect(approved?.saveCard).toBeUndefined();
      expect(approved?.payment.toJson()).toMatchObject({
        affirm_token: checkout_token,
        is_affirm_token: true,
        is_worldpay_token: false,
        cc_number: '',
        last_name: 'Moreau',
      });
    }
  });

  it.each([
    ['says nothing when the member has cancelled', 'canceled', 0],
    ['tells when the provider fails', 'declined', 1],
  ])('%s, and books nothing', async (_case, reason, alerts) => {
    await enter();
    payOverTime.isWanted.set(true);
    const frame = document.createElement('iframe');
    // The class has to contain 'affirm', since the service looks for the provider's iframe by that
    // part. onOpen then marks it.
    frame.className = 'affirm-frame';
    document.body.append(frame);
    open.mockImplementationOnce(({ onOpen, onFail }) => {
      onOpen();
      onFail({ reason });
    });
    expect(await payOverTime.approve(booking(price()!))).toBeUndefined();
    expect(tellFailure).toHaveBeenCalledTimes(alerts);
    expect(frame.classList).toContain('smartlook-hide');
    // The body is shared by the tests, so the frame is taken out again.
    frame.remove();
  });

  it('tells who has left before the approval that nothing is booked', async () => {
    await enter();
    payOverTime.isWanted.set(true);
    // The token does arrive, but the page has been left by then. There is no reason 'canceled'
    // either, so the failure is told.
    isLeft.mockReturnValueOnce(true);
    open.mockImplementationOnce(({ onSuccess }) => void onSuccess({ checkout_token: 'late' }));
    expect(await payOverTime.approve(booking(price()!))).toBeUndefined();
    expect(tellFailure).toHaveBeenCalledOnce();
  });

  // tax and shipping have to add up to the total, after the discount. In the last row 2000 + 16000
  // - 1000 makes 17000, which is 220 less the credit of 50. In the third row just 10 is left to
  // pay, so the tax is cut from 2000 to 1000 and shipping is 0.
  it.each([
    [roomAt(19.99, { taxes_and_fees: 1.1 }), 0, { total: 1999, tax_amount: 110, shipping_amount: 1889 }],
    [roomAt(120), 0, { total: 12000, tax_amount: 2000, shipping_amount: 10000 }],
    [roomAt(120), 110, { total: 1000, tax_amount: 1000, shipping_amount: 0 }],
    [
      roomAt(220, { number_of_rooms: 2, total_discount_amount: 10 }),
      50,
      { total: 17000, tax_amount: 2000, shipping_amount: 16000 },
    ],
  ])('tells the provider the cents of %o with a credit of %d', async (room, credit, cents) => {
    await enter();
    payOverTime.isWanted.set(true);
    // Cancelling ends approve() without an alert. The data has been recorded before that.
    open.mockImplementationOnce(({ onFail }) => void onFail({ reason: 'canceled' }));
    await payOverTime.approve(booking(priced(room, credit)));
    expect(record).toHaveBeenLastCalledWith(expect.objectContaining(cents));
  });
});

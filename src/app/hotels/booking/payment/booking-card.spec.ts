/*
 * Tests which stored card a booking starts with, and when the member has to type one instead. The
 * room and its currency are signals that change after the card is created, so the cases also show
 * that the choice follows them.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { loadPaymentMethodsSuccess } from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { Room } from '@app/hotels/details/rooms/room.model';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from '../booked-room.service';
import { bookingCard } from './booking-card';

const card = (payment_method_id: string, changes: Partial<StoredCard> = {}) =>
  ({ payment_method_id, token: payment_method_id, last_name: 'Moreau', ...changes }) as StoredCard;
/**
 * The order matters: the first card is the fallback when none is preferred. The preferred one is
 * second, so a pick by position alone would fail.
 */
const wallet = [
  card('disc'),
  card('amex', { preferred: '1' }),
  card('visa'),
  card('mc', { is_business: '1' }),
];

describe('the card of a booking', () => {
  const room = signal<Room | undefined>(undefined);
  const currency = signal('USD');
  const typeCard = vi.fn();

  function open(cards: StoredCard[], isBusiness = false) {
    room.set({ room_id: '011H1R1', payment_date: 'now' } as Room);
    currency.set('USD');
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: BookedRoomService, useValue: { isBusiness, room, currency } },
        { provide: PaymentDialogue, useValue: { open: typeCard } },
      ],
    });
    // Fills the store before the booking card is created, so its first choice already sees the
    // wallet.
    TestBed.inject(Store).dispatch(loadPaymentMethodsSuccess({ paymentMethods: cards }));
    return TestBed.runInInjectionContext(bookingCard);
  }

  // In EUR the preferred 'amex' is passed over, and so is 'disc', which leaves 'visa'. A business
  // trip takes 'mc' although 'amex' is preferred. With 'amex' alone in EUR no card is picked, and
  // the number is empty.
  it.each([
    ['the default one', 'USD', false, wallet, 'amex'],
    ['one that other currencies can be charged to', 'EUR', false, wallet, 'visa'],
    ['a corporate one for a business trip', 'USD', true, wallet, 'mc'],
    ['the first without a default one', 'USD', false, [card('disc'), card('visa')], 'disc'],
    ['none that cannot be charged', 'EUR', false, [card('amex')], ''],
  ])('is %s, also when the currency comes late', (_case, money, isBusiness, cards, picked) => {
    const booking = open(cards, isBusiness);
    // Comes after the card was created in USD, so a choice made once would be the wrong one.
    currency.set(money);
    expect(booking.information().cardNumber).toBe(picked);
  });

  it.each([
    ['is paid at the hotel', { room_id: '011H1R2', payment_date: 'checkIn' }, true],
    ['another site charges', { room_id: '027H1R3', payment_date: 'now' }, false],
  ])('has to be typed for a room that %s', async (_case, other, isPaylater) => {
    const booking = open(wallet);
    room.set(other as Room);
    currency.set('EUR');
    // No stored card is used even though the wallet is full, but the last name is still filled in.
    expect(booking.information()).toMatchObject({ cardNumber: '', lastName: 'Moreau' });
    await booking.choose();
    // Neither room lets the typed card be saved. Only the one that is paid at the hotel counts as
    // paid later.
    const inputs = { isPaylater, showSaveToggle: false, extraValidators: [expect.any(Function)] };
    expect(typeCard).toHaveBeenCalledWith(expect.objectContaining(inputs));
  });
});

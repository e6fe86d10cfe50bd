/*
 * Checks which card a booking ends up with while cards, currency and room change under the
 * service. The store comes with the test page, whereas the booked room and both dialogues are
 * replaced. A test calls open() first, feeds stored cards through bring() and then reads the
 * signals of the service. The dialogue mocks write into the PaymentInformation that they receive,
 * because the service relies on that side effect and not just on the returned value.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { loginSuccess } from '@app/core/store/auth/auth-api.actions';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { Room } from '@app/hotels/details/rooms/room.model';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { PaymentSelectionDialogue } from '@app/payments/stored-cards/payment-selection-dialogue.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from '../booked-room.service';
import { CheckoutPaymentService } from './checkout-payment.service';

/**
 * The token equals the payment method, so a test can tell from 'visa' which card was chosen. Owner
 * 7 is the member that open() logs in.
 */
const card = (payment_method_id: string, changes: Partial<StoredCard> = {}) =>
  ({
    payment_method_id,
    token: payment_method_id,
    card_number: '1881',
    expiration_date: '2099-03-31',
    first_name: 'Ines',
    last_name: 'Moreau',
    idMembers: 7,
    ...changes,
  }) as StoredCard;
/**
 * Order and flags matter here. amex is second but preferred, visa is the first that a foreign
 * currency leaves, and mc is the corporate card, owned by member 8.
 */
const wallet = [
  card('disc'),
  card('amex', { preferred: '1' }),
  card('visa'),
  card('mc', { is_business: '1', idMembers: 8 }),
];
const typed = {
  cardNumber: '4111 1111 1111 1111',
  cardType: 'visa',
  expiration: '12/98',
  ccv: '123',
  firstName: 'Ana',
  lastName: 'Silva',
  street: '1 Main St',
  saveCard: true,
} as PaymentFormValue;

const roomPaidNow = { room_id: '011H1R1', payment_date: 'now' } as Room;
const roomPaidAtHotel = { room_id: '011H1R2', payment_date: 'checkIn' } as Room;
const roomOfAnotherSite = { room_id: '027H1R3', payment_date: 'now' } as Room;

describe('CheckoutPaymentService', () => {
  const room = signal<Room | undefined>(undefined);
  const currency = signal('USD');
  let payment: CheckoutPaymentService;
  let store: Store;
  let actions: string[];

  /** Both dialogues write the card that they end with into what they are given. */
  const typeCard = vi.fn(async ({ paymentInformation }: { paymentInformation: PaymentInformation }) => {
    // The service passes a copy and keeps it once the dialogue ends with a value. Without this
    // write the chosen card would stay without the typed number.
    paymentInformation.applyFormValues(typed);
    return typed;
  });
  const select = vi.fn();

  // Room and currency are shared by the tests, so they are set back here. The login has to come
  // before loadCards() and the checks, since the name on a new card is taken from the account.
  function open(businessTrip = 'false'): void {
    room.set(roomPaidNow);
    currency.set('USD');
    // mockReset also drops a result that an earlier test has set with mockResolvedValue. By
    // default the selection ends with a card typed in its form.
    select.mockReset().mockImplementation(async (inputs) => {
      await typeCard(inputs);
      return { fromForm: true, isEditCC: false, data: typed };
    });
    typeCard.mockClear();
    const bookedRoom = { params: { businessTrip }, room, currency };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        CheckoutPaymentService,
        { provide: BookedRoomService, useValue: bookedRoom },
        { provide: PaymentDialogue, useValue: { open: typeCard } },
        { provide: PaymentSelectionDialogue, useValue: { open: select } },
      ],
    });
    store = TestBed.inject(Store);
    store.dispatch(loginSuccess({ user: { member: { orvo_user_id: 7 }, account: { firstName: 'Inês' } } }));
    payment = TestBed.inject(CheckoutPaymentService);
    payment.loadCards();
    // Recording starts after the first load, so the list holds just what a test itself sets off.
    actions = [];
    TestBed.inject(Actions).subscribe(({ type }) => actions.push(type));
  }

  const bring = (paymentMethods: StoredCard[]) =>
    store.dispatch(PaymentMethodsActions.loadPaymentMethodsSuccess({ paymentMethods }));
  const chosen = () => payment.information().cardNumber;

  // The last column is the token expected. With EUR the preferred amex is passed over for visa,
  // and a wallet of amex alone leaves an empty number, which also makes the card invalid.
  it.each([
    ['the default card', 'USD', 'false', wallet, 'amex'],
    ['one that other currencies can be charged to', 'EUR', 'false', wallet, 'visa'],
    ['a corporate card for a business trip', 'USD', 'true', wallet, 'mc'],
    ['the first without a default one', 'USD', 'false', [card('disc'), card('visa')], 'disc'],
    ['none that cannot be charged', 'EUR', 'false', [card('amex')], ''],
  ])('picks %s, also when cards and currency come late', (_case, money, businessTrip, cards, picked) => {
    open(businessTrip);
    expect(payment.isPending()).toBe(true);
    expect(payment.information()).toMatchObject({ cardNumber: '', firstName: 'Inês' });
    // The cards arrive while the currency is still USD. The pick has to be worked out again when
    // the currency changes, as nothing has been chosen by the member yet.
    bring(cards);
    currency.set(money);
    expect(payment.isPending()).toBe(false);
    expect(chosen()).toBe(picked);
    expect(payment.isCardValid()).toBe(!!picked);
  });

  it('offers a new date for an expired card, and takes it before the cards have loaded again', async () => {
    open();
    const expired = card('visa', { expiration_date: '2020-03-31' });
    bring([expired]);
    expect([payment.isCardValid(), payment.isOwnCard()]).toEqual([false, true]);

    // The form keeps the token as the card number, so the changed card can still be matched with
    // the stored one.
    typeCard.mockImplementationOnce(async ({ paymentInformation }) => {
      paymentInformation.applyFormValues({ ...typed, cardNumber: expired.token }, true);
      return typed;
    });
    await payment.onEditExpiredCardClicked(payment.selectedCard()!);
    // No new list is brought, so the stored card still says 2020. The date 2098-12 comes from the
    // typed '12/98' in the chosen information.
    expect(payment.selectedCard()).toMatchObject({ token: 'visa', expiration_date: '2098-12' });
    expect(payment.isCardValid()).toBe(true);
  });

  it('keeps a typed card whatever comes, and stores it once', async () => {
    open();
    await payment.openPaymentModal();
    // Neither list contains the typed number. It stays nevertheless, because a missing stored card
    // clears a token and not a typed number.
    bring(wallet);
    bring([]);
    expect(chosen()).toBe(typed.cardNumber);
    expect(payment.saveCard()).toBe(true);
    payment.storeCard();
    // The second call finds the same information object as the first, so one action is expected.
    payment.storeCard();
    expect(actions.filter((type) => type === PaymentMethodsActions.addPaymentMethod.type)).toHaveLength(1);

    // Nobody stores a card for a room that the hotel charges.
    room.set(roomPaidAtHotel);
    expect(chosen()).toBe(typed.cardNumber);
    expect(payment.saveCard()).toBe(false);
  });

  it('lets go of a stored card that is gone, and picks no other', async () => {
    open();
    bring(wallet);
    // wallet[2] is the visa. It differs from the amex picked by default, which proves that the
    // choice comes from the dialogue.
    select.mockResolvedValue({ fromForm: false, isEditCC: false, card: wallet[2] });
    await payment.openPaymentModal();
    expect(chosen()).toBe('visa');
    store.dispatch(PaymentMethodsActions.loadPaymentMethods());
    expect(chosen()).toBe('visa');
    // disc and amex are left. The preferred amex is not taken instead, since the member has
    // already made a choice.
    bring(wallet.slice(0, 2));
    expect(chosen()).toBe('');
  });

  it.each([
    ['stored', false],
    ['typed', true],
  ])('after a refusal of a %s card asks for another, and keeps its owner', async (_case, isTyped) => {
    open();
    bring(wallet);
    // Without the dialogue the refused card is the amex that the service picked itself. The typed
    // card goes through the selection first.
    if (isTyped) await payment.openPaymentModal();
    const { lastName, cardNumber } = payment.information();
    payment.clearCard();
    expect(payment.selectedCard()).toBeUndefined();
    expect(payment.information()).toMatchObject({ cardNumber: '', ccv: '', lastName });
    await payment.openPaymentModal();
    expect(select.mock.lastCall![0].paymentMethods).not.toContainEqual(
      expect.objectContaining({ token: cardNumber }),
    );
    expect(payment.isCardValid()).toBe(true);
  });

  it.each([
    ['is paid at the hotel', roomPaidAtHotel],
    ['another site charges', roomOfAnotherSite],
  ])('wants the number of a card for a room that %s', async (_case, other) => {
    open();
    bring(wallet);
    room.set(other);
    currency.set('EUR');
    // The pick still finds a stored card, so the last name remains, but its number is dropped for
    // such a room.
    expect(payment.information()).toMatchObject({ cardNumber: '', lastName: 'Moreau' });
    await payment.openPaymentModal();
    expect(select).not.toHaveBeenCalled();
    // The one validator comes from EUR. The typed values ask for saving, yet saveCard() has to
    // stay false.
    const inputs = { showSaveToggle: false, extraValidators: [expect.any(Function)] };
    expect(typeCard).toHaveBeenCalledWith(expect.objectContaining(inputs));
    expect([chosen(), payment.saveCard()]).toEqual([typed.cardNumber, false]);
  });

  it('begins a new card with the name of the member, not with that on the card of a company', async () => {
    open('true');
    bring(wallet);
    room.set(roomPaidAtHotel);
    let begun: PaymentInformation | undefined;
    typeCard.mockImplementationOnce(async ({ paymentInformation }) => {
      // The copy fixes what the form starts with. The business trip picks mc, whose name 'Moreau'
      // must not get into the member's own new card.
      begun = paymentInformation.copy();
      return typed;
    });
    await payment.openPaymentModal();
    expect(begun).toMatchObject({ firstName: 'Inês', lastName: '', isBusiness: false });
  });

  it('loads the cards again when they have changed', () => {
    open();
    store.dispatch(PaymentMethodsActions.removePaymentMethodSuccess({}));
    // The reload hangs on an effect, which runs with this tick and not at the dispatch.
    TestBed.tick();
    expect(actions.at(-1)).toBe(PaymentMethodsActions.loadPaymentMethods.type);
  });
});

/*
 * Drives a `CheckoutCard` through the store and its effects, while both dialogues are mocks that
 * answer for the member. Each test brings stored cards with `bring`, lets the member choose, renew
 * or replace, and then reads the signals or the recorded actions. `takesStoredCards` is shared by
 * all tests and set back before each one.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { loginSuccess } from '@app/core/store/auth/auth-api.actions';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { PaymentMethodsEffects } from '@app/payments/stored-cards/payment-methods.effects';
import { PaymentSelectionDialogue } from '@app/payments/stored-cards/payment-selection-dialogue.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CheckoutCard } from './checkout-card';

/**
 * The token matters most: for a stored card `information().cardNumber` holds the token, not the
 * digits, so the tests tell cards apart by it.
 */
const card = (token: string, changes: Partial<StoredCard> = {}) =>
  ({
    payment_method_id: 'visa',
    token,
    card_number: '1881',
    expiration_date: '2099-03-31',
    first_name: 'Ines',
    last_name: 'Moreau',
    address: 'Rua Nova 8',
    idMembers: 7,
    ...changes,
  }) as StoredCard;
/**
 * The default card stands second, so that merely taking the first one would be noticed.
 */
const wallet = [card('first'), card('default', { preferred: '1' }), card('company', { is_business: '1' })];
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

describe('CheckoutCard', () => {
  // Undefined means that it isn't known yet whether a stored card will do.
  const takesStoredCards = signal<boolean | undefined>(true);
  let checkoutCard: CheckoutCard;
  let store: Store;
  let actions: Action[];

  /** Both dialogues write the card that they end with into what they are given. */
  const typeCard = vi.fn(async ({ paymentInformation }: { paymentInformation: PaymentInformation }) => {
    paymentInformation.applyFormValues(typed);
    return typed;
  });
  const select = vi.fn();

  beforeEach(() => {
    takesStoredCards.set(true);
    // Unless a test says otherwise, the member types a new card in the selection. The reset is
    // needed because `mockResolvedValue` in one test would otherwise last into the next.
    select.mockReset().mockImplementation(async (inputs) => {
      await typeCard(inputs);
      return { fromForm: true, isEditCC: false, data: typed };
    });
    typeCard.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(PaymentMethodsEffects),
        { provide: PaymentDialogue, useValue: { open: typeCard } },
        { provide: PaymentSelectionDialogue, useValue: { open: select } },
      ],
    });
    store = TestBed.inject(Store);
    // The member's first name is spelt differently from the one on the cards, which shows from
    // where a name was taken.
    store.dispatch(loginSuccess({ user: { member: { orvo_user_id: 7 }, account: { firstName: 'Inês' } } }));
    // Created with `new`, the object has an injection context only through this call.
    checkoutCard = TestBed.runInInjectionContext(() => new CheckoutCard({ takesStoredCards }));
    checkoutCard.load();
    actions = [];
    // Listens only after `load()`, so the actions dispatched by that first call are not in the
    // list.
    TestBed.inject(Actions).subscribe((action: Action) => actions.push(action));
  });

  const bring = (paymentMethods: StoredCard[]) =>
    store.dispatch(PaymentMethodsActions.loadPaymentMethodsSuccess({ paymentMethods }));
  // The token of a stored card, the number of a typed one, or an empty string where there is none.
  const chosen = () => checkoutCard.information().cardNumber;

  it('begins with the default card, once it is known that a stored one will do', () => {
    expect(checkoutCard.isPending()).toBe(true);
    expect(checkoutCard.information()).toMatchObject({ cardNumber: '', firstName: 'Inês' });
    takesStoredCards.set(undefined);
    bring(wallet);
    // The cards are there, but nothing is picked until it is known whether they will do.
    expect(checkoutCard.isPending()).toBe(true);
    takesStoredCards.set(true);
    expect([checkoutCard.isPending(), checkoutCard.isValid(), chosen()]).toEqual([false, true, 'default']);
  });

  it('takes a new date for an expired card before the cards have loaded again', async () => {
    const expired = card('expired', { expiration_date: '2020-03-31' });
    bring([expired]);
    expect([checkoutCard.isValid(), checkoutCard.isOwn()]).toEqual([false, true]);

    typeCard.mockImplementationOnce(async ({ paymentInformation }) => {
      // The form gives back the token in place of a number, as only the date of the stored card is
      // renewed.
      paymentInformation.applyFormValues({ ...typed, cardNumber: expired.token }, true);
      return typed;
    });
    await checkoutCard.renew();
    // "12/98" from the form has become "2098-12", the format of stored cards. No cards were
    // brought in between, so the new date doesn't wait for a reload.
    expect(checkoutCard.selected()).toMatchObject({ token: 'expired', expiration_date: '2098-12' });
    expect(checkoutCard.isValid()).toBe(true);
  });

  it('keeps a typed card whatever comes, and stores it once', async () => {
    await checkoutCard.choose();
    bring(wallet);
    // Neither a list with a default card nor an empty one may displace what the member typed.
    bring([]);
    expect([chosen(), checkoutCard.saveCard()]).toEqual([typed.cardNumber, true]);
    checkoutCard.storeOnce();
    checkoutCard.storeOnce();
    const { type } = PaymentMethodsActions.addPaymentMethod;
    expect(actions.filter((action) => action.type === type)).toHaveLength(1);

    takesStoredCards.set(false);
    // The member's wish to save counts only where stored cards are taken. The typed card itself
    // stays.
    expect([chosen(), checkoutCard.saveCard()]).toEqual([typed.cardNumber, false]);
  });

  it('lets go of a stored card that is gone, and picks no other', async () => {
    bring(wallet);
    select.mockResolvedValue({ fromForm: false, isEditCC: false, card: wallet[2] });
    await checkoutCard.choose();
    expect(chosen()).toBe('company');
    store.dispatch(PaymentMethodsActions.loadPaymentMethods());
    // Loading alone must not drop the choice. Only a list that has arrived can tell that the card
    // is gone.
    expect(chosen()).toBe('company');
    bring(wallet.slice(0, 2));
    // The default card is still in the list, but it doesn't silently take the place of the one the
    // member chose.
    expect(chosen()).toBe('');
  });

  // The last column is the token to be removed. It is empty for a typed card, for which no removal
  // is expected.
  it.each([
    ['picked', () => undefined, 'default'],
    ['chosen', () => select.mockResolvedValueOnce({ fromForm: false, card: wallet[0] }), 'first'],
    ['typed', () => undefined, ''],
  ])('replaces a %s card that was refused, and keeps its owner', async (how, prepare, token) => {
    // The default card has an owner and address of its own, so the "picked" case shows that these
    // come from the refused card.
    bring([wallet[0], card('default', { preferred: '1', first_name: 'Rui', address: 'Kai 3' })]);
    prepare();
    if (how !== 'picked') await checkoutCard.choose();
    const refused = checkoutCard.information();
    // The member closes the selection without an answer, so what is left afterwards is the state
    // after the refusal.
    select.mockResolvedValueOnce(undefined);
    // Forgets what the preparation dispatched, since the next check compares the whole list.
    actions.length = 0;
    await checkoutCard.replace(refused);
    expect(actions).toEqual(token ? [PaymentMethodsActions.removePaymentMethod({ params: { token } })] : []);
    expect(checkoutCard.selected()).toBeUndefined();
    const { firstName, lastName, address } = refused;
    const owner = { cardNumber: '', ccv: '', firstName, lastName, address };
    const { paymentMethods, paymentInformation } = select.mock.lastCall![0];
    // Both the card's own state and what the dialogue was given must keep the owner while number
    // and code are empty.
    expect([checkoutCard.information(), paymentInformation]).toMatchObject([owner, owner]);
    expect((paymentMethods as StoredCard[]).map((one) => one.token)).not.toContain(refused.cardNumber);
  });

  it('begins a new card with the name of the member, not with that on the card of a company', async () => {
    bring([card('company', { is_business: '1' })]);
    takesStoredCards.set(false);
    let begun: PaymentInformation | undefined;
    typeCard.mockImplementationOnce(async ({ paymentInformation }) => {
      // A copy keeps the values as they were when the form opened, whatever is written into the
      // object later.
      begun = paymentInformation.copy();
      return typed;
    });
    await checkoutCard.choose();
    expect(begun).toMatchObject({ firstName: 'Inês', lastName: '', isBusiness: false });
  });

  it('loads the cards again when they have changed', () => {
    store.dispatch(PaymentMethodsActions.removePaymentMethodSuccess({}));
    // Runs pending signal effects before the actions are looked at.
    TestBed.tick();
    expect(actions).toContainEqual(PaymentMethodsActions.loadPaymentMethods());
  });
});

/*
 * Renders the payment methods page against a test store and compares its headings and card rows,
 * top to bottom, with short texts. Each case gives the stored cards and the expected lines. A line
 * such as 'amex EDR' stands for a card and its buttons in order: edit, set as default, remove.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { loadPaymentMethodsSuccess } from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { PaymentMethodsComponent } from './payment-methods.component';

const own = { orvo_user_id: 7 };
/**
 * By default a card is unexpired, not preferred and owned by member 7, who is the one logged in.
 * Each case overrides only the fields it is about.
 */
const card = (token: string, fields: Partial<StoredCard> = {}) =>
  ({
    token,
    payment_method_id: token,
    card_number: '1',
    expiration_date: '2099-03',
    preferred: '0',
    idMembers: '7',
    ...fields,
  }) as StoredCard;
const preferred = { preferred: '1' };
const expired = { expiration_date: '2020-03' };

describe('PaymentMethodsComponent', () => {
  // In the second case the preferred card has expired, so there is no primary list and the valid
  // cards stand under 'payment_methods' instead of 'payment.additional_cards'.
  it.each([
    [
      'the default one first',
      [card('amex'), card('visa', preferred), card('mc', expired)],
      ['payment.primary_card', 'visa ER', 'payment.additional_cards', 'amex EDR'].concat([
        'payment.expire_payment_method',
        'mc ER',
      ]),
    ],
    [
      'without a default one that is still good',
      [card('visa', { ...preferred, ...expired }), card('amex')],
      ['payment_methods', 'amex EDR', 'payment.expire_payment_method', 'visa ER'],
    ],
    [
      'all of them, though two are the default one',
      [card('visa', preferred), card('amex', preferred)],
      ['payment.primary_card', 'visa ER', 'payment.additional_cards', 'amex EDR'],
    ],
    [
      "a colleague's corporate card without a way to change it",
      [card('visa', { is_business: '1' }), card('mc', { is_business: '1', idMembers: '8' })],
      ['payment_methods', 'visa EDR', 'mc DR'],
    ],
  ])('shows %s', async (_case, paymentMethods, rows) => {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });
    const store = TestBed.inject(Store);
    const user = { member: own, account: {} } as User;
    store.dispatch(AuthApiActions.loginSuccess({ user, thirdPartyParams: null }));
    const fixture = TestBed.createComponent(PaymentMethodsComponent);
    // Dispatched after the component exists, because its constructor dispatches a reset and a load
    // of its own.
    store.dispatch(loadPaymentMethodsSuccess({ paymentMethods }));
    await fixture.whenStable();

    const page: HTMLElement = fixture.nativeElement;
    const actions = { edit: 'E', 'payment.set_default': 'D', remove: 'R' };
    const shown = [...page.querySelectorAll('h2, payment-type-card')].map((row) => {
      const texts = [...row.querySelectorAll('ion-button')].map((button) => button.textContent.trim());
      const kind = row.querySelector('.kind')?.textContent;
      // A heading has no `.kind` and yields its own text. A button text that `actions` lacks adds
      // no letter, since `join` writes undefined as nothing.
      return kind
        ? `${kind} ${texts.map((text) => actions[text as keyof typeof actions]).join('')}`
        : row.textContent.trim();
    });
    expect(shown).toEqual(rows);
  });
});

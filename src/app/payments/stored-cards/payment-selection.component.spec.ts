/*
 * Renders the choice of cards on a test page, with the payment form replaced by a mock. It checks
 * which cards are listed for which currency, which of them have buttons, what the form is opened
 * with, and how the list follows the store.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { User } from '@app/core/store/auth/session.model';
import {
  loadPaymentMethods,
  loadPaymentMethodsFailure,
  loadPaymentMethodsSuccess,
} from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { PaymentSelectionComponent } from './payment-selection.component';

/**
 * The type doubles as id and token, which keeps the cards distinct. The owner is the string '7'
 * while the user's id is the number 7, so ownership has to hold across both types.
 */
const card = (payment_method_id: string, expiration_date = '2099-03', idMembers: string | number = '7') =>
  ({
    payment_method_id,
    expiration_date,
    idMembers,
    token: payment_method_id,
    card_number: '1',
  }) as StoredCard;
/**
 * Two valid cards, then two expired ones, the last of which belongs to member 8.
 */
const wallet = [card('amex'), card('visa'), card('disc', '2020-03'), card('mc', '2020-03', 8)];

describe('PaymentSelectionComponent', () => {
  const openForm = vi.fn();

  // Null stands for cards not known yet, because passing undefined would bring in the default
  // wallet.
  async function open(currency: string | undefined, paymentMethods: StoredCard[] | null = wallet) {
    // The mock is shared by the whole suite, so calls from an earlier test have to go.
    openForm.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(),
        { provide: PaymentDialogue, useValue: { open: openForm } },
      ],
    });
    const fixture = TestBed.createComponent(PaymentSelectionComponent);
    fixture.componentRef.setInput('paymentMethods', paymentMethods ?? undefined);
    const user: User = { member: { currency, orvo_user_id: 7 }, account: {} };
    // Without a currency this is undefined, so the component gets no user at all.
    fixture.componentRef.setInput('user', currency && user);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    return {
      cards: async () => {
        await fixture.whenStable();
        // A row reads as its kind and its number of buttons: 'disc 2' is a card with two.
        return [...page.querySelectorAll('payment-type-card')].map((row) =>
          [row.querySelector('.kind')?.textContent, row.querySelectorAll('ion-button').length].join(' '),
        );
      },
      // A missing button makes this do nothing, and the expectation on `openForm` then fails.
      useNewCard: () => page.querySelector<HTMLElement>('ion-footer ion-button')?.click(),
    };
  }

  // Both `disc` and `mc` have expired, but only `disc` is the member's own and gets buttons.
  // Without a user no card counts as one's own, so it has none.
  it.each([
    ['dollars with any card', 'USD', ['amex 0', 'visa 0', 'disc 2', 'mc 0']],
    ['euros with few types', 'EUR', ['visa 0', 'disc 2', 'mc 0']],
    ['nobody knows what', undefined, ['visa 0', 'disc 0', 'mc 0']],
  ])(
    'lets who pays in %s take good cards, and change only expired ones of their own',
    async (_case, currency, rows) => {
      expect(await (await open(currency)).cards()).toEqual(rows);
    },
  );

  // These cards are valid but not listed for euros, unlike the expired `disc` of the wallet. They
  // count all the same: two leave the toggle on, three take it away.
  it.each([
    [2, true],
    [3, false],
  ])('with %i cards stored, shown or not, offers to store a new one: %s', async (count, showSaveToggle) => {
    const { cards, useNewCard } = await open(
      'EUR',
      ['amex', 'disc', 'diners'].slice(0, count).map((type) => card(type)),
    );
    expect(await cards()).toEqual([]);
    useNewCard();
    expect(openForm).toHaveBeenCalledWith(expect.objectContaining({ showSaveToggle }));
  });

  // A failed load with no earlier cards leaves an empty list, and the button for a new card still
  // has to work.
  it('lets who cannot load their cards type one', async () => {
    const { cards, useNewCard } = await open('USD', null);
    TestBed.inject(Store).dispatch(loadPaymentMethodsFailure({ error: null }));
    expect(await cards()).toEqual([]);
    useNewCard();
    expect(openForm).toHaveBeenCalled();
  });

  it('follows the store, and keeps the last list while that loads and after it has failed', async () => {
    const { cards } = await open('USD');
    const store = TestBed.inject(Store);
    store.dispatch(loadPaymentMethods());
    // Still the four cards of the wallet, though the store emptied its own list on the request.
    expect(await cards()).toHaveLength(4);
    store.dispatch(loadPaymentMethodsSuccess({ paymentMethods: [card('visa')] }));
    expect(await cards()).toEqual(['visa 0']);
    store.dispatch(loadPaymentMethods());
    store.dispatch(loadPaymentMethodsFailure({ error: null }));
    expect(await cards()).toEqual(['visa 0']);
    // An empty list that has loaded is an answer too and replaces the last one, which a failure
    // does not.
    store.dispatch(loadPaymentMethodsSuccess({ paymentMethods: [] }));
    expect(await cards()).toEqual([]);
  });
});

/*
 * Lets the form inside the modal emit a finished card and follows it to its end: handed over,
 * refused, or dropped because the member has left. `submit` does the common part and returns the
 * mocks along with the POST requests that went out. `answer` then plays the API's reply to the
 * first of them, so it needs inputs that make the modal store the card.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { AlertHelper } from '@app/core/services/alert.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentMethodsEffects } from '@app/payments/stored-cards/payment-methods.effects';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PaymentFormComponent } from './payment-form.component';
import { PaymentModalComponent } from './payment-modal.component';

/**
 * `saveCard` is true, so it depends on the inputs whether the modal stores the card itself.
 */
const value: PaymentFormValue = {
  paymentSelection: 'cc',
  firstName: 'Ines',
  lastName: 'Moreau',
  cardNumber: '4111 1111 1111 1111',
  cardType: 'visa',
  ccv: '123',
  expiration: '12/39',
  originalNumber: '',
  isBusiness: false,
  saveCard: true,
};

describe('PaymentModalComponent', () => {
  async function submit(inputs: Record<string, unknown>) {
    // The modal listens for `ionModalWillDismiss` on this object as soon as it is created, so a
    // bare mock of `dismiss` would not do.
    const dialogue = Object.assign(new EventTarget(), { dismiss: vi.fn() });
    const tellFailure = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(PaymentMethodsEffects),
        provideTestDialogue(),
        { provide: IonModalToken, useValue: dialogue },
        { provide: AlertHelper, useValue: { tellFailure } },
      ],
    });
    const fixture = TestBed.createComponent(PaymentModalComponent);
    const payment = new PaymentInformation({ billingAddressRequired: false });
    setInputs(fixture, { paymentInformation: payment, ...inputs });
    await fixture.whenStable();
    const form = fixture.debugElement.query(By.directive(PaymentFormComponent)).componentInstance;
    const resetCCFields = vi.spyOn(form, 'resetCCFields');
    // Goes past the form's own checks, as its fields have not been filled.
    form.submitPayment.emit(value);
    await fixture.whenStable();
    const requests = TestBed.inject(HttpTestingController).match(({ method }) => method === 'POST');
    return {
      dialogue,
      payment,
      requests,
      resetCCFields,
      tellFailure,
      answer: async (status: number, body: object | null) => {
        requests[0].flush(body, { status, statusText: 'As told' });
        await fixture.whenStable();
      },
    };
  }

  it.each([
    ['the page stores the card', {}],
    ['the room is paid later', { autoSave: true, isPaylater: true }],
  ])('closes at once when %s', async (_case, inputs) => {
    const { dialogue, payment, requests } = await submit(inputs);
    expect(requests).toEqual([]);
    // `saveCard` is still true in what is handed over, since the modal has stored nothing. After
    // storing the card itself it would pass on false.
    expect(dialogue.dismiss).toHaveBeenCalledExactlyOnceWith(value);
    expect(payment).toMatchObject({ cardNumber: value.cardNumber, expirationYear: '2039' });
  });

  // The last column counts the resets. An `error_description` is what makes a failure a refusal;
  // with an empty body or an `internet_error` the fields stay as they are, ready to be sent again.
  it.each([
    ['refusal', 422, { error_description: 'No such bank' }, 'No such bank', 1],
    ['failure without a word', 503, null, undefined, 0],
    ['lost network', 500, { internet_error: 'No network' }, 'No network', 0],
  ])('empties the card fields only after a refusal: %s', async (_case, status, body, reason, emptied) => {
    const { answer, dialogue, resetCCFields, tellFailure } = await submit({ autoSave: true });
    await answer(status, body);
    expect(tellFailure).toHaveBeenCalledExactlyOnceWith(reason);
    expect(resetCCFields).toHaveBeenCalledTimes(emptied);
    expect(dialogue.dismiss).not.toHaveBeenCalled();
  });

  it.each([200, 422])(
    'leaves the payment alone once the member has left, whatever comes: %i',
    async (status) => {
      const { answer, dialogue, payment, tellFailure } = await submit({ autoSave: true });
      // Has to come before the answer, as the modal checks whether it was left once the request
      // has ended. After 200 it then skips taking the card over, after 422 the alert.
      dialogue.dispatchEvent(new Event('ionModalWillDismiss'));
      await answer(status, {});
      expect(payment).toEqual(new PaymentInformation({ billingAddressRequired: false }));
      expect(tellFailure).not.toHaveBeenCalled();
    },
  );
});

/*
 * Types into the inputs of the rendered form, submits it, and compares what it emits or which
 * mistakes it shows. `open` builds the form and returns the handles for this: `fill` types,
 * `submit` yields the last value emitted so far, `mistakes` reads the alerts on the page. The
 * table starts from a valid card and spoils it. The tests after it give the form a stored card and
 * check what passes through.
 */
import { TestBed } from '@angular/core/testing';
import { ValidatorFn } from '@angular/forms';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PaymentFormComponent } from './payment-form.component';

const visa = '4111 1111 1111 1111';
const amex = '3782 822463 10005';

async function open(inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const fixture = TestBed.createComponent(PaymentFormComponent);
  const form = fixture.componentInstance;
  const paymentInformation = new PaymentInformation({ billingAddressRequired: false });
  setInputs(fixture, { paymentInformation, ...inputs });
  let submitted: PaymentFormValue | undefined;
  form.submitPayment.subscribe((value) => (submitted = value));
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  return {
    form,
    // Goes in the page's order, not in that of `fields`. That matters because a changed number
    // empties the code, which has to be typed after it. A field without a value here is left as it
    // is, so `fill` can't empty one.
    fill: (fields: Record<string, string>) => {
      for (const input of page.querySelectorAll('ion-input')) {
        const value = fields[input.label ?? ''];
        if (value) input.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      }
    },
    submit: async () => {
      form.onSubmitPayment();
      await fixture.whenStable();
      return submitted;
    },
    mistakes: () => [...page.querySelectorAll('[role=alert]')].map((row) => row.textContent.trim()),
  };
}

const date = { expiration: '12/39' };
const typed = { first_name: 'Ines', last_name: 'Moreau', card_number: visa, ...date, cvv: '123' };
/**
 * Refuses any number. The form shows `customError` word for word; an error without it becomes
 * `validation_errors.default`.
 */
const isPrepaid: ValidatorFn = () => ({ customError: 'No prepaid cards' });
const available = [{ code: 'V' }, { code: 'A' }];

// Each row departs from the valid Visa just enough for one mistake. Where American Express fails
// for its currency it also gets the code `1234`, because with three digits the code would be named
// too, as in the last row.
it.each<[string, Record<string, unknown>, Partial<typeof typed>, string[]]>([
  ['a type that hotels refuse', {}, { card_number: '6011' }, ['card_number Discover is not accepted']],
  ['no type', {}, { card_number: '2222' }, ['card_number Invalid card type']],
  [
    'a type that is not in the list',
    { availableCreditCards: [{ code: 'A' }] },
    {},
    ['card_number Visa is not accepted'],
  ],
  [
    'a type that is charged in dollars only',
    { availableCreditCards: available, currency: 'EUR' },
    { card_number: amex, cvv: '1234' },
    ['card_number payment.invalid_foreign_currency_cc'],
  ],
  ['a rule of the page', { extraValidators: [isPrepaid] }, {}, ['card_number No prepaid cards']],
  ['a date that is over', {}, { expiration: '01/20' }, ['expiration Date must be in the future']],
  ['a code of another card', {}, { cvv: '1234' }, ['cvv validation_errors.default']],
  ['a short code', {}, { card_number: amex }, ['cvv validation_errors.default']],
])('names %s under its field', async (_case, inputs, change, mistakes) => {
  const form = await open(inputs);
  form.fill({ ...typed, ...change });
  expect(await form.submit()).toBeUndefined();
  expect(form.mistakes()).toEqual(mistakes);
});

describe('after a stored corporate card', () => {
  const chosen = new PaymentInformation({ billingAddressRequired: false });
  Object.assign(chosen, { cardNumber: 'Vq-41-tRk7', cardType: 'mc', originalNumber: '4444', ...date });
  Object.assign(chosen, { firstName: 'Ines', lastName: 'Moreau', isWorldpayToken: true, isBusiness: true });

  it.each([false, true])('takes nothing of it over into a new one, prefilled: %s', async (prefill) => {
    // With `prefill` the form takes the names and stops at the token, before `isBusiness` and the
    // date. With neither the save toggle nor `autoSave`, `saveCard` begins as false.
    const form = await open({ paymentInformation: chosen, showSaveToggle: false, prefill });
    form.fill(typed);
    expect(await form.submit()).toEqual({
      paymentSelection: 'cc',
      firstName: 'Ines',
      lastName: 'Moreau',
      cardNumber: visa,
      cardType: 'visa',
      ccv: '123',
      ...date,
      originalNumber: '',
      isBusiness: false,
      saveCard: false,
    });
  });

  it('keeps its token and type while it is changed, also after a refusal', async () => {
    const stored = { prefill: true, showCardNumber: false, showCVV: false, autoSave: true };
    const form = await open({ paymentInformation: chosen, ...stored });
    // Empties the date, the one card field still enabled here, so the form is invalid until `fill`
    // gives a new one. The names stay, and number, type and `originalNumber` come from `chosen`,
    // not from the controls.
    form.form.resetCCFields();
    expect(await form.submit()).toBeUndefined();
    form.fill({ expiration: '11/39' });
    expect(await form.submit()).toMatchObject({
      cardNumber: 'Vq-41-tRk7',
      cardType: 'mc',
      originalNumber: '4444',
      expiration: '11/39',
      isBusiness: true,
    });
  });
});

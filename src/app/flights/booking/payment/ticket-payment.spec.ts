/*
 * Checks how payment, insurance and travellers affect one another for a booking on tickets. The
 * checkout helper wires the three real sections to one signal of page info and replaces the
 * dialogues with fakes; a test then changes the signal, answers a dialogue or pays, and reads
 * totals, validity and exports. The sections stay the same objects throughout a test, so what was
 * chosen or entered earlier meets the new terms.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { loginSuccess } from '@app/core/store/auth/auth-api.actions';
import { Account } from '@app/core/store/auth/session.model';
import { PaymentFormValue } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import type { PaymentModalComponent } from '@app/payments/form/payment-modal.component';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookingConfig, BookingPage, PageInfo, TicketPassenger } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { InsuranceSection } from '../insurance/insurance-section';
import { TicketPassengersSection } from '../passengers/ticket-passengers-section';
import { ReferenceDataService } from '../reference-data.service';
import { PaymentSection } from './payment-section';

const passengers = ['1', '2', '3'].map(
  (passengerId) => ({ passengerId, passengerType: 'EM', birthDate: '1980-05-04' }) as TicketPassenger,
);
const cash = { code: 'CA', name: 'Cash' };
/**
 * The insurance fare is for one person: two of them cost 51.00 on top of the tickets.
 */
const usual: BookingConfig = {
  showPaymentInfo: true,
  requireBillingAddress: true,
  possiblePaymentMethods: [{ code: 'V' }],
  otherPaymentMethods: [cash],
  insurance: { enabled: true, insuranceFare: '25.50' },
};
const visa: PaymentFormValue = {
  paymentSelection: 'cc',
  firstName: 'Ana',
  lastName: 'Diaz',
  cardNumber: '4111 1111 1111 1111',
  cardType: 'visa',
  expiration: '07/98',
  ccv: '123',
  saveCard: false,
  isBusiness: false,
  originalNumber: '',
  street: '27 Harbour St.',
  city: 'Boston',
  state: 'MA',
  zipCode: '02139',
  country: 'US',
};

/**
 * Overrides replace whole entries of the usual config, so an insurance of { enabled: false } has
 * no insuranceFare either.
 */
function checkout(config: BookingConfig = {}, account: Account = { country: 'US', state: 'MA' }) {
  const info = signal<PageInfo>({
    passengers,
    config: { ...usual, ...config },
    fares: { totalFares: '62.40' },
    billing: { country: '00', city: 'Boston' },
  });
  // From this home phone the export is expected to keep '6175550101', without the leading '1'.
  const locals = signal<BookingPage['locals']>({
    page_info: info(),
    date_from: '2027-01-22',
    date_to: '2027-01-23',
    current_account: { homePhone: '1|617|5550101' },
  });
  const open = vi.fn();
  const present = vi.fn();
  // Plays the card dialogue: it writes the card into the payment information it is given and
  // returns it.
  const pay = async ({ paymentInformation }: InputsOf<PaymentModalComponent>) => {
    const { billingAddressRequired } = paymentInformation!;
    // Where no address is required, street and city stay undefined, which later lets a test find
    // the card incomplete.
    const card = billingAddressRequired ? visa : { ...visa, street: undefined, city: undefined };
    paymentInformation!.applyFormValues(card);
    return card;
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: BookingPageService, useValue: { info, locals, config: () => info().config } },
      { provide: ReferenceDataService, useValue: { airlines: signal([]), featureNames: signal([]) } },
      { provide: DialogueService, useValue: { open } },
      { provide: PaymentDialogue, useValue: { open: pay } },
      { provide: AlertHelper, useValue: { present } },
    ],
  });
  TestBed.inject(Store).dispatch(loginSuccess({ user: { member: {}, account } }));
  return TestBed.runInInjectionContext(() => {
    // The arrow functions mention insurance before it is declared. That works as long as neither
    // constructor calls them, since a const cannot be read before its line has run.
    const travelers = new TicketPassengersSection(() => insurance.insured());
    const payment = new PaymentSection(() => insurance.amount());
    const insurance: InsuranceSection = new InsuranceSection(travelers, payment);
    const insure = (...insured: string[]) => {
      const days = { dateFrom: '2027-01-20', dateTo: '2027-01-30' };
      // Answers just the next call of open. The birth date of '2' comes along whoever is insured,
      // as an entry made on the way.
      open.mockResolvedValueOnce({ ...days, insured, passengers: { 2: { birthDate: '1981-06-05' } } });
      return insurance.ask();
    };
    const insuredOnes = () =>
      Object.values(travelers.export().passengers).map(({ insuranced }) => insuranced);
    return { info, present, travelers, payment, insurance, insure, insuredOnes };
  });
}

// The accounts differ in country and state while the billing country stays '00'. In the case that
// pays cash no card method is left, so isOnlyCash is true.
it.each<[string, boolean, Account, BookingConfig?]>([
  ['the United States', true, { country: 'US', state: 'MA' }],
  ['Canada', true, { country: 'CA', state: '' }],
  ['Puerto Rico', false, { country: 'US', state: 'PR' }],
  ['elsewhere', false, { country: 'MX', state: 'JAL' }],
  ['an unknown state', false, { country: 'US' }],
  ['where the card is from', true, { country: '', state: 'ON' }],
  ['nowhere', false, {}],
  ['Boston, and pays cash', false, { country: 'US', state: 'MA' }, { possiblePaymentMethods: [] }],
  ['Boston, where none is sold', false, { country: 'US', state: 'MA' }, { insurance: { enabled: false } }],
])('insurance for a member from %s: %s', (_, isOffered, account, config) => {
  expect(checkout(config, account).insurance.isOffered()).toBe(isOffered);
});

it('insures who was ticked, until cash or other terms take it off', async () => {
  const { info, payment, insurance, insure, insuredOnes, travelers } = checkout();
  // Nothing is sent before the member has answered; a refusal afterwards is sent as
  // insurance_included false.
  expect(insurance.export()).toEqual({});

  await insure('1', '2');
  // Two fares of 25.50 make 51.00, and with the tickets 62.40 + 51.00 = 113.40.
  expect(payment.fares()).toMatchObject({ insurance: 51, total: 113.4 });
  expect(insuredOnes().sort()).toEqual(['0', '1', '1']);
  expect(insurance.export()).toEqual({
    insurance_included: true,
    insurance: { date_from: '2027-01-20', date_to: '2027-01-30' },
  });

  const known = info();
  // Insurance goes off in the terms while the choice of '1' and '2' is still remembered.
  info.set({ ...known, config: { ...known.config, insurance: { enabled: false } } });
  expect(payment.fares().total).toBe(62.4);
  expect(insuredOnes()).toEqual(['0', '0', '0']);
  expect(insurance.export()).toEqual({ insurance_included: false });

  info.set(known);
  // With the old terms the earlier choice counts again, and nobody had to be asked.
  expect(payment.fares().total).toBe(113.4);
  await insure();
  expect(payment.fares().total).toBe(62.4);
  expect(insurance.export()).toEqual({ insurance_included: false });
  // What was entered on the way stays.
  expect(travelers.passengers().find(({ record }) => record.passengerId === '2')?.values.birthDate).toBe(
    '1981-06-05',
  );
});

it('tells members from other countries after each card that nothing is insured', async () => {
  const { insurance, present } = checkout({ insurance: { enabled: false } }, { country: 'MX', state: 'JAL' });
  await insurance.explainRestriction();
  expect(present).toHaveBeenCalledOnce();
  expect(insurance.export()).toEqual({ insurance_included: false });
});

it('asks for the address of a card once the terms do', async () => {
  const { info, payment } = checkout({ requireBillingAddress: false });
  await payment.card.choose();
  expect(payment.isValid()).toBe(true);

  const { config, ...rest } = info();
  // The card stays, but it has no street, so hasCard turns false under the new terms.
  info.set({ ...rest, config: { ...config, requireBillingAddress: true } });
  expect(payment.isValid()).toBe(false);
  await payment.card.choose();
  expect(payment.isValid()).toBe(true);
  expect(payment.export()).toMatchObject({ pay: { city: 'Boston' }, billingInfo: { state: 'MA' } });
});

it('pays by card with the address that is asked for, by cash with nothing else, and nothing when it is free', async () => {
  const { info, payment } = checkout();
  // The billing country '00' of the page has become 'US' before any card is entered.
  expect(payment.card.information().address).toMatchObject({ country: 'US', city: 'Boston' });
  expect(payment.isValid()).toBe(false);
  await payment.card.choose();
  expect(payment.isValid()).toBe(true);
  const pay = {
    cc_type: 'visa',
    first_name: 'Ana',
    last_name: 'Diaz',
    cc_number: '4111111111111111',
    month: '07',
    year: '2098',
    security_code: '123',
  };
  const address = {
    address: { 1: '27 Harbour St.' },
    city: 'Boston',
    zip: '02139',
    state: 'MA',
    country: 'US',
  };
  expect(payment.export()).toEqual({
    pay: { ...pay, ...address },
    billingInfo: { state: 'MA' },
    phone: '6175550101',
  });

  const { config, ...rest } = info();
  info.set({ ...rest, config: { ...config, requireBillingAddress: false } });
  // The card still holds the address; the terms alone decide whether it is sent.
  expect(payment.export()).toEqual({ pay, phone: '6175550101' });

  // The Visa number entered before does not fit the accepted cards any more, so without another
  // card cash is the way left.
  info.set({ ...rest, config: { ...config, possiblePaymentMethods: [{ code: 'M' }] } });
  expect(payment.isValid()).toBe(false);
  payment.payCash(true);
  expect(payment.isValid()).toBe(true);
  expect(payment.export()).toEqual({ pay: { cash: true } });

  // The wish for cash is still set, yet a total of 0 ends the export before it is looked at.
  info.set({ ...rest, config, fares: { totalFares: '0.00' } });
  expect(payment.export()).toEqual({});
});

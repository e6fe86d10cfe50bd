/*
 * Checks that a payment gives the right request whichever way it was filled. One card and holder
 * are written as four sources, and a table of expected fields is crossed with them, so that each
 * request form is tried with each source. Further cases fill one payment twice, show it as a
 * stored card, and check when it can pay and what a reset leaves.
 */
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { FlightPayment, PaymentFormValue, PaymentInformation } from './payment-information';

const address = { street: '1 Main St', city: 'Boston', state: 'MA', country: 'US', zipCode: '02110' };

/**
 * Typed by hand: the number has blanks, and originalNumber is empty because no stored card lies
 * behind it.
 */
const typed: PaymentFormValue = {
  ...address,
  paymentSelection: 'cc',
  firstName: 'Ana',
  lastName: 'Silva',
  cardNumber: '4111 1111 1111 1111',
  expiration: '07/29',
  ccv: '123',
  cardType: 'visa',
  saveCard: true,
  isBusiness: false,
  originalNumber: '',
};

/**
 * The expiry has a day, which the payment drops, and there is no ccv, which the payment turns into
 * an empty text. The cast allows fields to be left out.
 */
const stored = {
  token: 'card-1881',
  payment_method_id: 'visa',
  card_number: '1881',
  expiration_date: '2029-07-31',
  first_name: 'Ana',
  last_name: 'Silva',
  address: '1 Main St',
  city: 'Boston',
  state: 'MA',
  country: 'US',
  zip: '02110',
  is_business: '1',
} as StoredCard;

/** What the form gives for a stored card whose number and code it does not show. */
const renewed: PaymentFormValue = {
  ...typed,
  cardNumber: 'card-1881',
  ccv: '',
  saveCard: false,
  isBusiness: true,
  originalNumber: '1881',
};

/**
 * The same card in the section's own field names, with the expiry as YYYY-MM. It has no business
 * flag, so the payment counts as private.
 */
const section: FlightPayment = {
  cardNumber: '4111 1111 1111 1111',
  cardType: 'visa',
  ccv: '123',
  firstName: 'Ana',
  lastName: 'Silva',
  expDate: '2029-07',
  address1: '1 Main St',
  city: 'Boston',
  country: 'US',
  state: 'MA',
  zipCode: '02110',
};

type Fill = (payment: PaymentInformation) => void;

/**
 * The order of the keys matters: it is the order of the values in the lists of `forms`. A new
 * source needs a further value in each list.
 */
const sources: Record<string, Fill> = {
  form: (payment) => payment.applyFormValues(typed),
  'stored card': (payment) => payment.applyCardValues(stored),
  // The second argument says that cardNumber is a token, which the form's value does not tell by
  // itself.
  renewal: (payment) => payment.applyFormValues(renewed, true),
  'flight section': (payment) => payment.applyFlightValues(section),
};

/**
 * Applies the fills in turn to one new payment, so that a later one meets what an earlier one
 * left.
 */
function filledBy(...fills: Fill[]): PaymentInformation {
  const payment = new PaymentInformation();
  fills.forEach((fill) => fill(payment));
  return payment;
}

describe('what is sent', () => {
  const number = '4111111111111111';
  // Only the flight section is sent with the blanks between the groups; the other forms here
  // expect `number`.
  const grouped = '4111 1111 1111 1111';
  const token = 'card-1881';
  const holder = { first_name: 'Ana', last_name: 'Silva' };
  const place = { address: '1 Main St', city: 'Boston', state: 'MA', country: 'US' };

  /** A list holds a value for each of the sources, in their order; any other value is that of all. */
  const forms: Record<string, [send: (payment: PaymentInformation) => object, fields: object]> = {
    'a hotel booking': [
      (payment) => payment.toJson(),
      {
        ...holder,
        ...place,
        zip: '02110',
        cc_type: 'visa',
        cc_number: [number, token, token, number],
        security_code: ['123', '', '', '123'],
        expiration: '07/29',
        expiration_month: '07',
        expiration_year: ['2029', '29', '2029', '29'],
        is_worldpay_token: [false, true, true, false],
        is_business: [false, true, true, false],
        is_paypal_token: false,
        affirm_token: undefined,
        is_affirm_token: false,
        cash: false,
        authorization_id: '',
      },
    ],
    'a purchase of tokens': [
      (payment) => payment.toJsonFlex(),
      {
        ...holder,
        ...place,
        zip: '02110',
        card_type: 'visa',
        card_number: [number, token, token, number],
        ccv: ['123', '', '', '123'],
        expiration: '07/29',
        expiration_month: '07',
        expiration_year: ['2029', '29', '2029', '29'],
        is_worldpay_token: [false, true, true, false],
        is_business: [false, true, true, false],
        is_paypal_token: false,
        cash: false,
        authorization_id: '',
      },
    ],
    'a purchase of a gift card': [
      (payment) => payment.toJsonVirtualGiftCard(),
      {
        ...holder,
        ...place,
        zip_code: '02110',
        email: '',
        cc_type: 'visa',
        cc_number: [undefined, '1881', '1881', undefined],
        token: [number, token, token, number],
        security_code: ['123', '', '', '123'],
        expiration_month: '07',
        expiration_year: '29',
        is_worldpay_token: [false, true, true, false],
        is_paypal_token: false,
      },
    ],
    'the payment section of a flight': [
      (payment) => payment.toJsonFlight(),
      {
        firstName: 'Ana',
        lastName: 'Silva',
        address1: '1 Main St',
        city: 'Boston',
        state: 'MA',
        country: 'US',
        zipCode: '02110',
        ccType: 'visa',
        cardNumber: [grouped, token, token, grouped],
        ccv: ['123', '', '', '123'],
        expDate: '2029-07',
        month: '07',
        year: ['2029', '29', '2029', '29'],
        valid: true,
      },
    ],
    'a card to store': [
      (payment) => payment.toJsonStoredCard(),
      {
        ...holder,
        ...place,
        zip: '02110',
        cc_type: 'visa',
        cc_number: [number, token, token, number],
        ccv: ['123', '', '', '123'],
        expiration_month: '07',
        expiration_year: ['2029', '29', '2029', '29'],
        is_business: [false, true, true, false],
      },
    ],
  };

  // Five forms with four sources make 20 cases.
  const cases = Object.keys(forms).flatMap((form) => Object.keys(sources).map((source) => [form, source]));

  it.each(cases)('for %s, from the %s', (form, source) => {
    const [send, fields] = forms[form];
    // For 'renewal' this is 2, which picks '2029' from the years ['2029', '29', '2029', '29'].
    const column = Object.keys(sources).indexOf(source);
    // Any array counts as one value per source, so a field that is itself a list could not be
    // written here plainly.
    const expected = Object.entries(fields).map(([name, value]) => [
      name,
      Array.isArray(value) ? value[column] : value,
    ]);
    // The strict comparison tells a key that holds undefined from a key that is absent. That is
    // why affirm_token, and cc_number of a gift card, are listed even where they are undefined.
    expect(send(filledBy(sources[source]))).toStrictEqual(Object.fromEntries(expected));
  });

  // The stored card sets the token flag first, so the case shows that paying over time holds it
  // back in the request.
  it('names the way to pay over time, and not the card that was chosen before', () => {
    const payment = filledBy(sources['stored card']);
    payment.isAffirmToken = true;
    payment.setAffirmInformation({ checkout_token: 'paid-later' });
    expect(payment.toJson()).toMatchObject({
      affirm_token: 'paid-later',
      is_affirm_token: true,
      is_worldpay_token: false,
    });
    // Without a result the token is cleared.
    payment.setAffirmInformation();
    expect(payment.toJson().affirm_token).toBeUndefined();
  });
});

// Fills one payment from two sources in a row, in all 16 pairs, a source after itself included.
// The outcome must equal that of the second source alone.
it('keeps nothing of the card before', () => {
  for (const [before, fillBefore] of Object.entries(sources)) {
    for (const [now, fill] of Object.entries(sources)) {
      expect(filledBy(fillBefore, fill), `${now} after ${before}`).toEqual(filledBy(fill));
    }
  }
});

it('shows itself as a stored card', () => {
  // With originalNumber empty, the last four digits come from the typed number.
  expect(filledBy(sources['form']).toCard()).toMatchObject({
    card_number: '1111',
    expiration_date: '2029-07',
    payment_method_id: 'visa',
    zip: '02110',
  });
  // The day is lost on the way: '2029-07-31' is kept as '07/29' and comes back as '2029-07'.
  expect(filledBy(sources['stored card']).toCard()).toMatchObject({
    card_number: '1881',
    expiration_date: '2029-07',
    token: 'card-1881',
  });
});

it('can pay once there is a card, or none is needed', () => {
  expect(new PaymentInformation().isValid()).toBe(false);
  expect(new PaymentInformation({ isCash: true }).isValid()).toBe(true);
  expect(new PaymentInformation({ isPayPalToken: true }).isValid()).toBe(true);
  for (const fill of Object.values(sources)) expect(filledBy(fill).isValid()).toBe(true);

  // An empty expiry leaves month and year empty, and one empty card field is enough to make the
  // payment invalid.
  const undated = filledBy((payment) => payment.applyCardValues({ ...stored, expiration_date: '' }));
  expect(undated.isValid()).toBe(false);
  expect(undated.toCard().expiration_date).toBe('');
});

it('forgets a refused card, but neither its holder nor the address', () => {
  const payment = filledBy(sources['form']);
  payment.resetCard();
  expect(payment.isValid()).toBe(false);
  expect(payment).toMatchObject({ cardNumber: '', ccv: '', firstName: 'Ana', lastName: 'Silva', address });
});

// Guards the default: an explicit false must survive it.
it('asks for a billing address unless it is told otherwise', () => {
  expect(new PaymentInformation().billingAddressRequired).toBe(true);
  expect(new PaymentInformation({ billingAddressRequired: false }).billingAddressRequired).toBe(false);
});

import { FormControl, ValidatorFn } from '@angular/forms';
import { CreditCardHelper } from './credit-card.helper';

const messageOf = (validator: ValidatorFn, value: string | null) =>
  validator(new FormControl(value))?.['customError'] ?? null;

it.each<[type: string, numbers: string[]]>([
  ['amex', ['34', '37', '371449635398431']],
  ['visa', ['4', '4111111111111111']],
  ['mc', ['51', '55']],
  ['disc', ['6011', '622126', '622199', '622200', '622899', '622919', '622925', '644', '649', '65']],
  ['diners', ['30012345678901', '30512345678901', '36123456789012', '38123456789012']],
  ['', ['', '2', '35', '50', '56', '6010', '622125', '622926', '643']],
  ['', ['3612345678901', '361234567890123', '30612345678901']],
])('knows the type "%s" by its first digits', (type, numbers) => {
  expect(numbers.map((number) => CreditCardHelper.getCreditCardType(number).code)).toEqual(
    numbers.map(() => type),
  );
});

describe('a card number', () => {
  const [amex, visa, masterCard, discover] = ['3714 496353 98431', '4111 1111', '5555', '6011'];
  const visaAndMasterCard = [{ code: 'V' }, { code: 'M' }];

  it.each([
    { number: '', available: [], message: null },
    { number: amex, available: [], message: null },
    { number: visa, available: [], message: null },
    { number: masterCard, available: [], message: null },
    { number: discover, available: [], message: 'Discover is not accepted' },
    { number: '2221', available: [], message: 'Invalid card type' },
    { number: visa, available: visaAndMasterCard, message: null },
    { number: amex, available: visaAndMasterCard, message: 'American Express is not accepted' },
    { number: discover, available: [{ code: 'D' }], message: null },
  ])('"$number" where a booking takes $available gets the message: $message', (row) => {
    expect(messageOf(CreditCardHelper.acceptedCard(row.available), row.number)).toBe(row.message);
  });

  it('of American Express pays in no foreign currency', () => {
    const validator = CreditCardHelper.isForeignCurrencyCompatible();
    expect(messageOf(validator, amex)).toBe('payment.invalid_foreign_currency_cc');
    expect(messageOf(validator, visa)).toBeNull();
    expect(['USD', '', undefined, 'EUR'].map(CreditCardHelper.isForeignCurrencyBooking)).toEqual([
      false,
      false,
      false,
      true,
    ]);
  });
});

describe('an expiry date', () => {
  const message = (value: string | null) => messageOf(CreditCardHelper.expireDateValidator(), value);

  afterEach(() => vi.unstubAllEnvs());

  it.each(['Asia/Tokyo', 'America/Los_Angeles'])('lasts to the end of its month in %s', (zone) => {
    vi.stubEnv('TZ', zone);
    expect(Intl.DateTimeFormat().resolvedOptions().timeZone).toBe(zone);
    const answers = () => [
      message('01/27'),
      CreditCardHelper.isExpired({ expiration_date: '2027-01' }),
      CreditCardHelper.isExpired({ expiration_date: '2027-01-31' }),
    ];

    vi.useFakeTimers({ now: new Date(2027, 0, 31, 23, 59) });
    expect(answers()).toEqual([null, false, false]);
    vi.setSystemTime(new Date(2027, 1, 1));
    expect(answers()).toEqual(['Date must be in the future', true, true]);
    expect(message('12/26')).toBe('Date must be in the future');
    expect(message('02/27')).toBeNull();
  });

  it.each(['13/25', '00/25', '07/', '7/29', '', null])('is asked for as MM/YY instead of "%s"', (value) => {
    expect(message(value)).toBe('Date must be formatted "MM/YY"');
  });

  it('that a stored card lacks never passes', () => {
    expect(CreditCardHelper.isExpired({ expiration_date: '' })).toBe(false);
  });
});

/*
 * Shows by example what `masked` replaces with "***" and what it must leave alone: first fields
 * and texts deep inside an object, then card numbers within a sentence, then digits that only
 * resemble a card.
 */
import { masked } from './masked';

// Near misses stand beside the secrets: `password_updated_at` and `is_worldpay_token` keep their
// values, and so does `codes` next to `verificationCode`. A secret that is a number, like
// `cc_number`, becomes the text "***" too.
it('masks secrets wherever they stand, and nothing else', () => {
  // The mask swallows the colon after "abc" as part of the value, but leaves " 401" readable.
  const failure = 'Http failure response for /sso/token-info.json?sso_token=abc: 401';
  expect(
    masked({
      type: '[Login Page] Login',
      credentials: { employee_number: '123', password: 'p', repeat_password: 'p', recaptcha: 'r' },
      user: { access_token: 'a', member: { password_updated_at: '2024-05-01' }, tools: ['listing'] },
      thirdPartyParams: { platform: 'Apple', token: { jwt: 'j', firstName: 'Ana' } },
      payments: [{ cardNumber: '4111 1111', cc_number: 4111, ccv: '123', is_worldpay_token: true }],
      mfa: { verificationCode: '123456', codes: ['UA'] },
      passengers: { 0: { firstName: 'Ana', passportNumberDomestic: 'K1234567' } },
      resetPassword: { h: 'hash', pending: false },
      params: 'skin=583&pin=TA-1-2&mon=-1',
      error: { message: failure, error_description: '4111111111111111 is stored already' },
    }),
  ).toEqual({
    type: '[Login Page] Login',
    credentials: { employee_number: '123', password: '***', repeat_password: '***', recaptcha: '***' },
    user: { access_token: '***', member: { password_updated_at: '2024-05-01' }, tools: ['listing'] },
    thirdPartyParams: { platform: 'Apple', token: { jwt: '***', firstName: 'Ana' } },
    payments: [{ cardNumber: '***', cc_number: '***', ccv: '***', is_worldpay_token: true }],
    mfa: { verificationCode: '***', codes: ['UA'] },
    passengers: { 0: { firstName: 'Ana', passportNumberDomestic: '***' } },
    resetPassword: { h: '***', pending: false },
    params: 'skin=583&pin=***&mon=-1',
    error: { message: failure.replace('abc:', '***'), error_description: '*** is stored already' },
  });
});

// Sixteen digits in fours, fifteen as 4-6-5 and fourteen as 5-4-5; the quotes and words around
// them have to survive.
it.each([
  '4111111111111111',
  '4111 1111 1111 1111',
  '4111-1111-1111-1111',
  '3782 822463 10005',
  '3782-822463-10005',
  '36148 9006 47913',
])('masks the card number %s in a text', (number) => {
  expect(masked(`"${number}" is refused.`)).toBe('"***" is refused.');
});

// Two dates in a row have sixteen digits, as many as a card, so length alone cannot decide.
it.each(['2027-03-28 2027-03-30', '20270328-20270330', '2027 03 28 2027 03 30', '+351 912 345 678'])(
  'takes %s for no card',
  (text) => expect(masked(text)).toBe(text),
);

/*
 * Buys gift cards through the endpoint and reads the outbox to see what was really sold. `buyer`
 * prepares a valid order, and each test changes just the parts it is about. The codes found in the
 * mails are then redeemed by other members, which ties the sale to the credits.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

/** Inês, who buys with her stored Visa unless she changes the order. */
async function buyer() {
  const { access_token: token } = (await logIn('ordinary')).body;
  const { cards } = sandbox.world.payments;
  const { ordinary, paysInEuros } = sandbox.world.account.members.sample;
  // Relies on the order of the sample cards: the first one pays, the second has expired.
  const [visa, expired] = cards.of(ordinary);
  // The route compares `cc_number` with the last digits of the card behind the token, so both must
  // come from the same card.
  const stored = ({ token, card_number: cc_number }: typeof visa) => ({ token, cc_number });
  const billing = {
    ...stored(visa),
    address: '12 Harbor Street',
    city: 'Boston',
    state: 'MA',
    country: 'US',
    zip_code: '02110',
    first_name: 'Inês',
    last_name: 'Moreau',
    email: sandbox.members.ordinary.email,
    cc_type: 'visa',
    security_code: '',
    expiration_month: '07',
    expiration_year: '39',
    is_worldpay_token: true,
    is_paypal_token: false,
  };
  // A typed number travels in `token`, while `cc_number` stays empty.
  const typed = { token: '4111111111111111', cc_number: '', security_code: '123', is_worldpay_token: false };
  // `card` changes single billing fields; `change` is spread last and replaces whole fields of the
  // order.
  const buy = (change: object = {}, card: object = {}) =>
    ask('POST /api/v1/gift_cards/create', {
      token,
      body: {
        count: 1,
        first_name: 'Rui Moreau',
        last_name: '',
        email: 'rui@friends.example',
        message: 'Happy birthday!\nSee you soon',
        amount: '150',
        billing_info: { ...billing, ...card },
        type: '[Profile Actions] Create Virtual Gift Card',
        ...change,
      },
    });
  return { buy, typed, expired: stored(expired), ofAnother: stored(cards.of(paysInEuros)[0]) };
}

/** A receipt and a gift card for each order. */
const mails = () => sandbox.outbox.filter(({ subject }) => subject?.includes('gift card'));

test('a gift card comes by mail, and its code works once, for whoever comes first', async () => {
  const { buy, typed } = await buyer();
  assert.deepEqual((await buy()).body, { success: true });
  // The receipt is sent before the gift card, so the order of the mails tells them apart.
  const [receipt, gift] = mails();
  assert.equal(receipt.to, sandbox.members.ordinary.email);
  assert.match(receipt.text, /150\.00 USD .*1881/);
  assert.equal(gift.to, 'rui@friends.example');
  assert.match(gift.text, /^Happy birthday!\nSee you soon\n/);
  assert.equal(gift.link, `/profile/hotel_credits?cc=${gift.code}`);

  // Gives the outcome and the balance in dollars after it, so that a refusal also shows that
  // nothing was added.
  const redeem = async (name: SampleName, code = gift.code) => {
    const { access_token: token } = (await logIn(name)).body;
    const { body } = await ask('POST /api/v1/credits_promotion_code', { token, body: { code } });
    const { credit } = (await ask('GET /api/v1/members/credits.json', { token })).body;
    return [body.success ?? body.message, credit];
  };
  assert.deepEqual(await redeem('friend'), [true, 150]);
  // A used gift card is spent for everybody: the friend keeps 150 and the buyer 125.
  for (const [name, credit] of [['friend', 150] as const, ['ordinary', 125] as const]) {
    assert.deepEqual(await redeem(name), ['This gift card has been used already.', credit]);
  }

  await buy({ amount: '50', message: '' }, typed);
  const [, , secondReceipt, second] = mails();
  // The space before 50 keeps 150.00 or 250.00 from matching.
  assert.match(secondReceipt.text, / 50\.00 USD .*1111/);
  // The receipt may show the last digits, 1111, but the start of the typed number must not appear
  // in the recorded requests.
  assert.doesNotMatch(JSON.stringify(sandbox.requests), /4111/);
  assert.deepEqual(await redeem('friend', second.code), [true, 200]);
});

test('no gift card is sold for another amount, or without a card that pays', async () => {
  const { buy, typed, expired, ofAnother } = await buyer();
  // Each row spoils one valid order. Wrong fields are named together, as in "count, email", and
  // another member's card counts as no card at all because the route searches those of the buyer.
  const cases: [order: object, card: object, reason: RegExp][] = [
    [{ amount: '5000' }, {}, /amount/],
    [{ amount: 150 }, {}, /amount/],
    [{ count: 2, email: 'rui' }, {}, /count, email/],
    [{}, { token: 'Vq-99-tRk7' }, /no such card/],
    [{}, ofAnother, /no such card/],
    [{}, expired, /has expired/],
    [{}, { cc_number: '4444' }, /cc_number/],
    [{}, { ...typed, token: '4111111111111112' }, /no such card/],
    [{}, { ...typed, expiration_year: '20' }, /has expired/],
    [{ first_name: 'Rui Badcard Moreau' }, {}, /another one/],
  ];
  for (const [order, card, reason] of cases) {
    const { status, body } = await buy(order, card);
    assert.match(body.message, reason);
    assert.ok(status >= 400);
  }
  assert.deepEqual((await buy({ first_name: 'Unsold' })).body, { success: false });
  // Has to come before the lost order below, which does send mails.
  assert.deepEqual(mails(), []);

  await assert.rejects(buy({ first_name: 'Rui Lost' }), /fetch failed/);
  assert.equal(mails().length, 2, 'sold, although nobody was told');
});

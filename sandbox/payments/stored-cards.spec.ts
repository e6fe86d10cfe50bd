/*
 * Tests the wallet of cards through the HTTP routes of a running sandbox. `walletOf` logs a member
 * in and returns functions that carry the access token, so the tests read as what a member does.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { testSandbox } from '../testing/client.ts';

/**
 * One sandbox serves all tests here; `sandbox` itself is needed just to look into its log of
 * requests.
 */
const { sandbox, ask, logIn } = await testSandbox();
const CARDS = '/profile/payment_methods.json';

/**
 * A card that is accepted as it stands, so that a test changes just the fields it is about. The
 * year is counted from today, two ahead, so the card does not expire as time goes by.
 */
const form = {
  address: '4 Quay Road',
  state: 'MA',
  ccv: '123',
  cc_number: '4111111111111111',
  cc_type: 'visa',
  city: 'Boston',
  country: 'US',
  expiration_month: '07',
  expiration_year: String(new Date().getFullYear() + 2),
  first_name: 'Ines',
  is_business: false,
  last_name: 'Moreau',
  zip: '02110',
};

/**
 * The token is fixed at login, so two wallets can be used side by side as two members.
 */
async function walletOf(name: SampleName) {
  const { access_token: token, member } = (await logIn(name)).body;
  return {
    owner: member.orvo_user_id,
    // The boolean becomes the word "true" or "false" in the address, as the route demands.
    cards: async (corporate = true) =>
      (await ask(`GET ${CARDS}?include_business_cards=${corporate}`, { token })).body,
    add: (change = {}) => ask(`POST ${CARDS}`, { token, body: { ...form, ...change } }),
    change: (body: unknown) => ask('PUT /profile/payment_methods/token.json', { token, body }),
    prefer: (card: string) => ask(`PATCH ${CARDS}`, { token, body: { token: card } }),
    // The content type is a parameter because removal must work whatever the request calls its
    // body.
    remove: (card: string, type: string) =>
      ask(`DELETE ${CARDS}`, { token, headers: { 'content-type': type }, body: { token: card } }),
  };
}

test('the ordinary member has one card that is good, an expired one, and an expired corporate one', async () => {
  const { owner, cards } = await walletOf('ordinary');
  const today = new Date().toISOString();
  const [visa, master, corporate, ...others] = await cards();
  // Compares "YYYY-MM" with a full timestamp as text. A card of the current month would be a mere
  // prefix of it and count as smaller, so this asks for a later month.
  assert.deepEqual([visa.card_number, visa.preferred, visa.expiration_date > today], ['1881', '1', true]);
  // Here the timestamp is cut to its month; otherwise a card of the current month would pass as
  // expired.
  assert.deepEqual([master.payment_method_id, master.expiration_date < today.slice(0, 7)], ['mc', true]);
  assert.deepEqual([corporate.is_business, corporate.expiration_date < today.slice(0, 7)], ['1', true]);
  // The corporate card is in the member's wallet but carries another owner's id.
  assert.deepEqual(
    [visa, master, corporate].map(({ idMembers }) => idMembers === owner),
    [true, true, false],
  );
  assert.equal(others.length, 0);
  assert.deepEqual(await cards(false), [visa, master]);
  assert.deepEqual(
    (await (await walletOf('paysInEuros')).cards()).map((card: typeof visa) => card.payment_method_id),
    ['amex'],
  );
});

test('a card is stored once, changed, preferred and removed', async () => {
  // `owner` is taken out for a later comparison; the rest are the functions of the wallet.
  const { owner, ...wallet } = await walletOf('notEnrolled');
  await wallet.add();
  const again = await wallet.add();
  // The same number a second time is refused with 422.
  assert.deepEqual([again.status, /duplicated/.test(again.body.error_description)], [422, true]);
  await wallet.add({ cc_number: '378282246310005', cc_type: 'amex', ccv: '1234', is_business: true });

  const [visa, amex] = await wallet.cards();
  // The first card of an empty wallet becomes the preferred one, and the next does not take that
  // from it.
  assert.deepEqual(
    [visa.card_number, visa.preferred, visa.idMembers, visa.expiration_date],
    ['1111', '1', owner, `${form.expiration_year}-07`],
  );
  assert.deepEqual([amex.is_business, amex.preferred], ['1', '0']);
  assert.match(visa.token, /^[a-z\d-]+$/i);
  // The log of requests must not hold the start of either number that was posted above.
  assert.doesNotMatch(JSON.stringify(sandbox.requests), /4111|378282/);

  // The token stands in for the number too. Only the month differs from the stored card, and the
  // city is added with the first call.
  const renewal = { ...form, token: visa.token, cc_number: visa.token, ccv: '', expiration_month: '12' };
  assert.equal((await wallet.change({ ...renewal, city: 'Salem' })).status, 200);
  assert.match(
    (await wallet.change({ ...renewal, cc_number: '1' })).body.error_description,
    /Invalid payment/,
  );
  // `updated_at` is set apart because the change moves it; with the old value put back, all the
  // rest must match but city and expiry.
  const [{ updated_at, ...renewed }] = await wallet.cards();
  assert.deepEqual(
    { ...renewed, updated_at: visa.updated_at },
    {
      ...visa,
      city: 'Salem',
      expiration_date: `${form.expiration_year}-12`,
    },
  );
  // Not strictly later, as both changes may fall on the same tick of the clock.
  assert.ok(updated_at >= visa.updated_at);

  // Preferring one card takes the mark from the other.
  await wallet.prefer(amex.token);
  assert.deepEqual(
    (await wallet.cards()).map((card: typeof visa) => card.preferred),
    ['0', '1'],
  );
  // Each round removes whichever card is first by then, so two types empty a wallet of two.
  for (const type of ['text/plain', 'application/x-www-form-urlencoded']) {
    const [{ token }] = await wallet.cards();
    assert.equal((await wallet.remove(token, type)).status, 200, type);
  }
  assert.deepEqual(await wallet.cards(), []);
  // The number that was refused as a duplicate above is accepted again.
  assert.equal((await wallet.add()).status, 200, 'a removed card is not stored any more');
  const stranger = await walletOf('partner');
  // The token exists, but in another member's wallet, so the answer is 404.
  assert.equal((await stranger.prefer((await wallet.cards())[0].token)).status, 404);
});

test('what is no card is refused with its reason', async () => {
  const { add, cards } = await walletOf('notEnrolled');
  // The first two pass the check of the fields and fail by check digit and expiry. The others fail
  // at the fields, where the reason names them; the last case expects both faulty fields in one
  // message.
  const cases: [change: Partial<typeof form>, reason: RegExp][] = [
    [{ cc_number: '4111111111111112' }, /Invalid payment details/],
    [{ expiration_year: '2020' }, /Invalid payment details/],
    [{ cc_number: '4111 1111 1111 1111' }, /cc_number/],
    [{ address: ' ' }, /address/],
    [{ cc_type: '', ccv: '' }, /cc_type, .*ccv/],
  ];
  for (const [change, reason] of cases) assert.match((await add(change)).body.error_description, reason);
  // The wallet must be empty when the test begins, so any card found here would come from a
  // refused case.
  assert.deepEqual(await cards(), []);
});

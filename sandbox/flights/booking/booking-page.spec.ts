/*
 * Checks the booking page through requests to a running sandbox, from the login to the page
 * itself. `toBook` takes the shared road: it logs in, searches, chooses a flight and gives back
 * the page along with functions to look again and to apply a program. The tests then compare the
 * terms of odd flights, the sums of prices, the effect of a program and a trip that a company pays
 * for. All of them share one sandbox, but each call of `toBook` makes its own search.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { SampleName } from '../../account/sample-members.ts';
import { testSandbox } from '../../testing/client.ts';
import { roadOf } from '../../testing/flight-search.ts';

const { ask, logIn } = await testSandbox();

/**
 * What is left out falls back to the ordinary member, ticketing, and the route from JFK to LHR.
 */
interface Flight {
  as?: SampleName;
  tool?: string;
  route?: string;
  wishes?: object;
}

/** The booking page of a flight, and what is asked of it. */
async function toBook(
  number: string,
  { as = 'ordinary', tool = 'ticketing', route = 'JFK LHR', wishes }: Flight = {},
) {
  const { access_token: token, account } = (await logIn(as)).body;
  const road = roadOf(ask, token, tool);
  const passengerId = String(account.id);
  // The wishes come last, so they can replace the passenger too.
  const { search_id } = (await road.search({ [route]: 20 }, { passengerId, ...wishes })).body;
  const { redirect } = (await road.choose(search_id, 1, number)).body;
  // The redirect has no query of its own here, so “.json” can follow it directly and the query
  // comes after.
  const look = async (query = '') => (await ask(`GET ${redirect}.json${query}`, { token })).body.locals;
  // Gives the body of a refusal as well, so that the tests can read its `error`. Without an
  // allotment it gives the program up.
  const apply = async (allotment?: string) =>
    (
      await ask(`POST /flights/${tool}/searches/${search_id}/segments/apply_allotment.json`, {
        token,
        body: { allotment },
      })
    ).body;
  // `page` is taken before any program is applied, and stays as the state to compare with.
  return { look, apply, page: (await look()).page_info };
}

/** With the names of its sums, as the app adds them up. */
const totalOf = (fares: Record<string, unknown>) =>
  Object.values(fares).reduce<number>((sum, amount) => sum + Math.round(100 * Number(amount)), 0) / 100;

test('flights to London each ask or offer something else', async () => {
  // What flights without odd terms have; the two payment entries are lengths of lists.
  const tickets = { possiblePaymentMethods: 4, otherPaymentMethods: 1, requireBillingAddress: true };
  for (const [number, expected] of [
    ['NV951', { ...tickets, possiblePaymentMethods: 0 }],
    ['NV952', { ...tickets, possiblePaymentMethods: 1, otherPaymentMethods: undefined }],
    ['NV953', { ...tickets, requireBillingAddress: false }],
    ['NV954', { ...tickets, requirePassport: true }],
  ] as const) {
    const { config, fares } = (await toBook(number)).page;
    assert.ok(totalOf(fares) > 0, number);
    // Lists become their lengths, so that the expected values can be plain numbers.
    const counts = Object.entries(config).map(([name, value]) => [
      name,
      Array.isArray(value) ? value.length : value,
    ]);
    // JSON drops fields that are undefined, so the answer for NV952 lacks this key. Put in first,
    // it gives the comparison something to find, and a real count replaces it for the other
    // flights.
    assert.partialDeepStrictEqual(
      { otherPaymentMethods: undefined, ...Object.fromEntries(counts) },
      expected,
    );
  }

  for (const [number, expected, as] of [
    ['NV961', { listingRequest: true, ticketDisabled: true }],
    ['NV962', { listingDoBRestricted: true }],
    ['NV963', { ticketType: 'P', ticketTypeSelectorDisabled: true, ticketDisabled: false }],
    ['NV964', { ticketType: 'none', ticketTypeSelectorDisabled: false, ticketDisabled: false }],
    ['5Y965', { listingRequest: true }, 'ofCargoAirline'],
  ] as const) {
    // Without a member in the row this is undefined, and `toBook` uses its defaults.
    const wishes = as && { transporting_airline: ['5Y'] };
    const { page } = await toBook(number, { as, tool: 'listing', wishes });
    // Laying the expected fields over the page changes nothing exactly when the page has them
    // already.
    assert.deepEqual({ ...page.config, ...expected }, page.config, number);
    // The contact fields come from the employee's profile, and only with a listing request.
    assert.equal('contactCity' in page.passengers[0], 'listingRequest' in expected, number);
  }
});

test('the parts of a price make up what the search has shown, in the currency of the airline', async () => {
  // The third row is the first in pesos: 62.4 × 20 = 1248. Insurance is offered in dollars only,
  // even for a fare of 0.
  for (const [number, as, total, insurance] of [
    ['NV1284', 'ordinary', 62.4, true],
    ['NV1288', 'ordinary', 0, true],
    ['NV1284', 'paysInPesos', 1248, false],
  ] as const) {
    const { fares, config } = (await toBook(number, { as, route: 'LIS JFK' })).page;
    assert.equal(totalOf(fares), total);
    assert.equal(config.insurance.enabled, insurance);
  }
});

test('a program makes the fare smaller until it is given up, and needs passes', async () => {
  const { page, look, apply } = await toBook('NV1284', { route: 'LIS JFK' });
  // The fourth program has a confirmed discount, so it is not offered to a search without one.
  assert.deepEqual(
    page.allotments.allotmentsProgram.map(({ description }: { description: string }) => description),
    ['Annual Passes', 'Employee Sales', 'Confirmed Tickets'],
  );
  assert.equal(page.allotmentsApplied, undefined);

  const { redirect } = await apply('1');
  const applied = (await look(redirect.slice(redirect.indexOf('?')))).page_info;
  assert.equal(applied.allotmentsApplied.allotmentId, '1');
  assert.ok(redirect.endsWith(`=${applied.allotmentsApplied.allotmentSelected}`));
  assert.deepEqual(applied.allotmentDetailsSelected, { allotmentName: 'Annual Passes', allotmentsUsed: 1 });
  // The discount of 0.5 halves the fare and leaves taxes and fees alone.
  assert.equal(applied.fares.tfc, page.fares.tfc);
  assert.equal(Number(applied.fares.totalFares), Number(page.fares.totalFares) / 2);

  // Both of its passes are used, so it has 0 left for the 1 needed.
  assert.match((await apply('3')).error, /enough passes/);
  assert.match((await apply('4')).error, /not for these flights/);
  assert.deepEqual((await look()).page_info, applied, 'a refusal changes nothing');
  assert.match((await apply()).redirect, /allotment_selected=$/);
  assert.deepEqual((await look()).page_info, page);
});

test('a company pays for its business, in the currency of the airline that flies', async () => {
  const { access_token: token, account } = (await logIn('onBusiness')).body;
  const road = roadOf(ask, token, 'cobus');
  const wishes = { passengerId: String(account.id), transporting_airline: 'NV' };
  const { search_id } = (await road.search({ 'LIS JFK': 16, 'JFK LIS': 20 }, wishes)).body;
  await road.choose(search_id, 1, 'NV1284', 'Y-PS');
  // The trip has two ways, and only the choice of the last one gives the redirect that is
  // followed.
  const { redirect } = (await road.choose(search_id, 2, 'NV1289', 'Y-PS')).body;
  const { form_config, page_info } = (await ask(`GET ${redirect}.json`, { token })).body.locals;
  assert.equal(form_config.authorizationInfo.transportingAirlineDefault, 'nv');
  assert.equal(page_info.config.showPaymentInfo, false);
  assert.equal(page_info.config.insurance.enabled, false);
  assert.equal(totalOf(page_info.fares), 0);
});

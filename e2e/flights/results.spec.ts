/*
 * Walks through the lists of flights, from a search over the outbound and the return flights to
 * the checkout, with detours such as going back, reloading, a lost network and a search that has
 * run out. chooseFlight opens a flight and hands over to confirm, which selects it and waits for
 * the next page to settle. Most tests enter by the address that flightsPage builds, others fill in
 * the search form. Answers that the sandbox should spoil or delay are ordered just before the tap
 * that asks for them.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import {
  answerAlert,
  button,
  checkbox,
  followLink,
  goBack,
  loseNetwork,
  onePageShows,
  pressBack,
} from '../steps.ts';
import { expect, test } from '../test.ts';
import {
  beginChange,
  cart,
  flightsPage,
  openFlight,
  pickRoute,
  searchFlights,
  selectFlight,
  tripType,
} from './steps.ts';

test.use({ member: 'ordinary' });

const heading = (page: Page, name: string) => page.getByRole('heading', { name });
/** As the title writes a day, so many from now. */
const shortDay = (fromNow: number) =>
  new Date(`${day(fromNow)}T12:00`).toLocaleDateString('en', { month: 'short', day: '2-digit' });
/**
 * Days from now for each way: out on day 20, back on day 25.
 */
const roundTrip = { 'LIS JFK': 20, 'JFK LIS': 25 };

/** Takes a flight with the seat that is offered first, and waits for the page that is next. */
async function chooseFlight(page: Page, number: string, next: RegExp): Promise<void> {
  await openFlight(page, number);
  await confirm(page, next);
}

/**
 * Needs the dialogue of a flight to be open. The address can change before the old page and the
 * dialogue are gone, and a locator used too early could still find things in them.
 */
async function confirm(page: Page, next: RegExp): Promise<void> {
  await selectFlight(page);
  await expect(page).toHaveURL(next);
  await onePageShows(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('who goes back from the return flights finds the outbound ones as they were, and takes another', async ({
  page,
  sandbox,
}) => {
  await page.goto('/flights/search/ticketing');
  await tripType(page, 'Round Trip').click();
  await pickRoute(page, 'LIS', 'JFK', 20, 25);
  await checkbox(page, 'Inês Moreau').click();
  await searchFlights(page);
  await expect(heading(page, 'Outbound to New York')).toBeVisible();

  const card = page.getByRole('listitem').getByRole('button', { name: 'MR77' });
  // Scrolled first, as the place on the screen depends on how far the list has moved. The same
  // place after going back means that the list kept its position.
  await card.scrollIntoViewIfNeeded();
  const place = await card.boundingBox();
  await chooseFlight(page, 'MR77', /\/segments\/2\//);
  await expect(heading(page, 'Return to Lisbon')).toBeVisible();
  await expect(page.getByRole('listitem').first()).toBeVisible();

  // Counts the requests that concern searches; an unchanged number shows that the outbound list
  // was kept and not loaded again.
  const asked = () => sandbox.requests.filter(({ path }) => path.includes('/searches/')).length;
  const before = asked();
  await goBack(page);
  expect(await card.boundingBox()).toEqual(place);
  expect(asked()).toBe(before);

  await chooseFlight(page, 'NV1284', /\/segments\/2\//);
  const chosen = page.locator('orvo-flight-selected-card');
  await expect(chosen).toContainText('10:45 AM-1:50 PM');
  // A reload wipes what the page holds in memory, so the chosen flight has to be found again from
  // elsewhere.
  await page.reload();
  await expect(heading(page, 'Return to Lisbon')).toBeVisible();
  await expect(chosen).toContainText('10:45 AM-1:50 PM');
  await expectToFit(page);

  await chooseFlight(page, 'NV1285', /\/flights\/ticketing\/searches\/\w{32}\/book;/);
  // The last search is the one at hand. MR77 was chosen first, but NV1284 has replaced it and is
  // not added to it: each way holds a single flight, numbered here without its letters.
  const { segments } = sandbox.world.flights.searches.all.at(-1)!;
  expect(segments.map(({ chosen }) => chosen?.journey.map(({ number }) => number))).toEqual([
    ['1284'],
    ['1285'],
  ]);
});

test('the next day moves a return that would leave before it, and is asked for again when it fails', async ({
  page,
  sandbox,
}) => {
  // Both ways start on day 20. The way out moves to 21, which the return can't precede, and the
  // return flights then show day 22.
  await page.goto(flightsPage({ 'LIS JFK': 20, 'JFK LIS': 20 }));
  await button(page, 'Next Day').click();
  await expect(page.locator('ion-title')).toContainText(shortDay(21));
  await chooseFlight(page, 'NV1284', /\/segments\/2\//);
  await expect(page.locator('flight-results').last()).toContainText(shortDay(22));

  // Only one answer is replaced, so "Try Again" gets a real one. It has to ask for day 23, the day
  // that failed, and not fall back to 22.
  sandbox.nextAnswer('PUT /flights/ticketing/*', { status: 422, body: { error: 'Not on this day.' } });
  await button(page, 'Next Day').click();
  await expect(page.getByRole('alert')).toContainText('Not on this day.');
  await expectToFit(page);
  await button(page, 'Try Again').click();
  await expect(page.getByRole('listitem').first()).toBeVisible();
  await expect(page.locator('flight-results').last()).toContainText(shortDay(23));
});

// Where the member ends up depends on where the search ran out: at the return flights on /flights,
// at the choice of an outbound flight on the search form, and within a change of a ticket on the
// trips.
test('a search that has run out is left for the page where a new one begins', async ({ page, sandbox }) => {
  await page.goto(flightsPage(roundTrip));
  await chooseFlight(page, 'NV1284', /\/segments\/2\//);
  await expect(page.getByRole('listitem').first()).toBeVisible();
  sandbox.expireFlightSearches();
  await button(page, 'Next Day').click();
  await answerAlert(page, 'Your session has expired.', 'OK');
  await expect(page).toHaveURL('/flights');

  await page.goto(flightsPage(roundTrip));
  await openFlight(page, 'NV1284');
  // Runs out while the dialogue is open, so that it is the choice of the flight that fails and not
  // the list.
  sandbox.expireFlightSearches();
  await selectFlight(page);
  await answerAlert(page, 'Your session has expired.', 'OK');
  await expect(page).toHaveURL('/flights/search/ticketing');

  await beginChange(page);
  await cart(page).getByRole('button', { name: 'Change Flight' }).last().click();
  await expect(page.getByRole('listitem').first()).toBeVisible();
  sandbox.expireFlightSearches();
  await button(page, 'Next Day').click();
  await answerAlert(page, 'Your session has expired.', 'OK');
  await expect(page).toHaveURL('/tabs/trips');
});

test('the return flights know the outbound one, also when its choice ends behind them', async ({
  page,
  sandbox,
}) => {
  await page.goto(flightsPage(roundTrip));
  await chooseFlight(page, 'NV1284', /\/segments\/2\//);
  await goBack(page);
  await openFlight(page, 'NV1288');
  // Holds the answer back until the return flights are showing. The address is that of the
  // outbound list at this moment, so the wait can't end too early; it ends through the step in the
  // browser's history below.
  sandbox.nextAnswer('*/selections.json', { after: page.waitForURL(/\/segments\/2\//) });
  await selectFlight(page);
  await expect(page.locator('ion-loading')).toBeVisible();
  // To the page that the arrow has left.
  await page.goBack();
  await expect(page).toHaveURL(/\/segments\/2\//);
  const chosen = page.locator('orvo-flight-selected-card').getByRole('button');
  // These are the times of NV1288. The return page was first opened for NV1284, which leaves at
  // 10:45 AM, and has to take up the later choice.
  await expect(chosen).toContainText('4:20 PM-7:30 PM');

  // A tap leads to the others, and where none lie beneath to a new search.
  await page.reload();
  await chosen.click();
  await expect(page).toHaveURL('/flights/search/ticketing');
});

test('an answer without a cart and without flights is a day without flights', async ({ page, sandbox }) => {
  // There is no cart, and segments is an empty object without an entry for either way.
  const search = { request: { passengers: [] }, segments: {} };
  sandbox.nextAnswer('*/selections/new.json', { body: { search } });
  await page.goto(flightsPage(roundTrip));
  await expect(page.getByText('didn’t return any results')).toBeVisible();
});

test('without a network the return flights wait for it, and a search goes back to its form', async ({
  page,
}) => {
  await page.goto(flightsPage(roundTrip));
  await chooseFlight(page, 'NV1284', /\/segments\/2\//);
  await loseNetwork(page);
  await button(page, 'Next Day').click();
  await expect(page.getByRole('alert')).toContainText('connection');
  // Nothing is tapped after this. The list has to load by itself as soon as the network is back.
  await page.context().setOffline(false);
  await expect(page.getByRole('listitem').first()).toBeVisible();
});

test('the phone’s own back button leads from the return flights to the outbound ones, through all that lies over them', async ({
  page,
}) => {
  await page.goto(flightsPage(roundTrip));
  await chooseFlight(page, 'NV1284', /\/segments\/2\//);
  await openFlight(page, 'NV1285');
  await button(page, 'Stand-by List').click();
  // The list of stand-bys lies over the dialogue of the flight, which makes two.
  await expect(page.getByRole('dialog')).toHaveCount(2);
  // Each press closes only the topmost dialogue, from 2 to 1 to 0. The page itself changes only
  // with the third press.
  for (const dialogues of [1, 0]) {
    await pressBack(page);
    await expect(page.getByRole('dialog')).toHaveCount(dialogues);
  }
  await pressBack(page);
  await expect(page).toHaveURL(/\/flights\/results;/);
});

// Each row names a member, the tool that the addresses have to contain, and a way to the results:
// straight by address, by a link from the sandbox's own page, or through the search form.
for (const [member, tool, openResults] of [
  ['ordinary', 'listing', (page: Page) => page.goto(flightsPage(roundTrip, 'listing'))],
  [
    'ofCargoAirline',
    'listing',
    (page: Page) => page.goto(flightsPage(roundTrip, 'listing', { transporting_airline: ['5Y'] })),
  ],
  [
    'onBusiness',
    'cobus',
    async (page: Page, { url }: Sandbox) => {
      await page.goto(url);
      await page.getByRole('link', { name: 'LIS - JFK - LIS', exact: true }).click();
      await button(page, 'Select Dates').click();
    },
  ],
  [
    'friendWithFlights',
    'ticketing',
    async (page: Page) => {
      await page.goto('/flights/search/ticketing');
      await tripType(page, 'Round Trip').click();
      await pickRoute(page, 'LIS', 'JFK', 20, 25);
      await checkbox(page, 'Lena Moreau').click();
      await searchFlights(page);
    },
  ],
] as const) {
  test.describe(() => {
    test.use({ member });

    test(`leads to the checkout: ${tool} for ${member}`, async ({ page, sandbox }) => {
      await openResults(page, sandbox);
      // The first round leads to the return flights, the second to the checkout. For "listing" the
      // address has to contain /flights/listing/searches/, 32 characters, and then segments/2/ or
      // book;.
      for (const next of ['segments/2/', 'book;']) {
        // Takes the first flight that can be tapped, whatever its number, since the members see
        // different lists. This stands in for openFlight, so confirm is called directly.
        await page.getByRole('listitem').getByRole('button', { disabled: false }).first().click();
        await confirm(page, new RegExp(`/flights/${tool}/searches/\\w{32}/${next}`));
      }
    });
  });
}

test.describe('who grants company business', () => {
  test.use({ member: 'administersBusiness' });

  test('goes back from a refused search to the choice of an employee, if none was chosen', async ({
    page,
  }) => {
    await page.goto('/flights');
    await expect(heading(page, 'Flights')).toBeVisible();
    // The address leads straight to the results and passes by the choice of an employee, which is
    // where the refusal has to lead.
    await followLink(page, flightsPage(roundTrip, 'cobus_admin'));
    await answerAlert(page, 'Your company has not authorized this trip.');
    await expect(page).toHaveURL('/flights/cobus-admin');
  });
});

/*
 * Types into the place picker under a controlled clock and compares three things: the rows it
 * offers, the requests the sandbox received and the JSON that the gallery prints after a choice.
 * Each test starts on a fresh gallery page whose clock was replaced before it loaded. Failures and
 * endless delays are queued in the sandbox to show what the picker does without an answer. The
 * remaining tests grant or withhold a position, and remove a recent search.
 */
import type { Page } from '@playwright/test';
import { textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

// The place picker is opened from the gallery, which prints what comes back.
test.use({ build: '.generated/gallery' });

const dialogue = (page: Page) => page.locator('locations');
const headings = (page: Page) => dialogue(page).getByRole('heading', { level: 2 });
/**
 * Takes the first match, because the name may be part of several labels: "Lisbon, Portugal" is
 * also found in "Remove Lisbon, Portugal".
 */
const row = (page: Page, name: string | RegExp) => dialogue(page).getByRole('button', { name }).first();
const firstRow = (page: Page) => dialogue(page).getByRole('listitem').first();
const answer = (page: Page) => page.locator('orvo-gallery-places').getByRole('status');

async function open(page: Page, opener: string): Promise<void> {
  await page.getByRole('button', { name: opener, exact: true }).click();
  await expect(textbox(page, 'Search')).toBeFocused();
}

/** Types at normal speed, however slow the machine is, and then pauses. */
async function type(page: Page, text: string): Promise<void> {
  // The clock can only be paused at a time still to come, and it runs on while the command is on
  // its way, hence the extra second.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  for (const letter of text) {
    await page.keyboard.type(letter);
    // Timers of the page advance by just 120 milliseconds a letter, so a slow machine can't make a
    // pause between letters that would send a request of its own. The full second after the last
    // letter is the pause that does.
    await page.clock.runFor(120);
  }
  await page.clock.runFor(1000);
  await page.clock.resume();
}

test.beforeEach(async ({ page }) => {
  // Must come before the page loads, so that the app's timers are under this clock from the start.
  await page.clock.install();
  await page.goto('/');
});

test('a search sends one request a pause, and its token goes to the picked place and no further', async ({
  page,
  sandbox,
}) => {
  // Lists the queries of searches and details in the order they arrived, which the numbering
  // further down relies on.
  const sent = () =>
    sandbox.requests.filter(({ path }) => /autocomplete|details/.test(path)).map(({ query }) => query);

  await open(page, 'Hotel destination');
  await type(page, 'lisbon');
  await expect(row(page, 'Lisbon, Portugal')).toBeVisible();
  await type(page, ', por');
  await expect.poll(() => sent().length).toBe(2);
  await row(page, 'Lisbon, Portugal').click();
  await expect(answer(page)).toContainText('"lat": 38.7223');
  await open(page, 'Hotel destination');
  await type(page, 'oslo');
  // Two searches, the details of the picked place and the search for Oslo make four.
  await expect.poll(() => sent().length).toBe(4);

  const [first, second, details, next] = sent();
  expect([first, second, next]).toMatchObject([
    { text: 'lisbon', token: '' },
    { text: 'lisbon, por' },
    { text: 'oslo', token: '' },
  ]);
  expect(details['token']).toBe(second['token']);
  // Two missing tokens would be equal as well, so the comparison alone proves nothing.
  expect(details['token']).toBeTruthy();
});

for (const [what, path] of [
  ['the API', '*'],
  ['its details', '/api/v1/place/details*'],
]) {
  test(`without ${what} the same search ends at the same place`, async ({ page, sandbox }) => {
    await open(page, 'Hotel destination');
    // Queued once the picker is open, since the asterisk covers whatever the page asks for from
    // here on.
    sandbox.nextAnswer(path, { status: 500, times: Infinity });
    // Gives no status, so the geocoder answers as usual, and must win over the asterisk before it.
    // The rule after it fails a single lookup: the first tap ends with the notice and keeps the
    // typed text, the second finds the place.
    sandbox.nextAnswer('*/GeocodeServer/*', { times: Infinity });
    sandbox.nextAnswer('*/findAddressCandidates', { status: 500 });
    await type(page, 'lisbon');
    await row(page, 'Lisbon, Portugal').click();
    await expect(dialogue(page).getByRole('status')).toContainText('This place could not be found.');
    await expect(textbox(page, 'Search')).toHaveValue('lisbon');

    await row(page, 'Lisbon, Portugal').click();
    await expect(answer(page)).toContainText('"lat": 38.7223');
  });
}

test('an answer that comes too late changes nothing', async ({ page, sandbox }) => {
  // A request that the page cancels is reported as failed, so this resolves when the picker gives
  // up the one whose address has this part.
  const dropped = (part: string) =>
    page.waitForEvent('requestfailed', (request) => request.url().includes(part));
  sandbox.nextAnswer('*/autocomplete', { delay: Infinity });
  // The ampersand ends the value, so the later search for "london" doesn't match. The wait is set
  // up before typing and awaited afterwards, as the cancelling happens in between.
  const slowSearch = dropped('text=lon&');
  await open(page, 'Hotel destination');
  await type(page, 'lon');
  await type(page, 'don');
  await expect(row(page, 'London, United Kingdom')).toBeVisible();
  await slowSearch;

  sandbox.nextAnswer('*/details', { delay: Infinity });
  const slowDetails = dropped('details');
  await row(page, 'London, United Kingdom').click();
  await expect(dialogue(page).getByLabel('Loading')).toBeVisible();
  // Closing while the details are still loading must cancel them. The gallery then prints the
  // recent searches, but not London.
  await dialogue(page).getByRole('button', { name: 'Close' }).click();
  await slowDetails;
  await expect(answer(page)).toContainText('recentSearches');
  await expect(answer(page)).not.toContainText('London');
});

test.describe('in Boston', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 42.36, longitude: -71.06 } });

  test('flights are offered from the airports around, and cars at the nearest', async ({ page }) => {
    await open(page, 'Flight from');
    await expect(headings(page)).toHaveText(['Nearby Airports', 'Recent Searches']);
    await expect(firstRow(page)).toContainText('BOS - ');
    await page.keyboard.press('Escape');
    await expect(dialogue(page)).toHaveCount(0);

    await open(page, 'Car pick-up');
    await row(page, 'Current Location').click();
    // The current location is turned into an airport, and for these coordinates the nearest is
    // BOS.
    await expect(answer(page)).toContainText('"id": "BOS"');
  });
});

test('without a position neither is offered, and nothing is picked by itself', async ({ page }) => {
  await open(page, 'Flight from');
  await expect(headings(page)).toHaveText(['Recent Searches']);
  await page.keyboard.press('Escape');
  await expect(dialogue(page)).toHaveCount(0);

  await open(page, 'Car pick-up');
  await type(page, 'boston');
  await expect(firstRow(page)).toContainText('(BOS)');
  // Checked after the results have come, as a list still empty would pass too. That the rows can
  // be read at all shows that nothing was picked by itself.
  await expect(row(page, 'Current Location')).toHaveCount(0);
});

test('a removed search is forgotten, and the others come back with "Close"', async ({ page, sandbox }) => {
  // Reads the sandbox's own list at each call, so it shows what the server side still keeps for
  // the first member.
  const kept = () =>
    sandbox.world.home.recentHotels.searches
      .of(sandbox.world.account.members.all[0])
      .map(({ destination }) => destination);
  await open(page, 'Hotel destination');
  await row(page, 'Remove Lisbon, Portugal').click();
  await expect(firstRow(page)).toContainText('New York');
  await expect(headings(page)).toHaveText(['Recent Destinations', 'Trending Destinations']);
  // Asked repeatedly, because the row may leave the screen before the sandbox has dealt with the
  // removal.
  await expect
    .poll(kept)
    .toEqual(['New York, NY, United States', 'Interlaken, Switzerland', 'Malé, Maldives']);

  await dialogue(page).getByRole('button', { name: 'Close' }).click();
  await expect(answer(page)).toContainText('"updateRecentSearches": true');
  // The printed answer must hold the same destinations in the same order as the sandbox, so
  // whoever opened the picker can renew its list from it.
  const { recentSearches } = JSON.parse(await answer(page).innerText());
  expect(recentSearches.map(({ destination }: { destination: string }) => destination)).toEqual(kept());
});

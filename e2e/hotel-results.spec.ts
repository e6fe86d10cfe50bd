/*
 * Drives the hotel results in a browser against a sandbox whose settings, answers and members are
 * changed by the tests before the page asks for them. `link` writes the address of a search,
 * `filter` tells when the list is complete, `cards` reads it, and `searches` reads back what the
 * app has asked for. The sandbox setting `stream_mobile` at '0' moves the search from the stream
 * to the paged address, which the prepared answers for `SEARCH` need. The last tests change the
 * member's language first and then store the session themselves.
 */
import type { Page } from '@playwright/test';
import { day } from '../sandbox/core/days.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { barriers } from './barriers.ts';
import { answerAlert, followLink, textbox } from './steps.ts';
import { storeSession } from './stored-session.ts';
import { expect, test } from './test.ts';

const lisbon = { destination: 'Lisbon', latitude: '38.7223', longitude: '-9.1393' };
const oslo = { destination: 'Oslo', latitude: '59.9139', longitude: '10.7522' };
const stay = { checkinIso: day(30), checkoutIso: day(34) };
const SEARCH = 'GET /api/v3/hotels.json';

/**
 * Fields become parameters after semicolons: a destination 'New York' with rooms '2' gives
 * `/hotels/search;destination=New%20York;rooms=2`. Replacing afterwards cannot damage a value,
 * because URLSearchParams has already written a real plus as %2B and a real ampersand as %26.
 */
const link = (fields: Record<string, string>) =>
  `/hotels/search;${new URLSearchParams(fields).toString().replaceAll('+', '%20').replaceAll('&', ';')}`;
const cards = (page: Page) => page.locator('orvo-hotel-card');
const filter = (page: Page) => page.getByRole('button', { name: 'Filter', exact: true });
const title = (page: Page) => page.getByRole('heading', { level: 1 });
/**
 * The ending fits both the streamed and the paged address, so the two ways of searching are
 * counted together.
 */
const searches = (sandbox: Sandbox) => sandbox.requests.filter(({ path }) => path.endsWith('/hotels.json'));

/** Names and prices of the first cards of the complete list. */
async function firstCards(page: Page): Promise<string[]> {
  // `evaluateAll` does not wait for anything, so without this line it could read an empty or
  // half-filled list.
  await expect(filter(page)).toBeVisible();
  return cards(page).evaluateAll((all) => all.slice(0, 3).map(({ textContent }) => textContent ?? ''));
}

test.describe(() => {
  test.use({ member: 'ordinary' });

  test('a search finds the same hotels by stream, after a reload and by page', async ({ page, sandbox }) => {
    // A bar parts the rooms and a comma adds a child's age: '2|2,5' is two adults, then two adults
    // with a child of five.
    await page.goto(link({ ...lisbon, ...stay, rooms: '2', 'guests[]': '2|2,5' }));
    const streamed = await firstCards(page);
    expect(streamed[0]).toContain('Casa do Miradouro');
    await page.reload();
    expect(await firstCards(page)).toEqual(streamed);
    sandbox.world.core.configuration.app['stream_mobile'] = '0';
    await page.reload();
    expect(await firstCards(page)).toEqual(streamed);
    // The fourth piece of the path tells the ways apart: '/api/v3/hotels.json' splits into '',
    // 'api', 'v3' and 'hotels.json'.
    const asked = searches(sandbox).map(({ path, query }) => [path.split('/')[3], query['guests[]']]);
    expect(asked).toEqual([
      ['stream', ['2', '2,5']],
      ['stream', ['2', '2,5']],
      ['hotels.json', ['2', '2,5']],
    ]);
  });

  test('no list shows the hotels of an older search, however slow the answers are', async ({
    page,
    sandbox,
  }) => {
    sandbox.world.core.configuration.app['stream_mobile'] = '0';
    // Works only from a search for Lisbon, since the form's button carries the name of the present
    // place. Choosing a place brings up a calendar, which has to be closed before the form can be
    // sent.
    const changeTo = async (place: string) => {
      await title(page).getByRole('button').click();
      const form = page.locator('modify-search');
      await form.getByRole('button', { name: 'Lisbon' }).click();
      await textbox(page, 'Search').fill(place);
      await page.locator('locations').getByRole('button', { name: place }).first().click();
      await page
        .locator('orvo-calendar-demand-modal, orvo-calendar-modal')
        .getByRole('button', { name: 'Close' })
        .click();
      await form.getByRole('button', { name: 'Update Search' }).click();
      await expect(form).toHaveCount(0);
    };
    sandbox.nextAnswer(SEARCH, { delay: 6000 });
    // The listener has to stand before the page opens, and is awaited only after the change to
    // Oslo. The event fires when the browser gives up the slow request, so the last check runs
    // once Lisbon can no longer arrive.
    const dropped = page.waitForEvent('requestfailed', (request) =>
      /hotels\.json.*destination=Lisbon/.test(request.url()),
    );
    await page.goto(link({ ...lisbon, ...stay }));
    await changeTo('Oslo');
    await expect(title(page)).toContainText('Oslo');
    await dropped;
    await expect(cards(page).first()).toContainText('Oslo');
  });

  test('a link with nonsense in every field, or to no place, leaves a page that works', async ({
    page,
    sandbox,
  }) => {
    const names = [
      'latitude',
      'longitude',
      'checkin',
      'checkoutIso',
      'guests[]',
      'rooms',
      'page',
      'perPage',
      'currency',
    ];
    const filters = [
      'priceRangeLower',
      'neighborhoods',
      'starRatings',
      'reviewRatings',
      'toArray',
      '__proto__',
      'update',
    ];
    // `Object.fromEntries` makes `__proto__` an ordinary property of its own, and spreading keeps
    // it so; it therefore reaches the link like the other names.
    const nonsense = Object.fromEntries([...names, ...filters].map((name) => [name, '-1000000000']));
    await page.goto(link({ ...nonsense, destination: 'Nowhereland' }));
    await expect(page.getByRole('button', { name: 'Update Search' })).toBeVisible();
    expect(searches(sandbox)).toEqual([]);
    // Later spreads win: the place, both coordinates and `checkoutIso` become valid, while the
    // guests, rooms, page and filters keep their nonsense.
    await followLink(page, link({ ...nonsense, ...lisbon, ...stay }));
    await expect(filter(page).last()).toBeVisible();
  });

  test('a failed search says so, and leads to another one', async ({ page, sandbox }) => {
    sandbox.world.core.configuration.app['stream_mobile'] = '0';
    sandbox.nextAnswer(SEARCH, { status: 500 });
    await page.goto(link({ ...oslo, ...stay }));
    await answerAlert(page, 'something went wrong', 'Ok');
    // The first button opens the form and the second, inside it, sends the search again. The
    // prepared failure is used up by then.
    await page.getByRole('button', { name: 'Update Search' }).click();
    await page.locator('modify-search').getByRole('button', { name: 'Update Search' }).click();
    await expect(filter(page)).toBeVisible();
  });
});

for (const lang of ['es', 'fr', 'ru']) {
  test(`a link with past days offers others, and the hotel opens for them: ${lang}`, async ({
    page,
    context,
    sandbox,
  }) => {
    sandbox.world.account.members.sample.ordinary.record.member.lang = lang;
    await storeSession(context, sandbox, 'ordinary');
    await page.goto('/hotels/search/Lisbon?checkin_date=2024-05-01&checkout_date=2024-05-04&guests=%5B2%5D');
    // Found by its elements and not by its label, which differs with the language.
    await page.locator('dates-in-past ion-footer ion-button').click();
    await cards(page).first().getByRole('heading').click();
    // The length of the stay is kept: 1 to 4 May is three nights, and so is day 3 to day 6.
    await expect(page).toHaveURL(new RegExp(`/hotels/details;checkin=${day(3)};checkout=${day(6)};`));
    for (const { query } of searches(sandbox)) {
      expect(query).toMatchObject({ checkin: day(3), checkout: day(6), 'guests[]': '2' });
    }
  });
}

test('the results fit a small phone in Russian, and keep nobody out', async ({ page, context, sandbox }) => {
  sandbox.world.account.members.sample.ordinary.record.member.lang = 'ru';
  await storeSession(context, sandbox, 'ordinary');
  await page.setViewportSize({ width: 320, height: 640 });
  // Each link comes with the element that shows its page is ready, so that an empty result is
  // measured as well as a full one.
  for (const [fields, ready] of [
    [{ ...lisbon, ...stay, keyword: 'Zzz' }, 'orvo-hotel-card'],
    [{ destination: 'Nowhereland', starRatings: '5' }, 'no-content'],
  ] as const) {
    await page.goto(link(fields));
    await expect(page.locator(ready).first()).toBeVisible();
    expect(await barriers(page)).toEqual([]);
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBeLessThanOrEqual(320);
  }
});

/*
 * Covers the list of hotels that a search gives, from an address or from the form. The app can
 * search in two ways, by stream or page by page, and the setting stream_mobile chooses between
 * them; tests that delay or refuse an answer switch to pages first, because the pattern they use
 * names that request. Most then look at the cards on the screen, and some also at the searches
 * that the sandbox has recorded.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { followLink, loseNetwork, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelResults, hotelSearches, hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

/**
 * Matches the search by page and not the stream. Used without stream_mobile at '0', it would leave
 * the app's search untouched.
 */
const SEARCH = 'GET /api/v3/hotels.json';

const cards = (page: Page) => page.locator('orvo-hotel-card');
const filter = (page: Page) => page.getByRole('button', { name: 'Filter', exact: true });
const title = (page: Page) => page.getByRole('heading', { level: 1 });

/** Names and prices of the first cards of the complete list. */
async function firstCards(page: Page): Promise<string[]> {
  // The filter button is the sign that the list is complete. evaluateAll does not wait for
  // anything, so without this line it could read too few cards.
  await expect(filter(page)).toBeVisible();
  return cards(page).evaluateAll((all) => all.slice(0, 3).map(({ textContent }) => textContent ?? ''));
}

test('a search finds the same hotels by stream, after a reload and by page', async ({ page, sandbox }) => {
  // The bar divides the rooms: '2|2,5' reaches the server as '2' for the first room and '2,5' for
  // the second, as the recorded queries below show.
  await page.goto(hotelsIn('Lisbon', { rooms: 2, 'guests[]': '2|2,5' }));
  const streamed = await firstCards(page);
  expect(streamed[0]).toContain('Casa do Miradouro');
  await page.reload();
  expect(await firstCards(page)).toEqual(streamed);
  sandbox.world.core.configuration.app['stream_mobile'] = '0';
  await page.reload();
  expect(await firstCards(page)).toEqual(streamed);
  // The path begins with a slash, so the first part is empty: /api/v3/hotels.json splits into '',
  // 'api', 'v3' and 'hotels.json', and index 3 tells the two kinds of search apart.
  const asked = hotelSearches(sandbox).map(({ path, query }) => [path.split('/')[3], query['guests[]']]);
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
  // Holds back one answer, the one for Lisbon. The later search for Oslo is answered as usual.
  sandbox.nextAnswer(SEARCH, { delay: Infinity });
  // The event is not repeated for late listeners, so waiting has to begin before the page opens.
  // It is awaited further down, where the search for Lisbon must have been given up.
  const dropped = page.waitForEvent('requestfailed', (request) =>
    /hotels\.json.*destination=Lisbon/.test(request.url()),
  );
  await page.goto(hotelsIn('Lisbon'));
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
  // fromEntries makes '__proto__' a key like the others, where an assignment would set the
  // prototype and the name would be missing from the link.
  const nonsense = Object.fromEntries([...names, ...filters].map((name) => [name, '-1000000000']));
  await page.goto(hotelResults({ ...nonsense, destination: 'Nowhereland' }));
  await expect(page.getByRole('button', { name: 'Update Search' })).toBeVisible();
  // With no place to search near, the form is offered and no request goes out.
  expect(hotelSearches(sandbox)).toEqual([]);
  await followLink(page, hotelsIn('Lisbon', nonsense));
  await expect(filter(page).last()).toBeVisible();
});

test.describe(() => {
  // The first change of pages also comes without a network, and glides.
  test.use({ contextOptions: { reducedMotion: 'no-preference' } });

  test('a search without a network says so, and comes with the network', async ({ page, context }) => {
    await page.goto('/hotels');
    await loseNetwork(page);
    await followLink(page, hotelsIn('Oslo'));
    const results = page.locator('orvo-hotel-results');
    await expect(results).toContainText('Internet connection failure');
    await results.getByRole('button', { name: 'Try Again' }).click();
    await expect(results).toContainText('Internet connection failure');
    // Nothing is tapped after this: the return of the network alone has to start the search again.
    await context.setOffline(false);
    await expect(cards(page).first()).toContainText('Oslo');
  });
});

test('a refused search says why, and can be tried again from the list and the map', async ({
  page,
  sandbox,
}) => {
  const tryAgain = page.getByRole('button', { name: 'Try Again' });
  sandbox.world.core.configuration.app['stream_mobile'] = '0';
  sandbox.nextAnswer(SEARCH, { status: 500 });
  await page.goto(hotelsIn('Oslo'));
  await expect(page.locator('orvo-hotel-results')).toContainText('told to refuse');
  await tryAgain.click();
  await expect(filter(page)).toBeVisible();

  // The list has already come, so this refusal is for the search that the map makes on its own.
  // Its button must work like the one in the list.
  sandbox.nextAnswer(SEARCH, { status: 500 });
  await page.getByRole('button', { name: 'Map' }).click();
  await tryAgain.click();
  await expect(tryAgain).toHaveCount(0);
  await expect(page.locator('map-view-v2 li').first()).toBeVisible();
});

for (const lang of ['es', 'fr', 'ru']) {
  test.describe(() => {
    test.use({ lang });

    test(`a link with past days offers others, and the hotel opens for them: ${lang}`, async ({
      page,
      sandbox,
    }) => {
      await page.goto(
        '/hotels/search/Lisbon?checkin_date=2024-05-01&checkout_date=2024-05-04&guests=%5B2%5D',
      );
      await page.locator('dates-in-past ion-footer ion-button').click();
      await cards(page).first().getByRole('heading').click();
      // The link's stay from the 1st to the 4th has three nights, and so does the one from day 3
      // to day 6. Both the address of the hotel and the searches must carry the new days.
      await expect(page).toHaveURL(new RegExp(`/hotels/details;checkin=${day(3)};checkout=${day(6)};`));
      for (const { query } of hotelSearches(sandbox)) {
        expect(query).toMatchObject({ checkin: day(3), checkout: day(6), 'guests[]': '2' });
      }
    });
  });
}

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the results fit a small phone, and keep nobody out', async ({ page }) => {
    // Two states of the page have to fit: a list with cards, and the notice that stands there
    // instead when nothing was found.
    for (const [address, content] of [
      [hotelsIn('Lisbon', { keyword: 'Zzz' }), 'orvo-hotel-card'],
      [hotelResults({ destination: 'Nowhereland', starRatings: 5 }), 'no-content'],
    ]) {
      await page.goto(address);
      await expect(page.locator(content).first()).toBeVisible();
      await expectToFit(page);
    }
  });
});

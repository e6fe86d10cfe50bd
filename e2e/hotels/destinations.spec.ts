/*
 * Checks the two lists of destinations: where their cards lead, how they recover from a failed
 * answer and whether they fit a small phone. `lists` holds what is expected of each path, and two
 * of the tests go through it. Where a card leads is judged twice, by the hotels on the page and by
 * the last search that the sandbox recorded.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { catalogue } from '../../sandbox/hotels/catalogue.ts';
import { expectToFit } from '../barriers.ts';
import { followLink } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelSearches } from './steps.ts';

const lists = {
  '/hotels/all-inclusive': {
    heading: 'All-Inclusive Resorts',
    place: 'Cancún, Mexico',
    isAllInclusive: true,
  },
  '/hotels/recommended-destinations': {
    heading: 'Recommended Destinations',
    place: 'Lisbon, Portugal',
    isAllInclusive: false,
  },
};
const card = (page: Page, place: string) =>
  page.locator('orvo-hotel-destination-card').getByRole('button', { name: place });

test.use({ member: 'ordinary' });

for (const [path, { heading, place, isAllInclusive }] of Object.entries(lists)) {
  test(`${heading} lead to hotels from a Thursday to a Sunday`, async ({ page, sandbox }) => {
    await page.goto(path);
    await expect(page.getByRole('heading', { level: 1 })).toHaveText(heading);
    await card(page, place).click();

    const hotels = page.locator('orvo-hotel-card h2');
    await expect(hotels.first()).toBeVisible();
    const names = await hotels.allTextContents();
    // A heading may hold more than the name, so the catalogue is searched for names contained in
    // it.
    const found = catalogue.filter(({ name }) => names.some((shown) => shown.includes(name)));
    // Needed because `every` is true of an empty list, which would let the first case pass without
    // a single hotel.
    expect(found.length).toBeGreaterThan(0);
    // For the recommended destinations this asks only that at least one hotel is not
    // all-inclusive.
    expect(found.every(({ allInclusive }) => allInclusive)).toBe(isAllInclusive);

    const { query } = hotelSearches(sandbox).at(-1)!;
    const [checkin, checkout] = [query['checkin'], query['checkout']].map((day) => dayjs(String(day)));
    // `day()` counts from Sunday as 0, so 4 is a Thursday, and three days later is a Sunday.
    expect([checkin.day(), checkout.diff(checkin, 'day')]).toEqual([4, 3]);
  });
}

test('a list that fails offers another try, and one left early takes its overlay along', async ({
  page,
  sandbox,
}) => {
  sandbox.nextAnswer('GET /api/v1/hotels/all_inclusives.json', { status: 500 });
  await page.goto('/tabs/home');
  const home = page.getByRole('heading', { name: 'Search' });
  await expect(home).toBeVisible();
  // Reached from the home page by a link, so that going back has somewhere to lead.
  await followLink(page, '/hotels/all-inclusive');
  const retry = page.getByRole('button', { name: 'Try Again' });
  await expect(retry).toBeVisible();
  // Slow enough for the overlay to be still up when the member leaves. It must then go with the
  // page and not stay until the answer comes.
  sandbox.nextAnswer('GET /api/v1/hotels/all_inclusives.json', { delay: 5000 });
  await retry.click();
  await expect(page.locator('ion-loading')).toBeVisible();
  await page.goBack();
  await expect(home).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the lists fit a small phone, and keep nobody out', async ({ page }) => {
    for (const [path, { place }] of Object.entries(lists)) {
      await page.goto(path);
      // The cards have to be there before the page is measured.
      await expect(card(page, place)).toBeVisible();
      await expectToFit(page);
    }
  });
});

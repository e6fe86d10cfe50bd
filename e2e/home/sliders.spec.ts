/*
 * Covers the rows of cards on the home tab: recent searches, hotels viewed and deals. The tests
 * follow a card to its page and compare the days and guests that arrive, let the deals fail once,
 * and move through the cards by keys and arrows. Each row is found by its exact heading, so the
 * heading must be given in the language of the test.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { hotelPage, hotelSearches, hotelsIn } from '../hotels/steps.ts';
import { followLink, showHomeAgain } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

/** A row of the home tab by its heading. */
const row = (page: Page, heading: string) =>
  page.locator('destinations-slides, orvo-explore-deals-slider').filter({
    has: page.getByRole('heading', { name: heading, exact: true }),
  });

test.use({ member: 'ordinary' });

test.describe(() => {
  // In June Auckland is 12 hours ahead of UTC, so midnight on 8 June there is still 7 June in UTC.
  // A day that went through UTC on its way would come back one too early.
  test.use({ lang: 'es', timezoneId: 'Pacific/Auckland' });

  test('a search and a hotel east of Greenwich come back with their days, rooms and guests', async ({
    page,
    sandbox,
  }) => {
    // The bar separates the rooms: the API gets '2,5|1' as the two entries '2,5' and '1'.
    const stay = { 'guests[]': '2,5|1', rooms: 2 };
    await page.goto(hotelsIn('Rome', stay));
    await expect(page.locator('orvo-hotel-card').first()).toBeVisible();
    await followLink(page, hotelPage('Hotel Ribeira Nova', stay));
    await expect(page.locator('hotel-details h2').first()).toHaveText('Hotel Ribeira Nova');

    await page.goto('/tabs/home');
    const search = row(page, 'Búsquedas recientes').getByRole('button', { name: 'Rome jun 8 - jun 12' });
    // Counted before the click, so the number is also the index of the search that the click
    // sends: after 1 earlier search, it is found at index 1.
    const searched = hotelSearches(sandbox).length;
    await search.click();
    await expect(page).toHaveURL(/checkinIso=2099-06-08;checkoutIso=2099-06-12/);
    await expect(page.locator('orvo-hotel-card').first()).toBeVisible();
    expect(hotelSearches(sandbox)[searched].query).toMatchObject({
      checkin: '2099-06-08',
      checkout: '2099-06-12',
      'guests[]': ['2,5', '1'],
    });

    await page.goBack();
    const view = row(page, 'Vistos recientemente').getByRole('button');
    await expect(view.first()).toHaveText(/Hotel Ribeira Nova\s+jun 8 - jun 12/);
    await view.first().click();
    // Encoded, guests[]=2,5|1 reads guests%5B%5D=2,5%7C1. Other parameters may stand between the
    // guests and the days.
    await expect(page).toHaveURL(/guests%5B%5D=2,5%7C1;.*checkin=2099-06-08;checkout=2099-06-12;rooms=2/);
  });
});

test('deals that failed come at the next showing, and lead to hotels', async ({ page, sandbox }) => {
  sandbox.nextAnswer('GET /api/v1/hotels/deal_destinations.json', { status: 500 });
  await page.goto('/tabs/home');
  const deals = row(page, 'Explore Deals');
  await expect(deals).toBeVisible();
  // Once the searches have their cards, the home tab has had time for its answers, so the empty
  // row of deals below says more than that it is early.
  await expect(row(page, 'Recent Searches').getByRole('button').first()).toBeVisible();
  await expect(deals.getByRole('button')).toHaveCount(0);
  await showHomeAgain(page);

  const europe = deals.getByRole('button', { name: 'Europe' });
  const dialogue = page.getByRole('dialog', { name: 'Explore Deals' });
  await europe.click();
  await expect(dialogue).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  // The first dialogue must be gone before the second click, which shows that a region can be
  // opened again after closing.
  await expect(dialogue).toHaveCount(0);
  await europe.click();
  await page
    .locator('orvo-hotel-explore-deals')
    .getByRole('button', { name: /^Lisbon 60/ })
    .click();
  await expect(page.locator('orvo-hotel-card').first()).toContainText('Lisbon');
});

test('keys, and a mouse in a wide window, get at every card', async ({ page, sandbox }) => {
  await page.goto('/tabs/home');
  const searches = row(page, 'Recent Searches');
  const cards = searches.locator('.text-on-picture');
  await cards.first().focus();
  await page.keyboard.press('Tab');
  await expect(cards.nth(1)).toBeFocused();
  // Focus alone isn't enough: the row has to scroll along with it. The ratio of 0.9 allows for a
  // slightly clipped edge.
  await expect(cards.nth(1)).toBeInViewport({ ratio: 0.9 });

  await page.setViewportSize({ width: 1280, height: 800 });
  // The move by Tab has left the start of the row, so there is a way back. At the first card that
  // button disappears.
  await searches.locator('.previous').click();
  await expect(cards.first()).toBeInViewport({ ratio: 0.9 });
  await expect(searches.locator('.previous')).toHaveCount(0);
  await searches.locator('.next').click();
  await expect(cards.nth(3)).toBeInViewport({ ratio: 0.9 });

  const { account, home } = sandbox.world;
  const { ordinary } = account.members.sample;
  const [search] = home.recentHotels.searches.of(ordinary);
  // A copy with another destination counts as a search of its own and makes the row one card
  // longer while the app is running.
  home.recentHotels.searches.remember(ordinary, { ...search, destination: 'Sintra' });
  await showHomeAgain(page);
  await expect(cards).toHaveCount(5);
  await searches.hover();
  // The way forward has to reach the new last card, not the end that the row had before.
  await searches.locator('.next').click();
  await expect(cards.nth(4)).toBeInViewport({ ratio: 0.9 });
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the rows and a region fit a small phone, and keep nobody out', async ({ page }) => {
    await page.goto('/tabs/home');
    const region = row(page, 'Выгодные предложения').getByRole('button').first();
    await region.scrollIntoViewIfNeeded();
    await expectToFit(page, page.locator('orvo-explore-deals-slider'));
    await region.click();
    // The buttons of the region are awaited first, or an empty dialogue would be measured.
    await expect(page.locator('orvo-hotel-explore-deals button').first()).toBeVisible();
    await expectToFit(page);
  });
});

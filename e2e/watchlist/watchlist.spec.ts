/*
 * Tests the watchlist tab with its two lists, flights and hotels: removing, refreshing, leaving
 * while it loads, opening by a link, and showing it to other kinds of member. The sandbox delays
 * or refuses chosen answers, and the tests watch the overlay, the skeletons and the cards
 * meanwhile. The locators at the top take the page as an argument, so every test shares them
 * without sharing state.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { hotelsIn } from '../hotels/steps.ts';
import { logIn, openLink, pressBack, pullDown, signOut } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const segment = (page: Page, name: string) => page.locator('ion-segment-button', { hasText: name });
const hotels = (page: Page) => page.locator('hotel-watchlist');
const flights = (page: Page) => page.locator('flight-watchlist');
/**
 * Both kinds count together, so the same check serves either list.
 */
const skeletons = (page: Page) => page.locator('watchlist-skeleton, hotel-watchlist-skeleton');
const overlay = (page: Page) => page.locator('ion-loading');

test.describe('an ordinary member', () => {
  test.use({ member: 'ordinary' });

  test('takes off the one stay that no longer matters', async ({ page, sandbox }) => {
    await page.goto(hotelsIn('Lisbon'));
    const pill = page.getByRole('button', { name: 'Watchlist, Casa do Miradouro' });
    await pill.click();
    await expect(pill).toHaveAttribute('aria-pressed', 'true');

    await page.goto('/tabs/watchlist;tab=hotels');
    const watched = hotels(page).filter({ hasText: 'Casa do Miradouro' });
    await expect(watched).toContainText('Mon, Jun 08 - Fri, Jun 12');
    // The results take the member's credits off.
    await expect(watched).toContainText('$118');
    // The overlay has to be seen first. Waiting only for its absence would pass before it has even
    // come up.
    const overlayPasses = async () => {
      await expect(overlay(page)).toContainText('Removing...');
      await expect(overlay(page)).toHaveCount(0);
    };
    await watched.getByRole('button', { name: 'Delete' }).click();
    await overlayPasses();
    await expect(watched).toHaveCount(0);

    const atOneHotel = hotels(page).filter({ hasText: 'Hotel Sol y Palma' });
    // The text of the second card at this hotel is kept, to prove later that the right one of the
    // two was removed.
    const [, other] = await atOneHotel.allTextContents();
    const removals: string[] = [];
    // Counts what the browser really sends, which the cards alone would not tell.
    page.on('request', (request) => request.method() === 'DELETE' && removals.push(request.url()));
    // The first removal is refused and the second succeeds. The delay of 800 ms keeps the overlay
    // up long enough to be seen, and lets the second click of each pair come while the first is
    // being handled.
    for (const fault of [{ status: 422 }, {}]) {
      sandbox.nextAnswer('DELETE /api/v1/hotels/watchers/*', { delay: 800, ...fault });
      await atOneHotel.first().getByRole('button', { name: 'Delete' }).dblclick();
      await overlayPasses();
    }
    // Two rounds with a double click each are four clicks, but only one request may go out per
    // round.
    expect(removals).toHaveLength(2);
    await expect(atOneHotel).toHaveText([other]);
    // The reload shows that the sandbox removed the same stay as the page did.
    await page.reload();
    await expect(atOneHotel).toHaveText([other]);

    await page.goto(hotelsIn('Lisbon'));
    await expect(pill).toHaveAttribute('aria-pressed', 'false');
  });

  test('pulls for news, and keeps both lists whatever comes', async ({ page, sandbox }) => {
    await page.goto('/tabs/watchlist');
    // A refusal by the server, a network that fails and a good answer all have to end with the
    // same number of cards.
    for (const [name, cards, count, fault] of [
      ['Flights', flights(page), 4, { status: 500 }],
      ['Hotels', hotels(page), 5, { unreachable: true }],
      ['Hotels', hotels(page), 5, {}],
    ] as const) {
      await segment(page, name).click();
      await expect(cards).toHaveCount(count);
      // This expectation is started but not awaited, and the sandbox holds its answer until it is
      // met. So the skeletons are sure to be seen, and there is no delay to guess.
      const after = expect(skeletons(page)).toHaveCount(3);
      sandbox.nextAnswer(`GET /api/v1/${name.toLowerCase()}/watchers.json`, { after, ...fault });
      await pullDown(page);
      await after;
      // A pull has its own sign of progress, so the overlay must not come up as well.
      await expect(overlay(page)).toHaveCount(0);
      await expect(skeletons(page)).toHaveCount(0);
      await expect(page.locator('.refresher-active')).toHaveCount(0);
      await expect(cards).toHaveCount(count);
    }

    // Each list is found where it was left.
    await hotels(page).last().scrollIntoViewIfNeeded();
    await segment(page, 'Flights').click();
    await expect(flights(page).first()).toBeInViewport();
    await segment(page, 'Hotels').click();
    await expect(hotels(page).last()).toBeInViewport();
  });

  test('can leave while the lists are still loading', async ({ page, sandbox }) => {
    const begin = async () => {
      // This answer never comes, so the overlay can only go because the member leaves.
      sandbox.nextAnswer('GET /api/v1/flights/watchers.json', { delay: Infinity });
      await page.getByRole('tab', { name: 'Watchlist' }).click();
      await expect(overlay(page)).toContainText('Loading...');
    };
    await page.goto('/tabs/trips');
    await begin();
    await openLink(page, sandbox, '/profile');
    await expect(page).toHaveURL(/\/tabs\/profile/);
    // A trial click checks that nothing covers the button, such as an overlay left behind, without
    // pressing it.
    await page.getByText('Call Support').click({ trial: true });
    await begin();
    // The first press takes only the overlay away, and the second leaves the tab.
    await pressBack(page);
    await expect(overlay(page)).toHaveCount(0);
    await pressBack(page);
    await expect(page).toHaveURL(/\/tabs\/home/);
    await page.locator('orvo-home-menu button', { hasText: 'Flights' }).click();
    await expect(page.getByRole('heading', { level: 1, name: 'Flights' })).toBeVisible();
  });

  test('opens the stays by a link, and leaves none to who follows', async ({ page, sandbox }) => {
    // The link is opened while the app is not running yet, and the app has to follow it when it
    // starts on the next goto.
    await page.goto('about:blank');
    await openLink(page, sandbox, '/watchlist?tab=hotels');
    await page.goto('/');
    await expect(hotels(page)).toHaveCount(5);
    await expect(page.getByRole('tab', { name: 'Watchlist' })).toHaveAttribute('aria-selected', 'true');
    await page.getByRole('tab', { name: 'Profile' }).click();
    await signOut(page);

    await page.getByRole('button', { name: 'Log In' }).click();
    await page.getByRole('button', { name: 'Email or Employee' }).click();
    await logIn(page, sandbox.members.partner);
    await page.getByRole('tab', { name: 'Watchlist' }).click();
    // The partner starts with the flights: the link's choice of hotels ended with the first
    // member's session, and so did the five hotels.
    await expect(page.getByText("You're not watching any flights")).toBeVisible();
    await segment(page, 'Hotels').click();
    await expect(page.getByText("You're not watching any hotels")).toBeVisible();
  });
});

test.describe('a friend without flights', () => {
  test.use({ member: 'friend' });

  test('has hotels alone, and nobody asks for flights', async ({ page, sandbox }) => {
    await page.goto('/tabs/watchlist');
    await expect(page.getByText("You're not watching any hotels")).toBeVisible();
    // A list as the expected text also fixes the number of buttons, so a second segment would fail
    // here.
    await expect(page.locator('ion-segment-button')).toHaveText(['Hotels']);
    // The sandbox's record includes what the app asked for while starting, so a request made in
    // the background would show too.
    expect(sandbox.requests.filter(({ path }) => path.includes('/flights/'))).toEqual([]);
    await expectToFit(page);
  });
});

test.describe('on a small phone in Russian', () => {
  test.use({ member: 'ordinary', ...smallPhoneInRussian });

  test('both lists have room', async ({ page }) => {
    await page.goto('/tabs/watchlist');
    await expect(flights(page)).toHaveCount(4);
    await flights(page).first().getByRole('button', { name: 'Обновить' }).click();
    await expect(flights(page).first()).toContainText('из 264');
    await expect(flights(page).first()).toContainText('несколько секунд назад');
    await expectToFit(page);
    await segment(page, 'Отели').click();
    await expect(hotels(page)).toHaveCount(5);
    await expectToFit(page);
  });
});

/*
 * Plays the home tab against a sandbox whose answers the tests can delay, break or cut off, for an
 * ordinary member, a restricted one, and one who logs in after another on the same phone. The list
 * of entries is the yardstick for the menu: compared as an array, it demands just these buttons in
 * this order. Faults are set with nextAnswer before the step that sends the requests, and those
 * without an end stay until answerAsUsual. Checks that something is absent come after a wait for
 * something that must be there, so that they don't pass on an empty page.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { watchLayoutShift } from '../layout-shift.ts';
import { followLink, goBack, logIn, openLogin, signOut } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

/**
 * The same words serve as button names and, except for Hotels, as the level 1 heading of the page
 * behind, so a renamed entry has to match in both places.
 */
const entries = ['Flights', 'Hotels', 'Cars', 'Cruises', 'Check Loads', 'Flex'];

/** Their search begins with the question where to go. */
async function leaveHotels(page: Page): Promise<void> {
  // The question lies over the search page. Waiting for the heading beneath makes sure that the
  // step back starts from there.
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('heading', { name: 'Search Hotels' })).toBeVisible();
  await goBack(page);
}

test.describe('an ordinary member', () => {
  test.use({ member: 'ordinary' });

  test('finds the menu at once after a restart, whatever becomes of the answers', async ({
    page,
    sandbox,
  }) => {
    // This matches the buttons of the panel and of the header bar alike, so six texts also mean
    // that only one of the two is shown.
    const menu = page.locator('orvo-home-menu button');
    const expectAnswers = async () => {
      await expect(page.getByText('$125')).toBeVisible();
      await expect(page.getByText('Hotel Ribeira Nova')).toBeVisible();
      await expect(page.getByRole('heading', { name: 'Recent Searches' })).toBeVisible();
    };
    // The first visit gets its answers. The reloads below get none and still expect the same
    // credits, hotel and searches, so these must come from what the browser has kept.
    await page.goto('/');
    await expect(menu).toHaveText(entries);
    await expectAnswers();

    // An answer that never comes, an error, and no connection at all: the app may handle each on a
    // different path.
    for (const fault of [{ delay: Infinity }, { status: 500 }, { unreachable: true }]) {
      sandbox.nextAnswer('*', { ...fault, times: Infinity });
      await page.reload();
      await expect(page.getByRole('tab', { name: 'Search' })).toBeVisible();
      // From then on, sooner than anybody gives up waiting for an answer.
      await expect(menu).toHaveText(entries, { timeout: 4500 });
      await expectAnswers();
      await menu.filter({ hasText: 'Hotels' }).click();
      await leaveHotels(page);
      await expect(menu).toHaveText(entries);
      // The fault has no end of its own, so it is lifted before the next one is set.
      sandbox.answerAsUsual();
    }
  });

  test('sees nothing move away when the first answers come one by one, and waits for none', async ({
    page,
    sandbox,
  }) => {
    // The watch starts before the page loads, or the first shifts would be missed.
    const shift = await watchLayoutShift(page);
    // The answers come apart, so each has its own chance to push something away. The credits take
    // a hundred times as long as the searches: a page that waited for them would fail the checks
    // below.
    const delays = {
      '/api/v2/abandon_hotel_card.json': 400,
      '/api/v1/recent_*': 800,
      '/api/v1/members/credits.json': 80_000,
    };
    for (const [path, delay] of Object.entries(delays)) {
      sandbox.nextAnswer(`GET ${path}`, { delay, times: Infinity });
    }
    await page.goto('/');
    for (const text of ['Hotel Ribeira Nova', 'Recent Searches', 'Explore Deals']) {
      await expect(page.getByText(text).first()).toBeVisible();
    }
    // Read only after all three texts stand, so that the shifts they caused are in the sum.
    expect(await shift.sum()).toBeLessThan(0.05);
  });

  test('goes to each line of business and back, also from the header bar', async ({ page }) => {
    await page.goto('/');
    const scroller = page.locator('orvo-home > ion-content').locator('.inner-scroll');
    const bar = page.locator('orvo-home-menu.bar');
    // The panel has to go first, because the bar appears only after the scrolling at the end of
    // its round. In the second round each return must find the page still scrolled, or there is no
    // bar to click.
    for (const place of [page.locator('orvo-home-menu.panel'), bar]) {
      for (const entry of entries) {
        await place.getByRole('button', { name: entry }).click();
        if (entry === 'Hotels') {
          await leaveHotels(page);
        } else {
          await expect(page.getByRole('heading', { level: 1, name: entry })).toBeVisible();
          await goBack(page);
        }
        await expect(page).toHaveURL(/\/tabs\/home$/);
      }
      // Both sides of the threshold: at 199 pixels there is no bar, at 200 there is.
      await scroller.evaluate((element) => element.scrollTo(0, 199));
      await expect(bar).toHaveCount(0);
      await scroller.evaluate((element) => element.scrollTo(0, 200));
      await expect(bar).toBeVisible();
    }
  });

  test.describe(() => {
    test.use(smallPhoneInRussian);

    test('has room for everything on a small phone in Russian', async ({ page }) => {
      await page.goto('/');
      // The Russian label shows that the translation has arrived. Measured earlier, the page might
      // still hold other texts.
      await expect(page.getByRole('button', { name: 'Загрузка рейсов' })).toBeVisible();
      await expectToFit(page);
    });
  });
});

test('who follows on a phone sees nothing of the member before', async ({ page, sandbox }) => {
  const menu = page.locator('orvo-home-menu button');
  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  await expect(menu).toHaveText(entries);
  await expect(page.getByText('Hotel Ribeira Nova')).toBeVisible();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signOut(page);

  // Nothing that comes can cover what is left.
  sandbox.nextAnswer('/api/v1/members/credits.json', { delay: Infinity });
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
  await logIn(page, sandbox.members.partner);
  // The partner has no Flex, so the full list would betray the menu of the member before.
  await expect(menu).toHaveText(['Flights', 'Hotels', 'Cars', 'Cruises', 'Check Loads']);
  for (const trace of ['$125', 'Hotel Ribeira Nova', 'Recent Searches', 'Recently Viewed']) {
    await expect(page.getByText(trace)).toHaveCount(0);
  }
});

test.describe('a restricted member', () => {
  test.use({ member: 'restricted' });

  test('learns why the account is closed, and keeps the flights', async ({ page }) => {
    // They may not invite: as the first page, that tab leads home.
    await page.goto('/tabs/invite');
    await expect(page).toHaveURL(/\/tabs\/home$/);
    await expect(page.locator('fraud-alert')).toContainText("Don't worry you're still able to book flights.");
    await expect(page.getByText('Error Code: 572')).toBeVisible();
    await expect(page.getByText('Credits Available')).toHaveCount(0);
    await expectToFit(page);

    // The same address once more, this time by a link while home is already open.
    await followLink(page, '/tabs/invite');
    await expect(page).toHaveURL(/\/tabs\/home$/);
    await page.getByRole('button', { name: 'Flights' }).click();
    await expect(page.getByRole('heading', { name: 'Flights' })).toBeVisible();
  });
});

/*
 * Takes the CMS, the cruise engine or the network away from the cruises page and checks what still
 * works, and what returns once they answer again. Failures are set on route patterns through the
 * sandbox before the visit or choice that must meet them, and hold until the sandbox is told to
 * answer as usual. Searches and payments open in a second window, whose content shows whether the
 * choices got there. The last test is about the way back instead, from the header as well as from
 * the phone's or browser's own button.
 */
import type { Page } from '@playwright/test';
import { button, followLink, goBack, loseNetwork, onePageShows, pressBack } from '../steps.ts';
import { expect, test } from '../test.ts';
import { cards, pick } from './steps.ts';

const CMS = 'GET /outside/cms-us/*';
const ENGINE = 'GET /outside/cruises/csa/*';

const openSearch = (page: Page) => button(page, 'Search All Cruises').click();

/** What the tap opens beside the app. */
async function siteBehind(page: Page, name: string): Promise<Page> {
  // The wait has to begin before the click. Begun after it, it could miss a window that opens at
  // once, and would then run into its timeout.
  const site = page.waitForEvent('popup');
  await button(page, name).click();
  return site;
}

test.use({ member: 'ordinary' });

test('without the CMS one still searches, and all that it holds comes later', async ({ page, sandbox }) => {
  // Without an end to it, no repeated request can get through before answerAsUsual, so the search
  // below has to work with the CMS still down.
  sandbox.nextAnswer(CMS, { status: 503, times: Infinity });
  await page.goto('/cruises');
  await expect(button(page, 'Try Again')).toBeVisible();
  await expect(page.getByText('Oops, Sorry')).toHaveCount(0);
  await openSearch(page);
  await pick(page, 'Region', 'Mediterranean');
  const results = await siteBehind(page, 'Search');
  await expect(results.getByText('Mediterranean')).toBeVisible();

  sandbox.answerAsUsual();
  await button(page, 'Try Again').click();
  await expect(cards(page).first()).toContainText('Calder Ocean Line');
  await expect(button(page, 'Family')).toBeVisible();
  const form = await siteBehind(page, 'Make a Payment');
  await expect(form).toHaveURL(/\?agency=orvo&skin=583$/);
});

test('without the engine the deals stand, and the search has its options once it answers', async ({
  page,
  sandbox,
}) => {
  sandbox.nextAnswer(ENGINE, { unreachable: true, times: Infinity });
  await page.goto('/cruises');
  await expect(cards(page).first()).toBeVisible();
  await openSearch(page);
  // The form is already open when the engine recovers. The options must reach it without a reload.
  sandbox.answerAsUsual();
  await pick(page, 'Region', 'Mediterranean');

  sandbox.nextAnswer(ENGINE, { status: 500, times: Infinity });
  await pick(page, 'Cruise Line', 'Calder Ocean Line');
  await pick(page, 'Duration', '6-9 Nights');
  const results = await siteBehind(page, 'Search');
  for (const choice of ['Mediterranean', 'Calder Ocean Line', '6-9 Nights'])
    await expect(results.getByText(choice)).toBeVisible();
});

test('without a network the page says so, and all of it comes by itself later', async ({ page, context }) => {
  await page.goto('/tabs/home');
  // The app has to be running by now: a page.goto without a network would fail by itself.
  await loseNetwork(page);
  await followLink(page, '/cruises');
  await expect(button(page, 'Try Again')).toBeVisible();
  // Nobody taps Try Again from here on.
  await context.setOffline(false);
  await expect(cards(page).first()).toContainText('Calder Ocean Line');
  await expect(button(page, 'Family')).toBeVisible();
  await expect(button(page, 'Make a Payment')).toBeVisible();
  await openSearch(page);
  await pick(page, 'Region', 'Mediterranean');
});

test('deals come at once where the CMS has answered nothing to earlier visits', async ({ page, sandbox }) => {
  await page.goto('/tabs/home');
  sandbox.nextAnswer(CMS, { delay: Infinity, times: Infinity });
  for (let visits = 0; visits < 2; visits++) {
    // Going back before the request has left would make a visit that never asked. Both requests
    // stay without an answer.
    await Promise.all([page.waitForRequest(/\/cms-us\//), button(page, 'Cruises').click()]);
    await goBack(page);
  }
  sandbox.answerAsUsual();
  await button(page, 'Cruises').click();
  await expect(cards(page).first()).toBeVisible();
});

test('both ways back lead home, whatever page came before', async ({ page }) => {
  await page.goto('/cars/internal');
  await followLink(page, '/cruises');
  await onePageShows(page);
  await goBack(page);
  await expect(page).toHaveURL('/tabs/home');

  await followLink(page, '/cars/internal');
  await followLink(page, '/cruises');
  await onePageShows(page);
  await openSearch(page);
  await page.locator('ion-select', { hasText: 'Region' }).click();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  // The first press may close only the list of regions, and the address must stay. The second
  // leaves the page.
  await pressBack(page);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(page).toHaveURL('/cruises');
  await pressBack(page);
  await expect(page).toHaveURL('/tabs/home');
});

/*
 * Checks on a small phone in Russian, with letters twice as large, that times, buttons, cards and
 * the calendar stay readable and within the window. Each test goes through the helper below, which
 * loads a page and then enlarges the root font. Most of the checks measure boxes, because text
 * that breaks or is pushed aside is still in the document and would pass a check of its words.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { hotelCheckout } from '../hotels/steps.ts';
import { loseNetwork } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { tripCard } from '../trips/steps.ts';

test.use({ member: 'ordinary', ...smallPhoneInRussian });

/** Opens a page with letters twice as large. */
async function open(page: Page, path: string): Promise<void> {
  // The style belongs to the loaded document: moving on within the app keeps it, but a new load
  // drops it. That is why each further address is opened through this function, too.
  await page.goto(path);
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
}

test('the times of watched flights stay in one piece', async ({ page }) => {
  await page.setViewportSize({ width: 280, height: 640 });
  await open(page, '/tabs/watchlist');
  const times = page.locator('flight-watchlist .type-time');
  await expect(times).toHaveCount(8);
  const broken = await times.evaluateAll((all) =>
    all.flatMap(({ firstChild }) => {
      // A range around the text has one rectangle for each line it covers, so more than one means
      // a broken time. Whole times return an empty array, which flatMap drops, and a failure lists
      // just the broken texts.
      const range = document.createRange();
      range.selectNode(firstChild!);
      return range.getClientRects().length > 1 ? firstChild!.textContent : [];
    }),
  );
  expect(broken).toEqual([]);
});

test('the calendar shows several weeks', async ({ page }) => {
  await open(page, '/hotels');
  await page.getByRole('button', { name: 'Закрыть' }).click();
  await page.locator('orvo-hotel-search-form .pick').nth(1).click();
  const days = page.getByRole('gridcell').getByRole('button');
  // The first month begins in the middle of a week.
  await expect(days.nth(14)).toBeInViewport({ ratio: 0.5 });
});

test('the button for an insured traveler stays in the window', async ({ page }) => {
  await open(page, hotelCheckout('Hotel Ribeira Nova'));
  await page.getByRole('checkbox', { name: 'Добавить страховку' }).click();
  const button = page.getByRole('button', { name: 'Добавить путешественника' });
  await expect(button).toBeInViewport({ ratio: 1 });
});

test("the profile's card and rows stay in the window and whole", async ({ page }) => {
  await open(page, '/tabs/profile');
  const rewards = page.locator('member-rewards-progress a');
  await expect(rewards).toContainText('Доступные');
  await expectToFit(page, page.locator('orvo-profile'));

  await open(page, '/profile/settings');
  const lines = page.getByText('Изменить профиль');
  await expect(lines).toBeVisible();
  // The height stands for the number of lines: a label squeezed into a narrow column would break
  // again and again and grow past the limit.
  expect((await lines.boundingBox())?.height).toBeLessThan(100);
});

test('both times of a booked car stand on one level', async ({ page }) => {
  await page.setViewportSize({ width: 280, height: 640 });
  await open(page, '/trips/cars');
  await tripCard(page, 'Lisbon').first().click();
  const times = page.locator('trip-times .type-time');
  await expect(times).toHaveText([/10:00/, /04:30/]);
  const levels = await times.evaluateAll((all) => all.map((time) => time.getBoundingClientRect().top));
  expect(levels[0]).toBe(levels[1]);
});

test('what says that there is no network leaves most of a small window to the page', async ({ page }) => {
  await open(page, '/trips/cars');
  await tripCard(page, 'Lisbon').first().click();
  // The itinerary has to be loaded once with network, because the second visit can show only what
  // was kept from this one.
  await expect(page.locator('.itinerary-number')).toContainText('LA-60002');
  await page.goBack();
  await loseNetwork(page);
  await tripCard(page, 'Lisbon').first().click();
  await expect(page.getByText('Эти сведения могли устареть.')).toBeVisible();
  const content = page.locator('car-itinerary ion-content');
  expect((await content.boundingBox())?.height).toBeGreaterThan(320);
});

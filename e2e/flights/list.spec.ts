/*
 * Checks how the flight results are laid out: nothing may be cut on a small phone in Russian, and
 * on a wide screen the cards of a row must line up.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { flightsPage } from './steps.ts';

test.use({ member: 'ordinary' });

const cards = (page: Page) => page.locator('flight-card');

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('nothing of a flight is cut, also with letters twice as large', async ({ page }) => {
    await page.goto(flightsPage({ 'LIS JFK': 20 }));
    await expect(cards(page).first()).toContainText('NV1284');
    await expectToFit(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});

test('on a wide screen the times of a row stand on one level, and so do its fares', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(flightsPage({ 'LIS JFK': 20 }));
  await expect(cards(page).filter({ hasText: 'NV1286' })).toBeVisible();
  const levels = (part: string) =>
    cards(page)
      .locator(part)
      .evaluateAll((parts) => parts.map((part) => Math.round(part.getBoundingClientRect().top)));
  for (const part of ['.route', '.foot']) {
    const tops = await levels(part);
    // Takes the first of every three cards as the measure of its row: tops of 90, 90, 90, 300, 300
    // give rows of 90 and 300, and the check below expects 300 for the last two.
    const rows = tops.filter((_, index) => index % 3 === 0);
    expect(tops).toEqual(tops.map((_, index) => rows[Math.floor(index / 3)]));
    // Without this, cards that all lie at one height would pass.
    expect(new Set(rows).size).toBe(rows.length);
  }
  await expectToFit(page);
});

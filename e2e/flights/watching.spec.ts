import type { Page } from '@playwright/test';
import { expect, test } from '../test.ts';
import { flightsPage, openFlight } from './steps.ts';

test.use({ member: 'ordinary' });

const watchButtons = (page: Page) => page.locator('flights-watchlist button');
const watched = (page: Page, number: string) => page.locator('flight-watchlist', { hasText: number });

test('both flights of a connection are watched, until one is taken off the watchlist', async ({ page }) => {
  const flights = flightsPage({ 'LIS JFK': 20 });
  await page.goto(flights);
  await openFlight(page, 'MR77');
  for (const button of await watchButtons(page).all()) await button.click();
  await expect(watchButtons(page)).toHaveText(['Watching', 'Watching']);

  await page.goto('/tabs/watchlist');
  await expect(watched(page, 'MR177')).toBeVisible();
  await watched(page, 'MR77').getByRole('button', { name: 'Delete' }).click();
  await expect(watched(page, 'MR77')).toHaveCount(0);
  await expect(watched(page, 'MR177')).toBeVisible();

  await page.goto(flights);
  await openFlight(page, 'MR77');
  await expect(watchButtons(page)).toHaveText(['Add to Watchlist', 'Watching']);
  await watchButtons(page).last().click();
  await expect(watchButtons(page)).toHaveText(['Add to Watchlist', 'Add to Watchlist']);
});

/*
 * Drives the page of saved searches for free seats in a browser, against a sandbox whose answers
 * the tests can hold back. Every test first opens the list through one helper, which makes sure
 * that three searches stand there, and then opens, swipes or deletes them. Rows are found by their
 * place, counted from 0, so a deletion changes which search a place means.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, drag } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { checkedFlights, flightsPage, openFlight } from './steps.ts';

test.use({ member: 'ordinary' });

const searches = (page: Page) => page.getByRole('listitem');
/**
 * A row also holds its "Delete", so the first button is taken to open the search.
 */
const search = (page: Page, place = 0) => searches(page).nth(place).getByRole('button').first();
const loads = (page: Page) => page.locator('flight-loads');

/**
 * The wait for three rows is the ground for the later counts: one deletion must leave 2.
 */
async function openSavedSearches(page: Page): Promise<void> {
  await page.goto('/flights/flight-check-loads');
  await page.locator('ion-segment-button').last().click();
  await expect(searches(page)).toHaveCount(3);
}

test('ten saved flights stand, and their seats move nothing when they come', async ({ page, sandbox }) => {
  const places = () =>
    checkedFlights(page)
      .locator('dt')
      .evaluateAll((rows) => rows.map((row) => (row as HTMLElement).offsetTop));
  await openSavedSearches(page);
  // Not awaited here, as no flight shows before the tap. The promise measures the rows once the
  // tenth flight is visible, and the loads are held until it has resolved, so this measure is
  // surely one without seats.
  const before = expect(checkedFlights(page).nth(9)).toBeVisible().then(places);
  sandbox.nextAnswer('GET *flight_loads/*', { after: before, times: Infinity });
  await search(page).click();
  await expect(loads(page).first()).toHaveText('4 of 12');
  await expect(loads(page).nth(1)).toHaveText('40 of 168');
  expect(await places()).toEqual(await before);
});

test('of two searches that are tapped in a row the second opens, and "Delete" takes that one', async ({
  page,
  sandbox,
}) => {
  await openSavedSearches(page);
  // The first answer comes last.
  sandbox.nextAnswer('GET *check_load/*', { after: page.waitForResponse(/check_load\/\d+/) });
  // The row at 2 is tapped last, so its flights must stay although the answer for the row at 1
  // arrives after them. Deleting then leaves the rows at 0 and 1, JFK - DEN and JFK - LIS.
  for (const place of [1, 2]) await search(page, place).click();
  await expect(checkedFlights(page)).toContainText(['NV1266']);
  await button(page, 'Delete Search').click();
  await expect(searches(page)).toHaveCount(2);
  await expect(searches(page)).toContainText(['JFK - DEN', 'JFK - LIS']);
});

test.describe('on a phone', () => {
  test.use({ hasTouch: true });

  test('a swipe uncovers "Delete"', async ({ page }) => {
    await openSavedSearches(page);
    const trash = searches(page).nth(1).getByRole('button', { name: 'Delete' });
    await expect(trash).not.toBeInViewport();
    // The finger moves 150 pixels to the left along the middle of the row, so it stays on that
    // row.
    const { y, height } = (await searches(page).nth(1).boundingBox())!;
    await drag(page, { x: 300, y: y + height / 2 }, { x: 150, y: y + height / 2 });
    await expect(trash).toBeInViewport({ ratio: 1 });
    await trash.click();
    await expect(searches(page)).toContainText(['JFK - DEN', 'LIS - MIA']);
  });
});

test('keys delete the searches one after the other, until none is left', async ({ page }) => {
  await openSavedSearches(page);
  await search(page).focus();
  // Focus is set by hand only before the loop. After each deletion the page itself has to move it
  // to the search that is now first, or the next round fails.
  for (const left of [2, 1, 0]) {
    await expect(search(page)).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', { name: 'Delete' }).first()).toBeInViewport({ ratio: 1 });
    await page.keyboard.press('Enter');
    await expect(searches(page)).toHaveCount(left);
  }
  await expect(page.locator('orvo-check-loads-saved')).toContainText('no saved searches');
});

test('a saved flight is watched once, wherever it is opened, also without an economy class', async ({
  page,
}) => {
  const watchButton = () => checkedFlights(page).filter({ hasText: 'NV916' }).locator('flights-watchlist');
  await openSavedSearches(page);
  await search(page).click();
  await watchButton().getByRole('button').click();
  await expect(watchButton()).toHaveText('Watching');
  await button(page, 'Back').last().click();
  await expect(checkedFlights(page)).toHaveCount(0);
  await search(page).click();
  await expect(watchButton()).toHaveText('Watching');

  // Loads the app anew, so "Watching" can't come from what the former page held in memory.
  await page.goto(flightsPage({ 'JFK DEN': 9 }));
  await openFlight(page, 'NV916');
  await expect(page.locator('orvo-flight-details flights-watchlist')).toHaveText('Watching');
  await page.goto('/tabs/watchlist');
  await expect(page.locator('flight-watchlist', { hasText: 'NV916' })).toHaveCount(1);
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('searches and flights fit', async ({ page }) => {
    await openSavedSearches(page);
    await expectToFit(page);
    await search(page).click();
    await expect(checkedFlights(page)).toHaveCount(10);
    await expectToFit(page);
  });
});

/*
 * Takes a booked ticket through a change of its flights in the browser, and compares what the
 * cart, the itinerary and the sandbox's mail say of it. The tests open the change with beginChange
 * and read the flight numbers from the cart. A swap by change ends only when the cart shows the
 * new number, so that swaps can follow one another. Two tests lose an answer on its way back, one
 * to the choice of a flight and one to the last button, and expect what the API has done to count.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { beginChange, cart, openFlight, selectFlight } from './steps.ts';

test.use({ member: 'ordinary' });

/** Takes another flight for one of both ways. */
async function change(page: Page, way: 'first' | 'last', number: string): Promise<void> {
  // With two flights in the cart, "first" is the way out and "last" the way back. The cart has to
  // go before a flight is opened, or the last line could be checked against the old one.
  await cart(page).getByRole('button', { name: 'Change Flight' })[way]().click();
  await expect(cart(page)).toHaveCount(0);
  await openFlight(page, number);
  await selectFlight(page);
  await expect(cart(page)).toContainText(number);
}

const numbers = (page: Page) => cart(page).locator('.flight-name');

test('a ticket gets the flights that were chosen last, though the answer is lost', async ({
  page,
  sandbox,
}) => {
  await beginChange(page);
  await expect(numbers(page)).toHaveText(['NV1284', 'NV1285']);
  await change(page, 'last', 'NV1289');
  await expect(numbers(page)).toHaveText(['NV1284', 'NV1289']);
  // There is no way back out of a change but its own buttons.
  await pressBack(page);
  await change(page, 'last', 'NV1285');
  await change(page, 'first', 'NV1288');
  await expect(numbers(page)).toHaveText(['NV1288', 'NV1285']);

  let changes = 0;
  // Only the PATCH is counted and broken; the page's other requests to this address fall back to
  // their usual handling.
  await page.route('**/profile/reservations/flights/ticketing/70001.json', async (route) => {
    if (route.request().method() !== 'PATCH') return route.fallback();
    changes++;
    // The server carries the request out, and only then the page is told that it failed. The
    // ticket is thus changed already, and the count of 1 below proves that the page didn't send
    // the change twice.
    await route.fetch();
    await route.abort();
  });
  await cart(page).getByRole('button', { name: 'Complete Modification' }).click();
  await answerAlert(page, 'whether this was done', 'OK');
  await expect(page).toHaveURL(/\/trips\/flights\/itinerary;itineraryId=70001;.*fromModifyPage=true/);
  await expect(page.locator('orvo-flight-itinerary .flight-name')).toContainText(['NV1288', 'NV1285']);
  expect(changes).toBe(1);
  expect(sandbox.outbox.at(-1)?.text).toMatch(/NV1288 from Lisbon .+; NV1285 from New York /);
});

test('a flight whose choice got no answer shows in the cart if the API holds it', async ({
  page,
  sandbox,
}) => {
  await beginChange(page);
  await cart(page).getByRole('button', { name: 'Change Flight' }).last().click();
  await openFlight(page, 'NV1289');
  sandbox.nextAnswer('*/selections.json', { lost: true });
  await page.getByRole('button', { name: /^Select This/ }).click();
  await answerAlert(page, '');
  await button(page, 'Close').click();
  // The page was never told that NV1289 was taken, so the cart can name it only after asking the
  // API.
  await button(page, 'Cancel').click();
  await expect(numbers(page)).toHaveText(['NV1284', 'NV1289']);
});

test('a change that was cancelled leaves the ticket as it was', async ({ page }) => {
  await beginChange(page);
  await change(page, 'first', 'NV1288');
  await cart(page).getByRole('button', { name: 'Cancel Modification' }).click();
  await expect(page).toHaveURL(/\/trips\/flights\/itinerary;itineraryId=70001;/);
  // Opens the change anew, as a swap that had outlived the cancelling would show up here as
  // NV1288.
  await beginChange(page);
  await expect(numbers(page)).toHaveText(['NV1284', 'NV1285']);
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('nothing of a ticket is cut, also with letters twice as large', async ({ page }) => {
    await beginChange(page);
    await expect(numbers(page)).toHaveText(['NV1284', 'NV1285']);
    await expectToFit(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});

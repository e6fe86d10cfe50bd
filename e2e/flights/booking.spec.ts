import { button, onePageShows, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { flightsPage, openFlight, selectFlight } from './steps.ts';

test.use({ member: 'ordinary' });

test('chosen flights become a reservation', async ({ page, sandbox }) => {
  await page.goto(flightsPage({ 'LIS JFK': 20 }));
  await openFlight(page, 'NV1284');
  await selectFlight(page);
  await expect(page).toHaveURL(/\/flights\/ticketing\/searches\/\w{32}\/book/);
  await onePageShows(page);
  await button(page, 'Add Payment Details').last().click();
  await textbox(page, 'Card Number').fill('378282246310005');
  await textbox(page, 'Expiration').fill('07/2098');
  await textbox(page, 'CVV').fill('8473');
  await page.getByRole('button', { name: 'Update Payment Method' }).click();
  await button(page, 'Complete Booking').click();
  await expect(page.getByRole('heading', { name: 'Booking complete' })).toBeVisible();
  await expect(page).toHaveURL(/\/trips\/flights\/itinerary/);
  await expect(page.locator('orvo-flight-itinerary')).toContainText('NV1284');
  expect(sandbox.outbox.at(-1)?.text).toContain('NV1284');
});

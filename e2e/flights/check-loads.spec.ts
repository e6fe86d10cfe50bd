import { button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { pickAirline, pickRoute, searchFlights } from './steps.ts';

test.use({ member: 'ordinary' });

test('flights are looked up, and saved with their seats', async ({ page }) => {
  await page.goto('/flights/flight-check-loads');
  await pickRoute(page, 'LIS', 'JFK', 20);
  await pickAirline(page, 'Norvane Air');
  await searchFlights(page);
  await page.getByRole('switch', { name: '1284' }).click();
  await button(page, 'Check Flights Loads').click();
  await button(page, 'Save Search').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.locator('ion-segment-button', { hasText: 'Saved Searches' }).click();
  await page.getByRole('button', { name: 'LIS - JFK' }).click();
  await expect(page.locator('ion-modal')).toContainText('NV1284');
});

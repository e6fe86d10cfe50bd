/*
 * Follows "Rent a Car" from the page of a stay that is over: to a car search near the hotel, or to
 * the page that asks for a place.
 */
import { day } from '../../sandbox/core/days.ts';
import { button, goBack } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

test('from a stay that is over, cars near its hotel are looked for from today on', async ({ page }) => {
  await page.goto('/trips/hotels/itinerary;itineraryId=EAN:PKG:778899');
  await button(page, 'Rent a Car').click();
  await expect(page).toHaveURL(/\/cars\/search;/);
  // The dates of the stay itself have passed, so the search runs from today, day(0), to tomorrow,
  // day(1).
  expect(page.url()).toContain(`pickupIsoDate=${day(0)}`);
  expect(page.url()).toContain(`dropoffIsoDate=${day(1)}`);
  expect(decodeURIComponent(page.url())).toMatch(/pickupLocation=.*Lisbon/);
  await expect(page.locator('orvo-car-card').first()).toBeVisible();
});

test('where no place for cars is known near the hotel, the member is asked for one', async ({
  page,
  sandbox,
}) => {
  // Planned before the click, so that the lookup of places finds an empty list.
  sandbox.nextAnswer('GET /api/v1/car_locations.json', { body: { data: [] } });
  await page.goto('/trips/hotels/itinerary;itineraryId=EAN:PKG:778899');
  await button(page, 'Rent a Car').click();
  await expect(page).toHaveURL('/cars/internal');
  await goBack(page);
  await expect(button(page, 'Rent a Car')).toBeVisible();
});

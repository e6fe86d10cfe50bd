import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, goBack, loseNetwork } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
const trips = (page: Page) => page.locator('orvo-trip-card:visible');
const STAYS = 'GET */hotels/reservations.json*';

test.describe('the trips tab', () => {
  test.use({ member: 'ordinary' });

  test('leads to lists that grow by scrolling, and stand as they were left', async ({ page, sandbox }) => {
    await page.goto('/tabs/trips');
    const past = page.waitForResponse(/past=true/);
    await link(page, 'Hotels').click();
    await past;
    await expect(trips(page)).toHaveCount(7);
    await expect(trips(page).nth(1)).toContainText('Itinerary Shared By Rui Moreau');

    sandbox.nextAnswer(STAYS, { status: 500 });
    await trips(page).last().scrollIntoViewIfNeeded();
    await page.mouse.wheel(0, 2000);
    await button(page, 'Try Again').click();
    await expect(trips(page)).toHaveCount(9);

    const stay = trips(page).nth(7);
    await stay.scrollIntoViewIfNeeded();
    const place = (await stay.boundingBox())!.y;
    await stay.click();
    await expect(page.getByText('Itinerary Number')).toBeVisible();
    await goBack(page);
    await expect(trips(page)).toHaveCount(9);
    expect((await stay.boundingBox())!.y).toBe(place);
  });

  test('a tapped stay stands at once, whatever the network does', async ({ page, sandbox }) => {
    await page.goto('/trips/hotels');
    const name = await trips(page).first().locator('b').textContent();
    sandbox.nextAnswer('GET *itineraries/*', { after: new Promise(() => undefined) });
    await trips(page).first().click();
    await expect(page.getByRole('heading', { name: name! })).toBeVisible();
    await expect(page.locator('.itinerary-number dd')).toHaveText(/^\d+$/);
  });

  test('tickets and listings stand in lists of their own', async ({ page }) => {
    await page.goto('/tabs/trips');
    await link(page, 'Flight Ticketing').click();
    await expect(trips(page)).not.toHaveCount(0);
    await expect(trips(page).filter({ hasText: 'LM4T9D' })).toHaveCount(0);
    await goBack(page);
    await link(page, 'Flight Listing').click();
    await expect(trips(page).first()).toContainText('LM4T9D');
    await trips(page).first().click();
    await expect(page.getByRole('heading', { name: 'Flight Details' })).toBeVisible();
  });

  test('without a network a list says so, and comes by itself later', async ({ page, context }) => {
    await page.goto('/tabs/trips');
    await expect(link(page, 'Cars')).toBeVisible();
    await loseNetwork(page);
    await link(page, 'Cars').click();
    await expect(button(page, 'Try Again')).toBeVisible();
    await context.setOffline(false);
    await expect(trips(page)).toHaveCount(6);
  });

  test.describe('on a wide screen', () => {
    test.use({ viewport: { width: 1280, height: 800 } });

    test('shows all trips, although there is nothing to scroll', async ({ page }) => {
      await page.goto('/trips/hotels');
      await expect(trips(page)).toHaveCount(9);
    });
  });
});

test.describe('a small phone in Russian', () => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('fits lists and policies', async ({ page }) => {
    await page.goto('/tabs/trips');
    await expectToFit(page);
    await page.locator('a[href*="insurance"]').click();
    await expect(trips(page)).toHaveCount(6);
    await expectToFit(page);
    await trips(page).first().click();
    await expect(page.locator('insurance-reservation .sum')).toBeVisible();
    await expectToFit(page);
  });
});

test.describe('whoever has booked nothing', () => {
  test.use({ member: 'friendWithFlights' });

  test('reads so, and finds a hotel', async ({ page }) => {
    await page.goto('/trips/hotels');
    await expect(page.getByRole('heading', { name: 'You have no upcoming trips' }).first()).toBeVisible();
    await page.getByRole('button', { name: 'Search Hotels' }).first().click();
    await expect(page).toHaveURL(/\/hotels$/);
  });
});

/*
 * Checks what the page of a stay still shows and offers when the stay is awkward: over, lacking
 * data, oddly numbered, no longer retrievable, or already begun. Stays are picked by hotel name
 * from the sandbox's world and opened through the confirmation address, so the names here have to
 * match the sandbox data. The member of a group must be the one who holds its stays.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { button } from '../steps.ts';
import { expect, test } from '../test.ts';

/** By the link of its mail. */
async function openStay(page: Page, sandbox: Sandbox, hotel: string): Promise<void> {
  // An id such as EAN:PKG:778900 becomes EAN%3APKG%3A778900 in the address. A hotel that the
  // sandbox does not know makes the destructuring throw before any page is opened.
  const { id } = sandbox.world.trips.hotelStays.all.find((stay) => stay.hotel.name === hotel)!;
  await page.goto(`/hotels/reservations/confirmation/${encodeURIComponent(id)}`);
}

test.describe('a past stay', () => {
  test.use({ member: 'ordinary' });

  test('without picture, coordinates and receipt still leads to its hotel', async ({ page, sandbox }) => {
    await openStay(page, sandbox, 'Conch Lodge');
    // Listening starts before the click, as the popup could otherwise open unnoticed.
    const map = page.waitForEvent('popup');
    await button(page, 'Directions').click();
    expect((await map).url()).toContain('query=Conch+Lodge');
    await expect(button(page, 'Download Receipt')).toHaveCount(0);
    await expect(page.locator('.text-on-picture img').first()).toHaveJSProperty('complete', true);
  });

  test('whose number has a hyphen is the same everywhere', async ({ page, sandbox }) => {
    await openStay(page, sandbox, 'Chalet Murmeltier');
    await expect(page.locator('.facts')).toContainText(/Itinerary Number\s*\d+-2/);
    await page.getByRole('button', { name: "Who's traveling?" }).click();
    await expect(page.locator('stay-co-travelers')).toContainText('Inês Moreau');
  });

  test('that cannot be shown any more says so', async ({ page, sandbox }) => {
    await openStay(page, sandbox, 'Hotel Kawabe');
    await expect(page.getByRole('alert')).toContainText('We could not retrieve this reservation.');
  });
});

test.describe('a stay that began yesterday', () => {
  test.use({ member: 'nearGoal' });

  test('can be booked again from today on, but not cancelled', async ({ page, sandbox }) => {
    await openStay(page, sandbox, 'Hotel Jardim das Amoreiras');
    await button(page, 'Cancellation Policy').click();
    await expect(page.getByRole('heading', { name: 'Room 1' })).toBeVisible();
    // The heading of the room has appeared by now, so the missing button is not just one that has
    // yet to load.
    await expect(button(page, 'Cancel Itinerary')).toHaveCount(0);
    await button(page, 'Close').click();
    await button(page, 'Book Again').click();
    await expect(page).toHaveURL(new RegExp(`/hotels/details;.*checkin=${day(0)}`));
    await expect(page.getByRole('heading', { name: 'Hotel Jardim das Amoreiras', level: 1 })).toBeVisible();
  });
});

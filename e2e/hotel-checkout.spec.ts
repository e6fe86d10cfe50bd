/*
 * Takes a member from the hotel list to a booked room and then tries to book the same hotel again.
 * The sandbox shows what the page can't: the mail that was sent and the credits that were spent.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from './barriers.ts';
import { hotelCheckout, hotelsIn, slideToBook } from './hotels.ts';
import { expect, smallPhoneInRussian, test } from './test.ts';

test.use({ member: 'ordinary' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const dueToday = (page: Page) => button(page, /^Total due today/);
const slide = (page: Page) => page.getByRole('slider', { name: 'Slide to book' });

test('a member finds a room, books it, and hears of the booking when they try again', async ({
  page,
  sandbox,
}) => {
  const { members } = sandbox.world.account;
  const credits = () => sandbox.world.rewards.credits.balance(members.sample.ordinary);
  // Taken before the booking, as only the difference is checked.
  const before = credits();

  await page.goto(hotelsIn('Lisbon'));
  await page.getByRole('heading', { name: 'Hotel Ribeira Nova' }).click();
  const room = page.locator('room-card', { hasText: 'Deluxe Double Room' });
  await room.getByRole('button', { name: 'Continue to Checkout' }).click();
  await expect(dueToday(page)).toContainText('$347.00');
  await slideToBook(page);

  await expect(page.getByRole('heading', { name: 'Hotel Reservation' })).toBeVisible();
  // The booking must survive a reload, so it can't live in the page alone.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Hotel Ribeira Nova' })).toBeVisible();
  await expect(page.getByText('Jun 08, 2099')).toBeVisible();
  const mails = sandbox.outbox.filter(({ subject }) => subject === 'Your stay in Hotel Ribeira Nova');
  // Comparing the whole list also proves that just one such mail went out.
  expect(mails.map(({ text }) => text)).toEqual([expect.stringContaining('Charged today: 347.00 USD')]);
  expect(before - credits()).toBe(125);

  await page.goto(hotelCheckout('Hotel Ribeira Nova'));
  // The credits are used up: the first booking cost 347 after 125 in credits, and now the full 472
  // is due.
  await expect(dueToday(page)).toContainText('$472.00');
  await slideToBook(page);
  const similar = page.locator('ion-modal', { hasText: 'Similar Booking Detected' });
  await expect(similar).toContainText('Hotel Ribeira Nova');
});


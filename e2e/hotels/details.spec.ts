/*
 * Checks how the page of a hotel behaves while answers are slow, missing or late, and where its
 * ways back lead. Most tests open it directly by its address, so no page lies below it and leaving
 * it ends on the home page. Others come back from the map or the checkout, or reach it from the
 * list of hotels. The visible room cards serve as the sign that the page is complete before it is
 * measured or left.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelPage, hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const dialogue = (page: Page) => page.getByRole('dialog');
const rooms = (page: Page) => page.locator('room-card');

test('the frame stands at once, and no answer moves it', async ({ page, sandbox }) => {
  // Runs before the scripts of the page, so the observer is in place from the start.
  await page.addInitScript(() => {
    const shifts: string[] = [];
    Object.assign(window, { shifts });
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) {
        // The general type of an entry knows nothing of `sources`, hence the cast. A node can be
        // null if it has left the document.
        const { sources } = entry as PerformanceEntry & { sources: { node: Element | null }[] };
        // Keeps the class or else the name of what moved, so that a failure names the element.
        shifts.push(...sources.map(({ node }) => node?.className || String(node?.nodeName)));
      }
    }).observe({ type: 'layout-shift' });
  });
  await page.goto(hotelsIn('Lisbon'));
  const card = page.getByRole('heading', { name: 'Hotel Ribeira Nova' });
  await card.scrollIntoViewIfNeeded();
  // Set once the list has loaded, so that they slow the hotel's page alone. Answers after 300, 600
  // and 900 ms come one by one, and each gets its own chance to move the frame.
  sandbox.nextAnswer('/api/v1/hotels/*', { delay: 600, times: Infinity });
  sandbox.nextAnswer('/api/v1/rooms.json', { delay: 900 });
  sandbox.nextAnswer('/api/v*/hotel/reviews*', { delay: 300 });
  await card.click();
  await expect(page.getByText('Jun 08 - Jun 12')).toBeVisible();
  // Empties the same array that the observer fills, so shifts in the list and on the way here do
  // not count. From now on the reviews, the address and the rooms arrive, and none may add an
  // entry.
  await page.evaluate(() => (window as unknown as { shifts: string[] }).shifts.splice(0));
  await expect(button(page, /Read all reviews/).first()).toBeVisible();
  await expect(page.getByText('Rua do Arsenal 12')).toBeVisible();
  await expect(button(page, 'View Rooms')).toBeVisible();
  expect(await page.evaluate(() => (window as unknown as { shifts: string[] }).shifts)).toEqual([]);
});

test('a lost network leaves the page, and the rooms come with the next one', async ({ page, context }) => {
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await expect(rooms(page).first()).toBeVisible();
  await button(page, /Jun 08 - Jun 12/).click();
  await expect(dialogue(page)).toBeVisible();
  // The network goes while the dialogue is open, so the new search is sure to fail.
  await context.setOffline(true);
  await button(page, 'Update Search').click();
  await expect(button(page, 'Try Again')).toBeVisible();
  await expect(dialogue(page)).toHaveCount(0);
  // The old rooms stay in sight but are inert, so nobody can book one for days that were not
  // confirmed.
  await expect(page.locator('[inert] room-card').first()).toBeVisible();

  await context.setOffline(false);
  // Nobody presses the button: the return of the network alone has to bring the rooms.
  await expect(button(page, 'Try Again')).toHaveCount(0);
  await expect(page.locator('[inert] room-card')).toHaveCount(0);
  await expect(rooms(page).first()).toBeVisible();
});

test('a hotel that is sold out leads home where no page lies below', async ({ page }) => {
  await page.route('**/rooms.json?*', async (route) => {
    // Holds the rooms back until the photos are open, so that the news of a full hotel comes while
    // another dialogue lies over the page.
    await dialogue(page).waitFor();
    await route.continue();
  });
  await page.goto(hotelPage('The Full House'));
  await button(page, /^Photos/).click();
  await button(page, 'Search for another hotel').click();
  await expect(page).toHaveURL(/\/tabs\/home/);
  await expect(dialogue(page)).toHaveCount(0);
});

test('a link whose days have passed offers others', async ({ page }) => {
  await page.goto(hotelPage('Hotel Ribeira Nova', { checkin: '2024-05-01', checkout: '2024-05-04' }));
  await button(page, 'Close').click();
  // The days in the link have passed, so rooms can only come if the page has turned to other days.
  await expect(rooms(page).first()).toBeVisible();
});

test('the phone’s back button closes what lies over the page, and then leaves it', async ({ page }) => {
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await button(page, /Read all reviews/)
    .first()
    .click();
  await expect(dialogue(page)).toBeVisible();
  // The first press may close only the dialogue and must leave the address as it is. The second
  // leaves the page.
  await pressBack(page);
  await expect(dialogue(page)).toHaveCount(0);
  await expect(page).toHaveURL(/\/hotels\/details/);
  await pressBack(page);
  await expect(page).toHaveURL(/\/tabs\/home/);
});

test('the way back leads to the room that was looked at', async ({ page }) => {
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await button(page, 'Map').click();
  await expect(page).toHaveURL(/details-map/);
  await page.goBack();
  // `nth` counts from 0, so this is the third room, and the address of the checkout must carry the
  // same position as `index=2`.
  const checkout = button(page, 'Continue to Checkout').nth(2);
  await checkout.click();
  await expect(page).toHaveURL(/\/hotels\/checkout.*;roomId=\w+;index=2/);
  // A missing value turned into text would show up in the address as "null" or "undefined".
  expect(page.url()).not.toMatch(/=(null|undefined)\b/);
  await page.goBack();
  // The page has to return to where it was scrolled, not to its top.
  await expect(checkout).toBeInViewport();
  await expect(page.locator('hotel-details h1')).toHaveCSS('opacity', '1');
});

test('the page keeps nobody out of a wide window', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await expect(rooms(page).first()).toBeVisible();
  await expectToFit(page);
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the page fits a small phone, also where something is missing', async ({ page, sandbox }) => {
    await page.goto(hotelPage('Hotel Ribeira Nova'));
    await expect(rooms(page).first()).toBeVisible();
    await expectToFit(page);
    // The page asks again by itself if the first answer fails before it shows.
    sandbox.nextAnswer('/api/v1/rooms.json', { unreachable: true, times: 2 });
    await page.reload();
    await expect(button(page, 'Повторить')).toBeVisible();
    await expectToFit(page);
  });
});

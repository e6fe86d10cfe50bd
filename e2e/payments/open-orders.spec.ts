/*
 * Checks that a member whose page was reloaded while a booking was under way hears of it before
 * they order again. `room` and `flight` describe the two kinds of booking in one shape, and the
 * loop runs the same three tests over both: the answer is late, gets lost, or is a refusal. The
 * `open_orders` entry in localStorage is checked to be gone once the news has been read. A last
 * test uses two windows of one context, which share that storage, to show which of them tells the
 * news.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { book, isBooked, openCheckout } from '../flights/steps.ts';
import { hotelCheckout, reservation, slideToBook } from '../hotels/steps.ts';
import { allHasCome, button, held } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

/** What the app keeps of them. */
const openOrders = (page: Page) => page.evaluate(() => localStorage.getItem('open_orders'));
/**
 * Polls, because the tap that orders may return before the request has reached the sandbox. Tests
 * wait for this before they reload, or the reload could cut the request off and no order would be
 * open at all.
 */
const sent = (sandbox: Sandbox, path: string) =>
  expect
    .poll(() => sandbox.requests.some((request) => request.method === 'POST' && request.path.endsWith(path)))
    .toBe(true);

const room = {
  path: '/reservations.json',
  open: (page: Page): Promise<unknown> => page.goto(hotelCheckout('Hotel Ribeira Nova')),
  order: slideToBook,
  news: /Hotel Ribeira Nova.*we can't tell whether your room is booked.*Look in your trips/s,
  isMade: (page: Page) => expect(reservation(page)).toBeVisible(),
  // Ordering again is the proof that the first booking was made: the second slide meets the
  // dialogue about a similar one.
  async isFound(page: Page, read: () => Promise<void>) {
    await read();
    await slideToBook(page);
    await expect(page.getByRole('dialog', { name: 'Similar Booking Detected' })).toBeVisible();
  },
};
const flight: typeof room = {
  path: '/book.json',
  open: (page) => openCheckout(page, 'LIS JFK', 'NV1288'),
  order: book,
  news: /Lisbon – New York.*Please proceed to the "Trips" section/s,
  isMade: isBooked,
  // Here the alert about the earlier booking comes before the news, so it has to be closed before
  // `read` can match its own text.
  async isFound(page, read) {
    await expect(page.getByRole('alertdialog')).toContainText('booked already');
    await button(page, 'Okay').click();
    await read();
    await expect(page).toHaveURL('/flights');
  },
};

for (const [what, { path, open, order, news, isMade, isFound }] of Object.entries({ room, flight })) {
  test.describe(`whoever reloads the page while a ${what} is being booked reads so before they order again`, () => {
    const read = async (page: Page) => {
      const alert = page.getByRole('alertdialog');
      await expect(alert).toHaveText(news);
      await button(page, 'Okay').click();
      await expect(alert).toHaveCount(0);
      expect(await openOrders(page)).toBeNull();
    };

    test('where the answer is late', async ({ page, sandbox }) => {
      await open(page);
      // It is made, but no answer comes.
      await page.route(`**${path}`, (route) => route.fetch(), { times: 1 });
      await order(page);
      await sent(sandbox, path);
      await page.reload();
      await isFound(page, () => read(page));
    });

    test('where the answer gets lost', async ({ page, sandbox }) => {
      await open(page);
      sandbox.nextAnswer(`POST *${path}`, { lost: true });
      await order(page);
      // The alert is awaited but not closed, so the reload happens while the news is still unread.
      await expect(page.getByRole('alertdialog')).toBeVisible();
      await page.reload();
      await isFound(page, () => read(page));
    });

    test('where the order is refused', async ({ page, sandbox }) => {
      const { after, bring } = held();
      const refusal = { status: 422, body: { error: 'CCExp', error_code: 'CCExp' } };
      await open(page);
      sandbox.nextAnswer(`POST *${path}`, { ...refusal, after });
      await order(page);
      await sent(sandbox, path);
      await page.reload();
      // The refusal is let go only after the reload, when the page that asked is gone. Nothing was
      // booked, so the next order has to succeed, which is why this test ends with `isMade` and
      // not `isFound`.
      bring();
      await read(page);
      await order(page);
      await isMade(page);
      expect(await openOrders(page)).toBeNull();
    });
  });
}

test('another window leaves an order to the one that waits for it, until that has gone', async ({
  page,
  context,
  sandbox,
}) => {
  // Without `bring` the answer stays held, so the first window is still waiting when the second
  // one opens.
  const { after } = held();
  await room.open(page);
  sandbox.nextAnswer(`POST *${room.path}`, { after });
  await slideToBook(page);
  await sent(sandbox, room.path);

  const other = await context.newPage();
  await other.goto('/tabs/home');
  // An absent alert proves something only once the second window has finished loading.
  await allHasCome(other);
  await expect(other.getByRole('alertdialog')).toHaveCount(0);
  await page.close();
  await other.getByRole('tab', { name: 'Trips' }).click();
  await expect(other.getByRole('alertdialog')).toHaveText(room.news);
  await button(other, 'Okay').click();
});

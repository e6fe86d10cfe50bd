/*
 * Checks two watched flights side by side: a slow check of one must not hold up or change the
 * other, and a failed check must leave the last known load in place.
 */
import { expect, test } from './test.ts';

test.use({ member: 'ordinary' });

test('each watched flight waits for its own check, and keeps what it knows when one is refused', async ({
  page,
  sandbox,
}) => {
  await page.goto('/tabs/watchlist');
  const card = (flight: string) => page.locator('flight-watchlist').filter({ hasText: flight });
  const [counted, rated] = [card('NV1284'), card('TL402')];
  const checkOf = (flight: typeof counted) => flight.getByRole('button', { name: 'Update' });
  await expect(counted).toContainText('Unchecked');

  // The second of delay lets the other flight finish first, and lets the double click fall on a
  // check that is still under way.
  sandbox.nextAnswer('/watchlist/watchers/load-1/refresh.json', { delay: 1000 });
  await checkOf(counted).dblclick();
  await checkOf(rated).click();
  await expect(rated).toContainText('Fair');
  await expect(counted).toContainText(/\d+ of 264/);
  await expect(counted).toContainText('a few seconds ago');
  await expect(rated).toContainText('Fair');

  const load = await counted.getByRole('button', { name: 'of 264' }).innerText();
  sandbox.nextAnswer('/watchlist/watchers/load-1/refresh.json', { status: 500 });
  // The wait begins before the click, so that a quick answer isn't missed.
  const refusal = page.waitForResponse(/load-1/);
  await counted.getByRole('button', { name: 'of 264' }).click();
  await refusal;
  await expect(counted.getByRole('button', { name: load })).toBeVisible();
});

/*
 * Checks that changes to settings which are queued behind an unanswered request are dropped at
 * sign-out. Two currencies are picked and two subscriptions switched while the answers to both
 * kinds of request are held back, so one request of each kind has gone out. The answers come after
 * the sign-out, and by then nothing may follow them.
 */
import type { Page } from '@playwright/test';
import { held } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

async function pickCurrency(page: Page, code: string): Promise<void> {
  await page.locator('ion-select', { hasText: 'Currency' }).click();
  await page.locator('ion-popover').getByText(code).click();
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

test('choices that still wait for their turn end with the session', async ({ page, sandbox }) => {
  const { after, bring } = held();
  sandbox.nextAnswer('PUT /profile.json', { after });
  sandbox.nextAnswer('PATCH */updateSubscription', { after });
  await page.goto('/profile/settings');
  await pickCurrency(page, 'EUR');
  await pickCurrency(page, 'GBP');
  await page.getByText('Notification Center').click();
  await page.getByRole('switch', { name: 'Hotel deals' }).click();
  await page.getByRole('switch', { name: 'Cruise deals' }).click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  const sent = () =>
    sandbox.requests.filter(({ path }) => /^\/profile.json|updateSubscription$/.test(path)).length;
  // Four choices were made, but the second of each kind waits for the first one's answer, so the
  // count settles at 2.
  await expect.poll(sent).toBe(2);

  await page.getByText('Sign Out').click();
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
  // Released any earlier, the answers would let the waiting choices go out while the session still
  // ran.
  bring();
  await page.waitForLoadState('networkidle');
  expect(sent()).toBe(2);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

/*
 * Logs in through the platform's popup twice. The first time the account is unknown, so the member
 * has to connect it with a password; the second time the stored link opens the home tab directly.
 * The logout in between leaves the link in the sandbox, on which the second half depends.
 */
import type { Page } from '@playwright/test';
import { signOut, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

/** Signs in as somebody in the window that the platform opens. */
async function signInWithGoogle(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: 'Log In' }).click();
  // The wait begins before the click that opens the window, or the event could be missed. It is
  // awaited after the click, because awaiting it here would block the test.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Log In with Google' }).click();
  const platform = await opened;
  // The sheet has gone before anybody can read the window.
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await platform.getByRole('link', { name }).click();
}

test('a login connects an unknown social account, which opens the app at once from then on', async ({
  page,
  sandbox,
}) => {
  const member = sandbox.members.friend;
  await page.goto('/');
  await signInWithGoogle(page, 'Kit Arlen');
  await expect(page.getByRole('heading', { name: 'Connect Google' })).toBeVisible();
  await expect(page).toHaveURL(/\/login$/);

  await page.locator('ion-segment-button', { hasText: 'Friends & Family' }).click();
  await textbox(page, 'Email').fill(member.username);
  await textbox(page, 'Password').fill(member.password);
  await page.getByRole('button', { name: 'Login and Connect Google' }).click();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  const { socialLinks } = sandbox.world.account;
  // Polled, as the home tab may show before the link is recorded.
  await expect.poll(() => socialLinks.member('google', 'kit.arlen@social.example')).toBeDefined();

  await page.getByRole('tab', { name: 'Profile' }).click();
  await signOut(page);
  await signInWithGoogle(page, 'Kit Arlen');
  await expect(page).toHaveURL(/\/tabs\/home$/);
});

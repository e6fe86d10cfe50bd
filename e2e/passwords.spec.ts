/*
 * Covers the two ways to a new password: a forced renewal at login, and a reset through a mailed
 * link. Both end in `typeNewPassword`, and both count as done only when the home tab opens. Codes
 * and links come from the sandbox, which keeps what it would have mailed.
 */
import type { Page } from '@playwright/test';
import { logIn, openLogin, openMail, pickCompany, textbox } from './steps.ts';
import { expect, test } from './test.ts';

const password = 'Aisle-12C';

async function typeNewPassword(page: Page): Promise<void> {
  // Both fields get the same text, as the second one confirms the first.
  await textbox(page, 'New Password').fill(password);
  await textbox(page, 'Re-Type New Password').fill(password);
  await page.getByRole('button', { name: 'Change Password' }).click();
}

test('a password that is too old is renewed before the home tab opens', async ({ page, sandbox }) => {
  const member = sandbox.members.oldPassword;
  await openLogin(page);
  await logIn(page, member);
  await expect(page.getByText('Expired Password')).toBeVisible();
  await textbox(page, 'Current Password').fill(member.password);
  await typeNewPassword(page);

  // The member is enrolled in 2-Step Security.
  await page.getByRole('button', { name: 'Email' }).click();
  // The digits are typed at the keyboard, not into a field, so the first box must have the focus
  // before that.
  await expect(page.getByLabel('Digit 1 of 6')).toBeFocused();
  // The newest message holds the code. If there is none, nothing is typed and the test fails at
  // the confirmation below.
  await page.keyboard.type(sandbox.outbox.at(-1)?.code ?? '');
  await page.keyboard.press('Enter');

  await expect(page.getByText('Your password has been updated.')).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
});

test('who has forgotten the password sets a new one with the mailed link', async ({ page, sandbox }) => {
  const member = sandbox.members.ordinary;
  await openLogin(page);
  await page.getByRole('link', { name: 'Forgot Password?' }).click();
  await pickCompany(page, member.airline);
  await textbox(page, 'Email or Employee Number').fill(member.username);
  await page.getByRole('button', { name: 'Reset Password' }).click();
  await page.getByRole('button', { name: 'Email' }).click();
  await expect(page.getByText('An email is on its way!')).toBeVisible();

  await openMail(page, sandbox, member.email);
  await typeNewPassword(page);
  await expect(page.getByRole('alertdialog')).toContainText('Password reset successfully!');
  await page.getByRole('button', { name: 'OK' }).click();

  await openLogin(page);
  // `member` still has the old password, so this login has to fail; it proves that the reset
  // replaced the password and did not add a second one.
  await logIn(page, member);
  await expect(page.getByRole('alertdialog')).toContainText('Invalid login credentials.');
  await page.getByRole('button', { name: 'Try Again' }).click();
  // Only the password is typed again, since the form keeps company and user name after a refusal.
  await textbox(page, 'Password').fill(password);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/tabs\/home$/);
});

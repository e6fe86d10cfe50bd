import type { Page } from '@playwright/test';
import type { Login } from '../sandbox/world/sample-members.ts';
import { openingAddress } from '../sandbox/pages/opened-links.ts';
import { expect, test } from './test.ts';

const newPassword = 'Aisle-12C';

async function openLogin(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
}

async function pickCompany(page: Page, { airline }: Login): Promise<void> {
  await page.getByRole('combobox', { name: 'Company' }).click();
  await page.getByPlaceholder('Company name or code').fill(airline.slice(0, 4));
  await page.getByRole('button', { name: airline }).click();
}

async function logIn(page: Page, member: Login, password = member.password): Promise<void> {
  await pickCompany(page, member);
  const username = page.getByRole('textbox', { name: 'Email or Employee Number' });
  await expect(username).toBeFocused();
  await username.fill(member.username);
  await page.getByRole('textbox', { name: 'Password', exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

async function typeNewPassword(page: Page): Promise<void> {
  await page.getByRole('textbox', { name: 'New Password', exact: true }).fill(newPassword);
  await page.getByRole('textbox', { name: 'Re-Type New Password' }).fill(newPassword);
  await page.getByRole('button', { name: 'Change Password' }).click();
}

test('a password that is too old is renewed before the home tab opens', async ({ page, sandbox }) => {
  const member = sandbox.members.oldPassword;
  await page.goto('/');
  await openLogin(page);
  await logIn(page, member);

  await expect(page.getByText('Expired Password')).toBeVisible();
  await page.getByLabel('Current Password').fill(member.password);
  await typeNewPassword(page);

  // The member is enrolled in 2-Step Security.
  await page.getByRole('button', { name: 'Email' }).click();
  await expect.poll(() => sandbox.outbox.at(-1)?.code).toBeTruthy();
  await page.getByLabel('Digit 1 of 6').pressSequentially(sandbox.outbox.at(-1)?.code ?? '');
  await page.getByRole('button', { name: 'Submit' }).click();

  await expect(page.getByText('Your password has been updated.')).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
});

test('who has forgotten the password sets a new one with the mailed link', async ({ page, sandbox }) => {
  const member = sandbox.members.ordinary;
  await page.goto('/');
  await openLogin(page);
  await page.getByRole('link', { name: 'Forgot Password?' }).click();
  await expect(page.getByRole('heading', { name: 'Log In' })).toBeHidden();
  await pickCompany(page, member);
  await page.getByRole('textbox', { name: 'Email or Employee Number' }).fill(member.username);
  await page.getByRole('button', { name: 'Reset Password' }).click();
  await page.getByRole('button', { name: 'Email' }).click();
  await expect(page.getByText('An email is on its way!')).toBeVisible();

  // The mail opens the app on the page for the new password.
  await page.request.get(sandbox.url + openingAddress(sandbox.outbox.at(-1)?.link ?? ''));
  await typeNewPassword(page);
  await expect(page.getByRole('alertdialog')).toContainText('Password reset successfully!');
  await page.getByRole('button', { name: 'OK' }).click();

  await openLogin(page);
  await logIn(page, member);
  await page.getByRole('button', { name: 'Try Again' }).click();
  await page.getByRole('textbox', { name: 'Password', exact: true }).fill(newPassword);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/tabs\/home$/);
});

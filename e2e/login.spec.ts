/*
 * Logs a member in through the form, first with a wrong password and then with the right one. The
 * second try relies on what the first leaves behind: company and user name still filled in, the
 * password emptied and focused.
 */
import type { Page } from '@playwright/test';
import { logins, type Login } from '../sandbox/world/sample-members.ts';
import { expect, test } from './test.ts';

async function fillIn(page: Page, { airline, username }: Login, password: string): Promise<void> {
  await page.getByLabel('Company').click();
  // Four letters are enough to bring up the suggestion, which is then picked by its full name.
  await page.getByPlaceholder('Company name or code').fill(airline.slice(0, 4));
  await page.getByRole('button', { name: airline }).click();
  await page.getByLabel('Email or Employee Number').fill(username);
  await page.getByLabel('Password', { exact: true }).fill(password);
}

test('a member logs in, at the second try', async ({ page }) => {
  const member = logins.ordinary;
  await page.goto('/login');
  await fillIn(page, member, 'Window-8B');
  await page.getByRole('button', { name: 'Log In' }).click();

  await expect(page.getByRole('alertdialog')).toContainText('Invalid login credentials.');
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByLabel('Company')).toHaveValue(member.airline);
  await expect(page.getByLabel('Email or Employee Number')).toHaveValue(member.username);
  const password = page.getByLabel('Password', { exact: true });
  await expect(password).toHaveValue('');
  await expect(password).toBeFocused();

  // Typed without choosing a field, so it depends on the focus checked just above.
  await page.keyboard.type(member.password);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
});

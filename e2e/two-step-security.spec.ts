/*
 * Logs in a member who is not enrolled, enrols them by email with one wrong code and then the
 * right one, and checks that a reload doesn't ask again.
 */
import { logIn, openLogin } from './steps.ts';
import { expect, test } from './test.ts';

test('a member enrols after the login, at the second code', async ({ page, sandbox }) => {
  await openLogin(page);
  await logIn(page, sandbox.members.notEnrolled);
  await page.getByRole('button', { name: 'Enroll in 2-Step Security' }).click();
  await page.getByRole('button', { name: 'Email' }).click();

  const firstBox = page.getByLabel('Digit 1 of 6');
  await expect(firstBox).toBeFocused();
  // The right code comes from the newest mail in the sandbox. The wrong one has to differ from it:
  // 111111, or 222222 if the mail happens to say 111111.
  const code = sandbox.outbox.at(-1)?.code ?? '';
  await page.keyboard.type(code === '111111' ? '222222' : '111111');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toContainText('2 more attempts');

  await expect(firstBox).toBeFocused();
  await page.keyboard.type(code);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/home$/);

  // Once is enough.
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

/*
 * Drives two ways to a new password through the real pages, with the sandbox as the server: the
 * renewal that follows a login with an expired password, and the reset of a forgotten one. Both
 * end in the same pair of fields, which typeNewPassword fills. The reset runs once for each road
 * in the loop, and each run first tries the old password, which must fail, before the new one
 * opens the home tab.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, enterCode, logIn, openLogin, openMail, pickCompany, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

const password = 'Aisle-12C';

async function typeNewPassword(page: Page): Promise<void> {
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
  await enterCode(page, sandbox);

  await expect(page.getByText('Your password has been updated.')).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
});

/**
 * Gives a step with the same parameters as enterCode, so that the loop can call either one as
 * follow. The heading is awaited first: the mail is not looked for until the app has announced it.
 */
const byMail = (place: 'app' | 'browser') => async (page: Page, sandbox: Sandbox) => {
  await expect(page.getByRole('heading', { name: 'An email is on its way!' })).toBeVisible();
  await openMail(page, sandbox, sandbox.members.ordinary.email, place);
};

for (const [road, way, follow] of [
  ['a mail to the app', 'Email', byMail('app')],
  ['a mail to a browser', 'Email', byMail('browser')],
  ['SMS', 'SMS', enterCode],
] as const) {
  test(`who has forgotten the password sets a new one by ${road}`, async ({ page, sandbox }) => {
    const member = sandbox.members.ordinary;
    await openLogin(page);
    await page.getByRole('link', { name: 'Forgot Password?' }).click();
    await expect(page.getByRole('heading', { name: 'Forgot Password' })).toBeVisible();
    await pickCompany(page, member.airline);
    await textbox(page, 'Email or Employee Number').fill(member.username);
    await page.getByRole('button', { name: 'Reset Password' }).click();
    await page.getByRole('button', { name: way }).click();
    await follow(page, sandbox);

    await typeNewPassword(page);
    // Without the token.
    await expect(page).toHaveURL(/\/password\/edit$/);
    await answerAlert(page, 'Password reset successfully!');

    await openLogin(page);
    // The member object still carries the old password, so this login has to be refused. The form
    // keeps the airline and the user name, which is why just the password is typed again.
    await logIn(page, member);
    await answerAlert(page, 'Invalid login credentials.', 'Try Again');
    await textbox(page, 'Password').fill(password);
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(/\/tabs\/home$/);
  });
}

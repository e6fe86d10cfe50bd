/*
 * Follows new members from the first page, a mail or a first login into the app, and then looks
 * into the world of the sandbox to see what was really stored. A mail links the steps in each
 * test: it confirms an address, carries an invitation or sets an address free. The state that
 * counts is therefore split between the form, the browser's storage and the sandbox.
 */
import { answerAlert, logIn, openLogin, openMail, pickCompany, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

const password = 'Aisle-12C';

for (const place of ['app', 'browser'] as const) {
  test(`an employee registers, confirms the address in the ${place} and logs in`, async ({
    page,
    sandbox,
  }) => {
    const email = 'pia.holm@norvane.example';
    await page.goto('/');
    await page.getByText('Sign up for free').click();
    await pickCompany(page, 'Norvane');
    await textbox(page, 'Employee Number').fill('7001');
    await textbox(page, 'Company Email Address').fill(email);
    await textbox(page, 'Phone Number').fill('6175550123');
    await textbox(page, 'Password').fill(password);
    await page.getByRole('button', { name: 'Create Account' }).click();
    await answerAlert(page, 'Next, check your email');

    await openMail(page, sandbox, email, place);
    await answerAlert(page, 'Your email address is confirmed.');
    // The confirmed member's id comes along as a parameter of the login address, so the pattern
    // asks for digits and not for a certain number.
    await expect(page).toHaveURL(/\/login;confirmMemberId=\d+$/);

    await logIn(page, { airline: 'Norvane', username: email, password });
    await expect(page).toHaveURL(/\/tabs\/home$/);
    // The ten digits typed, 6175550123, are stored in three parts with bars between them: 1, then
    // 617, then 5550123.
    expect(sandbox.world.account.members.withEmail(email)?.record.account.homePhone).toBe('1|617|5550123');
  });
}

test('a friend accepts an invitation and is credited once for its code', async ({ page, sandbox }) => {
  const email = 'leo.moreau@friends.example';
  await page.goto('/');
  await expect(page.getByText('Sign up for free')).toBeVisible();
  await openMail(page, sandbox, email);
  await expect(textbox(page, 'Email')).toHaveValue(email);
  await textbox(page, 'Password').fill(password);
  await textbox(page, 'Repeat Password').fill(password);

  // The form waits while they look at another page.
  await page.getByRole('link', { name: 'Log in' }).click();
  await expect(page.getByRole('heading', { name: 'Log In' })).toBeVisible();
  await page.goBack();
  await expect(textbox(page, 'Repeat Password')).toHaveValue(password);

  await page.getByRole('button', { name: 'Create Account' }).click();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  // Gives undefined as long as no account has the address, so the poll below can begin before the
  // member exists and goes on until the balance is 25.
  const credits = () => {
    const member = sandbox.world.account.members.withEmail(email);
    return member && sandbox.world.rewards.credits.balance(member);
  };
  await expect.poll(credits).toBe(25);

  // The next login has nothing left to redeem.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('promo_code'))).toBeNull();
  // Counted once the code has left the storage. One request in the whole log shows that the code
  // was not sent a second time, which the balance alone would not prove.
  const redemptions = sandbox.requests.filter(({ path }) => path === '/api/v1/credits_promotion_code');
  expect(redemptions).toHaveLength(1);
});

test('an invitation opens in a browser as well, also after a reload', async ({ page, sandbox }) => {
  const email = 'leo.moreau@friends.example';
  await openMail(page, sandbox, email, 'browser');
  await expect(textbox(page, 'Email')).toHaveValue(email);
  // A reload drops what the page holds in memory, so the address must come back from somewhere
  // that outlasts it.
  await page.reload();
  await expect(textbox(page, 'Email')).toHaveValue(email);
});

test('a first login sets an address free that an old account holds', async ({ page, sandbox }) => {
  const { firstTime, spanish } = sandbox.members;
  await openLogin(page);
  await logIn(page, firstTime);

  // This address belongs to another member of the sandbox. That is why the first press on Complete
  // Setup leads to the offer of a verification mail and not to the home tab.
  await textbox(page, 'Company Email Address').fill(spanish.email);
  await textbox(page, 'New Password').fill(password);
  await textbox(page, 'Re-Type New Password').fill(password);
  await page.getByRole('button', { name: 'Complete Setup' }).click();
  await page.getByRole('button', { name: 'Send Verification Email' }).click();
  await answerAlert(page, 'Please Check Your Email');

  // The form still holds what was typed.
  await textbox(page, 'Company Email Address').fill('');
  // The field was emptied just before, so the address found in it afterwards was put there by
  // opening the mail and is not left over from typing.
  await openMail(page, sandbox, spanish.email);
  await expect(page.getByText('Unlink Email Successful')).toBeVisible();
  await expect(textbox(page, 'Company Email Address')).toHaveValue(spanish.email);
  await page.getByRole('button', { name: 'Complete Setup' }).click();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  // The lookup goes by the address and must now find the account with the employee number of the
  // first login. Had the old account kept the address, another number would stand here.
  expect(sandbox.world.account.members.withEmail(spanish.email)?.record.account).toMatchObject({
    employeeNumber: firstTime.username,
    mfaEmail: 1,
  });
});

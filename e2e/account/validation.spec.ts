/*
 * Lets people in who have to prove who they are: an employee of a partner airline by personal
 * details, and a retiree by papers sent to the help desk. Both tests fail once on purpose and then
 * go on in the same form, so they also show what a form keeps after a failure. For the retiree,
 * the result is read from the mail in the sandbox's outbox.
 */
import { openingAddress } from '../../sandbox/pages/opened-links.ts';
import { pickCompany, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

test('an employee of a partner airline proves who they are and is let in', async ({ page }) => {
  await page.goto('/');
  await page.getByText('Sign up for free').click();
  await pickCompany(page, 'Marisole');
  await expect(page.getByText('Marisole Air is an official partner of ORVO Travel.')).toBeVisible();
  await page.locator('account-access-page').getByLabel('Employee Number').fill('2002');
  await page.keyboard.press('Enter');

  // Submitted empty, to see that the first missing field takes the focus and that the date, which
  // is no plain text field, reports itself as well.
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(textbox(page, 'First Name')).toBeFocused();
  await expect(page.getByText('Hire Date Please fill out this field')).toBeVisible();
  await textbox(page, 'First Name').fill('Piet');
  await textbox(page, 'Last Name').fill('Valent');
  const hireDate = page.getByRole('combobox', { name: 'Hire Date' });
  // On a slow phone the wheels of the date halt on their way.
  const inspector = await page.context().newCDPSession(page);
  await hireDate.click();
  await inspector.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  // Year, month and day are picked in this order before Done. The names must match exactly,
  // because by default a name matches in part, and "1" would also fit "2019".
  for (const part of ['2019', 'April', '1', 'Done'])
    await page.getByRole('button', { name: part, exact: true }).click();
  await inspector.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await expect(hireDate).toHaveValue('Apr 01, 2019');
  // Listens before the press, so that a quick answer is not missed. The last name "Valent" is
  // refused here, and "Valen" is accepted below.
  const refused = page.waitForResponse(/validate_user_information/);
  await page.getByRole('button', { name: 'Submit' }).click();
  expect((await refused).ok()).toBe(false);
  await expect(page.locator('ion-loading')).toHaveCount(0);

  await textbox(page, 'Last Name').fill('Valen');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page).toHaveURL(/\/first-time-login$/);
});

test('a retiree sends their papers to the help desk, at the second try', async ({ page, sandbox }) => {
  await page.goto('/');
  await expect(page.getByText('Sign up for free')).toBeVisible();
  // Asked outside the page, which therefore isn't loaded anew: the form has to come up in the app
  // that is already running.
  await page.request.get(sandbox.url + openingAddress('/membership/request'));
  await textbox(page, 'Full Name').fill('Ana Ruiz');
  await textbox(page, 'Personal Email').fill('ana+x@example.com');
  await pickCompany(page, 'Norvane');
  const picture = (name: string, size: number) => ({
    name,
    mimeType: 'image/jpeg',
    buffer: Buffer.alloc(size),
  });
  // One byte above 2 MiB, 2,097,153 bytes, is refused. The same picture with 2,097,152 bytes is
  // taken next, so the limit itself is still allowed.
  await page.getByLabel('Identification').setInputFiles(picture('passport.jpg', 2 * 1024 * 1024 + 1));
  await page.getByRole('button', { name: 'Try Again' }).click();
  await page.getByLabel('Identification').setInputFiles(picture('passport.jpg', 2 * 1024 * 1024));
  await page.getByLabel('Badge').setInputFiles(picture('badge.jpg', 1));

  const captcha = page.getByLabel('I am not a robot');
  await captcha.check();
  // Applies to the next attempt to send. The form keeps the texts and pictures after it, but the
  // answer to the captcha is used up, which the later press on Submit brings to light.
  sandbox.nextAnswer('POST /api/v1/zendesk.json', { status: 500 });
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Security check Please fill out this field')).toBeVisible();

  // The box still looks ticked, and check() does nothing on a ticked box. It has to be cleared
  // first to get a new answer.
  await captcha.uncheck();
  await captcha.check();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Your account is in review');
  expect(sandbox.outbox.at(-1)?.text).toContain('Ana Ruiz (Norvane Air (NV))');
  expect(sandbox.outbox.at(-1)?.text).toContain('ana+x@example.com');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Sign up for free')).toBeVisible();
});

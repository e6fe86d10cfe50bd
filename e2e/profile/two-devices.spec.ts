/*
 * Checks that two devices of one member do not undo each other's changes, and that an update whose
 * answer went missing is neither repeated nor reported wrongly. The second device is opened before
 * the first one changes anything, so what it shows is out of date by the time it saves. The
 * requests recorded by the sandbox tell what was sent, its accounts tell what was stored, and both
 * devices are then read again.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, enterCode, logIn, openLogin, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { giveCode, isSaved, openElsewhere } from './steps.ts';

/**
 * The bodies of all PUT requests in the order they were sent, whichever device they came from.
 */
const changes = (sandbox: Sandbox) =>
  sandbox.requests.filter(({ method }) => method === 'PUT').map(({ body }) => body);

test.describe('personal details', () => {
  test.use({ member: 'ordinary' });

  test('changed on two devices stay changed', async ({ page, browser, sandbox }) => {
    const { account } = sandbox.world.account.members.sample.ordinary.record;
    const other = await openElsewhere(browser, sandbox, 'ordinary');
    const edit = async (device: Page) => {
      await device.getByText('Edit Profile').click();
      await expect(textbox(device, 'Middle Name')).toBeVisible();
    };
    // The second device opens its form now, with the old phone number in it, and keeps it open
    // while the first one changes that number.
    await edit(other);

    await page.goto('/profile/settings');
    await edit(page);
    await textbox(page, 'Phone Number').fill('617 555 0199');
    // The number is stored although the gateway reports a failure; the check of homePhone below
    // relies on it.
    sandbox.nextAnswer('PUT /profile.json', { gateway: true });
    await button(page, 'Update').click();
    await giveCode(page, sandbox);
    await answerAlert(page, 'Please check before you try again', 'Ok');

    // The form itself refuses this name. No request goes out, or the list of changes below would
    // be longer.
    await textbox(other, 'Middle Name').fill('A-');
    await button(other, 'Update').click();
    await expect(other.getByRole('alert')).toContainText('Middle Name');
    await textbox(other, 'Middle Name').fill('Ana');
    await button(other, 'Update').click();
    await giveCode(other, sandbox);
    await isSaved(other);
    // Leaving out the first device's update, one request remains, with nothing but the changed
    // name. Had the whole form been sent, the old phone number would have replaced the new one.
    expect(changes(sandbox).slice(1)).toEqual([{ middleName: 'Ana' }]);
    // The number typed as "617 555 0199" is stored as 1|617|5550199, and the form later shows it
    // as (617) 555-0199.
    expect(account).toMatchObject({ homePhone: '1|617|5550199', middleName: 'Ana', city: 'Boston' });

    // Just the first device is reloaded. The other has to show the new number when its form is
    // opened again.
    await page.reload();
    for (const device of [page, other]) {
      await edit(device);
      await expect(textbox(device, 'Phone Number')).toHaveValue('(617) 555-0199');
      await expect(textbox(device, 'Middle Name')).toHaveValue('Ana');
      // Update without a change closes the form and sends nothing, so the count after the loop is
      // still 2.
      await button(device, 'Update').click();
      await expect(device.locator('ion-modal')).toHaveCount(0);
    }
    expect(changes(sandbox)).toHaveLength(2);

    await edit(page);
    await textbox(page, 'City').fill('Salem');
    await button(page, 'Update').click();
    await isSaved(page);
    const { address, aptUnit, state, zip, country } = account;
    // An address is sent as a whole: changing the city alone also sends the street, unit, state,
    // zip and country, with the street under two names.
    expect(changes(sandbox).at(-1)).toEqual({
      ...{ street: address, address, aptUnit, city: 'Salem', state, zip, country },
    });
    await other.goto('/tabs/profile');
    await expect(other.getByText('Salem, MA')).toBeVisible();
    await other.context().close();
  });
});

test.describe('a passport', () => {
  test.use({ member: 'partner' });

  test('is that of the API, also right after it was saved', async ({ page, browser, sandbox }) => {
    const other = await openElsewhere(browser, sandbox, 'partner');
    const edit = async (device: Page, number: string) => {
      await device.getByText('Passport', { exact: true }).click();
      await expect(textbox(device, 'Passport Number')).toHaveValue(number);
    };
    await page.goto('/profile/settings');
    await edit(page, 'CB482913');
    await textbox(page, 'Passport Number').fill('XK-771204');
    await button(page, 'Update').click();
    await isSaved(page);
    // With the API out of reach, the reloaded page can show the new number only if the device
    // itself has kept it.
    sandbox.nextAnswer('*', { unreachable: true, times: Infinity });
    await page.reload();
    await edit(page, 'XK-771204');
    sandbox.answerAsUsual();

    // This device was opened before the change, so it must not offer the number it may have read
    // at the start.
    await edit(other, 'XK-771204');
    await button(other, 'Update').click();
    await expect(other.locator('ion-modal')).toHaveCount(0);
    // One request in total: the unchanged form on the second device sent none.
    expect(changes(sandbox)).toEqual([{ passportNumber: 'XK-771204' }]);
    await other.context().close();
  });
});

test.describe('2-Step Security', () => {
  for (const [answer, isHeard] of [
    ['is lost', true],
    ['and whatever follows is lost', false],
  ] as const) {
    test(`is on when the answer ${answer}, on all devices`, async ({ page, browser, sandbox }) => {
      const other = await openElsewhere(browser, sandbox, 'notEnrolled');
      await openLogin(page);
      await logIn(page, sandbox.members.notEnrolled);
      await button(page, 'Enroll in 2-Step Security').click();
      await button(page, 'Email').click();
      sandbox.nextAnswer('POST */enroll', { lost: true });
      // In this variant the profile cannot be read after the lost answer, so the app cannot learn
      // whether the enrolment worked and asks the member to check. In the other it finds out by
      // itself and closes the dialog.
      if (!isHeard) sandbox.nextAnswer('GET /api/v1/profile.json', { unreachable: true });
      await enterCode(page, sandbox);
      if (!isHeard) await answerAlert(page, 'Please check before you try again', 'OK');
      else await expect(page.locator('ion-modal')).toHaveCount(0);

      // Either way the enrolment was made, so neither device may offer it again on the home page,
      // and both must show it as enabled.
      for (const device of [page, other]) {
        await device.goto('/tabs/home');
        await device.waitForLoadState('networkidle');
        await expect(device.getByRole('tab', { name: 'Trips' })).toBeVisible();
        await expect(device.locator('ion-modal')).toHaveCount(0);
        await device.goto('/profile/settings');
        await device.getByText('Login & Security').click();
        await expect(device.getByText('Enabled', { exact: true })).toBeVisible();
      }
      // The app must not send the enrolment again to find out whether it worked.
      expect(sandbox.requests.filter(({ path }) => path.endsWith('/enroll'))).toHaveLength(1);
      await other.context().close();
    });
  }
});

test.describe('a password', () => {
  test.use({ member: 'notEnrolled' });

  test('whose change a gateway has given up on may be the new one', async ({ page, sandbox }) => {
    sandbox.world.account.members.sample.notEnrolled.record.member.mfa_skipped = '2999-01-01';
    await page.goto('/profile/settings');
    await page.getByText('Login & Security').click();
    await page.getByText('Change Password').click();
    await textbox(page, 'Current Password').fill(sandbox.members.notEnrolled.password);
    await textbox(page, 'New Password').fill('Another-7');
    await textbox(page, 'Re-Type New Password').fill('Another-7');
    // The gateway reports a failure although the password is changed. The alert must therefore not
    // claim that the old one still holds, and the sandbox's record proves that the new one does.
    sandbox.nextAnswer('PUT */change_password.json', { gateway: true });
    await page.keyboard.press('Enter');
    await answerAlert(page, 'Please check before you try again');
    expect(sandbox.world.account.members.sample.notEnrolled.password).toBe('Another-7');
  });
});

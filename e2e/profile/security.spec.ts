/*
 * Covers the changes that touch a member's access: deleting the account, linking a social login
 * and the rule that a change needs a code. The tests work through the dialogues of the settings
 * page, then compare the page with the sandbox's accounts, its outbox and the requests it
 * received. Some answers are delayed, lost or refused to show that the outcome does not depend on
 * them arriving.
 */
import type { Page } from '@playwright/test';
import { answerAlert, button, enterCode, textbox } from '../steps.ts';
import { stored } from '../storage.ts';
import { expect, test } from '../test.ts';
import { refuseCode } from './steps.ts';

test.use({ member: 'ordinary' });

const FEATURES = '/api/v2/ffs_user_features';
const dialogue = (page: Page) => page.getByRole('dialog', { name: 'Login & Security' });
const confirm = (page: Page) =>
  page.locator('delete-account').getByRole('button', { name: 'Delete Account' });

/**
 * `row` is both the text to tap in the settings and the name of the dialogue that it opens.
 */
async function open(page: Page, row = 'Login & Security'): Promise<void> {
  await page.goto('/profile/settings');
  await page.getByText(row, { exact: true }).click();
  await expect(page.getByRole('dialog', { name: row })).toBeVisible();
}

test('a deleted account leaves nothing behind', async ({ page, sandbox }) => {
  const { members } = sandbox.world.account;
  const { member, account } = members.sample.ordinary.record;
  // Turned into strings, because `kept` looks for each of them inside the stored texts.
  const ofMember = [account.firstName, account.lastName, account.personalEmail, member.member_id].map(String);
  const kept = async () => {
    const texts = await stored(page);
    return ofMember.filter((text) => texts.includes(text));
  };
  await page.goto('/tabs/home');
  await expect(page.getByText('Recent Searches')).toBeVisible();
  await open(page);
  // The last name has to be in the storage before the deletion; otherwise finding nothing
  // afterwards would prove nothing.
  await expect.poll(kept).toContain(account.lastName);
  await page.getByText('Delete Account').click();
  await button(page, 'Yes, Delete My Account').click();

  const password = textbox(page, 'Password');
  await expect(password).toBeFocused();
  // Typed through the keyboard and not filled in, which works only because the field already has
  // the focus.
  await page.keyboard.type('not-Mine-7');
  await page.keyboard.press('Enter');
  await answerAlert(page, 'The password is not right.', 'Ok');
  await expect(password).toHaveValue('');
  await expect(confirm(page)).toBeDisabled();

  await password.fill(sandbox.members.ordinary.password);
  await confirm(page).click();
  await expect(page.getByText('Your account has been deleted.')).toBeVisible();
  // Checked once right after the deletion and once after a reload, since the app could write
  // something again when it starts.
  for (const isLoadedAnew of [false, true]) {
    if (isLoadedAnew) await page.reload();
    await expect(button(page, 'Log In')).toBeVisible();
    await expect(page).toHaveURL('/');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect.poll(kept).toEqual([]);
  }
  expect(members.withEmail(account.personalEmail)).toBeUndefined();
});

test('whoever never hears that the account is deleted is logged out all the same', async ({
  page,
  sandbox,
}) => {
  await open(page);
  await page.getByText('Delete Account').click();
  await button(page, 'Yes, Delete My Account').click();
  await textbox(page, 'Password').fill(sandbox.members.ordinary.password);
  // The account is deleted but the page never learns of it, and it has to log the member out even
  // so.
  sandbox.nextAnswer('PUT /api/v1/members/delete_profile.json', { lost: true });
  await confirm(page).click();
  // The word about the lost answer may still lie over it.
  await expect(page.getByText('Sign up for free')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a social account is linked and unlinked with one code, however late the features are', async ({
  page,
  sandbox,
}) => {
  const { socialLinks } = sandbox.world.account;
  const linked = () => !!socialLinks.member('google', 'kit.arlen@social.example');
  await open(page);
  sandbox.nextAnswer(`GET ${FEATURES}`, { delay: 5000, times: Infinity });
  // The double click falls while the features are still on their way. It has to end in one
  // question for the code, which is refused here before the real attempt.
  await page.getByText('Connect Google').dblclick();
  await refuseCode(page);

  await page.getByText('Connect Google').click();
  await button(page, 'Email').click();
  // The wait starts before the code is entered, because the window may open at once and its event
  // would be missed.
  const platform = page.waitForEvent('popup');
  await enterCode(page, sandbox);
  await (await platform).getByRole('link', { name: 'Kit Arlen' }).click();
  await expect(page.getByText('Disconnect Google')).toBeVisible();
  expect(linked()).toBe(true);

  await page.getByText('Disconnect Google').click();
  await answerAlert(page, 'no longer be able to login with your Google account');
  await expect(page.getByText('Connect Google', { exact: true })).toBeVisible();
  expect(linked()).toBe(false);
  await expect(dialogue(page)).toBeVisible();
  // Linking and unlinking together needed one code, and the refused attempt at the start sent
  // none.
  expect(sandbox.outbox.filter(({ code }) => code)).toHaveLength(1);
});

test('no change skips its code while the features are unknown', async ({ page, sandbox }) => {
  // The features fail at each request, so the app cannot learn whether a code is needed. A
  // removal, a new password and a new address are tried in turn, and each has to ask for one.
  sandbox.nextAnswer(`GET ${FEATURES}`, { status: 500, times: Infinity });
  await open(page, 'Payment Methods');
  await button(page, 'Remove').first().click();
  await answerAlert(page, 'Are you sure', 'Yes');
  await refuseCode(page);

  await open(page);
  await page.getByText('Change Password').click();
  await textbox(page, 'Current Password').fill(sandbox.members.ordinary.password);
  await textbox(page, 'New Password').fill('Another-7');
  await textbox(page, 'Re-Type New Password').fill('Another-7');
  await page.keyboard.press('Enter');
  await refuseCode(page);
  await page.keyboard.press('Escape');

  await page.getByText('Visit your profile to update').click();
  await textbox(page, 'Email').fill('ines@post.example');
  await button(page, 'Update').click();
  await refuseCode(page);
  // None of the three changes may have gone out, as each code was refused. Other methods are left
  // out because the pages still load their data.
  const changes = sandbox.requests.filter(({ method }) => ['PUT', 'DELETE'].includes(method));
  expect(changes).toEqual([]);
});

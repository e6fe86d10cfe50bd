/*
 * Tests that edits to a member's profile survive whatever interrupts their saving, and reach the
 * API no more often than needed. `saves` lists the bodies of the PUT requests that the sandbox
 * received, and the tests count them to tell attempts that got through from those that never left
 * the page. The second group covers an email address held by another account: it has to be set
 * free through a mail first, and the change waits until that mail is opened.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, held, openMail, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { giveCode, isSaved, refuseCode } from './steps.ts';

test.use({ member: 'ordinary' });

const form = (page: Page) => page.getByRole('dialog', { name: 'Personal Information' });
const phone = (page: Page) => textbox(page, 'Phone Number');

async function openForm(page: Page): Promise<void> {
  await page.goto('/profile/settings');
  await page.getByText('Edit Profile').click();
  await expect(phone(page)).toHaveValue('(617) 555-0101');
}

/** What was sent to be saved. */
const saves = (sandbox: Sandbox) =>
  sandbox.requests
    .filter(({ method, path }) => `${method} ${path}` === 'PUT /profile.json')
    .map(({ body }) => body);

test('what was typed stays until the API has it, once', async ({ page, sandbox }) => {
  const { account } = sandbox.world.account.members.sample.ordinary.record;
  await openForm(page);
  await phone(page).fill('617 555 0199');

  await button(page, 'Update').click();
  await refuseCode(page);
  // Without the code nothing may be sent, not even a request that the API would refuse.
  expect(saves(sandbox)).toEqual([]);

  sandbox.nextAnswer('PUT /profile.json', { status: 422, body: { error: 'The phone number is not valid.' } });
  await button(page, 'Update').click();
  await giveCode(page, sandbox);
  await answerAlert(page, 'The phone number is not valid.', 'Ok');

  await page.context().setOffline(true);
  await button(page, 'Update').click();
  await answerAlert(page, 'Internet connection failure', 'Ok');
  await page.context().setOffline(false);
  // Only the refused save has arrived; the attempt without a connection never reached the sandbox.
  expect(saves(sandbox)).toHaveLength(1);

  sandbox.nextAnswer('PUT /profile.json', { lost: true });
  await button(page, 'Update').click();
  await answerAlert(page, 'The connection broke before the answer came', 'Ok');

  // The answer is held so that the second click of the double click meets a save that is still
  // under way.
  const { after, bring } = held();
  sandbox.nextAnswer('PUT /profile.json', { after });
  await expect(phone(page)).toHaveValue('(617) 555-0199');
  await button(page, 'Update').dblclick();
  bring();
  await isSaved(page);
  await expect(form(page)).toHaveCount(0);
  // The three are the refused save, the one whose answer was lost and the last one. The double
  // click counts once.
  expect(saves(sandbox)).toHaveLength(3);
  // The number typed as "617 555 0199" is stored as country code, area code and the rest, parted
  // by bars.
  expect(account.homePhone).toBe('1|617|5550199');
});

test.describe('an address that another account holds', () => {
  const taken = (sandbox: Sandbox) => sandbox.members.friend.email;

  /** As far as the mail that sets it free. */
  async function want(page: Page, sandbox: Sandbox): Promise<void> {
    await openForm(page);
    await phone(page).fill('617 555 0199');
    await textbox(page, 'Email').fill(taken(sandbox));
    await button(page, 'Update').click();
    await giveCode(page, sandbox);
    await expect(page.getByText('Duplicate Email Found')).toBeVisible();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  }

  test('goes out with all that was typed, once it is free', async ({ page, sandbox }) => {
    await want(page, sandbox);
    await button(page, 'Use another email address').click();
    await expect(phone(page)).toHaveValue('(617) 555-0199');
    await expect(textbox(page, 'Email')).toHaveValue(taken(sandbox));

    await button(page, 'Update').click();
    await button(page, 'Send Verification Email').click();
    await answerAlert(page, 'Open it on this device');
    await expect(phone(page)).toHaveValue('(617) 555-0199');
    await openMail(page, sandbox, taken(sandbox));
    await isSaved(page);
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(page).toHaveURL('/profile/settings');
    // One save from `want`, one from the second "Update", which meets the duplicate again, and one
    // after the mail was opened.
    expect(saves(sandbox)).toHaveLength(3);
    expect(sandbox.world.account.members.sample.ordinary.record.account).toMatchObject({
      personalEmail: taken(sandbox),
      homePhone: '1|617|5550199',
    });
  });

  test('goes out alone after a restart, with a new code', async ({ page, sandbox }) => {
    await want(page, sandbox);
    await button(page, 'Send Verification Email').click();
    await answerAlert(page, 'Open it on this device');
    // Leaving the app drops what the form held, so only the address can still be saved later, not
    // the phone number typed in `want`.
    await page.goto('about:blank');
    // The code of a session counts as long as its token.
    sandbox.expireSessions();
    await openMail(page, sandbox, taken(sandbox));
    await page.goto('/');
    await giveCode(page, sandbox);
    await isSaved(page);
    // `slice(1)` skips the save made in `want`. The body has to be the address and nothing else.
    expect(saves(sandbox).slice(1)).toEqual([{ personalEmail: taken(sandbox) }]);
  });

  test('is not taken from a link', async ({ page, sandbox }) => {
    const { account } = sandbox.world.account.members.sample.ordinary.record;
    // A copy, because the last check compares the record with its state from before.
    const before = { ...account };
    sandbox.nextAnswer('GET /api/v1/profile/config.json', { delay: 1000 });
    await page.goto('/profile/settings;type=openEditModal;newMemberEmail=x@post.example');
    // The link may open the form, but the field has to show the member's own address and not the
    // one in the link.
    await expect(textbox(page, 'Email')).toHaveValue(account.personalEmail);

    await page.goto('/profile/settings;type=unlink-email;newMemberEmail=x@post.example');
    await expect(page.getByText('Edit Profile')).toBeVisible();
    // Waits for the network to settle, so that a form that opens late would still be caught by the
    // next check.
    await page.waitForLoadState('networkidle');
    await expect(page.locator('ion-modal')).toHaveCount(0);

    // Here the address comes from the link and not from a form. The mail can be sent and opened,
    // yet no save may follow.
    await page.goto(`/duplicate-email;newMemberEmail=${taken(sandbox)};redirectTo=%2Fprofile%2Fsettings`);
    await button(page, 'Send Verification Email').click();
    await answerAlert(page, 'Open it on this device');
    await openMail(page, sandbox, taken(sandbox));
    await expect(page.getByText('Edit Profile')).toBeVisible();
    await page.waitForLoadState('networkidle');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    expect(saves(sandbox)).toEqual([]);
    expect(account).toEqual(before);
  });
});

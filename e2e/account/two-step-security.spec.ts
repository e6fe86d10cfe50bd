/*
 * Covers enrolment by a code from a mail: a slip that is forgiven, the lock after three wrong
 * codes, and a click beside the dialogue in a wide window. beginToEnroll brings the first two
 * tests to the form for the code. The codes come from the sandbox's outbox, so a wrong one can be
 * chosen with certainty and the right one entered afterwards.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, enterCode, logIn, openLogin } from '../steps.ts';
import { expect, test } from '../test.ts';

/** As far as the form for the code. */
async function beginToEnroll(page: Page, sandbox: Sandbox): Promise<void> {
  await openLogin(page);
  await logIn(page, sandbox.members.notEnrolled);
  await page.getByRole('button', { name: 'Enroll in 2-Step Security' }).click();
  await expect(page.locator('ion-modal')).toBeFocused();
  await page.getByRole('button', { name: 'Email' }).click();
}

async function enterWrongCode(page: Page, sandbox: Sandbox): Promise<void> {
  // Must differ from the code that was really sent. Normally that is 111111; if the last mail
  // happens to hold 111111, it is 222222.
  await enterCode(page, sandbox, sandbox.outbox.at(-1)?.code === '111111' ? '222222' : '111111');
}

test('a member enrols after the login, at the second code', async ({ page, sandbox }) => {
  await beginToEnroll(page, sandbox);
  await enterWrongCode(page, sandbox);
  await expect(page.getByRole('alert')).toContainText('2 more attempts');
  await enterCode(page, sandbox);
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
  await expect(page).toHaveURL(/\/tabs\/home$/);

  // Once is enough.
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('the third wrong code ends the session, and says why', async ({ page, sandbox }) => {
  await beginToEnroll(page, sandbox);
  // The first wrong code leaves 2 attempts and the second leaves 1. The third, after the loop,
  // leaves none and closes the session.
  for (const left of [2, 1]) {
    await enterWrongCode(page, sandbox);
    await expect(page.getByRole('alert')).toContainText(`${left} more attempts`);
  }
  await enterWrongCode(page, sandbox);
  await answerAlert(page, 'Your account has been locked');
  await expect(page.locator('ion-modal, ion-loading')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
});

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  // The last value is the number of dialogues left after the click. On a known device the click
  // closes it (0); on a new one it stays (1). In both cases the member remains on the home tab.
  for (const [device, member, left] of [
    ['a known device', 'notEnrolled', 0],
    ['a new device', 'newDevice', 1],
  ] as const) {
    test(`a click beside the dialogue logs nobody out on ${device}`, async ({ page, sandbox }) => {
      await openLogin(page);
      await logIn(page, sandbox.members[member]);
      await expect(page.getByRole('dialog', { name: '2-Step Security' })).toBeVisible();
      await page.mouse.click(20, 700);
      await expect(page.locator('ion-modal')).toHaveCount(left);
      await expect(page).toHaveURL(/\/tabs\/home$/);
    });
  }
});

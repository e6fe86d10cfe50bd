/*
 * Runs one login and sign-out for each kind of odd body the sandbox knows, with nearly all
 * requests answered by it. Only the list of airlines and the session are put right, each after the
 * app has shown its message about the failure.
 */
import type { Page } from '@playwright/test';
import { oddBodies } from '../../sandbox/server/faults.ts';
import { answerAlert, logIn, openLogin, signOut } from '../steps.ts';
import { expect, test } from '../test.ts';

async function walkOverTabs(page: Page): Promise<void> {
  for (const name of ['Trips', 'Invite', 'Watchlist', 'Profile']) {
    await page.getByRole('tab', { name }).click();
    await expect(page.getByRole('tab', { name })).toHaveAttribute('aria-selected', 'true');
  }
}

for (const [name, body] of Object.entries(oddBodies)) {
  test(`when every answer is ${name}, a login says so, and a member can still sign out`, async ({
    page,
    sandbox,
  }) => {
    // Without a body or status the usual answer is given. It has to win over the catch-all below,
    // which was queued earlier and never runs out.
    const answerAsUsual = (path: string) => sandbox.nextAnswer(path, { times: Infinity });
    sandbox.nextAnswer('*', { body, times: Infinity });
    await openLogin(page);
    await expect(page.getByText('The list could not be loaded.')).toBeVisible();
    answerAsUsual('GET /airlines');
    await openLogin(page);

    await logIn(page, sandbox.members.ordinary);
    await answerAlert(page, 'Oops! Looks like something went wrong.', 'Try Again');
    answerAsUsual('POST /api/v1/sessions');
    await logIn(page, sandbox.members.ordinary);
    await walkOverTabs(page);
    // The second walk starts from what the browser has kept, not from the state of the running
    // app.
    await page.reload();
    await walkOverTabs(page);
    await signOut(page);
    await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
    await expect(page.locator('ion-loading, ion-alert, ion-modal, ion-action-sheet')).toHaveCount(0);
  });
}

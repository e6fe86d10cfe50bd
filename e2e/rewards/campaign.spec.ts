/*
 * Checks the dialogue that asks a member to join a rewards campaign or to play its draw, in a
 * browser that talks to a sandbox API. The tests first tell the sandbox to delay, lose or refuse
 * an answer, then press the button, and compare what the dialogue shows with the requests the
 * sandbox has recorded. A question that has been dealt with must stay away, which is proved by
 * going back to the home tab and waiting until it has asked the API again.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, logIn, openLogin, showHomeAgain } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const dialogue = (page: Page) => page.locator('ion-modal');
const heading = (page: Page) => dialogue(page).getByRole('heading', { level: 1 });
/**
 * The path is compared by its end, so callers leave the API prefix out. Each call filters the list
 * anew and sees requests that have come in since.
 */
const sent = (sandbox: Sandbox, method: string, path: string) =>
  sandbox.requests.filter((request) => request.method === method && request.path.endsWith(path));

/** Comes back to the home tab twice: what opened the first time would cover the tabs the second time. */
async function expectNoQuestion(page: Page, sandbox: Sandbox): Promise<void> {
  const looks = () => sent(sandbox, 'GET', '/getUserStats').length;
  for (let visit = 1; visit <= 2; visit++) {
    // Counted before the visit, so that the poll below can see the number rise. A missing dialogue
    // would prove nothing if it were checked before the home tab has asked for the stats again.
    const before = looks();
    await showHomeAgain(page);
    await expect.poll(looks).toBeGreaterThan(before);
  }
  await expect(dialogue(page)).toHaveCount(0);
}

test('a new member is asked to join right after the login, joins once, and is not asked again', async ({
  page,
  sandbox,
}) => {
  sandbox.nextAnswer('/api/v1/gamification/campaigns', { delay: 1500 });
  await openLogin(page);
  await logIn(page, sandbox.members.newAtTallis);
  await expect(heading(page)).toHaveText('Booking Challenge');
  // It comes over a page that didn't wait for it.
  await expect(page.getByText('Begin your next adventure')).toBeVisible();

  const join = page.getByRole('button', { name: 'Start Contributing!' });
  await expect(join).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Accept Terms & Conditions.' }).click();
  // The request to join stays open for a second, so the second click of the double click falls
  // while the first is still pending. One POST in the record shows that it sent nothing.
  sandbox.nextAnswer('/api/v1/gamification/participation', { delay: 1000 });
  await join.dblclick();
  await expect(heading(page)).toHaveText('Congratulations!');
  await expect(dialogue(page)).toContainText('your fellow Tallis Air employees');
  expect(sent(sandbox, 'POST', '/participation')).toHaveLength(1);

  await page.getByRole('button', { name: 'Close' }).click();
  await expect(dialogue(page)).toHaveCount(0);
  await expectNoQuestion(page, sandbox);
});

test.describe('of Tallis Air', () => {
  test.use({ member: 'newAtTallis' });

  test('whoever may not have joined hears of it', async ({ page, sandbox }) => {
    await page.goto('/');
    await page.getByRole('checkbox', { name: 'Accept Terms & Conditions.' }).click();
    // With the answer lost, the app can't know whether the member has joined. It has to say so and
    // close the dialogue, not offer the button again.
    sandbox.nextAnswer('/api/v1/gamification/participation', { lost: true });
    await page.getByRole('button', { name: 'Start Contributing!' }).click();
    await answerAlert(page, "we can't tell whether this was done");
    await expect(dialogue(page)).toHaveCount(0);
  });

  test.describe(() => {
    test.use(smallPhoneInRussian);

    test('the question fits the smallest phone', async ({ page }) => {
      await page.goto('/');
      await expect(heading(page)).toHaveText('Челлендж бронирований');
      await expectToFit(page, dialogue(page));
    });
  });
});

test.describe('of Belwick Air', () => {
  test.use({ member: 'newAtBelwick' });

  test('whoever has reached the goal plays once', async ({ page, sandbox }) => {
    await page.goto('/');
    await expect(heading(page)).toHaveText('Moonrest Sweepstakes');
    await expectToFit(page, dialogue(page));
    const enter = page.getByRole('button', { name: 'Enter the Draw' });
    // Applies to one request only: the first press is refused, the second gets the usual answer.
    // The same button must therefore outlive the alert.
    sandbox.nextAnswer('/api/v1/gamification/transaction', { status: 500 });
    await enter.click();
    await answerAlert(page, 'something went wrong');
    await enter.click();
    await expect(dialogue(page)).toContainText('You are in the draw.');
    await expect(enter).toHaveCount(0);
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(dialogue(page)).toHaveCount(0);

    await expectNoQuestion(page, sandbox);
    // Two are the refused attempt and the one that went through; the visits to the home tab must
    // not add a third.
    expect(sent(sandbox, 'POST', '/transaction')).toHaveLength(2);
  });
});

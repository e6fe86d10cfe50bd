/*
 * Follows a member through the challenge page of their airline: joining, the free entry of the
 * day, a refused and a lost entry, the next day, and a time without network. The steps of the long
 * test share one page and one sandbox world, so each begins where the last has ended and their
 * order matters; the number of recorded entries goes from 0 over 1 to 2. A second test hands the
 * page prepared campaigns to see it waiting and finished.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, goBack, loseNetwork } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

test.use({ member: 'newAtTallis' });

const entry = '/api/v1/gamification/transaction';
const game = (page: Page) => page.locator('ion-modal', { hasText: 'Your free entry counts.' });
const openFromProfile = (page: Page) => page.getByText('Moonrest Sweepstakes').click();

test('a member joins the challenge of their airline, and enters it once a day', async ({ page, sandbox }) => {
  const { rewards, account } = sandbox.world;
  // Reads the sandbox's own record instead of the page, and counts anew at each call. That tells
  // an entry that counted from one the app merely shows.
  const entries = () => rewards.challenges.transactionsOf(account.members.sample.newAtTallis).length;
  const enter = button(page, 'Daily Free Entry');
  const isUsed = page.getByText('Check Back Tomorrow');

  await test.step('join, and read the rules', async () => {
    await page.goto('/tabs/profile');
    await openFromProfile(page);
    await expect(page.getByText('your fellow Tallis Air members')).toBeVisible();
    await button(page, 'Start Contributing!').click();
    const question = page.locator('ion-modal');
    await question.getByRole('checkbox').click();
    await question.getByRole('button', { name: 'Start Contributing!' }).click();
    await question.getByRole('button', { name: 'Close' }).click();
    await expect(enter).toBeEnabled();
    // The wait begins before the click, because a window that opens at once could be missed by a
    // wait that starts after it.
    const opened = page.waitForEvent('popup');
    await page.getByRole('link', { name: 'Sweepstakes Terms & Conditions' }).click();
    const rules = await opened;
    await expect(rules.getByText('one free entry a day')).toBeVisible();
    await rules.close();
  });

  await test.step('an entry that fails can be sent again', async () => {
    sandbox.nextAnswer(`POST ${entry}`, { status: 500 });
    await enter.click();
    await answerAlert(page, 'The sandbox was told to refuse this.');
    await expect(enter).toBeEnabled();
    expect(entries()).toBe(0);
  });

  await test.step('while nobody knows whether it counts, no other one is sent', async () => {
    sandbox.nextAnswer(`POST ${entry}`, { lost: true });
    // The campaigns fail as well, so the app can't look up there what became of the entry. The
    // sandbox did record it, hence the 1 below, and the button has to stay disabled although the
    // app knows nothing for sure.
    sandbox.nextAnswer('GET */gamification/campaigns', { status: 500 });
    await enter.click();
    await answerAlert(page, "we can't tell whether this was done");
    await expect(isUsed).toBeVisible();
    await expect(enter).toBeDisabled();
    expect(entries()).toBe(1);
  });

  await test.step('the app sleeps until the next day, and the campaign tells what becomes of an answer', async () => {
    // The day changes in the sandbox without the page noticing. The event dispatched next is what
    // a browser sends when a page comes back into view, and it makes the page ask again.
    rewards.challenges.beginNewDay();
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await expect(enter).toBeEnabled();
    await expect(isUsed).toHaveCount(0);
    // Here only the answer to the entry is lost, while the campaigns are answered as usual. The
    // app can find out from them that the entry counts, so the game opens in place of the alert.
    sandbox.nextAnswer(`POST ${entry}`, { lost: true });
    await enter.click();
    await expect(game(page)).toContainText('Another 144 nights, and together you can win.');
    await expectToFit(page, game(page));
    await game(page).getByRole('button', { name: 'Close' }).click();
    await expect(isUsed).toBeVisible();
    expect(entries()).toBe(2);
    await expectToFit(page);
  });

  await test.step('what failed to load stays as it was, also on the profile', async () => {
    await goBack(page);
    await loseNetwork(page);
    await openFromProfile(page);
    await expect(isUsed).toBeVisible();
    await goBack(page);
    await openFromProfile(page);
    // The day changes while the page is still offline. The button can only become enabled through
    // an answer fetched after the network has returned.
    rewards.challenges.beginNewDay();
    await page.context().setOffline(false);
    await expect(enter).toBeEnabled();
  });
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the challenge fits the smallest phone, and ends with its outcome', async ({ page, sandbox }) => {
    const challenge = { id: 3, require_participation: true, user_participating: true, free_entry: false };
    const answerWith = (finished: boolean) =>
      sandbox.nextAnswer('GET */gamification/campaigns', {
        body: [{ ...challenge, finished }],
        times: Infinity,
      });
    answerWith(false);
    await page.goto('/profile/moonrest-sweepstakes');
    await expect(page.getByText('Возвращайтесь завтра')).toBeVisible();
    await expectToFit(page);
    // The first answer was set without an end, so it is dropped before the one with the finished
    // challenge takes its place.
    sandbox.answerAsUsual();
    answerWith(true);
    await page.reload();
    await expect(page.getByText('У вас получилось!')).toBeVisible();
    await expect(page.locator('gamification-section ion-footer')).toHaveCount(0);
    await expectToFit(page);
  });
});

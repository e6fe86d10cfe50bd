/*
 * Follows a member's invitations through the segments Pending, Confirmed and Rewarded, while the
 * sandbox delays, fails or refuses the requests for them. The first test changes the sandbox's own
 * list between two loads and compares the rows with a copy taken before. The second tells a failed
 * load from an empty list, and the last two blocks cover a member without invitations and a small
 * screen. The queued answers must be set before the step that sends the requests.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, followLink, goBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const PAST_INVITES = '/tabs/invite/past_invites';
const PAGES = 'GET */all_invites*';

const segment = (page: Page, name: string) =>
  page.locator('past-invites ion-segment-button', { hasText: name });
/**
 * Takes rows of the list that shows and leaves out the skeletons, which stand in for rows while
 * loading and would spoil the counts.
 */
const invites = (page: Page) => page.locator('past-invites li:visible:not(:has(ion-skeleton-text))');
const names = (page: Page) => invites(page).locator('span:first-child').allTextContents();

test.describe('past invitations', () => {
  test.use({ member: 'ordinary' });

  test('stand once each down to the last one, however late they come', async ({ page, sandbox }) => {
    const { all } = sandbox.world.rewards.invitations;
    // The Pending segment is expected to show both states. The filter makes a new array, so what
    // is added to the sandbox's list further down doesn't change it.
    const pending = all.filter(({ status }) => ['pending', 'invalid'].includes(status));
    sandbox.nextAnswer(PAGES, { delay: 3000, times: 3 });
    await page.goto(PAST_INVITES);
    // The segments are changed while the answers are still held back, and the round ends where it
    // began, on Pending.
    for (const name of ['Pending', 'Confirmed', 'Rewarded', 'Pending']) await segment(page, name).click();
    await expect(page.locator('ion-skeleton-text:visible')).toHaveCount(5);
    await expect(invites(page)).toHaveCount(50);

    // Newer ones move the list on, and somebody was invited twice.
    all.unshift({ ...pending[0]!, alias: 'Newest' }, { ...pending[0]!, alias: 'Second Newest' });
    all.push(pending[0]!);
    // The half second keeps the loading text there long enough to be seen before the failure takes
    // its place.
    sandbox.nextAnswer(PAGES, { status: 500, delay: 500 });
    await page.locator('past-invites ul:visible').press('End');
    await expect(page.getByText('Loading more invites').filter({ visible: true })).toBeInViewport();
    await expect(button(page, 'Try Again')).toBeInViewport({ ratio: 1 });
    // The End key went to the list and gave it the focus, so Tab leads on to "Try Again" and Enter
    // presses it.
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    // The two newest stand before the rows already loaded and aren't expected. The one more is the
    // first invitation, which was added again at the end: rows that come twice because the list
    // moved must go, but a real second invitation must stay.
    await expect(invites(page)).toHaveCount(pending.length + 1);
    expect(await names(page)).toEqual([...pending, pending[0]!].map(({ alias }) => alias));
    await page.keyboard.press('End');
    await expect(invites(page).last()).toBeInViewport({ ratio: 1 });
    await expect(invites(page).last()).toContainText('Invitation sent');

    await segment(page, 'Rewarded').click();
    await expect(invites(page).filter({ hasText: 'Bruno Teal' })).toContainText('$25 earned!');
    await segment(page, 'Confirmed').click();
    await expect(invites(page).first()).toContainText('Waiting for booking');
  });

  test('stay when they fail to load anew, and never look like none', async ({ page, sandbox }) => {
    sandbox.nextAnswer(PAGES, { status: 500, times: 3 });
    await page.goto(PAST_INVITES);
    await button(page, 'Try Again').click();
    await expect(invites(page).filter({ hasText: 'Bruno Teal' })).toBeVisible();

    await goBack(page);
    // From here on no request for invitations gets through until the sandbox is told to answer as
    // usual. The link is followed inside the running app, since a fresh start could lose the rows
    // it holds.
    sandbox.nextAnswer(PAGES, { unreachable: true, times: Infinity });
    await followLink(page, PAST_INVITES);
    await expect(page.getByText('This may be out of date.')).toBeVisible();
    await expect(invites(page).filter({ hasText: 'Bruno Teal' })).toBeVisible();
    sandbox.answerAsUsual();
    await button(page, 'Try Again').click();
    await expect(page.getByText('This may be out of date.')).toHaveCount(0);
    await expect(invites(page).filter({ hasText: 'Bruno Teal' })).toBeVisible();
  });
});

test.describe('a member who has invited nobody', () => {
  test.use({ member: 'friend' });

  test('reads so in each segment', async ({ page }) => {
    await page.goto(PAST_INVITES);
    for (const name of ['Rewarded', 'Confirmed', 'Pending']) {
      await segment(page, name).click();
      // The check needs exactly one visible h2, so a heading left over from another segment would
      // fail it.
      await expect(page.locator('h2:visible')).toHaveText('No pending invitations');
    }
  });
});

test.describe('a small phone in Russian', () => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('fits past invitations', async ({ page }) => {
    await page.goto(PAST_INVITES);
    for (const name of ['С наградой', 'Принятые', 'Ожидают']) {
      await segment(page, name).click();
      // Waiting for a row makes sure that real invitations are measured and not their skeletons.
      await expect(invites(page).first()).toBeVisible();
      await expectToFit(page);
    }
  });
});

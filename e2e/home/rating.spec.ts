/*
 * Tests when the app asks for a rating, and what the member's answer sends. The first tests bring
 * the count of starts or returns up to the limit and look for the question on the home tab. The
 * later ones open the rating page by its address and go on to the feedback form. What reaches the
 * API is read from the sandbox's log, where GET requests are left out, so an empty list means that
 * nothing was answered.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { playPhone, report, secureStorage } from '../phone.ts';
import { followLink, logIn, openLogin, pressBack } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

const question = (page: Page) => page.getByRole('heading', { name: 'Enjoying ORVO Travel?' });

/** What the member's answers have sent. */
const sent = (sandbox: Sandbox) =>
  sandbox.requests
    .filter(({ method, path }) => method !== 'GET' && /user_feedback|members\/reviews/.test(path))
    .map(({ method, path }) => `${method} ${path.split('/').at(-1)}`);

test('the tenth start asks for a rating, once a run, until the member has answered', async ({
  page,
  sandbox,
}) => {
  // A plain asset shares the app's origin, so localStorage can be filled here without a start of
  // the app. With 8 sessions stored, the first visit to the app is the ninth start and the reload
  // after it the tenth.
  await page.goto('/assets/i18n/en.json');
  await page.evaluate(() => localStorage.setItem('shared', '{ "appReview": { "appSessions": 8 } }'));
  /** Shows the home tab once more, until it knows what the API says. */
  const expectNoQuestion = async () => {
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page).toHaveURL('/tabs/profile');
    // The wait is set up before the click, or a quick answer could slip past it.
    const answer = page.waitForResponse('**/members/reviews.json');
    await page.getByRole('tab', { name: 'Search' }).click();
    await answer;
    // The answer may have come after the tab was shown. Leaving and returning shows it again with
    // the answer known, which is when a question would be due.
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page).toHaveURL('/tabs/profile');
    await page.getByRole('tab', { name: 'Search' }).click();
    await expect(question(page)).toHaveCount(0);
  };

  await page.goto('/');
  await expectNoQuestion();

  // On another phone the member has said that they never want to be asked.
  const denied = { review_sent: false, review_denied: true };
  // The tab asks for the reviews more than once, so the denial has to last until it is lifted.
  // This is the tenth start, and only the member's denial differs from the starts below that do
  // ask.
  sandbox.nextAnswer('GET /api/v1/members/reviews.json', { body: denied, times: Infinity });
  await page.reload();
  await expectNoQuestion();
  sandbox.answerAsUsual();

  const writeReview = async () => {
    await page.getByRole('radio', { name: '5 of 5 stars' }).check();
    await page.getByRole('button', { name: 'Write Review' }).click();
  };
  // Neither is an answer: a browser has no store to write a review in.
  for (const leave of [() => pressBack(page), writeReview]) {
    await page.reload();
    await expect(question(page)).toBeVisible();
    await leave();
    await expect(page).toHaveURL('/tabs/home');
    await expectNoQuestion();
  }

  await page.reload();
  // The second tap falls on a question that is already closing and must not do anything further.
  // Unlike the two ways above, this one also holds after a reload.
  await page.getByRole('button', { name: 'Ask Me Later' }).dblclick();
  await expect(page).toHaveURL('/tabs/home');
  await expectNoQuestion();
  await page.reload();
  await expectNoQuestion();
  // Going back, writing a review without a store and putting it off have all left the API
  // untouched.
  expect(sent(sandbox)).toEqual([]);
});

test.describe('on a phone', () => {
  // Undoes the member set for the whole file: here the login is done by hand, after the phone's
  // plugins are in place.
  test.use({ member: undefined });

  test('the tenth return to the home tab asks at once', async ({ page, sandbox }) => {
    const permission = { receive: 'denied' };
    await playPhone(page, {
      SecureStorage: secureStorage,
      LocalNotifications: {},
      App: { getInfo: {} },
      PushNotificationKlaviyo: { requestPermissions: permission, checkPermissions: permission },
    });
    await openLogin(page);
    const answer = page.waitForResponse('**/members/reviews.json');
    await logIn(page, sandbox.members.ordinary);
    // The returns are played only once the API has answered, so the question has nothing left to
    // wait for.
    await answer;
    // Ten returns within one run reach the limit without a reload.
    for (let time = 1; time <= 10; time++) await report(page, 'App', 'resume', {});
    await expect(question(page)).toBeVisible();
  });
});

test('a feedback without network keeps its text, and goes out later, as does the next one', async ({
  page,
  sandbox,
}) => {
  await page.goto('/app-review');
  // The name is matched as a part, so this finds all the stars. Index 4 is the fifth: one step
  // left gives four stars, which still offer a review, and another gives three, which offer
  // feedback instead.
  const stars = page.getByRole('radio', { name: 'of 5 stars' });
  await stars.nth(4).check();
  await page.keyboard.press('ArrowLeft');
  await expect(page.getByRole('button', { name: 'Write Review' })).toBeVisible();
  await page.keyboard.press('ArrowLeft');
  await expect(page.getByRole('status')).toContainText("It's Okay");

  const leaveFeedback = page.getByRole('button', { name: 'Leave Feedback' });
  await leaveFeedback.click();
  const form = page.locator('orvo-app-feedback');
  const comments = form.getByRole('textbox', { name: 'Comments' });
  // The button in the form has the same name as the one that opens it, so it is looked up within
  // the form.
  const send = form.getByRole('button', { name: 'Leave Feedback' });
  await form.getByRole('checkbox', { name: 'Cars' }).click();
  await comments.fill('Show the gate');
  // Not awaited yet: the same promise holds back the failing answer. The request fails only when
  // the loading overlay is there, so the test can see it both come and go.
  const after = page.locator('ion-loading').waitFor();
  sandbox.nextAnswer('POST */user_feedback.json', { after, unreachable: true });
  await send.click();
  await after;
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(comments).toHaveValue('Show the gate');
  // Two quick taps must send one feedback only; the list at the end would show a second.
  await send.dblclick();
  await expect(page.getByText('Thanks so much for your feedback')).toBeVisible();
  await expect(page).toHaveURL('/tabs/home');

  await followLink(page, '/app-review');
  await stars.first().check();
  await leaveFeedback.click();
  // Text is kept for a feedback that failed, but one that went out leaves the form empty.
  await expect(comments).toHaveValue('');
  await send.click();
  await expect(page).toHaveURL('/tabs/home');
  // The failed try leaves a lone feedback, and each success a feedback followed by a review: 1 + 2
  // + 2 makes five requests.
  const once = ['POST user_feedback.json', 'POST reviews.json'];
  await expect.poll(() => sent(sandbox)).toEqual([once[0], ...once, ...once]);
});

test.describe(() => {
  test.use({ lang: 'ru', viewport: { width: 320, height: 568 } });

  test('rating and feedback fit a small phone, with every button in reach', async ({ page }) => {
    await page.goto('/app-review');
    // The second star is low enough to bring up the feedback button.
    await page.getByRole('radio').nth(1).check();
    for (const name of ['Закрыть', 'Оставить отзыв', 'Позже', 'Больше не показывать'])
      await expect(page.getByRole('button', { name })).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('status')).toBeInViewport({ ratio: 1 });
    await expectToFit(page);

    await page.getByRole('button', { name: 'Оставить отзыв' }).click();
    // Waiting for all seven boxes makes sure that the form is complete before it is measured.
    await expect(page.getByRole('checkbox')).toHaveCount(7);
    await expectToFit(page, page.getByRole('dialog'));
  });
});

/*
 * Follows reviews in both directions: reading those of others, which load page by page, and
 * writing one's own after a stay. Two helpers bring a test to its start, one through the button on
 * the hotel page and one through the link in a mail from the sandbox's outbox. What the app has
 * sent is read from the recorded requests, so a test can tell a form that was held back from one
 * that was refused by the server.
 */
import type { Page } from '@playwright/test';
import { openingAddress } from '../../sandbox/pages/opened-links.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, loseNetwork } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelPage } from './steps.ts';

test.use({ member: 'ordinary' });

/** All reviews of a hotel that has three pages of them. */
async function openReviews(page: Page, button: string) {
  // The button's words depend on the language, so the caller passes them. The 25 reviews come as
  // 10, 10 and 5, and the wait below ends with the first ten.
  await page.goto(hotelPage('Three Pines Lodge'));
  await page.getByRole('button', { name: `${button} (25)` }).click();
  const reviews = page.locator('hotel-review');
  await expect(reviews).toHaveCount(10);
  return reviews;
}

/** Opens the mail that asks for a review, while the app is closed. */
async function openMail(page: Page, sandbox: Sandbox) {
  // The mail is found by its subject. Its link is turned into an address of the sandbox and loaded
  // afresh, which is how a closed app starts.
  const { link = '' } = sandbox.outbox.find(({ subject }) => subject === 'How was your stay?') ?? {};
  await page.goto(sandbox.url + openingAddress(link));
  const text = page.locator('orvo-hotel-review').getByRole('textbox');
  await expect(text).toBeVisible();
  return text;
}

/**
 * Filters anew at each call, so that a test can ask before and after a step.
 */
const posts = (sandbox: Sandbox) =>
  sandbox.requests.filter(({ method, path }) => method === 'POST' && path.endsWith('/hotels/reviews.json'));

test('reviews come page by page, and a page that failed comes with the next scroll, tap or network', async ({
  page,
  sandbox,
  context,
}) => {
  const reviews = await openReviews(page, 'Read all reviews');
  const more = page.getByText('Loading more reviews');
  const failed = page.getByText('Could not load more reviews.');
  const tryAgain = page.getByRole('button', { name: 'Try Again' });

  // Two refusals, one for each scroll to the end. The tap on the button is the third try and gets
  // through.
  sandbox.nextAnswer('/api/v2/hotel/reviews', { status: 500, times: 2 });
  await more.scrollIntoViewIfNeeded();
  await expect(failed).toBeVisible();
  // Scrolling away first matters: the end of the list has to come into view again to set off the
  // second try.
  await reviews.first().scrollIntoViewIfNeeded();
  await tryAgain.scrollIntoViewIfNeeded();
  await expect.poll(() => sandbox.requests.filter(({ query }) => query['page'] === '2').length).toBe(2);
  await tryAgain.click();
  await expect(reviews).toHaveCount(20);

  await context.setOffline(true);
  await more.scrollIntoViewIfNeeded();
  await expect(failed).toBeVisible();
  await context.setOffline(false);
  await expect(reviews).toHaveCount(25);
  await expect(more).toHaveCount(0);
  // A page loaded twice would also make the list longer, but its texts would repeat and the set
  // would be smaller than 25.
  expect(new Set(await reviews.allTextContents()).size).toBe(25);
});

test('the mail after a stay opens its review in a closed app, which sends it once', async ({
  page,
  sandbox,
}) => {
  const text = await openMail(page, sandbox);
  await expect(page.getByRole('main').getByText('Casa do Miradouro')).toBeVisible();
  const submit = page.getByRole('button', { name: 'Submit Review' });
  await text.fill('Best view in town');
  await submit.click();
  await expect(page.getByRole('alert').getByText('Please select an option')).toBeVisible();
  expect(posts(sandbox)).toEqual([]);

  const liked = page.getByRole('radio', { name: 'I Liked it' });
  // The form leads its user to what is missing: the choice takes the focus when sending is held
  // back.
  await expect(liked).toBeFocused();
  await liked.check();
  await expect(page.getByRole('alert')).toHaveCount(0);
  // A refusal by the server must cost nothing: its reason is shown, and both text and choice are
  // still there for the next try.
  sandbox.nextAnswer('POST /api/v1/hotels/reviews.json', { status: 422, body: { error_code: 'Too early' } });
  await submit.click();
  await answerAlert(page, 'Too early');
  await expect(text).toHaveValue('Best view in town');
  await expect(liked).toBeChecked();

  // The delay keeps the first request under way while the second tap of the double click arrives.
  sandbox.nextAnswer('POST /api/v1/hotels/reviews.json', { delay: 500 });
  await submit.dblclick();
  await expect(page.getByText('Thank you for your review!')).toBeVisible();
  await expect(page).toHaveURL('/tabs/home');
  // The refused one, and one for both taps.
  expect(posts(sandbox)).toHaveLength(2);
  expect(posts(sandbox)[1].body).toEqual({
    description: 'Best view in town',
    thumbUp: true,
    itineraryId: 'EAN:PKG:778899',
    vendorKey: 'EAN',
    vendorId: '778899',
  });
});

test('without a network a review is kept, and its writer is told', async ({ page, sandbox }) => {
  const text = await openMail(page, sandbox);
  await text.fill('Best view in town');
  await page.getByRole('radio', { name: 'I Disliked it' }).check();
  await loseNetwork(page);
  await page.getByRole('button', { name: 'Submit Review' }).click();
  await answerAlert(page, 'connection');
  await expect(text).toHaveValue('Best view in town');
});

test('typing ends at 350 characters, and a longer text that was pasted is to be shortened', async ({
  page,
  sandbox,
  context,
}) => {
  const text = await openMail(page, sandbox);
  const length = async () => (await text.inputValue()).length;
  // One character of room is left: of "abc" the "a" fits and makes 350, and the rest is dropped.
  await text.fill('x'.repeat(349));
  await text.press('ControlOrMeta+End');
  await page.keyboard.type('abc');
  expect(await length()).toBe(350);
  // Selects the last character, so that "d" takes its place. A full text must stay open to changes
  // that do not lengthen it.
  await page.keyboard.press('Shift+ArrowLeft');
  await page.keyboard.type('d');
  await expect(text).toHaveValue(/x{349}d$/);

  // A phone's keyboard, which puts words together.
  const phone = await context.newCDPSession(page);
  // Text that is being composed does not arrive as single key presses, so a limit that watches
  // keys alone would let "word" through. These commands exist in Chromium.
  await phone.send('Input.imeSetComposition', { text: 'wor', selectionStart: 3, selectionEnd: 3 });
  await phone.send('Input.insertText', { text: 'word' });
  expect(await length()).toBe(350);

  // Select, copy, go to the end and paste: 350 and 350 make 700. Pasted text is not cut, and it is
  // the form that refuses it when it is sent.
  for (const keys of ['A', 'C', 'End', 'V']) await page.keyboard.press(`ControlOrMeta+${keys}`);
  await expect.poll(length).toBe(700);
  await page.getByRole('radio', { name: 'I Liked it' }).check();
  await page.getByRole('button', { name: 'Submit Review' }).click();
  await expect(page.getByRole('alert')).toContainText('must be at most 350 characters long');
  expect(posts(sandbox)).toEqual([]);
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the reviews fit a small phone, and keep nobody out', async ({ page }) => {
    await openReviews(page, 'Читать все отзывы');
    await expectToFit(page, page.getByRole('dialog'));
  });

  test('so does the page for a review, with its mistakes', async ({ page, sandbox }) => {
    await openMail(page, sandbox);
    await page.getByRole('button', { name: 'Отправить отзыв' }).click();
    // Sent with neither text nor choice, the form shows both mistakes at once, its tallest state
    // here.
    await expect(page.getByRole('alert')).toHaveCount(2);
    await expectToFit(page);
  });
});

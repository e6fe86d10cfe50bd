/*
 * Tests the dialogue in which a member picks, renews or removes a stored card. Each test starts on
 * a freshly loaded gallery page, opens the dialogue through one of the gallery's buttons and
 * compares three things: the cards shown, the answer printed by the gallery and the cards held in
 * the sandbox. Faults are set with `nextAnswer` before the tap that causes the request. The sample
 * member begins with three cards: 1881, the expired 4444 and a corporate one.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

// The gallery opens the choice of a card as each page that sells something does, and prints what comes back.
test.use({ build: '.generated/gallery' });

const selection = (page: Page) => page.locator('orvo-payment-selection');
const cards = (page: Page) => selection(page).locator('payment-type-card');
const expired = (page: Page) => cards(page).filter({ hasText: '4444' });
const answer = (page: Page) => page.locator('orvo-gallery-stored-cards').getByRole('status');
const stored = ({ world: { account, payments } }: Sandbox) =>
  payments.cards.of(account.members.sample.ordinary);

/** One alert may follow another at once. */
const answerAlert = (page: Page, text: string, button: string) =>
  page.getByRole('alertdialog').filter({ hasText: text }).getByRole('button', { name: button }).click();

/**
 * `host` is the button that opens the dialogue, and it matters which one: through "Token purchase"
 * the list has two cards, while the hotel checkout also offers the corporate one.
 */
async function open(page: Page, host = 'Hotel checkout'): Promise<void> {
  await page.getByRole('button', { name: host, exact: true }).click();
  await expect(selection(page)).toBeVisible();
}

test.beforeEach(({ page }) => page.goto('/'));

test('a good card is picked at a tap, and closing picks none', async ({ page }) => {
  await open(page, 'Token purchase');
  await expect(cards(page)).toHaveText([/Visa.*1881/i, /MC.*4444/i]);
  await selection(page).getByRole('button', { name: 'Close' }).click();
  await expect(answer(page)).toHaveText('"nothing came back"');

  await open(page, 'Token purchase');
  await selection(page).getByRole('button', { name: '1881' }).click();
  await expect(answer(page)).toContainText('"originalNumber": "1881"');
});

test('cards that could not be loaded are not taken for none', async ({ page, sandbox }) => {
  // Until it has the cards, the checkout beside it would ask again by itself.
  await expect(page.getByRole('button', { name: 'Pay $3.50' })).toBeVisible();
  const load = 'GET /profile/payment_methods.json*';
  sandbox.nextAnswer(load, { status: 500, times: Infinity });
  await open(page);
  await expect(selection(page)).toContainText('something went wrong');
  // An answer without a fault ends the endless failures set above, so that "Try Again" can
  // succeed.
  sandbox.nextAnswer(load, { times: Infinity });
  await selection(page).getByRole('button', { name: 'Try Again' }).click();
  await expect(cards(page)).toHaveText([/1881/, /4444/, /Corporate/]);
});

test('an expired card is renewed before it pays: the same card, and no second one', async ({
  page,
  sandbox,
}) => {
  // Cloned, so that these values stay as they were before the renewal, whatever the request does
  // to the records in the sandbox.
  const [visa, before, corporate] = structuredClone(stored(sandbox));
  const year = new Date().getFullYear() + 2;
  await open(page);
  await selection(page).getByRole('button', { name: '4444' }).click();
  await expect(textbox(page, 'First Name')).toHaveValue(before.first_name);
  // The form takes month/year and the API stores year-month: if this runs in 2030, "07/2032" is
  // typed and "2032-07" is expected below.
  await textbox(page, 'Expiration').fill(`07/${year}`);
  await page.getByRole('button', { name: 'Update Payment Method' }).click();
  await expect(selection(page)).toHaveCount(0);

  await expect(answer(page)).toContainText('"saveCard": false');
  await expect(answer(page)).toContainText('"isEditCC": true');
  await expect(answer(page)).toContainText('"isWorldpayToken": true');
  const renewed = { ...before, expiration_date: `${year}-07`, updated_at: expect.any(String) };
  // Comparing the whole list also rules out a fourth card and a change to either of the other two.
  // Only `updated_at` may hold any string, as its value depends on the moment of saving.
  expect(stored(sandbox)).toEqual([visa, renewed, corporate]);
});

test("somebody else's expired card can be taken as it is, but not changed", async ({ page, sandbox }) => {
  const before = structuredClone(stored(sandbox));
  await open(page);
  const corporate = cards(page).filter({ hasText: 'Corporate Card' });
  // Its single button is the one that picks it, so nothing is offered for changing or removing it.
  await expect(corporate.getByRole('button')).toHaveCount(1);
  await corporate.getByRole('button').click();
  await expect(answer(page)).toContainText('"isBusiness": true');
  expect(stored(sandbox)).toEqual(before);
});

test('a card is removed once the member has said yes', async ({ page, sandbox }) => {
  await open(page);
  // Two quick clicks may raise only one question: a second alert would still be there after "No"
  // and fail the next check.
  await expired(page).getByRole('button', { name: 'Remove' }).dblclick();
  await answerAlert(page, 'Are you sure', 'No');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  expect(stored(sandbox)).toHaveLength(3);

  // The answer to the removal is held until the loading sign has been seen. The wait has to begin
  // before the click, and `after` is awaited further down so that a sign that never shows fails
  // the test.
  const after = selection(page).getByLabel('Loading').waitFor();
  sandbox.nextAnswer('DELETE *', { after });
  await expired(page).getByRole('button', { name: 'Remove' }).click();
  await answerAlert(page, 'Are you sure', 'Yes');
  await after;
  await expect(cards(page)).toHaveText([/1881/, /Corporate/]);
  expect(stored(sandbox)).toHaveLength(2);
  // The list is compared on both sides of the GET that follows the removal, because the fetched
  // list must not bring the card back.
  await expect.poll(() => sandbox.requests.at(-1)?.method).toBe('GET');
  await expect(cards(page)).toHaveText([/1881/, /Corporate/]);

  // "Deleted successfully" does not stand in its way.
  await expect(page.locator('ion-toast')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(selection(page)).toHaveCount(0, { timeout: 1000 });
});

// The last value is the number of cards left of three. A refusal removes none, so 3 stay; a lost
// answer comes after the card was removed, so 2 stay. The same number chooses the alert to expect.
for (const [what, fault, left] of [
  ['refused', { status: 422 }, 3],
  ['lost on its way back', { lost: true }, 2],
] as const) {
  test(`a removal that is ${what} says so, and the list shows what is stored`, async ({ page, sandbox }) => {
    await open(page);
    sandbox.nextAnswer('DELETE *', fault);
    await expired(page).getByRole('button', { name: 'Remove' }).click();
    await answerAlert(page, 'Are you sure', 'Yes');
    await answerAlert(page, left === 3 ? 'told to refuse' : "can't tell whether", 'Ok');
    await expect(cards(page)).toHaveCount(left);
    expect(stored(sandbox)).toHaveLength(left);
  });
}

/*
 * Checks the credits page: the balance in the member's currency, the redeeming of codes that
 * arrive by link or by hand, the list of transactions, and what is shown when answers fail or the
 * network is gone. The tests steer the sandbox's answers by path and then compare the balance, the
 * dialogue and the number of requests sent. Amounts build on the $125 the ordinary member starts
 * with. The last tests cover a change of member, a login that comes after the link, and the
 * smallest screen.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, held, logIn, loseNetwork, openLink, signOut, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const CREDITS = '/api/v1/members/credits.json';
const HISTORY = '/api/v1/member_credits/index';
const CODE = '/api/v1/credits_promotion_code';

const balance = (page: Page) => page.locator('hotel-credits-page .balance');
const dialogue = (page: Page) => page.locator('ion-modal');
const field = (page: Page) => textbox(page, 'Enter Gift Card or Credit Code');
const redeem = (page: Page) => dialogue(page).locator('ion-footer ion-button');
const toast = (page: Page, text: string) => page.locator('ion-toast', { hasText: text });
/**
 * Counts the requests to redeem a code, whatever their outcome.
 */
const sent = ({ requests }: Sandbox) => requests.filter(({ path }) => path === CODE).length;

// Each row names a member, the texts the balance must contain, and whether the amount is an
// estimate. For "paysInEuros" that means €90 and exactly one note about the estimate, for
// "ordinary" $125 and no such note.
for (const [member, shown, isEstimate] of [
  ['ordinary', ['$125', '$25 in Credits Expire', '$670'], false],
  ['paysInEuros', ['€90', ' Credits Expire'], true],
  ['paysInPesos', ['MX$1500', ' Credits Expire'], true],
] as const) {
  test.describe(() => {
    test.use({ member });

    test(`the credits of the member "${member}" are those of the API`, async ({ page }) => {
      await page.goto('/profile/credits');
      for (const text of shown) await expect(balance(page)).toContainText(text);
      await expect(page.getByText('* Amount shown is an estimate')).toHaveCount(isEstimate ? 1 : 0);
    });
  });
}

test.describe('of an ordinary member', () => {
  test.use({ member: 'ordinary' });

  test('a mailed code stands in the field, is redeemed once, and raises the balance', async ({
    page,
    sandbox,
  }) => {
    await page.goto('/profile/hotel_credits?cc=SUMMER10');
    await expect(field(page)).toHaveValue('SUMMER10');
    // The answer waits until bring() is called. The second click and the check of the disabled
    // button thus surely fall while the request is open, without depending on how fast the machine
    // is.
    const answer = held();
    sandbox.nextAnswer(CODE, { after: answer.after });
    await redeem(page).dblclick();
    await expect(redeem(page)).toHaveAttribute('aria-disabled', 'true');
    answer.bring();
    await expect(toast(page, 'SUMMER10 Code redeemed successfully')).toBeVisible();
    await expect(dialogue(page)).toHaveCount(0);
    // $125 and the $10 of the code make $135.
    await expect(balance(page)).toContainText('$135');
    expect(sent(sandbox)).toBe(1);

    // The address still carries the code, so the field is filled again when the dialogue opens
    // anew. This time the API refuses it, and the field must keep what was entered.
    await page.getByText('Redeem Credit Codes').click();
    await expect(field(page)).toHaveValue('SUMMER10');
    await redeem(page).click();
    await expect(toast(page, 'You have used this code already.')).toBeVisible();
    await expect(field(page)).toHaveValue('SUMMER10');
  });

  test('a code whose answer gets lost is called unknown, and the transactions tell', async ({
    page,
    sandbox,
  }) => {
    await page.goto('/profile/credits');
    await page.getByText('Redeem Credit Codes').click();
    await field(page).fill('WELCOME25');
    // The sandbox redeems the code although its answer never arrives. That is why the newest
    // transaction shows $25.00 and the balance ends at $125 + $25 = $150.
    sandbox.nextAnswer(CODE, { lost: true });
    await page.keyboard.press('Enter');
    // The last argument names the button to press in the alert; it leads straight to the
    // transactions, where the member can see what happened.
    await answerAlert(page, "we can't tell whether WELCOME25 was redeemed", 'Credit Transactions');
    await expect(dialogue(page)).toContainText('Travel Credit Transactions');
    await expect(dialogue(page).locator('li').first()).toContainText('$25.00');
    await button(page, 'Close').click();
    await expect(balance(page)).toContainText('$150');
  });

  test('what is held shows without a network, and what has never come can be asked for again', async ({
    page,
    sandbox,
  }) => {
    // Both failures are set without an end, so the messages stay however often the app asks by
    // itself.
    sandbox.nextAnswer(CREDITS, { status: 500, times: Infinity });
    sandbox.nextAnswer(HISTORY, { status: 500, times: Infinity });
    await page.goto('/profile/credits');
    await expect(balance(page)).toContainText('Your rewards could not be loaded.');
    await page.getByText('Credit Transactions').click();
    await expect(dialogue(page)).toContainText('Your transactions could not be loaded.');
    // Without a status or a body the request gets its usual answer again, which takes the place of
    // the standing failure.
    sandbox.nextAnswer(CREDITS, { times: Infinity });
    sandbox.nextAnswer(HISTORY, { times: Infinity });
    await dialogue(page).getByText('Try Again').click();
    await expect(dialogue(page)).toContainText('$100.00');
    await button(page, 'Close').click();
    // Balance and transactions are loaded by separate requests. Trying again in the dialogue has
    // not brought the balance back, so it is asked for on its own.
    await balance(page).getByText('Try Again').click();
    await expect(balance(page)).toContainText('$125');

    await page.getByRole('button', { name: 'Back' }).click();
    await loseNetwork(page);
    await page.getByText('Member Rewards').click();
    await expect(balance(page)).toContainText('$25 in Credits Expire');
    await expect(page.getByText('This may be out of date.')).toBeVisible();
    // Earned while the page is offline. $125 + $5 = $130 can therefore only come from a request
    // made after the network has returned.
    sandbox.world.rewards.credits.earn(sandbox.world.account.members.sample.ordinary, 5);
    await page.context().setOffline(false);
    await expect(balance(page)).toContainText('$130');
    await expect(page.getByText('This may be out of date.')).toHaveCount(0);
  });

  test('the next member finds neither the balance nor the code', async ({ page, sandbox }) => {
    await page.goto('/tabs/profile');
    await expect(page.getByText('Member Rewards')).toBeVisible();
    // The link leaves a code in the app for the member who is signed in now. Nothing of it may be
    // left for the one who logs in later.
    await openLink(page, sandbox, '/join/In%C3%AAs_Moreau?promo_code=SUMMER10');
    await expect(field(page)).toHaveValue('SUMMER10');
    await button(page, 'Close').click();
    await page.getByRole('button', { name: 'Back' }).click();
    await signOut(page);
    await page.getByRole('button', { name: 'Log In' }).click();
    await page.getByRole('button', { name: 'Email or Employee' }).click();
    await logIn(page, sandbox.members.paysInEuros);
    await expect(page).toHaveURL('/tabs/home');
    // Going back can pass through other pages, so the block is repeated until the credits are
    // reached. The address is looked at before each step, which keeps a repetition from running
    // past the page it has already found.
    await expect(async () => {
      if (!page.url().includes('credits')) await page.goBack();
      await expect(page).toHaveURL(/credits/, { timeout: 500 });
    }).toPass();
    await expect(balance(page)).toContainText('€90');
    // A dialogue opened here would mean that the code of the previous member was still kept.
    await expect(dialogue(page)).toHaveCount(0);
  });
});

test('a mailed code waits for the login', async ({ page, sandbox }) => {
  // Nobody is signed in at this point, so the code has to survive the whole login before it stands
  // in the field.
  await page.goto('/profile/hotel_credits?cc=SUMMER10');
  await button(page, 'Log In').first().click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
  await logIn(page, sandbox.members.paysInPesos);
  await expect(field(page)).toHaveValue('SUMMER10');
});

test.describe(() => {
  test.use({ member: 'paysInPesos', ...smallPhoneInRussian });

  test('all fits the smallest phone, also with letters twice as large', async ({ page }) => {
    await page.goto('/profile/credits');
    for (const size of ['100%', '200%']) {
      // Of two equal rules the later one wins, so the style tag of the second round overrides that
      // of the first without a reload.
      await page.addStyleTag({ content: `html { font-size: ${size} }` });
      await expect(balance(page)).toContainText('MX$1500');
      await expectToFit(page, page.locator('hotel-credits-page'));
      for (const row of ['Операции с бонусами', 'Активировать бонусный код', 'Условия программы']) {
        await page.getByRole('button', { name: row }).click();
        await expect(button(page, 'Закрыть')).toBeVisible();
        await expectToFit(page, dialogue(page));
        await button(page, 'Закрыть').click();
        await expect(dialogue(page)).toHaveCount(0);
      }
    }
  });
});

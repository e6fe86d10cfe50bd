/*
 * Follows one gift card from the purchase to its use: a member buys it, a friend opens the link in
 * the mail, redeems it and books a room with the credits. The two work in separate browser
 * contexts on the same sandbox, whose outbox links them by handing the buyer's mail to the friend.
 * At the end both try the link again, and neither balance may change.
 */
import type { Page } from '@playwright/test';
import { hotelCheckout, reservation, slideToBook } from '../hotels/steps.ts';
import { button, openMail, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { skipTours } from '../tours.ts';

test.use({ member: 'ordinary' });

const balance = (page: Page) => page.locator('hotel-credits-page .amount b');

/** The code of the link stands in its field. */
async function redeem(page: Page, answer: string): Promise<void> {
  await page.locator('ion-modal').getByRole('button', { name: 'Redeem Credit Codes' }).click();
  await expect(page.locator('ion-toast')).toContainText(answer);
}

test('who gets a gift card redeems it by its link and books a room with it, and nobody does so again', async ({
  page,
  browser,
  sandbox,
}) => {
  const { friend, ordinary } = sandbox.members;
  const { account, payments } = sandbox.world;
  const { sample } = account.members;
  const [herCard] = payments.cards.of(sample.ordinary);
  payments.cards.add(sample.friend, 'visa', '4111111111111111', herCard);

  await page.goto('/tabs/profile');
  await page.getByText('Member Rewards').click();
  await page.getByText('Purchase Gift Card').click();
  await page.getByRole('button', { name: '$150' }).click();
  await button(page, "Who's Receiving the Gift Card?").click();
  await textbox(page, 'Full Name').fill(friend.name);
  await textbox(page, 'Email').fill(friend.email);
  await page.keyboard.press('Enter');
  await button(page, 'Add a Personal Message?').click();
  await textbox(page, 'Personal Message').fill('Boa viagem, Rui!');
  await button(page, 'Add Personal Message').click();
  await button(page, 'Complete Purchase').click();
  await expect(page.getByText('Sent to Rui Moreau')).toBeVisible();
  // The purchase sends two mails in this order: the receipt to the buyer, then the gift to the
  // recipient.
  const [receipt, gift] = sandbox.outbox.slice(-2);
  expect([receipt.to, receipt.text]).toEqual([ordinary.email, expect.stringMatching(/150\.00 USD .*1881/)]);
  expect([gift.to, gift.text]).toEqual([friend.email, expect.stringContaining('Boa viagem, Rui!')]);

  // A new context shares no cookies or storage with the buyer's page, so the friend begins signed
  // out. The tours have to be skipped for it separately.
  const context = await browser.newContext();
  await skipTours(context);
  const his = await context.newPage();
  await openMail(his, sandbox, friend.email, 'browser');
  await button(his, 'Log In').click();
  await his.getByRole('button', { name: 'Email or Employee' }).click();
  await his.locator('ion-segment-button', { hasText: 'Friends & Family' }).click();
  await textbox(his, 'Email').fill(friend.username);
  await textbox(his, 'Password').fill(friend.password);
  await his.keyboard.press('Enter');
  // The code came with the link, before the login, and must still be in its field after it.
  await redeem(his, 'Code redeemed successfully');
  await expect(balance(his)).toHaveText('$150');

  // The room costs $118 of the $150, which leaves $32 and is paid with credits alone.
  await his.goto(hotelCheckout('Hotel Ribeira Nova', { checkout: '2099-06-09' }));
  await expect(his.locator('credits')).toContainText('$32.00 Remaining');
  await slideToBook(his);
  await expect(reservation(his)).toBeVisible();
  expect(sandbox.outbox.at(-1)?.text).toContain('Paid with credits: 118.00 USD');

  // The friend keeps the $32 left after the booking and the buyer her $125, so the second use of
  // the code adds nothing to either.
  for (const [who, left] of [
    [his, '$32'],
    [page, '$125'],
  ] as const) {
    await who.goto(gift.link!);
    await redeem(who, 'This gift card has been used already.');
    await expect(balance(who)).toHaveText(left);
  }
  // This context was opened by hand, so the test closes it itself.
  await context.close();
});

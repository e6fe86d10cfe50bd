/*
 * Checks the checkout for gift cards: buying with the default card, refusals, lost answers,
 * reloads in the middle of an order, and the choice of another card. A purchase goes from the
 * address with the amount over the recipient to the button, and ends in a confirmation or an
 * alert. The receipts in the sandbox's outbox tell how often somebody was really charged. Once an
 * outcome is unknown, the app must remember that and ask before it sells a further gift card.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, goBack, held, loseNetwork, textbox, typeCard } from '../steps.ts';
import { stored } from '../storage.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

const checkout = '/profile/checkout-virtual-gift-card;amount=150';
const amounts = '/profile/purchase-virtual-gift-card';
const row = (page: Page) => page.locator('checkout-virtual-gift-card payment-type-card');
const confirmation = (page: Page) => page.locator('orvo-virtual-gift-card-confirmation ion-content');
const buy = (page: Page) => button(page, 'Complete Purchase').click();

/** Who pays gets one for each gift card. */
const receipts = (sandbox: Sandbox) =>
  sandbox.outbox
    .filter(({ text }) => text.startsWith('Charged'))
    .map(({ subject, text }) => `${subject}: ${text}`);

/**
 * Returns only when the dialogue has closed, so that a caller can press the purchase button
 * straight away. The address is the same for everybody; the name is what differs between the
 * tests.
 */
async function giveTo(page: Page, name: string): Promise<void> {
  await page.locator('virtual-gift-card-recipient button').click();
  await textbox(page, 'Full Name').fill(name);
  await textbox(page, 'Email').fill('rui@friends.example');
  await page.locator('ion-modal').getByRole('button', { name: 'Add Gift Card Recipient' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

const isUnknown = 'can’t tell whether the gift card was bought. If it was, its recipient has an email';
const isFurther = 'Do you want to buy a further one?';

test('whoever has a default card buys with a name, an address and one press, and no way leads back to it', async ({
  page,
  sandbox,
}) => {
  // These characters have a meaning in addresses or in HTML, and there is a line break and a
  // letter beyond ASCII. The confirmation must show them unchanged, also after a reload.
  const message = 'Happy birthday! 50% of 1/2; (a=b) & <b>?\nInês';
  const choose = () => button(page, '$150 Buy Now').click();
  await page.goto(amounts);
  await choose();
  await button(page, 'Add Gift Card Recipient').click();
  await textbox(page, 'Full Name').fill('Rui Moreau');
  await textbox(page, 'Email').fill('rui+gift@friends.example');
  await page.keyboard.press('Enter');
  await button(page, 'Add a Personal Message?').click();
  await textbox(page, 'Personal Message').fill(message);
  await button(page, 'Add Personal Message').click();
  await button(page, 'Complete Purchase').dblclick();

  // The list is compared in order and in full, so a missing or additional entry fails as well.
  const facts = [
    'Rui Moreau',
    'rui+gift@friends.example',
    '$150',
    message,
    'Inês Moreau',
    'visa',
    '1881',
    '$150',
  ];
  await expect(confirmation(page).locator('dd')).toHaveText(facts);
  await page.reload();
  await expect(confirmation(page).locator('dd')).toHaveText(facts);
  // Going back from the confirmation must skip the checkout and end at the amounts, so that the
  // paid order can't be sent again from there. Going forward brings the confirmation back.
  await page.goBack();
  await expect(page).toHaveURL(amounts);
  await expect(confirmation(page)).toHaveCount(0);
  await page.goForward();
  await page.getByRole('link', { name: 'Buy Another Gift Card' }).click();
  await expect(page).toHaveURL(amounts);
  await choose();
  await expect(button(page, 'Add Gift Card Recipient')).toBeVisible();
  expect(receipts(sandbox)).toHaveLength(1);
});

test('a refusal leaves the card chosen, and a lost answer has the member asked before the next gift card', async ({
  page,
  context,
  sandbox,
}) => {
  await page.goto(checkout);
  // The sandbox decides by the recipient's name: this one has the card refused, "Rui Unsold" ends
  // without a sale, and the answer for "Rui Lost" is lost after the charge.
  await giveTo(page, 'Rui Badcard');
  await buy(page);
  await answerAlert(page, 'Your card was refused.', 'Okay');
  await giveTo(page, 'Rui Unsold');
  await buy(page);
  await answerAlert(page, 'No gift card was bought.', 'Okay');
  // A purchase tried without a network is known to have failed. The order after it therefore goes
  // out without the question about a further gift card.
  await loseNetwork(page);
  await buy(page);
  await answerAlert(page, 'Internet connection failure', 'Okay');
  await context.setOffline(false);
  await expect(row(page)).toContainText('1881');

  await giveTo(page, 'Rui Lost');
  await buy(page);
  await answerAlert(page, isUnknown, 'Okay');
  await giveTo(page, 'Rui Moreau');
  await buy(page);
  await answerAlert(page, isFurther, 'No');
  // Only the lost order was charged. The refusals before it and the "No" after it leave no
  // receipt.
  expect(receipts(sandbox)).toHaveLength(1);

  // The doubt has to outlive leaving the checkout and loading it anew. Only the "Yes" sends the
  // second order, which makes two receipts.
  await goBack(page);
  await page.goto(checkout);
  await giveTo(page, 'Rui Moreau');
  await buy(page);
  await answerAlert(page, isFurther, 'Yes');
  await expect(confirmation(page)).toContainText('Sent to Rui Moreau');
  expect(receipts(sandbox)).toHaveLength(2);
});

test('an order that a reload has cut off is told of, and asked about', async ({ page, sandbox }) => {
  // Only the waiting half is taken, so the answer is never brought and the order is still open
  // when the page reloads.
  const { after } = held();
  await page.goto(checkout);
  await giveTo(page, 'Rui Moreau');
  sandbox.nextAnswer('POST */gift_cards/create', { after });
  await buy(page);
  await expect(page.locator('ion-loading')).toContainText('Purchasing...');
  await page.reload();
  await answerAlert(page, isUnknown, 'Okay');
  await page.reload();
  await giveTo(page, 'Rui Moreau');
  await buy(page);
  await answerAlert(page, isFurther, 'Yes');
  await expect(confirmation(page)).toContainText('Sent to Rui Moreau');
});

test('by its address the checkout sells no other amounts, and nothing where gift cards turn out to be switched off', async ({
  page,
  sandbox,
}) => {
  // No amount, one that is too small and one that is too large all lead to the page where the
  // amounts are chosen.
  for (const amount of ['', ';amount=1', ';amount=5000']) {
    await page.goto(`/profile/checkout-virtual-gift-card${amount}`);
    await expect(page).toHaveURL(amounts);
  }
  // The configuration comes late, when the recipient is already filled in. Until then the checkout
  // shows a spinner; afterwards it must give way to the credits.
  const { after, bring } = held();
  sandbox.nextAnswer('GET */ffs_app_config_V2.json', { after, body: { virtual_gift_card_enabled: '0' } });
  await page.goto(checkout);
  await giveTo(page, 'Rui Moreau');
  await expect(row(page)).toContainText('1881');
  await expect(page.locator('orvo-checkout-action ion-spinner:visible')).toHaveCount(1);
  bring();
  await expect(page).toHaveURL('/profile/credits');
});

test('row, confirmation and receipt name the same card, and nothing keeps its number', async ({
  page,
  sandbox,
}) => {
  const selection = page.locator('orvo-payment-selection');
  // Makes one whole purchase with the card that choose() picks, and looks for its last digits in
  // the row, the confirmation and the newest receipt. At the end neither the address nor the
  // browser's storage may hold the number.
  const pay = async (digits: string, choose: () => Promise<void>) => {
    await page.goto(checkout);
    await giveTo(page, 'Rui Moreau');
    await row(page).getByRole('button').click();
    await choose();
    await expect(selection).toHaveCount(0);
    await expect(row(page)).toContainText(digits);
    await buy(page);
    await expect(confirmation(page)).toContainText(`Card Ending in${digits}`);
    expect(receipts(sandbox).at(-1)).toContain(digits);
    // The last alternative matches these four digits only where they stand alone: 18473 and 0.8473
    // pass, a single 8473 fails.
    expect(page.url() + (await stored(page))).not.toMatch(/37828224|3782 8|(?<![\d.])8473(?!\d)/);
  };

  // Saving the new card is refused, yet the purchase with it must go through; the notice
  // afterwards says only that it was not saved.
  sandbox.nextAnswer('POST */payment_methods.json', {
    status: 422,
    body: { error_description: 'Not this one' },
  });
  await pay('0005', async () => {
    await button(page, 'Use New Card').click();
    await typeCard(page);
  });
  await expect(page.locator('card-notice')).toContainText('could not be saved');
  // This card needs a new expiration before it can be used. In the next purchase a single press is
  // enough, which shows that the update was kept.
  await pay('4444', async () => {
    await selection.getByRole('button', { name: '4444' }).first().click();
    await textbox(page, 'Expiration').fill('08/2098');
    await button(page, 'Update Payment Method').click();
  });
  await pay('4444', () => selection.getByRole('button', { name: '4444' }).first().click());
  await expect(page.locator('card-notice h2')).toHaveCount(0);
});

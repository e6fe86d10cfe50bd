/*
 * Pays three times in one checkout: with a stored card, with one that has vanished from the
 * account, and with a typed one. The page's status and the sandbox's token count show which
 * payments went through.
 */
import { answerAlert, typeCard } from '../steps.ts';
import { expect, test } from '../test.ts';

// The gallery has a checkout that knows nothing of hotels or flights.
test.use({ build: '.generated/gallery' });

test('a checkout takes a stored card, replaces one that was removed elsewhere, and takes a typed one', async ({
  page,
  sandbox,
}) => {
  const { account, flex, payments } = sandbox.world;
  const member = account.members.sample.ordinary;
  const checkout = page.locator('orvo-gallery-checkout');
  const selection = page.locator('orvo-payment-selection');
  const pay = checkout.getByRole('button', { name: 'Pay $3.50' });

  await page.goto('/');
  // Begun before the click, as the overlay shows only during the booking; the answer waits for
  // this check.
  const after = expect(page.locator('ion-loading')).toContainText('Booking...');
  sandbox.nextAnswer('POST /api/v1/flm_tokens', { after });
  await pay.click();
  await after;
  await expect(checkout.getByRole('status')).toHaveText('10 tokens');

  const [visa] = payments.cards.of(member);
  // Removed behind the page's back, so the checkout still offers the card and learns of its loss
  // only from the refusal.
  payments.cards.remove(member, visa.token);
  await pay.click();
  await answerAlert(page, 'There is no such card any more.', 'Okay');
  await expect(selection.locator('payment-type-card')).toHaveText([/4444/, /Corporate/]);
  await selection.getByRole('button', { name: 'Close' }).click();
  await checkout.getByRole('button', { name: 'Add Payment Details' }).last().click();
  await expect(selection.locator('payment-type-card')).toHaveText([/4444/, /Corporate/]);

  await page.getByRole('button', { name: 'Use New Card' }).click();
  await typeCard(page);
  await expect(pay).toBeFocused();
  await pay.click();
  await expect(checkout.getByRole('status')).toHaveText('20 tokens');
  // Two payments of 10 tokens each; the refused one added none.
  expect(flex.tokens.get(member)).toBe(20);
});

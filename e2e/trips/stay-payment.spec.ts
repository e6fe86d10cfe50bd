/*
 * Books two rooms of each kind in three currencies and checks that the checkout, the payment
 * summary and the mail agree on the amounts. The texts of all three are turned into lists of whole
 * cents, which are then compared by place or by sum. A last test checks that the summary fits a
 * small phone.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { hotelCheckout, insure, slideToBook } from '../hotels/steps.ts';
import { button, textbox } from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { tripCard } from './steps.ts';

/** In cents. Pages name a currency by its sign, mails by its code. */
const amountsIn = (text: string) =>
  [...text.matchAll(/(-?)[A-Z]*[$€]?([\d,]+\.\d\d)/g)].map(([, sign, digits]) =>
    Number(sign + digits.replace(/\D/g, '')),
  );
/**
 * Whole cents add up without rounding errors, so sums can be compared with toBe.
 */
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** For rooms whose card is charged by somebody else. */
async function typeCard(page: Page) {
  await page.locator('payment-type-card').getByRole('button').click();
  await textbox(page, 'Card Number').fill('4111111111111111');
  await textbox(page, 'Expiration').fill('12/39');
  await textbox(page, 'CVV').fill('123');
  await button(page, 'Update Payment Method').click();
}

/**
 * The order counts: the place in this list, from 1, is handed to hotelCheckout to choose the room.
 * The flags tell which extra steps the checkout asks for and whether the end of the mail is
 * compared.
 */
const rooms = [
  { name: 'Room That Takes Credits' },
  { name: 'Room to Pay at the Hotel', isPaidThere: true, needsCard: true },
  { name: 'Room That Takes No Credits', isFinal: true },
  { name: 'Room That Another Site Charges', needsCard: true },
];

// Three currencies and four rooms make 12 tests, each with a name of its own.
for (const currency of ['USD', 'EUR', 'MXN']) {
  for (const [index, { name, isPaidThere, needsCard, isFinal }] of rooms.entries()) {
    test(`${name}: checkout, payment summary and mail name the same amounts in ${currency}`, async ({
      page,
      context,
      sandbox,
    }) => {
      // The currency has to be set before the session is stored and the page opened, so that the
      // app starts with it.
      sandbox.world.account.members.sample.ordinary.record.member.currency = currency;
      await storeSession(context, sandbox, 'ordinary');
      await page.goto(hotelCheckout('The Changing Guard', { rooms: 2, 'guests[]': '2|1,5' }, index + 1));
      await insure(page, 'Inês');
      if (needsCard) await typeCard(page);
      if (isFinal) await page.getByRole('checkbox', { name: 'I acknowledge' }).click();
      // Read before the slide, which leaves this page. A text such as "-$1,234.50" becomes
      // -123450: the sign is kept, and the comma and the point are dropped.
      const checkout = amountsIn(await page.locator('hotel-checkout-summary .stay').innerText());
      await slideToBook(page);
      await page.getByRole('button', { name: 'Payment Summary' }).click();

      const summary = page.locator('hotel-payment-info');
      // allInnerTexts does not wait for anything, so the heading of the second room has to show
      // before amounts are read.
      await expect(summary.getByRole('heading', { name: 'Room 2' })).toBeVisible();
      const amounts = async (part: string) =>
        amountsIn((await summary.locator(part).allInnerTexts()).join('\n'));
      // The rows above the total, without the compact parts. The compact parts have to add up to
      // the first of these rows, and the rows together to the bold total.
      const rows = await amounts('.facts:not(.compact, .sum ~ *)');
      expect(sum(await amounts('.compact'))).toBe(rows[0]);
      expect(sum(await amounts('.sum b'))).toBe(sum(rows));

      // The total and what stands after it, in the order of the page. Only the first and the last
      // amount are held against the checkout, as the lines between may differ.
      const paid = await amounts('.sum, .sum ~ .facts');
      expect([paid[0], paid.at(-1)]).toEqual([checkout[0], checkout.at(-1)]);
      const mail = amountsIn(sandbox.outbox.at(-1)?.text ?? '');
      expect(mail[0]).toBe(checkout[0]);
      if (isPaidThere) expect(mail.at(-1)).toBe(checkout.at(-1));
    });
  }
}

test.describe('a small phone in Russian', () => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('fits the payment summary', async ({ page }) => {
    await page.goto('/trips/hotels');
    await tripCard(page, 'Hotel Ribeira Nova').click();
    await page.getByRole('button', { name: 'Сводка оплаты' }).click();
    await expectToFit(page, page.locator('ion-modal', { has: page.locator('hotel-payment-info') }));
  });
});

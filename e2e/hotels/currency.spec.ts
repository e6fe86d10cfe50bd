/*
 * Checks that a stay is charged in the amount and currency last read, even if the member changes
 * currency in another window. `chooseElsewhere` makes the change in a second page and then tells
 * the first one that it has the focus again. The main test repeats this for three hotels, from EUR
 * to MXN to USD and back to EUR. Each step starts from the currency the last one left, so their
 * order cannot be changed.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expect, test } from '../test.ts';
import { hotelCheckout, hotelsIn, insure, reservation, slideToBook } from './steps.ts';

test.use({ member: 'paysInEurosByVisa' });

/** In a second window, from which the member comes back. */
async function chooseElsewhere(page: Page, { world }: Sandbox, from: string, to: string): Promise<void> {
  // A page of the same context shares its session, so both windows belong to one member.
  const other = await page.context().newPage();
  await other.goto('/hotels');
  await other.getByRole('button', { name: 'Close' }).click();
  await other.getByRole('button', { name: `Currency, ${from}` }).press('Enter');
  await other.getByRole('radio', { name: to }).click();
  // It shows before the API has it.
  const { member } = world.account.members.sample.paysInEurosByVisa.record;
  await expect.poll(() => member.currency).toBe(to);
  // Closing any earlier could cut off the request that carries the choice.
  await other.close();
  // Without a screen no window is ever behind another.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
}

test('a stay costs what the member has read, whatever currency they choose elsewhere', async ({
  page,
  sandbox,
}) => {
  const { account, rewards } = sandbox.world;
  const sum = page.locator('hotel-checkout-summary .sum');
  // The reload covers a page that learns of the new currency by loading, the other two one that
  // learns of it from the focus event.
  const changes: [hotel: string, from: string, to: string, isReloaded: boolean][] = [
    ['Hotel Ribeira Nova', 'EUR', 'MXN', false],
    ['Casa do Miradouro', 'MXN', 'USD', true],
    ['Doca Azul', 'USD', 'EUR', false],
  ];
  for (const [hotel, from, to, isReloaded] of changes) {
    await test.step(`from ${from} to ${to}`, async () => {
      await page.goto(hotelCheckout(hotel));
      await insure(page, 'Inês');
      await chooseElsewhere(page, sandbox, from, to);
      if (isReloaded) {
        await page.reload();
        // The traveler has to be insured again after a reload, or the mail would lack the
        // insurance expected below.
        await insure(page, 'Inês');
      }
      // The sum may be read only once it has turned to the new currency. The slider and the
      // remaining credits show that the page has settled.
      await expect(sum).toContainText(`(${to})`);
      await expect(page.getByRole('slider')).toBeVisible();
      await expect(page.locator('credits small')).toContainText('0.00 Remaining');
      // Takes the digits alone, so "MX$1,234.50" gives "1,234.50", which the mail has to repeat
      // with its comma.
      const [read] = /[\d,]+\.\d\d/.exec(await sum.innerText())!;
      await slideToBook(page);
      await expect(reservation(page)).toBeVisible();
      const mail = sandbox.outbox.at(-1)?.text;
      expect(mail).toContain(`Charged today: ${read} ${to}`);
      // A dot does not match a line break, so the insurance must stand on the line right after the
      // credits.
      expect(mail).toMatch(/Paid with credits.*\n.*Insurance/);
      // As many again for the next stay.
      rewards.credits.earn(account.members.sample.paysInEurosByVisa, 61.37);
    });
  }
});

test('credits in a currency chosen elsewhere make no hotel free', async ({ page, sandbox }) => {
  // Set straight in the sandbox's record, before any page has been loaded.
  sandbox.world.account.members.sample.paysInEurosByVisa.record.member.currency = 'MXN';
  await page.goto('/tabs/home');
  await expect(page.getByText('MX$1,227').first()).toBeVisible();
  await page.goto(hotelsIn('Lisbon'));
  const hotel = page.locator('orvo-hotel-card', { hasText: 'Hotel Ribeira Nova' });
  // Four nights cost MX$9,440. Less the MX$1,227 of credits that is about 8,213, or 2,053 a night,
  // so the credits were converted before being taken off.
  await expect(hotel.locator('.own')).toContainText('MX$2,053');
});

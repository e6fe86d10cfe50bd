/*
 * Covers how the checkout looks and what takes its place: a skeleton that keeps the layout still,
 * the sum in the member's currency, and the reservation after booking. The sandbox holds or spoils
 * answers so that states which usually pass quickly can be measured. The sums and positions seen
 * at one stage are then compared with the next, from row to summary to mail, and from skeleton to
 * finished page.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { watchLayoutShift } from '../layout-shift.ts';
import { button, checkbox, onePageShows } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import {
  book,
  fareTotal,
  flightsPage,
  flying,
  makeKnown,
  isBooked,
  openCheckout,
  openFlight,
  selectFlight,
} from './steps.ts';

test.use({ member: 'ordinary' });

const reservation = (page: Page) => page.locator('orvo-flight-itinerary');

test('the checkout stands before its answer has come, which moves nothing', async ({ page, sandbox }) => {
  const shift = await watchLayoutShift(page);
  await page.goto(flightsPage({ 'LIS JFK': 20, 'JFK LIS': 25 }));
  await openFlight(page, 'NV1284');
  await selectFlight(page);
  await expect(page.getByRole('heading', { name: 'Return' })).toBeVisible();
  const expected = page.locator('flight-checkout-skeleton .sum');
  // Begun before the checkout opens and awaited later. Once the skeleton stands alone on the page,
  // it records where the sum will be and how much the layout has shifted so far.
  const standing = expected.waitFor().then(async () => {
    await onePageShows(page);
    return { line: await expected.boundingBox(), before: await shift.sum() };
  });
  // The answer waits for that measurement, so the skeleton cannot vanish before it has been taken.
  sandbox.nextAnswer('GET */book.json', { after: standing });
  await openFlight(page, 'NV1285');
  await selectFlight(page);
  // Two flights at $62.40 each, out and back.
  await expect(fareTotal(page)).toHaveText('$124.80');
  const { line, before } = await standing;
  expect(await page.locator('flight-checkout .sum').boundingBox()).toEqual(line);
  // Shifts made while the earlier pages loaded are subtracted, so what counts is the change from
  // the skeleton to the real checkout.
  expect((await shift.sum()) - before).toBeLessThan(0.01);
});

// The same flight for two members. The mail writes the currency as a code after the number, so its
// text is given separately from the one on the page.
for (const [member, total, charge] of [
  ['ordinary', '$62.40', '62.40 USD'],
  ['paysInPesos', 'MX$1,248.00', '1,248.00 MXN'],
] as const) {
  test.describe(() => {
    test.use({ member });

    test(`row, summary and mail name the same sum (${member})`, async ({ page, sandbox }) => {
      makeKnown(sandbox, member);
      await openCheckout(page, 'LIS JFK', 'NV1284', 'ticketing', flying(sandbox, member));
      await expect(fareTotal(page)).toHaveText(total);
      await fareTotal(page).click();
      await expect(page.locator('pricing-details .sum b')).toHaveText(total);
      await button(page, 'Close').click();
      await checkbox(page, 'Cash').click();
      await book(page);
      await isBooked(page);
      expect(sandbox.outbox.at(-1)?.text).toContain(charge);
    });
  });
}

test('the reservation takes the place of the checkout, and is asked for again where it has not come', async ({
  page,
  sandbox,
}) => {
  // The report of the purchase asks for it, too.
  sandbox.nextAnswer('*/reservations/flights/*', { status: 500, times: Infinity });
  // From here on, loading the reservation fails each time. The booking itself still succeeds,
  // which is why the page must say that the reservation could not be loaded, not that the booking
  // failed.
  await openCheckout(page, 'LIS JFK', 'NV1288');
  await book(page);
  await expect(reservation(page)).toContainText('could not be loaded');
  // The fault was set without end, so it has to be lifted before the retry can work.
  sandbox.answerAsUsual();
  await button(page, 'Try Again').click();
  await expect(reservation(page)).toContainText('NV1288');
  await page.reload();
  await expect(reservation(page)).toContainText('Inês Moreau');
  // The reservation has replaced the checkout in the history, so one step back leads to the
  // results.
  await page.goBack();
  await expect(page).toHaveURL(/\/flights\/results/);
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('all fits from the checkout to the reservation, on a small phone and in a wide window', async ({
    page,
  }) => {
    const expectAllToFit = async () => {
      // The small size comes last, so the steps between the checks are made on the small phone.
      for (const size of [{ width: 1280, height: 800 }, smallPhoneInRussian.viewport]) {
        await page.setViewportSize(size);
        await expectToFit(page);
      }
    };
    await openCheckout(page, 'LIS JFK', 'NV1288');
    await expectAllToFit();
    await page.locator('flight-checkout .sum').click();
    await expect(page.locator('pricing-details .sum')).toBeVisible();
    await expectAllToFit();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // With the keyboard alone.
    await button(page, 'Завершить бронирование').focus();
    await page.keyboard.press('Enter');
    await expect(reservation(page)).toContainText('NV1288');
    await expectAllToFit();
  });
});

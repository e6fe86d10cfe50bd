/*
 * One journey through a hotel booking: insurance, a co-traveler, payment, and then the stay among
 * the trips. The finished booking is reloaded on the way, and the purchases and mails are counted
 * at the end, so that a repetition caused by the reload would be noticed.
 */
import { day } from '../../sandbox/core/days.ts';
import { hotelCheckout, insure, slideToBook } from '../hotels/steps.ts';
import { button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { addCoTraveler, hearPurchases } from './steps.ts';

test.use({ member: 'ordinary' });

test('a stay with all that can be booked stands among the trips, and is told once', async ({
  page,
  sandbox,
}) => {
  // Listening has to start before the checkout opens; the list fills during the journey and is
  // read at the end.
  const purchases = await hearPurchases(page);
  const stay = { rooms: 2, 'guests[]': '2|1,5', checkin: day(40), checkout: day(43) };
  await page.goto(hotelCheckout('The Nine Larches', stay));
  await insure(page, 'Inês');
  await page.getByRole('button', { name: "Who's traveling?" }).click();
  await addCoTraveler(page, 'Clara');
  await expect(button(page, 'Remove Clara Moreau')).toBeVisible();
  await page.keyboard.press('Escape');
  await slideToBook(page);

  const complete = page.getByText('Booking complete');
  await expect(complete).toBeVisible();
  await page.getByRole('button', { name: 'Payment Summary' }).click();
  const summary = page.locator('hotel-payment-info');
  for (const row of [
    'Trip Insurance$24.50',
    'Credits Applied-$125.00',
    'Total Paid taxes & fees included$637.50',
  ])
    await expect(summary).toContainText(row);
  await button(page, 'Close').click();

  await page.reload();
  await expect(complete).toBeVisible();
  await expect(page.getByRole('button', { name: "Who's traveling?" })).toContainText('Clara Moreau');
  await button(page, 'Back to Home').click();
  await page.getByRole('tab', { name: 'Trips' }).click();
  await page.getByRole('link', { name: 'Hotels' }).click();
  // nth counts from zero, so the stay is expected on the second card.
  await expect(page.locator('orvo-trip-card').nth(1)).toContainText('The Nine Larches');
  expect(purchases).toHaveLength(1);
  // Clara was added before the payment, and one mail to her is expected for the whole booking.
  expect(sandbox.outbox.filter(({ to }) => to === 'clara@post.example')).toHaveLength(1);
});

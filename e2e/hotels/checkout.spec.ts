/*
 * Walks from the search for a hotel to the finished booking, and checks when the checkout lets a
 * member slide and what it costs by then. Most sums here are for the same stay: $472.00 in full,
 * or $347.00 once $125 of credits are taken off. Faults are queued in the sandbox before the
 * navigation that meets them. The later tests book with the keyboard alone and measure the page on
 * a small phone.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, calendarDay, onePageShows, openLink } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelCheckout, pickPlace, reservation, slideToBook } from './steps.ts';

test.use({ member: 'ordinary' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const dueToday = (page: Page) => button(page, /^Total due today/);
const slide = (page: Page) => page.getByRole('slider', { name: 'Slide to book' });

test('a member finds a room, books it, and hears of the booking when they try again', async ({
  page,
  sandbox,
}) => {
  const { members } = sandbox.world.account;
  // Reads the balance anew at each call, so the difference before and after the booking can be
  // taken.
  const credits = () => sandbox.world.rewards.credits.balance(members.sample.ordinary);
  const before = credits();

  await page.goto('/hotels');
  await pickPlace(page, 'Lisbon');
  await calendarDay(page, 10).click();
  await calendarDay(page, 14).click();
  await button(page, 'Select Dates').click();
  await button(page, 'Search Hotels').click();
  await page.getByRole('heading', { name: 'Hotel Ribeira Nova' }).click();
  const room = page.locator('room-card', { hasText: 'Deluxe Double Room' });
  await room.getByRole('button', { name: 'Continue to Checkout' }).click();
  await expect(dueToday(page)).toContainText('$347.00');
  await slideToBook(page);

  await expect(reservation(page)).toBeVisible();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Hotel Ribeira Nova' })).toBeVisible();
  const mails = sandbox.outbox.filter(({ subject }) => subject === 'Your stay in Hotel Ribeira Nova');
  // The list must hold exactly one mail, so this also proves that the slide and the reload made no
  // second booking. The charge of 347.00 and the 125 taken from the credits add up to the full
  // 472.00.
  expect(mails.map(({ text }) => text)).toEqual([expect.stringContaining('Charged today: 347.00 USD')]);
  expect(before - credits()).toBe(125);

  // The same hotel and the same days as were picked in the calendar, so that the new attempt
  // resembles the first booking. The credits are spent by now, which brings the sum back to
  // $472.00.
  await page.goto(hotelCheckout('Hotel Ribeira Nova', { checkin: day(10), checkout: day(14) }));
  await expect(dueToday(page)).toContainText('$472.00');
  await slideToBook(page);
  const similar = page.locator('ion-modal', { hasText: 'Similar Booking Detected' });
  await expect(similar).toContainText('Hotel Ribeira Nova');
});

for (const [how, fault] of [
  ['come late', { delay: 3000 }],
  ['fail at first', { status: 500 }],
] as const) {
  test(`nobody can slide before the sum is right: credits, cards and the rest ${how}`, async ({
    page,
    sandbox,
  }) => {
    // Each path gets its own fault, and all are queued before the page loads so that its first
    // requests meet them.
    for (const path of ['*app_config*', '*/credits.json', '*/payment_methods.json', '/api/v1/hotels/*'])
      sandbox.nextAnswer(path, fault);
    await page.goto(hotelCheckout('Hotel Ribeira Nova'));
    await slide(page).waitFor();
    // Read once, without the retries of `expect(locator)`. A retry would wait for the right sum
    // and so hide a slider that came before it.
    expect(await dueToday(page).textContent()).toContain('$347.00');
    await expect(page.getByRole('heading', { name: 'Hotel Ribeira Nova' })).toBeVisible();
  });
}

test('who books without credits that could not be loaded knows it', async ({ page, sandbox }) => {
  // A single failure goes unnoticed, as the test above shows. Two make the page carry on without
  // the credits and say so.
  sandbox.nextAnswer('*/credits.json', { status: 500, times: 2 });
  await page.goto(hotelCheckout('Hotel Ribeira Nova'));
  await slide(page).waitFor();
  const notice = page.getByText('This price is without them');
  await expect(notice).toBeVisible();
  // The order matters: the full price comes first, and the credits arrive later, lower it by $125
  // and take the notice away.
  await expect(dueToday(page)).toContainText('$472.00');
  await expect(dueToday(page)).toContainText('$347.00');
  await expect(notice).toHaveCount(0);
});

test('in a wide window the keyboard alone books, also after another page', async ({ page, sandbox }) => {
  const acknowledgement = page.getByRole('checkbox', { name: 'non-refundable' });
  // In so low a window, focus alone is not enough, so the checkbox must also have been brought
  // into view.
  await page.setViewportSize({ width: 1280, height: 500 });
  await page.goto(hotelCheckout('Hotel Ribeira Nova', {}, 2));
  await button(page, 'Agree to Rate Conditions').press('Enter');
  await expect(acknowledgement).toBeFocused();
  await expect(acknowledgement).toBeInViewport();
  await page.keyboard.press('Space');
  await expect(slide(page)).toBeVisible();
  await expectToFit(page);

  await openLink(page, sandbox, '/profile');
  await expect(page).toHaveURL(/profile/);
  await onePageShows(page);
  // Queued only after the member has left, so that it meets the request made on the return. The
  // acknowledgement and the slider have to survive that refusal.
  sandbox.nextAnswer('/api/v1/rooms/*', { status: 500 });
  await page.goBack();
  await answerAlert(page, 'The sandbox was told to refuse this.', 'Okay');
  await expect(acknowledgement).toBeChecked();
  await expect(slide(page)).toBeVisible();
  await acknowledgement.focus();
  // Tab must lead from the checkbox straight to the slider, with nothing focusable in between.
  await page.keyboard.press('Tab');
  await expect(slide(page)).toBeFocused();
  // These keys take the place of the drag, and the booking must follow without any pointer.
  await page.keyboard.press('End');
  await page.keyboard.press('ArrowRight');
  await expect(reservation(page)).toBeVisible();
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the checkout fits on a small phone', async ({ page }) => {
    await page.goto(hotelCheckout('Hotel Ribeira Nova', {}, 2));
    // Waits for the page to be filled, since measuring an empty one would prove nothing.
    await expect(button(page, 'Примите условия тарифа')).toBeVisible();
    await expectToFit(page);
  });
});

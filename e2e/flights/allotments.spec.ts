/*
 * Exercises the choice of an allotment program at checkout: how it changes the fare, what survives
 * the change, and what a failed answer leaves behind. A choice takes two requests, one that
 * applies the program and one that loads the booking page again with its fares, and the tests
 * delay or spoil either of them through the sandbox. Since a tap on the chosen program gives it
 * up, the same pick turns it on and off in turn, so the order of the picks decides which total is
 * right.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, checkbox, textbox, typeCard } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { book, fareTotal, fillPassport, isBooked, openCheckout, shownTotal } from './steps.ts';

test.use({ member: 'ordinary' });

const apply = 'POST */apply_allotment.json';
const bookingPage = 'GET */book.json';

/** Taps on one of the programs: the chosen one is given up. */
async function pick(page: Page, program: string): Promise<void> {
  await page.locator('.step', { hasText: 'Allotments' }).click();
  await page.getByRole('radio', { name: program }).click();
  await page.locator('allotments-component').getByRole('button', { name: 'OK' }).click();
}

test('another program brings other fares, and leaves all that was entered', async ({ page, sandbox }) => {
  const buddy = { first_name: 'Zoe', last_name: 'Lima', relationshipId: 10 };
  await openCheckout(page, 'JFK LHR', 'NV954', 'ticketing', { special_passengers: [buddy] });
  await button(page, 'Add Passenger Details').last().click();
  await fillPassport(page, 'Zoe');
  await button(page, 'Update').click();
  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
  await textbox(page, 'Send confirmation email to:').fill('ines@home.example');
  await checkbox(page, 'Update me on flight load status').click();
  const usual = await shownTotal(page);

  // Each answer comes once the member has been seen to wait for it.
  const isWaiting = () => expect(page.locator('ion-loading')).toBeVisible();
  // This check starts polling at once, before the tap, and the answer is held until the spinner
  // has been seen.
  sandbox.nextAnswer(apply, { after: isWaiting() });
  // Here the check starts when the booking page is asked for, so the spinner has to show during
  // the second request as well.
  sandbox.nextAnswer(bookingPage, { after: page.waitForRequest(/book\.json/).then(isWaiting) });
  await pick(page, 'Annual Passes');
  await expect(page.getByText('Annual Passes allotments used in this itinerary : 2')).toBeVisible();
  const reduced = await shownTotal(page);
  expect(reduced).not.toBe(usual);

  // The program is given up, but the page with the usual fares fails to load. One retry has to
  // bring them, without another tap on the program.
  sandbox.nextAnswer(bookingPage, { status: 500 });
  await pick(page, 'Annual Passes');
  await button(page, 'Try Again').click();
  await expect(fareTotal(page)).toHaveText(usual);

  // The third pick chooses the program again, so the reduced total is the one that gets booked.
  await pick(page, 'Annual Passes');
  await expect(fareTotal(page)).toHaveText(reduced);
  // The click above cleared this box. A page that had been rebuilt from its defaults would show it
  // ticked again.
  await expect(checkbox(page, 'Update me on flight load status')).not.toBeChecked();
  await book(page);
  await isBooked(page);
  expect(sandbox.outbox.at(-1)).toMatchObject({
    to: 'ines@home.example',
    text: expect.stringContaining(`Total: ${reduced.replace('$', '')} USD`),
  });
});

test('a program that cannot be had changes nothing, and an answer that was lost does not hide the new fares', async ({
  page,
  sandbox,
}) => {
  await openCheckout(page, 'LIS JFK', 'NV1284');
  const usual = await shownTotal(page);
  await pick(page, 'Confirmed Tickets');
  await answerAlert(page, 'You don’t have enough passes left', 'Okay');
  // This request takes no effect, so the usual total must stay. With the lost answer below, the
  // program is applied although the reply never arrives, and the page has to find that out by
  // itself.
  sandbox.nextAnswer(apply, { unreachable: true });
  await pick(page, 'Annual Passes');
  await answerAlert(page, 'something went wrong', 'Okay');
  await expect(fareTotal(page)).toHaveText(usual);

  sandbox.nextAnswer(apply, { lost: true });
  await pick(page, 'Annual Passes');
  await expect(page.getByText('allotments used in this itinerary')).toBeVisible();
  expect(await shownTotal(page)).not.toBe(usual);
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('the programs fit', async ({ page }) => {
    await openCheckout(page, 'LIS JFK', 'NV1284');
    await page.locator('.step', { hasText: 'Квоты' }).click();
    // Waits until the programs are listed, as an empty sheet would fit without proving anything.
    await expect(page.getByRole('radio')).not.toHaveCount(0);
    await expectToFit(page, page.locator('allotments-component'));
  });
});

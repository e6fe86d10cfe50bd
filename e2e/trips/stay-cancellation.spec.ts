/*
 * Cancels stays by room or as a whole and checks that page, lists and mails agree afterwards, even
 * when an answer is refused, late or lost. The path runs from the list to a card, its cancellation
 * policy, the question with the refund, and the alert with the outcome. The tests change the
 * sandbox's bookings, and they steer the DELETE that cancels and the GET that loads the
 * reservation again. When a GET is planned matters, because the question before a cancellation
 * loads the reservation too.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { button, goBack, held } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from './steps.ts';

const CANCELLATION = 'DELETE *lodgings/*';

/** How often the app has asked for a booked stay. */
const loadsOf = ({ requests }: Sandbox) =>
  requests.filter(({ method, path }) => method === 'GET' && path.includes('/itineraries/')).length;

async function openPolicy(page: Page, hotel: string): Promise<void> {
  await page.goto('/trips/hotels');
  await tripCard(page, hotel).click();
  await button(page, 'Cancellation Policy').click();
}

/** Reads what the app says, and takes note of it. */
async function acknowledge(page: Page, words: string): Promise<void> {
  const alert = page.locator('ion-alert');
  await expect(alert).toContainText(words);
  await alert.getByRole('button').click();
  // Waits until the alert has gone, so that the next call cannot read the old one.
  await expect(alert).toHaveCount(0);
}

test.describe('a booked stay', () => {
  test.use({ member: 'ordinary' });

  test('is cancelled room by room, also when an answer gets lost', async ({ page, sandbox }) => {
    await openPolicy(page, 'Hostal del Llimoner');
    await button(page, 'Cancel Room').first().click();
    // Read while the question is open, to be compared with the mail later. This also lets the load
    // for the question finish, so that it does not take the answer held below.
    const refund = await page.locator('.refund > b').textContent();
    // Until it has come again, the reservation offers nothing.
    const reservation = held();
    sandbox.nextAnswer('GET *itineraries/*', reservation);
    // The sandbox keeps all requests since its start, so the loads are counted as a difference
    // from here.
    const before = loadsOf(sandbox);
    await button(page, 'Yes').click();
    await acknowledge(page, 'Your room has been cancelled.');
    // slice(1) drops the currency sign: "$80.00" on the page has to be "80.00 USD" in the mail.
    expect(sandbox.outbox.at(-1)?.text).toContain(`Given back: ${refund!.slice(1)} USD`);
    await button(page, 'Cancellation Policy').click();
    await expect(page.getByRole('heading', { name: 'Room 2' })).toBeVisible();
    // The old reservation is still shown, and cancelling from it could hit a room that is already
    // gone.
    await expect(button(page, 'Cancel Room').first()).toBeDisabled();
    await button(page, 'Close').click();
    reservation.bring();

    // The fresh reservation arrives at no fixed moment, so the policy is opened again until it
    // shows the change. A failed try closes it before throwing, as the next one starts by opening
    // it. The successful try leaves it open for the steps below.
    await expect(async () => {
      await button(page, 'Cancellation Policy').click();
      const room = await page.getByRole('heading', { name: 'Room 1' }).textContent();
      if (!room?.includes('Cancelled')) await button(page, 'Close').click();
      expect(room).toContain('Cancelled');
    }).toPass();
    await expect(button(page, 'Cancel Itinerary')).toHaveCount(0);
    sandbox.nextAnswer(CANCELLATION, { lost: true });
    // Without first(), as one room is left to cancel. A second such button would make the click
    // fail.
    await button(page, 'Cancel Room').click();
    await button(page, 'Yes').click();
    await acknowledge(page, 'your cancellation has gone through');
    await expect(page.locator('.text-on-picture .badge:visible')).toHaveText('Cancelled');
    // One after each cancellation, and one for the second question.
    expect(loadsOf(sandbox) - before).toBe(3);
  });

  test('is cancelled without a sum where nobody knows what is given back by now', async ({
    page,
    sandbox,
  }) => {
    await openPolicy(page, 'Hostal del Llimoner');
    // The stay has loaded once the button is enabled, so the failure planned next meets the
    // request of the question and not an earlier one.
    await expect(button(page, 'Cancel Room').first()).toBeEnabled();
    sandbox.nextAnswer('GET *itineraries/*', { status: 503 });
    await button(page, 'Cancel Room').first().click();
    await expect(page.getByText('Are You Sure?')).toBeVisible();
    // The question must still be asked, just without naming a refund.
    await expect(page.locator('.refund')).toHaveCount(0);
    await button(page, 'Yes').click();
    await acknowledge(page, 'Your room has been cancelled.');
  });

  test('can be cancelled after a refusal, and is a past one then', async ({ page }) => {
    await openPolicy(page, 'Berghotel Seeblick');
    await button(page, 'Cancel Itinerary').click();
    await button(page, 'Yes').click();
    await acknowledge(page, 'Please try again.');
    // The question has stayed open after the refusal, so it can be answered again directly.
    await button(page, 'Yes').click();
    await acknowledge(page, 'Your stay has been cancelled.');
    await expect(page.locator('.text-on-picture .badge:visible')).toHaveText('Cancelled');

    await goBack(page);
    // Shows that the list is there before the cancelled stay is looked for in vain.
    await expect(tripCard(page, 'Hotel Ribeira Nova')).toBeVisible();
    await expect(tripCard(page, 'Berghotel Seeblick')).toHaveCount(0);
    await page.locator('ion-segment-button', { hasText: 'Past' }).click();
    await expect(tripCard(page, 'Berghotel Seeblick')).toBeVisible();
  });

  test('is a past one, too, once its page knows of a cancellation elsewhere', async ({ page, sandbox }) => {
    await page.goto('/trips/hotels');
    const card = tripCard(page, 'Coral Pier Resort');
    await expect(card).toBeVisible();
    const { all } = sandbox.world.trips.hotelStays;
    const { rooms } = all.find(({ hotel }) => hotel.name === 'Coral Pier Resort')!;
    // Changes the booking behind the app's back, after the list has loaded. The card still looks
    // booked, and the page of the stay is the first to learn of it.
    rooms.forEach((room) => (room.isCancelled = true));
    await card.click();
    await expect(page.locator('.text-on-picture .badge:visible')).toHaveText('Cancelled');
    await goBack(page);
    await expect(tripCard(page, 'Hotel Ribeira Nova')).toBeVisible();
    await expect(card).toHaveCount(0);
  });

  for (const [how, lost, words] of [
    ['the answer comes', false, 'Your stay has been cancelled.'],
    ['the answer gets lost', true, 'your cancellation has gone through'],
  ] as const) {
    test(`whoever leaves it before ${how} reads that it is cancelled`, async ({ page, sandbox }) => {
      await openPolicy(page, 'Coral Pier Resort');
      await button(page, 'Cancel Itinerary').click();
      const { after, bring } = held();
      sandbox.nextAnswer(CANCELLATION, { after, lost });
      // Set up before the click and awaited before going back, so that the cancellation is surely
      // on its way when the page is left.
      const sent = page.waitForRequest((request) => request.method() === 'DELETE');
      await button(page, 'Yes').click();
      await sent;
      await page.goBack();
      // The answer is still held, so the stay must stay in the list. It goes only after bring()
      // has let the outcome through.
      await expect(tripCard(page, 'Coral Pier Resort')).toBeVisible();
      bring();
      await acknowledge(page, words);
      await expect(tripCard(page, 'Coral Pier Resort')).toHaveCount(0);
      await expect(tripCard(page, 'Hotel Ribeira Nova')).toBeVisible();
    });
  }
});

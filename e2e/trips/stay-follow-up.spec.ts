/*
 * Plays through what follows a hotel booking: the reports to the social network and the campaign,
 * a card refused late, the order of the dialogues, and a cancellation. Each test drives the pages
 * in the browser and then holds the outcome against the sandbox, which records the requests and
 * the campaign's transactions. The sandbox can also be told how to answer a coming request. Such
 * an answer has to be set before the step that sends the request.
 */
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { hotelCheckout, reservation, slideToBook } from '../hotels/steps.ts';
import { answerAlert, button, typeCard } from '../steps.ts';
import { expect, test } from '../test.ts';
import { hearPurchases } from './steps.ts';

// The cancellation test below reads the transactions of this same member from the sandbox, so both
// places have to change together.
test.use({ member: 'nearGoal' });

/**
 * The campaign's texts below speak of "1 night" and count on this checkout date.
 */
const oneNight = { checkout: '2099-06-09' };

/** What the app has sent to the campaign since. */
const sentNights = ({ requests }: Sandbox) =>
  requests.filter(({ method, path }) => method === 'POST' && path.endsWith('/gamification/transaction'))
    .length;

test('a booking is reported and counted once, also when its answer gets lost', async ({ page, sandbox }) => {
  // Hearing starts with a script that runs when a document loads, so it has to be set up before
  // the first goto.
  const purchases = await hearPurchases(page);
  const game = page.locator('ion-modal', { hasText: 'Moonrest Sweepstakes' });
  const isCounted = async (times: number) => {
    // Purchases reach the test some time after the page has acted, so they are polled for. The
    // requests are then read once. The number is a total since the test began, not what the last
    // step added.
    await expect.poll(() => purchases.length).toBe(times);
    expect(sentNights(sandbox)).toBe(times);
  };

  await test.step('book, and load the page again, which opens the same link', async () => {
    await page.goto(hotelCheckout('Doca Azul', oneNight));
    await slideToBook(page);
    await expect(game).toContainText('Your booking brings 1 night.');
    await expect(game).toContainText('Another 1 night, and together you can win.');
    await isCounted(1);
    // The list of purchases lives in the test and not in the page, so it outlasts the reload. A
    // second report of the same booking would make the later isCounted(1) fail.
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Doca Azul' })).toBeVisible();
    await expect(game).toHaveCount(0);
  });

  await test.step('the warning finds a stay of which nobody knew', async () => {
    // The sandbox makes the booking but the app gets no answer, which is why the second attempt
    // below comes upon a similar booking.
    sandbox.nextAnswer('POST /api/v1/hotels/reservations.json', { lost: true });
    await page.goto(hotelCheckout('Hotel Ribeira Nova', oneNight));
    await slideToBook(page);
    await answerAlert(page, "we can't tell whether your room is booked", 'Okay');
    await isCounted(1);
    // Sliding again brings up the stay that the first attempt has made. Only once it is picked
    // does the total go from 1 to 2, so the lost booking is counted late, but once.
    await slideToBook(page);
    const similar = page.locator('ion-modal', { hasText: 'Similar Booking Detected' });
    await similar.getByRole('button', { name: 'Hotel Ribeira Nova' }).click();
    const enter = game.getByRole('button', { name: 'Enter the Draw' });
    await expect(enter).toBeVisible();
    await isCounted(2);
    await enter.click();
    await expect(game).toContainText('You are in the draw.');
    await game.getByRole('button', { name: 'Close' }).click();
    await expect(reservation(page)).toBeVisible();
  });
});

test('whoever has booked hears that their card could not be stored, however late', async ({
  page,
  sandbox,
}) => {
  // The refusal is held back for 3 seconds, so that the member can slide to book before the app
  // knows of it.
  const refusal = { status: 422, body: { error_description: 'Not this one' }, delay: 3000 };
  sandbox.nextAnswer('POST */payment_methods.json', refusal);
  await page.goto(hotelCheckout('Doca Azul'));
  await page.locator('payment-type-card').getByRole('button').click();
  await page.getByRole('button', { name: 'Use New Card' }).click();
  await typeCard(page);
  await slideToBook(page);
  // The dialogue that comes after the booking has to be closed before the notice about the card is
  // looked for.
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  const notice = page.getByRole('heading', { name: 'Good news!' });
  await expect(notice).toBeVisible();
  await expectToFit(page);
  await page.locator('card-notice').getByRole('button', { name: 'Close' }).click();
  await expect(notice).toHaveCount(0);
});

test.describe(() => {
  test.use({ isNew: true });

  // The order of the steps is what is tested: each click waits for its dialogue, and the page for
  // the rating is expected only after both are closed.
  test('the game, co-travelers and the question for a rating come one after the other', async ({ page }) => {
    await page.goto(hotelCheckout('The Alder House', oneNight));
    await slideToBook(page);
    const game = page.locator('ion-modal', { hasText: 'Your booking brings 1 night.' });
    await game.getByRole('button', { name: 'Close' }).click();
    await page.getByRole('button', { name: 'Add Traveler' }).click();
    const coTravelers = page.locator('ion-modal', { hasText: 'Nils Ferro' });
    await coTravelers.getByRole('button', { name: 'Close' }).click();
    await expect(page).toHaveURL('/app-review;fromConfirmation=true');
    // Going back from the question for a rating has to lead to the reservation.
    await page.goBack();
    await expect(reservation(page)).toBeVisible();
  });
});

test('a campaign loses the nights of a stay that is cancelled, also when the answer gets lost', async ({
  page,
  sandbox,
}) => {
  const { rewards, account } = sandbox.world;
  // Counts in the sandbox's own world and not on the page, so it tells what the campaign really
  // holds.
  const bookings = () => rewards.challenges.transactionsOf(account.members.sample.nearGoal).length;
  await page.goto(hotelCheckout('Doca Azul', oneNight));
  await slideToBook(page);
  const game = page.locator('ion-modal', { hasText: 'Moonrest Sweepstakes' });
  await game.getByRole('button', { name: 'Close' }).click();
  expect(bookings()).toBe(1);
  await button(page, 'Cancellation Policy').click();
  await button(page, 'Cancel Itinerary').click();
  // The stay is cancelled although its answer never arrives. The app has to find that out, tell
  // the member, and still take the transaction back.
  sandbox.nextAnswer('DELETE *lodgings/*', { lost: true });
  await button(page, 'Yes').click();
  await answerAlert(page, 'your cancellation has gone through');
  await expect.poll(bookings).toBe(0);
});

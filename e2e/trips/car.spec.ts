/*
 * Browser tests of rented cars among the trips: reading one, cancelling it, and what is said when
 * the network or an answer fails. The cancelling tests open a car from the list, tap twice on each
 * button, and then check the alert, the badge or the list. Where the answer to a cancellation is
 * lost or unclear, the reservation has to be read again before the page shows whether it still
 * stands.
 */
import type { Page } from '@playwright/test';
import type { Fault } from '../../sandbox/server/faults.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, held, loseNetwork } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { tripCard } from './steps.ts';

/**
 * Each pattern gives a method and a path with wildcards, so a fault hits the cancellation or the
 * reading of a reservation and leaves other requests alone.
 */
const CANCELLATION = 'DELETE */cancel/*';
const RESERVATION = 'GET *car_reservations/*';

test.use({ member: 'ordinary' });

const badge = (page: Page) => page.locator('car-summary-top .badge');

async function openCar(page: Page, place: string): Promise<void> {
  await page.goto('/trips/cars');
  await tripCard(page, place).click();
}

/** With hasty fingers. */
async function cancel(page: Page): Promise<void> {
  // The second tap must not start a second cancellation; the single mail expected further down
  // would reveal one.
  await button(page, 'Cancel Reservation').dblclick();
  await button(page, 'Yes').dblclick();
  // How it ended may be said while the question leaves.
  await expect(page.getByText('This action cannot be undone.')).toHaveCount(0);
}

test('a tapped car stands at once without a network, and the rest comes with it', async ({
  page,
  context,
}) => {
  await page.goto('/trips/cars');
  await expect(tripCard(page, 'Lisbon')).toBeVisible();
  // The list has to be loaded before the network goes, as the page of the car takes its first
  // details from there.
  await loseNetwork(page);
  await tripCard(page, 'Lisbon').first().click();
  const car = page.locator('car-itinerary');
  await expect(car).toContainText(/Pick-up\s*10:00 AM/);
  await expect(car).toContainText('Lisbon Airport');
  await expect(car.getByRole('button', { name: 'Try Again' })).toBeVisible();
  // Try Again is not pressed: the return of the network alone has to bring the number.
  await context.setOffline(false);
  await expect(page.locator('.itinerary-number')).toContainText('LA-60002');
});

test('a cancelled car is a past one, and its mail says so', async ({ page, sandbox }) => {
  await openCar(page, 'Cancún');
  await expect(page.locator('car-summary-bottom')).toContainText('MERIDA');
  await cancel(page);
  await expect(page.locator('ion-toast')).toContainText('successfully canceled');
  await expect(page).toHaveURL('/trips/cars');
  // Waiting for another car shows that the list has loaded; on an empty page the check for Cancún
  // would pass too early.
  await expect(tripCard(page, 'Lisbon')).not.toHaveCount(0);
  await expect(tripCard(page, 'Cancún')).toHaveCount(0);
  const mails = sandbox.outbox.filter(({ subject }) => subject === 'Your car in Cancun is cancelled');
  expect(mails).toHaveLength(1);
  await page.locator('ion-segment-button', { hasText: 'Past' }).click();
  await tripCard(page, 'Cancún').click();
  await expect(badge(page)).toHaveText('Cancelled');
  await expect(button(page, 'Cancel Reservation')).toHaveCount(0);
});

test('a refusal gives its reason, and without a network nothing is sent', async ({ page, context }) => {
  await openCar(page, 'Denver');
  await cancel(page);
  // This car is refused by the sandbox without any fault being set, and the reason is shown in its
  // words.
  await answerAlert(page, 'Larkfield Cars only cancels this by phone.', 'Ok');
  await expect(button(page, 'Cancel Reservation')).toBeEnabled();
  await loseNetwork(page);
  await cancel(page);
  await answerAlert(page, 'Internet connection failure', 'Ok');
  await expect(button(page, 'Cancel Reservation')).toBeEnabled();
  await context.setOffline(false);
});

/**
 * The last value says whether the sandbox has cancelled the car in spite of the bad answer: it has
 * when the answer is lost or comes from a gateway, and has not for {} or the bare 422.
 */
const unknownEnds: [name: string, fault: Fault, isCancelled: boolean][] = [
  ['gets lost', { lost: true }, true],
  ['is that of a gateway', { gateway: true }, true],
  ['is {}', { body: {} }, false],
  ['is a refusal without words', { status: 422, body: { error: [] } }, false],
];
for (const [name, fault, isCancelled] of unknownEnds) {
  test(`where the answer ${name}, the reservation tells what holds`, async ({ page, sandbox }) => {
    await openCar(page, 'Cancún');
    await expect(button(page, 'Cancel Reservation')).toBeVisible();
    sandbox.nextAnswer(CANCELLATION, fault);
    // The reading that follows the cancellation fails as well, so at first the page cannot tell
    // what holds. Both faults are set after the car has loaded; earlier, the first reading would
    // have used this one up.
    sandbox.nextAnswer(RESERVATION, { status: 500 });
    await cancel(page);
    await answerAlert(page, "we can't tell whether this was done", 'Ok');
    await expect(button(page, 'Cancel Reservation')).toHaveCount(0);
    await button(page, 'Try Again').click();
    // After 'gets lost' the badge is there and the button is gone; after 'is {}' it is the other
    // way round.
    await expect(badge(page)).toHaveCount(isCancelled ? 1 : 0);
    await expect(button(page, 'Cancel Reservation')).toHaveCount(isCancelled ? 0 : 1);
  });
}

test('whoever leaves while it is cancelled reads that the answer got lost', async ({ page, sandbox }) => {
  const { after, bring } = held();
  await openCar(page, 'Cancún');
  await expect(button(page, 'Cancel Reservation')).toBeVisible();
  sandbox.nextAnswer(CANCELLATION, { after, lost: true });
  // The wait begins before the tap, and leaving the page begins after the request, so the
  // cancellation is surely under way.
  const sent = page.waitForRequest((request) => request.method() === 'DELETE');
  await cancel(page);
  await sent;
  await page.goBack();
  // The answer is still held back, so the car is listed as before; bring() then lets it end in a
  // lost connection.
  await expect(tripCard(page, 'Cancún')).toBeVisible();
  bring();
  await answerAlert(page, 'your cancellation has gone through', 'Ok');
  await expect(page).toHaveURL('/trips/cars');
  await expect(tripCard(page, 'Lisbon')).not.toHaveCount(0);
  await expect(tripCard(page, 'Cancún')).toHaveCount(0);
  await expect(page.locator('ion-loading')).toHaveCount(0);
});

test('a wrong number says so', async ({ page }) => {
  await page.goto('/trips/cars/itinerary;reservationId=1');
  await expect(page.getByRole('alert')).toContainText('You have no such car.');
  await expect(button(page, 'Try Again')).toBeVisible();
});

test.describe('a small phone in Russian, set to Auckland', () => {
  test.use({ ...smallPhoneInRussian, timezoneId: 'Pacific/Auckland' });

  test('shows the times at the place, right after the booking', async ({ page, sandbox }) => {
    const { all } = sandbox.world.trips.carRentals;
    // The exclamation mark assumes that the sandbox has a rental starting at CUN; without one,
    // this line throws.
    const { id, offer } = all.find(({ offer }) => offer.rental.station.code === 'CUN')!;
    await page.goto(`/trips/cars/itinerary;reservationId=${id};fromCheckoutPage=true`);
    // A short Russian month may end in a period and vary in length: '14 сент.' loses the period
    // here, and its first five characters, '14 се', are compared below.
    const day = new Date(offer.rental.pickUp)
      .toLocaleDateString('ru', { day: 'numeric', month: 'short' })
      .replace('.', '');
    await expect(page.locator('trip-times')).toContainText('10:00');
    await expect(page.locator('trip-times')).toContainText(day.slice(0, 5));
    await expectToFit(page);
    // The layout has to fit a second time with the root font size doubled.
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
    await page.locator('ion-footer ion-button').click();
    // Coming from the checkout, the footer's button leads home and not back into the booking.
    await expect(page).toHaveURL('/tabs/home');
  });
});

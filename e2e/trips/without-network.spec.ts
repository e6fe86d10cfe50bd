/*
 * Checks what a member can still read of their trips when the network is gone, silent or slow, and
 * what must vanish after a change, a refusal or a logout. The tests first open lists and trips so
 * that the app has something to keep, then disturb the network or the sandbox's answers and open
 * them again. Tests that wait out the app's patience install a fake clock before the first page
 * loads, and wait() relies on it.
 */
import type { Page } from '@playwright/test';
import { button, goBack, held, logIn, loseNetwork, onePageShows, signOut } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from './steps.ts';

test.use({ member: 'ordinary' });

/**
 * Pages beneath the open one stay in the document, so only a notice that can be seen counts.
 */
const notice = (page: Page) => page.getByText('This may be out of date.').filter({ visible: true });
/**
 * No request that this is set for gets an answer, however many there are, until answerAsUsual() is
 * called.
 */
const silence = { delay: Infinity, times: Infinity };

/** The entry of the trips tab, one of its trips, and what a member needs of it at the gate. */
const trips = [
  ['Hotels', 'Hostal del Llimoner', /Itinerary Number|Hotel Confirmation Number/],
  ['Flight Ticketing', 'KX7Q2M', /NV1284.*KX7Q2M.*\d+:\d\d/s],
  ['Flight Listing', 'LM4T9D', /LM4T9D.*\d+:\d\d/s],
  ['Cars', 'Lisbon', /LA-60002.*Primary Driver/s],
  ['Trip Insurance', '', /#\d+.*Total Policy Premium/s],
] as const;

/**
 * The outlet keeps earlier pages in the document. The last one that is not hidden is the page on
 * top.
 */
const openPage = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();

/** Nothing new comes for as long as the member has patience. */
async function wait(page: Page): Promise<void> {
  // The change of pages has to be over before time jumps. The 6 seconds must be longer than the
  // app waits before it shows the notice; the test of a slow answer expects none after 3.
  await onePageShows(page);
  await page.clock.fastForward(6000);
  await expect(notice(page)).toBeVisible();
}

/** Opens each list and a trip of it, and comes back. */
async function readAll(page: Page, look: () => Promise<void> = async () => undefined): Promise<void> {
  // The facts are looked for on the open page alone, since the list beneath it holds some of the
  // same words. The look is taken twice, on the list and on the trip, and two steps back lead to
  // the tab again.
  for (const [list, trip, facts] of trips) {
    await page.getByRole('link', { name: list, exact: true }).click();
    await expect(tripCard(page, trip).first()).toBeVisible();
    await look();
    await tripCard(page, trip).first().click();
    await expect(openPage(page)).toContainText(facts);
    await look();
    await goBack(page);
    await goBack(page);
  }
}

test('what was opened can be read without a network, and comes anew with it', async ({ page, context }) => {
  // The clock has to be in place before the app loads, or its timers would not follow fastForward.
  await page.clock.install();
  await page.goto('/tabs/trips');
  // The first round gives the app something to keep. The second finds the same facts without a
  // network, each time with the notice.
  await readAll(page);
  await loseNetwork(page);
  await readAll(page, () => wait(page));

  await page.getByRole('link', { name: 'Flight Ticketing' }).click();
  await tripCard(page, 'KX7Q2M').click();
  await expect(button(page, 'Cancel/Refund')).toBeDisabled();
  await wait(page);
  // Nobody reloads or taps: the app has to notice by itself that the network is back, drop the
  // notice and enable the button.
  await context.setOffline(false);
  await expect(notice(page)).toHaveCount(0);
  await expect(button(page, 'Cancel/Refund')).toBeEnabled();
});

test('a network that answers nothing hides nothing, and is found out when it works again', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await page.goto('/tabs/trips');
  await readAll(page);
  sandbox.nextAnswer('*', silence);
  // No time is let pass here, so what is kept has to show at once and not only after the app gives
  // up on the answer.
  await readAll(page);

  await page.getByRole('link', { name: 'Hotels' }).click();
  const card = tripCard(page).nth(1);
  // The place is taken before and after the notice appears, so the test fails if the notice pushes
  // the cards down under the member's finger.
  const place = await card.boundingBox();
  await wait(page);
  expect(await card.boundingBox()).toEqual(place);
  // This stay is in the list but was not opened before, so there is nothing to show but the
  // skeleton.
  await tripCard(page, 'Berghotel').click();
  await expect(openPage(page).locator('ion-skeleton-text')).not.toHaveCount(0);
  await goBack(page);
  await tripCard(page, 'Hostal del Llimoner').click();
  await wait(page);
  await expect(button(page, 'Share Itinerary')).toBeDisabled();
  await page.getByRole('button', { name: "Who's traveling?" }).click();
  await expect(button(page, 'Add New Co-Traveler')).toHaveAttribute('disabled');
  await button(page, 'Close').click();
  await button(page, 'Cancellation Policy').click();
  await expect(button(page, 'Cancel Room').first()).toBeDisabled();
  // Requests sent from here on are answered, but those already sent keep hanging.
  sandbox.answerAsUsual();
  // By then the app has given up what hangs: a browser sends only six requests at once.
  await page.clock.fastForward(61_000);
  await expect(button(page, 'Cancel Room').first()).toBeEnabled();
  await button(page, 'Close').click();
  await expect(notice(page)).toHaveCount(0);
});

test('an answer that is only slow is no reason for a word', async ({ page, sandbox }) => {
  await page.goto('/trips/cars');
  await tripCard(page, 'Lisbon').first().click();
  await expect(page.locator('.itinerary-number')).toContainText('LA-60002');
  await goBack(page);
  // The answer waits for the promise "after", which bring() fulfils. So the test decides when it
  // arrives.
  const { after, bring } = held();
  sandbox.nextAnswer('GET *car_reservations/*', { after });
  await tripCard(page, 'Lisbon').first().click();
  await expect(page.locator('.itinerary-number')).toContainText('LA-60002');
  // No clock is installed in this test, so these are 3 real seconds, during which the kept trip
  // shows without a notice.
  await page.waitForTimeout(3000);
  await expect(notice(page)).toHaveCount(0);
  bring();
  await expect(button(page, 'Cancel Reservation')).toBeEnabled();
});

test('a trip that was changed never shows as it was, and the others stay', async ({ page }) => {
  await page.goto('/trips/cars');
  await tripCard(page, 'Cancún').click();
  await button(page, 'Cancel Reservation').click();
  // The list can't be loaded any more once it is cancelled.
  await page.route('**/cars_reservations.json*', (route) => route.abort());
  await button(page, 'Yes').click();
  await expect(page).toHaveURL('/trips/cars');
  // The list could not be loaded again, so Lisbon comes from what was kept, and Cancún has to be
  // taken out of it.
  await expect(tripCard(page, 'Lisbon').first()).toBeVisible();
  await expect(tripCard(page, 'Cancún')).toHaveCount(0);
  // Opening the list anew without a network shows that the cancelled trip is gone from what is
  // kept, and not just from the page that was open.
  await loseNetwork(page);
  await goBack(page);
  await page.getByRole('link', { name: 'Cars' }).click();
  await expect(tripCard(page, 'Lisbon').first()).toBeVisible();
  await expect(tripCard(page, 'Cancún')).toHaveCount(0);
});

test('a stay that the API takes back is gone', async ({ page, sandbox }) => {
  await page.goto('/trips/hotels');
  await tripCard(page, 'Hostal del Llimoner').click();
  await expect(button(page, 'Cancellation Policy')).toBeVisible();
  await goBack(page);
  // Unlike silence, a 404 is an answer: the copy kept from the first visit must not be shown in
  // its place.
  sandbox.nextAnswer('GET *itineraries/*', { status: 404 });
  await tripCard(page, 'Hostal del Llimoner').click();
  await expect(page.getByRole('alert')).toContainText('We could not retrieve this reservation.');
  await expect(button(page, 'Cancellation Policy')).toHaveCount(0);
});

test('after a logout nothing of it is left, also of what comes late', async ({ page, sandbox }) => {
  await page.goto('/tabs/trips');
  await readAll(page);
  const record = held();
  // The answer is held back until after the logout. The trip shows all the same, from what was
  // kept.
  sandbox.nextAnswer('GET *car_reservations/*', record);
  await page.getByRole('link', { name: 'Cars' }).click();
  await tripCard(page, 'Lisbon').first().click();
  await expect(page.locator('.itinerary-number')).toContainText('LA-60002');
  // Both storages of the browser are searched as one text, so the test fails if a trip's facts are
  // written there under any key.
  const stored = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
  expect(stored).not.toMatch(/KX7Q2M|LA-60002|Llimoner/);
  await goBack(page);
  await goBack(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signOut(page);
  await button(page, 'Log In').click();
  // The first member's answer arrives now, between the logout and the next login, when it could
  // still be kept by mistake.
  record.bring();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
  await logIn(page, sandbox.members.partner);
  await expect(page).toHaveURL('/tabs/home');
  await page.getByRole('tab', { name: 'Trips' }).click();
  // Without a network the list can show only what the app has kept. For the partner that has to be
  // nothing, so an offer to try again stands there.
  await loseNetwork(page);
  await page.getByRole('link', { name: 'Cars' }).click();
  await expect(button(page, 'Try Again')).toBeVisible();
  await expect(tripCard(page)).toHaveCount(0);
});

/*
 * Checks that a booking is made once, for the right flight and travelers, and that the member ends
 * on a useful page however the request turns out. Most tests open a checkout, arrange an outcome
 * in the sandbox, press the button through book, and then compare what the page says with what the
 * sandbox has recorded. Two counts carry the proof: booking requests sent, and reservations made.
 * They are kept apart because a request can be refused, and a reservation can exist though its
 * answer never came.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, goBack, held, loseNetwork, openLink, textbox, typeCard } from '../steps.ts';
import { expect, test } from '../test.ts';
import {
  book,
  flightsPage,
  flying,
  makeKnown,
  isBooked,
  openCheckout,
  openFlight,
  selectFlight,
} from './steps.ts';

test.use({ member: 'ordinary' });

/**
 * Method and path together name the booking itself; the page that precedes it is loaded with GET
 * from a path with the same ending.
 */
const bookingRequest = 'POST */book.json';
const lookInTrips = 'Please proceed to the "Trips" section';

/** What becomes of each try, in the sandbox's own words. */
const choose = (page: Page, outcomes: string) =>
  textbox(page, 'Send email copy to:').fill(`${outcomes}@outcome.example`);
/**
 * Filters by method, since loading the checkout also asks for a path that ends in /book.json.
 */
const bookingsSent = (sandbox: Sandbox) =>
  sandbox.requests.filter(({ method, path }) => method === 'POST' && path.endsWith('/book.json')).length;
/** What members have booked; those that are there from the start have lower numbers. */
const bookings = (sandbox: Sandbox) =>
  sandbox.world.flights.reservations.all.filter(({ id }) => Number(id) > 72_000).length;
/**
 * Covers spinners, alerts and sheets at once, so that nothing is left lying over the page.
 */
const noOverlay = (page: Page) => expect(page.locator('ion-loading, ion-alert, ion-modal')).toHaveCount(0);

test('a refusal leaves all that was entered, and the next try becomes a reservation', async ({
  page,
  sandbox,
}) => {
  await openCheckout(page, 'LIS JFK', 'NV1284');
  await page.locator('ion-footer').getByRole('button', { name: 'Add Payment Details' }).click();
  await typeCard(page);
  await expect(button(page, 'Complete Booking')).toBeFocused();
  // The names before the @ are used up one per try, in this order: the first three tries are
  // refused for the reasons listed below, and the fourth finds none left and succeeds.
  await choose(page, 'CCExp.NotOpenForSale.Unheard');
  for (const reason of [
    'The credit card has expired.',
    'These flights can no longer be booked. Please choose others.',
    'Oops!',
  ]) {
    await book(page);
    await answerAlert(page, reason, 'Okay');
    await noOverlay(page);
    // After each alert the focus has to return to the button, so that a keyboard user can try
    // again from the same place.
    await expect(button(page, 'Complete Booking')).toBeFocused();
  }
  await book(page);
  await isBooked(page);
  await expect(page).toHaveURL(/\/trips\/flights\/itinerary/);
  await expect(page.locator('orvo-flight-itinerary')).toContainText('NV1284');
  // Three refusals and one success make four requests, but just one reservation.
  expect([bookingsSent(sandbox), bookings(sandbox)]).toEqual([4, 1]);
});

// Neither asks the member for anything more.
for (const [tool, flight] of [
  ['ticketing', 'NV1288'],
  ['listing', 'NV1284'],
]) {
  test.describe(`a booking goes out once (${tool})`, () => {
    test.beforeEach(({ page }) => openCheckout(page, 'LIS JFK', flight, tool));
    // Runs after each test of this group, for both tools: whatever was lost, pressed twice or
    // interrupted, one request went out and one reservation exists. A test added here has to book
    // exactly once.
    test.afterEach(async ({ page, sandbox }) => {
      await noOverlay(page);
      expect([bookingsSent(sandbox), bookings(sandbox)]).toEqual([1, 1]);
    });

    // In all three cases the reservation is made although the page gets no usable answer, so the
    // page must not offer another try as if nothing had happened.
    for (const outcome of ['lost', 'gateway', 'empty']) {
      test(`and where no answer says how it ended, the member reads where to look: ${outcome}`, async ({
        page,
        sandbox,
      }) => {
        await choose(page, outcome);
        await book(page);
        await answerAlert(page, lookInTrips, 'Okay');
        await expect(page).toHaveURL('/tabs/trips');
        await page.getByRole('link', { name: `Flight ${tool}` }).click();
        // The page never learned the record locator, so it is read from the newest reservation in
        // the sandbox and then looked for in the trips.
        const { pnr } = sandbox.world.flights.reservations.all.at(-1)!;
        await page.locator('orvo-trip-card', { hasText: pnr }).click();
        await expect(page.getByRole('heading', { name: 'Flight Details' })).toBeVisible();
        await expect(page.locator('orvo-flight-itinerary')).toContainText(flight);
      });
    }

    test('for two presses at once', async ({ page }) => {
      // The clicks below bypass Playwright's own wait for an enabled button, so that wait has to
      // happen here.
      await expect(button(page, 'Complete Booking')).toBeEnabled();
      // Both clicks run in one evaluation inside the page, with no round trip between them. Two
      // separate Playwright clicks would leave the page time to disable the button or cover it.
      await button(page, 'Complete Booking').evaluate((element: HTMLElement) => {
        element.click();
        element.click();
      });
      await isBooked(page);
    });

    test('when the page is loaded again meanwhile', async ({ page, sandbox }) => {
      // It is made, but no answer comes.
      await page.route('**/book.json', (route) => route.fetch(), { times: 1 });
      await book(page);
      // The reservation has to exist before the reload. Otherwise the reload could overtake the
      // request, and the test would prove nothing.
      await expect.poll(() => bookings(sandbox)).toBe(1);
      await page.reload();
      // Two alerts come one after the other: the reopened checkout finds its flights booked, and
      // the booking that was cut off tells where to look.
      await expect(page.getByRole('alertdialog')).toContainText('booked already');
      await button(page, 'Okay').click();
      await answerAlert(page, lookInTrips, 'Okay');
      await expect(page).toHaveURL('/flights');
    });

    test('when the member goes back meanwhile', async ({ page, sandbox }) => {
      const { after, bring } = held();
      // The answer is held until bring is called, which keeps the booking under way while the
      // member leaves the page.
      sandbox.nextAnswer(bookingRequest, { after });
      await book(page);
      // Waits for the request to be on its way; going back earlier could leave nothing to be
      // answered.
      await expect.poll(() => bookingsSent(sandbox)).toBe(1);
      await page.goBack();
      await expect(page).toHaveURL(/\/flights\/results/);
      await noOverlay(page);
      // The answer arrives while the results are showing, and the reservation must open from there
      // all the same.
      bring();
      await isBooked(page);
    });

    test('when the member follows a link meanwhile, and comes back', async ({ page, sandbox }) => {
      // Combines both conditions: the answer is held at first and, once released, turns out to be
      // lost. The alert therefore has to appear on the page the member has moved to.
      await choose(page, 'lost');
      const { after, bring } = held();
      sandbox.nextAnswer(bookingRequest, { after });
      await book(page);
      await expect.poll(() => bookingsSent(sandbox)).toBe(1);
      await openLink(page, sandbox, '/flights/search/ticketing');
      await expect(page).toHaveURL('/flights/search/ticketing');
      bring();
      await answerAlert(page, lookInTrips, 'Okay');
      // Going back reaches the checkout that has been booked meanwhile. It must say so and lead
      // away rather than offer its button again.
      await page.goBack();
      await answerAlert(page, 'booked already', 'Okay');
      await expect(page).toHaveURL('/flights');
    });
  });
}

test('each checkout books its own flight for its own travelers, whatever lies on top of it', async ({
  page,
  sandbox,
}) => {
  const expectBooked = async (tool: string, number: string, firstName: string) => {
    await book(page);
    await isBooked(page);
    // The newest reservation is the one just made, so each call has to follow its own booking
    // directly.
    const booked = sandbox.world.flights.reservations.all.at(-1);
    expect(booked).toMatchObject({
      tool,
      passengers: [{ firstName }],
      flights: [{ journey: [{ number }] }],
    });
  };
  await openCheckout(page, 'LIS JFK', 'NV1284', 'listing');
  // The path is kept so that this first checkout can be opened again later, on top of the second
  // one.
  const listing = new URL(page.url()).pathname;
  await openCheckout(page, 'LIS JFK', 'NV1288', 'ticketing', { passengerId: '8002' });
  await openLink(page, sandbox, listing);
  await expect(page).toHaveURL(listing);
  // Leaves the listing checkout and uncovers the ticketing one. Were the two to share state, the
  // booking that follows could go out with the flight, tool or traveler of the page that had
  // covered it.
  await goBack(page);
  await expectBooked('ticketing', '1288', 'Mia');
  // A full page load drops whatever the app held in memory, and the first checkout must still know
  // its own flight and passenger.
  await page.goto(listing);
  await expectBooked('listing', '1284', 'Inês');
});

test('a checkout shows the flight that was chosen last, also on a page above it', async ({
  page,
  sandbox,
}) => {
  await openCheckout(page, 'LIS JFK', 'NV1288');
  await textbox(page, 'Send email copy to:').fill('theo@home.example');
  // Takes the part of the address that names the search, such as /flights/ticketing/searches/abc,
  // and skips the first element, which is the whole match.
  const [, search] = page.url().match(/(\/flights\/ticketing\/searches\/\w+)/)!;
  // Opens the flight selection of the same search above the checkout, so that another flight can
  // be chosen while the old checkout still exists beneath.
  await openLink(page, sandbox, `${search}/segments/1/selections/new`);
  await expect(page).toHaveURL(/selections\/new/);
  await openFlight(page, 'NV1284');
  await selectFlight(page);
  await expect(page.locator('flight-checkout')).toContainText('NV1284');
  await expect(page.locator('.sum')).toContainText('$62.40');
  // The new flight replaces the old one and its fare, but not what the member had typed.
  await expect(textbox(page, 'Send email copy to:')).toHaveValue('theo@home.example');
});

test('nothing can be booked again where the page after a booking does not come', async ({ page }) => {
  // Each script is fetched and searched for the name of the success page's element. The one that
  // contains it is aborted and the rest are passed on unchanged, so the app works until the moment
  // after the booking.
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    const isOfSuccess = (await response.text()).includes('orvo-flight-booking-success');
    await (isOfSuccess ? route.abort() : route.fulfill({ response }));
  });
  await openCheckout(page, 'LIS JFK', 'NV1288');
  await book(page);
  await answerAlert(page, 'Your flights are booked.', 'Okay');
  await expect(page).toHaveURL('/tabs/trips');
  // Requests may still be inside the handler when the test ends; without this, their errors would
  // fail a test that has already passed.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test('a booking page that has nothing to book leads on', async ({ page, sandbox }) => {
  const bookingPage = 'GET */book.json';
  sandbox.nextAnswer(bookingPage, { status: 500 });
  await openCheckout(page, 'LIS JFK', 'NV1288');
  const checkout = page.url();
  await button(page, 'Try Again').click();
  await expect(button(page, 'Complete Booking')).toBeVisible();

  // This answer sends the member back instead of describing a booking, so the checkout must give
  // way to the results it was opened from.
  sandbox.nextAnswer(bookingPage, { body: { redirect: 'back' } });
  await goBack(page);
  await openFlight(page, 'NV1288');
  await selectFlight(page);
  // Three loads in all: the failed one, its retry, and the one answered with the redirect. Waiting
  // for the third matters, because the address could still be that of the results before the
  // checkout opens.
  await expect.poll(() => sandbox.requests.filter(({ path }) => path.endsWith('/book.json')).length).toBe(3);
  await expect(page).toHaveURL(/\/flights\/results/);

  sandbox.nextAnswer(bookingPage, { body: { redirect: 'back' } });
  // Opened directly, the checkout has no results page of the app behind it, so the same redirect
  // has to end on the flights page.
  await page.goto(checkout);
  await expect(page).toHaveURL('/flights');
  await noOverlay(page);
});

test('a link into the checkout ends on a useful page', async ({ page, sandbox }) => {
  await openCheckout(page, 'LIS JFK', 'NV1288');
  const link = new URL(page.url()).pathname;
  // Loading the address afresh must give a checkout that can really be booked, not merely looked
  // at.
  await page.goto(link);
  await book(page);
  await isBooked(page);
  for (const [address, reason] of [
    [link, 'booked already'],
    ['/flights/listing/searches/unheard-of/book', 'Your session has expired.'],
  ]) {
    await page.goto(address);
    await answerAlert(page, reason, 'Okay');
    await expect(page).toHaveURL('/flights');
  }

  await openCheckout(page, 'LIS JFK', 'NV1288');
  await expect(button(page, 'Complete Booking')).toBeVisible();
  // The session ends after the checkout has loaded, so it is the booking request that meets the
  // expiry, unlike the unknown search above, which fails on opening.
  sandbox.expireFlightSearches();
  await book(page);
  await answerAlert(page, 'Your session has expired.', 'Okay');
  await expect(page).toHaveURL('/flights');
});

test('without a network nothing is sent, and the member stays', async ({ page, sandbox }) => {
  await openCheckout(page, 'LIS JFK', 'NV1288');
  await expect(button(page, 'Complete Booking')).toBeVisible();
  await loseNetwork(page);
  await book(page);
  await answerAlert(page, 'Internet connection failure', 'Okay');
  // Zero shows that the attempt was stopped before it reached the sandbox, so the second try
  // cannot book twice.
  expect(bookingsSent(sandbox)).toBe(0);
  await page.context().setOffline(false);
  await book(page);
  await isBooked(page);
});

test.describe('nobody books before all is known', () => {
  // Each row has a member whose missing data would change the button or the sum: a currency other
  // than dollars, or an insurance question that has to come first.
  for (const [member, flight, what, step, total] of [
    ['paysInPesos', 'NV1284', 'the currency', 'Add Payment Details', 'MX$1,248.00'],
    ['testsFeatures', 'NV1288', 'whether insurance has to be answered', 'Trip Insurance Options', '$0.00'],
  ] as const) {
    test.describe(() => {
      test.use({ member });

      test(what, async ({ page, sandbox }) => {
        const { after, bring } = held();
        // All four answers wait for the same promise, and keep waiting however often they are
        // asked for, so a repeated request cannot slip through early.
        for (const path of [
          '*/ffs_user_features',
          '*/ffs_app_config_V2.json',
          '/airlines',
          '*/countries.json',
        ]) {
          sandbox.nextAnswer(path, { after, times: Infinity });
        }
        makeKnown(sandbox, member);
        await openCheckout(page, 'LIS JFK', flight, 'ticketing', flying(sandbox, member));
        const action = page.locator('flight-checkout ion-footer ion-button');
        // The flight is already on show while the button is still disabled, which proves that the
        // page waits for the data and not for the flight.
        await expect(page.locator('flight-checkout confirmation')).toBeVisible();
        await expect(action).toHaveAttribute('disabled');
        bring();
        await expect(action).not.toHaveAttribute('disabled');
        // These texts are read once, without the retries of an expect on a locator. The label and
        // the sum must be right as soon as the button is enabled, not a moment later.
        expect([await action.textContent(), await page.locator('.sum').textContent()]).toEqual([
          expect.stringContaining(step),
          expect.stringContaining(total),
        ]);
      });
    });
  }
});

test.describe(() => {
  test.use({ member: 'onBusiness' });

  test('a company pays for its business', async ({ page, sandbox }) => {
    makeKnown(sandbox, 'onBusiness');
    // Nine days ahead is when this member's authorization from BOS to LIS is used; the flight is
    // chosen from the results as in any other search.
    await page.goto(flightsPage({ 'BOS LIS': 9 }, 'cobus', flying(sandbox, 'onBusiness')));
    await openFlight(page, 'NV1310');
    await selectFlight(page);
    await book(page);
    await isBooked(page);
    await expect(page.locator('orvo-flight-itinerary')).toContainText('NV1310');
    expect(sandbox.outbox.at(-1)?.text).toContain('paid by the company');
  });
});

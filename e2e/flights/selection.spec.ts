/*
 * Takes flights from a list of results to the checkout, and checks what happens when that fails on
 * the way. All tests start from the same search and open a flight in a dialogue, where a seat is
 * chosen and confirmed. The sandbox refuses certain flights by their number, while faults of
 * single answers, delays and a lost network are set by the tests. After a failure the messages
 * must be gone and the chosen seat kept before the next try.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { watchLayoutShift } from '../layout-shift.ts';
import { answerAlert, button, loseNetwork, pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { flightsPage, openFlight, selectFlight } from './steps.ts';

test.use({ member: 'ordinary' });

const toDenver = flightsPage({ 'JFK DEN': 9 });
const seats = (page: Page) => page.locator('orvo-flight-pricing').getByRole('radio');
const heading = (page: Page, name: string) => page.locator('ion-modal').getByRole('heading', { name });
/**
 * Neither a loading sign nor a message may be left over, as it would lie over the dialogue that is
 * used next.
 */
const noOverlay = (page: Page) => expect(page.locator('ion-loading, ion-alert')).toHaveCount(0);
const checkout = /\/flights\/ticketing\/searches\/\w+\/book/;

test.describe('a flight to Denver that can’t be had', () => {
  const taken = 'These seats have just been taken. Please choose others.';
  // Each flight fails at a different request, named last in its row.
  for (const [flight, reason, request] of [
    ['NV901', taken, 'check_available'],
    ['NV902', taken, 'check_flight_load_availability'],
    ['NV903', 'Norvane Air has closed this flight. Please choose another one.', 'selections'],
  ]) {
    test(`${flight}: the member reads why, keeps the seat, and takes another flight`, async ({
      page,
      sandbox,
    }) => {
      await page.goto(toDenver);
      await openFlight(page, flight);
      await expect(seats(page).first()).toBeChecked();
      // The first seat is chosen from the start, so the last one is taken: a dialogue that fell
      // back to its beginning would be noticed.
      await seats(page).last().click();
      // The second try shows that a refusal leaves the dialogue usable and that the app asks
      // again.
      for (let tap = 0; tap < 2; tap++) {
        await selectFlight(page);
        await answerAlert(page, reason);
        await noOverlay(page);
        await expect(seats(page).last()).toBeChecked();
      }
      // Keeps the checks and selections alone, and reduces each path to its last word without
      // ".json". For NV902 the list must be check_flight_load_availability twice: one request for
      // each tap, and no selection after a refused check.
      const asked = sandbox.requests.filter(({ path }) => /\/check_|selections.json$/.test(path));
      expect(asked.map(({ path }) => path.match(/(\w+)\.json$/)?.[1])).toEqual([request, request]);

      await button(page, 'Close').click();
      await openFlight(page, 'NV905');
      await selectFlight(page);
      await expect(page).toHaveURL(checkout);
      // Reads the choice from the newest search in the sandbox, so it must be NV905 and nothing
      // left from the refused flight.
      const [{ chosen }] = sandbox.world.flights.searches.all.at(-1)!.segments;
      expect(chosen).toMatchObject({ journey: [{ number: '905' }], cabin: 'Y', entitlement: 'PS' });
    });
  }

  test('NV904: the member reads why, and begins anew', async ({ page }) => {
    await page.goto(toDenver);
    await openFlight(page, 'NV904');
    await selectFlight(page);
    await answerAlert(page, 'This flight has just left the program.');
    // Unlike the refusals above, this one ends the search: the member lands on the menu and can
    // open an empty way in from there.
    await expect(page).toHaveURL('/flights');
    await noOverlay(page);
    await page.getByRole('link', { name: 'Flight Ticketing' }).click();
    await expect(page).toHaveURL('/flights/search/ticketing');
  });
});

test('without a network a flight opens, and waits with the chosen seat until there is one', async ({
  page,
}) => {
  await page.goto(toDenver);
  await openFlight(page, 'NV905');
  await button(page, 'Close').click();
  await expect(heading(page, 'Outbound to Denver')).toHaveCount(0);
  await loseNetwork(page);
  await openFlight(page, 'NV905');
  await page.getByRole('button', { name: 'NV905' }).last().click();
  await answerAlert(page, 'Internet connection failure');
  // That of the dialogue, not of the notice about the network.
  await page.locator('ion-modal').last().getByRole('button', { name: 'Close' }).click();
  await expect(heading(page, 'Flight NV-905')).toHaveCount(0);

  await seats(page).last().click();
  await selectFlight(page);
  await answerAlert(page, 'Internet connection failure');
  await noOverlay(page);
  await page.context().setOffline(false);
  // The seat was chosen offline and must have outlived both the failed try and the return of the
  // network.
  await expect(seats(page).last()).toBeChecked();
  await selectFlight(page);
  await expect(page).toHaveURL(checkout);
});

test('a choice whose answer is lost is made again', async ({ page, sandbox }) => {
  await page.goto(toDenver);
  await openFlight(page, 'NV905');
  // The first two faults strike the check, the last two the selection that follows it. An answer
  // that arrives without its content must be treated like one that fails.
  for (const [path, fault] of [
    ['*/check_*', { body: null }],
    ['*/check_*', { status: 503 }],
    ['*/selections.json', { body: {} }],
    ['*/selections.json', { lost: true }],
  ] as const) {
    // Set anew in each round for one answer, so the try after the loop meets no fault and reaches
    // the checkout.
    sandbox.nextAnswer(path, fault);
    await selectFlight(page);
    await answerAlert(page, '');
    await noOverlay(page);
  }
  await selectFlight(page);
  await expect(page).toHaveURL(checkout);
});

test('the phone’s back button closes one thing after the other, and nothing moves meanwhile', async ({
  page,
  sandbox,
}) => {
  const shift = await watchLayoutShift(page);
  await page.goto(toDenver);
  await expect(page.getByRole('listitem').first()).toBeVisible();
  // The sum keeps growing while the page lives. Taking it before the dialogue opens leaves out
  // what moved while the list was loading.
  const before = await shift.sum();
  // A second of delay lets the dialogue stand before these answers arrive, so that anything they
  // push aside is counted.
  for (const path of ['*/flight_loads/*', '*/predict', '*/watchers.json']) {
    sandbox.nextAnswer(path, { delay: 1000, times: Infinity });
  }
  await openFlight(page, 'NV905');
  // Now and foreseen, in two cabins.
  await expect(page.locator('orvo-flight-details seat-load b')).toHaveCount(4);
  expect((await shift.sum()) - before).toBeLessThan(0.01);

  // Both open over the dialogue of the flight. One press may close only the upper one, so the
  // heading of the lower must still be there.
  for (const [opener, name] of [
    ['Stand-by List', 'Stand-by List'],
    ['NV905', 'Flight NV-905'],
  ]) {
    await page.locator('orvo-segment-details').getByRole('button', { name: opener }).click();
    await expect(heading(page, name)).toBeVisible();
    await pressBack(page);
    await expect(heading(page, name)).toHaveCount(0);
    await expect(heading(page, 'Outbound to Denver')).toBeVisible();
  }
  await pressBack(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('listitem').first()).toBeVisible();

  // What is under way can't be left.
  await openFlight(page, 'NV905');
  // Started before the tap and not awaited, since the loading sign appears only after it. The
  // selection is answered once back has been pressed, so the press surely falls into the wait, and
  // the checkout must be reached regardless.
  const after = page
    .locator('ion-loading')
    .waitFor()
    .then(() => pressBack(page));
  sandbox.nextAnswer('*/selections.json', { after });
  await selectFlight(page);
  await expect(page).toHaveURL(checkout);
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('a flight with three stops and its facts fit a small phone', async ({ page }) => {
    await page.goto(toDenver);
    await openFlight(page, 'NV921');
    // Three stops make four segments, each with its own details.
    await expect(page.locator('orvo-segment-details')).toHaveCount(4);
    await expectToFit(page);
    await page.locator('orvo-segment-details').getByRole('button', { name: 'NV924' }).click();
    await expect(heading(page, 'NV-924')).toBeVisible();
    await expectToFit(page, page.locator('orvo-flight-details-info'));
  });
});

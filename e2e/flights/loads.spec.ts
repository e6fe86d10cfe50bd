/*
 * Watches the seat figures of a flight: how they are polled, how failures show, and how the
 * forecast and the stand-by list go with them. The polling tests replace the page's clock and move
 * it on by hand, then count the requests that the sandbox has recorded. Other tests prepare an
 * answer with nextAnswer just before the tap that asks for it, because the next matching request
 * uses it up.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { barriers, expectToFit } from '../barriers.ts';
import { onePageShows, pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { flightsPage, openFlight } from './steps.ts';

test.use({ member: 'ordinary' });

const figures = (page: Page) => page.locator('flight-loads');
const foreseen = (page: Page) => page.locator('flight-loads-prediction');
const tour = (page: Page) => page.getByRole('dialog', { name: 'Smart Seat Predictions!' });
const askAgain = (page: Page) => page.getByRole('button', { name: 'Seats Available' }).click();

/**
 * Reads the record as it is at this moment without waiting, so callers let the page come to rest
 * first.
 */
const polls = ({ requests }: Sandbox) =>
  requests.filter(({ path }) => path.endsWith('/flight_load_by_tickets.json'));

test.describe('a trip with three stops, whose eight seat loads take their time', () => {
  test.beforeEach(async ({ page }) => {
    let answers = 0;
    // Listens before the page is opened, so that none of the eight first answers is missed.
    page.on('response', (response) => {
      if (/flight_loads\/H12/.test(response.url())) answers++;
    });
    // Must come before the page loads, so that its timers run on this clock and a poll happens
    // only when a test moves the time.
    await page.clock.install();
    await page.goto(flightsPage({ 'JFK DEN': 9 }));
    await openFlight(page, 'NV921');
    await expect.poll(() => answers).toBe(8);
    await expect(figures(page)).toHaveText(Array(8).fill(''));
  });

  test('asks for all of them with one poll every 3.5 seconds, and then it is quiet', async ({
    page,
    sandbox,
  }) => {
    // Two cabins for each of four legs: leg 1 gives "1 of 12" and "11 of 168", leg 4 "4 of 12" and
    // "44 of 168".
    const all = [1, 2, 3, 4].flatMap((leg) => [`${leg} of 12`, `${11 * leg} of 168`]);
    for (const leg of [1, 2, 3, 4]) {
      await page.clock.fastForward(3500);
      // Each poll settles one more leg: after the second, the first four figures have text and the
      // other four are still empty.
      await expect(figures(page)).toHaveText(all.map((text, index) => (index < 2 * leg ? text : '')));
    }
    // Three more intervals of 3.5 seconds, in which a poll that had not stopped would add to the
    // list below.
    await page.clock.runFor(10_500);
    await onePageShows(page);
    const tickets = polls(sandbox).map(({ body }) => JSON.parse((body as { tickets: string }).tickets));
    // A poll asks only for what has no answer yet, so the number falls by two each time. A fifth
    // request would make the list longer and fail.
    expect(tickets.map((asked) => Object.keys(asked).length)).toEqual([8, 6, 4, 2]);
  });

  test('asks no more once the session is over', async ({ page, sandbox }) => {
    sandbox.nextAnswer('POST *flight_load_by_tickets.json', { status: 403 });
    await page.clock.fastForward(3500);
    await expect(page).toHaveURL('/');
    // Long enough for three further polls, so the single request counted below means that the
    // polling has ended.
    await page.clock.runFor(10_500);
    await onePageShows(page);
    expect(polls(sandbox)).toHaveLength(1);
  });
});

test('every figure shows the newest answer for its own cabin, and what is foreseen follows it', async ({
  page,
  sandbox,
}) => {
  // The letter before ".json" tells the cabins apart, which lets one fail while the other answers.
  const first = 'GET *flight_loads/*F.json';
  const economy = 'GET *flight_loads/*Y.json';
  sandbox.nextAnswer(first, { status: 500 });
  await page.goto(flightsPage({ 'JFK DEN': 9 }));
  await openFlight(page, 'NV905');
  await expect(figures(page)).toHaveText(['Not Available', '57 of 168']);

  await askAgain(page);
  await expect(figures(page)).toHaveText(['3 of 12', '57 of 168']);
  await expect(foreseen(page)).toHaveText(['0 of 12', '47 of 168']);

  // The failure is late as well: the old "57 of 168" must give way to it, and so must the forecast
  // for that cabin, while the other cabin keeps its figures.
  sandbox.nextAnswer(economy, { status: 500, delay: 500 });
  await askAgain(page);
  await expect(figures(page)).toHaveText(['3 of 12', 'Not Available']);
  await expect(foreseen(page)).toHaveText(['0 of 12', 'Not Available']);
});

test('the stand-by list of a flight is asked for again after a failure, and nobody may be on it', async ({
  page,
  sandbox,
}) => {
  const standBy = page.locator('stand-by-list');
  const open = () => page.getByRole('button', { name: 'Stand-by List' }).click();
  await page.goto(flightsPage({ 'JFK DEN': 9 }));
  await openFlight(page, 'NV913');
  sandbox.nextAnswer('GET *stand_by_lists.json', { status: 500, body: {} });
  await open();
  await expect(standBy.getByRole('alert')).toContainText('The stand-by list could not be loaded.');
  await standBy.getByRole('button', { name: 'Try Again' }).click();
  // One row of headings and 60 names, which is why the last row begins with 60.
  await expect(standBy.getByRole('row')).toHaveCount(61);
  await expect(standBy.getByRole('row').last()).toHaveText(/^60.*S5[A-Z][a-z]{2} \d\d, \d{4}$/);
  await expectToFit(page, standBy);

  // Back closes one layer at a time: first the stand-by list, then the flight.
  await pressBack(page);
  await pressBack(page);
  await openFlight(page, 'NV914');
  await open();
  await expect(standBy.getByText('Flight NV914 · JFK To DEN')).toBeVisible();
  // No rows would also be true while the list is loading, so the progress bar has to be gone
  // before that says anything.
  await expect(standBy.getByRole('progressbar')).toHaveCount(0);
  await expect(standBy.getByRole('row')).toHaveCount(0);
});

test.describe('for somebody who has just got the app', () => {
  test.use({ isNew: true });

  test('the tour comes once by itself, and closes before the dialogue beneath it', async ({ page }) => {
    await page.goto(flightsPage({ 'LIS JFK': 9 }));
    await openFlight(page, 'NV1284');
    await expect(tour(page)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Got It!' })).toBeFocused();
    expect(await barriers(page, tour(page))).toEqual([]);
    await page.keyboard.press('Escape');
    await expect(tour(page)).toHaveCount(0);

    await page.getByRole('button', { name: 'Predicted' }).click();
    await expect(tour(page)).toBeVisible();
    // This press may close only the tour; the flight beneath it takes the next one.
    await pressBack(page);
    await expect(tour(page)).toHaveCount(0);

    await pressBack(page);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await page.clock.install();
    await openFlight(page, 'NV1284');
    await expect(foreseen(page).first()).toHaveText('0 of 16');
    // Gives a tour that opens after a delay the time to do so, otherwise its absence would prove
    // nothing.
    await page.clock.fastForward(2000);
    await onePageShows(page);
    await expect(tour(page)).toHaveCount(0);
  });
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('current and foreseen seats fit beside one another, also in letters twice as large', async ({
    page,
  }) => {
    await page.goto(flightsPage({ 'LIS JFK': 9 }));
    await openFlight(page, 'NV1284');
    await expectToFit(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
    await page.getByRole('button', { name: 'Лист ожидания' }).click();
    await expect(page.getByRole('row').first()).toBeVisible();
    await expectToFit(page, page.locator('stand-by-list'));
  });
});

/*
 * Walks through looking up the loads of flights on a day: choosing a route and an airline, ticking
 * flights, comparing their seats, and saving or deleting the search. The numbers read in the
 * comparison are kept and compared with the flight details and the watchlist, so that the same
 * flight shows the same seats everywhere. Further tests cover missing entries, days without
 * flights, and an answer for a ticket search that arrives after the member has moved on to this
 * page.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { day, daysBetween, weekday } from '../../sandbox/core/days.ts';
import { answerAlert, button, followLink, pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { checkedFlights, flightsPage, openFlight, pickAirline, pickRoute, searchFlights } from './steps.ts';

test.use({ member: 'ordinary' });

const tick = (page: Page, flight: string) => page.getByRole('switch', { name: flight }).click();
const savedSearches = (page: Page) => page.locator('ion-segment-button').last();

test('the seats of a day are looked up, compared, saved and deleted', async ({ page }) => {
  await page.goto('/tabs/home');
  await button(page, 'Check Loads').click();
  await pickRoute(page, 'LIS', 'JFK', 20);
  await pickAirline(page, 'Norvane Air');
  await searchFlights(page);
  await button(page, 'Check Flights Loads').click();
  await answerAlert(page, 'select at least one flight');
  await expectToFit(page, page.locator('orvo-check-loads-results'));
  // Ticked in reverse on purpose of the check below, which expects the flights in the order 1284,
  // 1288.
  await tick(page, 'NV1288');
  await tick(page, 'NV1284');
  await button(page, 'Check Flights Loads').click();
  await expect(checkedFlights(page)).toContainText(['NV1284', 'NV1288']);
  const loads = checkedFlights(page).locator('flight-loads');
  // Each flight has two loads, one of 16 seats and one of 264, so two flights give four in this
  // order.
  await expect(loads).toHaveText([/of 16/, /of 264/, /of 16/, /of 264/]);
  // Skips the two loads of NV1284 and keeps those of NV1288 for comparison on other pages.
  const [, , first, economy] = await loads.allInnerTexts();
  // The last button belongs to NV1288. With two flights shown, one button left means that just the
  // other can still be added.
  await button(page, 'Add to Watchlist').last().click();
  await expect(button(page, 'Add to Watchlist')).toHaveCount(1);

  await pressBack(page);
  await expect(checkedFlights(page)).toHaveCount(0);
  // Going back closes the comparison but keeps both ticks, so one more tick makes three flights to
  // compare and save.
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(2);
  await tick(page, 'NV1290');
  await button(page, 'Check Flights Loads').click();
  await button(page, 'Save Search').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // After a reload nothing can come from the page's memory, so the search must have been stored
  // with all three flights.
  await page.reload();
  await savedSearches(page).click();
  const search = page.getByRole('button', { name: 'LIS - JFK' });
  await search.click();
  await expect(checkedFlights(page)).toContainText(['NV1284', 'NV1288', 'NV1290']);
  await button(page, 'Delete Search').click();
  await expect(search).toHaveCount(0);

  await page.goto(flightsPage({ 'LIS JFK': 20 }));
  await openFlight(page, 'NV1288');
  // The details are reached by an ordinary ticket search, yet must name the same seats as the
  // comparison.
  await expect(page.locator('orvo-flight-details flight-loads')).toHaveText([first, economy]);
  await page.goto('/tabs/watchlist');
  const watched = page.locator('flight-watchlist', { hasText: 'NV1288' });
  await watched.getByRole('button', { name: 'Update' }).click();
  // The watchlist shows a single load for the flight, the first of the two kept above.
  await expect(watched.locator('seat-load')).toHaveText(first);
});

test('what is missing is named, and a day without flights says so', async ({ page, sandbox }) => {
  const mistakes = page.getByRole('alert');
  await page.goto('/flights/flight-check-loads');
  await page.locator('ion-select').click();
  await expect(page.getByRole('radio', { name: 'Norvane Air' })).toBeVisible();
  // Opening the list of airlines must not complain about a missing one before the member has had a
  // chance to choose. Cancelling must not raise an alert either.
  await expect(page.getByText('Transporting airline is required')).toBeHidden();
  await button(page, 'Cancel').click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await searchFlights(page);
  await expect(mistakes).toContainText(['Departure', 'Arrival', 'Transporting airline is required']);
  await pickAirline(page, 'Hartlow Air');
  // The route is picked by a number of days from today, so the wanted weekday is first turned into
  // that distance. The flightless day then stays right whenever the test runs.
  await pickRoute(page, 'JFK', 'DEN', daysBetween(day(0), weekday(6, 2)));
  await expect(mistakes).toHaveCount(0);

  await savedSearches(page).click();
  // Switches to the saved searches and back, which must not clear the airline.
  await page.locator('ion-segment-button').first().click();
  await expect(page.locator('ion-select')).toContainText('Hartlow Air');
  const noFlights = page.getByText('no direct flights on this day');
  await searchFlights(page);
  await expect(noFlights).toBeVisible();
  await expect(page.getByRole('table')).toHaveCount(0);
  await button(page, 'Update Search').click();
  await expect(noFlights).toHaveCount(0);
  // An answer that lacks the flights altogether must read like a day without any, rather than
  // break the page.
  sandbox.nextAnswer('*/selections/new.json', { body: { search: { request: {}, segments: {} } } });
  await searchFlights(page);
  await expect(noFlights).toBeVisible();
});

test('nothing opens by itself for whoever has left a search for tickets', async ({ page, sandbox }) => {
  // A promise runs its executor at once, so tell is set by the time it is called; the exclamation
  // mark tells TypeScript as much.
  let tell!: () => void;
  sandbox.nextAnswer('GET *selections/new.json', { after: new Promise<void>((told) => (tell = told)) });
  // Starts listening before the page opens, as the request could otherwise pass unseen.
  const flightsWanted = page.waitForRequest(/selections\/new/);
  await page.goto(flightsPage({ 'LIS JFK': 20 }));
  await flightsWanted;
  await followLink(page, '/flights/flight-check-loads');
  // Registered before the answer is released, for the same reason. The late answer then arrives
  // while another page is showing and must open nothing there.
  const flightsCame = page.waitForResponse(/selections\/new/);
  tell();
  await flightsCame;
  await pickRoute(page, 'LIS', 'JFK', 20);
  await expect(page.locator('ion-modal, ion-loading')).toHaveCount(0);
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('the search fits, with all that is missing', async ({ page }) => {
    await page.goto('/flights/flight-check-loads');
    await page.locator('ion-footer ion-button').click();
    // Three messages, for departure, arrival and airline, make the page as full as a mistake can
    // make it.
    await expect(page.getByRole('alert')).toHaveCount(3);
    await expectToFit(page);
  });
});

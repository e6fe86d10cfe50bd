/*
 * Follows the route and the dates from the search form to the results, by tap, by keyboard and in
 * time zones far apart. The form leads on by itself from origin to destination to calendar, and
 * the tests wait for each dialogue by its heading. What finally counts is the search handed to the
 * results, which legs() turns into one short line per leg.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { button, calendarDay } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { handedOver, searchFlights, tripType } from './steps.ts';

test.use({ member: 'ordinary' });

const opened = (page: Page, heading: string) =>
  expect(page.getByRole('dialog', { name: heading })).toBeVisible();
/**
 * Gives undefined when the search has no legs, which fails a comparison with a list instead of
 * passing as an empty one.
 */
const legs = async (page: Page) =>
  (await handedOver(page)).flightSearch.legs?.map(
    ({ departure_location, arrival_location, departure_date }) =>
      `${departure_location} ${arrival_location} ${departure_date}`,
  );

test('between airports of earlier searches, six taps lead from the form to the results', async ({ page }) => {
  await page.goto('/flights');
  await page.getByRole('link', { name: 'Flight Ticketing' }).click();
  await expect(page.getByRole('checkbox', { name: 'Inês Moreau' })).toBeVisible();

  // The taps of the title are counted from here: origin, its airport, destination, day, traveler
  // and search.
  await button(page, 'From').click();
  await opened(page, 'Flying From');
  await button(page, 'BOS').click();
  await opened(page, 'Flying To');
  await button(page, 'LIS').click();
  await calendarDay(page, 12).click();
  await page.getByRole('checkbox', { name: 'Inês Moreau' }).click();
  await searchFlights(page);
  expect(await legs(page)).toEqual([`BOS LIS ${day(12)}`]);
});

test('keys alone choose a route, and lead back to where they began', async ({ page }) => {
  await page.goto('/flights/search/ticketing');
  await button(page, 'From').press('Enter');
  for (const [heading, airport] of [
    ['Flying From', 'Lisbon Airport'],
    ['Flying To', 'John F Kennedy'],
  ]) {
    await opened(page, heading);
    // The typing below goes to whatever has the focus, so without this check the letters could end
    // up elsewhere.
    await expect(page.getByPlaceholder('Search')).toBeFocused();
    await page.keyboard.type(airport);
    await page.getByRole('button', { name: airport }).press('Enter');
  }
  await calendarDay(page, 3).press('Enter');
  // The focus is back on the button that started it all, whose name now includes the chosen
  // airport.
  await expect(page.getByRole('button', { name: 'From LIS Lisbon' })).toBeFocused();
  await button(page, 'Swap Departure and Arrival').press('Enter');
  await expect(page.getByRole('button', { name: 'To LIS Lisbon' })).toBeVisible();
});

test('only a listing finds small airports, and needs no form data for it', async ({ page, sandbox }) => {
  const finds = async (tool: string) => {
    // With the form data held back for a minute, whatever the search for a place finds must come
    // from somewhere else.
    sandbox.nextAnswer(`GET /flights/${tool}/searches/new.json`, { delay: 60_000 });
    await page.goto(`/flights/search/${tool}`);
    await button(page, 'From').click();
    await page.getByPlaceholder('Search').fill('Porto Santo');
    const found = page.getByRole('button', { name: 'Porto Santo' });
    // Either outcome has to show first, because count() does not wait and would report 0 for a
    // list that is still being filled.
    await expect(found.or(page.getByText('No place found'))).toBeVisible();
    return found.count();
  };
  expect(await finds('ticketing')).toBe(0);
  expect(await finds('listing')).toBe(1);
});

const months = ['ene', 'feb', 'mar', 'abr', 'may', 'jun', 'jul', 'ago', 'sep', 'oct', 'nov', 'dic'];
/**
 * The place in the list gives the month: "mar" is at index 2 and becomes "03". An unknown
 * abbreviation becomes "00" and so matches no real day.
 */
const spanishDays = (text: string) =>
  [...text.matchAll(/(\d+) de (\p{L}+) de (\d+)/gu)].map(([, date, month, year]) =>
    [year, `${months.indexOf(month) + 1}`.padStart(2, '0'), date.padStart(2, '0')].join('-'),
  );

// The two zones lie on either side of the date line, so a date taken in UTC or in the runner's own
// zone would be a day off for part of the day.
for (const timezoneId of ['Pacific/Auckland', 'Pacific/Honolulu']) {
  test.describe(timezoneId, () => {
    test.use({ timezoneId, lang: 'es' });

    test('the days that show are those that the results get', async ({ page }) => {
      await page.goto('/flights/search/ticketing');
      const dates = page.locator('leg-component .pick');
      // Swedish dates are written year-month-day, and this one is in the browser's zone, unlike
      // toISOString(), which gives UTC.
      const today = await page.evaluate(() => new Date().toLocaleDateString('sv'));
      expect(spanishDays(await dates.innerText())).toEqual([today]);

      await tripType(page, 'Ida y vuelta').click();
      await button(page, 'Origen').click();
      for (const [heading, code] of Object.entries({ 'Vuelo desde': 'LIS', 'Vuelo a': 'JFK' })) {
        await opened(page, heading);
        await page.getByPlaceholder('Buscar').fill(code);
        await page.getByRole('button', { name: `${code} - ` }).click();
      }
      const open = page.locator('.days-btn:not([aria-disabled=true])');
      await open.nth(20).click();
      await open.nth(27).click();
      await button(page, 'Seleccionar fechas').click();
      await page.getByRole('checkbox', { name: 'Inês Moreau' }).click();
      // The days are read from the page rather than computed, since the two clicks pick by
      // position among the days that are open.
      const shown = spanishDays(await dates.innerText());
      expect(shown).toHaveLength(2);
      await button(page, 'Buscar vuelos').click();
      expect(await legs(page)).toEqual([`LIS JFK ${shown[0]}`, `JFK LIS ${shown[1]}`]);
    });
  });
}

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('nothing is cut, also with letters twice as large', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    await expect(page.getByRole('checkbox', { name: 'Inês Moreau' })).toBeVisible();
    // Searching with an empty form brings up the marks for what is missing, so that they are
    // measured as well.
    await page.locator('ion-footer ion-button').click();
    await expect(page.locator('.missing')).toHaveText(['Откуда', 'Куда']);
    await expectToFit(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});

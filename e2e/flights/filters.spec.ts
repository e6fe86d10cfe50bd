/*
 * Drives the filter panel of the flight list and compares the cards with a list worked out in the
 * test. The first test reads all cards once before filtering, and derives from that list what
 * should remain. Its steps build on one another: what an earlier filter call switched on stays on
 * until a later one changes it. Choices are passed as functions, so that they run only once the
 * panel is open.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { flightsPage, pickRoute, searchFlights, tripType } from './steps.ts';

test.use({ member: 'ordinary' });

const filters = (page: Page) => page.locator('orvo-flight-filters');

/** Each card of the list in one line: "NV1284 10:45 AM Non-Stop". */
const shown = (page: Page) =>
  page.locator('flight-card').evaluateAll((cards) =>
    cards.map((card) => {
      const text = (part: string) => card.querySelector(part)?.textContent?.replace(/\s+/g, ' ').trim();
      // A match is an array, which the template below prints as its only element, such as "1
      // Stop". A card without the part yields the word "undefined" in its line, so a comparison
      // shows the gap instead of hiding it.
      const stops = text('.way')?.match(/Non-Stop|\d Stops?/);
      const soldOut = card.querySelector('button')?.disabled ? ' Sold Out' : '';
      return `${text('.foot > :first-child')} ${text('.type-time')} ${stops}${soldOut}`;
    }),
  );

/**
 * Runs the choices one after another between opening and closing the panel. Waiting until the
 * panel is gone matters, because the list's cards are read right afterwards.
 */
async function filter(page: Page, ...choices: (() => Promise<void>)[]): Promise<void> {
  await button(page, 'Filter').click();
  await expect(filters(page).locator('ion-footer ion-button')).toBeVisible();
  for (const choose of choices) await choose();
  await button(page, 'Update Search').click();
  await expect(filters(page)).toHaveCount(0);
}

/**
 * The name is matched from its start because the button also carries the chosen value: once the
 * list is sorted by departure time, "Departure Time" occurs in the name of "Sort By" too.
 */
const pick = (page: Page, list: string, name: string) => async () => {
  await filters(page)
    .getByRole('button', { name: new RegExp(`^${list}`) })
    .press('Enter');
  await page.getByRole('radio', { name, exact: true }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
};
const toggle = (page: Page, name: string) => () => page.getByRole('switch', { name }).click();

/** Minutes since midnight. */
const departure = (card: string) => {
  // The remainder turns hour 12 into 0: "12:05 AM" gives 5, "12:05 PM" 725 and "1:30 PM" 60 + 30 +
  // 720 = 810.
  const [, hours, minutes, half] = card.match(/(\d+):(\d\d) ([AP]M)/)!;
  return (Number(hours) % 12) * 60 + Number(minutes) + (half === 'PM' ? 720 : 0);
};

test('filters leave exactly the flights that fit, in the chosen order', async ({ page, sandbox }) => {
  await page.goto('/flights/search/ticketing');
  await tripType(page, 'One Way').click();
  await pickRoute(page, 'LIS', 'JFK', 20);
  await page.getByRole('checkbox', { name: 'Inês Moreau' }).click();
  await searchFlights(page);
  await expect(page.locator('flight-card', { hasText: 'NV1286' })).toBeAttached();
  const all = await shown(page);

  await filter(page, toggle(page, 'Hide sold out'), pick(page, 'Sort By', 'Departure Time'));
  const free = all.filter((card) => !card.endsWith('Sold Out'));
  // The sort is stable, so flights that leave at the same minute are expected in the order they
  // had before.
  const byDeparture = free.toSorted((one, other) => departure(one) - departure(other));
  await expect.poll(() => shown(page)).toEqual(byDeparture);

  await filter(page, toggle(page, 'Non-stop only'), pick(page, 'Departure Time', 'Afternoon'));
  const afternoon = (card: string) => departure(card) >= 720 && departure(card) < 1080;
  const direct = byDeparture.filter((card) => card.includes('Non-Stop') && afternoon(card));
  // Keeps the comparison below from passing on an empty list or on a single card, where order
  // means nothing.
  expect(direct.length).toBeGreaterThan(1);
  await expect.poll(() => shown(page)).toEqual(direct);

  await filter(page, pick(page, 'Departure Time', 'Anytime'), async () => {
    await filters(page).locator('choose-airline-button button').click();
    const airlines = page.locator('choose-airline');
    const everyone = airlines.getByRole('checkbox', { name: 'Multi' });
    await everyone.click();
    await everyone.click();
    await airlines.getByRole('checkbox', { name: 'Tallis Air' }).click();
    await airlines.locator('ion-footer ion-button').click();
    await expect(airlines).toHaveCount(0);
  });
  // Starts again from byDeparture, not from direct, since the time is back at "Anytime" while the
  // non-stop and sold-out switches are still on.
  const tallis = byDeparture.filter((card) => /^TL.*Non-Stop/.test(card));
  await expect.poll(() => shown(page)).toEqual(tallis);

  // This second press turns "Non-stop only" off again. Each arrow key moves the slider by a
  // quarter of an hour, and its text is awaited before the next key; 02:00 is the 120 that the
  // search must carry.
  await filter(page, toggle(page, 'Non-stop only'), async () => {
    for (const time of ['01:30', '01:45', '02:00']) {
      await filters(page).getByRole('slider').press('ArrowRight');
      await expect(filters(page).locator('.slider')).toHaveText(time);
    }
  });
  // Flights with stops join the list now, so this only demands that the direct ones are still
  // among them.
  await expect.poll(() => shown(page)).toEqual(expect.arrayContaining(tallis));
  expect(sandbox.world.flights.searches.all.at(-1)?.wishes).toMatchObject({ connection: 120 });

  await filter(page, toggle(page, 'Non-stop only'), pick(page, 'Departure Time', 'Evening'));
  // The panel is already gone here, so this is a button of the page itself, and it leads back to
  // the form.
  await button(page, 'Update Search').click();
  await expect(page).toHaveURL(/\/flights\/search\/ticketing/);
});

test('the filters stay as they were chosen on another day', async ({ page }) => {
  await page.goto(flightsPage({ 'LIS JFK': 20 }));
  await filter(page, pick(page, 'Departure Time', 'Morning'));
  await button(page, 'Next Day').click();
  // Opened by hand, since filter() would close the panel before its choice could be read.
  await button(page, 'Filter').click();
  await expect(filters(page).getByRole('button', { name: /^Departure Time/ })).toHaveAccessibleName(
    /Morning/,
  );
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('nothing of the filters is cut, also with letters twice as large', async ({ page }) => {
    await page.goto(flightsPage({ 'LIS JFK': 20 }));
    // Found by its place, as the English label that filter() looks for is not there in Russian.
    await page.locator('ion-header ion-button').last().click();
    await expect(filters(page).locator('ion-footer ion-button')).toBeVisible();
    await expectToFit(page, filters(page));
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page, filters(page));
  });
});

/*
 * Compares the hotels on the page with those the sandbox's own search finds for the query that the
 * page sent. `newestAnswer` runs the last recorded query through that search, and `asShown` and
 * `shownHotels` bring both sides into the same shape. A check can thus fail in two places: the
 * query does not narrow the search as it should, or the page does not show its result. Tests begin
 * with `openFilters`, which leaves one search on record, and its full result is the measure for
 * the rest.
 */
import type { Page } from '@playwright/test';
import { airports } from '../../sandbox/core/airports.ts';
import { milesBetween } from '../../sandbox/core/miles.ts';
import { readQuery } from '../../sandbox/hotels/search-query.ts';
import { findHotels, type Offer } from '../../sandbox/hotels/search.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

const SEARCH = '/api/v3/hotels.json';

const searches = (sandbox: Sandbox) => sandbox.requests.filter(({ path }) => path === SEARCH);
/**
 * Searches anew instead of reading a recorded answer, so it can be used as soon as the request is
 * known, even while the answer is delayed.
 */
const newestAnswer = (sandbox: Sandbox) => findHotels(readQuery(searches(sandbox).at(-1)?.query)).current;

async function openFilters(page: Page, sandbox: Sandbox) {
  await page.goto(hotelsIn('Lisbon'));
  await page.locator('ion-header ion-buttons[slot=end] ion-button').click();
  const dialogue = page.locator('hotel-filters');
  await expect(dialogue.locator('ion-footer')).toBeVisible();
  // Later steps count searches from here, so the first one has to be on record before a filter is
  // touched.
  await expect.poll(() => searches(sandbox)).toHaveLength(1);
  return dialogue;
}

/** The list beneath the dialogue: how long it is, and the names at its top. */
const shownHotels = async (page: Page) => {
  const cards = page.locator('orvo-hotel-card');
  const names = await cards.locator('h2').allTextContents();
  // The total is taken from `aria-setsize`, which does not depend on how many cards are in the
  // document at the moment.
  return {
    count: Number(await cards.first().getAttribute('aria-setsize')),
    top: names.slice(0, 3).map((name) => name.trim()),
  };
};
/**
 * The count shows that a filter worked, and the first three names, in their order, show that a
 * sort did.
 */
const asShown = (offers: readonly Offer[]) => ({
  count: offers.length,
  top: offers.slice(0, 3).map(({ hotel }) => hotel.name),
});

test('the list follows each filter and each order', async ({ page, sandbox }) => {
  const dialogue = await openFilters(page, sandbox);
  const all = newestAnswer(sandbox);
  // Returns a function, so that nothing is clicked while the table is being built.
  const pick = (role: 'checkbox' | 'radio' | 'switch', name: string) => () =>
    dialogue.getByRole(role, { name }).click();

  // `fits` judges an offer by the catalogue's data, apart from the search itself. Its result
  // counts only as true or false, so a number of promotions or a missing value will do.
  const filters: [section: string, use: () => Promise<void>, fits: (offer: Offer) => unknown][] = [
    [
      'Star Rating',
      () => dialogue.locator('ion-segment-button', { hasText: '4 Stars' }).click(),
      ({ hotel }) => hotel.stars >= 4,
    ],
    ['Review Rating', pick('radio', '8.0 (Excellent) and up'), ({ hotel }) => (hotel.rating ?? 0) >= 8],
    ['Specials', pick('switch', 'Specials Only'), ({ hotel }) => hotel.promotions?.length],
    ['Property Type', pick('switch', 'Adults Only'), ({ hotel }) => hotel.adultsOnly],
    ['Property Type', pick('switch', 'All-Inclusive'), ({ hotel }) => hotel.allInclusive],
    [
      'Search by Hotel Name',
      () => dialogue.getByRole('textbox').fill('ribeira'),
      ({ hotel }) => hotel.name === 'Hotel Ribeira Nova',
    ],
    ['Airport Hotels', pick('checkbox', 'Lisbon Airport'), ({ hotel }) => hotel.quarter.airport === 'LIS'],
    ['Neighborhoods', pick('checkbox', 'Alfama'), ({ hotel }) => hotel.quarter.name === 'Alfama'],
    ['Amenities', pick('checkbox', 'Gym'), ({ hotel }) => hotel.amenities.includes(8)],
    [
      'Price',
      () => dialogue.locator('ion-range').click({ position: { x: 230, y: 17 } }),
      ({ price }) => price.rate < 210,
    ],
  ];
  for (const [section, use, fits] of filters) {
    // Counted before the filter is used, as exactly one more search has to follow.
    const known = searches(sandbox).length;
    await use();
    await expect.poll(() => searches(sandbox), section).toHaveLength(known + 1);
    const found = newestAnswer(sandbox);
    // Something must be found, since `every` is true of an empty list. It must be fewer than all,
    // or the filter did nothing, and each offer must fit.
    expect([found.length > 0, found.length < all.length, found.every(fits)], section).toEqual([
      true,
      true,
      true,
    ]);
    await expect.poll(() => shownHotels(page), section).toEqual(asShown(found));
    // Each filter is taken back before the next, so that they do not add up and each is compared
    // with the full list.
    await dialogue.getByRole('button', { name: `Reset: ${section}` }).click();
    await expect.poll(() => shownHotels(page), `without ${section}`).toEqual(asShown(all));
  }

  const airport = airports.find(({ code }) => code === 'LIS')!;
  // Savings go by the share of the public rate still to be paid, lowest first: 80 of 100 gives 0.8
  // and comes before 90 of 100 with 0.9.
  const orders: [name: string, compare: (one: Offer, other: Offer) => number][] = [
    ['Price low to high', (one, other) => one.price.rate - other.price.rate],
    ['Price high to low', (one, other) => other.price.rate - one.price.rate],
    ['Review Rating', (one, other) => (other.hotel.rating ?? 0) - (one.hotel.rating ?? 0)],
    [
      'Savings',
      ({ price: one }, { price: other }) => one.rate / one.publicRate - other.rate / other.publicRate,
    ],
    ['Property name', (one, other) => one.hotel.name.localeCompare(other.hotel.name)],
    [
      'Distance from LIS',
      ({ hotel: one }, { hotel: other }) => milesBetween(airport, one) - milesBetween(airport, other),
    ],
  ];
  for (const [name, compare] of orders) {
    await dialogue.locator('ion-select').click();
    // The choices open in an overlay outside the dialogue, so they are looked for in the whole
    // page.
    await page.getByRole('radio', { name }).click();
    await page.getByRole('button', { name: 'Ok' }).click();
    // `toSorted` leaves `all` untouched for the next order. It is also stable, so offers that
    // compare as equal keep the order of the unsorted answer.
    await expect.poll(() => shownHotels(page), name).toEqual(asShown(all.toSorted(compare)));
  }
});

test('changes during a slow answer survive it, and "Clear all" brings every hotel back', async ({
  page,
  sandbox,
}) => {
  // Covers the first search and those of the two filters, so the second filter is used while the
  // answer to the first is still on its way.
  sandbox.nextAnswer(`GET ${SEARCH}`, { delay: 1500, times: 3 });
  const dialogue = await openFilters(page, sandbox);
  const all = newestAnswer(sandbox);
  const stars = dialogue.getByRole('tab', { name: '3 Stars & up' });
  const adultsOnly = dialogue.getByRole('switch', { name: 'Adults Only' });
  await dialogue.locator('ion-segment-button', { hasText: '3 Stars' }).click();
  // The search for the stars must have left before the switch is touched, or both changes could go
  // out in one request.
  await expect.poll(() => searches(sandbox)).toHaveLength(2);
  await adultsOnly.click();
  // Once the answers are in, neither may have put a control back to an older state.
  await expect(dialogue.locator('ion-spinner')).toHaveCount(0);
  await expect(stars).toHaveAttribute('aria-selected', 'true');
  await expect(adultsOnly).toBeChecked();
  // Worked out from the full list and not from the newest query, so it also shows that the last
  // search carried both filters.
  const found = all.filter(({ hotel }) => hotel.stars >= 3 && hotel.adultsOnly);
  await expect.poll(() => shownHotels(page)).toEqual(asShown(found));

  // This also closes the dialogue, unlike the reset of a single section, after which the test
  // above goes on using it.
  await dialogue.getByRole('button', { name: 'Clear all' }).click();
  await expect(dialogue).toHaveCount(0);
  await expect.poll(() => shownHotels(page)).toEqual(asShown(all));
});

test('the notice that no hotel has the searched name covers none of the others', async ({
  page,
  sandbox,
}) => {
  const dialogue = await openFilters(page, sandbox);
  await dialogue.getByRole('textbox').fill('Nowhere Inn');
  await dialogue.getByRole('button', { name: 'Update Search' }).click();
  await expect(dialogue).toHaveCount(0);
  await expect(page.locator('orvo-hotel-results [role=status]')).toBeVisible();
  // A ratio of 1 asks for the whole card inside the viewport, so one that is partly pushed out
  // fails.
  await expect(page.locator('orvo-hotel-card').first()).toBeInViewport({ ratio: 1 });
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the filters fit a small phone, and keep nobody out', async ({ page, sandbox }) => {
    const dialogue = await openFilters(page, sandbox);
    // A filter in use brings up its reset button, so the dialogue is measured with that button in
    // place.
    await dialogue.getByRole('switch').first().click();
    await expect(dialogue.getByRole('button', { name: 'Сбросить' }).first()).toBeVisible();
    await expectToFit(page, dialogue);
  });
});

/*
 * Compares the list of cars, scrolled to its end, with what the sandbox's own search returns for
 * the same place and filters. `fleetAt` asks for up to 99 cars on one page, sorted by price, so
 * gaps, duplicates and a wrong order in the paged list all show. Each place is tried in a narrow
 * and a wide window, with late, failing and overtaken answers.
 */
import type { Page } from '@playwright/test';
import { findCars } from '../../sandbox/cars/results.ts';
import { day } from '../../sandbox/core/days.ts';
import { button, held } from '../steps.ts';
import { expect, test } from '../test.ts';
import { carsAt } from './steps.ts';

const SEARCH = 'GET /api/v1/cars.json';

/** What the sandbox has there, the cheapest first. */
const fleetAt = (place: string, filters: object = {}) =>
  findCars({
    age: '25',
    country: 'US',
    pick_up_datetime: `${day(30)}T10:00:00`,
    drop_off_datetime: `${day(34)}T10:00:00`,
    pick_up_location_id: place,
    sort: 'price',
    currency_code: 'USD',
    page_number: '1',
    page_size: '99',
    ...filters,
  }).offers.map(({ car }) => car.size + car.makeModel + car.vendor.name);

const cards = (page: Page) => page.locator('orvo-car-card');

/** Follows the list down to its end. */
async function expectCars(page: Page, expected: string[]): Promise<void> {
  // Each try scrolls to the last card there is, which brings the next page, until the texts match
  // or a minute is over.
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded();
    const shown = await cards(page).locator('.what').allTextContents();
    expect(shown.map((words) => words.replace('Exclusive Rate', '').trim())).toEqual(expected);
  }).toPass({ timeout: 60_000 });
}

async function filter(page: Page, choice: string): Promise<void> {
  await button(page, 'Filter').click();
  await button(page, choice).click();
  await button(page, 'Update Search').click();
  await expect(page.locator('car-filters')).toHaveCount(0);
}

test.use({ member: 'ordinary' });

for (const [width, height] of [
  [390, 844],
  [1920, 1080],
]) {
  test.describe(`${width} wide`, () => {
    test.use({ viewport: { width, height } });

    for (const place of ['LIS', 'MIA']) {
      test(`each car at ${place} stands once down to the last, however late or broken its page comes`, async ({
        page,
        sandbox,
      }) => {
        const late = { delay: 3000 };
        const secondPage = held();
        // The answer added last is used first: page one comes late, page two fails, its second try
        // is held, and everything after that is three seconds late.
        sandbox.nextAnswer(SEARCH, { ...late, times: Infinity });
        sandbox.nextAnswer(SEARCH, { after: secondPage.after });
        sandbox.nextAnswer(SEARCH, { ...late, status: 500 });
        sandbox.nextAnswer(SEARCH, late);
        await page.goto(carsAt(place));
        await cards(page).last().scrollIntoViewIfNeeded();
        await button(page, 'Try Again').click();

        await filter(page, 'Automatic');
        // The unfiltered second page arrives only now, when the filter is set, and must not get
        // into the filtered list.
        secondPage.bring();
        await expectCars(page, fleetAt(place, { 'transmissions[]': 'Automatic' }));
        await filter(page, 'Clear');
        await expectCars(page, fleetAt(place));
        await expect(page.getByText('Rooms on the road')).toHaveCount(1);
      });
    }
  });
}

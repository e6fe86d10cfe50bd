/*
 * Checks how the results page gets its list of hotels: from a stream, or from a plain request when
 * the stream fails. The sandbox is told beforehand how to fail or how slow its suppliers are, then
 * the page opens and its cards are watched. The appearance of the filter button serves throughout
 * as the sign that a list is complete.
 */
import type { Page } from '@playwright/test';
import type { Fault } from '../../sandbox/server/faults.ts';
import { openLink } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelSearches, hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

const STREAM = '/api/v3/stream/hotels.json';

/** Of the results page of a place: another one may lie below it. */
const resultsOf = (page: Page, place: string) => {
  const results = page
    .locator('orvo-hotel-results')
    .filter({ has: page.getByRole('heading', { name: place }) });
  // Locators look things up only when they are used, so they can be made before their page is
  // open.
  return {
    filter: results.getByRole('button', { name: 'Filter' }),
    firstHotel: results.locator('orvo-hotel-card h2').first(),
  };
};

/**
 * The keys complete the titles of the tests below, so they have to read as part of that sentence.
 */
const faults: Record<string, Fault> = {
  'is refused': { status: 500 },
  'never arrives': { unreachable: true },
  'breaks after its first page': { broken: true },
  'stays silent': { delay: Infinity },
};

for (const [name, fault] of Object.entries(faults)) {
  test(`a stream that ${name} ends in the complete list`, async ({ page, sandbox }) => {
    // A function, because the poll below has to read the requests afresh each time.
    const paths = () => hotelSearches(sandbox).map(({ path }) => path);
    sandbox.nextAnswer(`GET ${STREAM}`, fault);
    // The clock must be replaced before the page loads, so that the page's timers run on it.
    await page.clock.install();
    await page.goto(hotelsIn('Lisbon'));
    await expect.poll(paths).toContain(STREAM);
    // Only the silent stream has a delay. Its request has been seen by now, and the jump of 21
    // seconds spares the test a real wait.
    if (fault.delay) await page.clock.fastForward(21_000);

    const { filter, firstHotel } = resultsOf(page, 'Lisbon');
    await expect(filter).toBeVisible();
    await expect(firstHotel).toHaveText('Casa do Miradouro');
    // The exact list also rules out a second try of the stream and a repeated plain request.
    expect(paths()).toEqual([STREAM, '/api/v3/hotels.json']);
  });
}

test('a page completes its own list while another one searches above it', async ({ page, sandbox }) => {
  const [below, above] = [resultsOf(page, 'Lisbon'), resultsOf(page, 'Oslo')];
  sandbox.world.hotels.suppliersTake = 2000;
  await page.goto(hotelsIn('Lisbon'));
  // Waits for a card but not for the filter, so that Oslo opens while Lisbon is still searching.
  await expect(below.firstHotel).toBeVisible();
  await openLink(page, sandbox, hotelsIn('Oslo'));
  await expect(above.filter).toBeVisible();
  await page.goBack();
  await expect(below.filter).toBeVisible();
  await expect(below.firstHotel).toHaveText('Casa do Miradouro');
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  for (const isOn of ['1', '0']) {
    test(`prices fill the first cards in and move none, with the switches of the cards at ${isOn}`, async ({
      page,
      sandbox,
    }) => {
      sandbox.world.hotels.suppliersTake = 6000;
      // Both switches take the same value, so the two runs cover both on and both off, not the
      // mixed cases.
      Object.assign(sandbox.world.core.configuration.app, {
        hotel_results_card_minimal_info: isOn,
        hotel_results_card_rate_comparison: isOn,
      });
      await page.goto(hotelsIn('New York'));
      // The second card is measured because it would also move if the first one above it grew.
      const card = page.locator('orvo-hotel-card').nth(1);
      await expect(card).toBeVisible();
      // The placeholder proves that the price was still missing when the position was taken.
      await expect(card.locator('.own ion-skeleton-text').first()).toBeAttached();
      const before = await card.boundingBox();
      await expect(page.getByRole('button', { name: 'Фильтр' })).toBeVisible();
      await expect(card.locator('.own strong')).toContainText('$');
      expect(await card.boundingBox()).toEqual(before);
    });
  }
});

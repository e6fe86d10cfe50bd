import type { Page } from '@playwright/test';
import { dealsAt } from '../../sandbox/cruises/deals.ts';
import { allHasCome, button, held } from '../steps.ts';
import { expect, test } from '../test.ts';

const DEALS = 'GET /outside/cms-us/v2/cdn/stories';

const cards = (page: Page) => page.locator('cruises-card-storyblok');

/** Follows the list down to its end: it holds what the ordinary member gets with a chip, or without one. */
async function expectDeals(page: Page, count: number, chip?: string): Promise<void> {
  const expected = dealsAt('')
    .filter(({ deal_type }) => deal_type !== 'cruises')
    .filter(({ cruise_filters }) => !chip || cruise_filters.includes(chip))
    .map(({ headline }) => headline);
  expect(expected).toHaveLength(count);
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded({ timeout: 1000 });
    expect(await cards(page).locator('h2').allTextContents()).toEqual(expected);
  }).toPass({ timeout: 30_000 });
}

test.use({ member: 'ordinary' });

for (const [width, height] of [
  [390, 844],
  [1280, 800],
]) {
  test.describe(`${width} wide`, () => {
    test.use({ viewport: { width, height } });

    test('each deal stands once down to the last, though the second page fails once', async ({
      page,
      sandbox,
    }) => {
      sandbox.nextAnswer(DEALS, { status: 500 });
      sandbox.nextAnswer(DEALS, { delay: 1 });
      await page.goto('/cruises');
      await cards(page).last().scrollIntoViewIfNeeded();
      await button(page, 'Try Again').click();
      await expectDeals(page, 25);
    });

    test('deals are those of the last chip, whatever comes late', async ({ page, sandbox }) => {
      const secondPage = held();
      sandbox.nextAnswer(DEALS, { after: secondPage.after });
      sandbox.nextAnswer(DEALS, { delay: 1 });
      const isAsked = page.waitForRequest(/&page=2/);
      await page.goto('/cruises');
      await cards(page).last().scrollIntoViewIfNeeded();
      await isAsked;
      await button(page, 'Family').click();
      secondPage.bring();
      await expectDeals(page, 12, 'family');

      const rivers = held();
      sandbox.nextAnswer(DEALS, { after: rivers.after });
      await Promise.all([page.waitForRequest(/=rivers/), button(page, 'Rivers').click()]);
      await button(page, 'All-Inclusive').click();
      await expectDeals(page, 6, 'all-inclusive');
      rivers.bring();
      await allHasCome(page);
      await expectDeals(page, 6, 'all-inclusive');

      await button(page, 'ALL').click();
      await expectDeals(page, 25);
    });
  });
}

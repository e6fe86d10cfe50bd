/*
 * Checks at two window sizes that the list of deals is complete and without doubles when a page
 * fails, and that it belongs to the last chip when answers come in the wrong order. The tests
 * queue answers for the deals and then scroll or tap to set off the requests.
 */
import { allHasCome, button, held } from '../steps.ts';
import { expect, test } from '../test.ts';
import { cards, dealsFor, expectDeals } from './steps.ts';

const DEALS = 'GET /outside/cms-us/v2/cdn/stories';

const withChip = (chip: string) => dealsFor('voyages', ({ cruise_filters }) => cruise_filters.includes(chip));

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
      // The answer queued last is used first: the first page gets the one with the short delay,
      // the second page this failure.
      sandbox.nextAnswer(DEALS, { status: 500 });
      sandbox.nextAnswer(DEALS, { delay: 1 });
      await page.goto('/cruises');
      await cards(page).last().scrollIntoViewIfNeeded();
      await button(page, 'Try Again').click();
      await expectDeals(page, dealsFor('voyages'));
    });

    test('deals are those of the last chip, whatever comes late', async ({ page, sandbox }) => {
      const secondPage = held();
      sandbox.nextAnswer(DEALS, { after: secondPage.after });
      sandbox.nextAnswer(DEALS, { delay: 1 });
      // Listening begins before the page is opened, so the request cannot slip by unnoticed.
      const isAsked = page.waitForRequest(/&page=2/);
      await page.goto('/cruises');
      await cards(page).last().scrollIntoViewIfNeeded();
      await isAsked;
      await button(page, 'Family').click();
      secondPage.bring();
      await expectDeals(page, withChip('family'));

      const rivers = held();
      sandbox.nextAnswer(DEALS, { after: rivers.after });
      await Promise.all([page.waitForRequest(/=rivers/), button(page, 'Rivers').click()]);
      // Skeletons show that the chip's deals are still awaited when the next chip is tapped.
      await expect(page.locator('cruise-skeleton')).not.toHaveCount(0);
      await button(page, 'All-Inclusive').click();
      await expectDeals(page, withChip('all-inclusive'));
      rivers.bring();
      // The list is right already before the late answer is in, so only a check after this wait
      // can show that the answer changed nothing.
      await allHasCome(page);
      await expectDeals(page, withChip('all-inclusive'));

      await button(page, 'ALL').click();
      await expectDeals(page, dealsFor('voyages'));
    });
  });
}

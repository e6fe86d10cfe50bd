/*
 * Checks that the address, the chosen chip and the deals shown agree, whether a chip, a link or
 * the way back has changed them. The expected deals are worked out from the sandbox's voyages with
 * the same conditions that the address names, and each step compares chip, list and the message
 * for an empty result together.
 */
import type { Page } from '@playwright/test';
import { button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { cards, dealsFor, expectDeals } from './steps.ts';

const all = dealsFor('voyages');
const caribbean = dealsFor(
  'voyages',
  ({ region, cruise_filters }) => region === 'Caribbean' && cruise_filters.includes('family'),
);

const none = (page: Page) => page.getByText('Oops, Sorry');
const chosenChip = (page: Page) => page.locator('cruise-filter [aria-pressed=true]');

async function expectNone(page: Page): Promise<void> {
  await expect(none(page)).toBeVisible();
  await expect(cards(page)).toHaveCount(0);
}

async function expectOnly(page: Page, chip: string, deals: string[]): Promise<void> {
  await expect(chosenChip(page)).toHaveText(chip);
  await expectDeals(page, deals);
  // The message must be gone as well, or one left over from an empty chip could stand beside the
  // deals.
  await expect(none(page)).toHaveCount(0);
}

test.use({ member: 'ordinary' });

test('chips, deals and what stands without any fit the address', async ({ page }) => {
  await page.goto('/cruises');
  await expectOnly(page, 'ALL', all);
  // The chip that is on has them come anew.
  await Promise.all([page.waitForRequest(/&page=1/), button(page, 'ALL').click()]);
  await expectOnly(page, 'ALL', all);
  await button(page, 'Adults Only').click();
  await expectNone(page);
  // A tapped chip is a step in the history, so the way back leads to the chip before it.
  await page.goBack();
  await expectOnly(page, 'ALL', all);

  await page.goto('/cruises?cruise_filters=adults-only');
  await expect(chosenChip(page)).toHaveText('Adults Only');
  // The chip was chosen by the address, not by a tap, so the row has to scroll to it by itself.
  await expect(chosenChip(page)).toBeInViewport({ ratio: 1 });
  await expectNone(page);
  await button(page, 'ALL').click();
  await expectOnly(page, 'ALL', all);
  await cards(page)
    .filter({ has: page.getByRole('heading', { name: '9 Nights Lighthouses & Lobster' }) })
    .getByRole('button', { name: 'Select a Sailing' })
    .click();
  await expect(page).toHaveURL('/cruises?region=Caribbean&cruise_filters=family');
  await expect(cards(page).first()).toBeInViewport();
  await expectOnly(page, 'Family', caribbean);
  // The deals of the link have taken the place of all.
  await page.goBack();
  await expect(chosenChip(page)).toHaveText('Adults Only');
  await expectNone(page);
});

test('links from outside the app narrow the deals until a chip is tapped', async ({ page }) => {
  // The parameters follow semicolons here, and page=2 must not cost any deals: the whole list is
  // expected, from the first page on.
  await page.goto('/cruises;region=Caribbean;cruise_filters=family;page=2');
  await expectOnly(page, 'Family', caribbean);
  // The chip takes away only the filter; the region from the link stays.
  await button(page, 'ALL').click();
  await expectOnly(
    page,
    'ALL',
    dealsFor('voyages', ({ region }) => region === 'Caribbean'),
  );
});

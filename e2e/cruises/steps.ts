import type { Page } from '@playwright/test';
import { dealsAt } from '../../sandbox/cruises/deals.ts';
import { expect } from '../test.ts';

type Deal = ReturnType<typeof dealsAt>[number];

/** The headlines of the sandbox's deals that are for members with a discount, or for the others. */
export const dealsFor = (member: 'cruises' | 'voyages', fits: (deal: Deal) => boolean = () => true) =>
  dealsAt('')
    .filter(({ deal_type }) => [member, 'cruises_voyages'].includes(deal_type))
    .filter(fits)
    .map(({ headline }) => headline);

export const cards = (page: Page) => page.locator('cruises-card-storyblok');

/** Follows the list down to its end. */
export async function expectDeals(page: Page, expected: string[]): Promise<void> {
  await expect(async () => {
    const shown = cards(page).locator('h2');
    if (await shown.count()) await cards(page).last().scrollIntoViewIfNeeded();
    expect(await shown.allTextContents()).toEqual(expected);
  }).toPass({ timeout: 30_000 });
}

/** Of the search form. */
export const field = (page: Page, name: string) => page.locator('ion-select', { hasText: name });

export async function pick(page: Page, name: string, option: string): Promise<void> {
  await field(page, name).click();
  const list = page.getByRole('alertdialog');
  await list.getByRole('radio', { name: option }).click();
  await list.getByRole('button', { name: 'OK' }).click();
  await expect(list).toHaveCount(0);
}

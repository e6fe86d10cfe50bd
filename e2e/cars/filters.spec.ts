/*
 * Drives the filters of the car list by keyboard alone: choices are pressed in the panel, take
 * effect with 'Update Search', and are checked against the cards in the list. The one test goes
 * through its states in order: a narrow choice, a cleared but unconfirmed one, and a choice that
 * finds nothing, after which clearing brings cars back.
 */
import type { Page } from '@playwright/test';
import { button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { carsAt } from './steps.ts';

const cards = (page: Page) => page.locator('orvo-car-card');
const chosen = (page: Page) => page.locator('car-filters').getByRole('button', { pressed: true });

/** In the filters, by the keyboard. */
const press = (page: Page, group: string, name: string) =>
  page.getByRole('group', { name: group }).getByRole('button', { name, exact: true }).press('Enter');

test.use({ member: 'ordinary' });

test('only the cars that were asked for show, until the filters are cleared', async ({ page }) => {
  await page.goto(carsAt('LIS'));
  await button(page, 'Filter').press('Enter');
  await press(page, 'Class Size', 'Compact');
  await press(page, 'Class Size', 'Show More');
  await press(page, 'Class Size', 'Fullsize');
  await press(page, 'Rental Company', 'Show More');
  // The second press on FOX takes back the first, so only HERTZ and AVIS count.
  for (const company of ['HERTZ', 'AVIS', 'FOX', 'FOX']) await press(page, 'Rental Company', company);
  await press(page, 'Passengers', '5');
  await button(page, 'Update Search').press('Enter');
  // An array in toHaveText fixes the number and order of the cards too: exactly two, the compact
  // one first.
  const found = [/^Compact.*AVIS/, /^Fullsize.*HERTZ/];
  await expect(cards(page)).toHaveText(found);

  // What isn't confirmed doesn't count.
  await button(page, 'Filter').press('Enter');
  await expect(chosen(page)).toHaveText(['Compact', 'AVIS', '5']);
  await button(page, 'Clear').press('Enter');
  await expect(chosen(page)).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(page.locator('car-filters')).toHaveCount(0);
  await expect(cards(page)).toHaveText(found);

  // None of them has two doors.
  await button(page, 'Filter').press('Enter');
  await press(page, 'Doors', '2');
  await button(page, 'Update Search').press('Enter');
  await expect(page.getByText('Oops, Sorry')).toBeVisible();
  await button(page, 'Filter').press('Enter');
  await button(page, 'Clear').press('Enter');
  await button(page, 'Update Search').press('Enter');
  // FIREFLY was not among the chosen companies, so its card shows that the old choice is gone.
  await expect(cards(page).first()).toContainText('FIREFLY');
});

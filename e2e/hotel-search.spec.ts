/*
 * Fills in the hotel search form as a signed-in member and checks what comes of it, in the address
 * of the results and in the request that the sandbox has received. The small helpers answer the
 * dialogues that the form opens: the place, the days and the lists of choices. Opening `/hotels`
 * brings up the destinations by itself, so each test has to deal with that dialogue first.
 */
import type { Page } from '@playwright/test';
import { barriers } from './barriers.ts';
import { answerAlert } from './steps.ts';
import { expect, test } from './test.ts';

test.use({ member: 'ordinary' });

const dialogue = (page: Page, name: string) => page.getByRole('dialog', { name });

/** In so many days from now. */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000);
/**
 * The buttons of the calendar are named by the full English date with two digits for the day, such
 * as "May 05, 2031".
 */
const day = (page: Page, date: Date) =>
  page.getByRole('gridcell').getByRole('button', {
    name: date.toLocaleDateString('en', { month: 'long', day: '2-digit', year: 'numeric' }),
  });
const iso = (date: Date) => date.toISOString().slice(0, 10);

/**
 * Expects the dialogue of destinations to be open already.
 */
async function pickPlace(page: Page, name: string): Promise<void> {
  await page.getByPlaceholder('Search').fill(name);
  await dialogue(page, 'Destinations').getByRole('button', { name }).first().click();
}

/** Answers a list of choices that the kit shows as an alert. */
async function choose(page: Page, name: string): Promise<void> {
  // Without `exact` a name also matches inside a longer one, as '5 years old' does in '15 years
  // old'.
  await page.getByRole('radio', { name, exact: true }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  // Waits until the alert is gone, as it would otherwise lie over whatever is clicked next.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
}

test('a family of two rooms finds hotels for its days', async ({ page, sandbox }) => {
  const [checkin, checkout] = [inDays(3), inDays(7)];
  await page.goto('/hotels');
  await pickPlace(page, 'Lisbon');
  await day(page, checkin).click();
  await day(page, checkout).click();
  await page.getByRole('button', { name: 'Select Dates' }).click();

  await page.getByRole('button', { name: 'Rooms, 1 Room' }).click();
  await choose(page, '2 Rooms');
  await page.getByRole('button', { name: '4 Guests' }).click();
  const steps = dialogue(page, 'Guest Information');
  // The last of these buttons belongs to the second room, which is why the child shows up in '2,5'
  // and not in the first '2'.
  await steps.getByRole('button', { name: 'Children: add' }).last().click();
  // Sent too early on purpose: a child without an age must keep the dialogue open and be asked
  // about.
  await steps.getByRole('button', { name: 'Update Guests' }).click();
  await expect(steps.getByRole('alert')).toHaveText('Child Ages select the ages of the children');
  await steps.getByRole('button', { name: 'select age' }).click();
  await choose(page, '5 years old');
  await steps.getByRole('button', { name: 'Update Guests' }).click();

  await page.getByRole('button', { name: '5 Guests' }).waitFor();
  await page.getByRole('button', { name: 'Search Hotels' }).click();
  await expect(page.getByText('Hotel Ribeira Nova')).toBeVisible();
  // Decoded first, so that brackets, bars and commas can be compared as they are written here.
  const address = decodeURIComponent(page.url());
  expect(address).toContain(`;checkinIso=${iso(checkin)};checkoutIso=${iso(checkout)};`);
  expect(address).toContain(';rooms=2;guests[]=2|2,5;');
  const [search] = sandbox.requests.filter(({ path }) => path.endsWith('/hotels.json'));
  expect(search.query['guests[]']).toEqual(['2', '2,5']);
});

test('a currency that cannot be saved stays as it was', async ({ page, sandbox }) => {
  await page.goto('/hotels');
  await dialogue(page, 'Destinations').getByRole('button', { name: 'Close' }).click();
  // Only the next attempt to save fails. The same choice made again below reaches the sandbox's
  // usual answer and has to succeed.
  sandbox.nextAnswer('PUT /profile.json', { status: 500 });
  await page.getByRole('button', { name: 'Currency, USD' }).click();
  await page.getByRole('radio', { name: 'EUR' }).click();
  await answerAlert(page, 'error', 'Ok');
  await expect(page.getByRole('button', { name: 'Currency, USD' })).toBeVisible();

  await page.getByRole('button', { name: 'Currency, USD' }).click();
  await page.getByRole('radio', { name: 'EUR' }).click();
  await expect(page.getByRole('button', { name: 'Currency, EUR' })).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
});

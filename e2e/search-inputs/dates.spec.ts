/*
 * Drives the calendar from a gallery page whose buttons open it and whose status prints the chosen
 * dates as JSON. Tests that depend on today fix the page's clock before loading it, then pick days
 * by key or tap and read the printed strings. Others watch how months are added while scrolling,
 * and how an answer about demand marks a day. The last group repeats the picking in two time zones
 * around the days when their clocks change.
 */
import type { Page } from '@playwright/test';
import { barriers } from '../barriers.ts';
import { expect, test } from '../test.ts';

test.use({ build: '.generated/gallery' });

const opener = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * A name given as a string matches any part of the label, so a date alone also finds the day when
 * ", start" or ", end" follows it.
 */
const day = (page: Page, date: string) => page.getByRole('gridcell').getByRole('button', { name: date });
const answer = (page: Page) => page.locator('orvo-gallery-dates').getByRole('status');
const openCalendar = async (page: Page, name: string) => {
  await opener(page, name).click();
  await expect(page.getByRole('dialog', { name: 'Choose Dates' })).toBeVisible();
};

test('three nights are picked 13 months ahead by keyboard alone', async ({ page }) => {
  // Months count from zero, so this is noon on January 28, 2027. The calendar then proposes
  // February 2 as the start.
  await page.clock.setFixedTime(new Date(2027, 0, 28, 12));
  await page.goto('/');
  await opener(page, 'Hotel dates').focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Choose Dates' })).toBeVisible();
  await expect(day(page, 'February 02, 2027, start')).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Close' })).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(day(page, 'February 02, 2027, start')).toBeFocused();

  // Closed days can be read, but not picked.
  for (const key of ['Home', 'ArrowUp', 'Enter']) await page.keyboard.press(key);
  // Home goes from Tuesday, February 2 to Sunday, January 31, and ArrowUp a week back to January
  // 24. That is before the fixed today, so Enter must leave the start where it was.
  await expect(day(page, 'January 24, 2027')).toBeFocused();
  await expect(day(page, 'January 24, 2027')).toBeDisabled();
  await expect(day(page, 'February 02, 2027, start')).toBeVisible();

  // Each press keeps the day of the month: 13 months after January 24, 2027 comes February 24,
  // 2028. Three steps to the right then lead to the 27th.
  for (let month = 0; month < 13; month++) await page.keyboard.press('PageDown');
  await expect(day(page, 'February 24, 2028')).toBeFocused();
  await page.keyboard.press('Space');
  for (let night = 0; night < 3; night++) await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await expect(day(page, 'February 27, 2028, end')).toBeFocused();
  await expect(day(page, 'February 25, 2028, in between')).toBeVisible();
  // The two dates are separate pieces of the status, so its text has no space between them.
  await expect(page.locator('orvo-calendar-modal').getByRole('status')).toHaveText(
    'Thu, Feb 24thSun, Feb 27th',
  );

  // The days are one tab stop: the next is the main button.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(answer(page)).toContainText('"string": "2028-02-24"');
  await expect(answer(page)).toContainText('"string": "2028-02-27"');
  await expect(opener(page, 'Hotel dates')).toBeFocused();
});

test('months go on coming while one scrolls, and stay as high as they were', async ({ page }) => {
  await page.goto('/');
  await openCalendar(page, 'Hotel dates');
  const months = page.locator('orvo-calendar-modal section');
  await expect(months).toHaveCount(11);
  const height = () => months.first().evaluate((month) => month.getBoundingClientRect().height);
  // Measured before any scrolling, to show that the months added later don't squeeze the first
  // one.
  const before = await height();
  // Bringing the last month into view makes more of them come. If none came, the loop would go on
  // until the test runs out of time.
  while ((await months.count()) < 30) await months.last().scrollIntoViewIfNeeded();
  expect(await height()).toBe(before);
});

test('a day is marked by how strongly it is searched around the place', async ({ page, sandbox }) => {
  // Three days of 86,400,000 milliseconds ahead, cut to the form YYYY-MM-DD. The distance keeps
  // the day in the future whatever the time zone.
  const check_in = new Date(Date.now() + 3 * 86_400_000).toISOString().slice(0, 10);
  const body = [{ check_in, demand: 'High' }];
  sandbox.nextAnswer('GET /api/pricing-insights/demand-calendar', { body, delay: 1000 });
  await page.goto('/');
  // The wait starts before the calendar opens, or the request could be over before anybody
  // listens. The answer takes a second, so the calendar is there before the demand is known.
  const request = page.waitForRequest('**/demand-calendar?*');
  await openCalendar(page, 'Hotel dates with demand');
  expect(new URL((await request).url()).search).toBe('?lat=38.7223&lng=-9.1393');
  expect(await barriers(page)).toEqual([]);
  await expect(page.getByRole('gridcell').getByRole('button', { name: 'high demand' })).toHaveCount(1);

  await page.getByRole('button', { name: 'About these colors' }).click();
  await expect(page.getByText('Based on the most frequent searches per day')).toBeVisible();
  expect(await barriers(page)).toEqual([]);
});

for (const timezoneId of ['Africa/Cairo', 'America/New_York']) {
  test.describe(timezoneId, () => {
    test.use({ timezoneId });

    test('a stay over the change of the clocks comes back as it was picked', async ({ page }) => {
      // The Z makes it the same instant in both zones; in each of them it is March 1.
      await page.clock.setFixedTime('2027-03-01T12:00:00Z');
      await page.goto('/');
      // New York changes its clocks on March 14 and November 7, inside the first and the last
      // stay. Cairo goes forward as April 30 begins, so that day has no midnight there, and goes
      // back as October 28 ends. A date kept as local midnight or counted in steps of 24 hours
      // could slip by a day.
      for (const [from, to, expected] of [
        ['March 12', 'March 15', ['2027-03-12', '2027-03-15']],
        ['April 30', 'May 01', ['2027-04-30', '2027-05-01']],
        ['October 29', 'November 08', ['2027-10-29', '2027-11-08']],
      ] as const) {
        await openCalendar(page, 'Hotel dates');
        await day(page, `${from}, 2027`).click();
        await day(page, `${to}, 2027`).click();
        await page.getByRole('button', { name: 'Select Dates' }).click();
        for (const text of expected) await expect(answer(page)).toContainText(`"string": "${text}"`);
      }
    });
  });
}

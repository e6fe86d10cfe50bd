/*
 * Fills in the cruise search by keyboard and checks that the form and the engine's results page
 * name the same four values. Each choice makes the form ask for new options; the test holds that
 * answer back to see the Search button wait, then lets it come or fail. Expected sail dates are
 * worked out from today's date, and later from a clock set half a year ahead.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import type { Fault } from '../../sandbox/server/faults.ts';
import { button, held } from '../steps.ts';
import { expect, test } from '../test.ts';

const options = 'GET /outside/cruises/csa/GetSCriteria';
/**
 * Doubles as the base of each expectation: a test names only the fields that differ.
 */
const everything = { Region: 'All Regions', 'Cruise Line': 'All', 'Sail Date': 'All', Duration: 'All' };
type Choice = typeof everything;

const field = (page: Page, label: keyof Choice) => page.getByRole('button', { name: `${label}, ` });

/** The form waits for the options that go with the choice, or for the end of that. */
async function pick(page: Page, sandbox: Sandbox, label: keyof Choice, choice: string, end: Fault = {}) {
  // The answer waits for late.bring(). Without that it could arrive before the disabled button was
  // seen.
  const late = held();
  sandbox.nextAnswer(options, { ...end, after: late.after });
  await field(page, label).press('Enter');
  await page.getByRole('radio', { name: choice, exact: true }).click();
  await button(page, 'Ok').click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(button(page, 'Search')).toBeDisabled();
  late.bring();
  await expect(button(page, 'Search')).toBeEnabled();
}

/** The form shows this choice, and the engine is asked for the same. */
async function expectToSearch(page: Page, choice: Partial<Choice>): Promise<void> {
  const shown = Object.entries({ ...everything, ...choice });
  for (const [label, name] of shown) {
    await expect(field(page, label as keyof Choice)).toHaveAccessibleName(`${label}, ${name}`);
  }
  const opened = page.waitForEvent('popup');
  await button(page, 'Search').click();
  const results = await opened;
  for (const [label, name] of shown) {
    // Label and value stand without a space between them, as in 'RegionCaribbean'.
    await expect(results.getByRole('listitem').filter({ hasText: label })).toHaveText(`${label}${name}`);
  }
  await results.close();
}

const nextNamed = (month: number) => {
  // Months count from 0, so 5 is June. In August 2025 this gives June 2026 for 5 and December 2025
  // for 11. The current month still counts as this year's, since only whole months are compared.
  const thisYear = dayjs().startOf('month').month(month);
  return (thisYear.isBefore(dayjs(), 'month') ? thisYear.add(1, 'year') : thisYear).format('MMMM YYYY');
};
const [june, december] = [nextNamed(5), nextNamed(11)];
/**
 * Any day in November 2025 gives 'January 2026'.
 */
const inTwoMonths = (day: dayjs.Dayjs) => day.startOf('month').add(2, 'month').format('MMMM YYYY');

test.use({ member: 'ordinary' });

test('every field of the cruise search names what is searched for, however the engine answers', async ({
  page,
  sandbox,
}) => {
  await page.goto('/cruises');
  await button(page, 'Search All Cruises').click();
  await expectToSearch(page, { 'Sail Date': inTwoMonths(dayjs()) });

  await pick(page, sandbox, 'Region', 'Northern Europe');
  // Focus has to be back on the region for Tab to reach its neighbour.
  await page.keyboard.press('Tab');
  await expect(field(page, 'Cruise Line')).toBeFocused();

  await pick(page, sandbox, 'Sail Date', june);
  await pick(page, sandbox, 'Cruise Line', 'Norden Coast');
  // It doesn't sail then.
  await pick(page, sandbox, 'Sail Date', december);
  // A failed answer must not undo the earlier choices.
  await pick(page, sandbox, 'Duration', '6-9 Nights', { status: 500 });
  await expectToSearch(page, {
    Region: 'Northern Europe',
    'Cruise Line': 'Norden Coast',
    'Sail Date': december,
    Duration: '6-9 Nights',
  });

  const later = dayjs().add(6, 'month');
  // The date offered before would now be past, and the failing options bring no new one: the
  // fields stay at 'All'.
  await page.clock.setFixedTime(later.toDate());
  sandbox.nextAnswer(options, { status: 500 });
  await page.goto('/cruises');
  await button(page, 'Search All Cruises').click();
  await expectToSearch(page, {});
  await pick(page, sandbox, 'Region', 'Caribbean', { status: 500 });
  await expectToSearch(page, { Region: 'Caribbean' });

  await page.reload();
  await button(page, 'Search All Cruises').click();
  // The options answer again, so the default returns, counted from the moved clock.
  await expectToSearch(page, { 'Sail Date': inTwoMonths(later) });
});

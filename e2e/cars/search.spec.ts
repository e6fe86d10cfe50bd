/*
 * Looks for cars through the search form and compares what was entered there with the query that
 * reached the sandbox. The tests differ in who searches and how: with few taps, with the keyboard
 * alone, and in time zones on both sides of UTC. They all end in `asked`, which waits for a car to
 * show before it takes the latest request from the log.
 */
import type { Locator, Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { button, calendarDay, checkbox, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

/** What the last search for cars has asked for, once they stand there. */
async function asked(page: Page, sandbox: Sandbox) {
  await expect(page.locator('orvo-car-card').first()).toBeVisible();
  return sandbox.requests.findLast(({ path }) => path === '/api/v1/cars.json')?.query;
}

test.describe(() => {
  test.use({ member: 'livesAbroad' });

  test('seven taps lead to the cars at a place where one has been before', async ({ page, sandbox }) => {
    await page.goto('/tabs/home');
    let taps = 0;
    const tap = async (target: Locator) => {
      await target.click();
      taps++;
    };
    await tap(button(page, 'Cars'));
    await tap(button(page, 'Pickup city address'));
    await tap(button(page, 'Lisbon Airport (LIS)'));
    await tap(calendarDay(page, 3));
    await tap(calendarDay(page, 7));
    await tap(button(page, 'Select Dates'));
    await tap(button(page, 'Search Cars'));
    // Nobody has entered a country or a place to return to: the country comes with the member, and
    // the drop-off falls back to the pick-up.
    expect(await asked(page, sandbox)).toMatchObject({
      country: 'PT',
      pick_up_location_id: 'LIS',
      drop_off_location_id: 'LIS',
    });
    expect(taps).toBe(7);
  });
});

test.describe(() => {
  test.use({ member: 'nearly25' });

  test('with the keyboard alone, somebody whose country is not known looks for cars', async ({
    page,
    sandbox,
  }) => {
    await page.goto('/cars');
    await expect(checkbox(page, 'Driver is over 25 years old')).not.toBeChecked();
    // An empty form must name its gaps, the place before the country; the dates are not among
    // them.
    await button(page, 'Search Cars').press('Enter');
    await expect(page.getByRole('alert')).toHaveText([
      'Pickup city address Please fill out this field',
      'Country of residence Please fill out this field',
    ]);

    await button(page, 'Pickup city address').press('Enter');
    await textbox(page, 'Search').fill('Porto');
    await page.getByRole('button', { name: '(OPO)' }).press('Enter');
    // The calendar opens by itself after the place. An Escape pressed before it stands there would
    // not close it; leaving it without a choice does not hinder the search.
    await page.getByRole('heading', { name: 'Choose Dates' }).waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'Country of residence' }).press('Enter');
    await page.getByRole('radio', { name: 'Canada' }).press('Space');
    await button(page, 'Ok').press('Enter');
    await checkbox(page, 'Different dropoff location').press('Space');
    await button(page, 'Drop off city address').press('Enter');
    await textbox(page, 'Search').fill('Lisbon');
    await page.getByRole('button', { name: '(LIS)' }).press('Enter');
    // Until it has gone, it keeps the focus.
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await button(page, 'Search Cars').press('Enter');
    // The box for drivers over 25 was left unchecked, and the query says 21.
    expect(await asked(page, sandbox)).toMatchObject({
      age: '21',
      country: 'CA',
      pick_up_location_id: 'OPO',
      drop_off_location_id: 'LIS',
    });
  });
});

// Auckland is ahead of UTC and Honolulu behind it, so a day that slips in either direction while a
// date is converted shows up in one of them.
for (const timezoneId of ['Pacific/Auckland', 'Pacific/Honolulu']) {
  test.describe(() => {
    test.use({ member: 'ordinary', ...smallPhoneInRussian, timezoneId });

    test(`the days that show are those that are asked for: ${timezoneId}`, async ({ page, sandbox }) => {
      await page.goto('/cars/internal');
      await button(page, 'Найти автомобиль').click();
      await expect(page.getByRole('alert')).toBeVisible();
      await expectToFit(page);

      await button(page, 'Место получения (город, адрес)').click();
      await button(page, 'Lisbon Airport (LIS)').click();
      // Days that can't be chosen are disabled, so the positions below count among the open ones
      // only.
      const openDays = page.getByRole('gridcell').locator('button:enabled');
      await openDays.nth(4).click();
      await openDays.nth(6).click();
      await button(page, 'Выбрать даты').click();
      const shown = await page.getByRole('button', { name: /^(Получение|Возврат)/ }).allInnerTexts();
      await button(page, 'Найти автомобиль').click();

      const query = await asked(page, sandbox);
      // The time in the query is read and written as UTC, so it keeps its day wherever the test
      // runs: 00:30 on the 9th stays the 9th.
      const dayOf = (dateTime: unknown) =>
        new Date(`${dateTime}Z`).toLocaleDateString('ru', { timeZone: 'UTC', dateStyle: 'medium' });
      expect(shown).toEqual([dayOf(query?.['pick_up_datetime']), dayOf(query?.['drop_off_datetime'])]);
      await expect(page.getByRole('banner')).toContainText(shown[0]);
    });
  });
}

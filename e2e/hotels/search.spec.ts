/*
 * Drives the hotel search form in a browser against the sandbox. One test sets days, rooms and
 * guests, then compares the results address with the request that reached the sandbox; one lets
 * the saving of a currency fail once and repeats it; one walks through the pages on a small phone
 * in Russian and checks that each state fits. Select lists are handled by `choose`, while the
 * place and the days go through the shared steps.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, calendarDay } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelSearches, hotelsIn, pickPlace } from './steps.ts';

test.use({ member: 'ordinary' });

/** The kit lays the text of a list over its button, and shows the choices as an alert. */
async function choose(page: Page, list: string, name: string): Promise<void> {
  await page.getByRole('button', { name: list }).press('Enter');
  await page.getByRole('radio', { name, exact: true }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  // The next step may only begin when the alert has gone, or its click could meet the closing
  // alert.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
}

test('a family of two rooms finds hotels for its days', async ({ page, sandbox }) => {
  await page.goto('/hotels');
  await pickPlace(page, 'Lisbon');
  await calendarDay(page, 1).click();
  await page.keyboard.press('Escape');
  // The day picked before Escape is given up. The range is chosen anew through the button that
  // shows two days around a dash, so the address below must hold days 3 and 7, not day 1.
  await page.getByRole('button', { name: / - / }).click();
  await calendarDay(page, 3).click();
  await calendarDay(page, 7).click();
  await page.getByRole('button', { name: 'Select Dates' }).click();

  await choose(page, 'Rooms, 1 Room', '2 Rooms');
  await page.getByRole('button', { name: '4 Guests' }).click();
  // Each room has its own button, and the last belongs to the second room. That is why the child
  // of 5 ends up in the second group: `2|2,5`.
  await page.getByRole('button', { name: 'Children: add' }).last().click();
  // Without an age this update is turned down and the dialogue stays open, so the same button is
  // pressed again once the age is chosen.
  await page.getByRole('button', { name: 'Update Guests' }).click();
  await expect(page.getByRole('alert')).toHaveText('Child Ages select the ages of the children');
  await choose(page, 'select age', '5 years old');
  await page.getByRole('button', { name: 'Update Guests' }).click();

  await page.getByRole('button', { name: '5 Guests' }).waitFor();
  await page.getByRole('button', { name: 'Search Hotels' }).click();
  await expect(page.getByText('Hotel Ribeira Nova')).toBeVisible();
  // Decoded first, since brackets, bars and commas may be percent-encoded in the address.
  const address = decodeURIComponent(page.url());
  expect(address).toContain(';rooms=2;guests[]=2|2,5;');
  expect(address).toContain(`;checkinIso=${day(3)};checkoutIso=${day(7)}`);
  const [search] = hotelSearches(sandbox);
  // The address joins the rooms with a bar, whereas the request repeats the parameter, with one
  // entry for each room.
  expect(search.query['guests[]']).toEqual(['2', '2,5']);
});

test('a currency that cannot be saved stays as it was', async ({ page, sandbox }) => {
  await page.goto('/hotels');
  await page.getByRole('button', { name: 'Close' }).click();
  // Has to be queued before the choice, which sends the request. It is used up by the first try,
  // so the second choice of EUR is saved.
  sandbox.nextAnswer('PUT /profile.json', { status: 500 });
  await page.getByRole('button', { name: 'Currency, USD' }).press('Enter');
  await page.getByRole('radio', { name: 'EUR' }).click();
  await answerAlert(page, 'refuse');
  await expect(page.getByRole('button', { name: 'Currency, USD' })).toBeVisible();
  // The list of the first try may still be leaving.
  await expect(page.locator('ion-popover')).toHaveCount(0);

  await page.getByRole('button', { name: 'Currency, USD' }).press('Enter');
  await page.getByRole('radio', { name: 'EUR' }).click();
  await expect(page.getByRole('button', { name: 'Currency, EUR' })).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
});

test.describe(() => {
  test.use({ member: 'onBusiness', ...smallPhoneInRussian });

  test('a search is made and changed on a small phone', async ({ page }) => {
    await page.goto('/hotels');
    await page.getByRole('button', { name: 'Закрыть' }).click();
    await page.getByRole('switch').press('Space');
    await page.getByRole('button', { name: 'Поиск отелей' }).click();
    await expect(page.getByRole('alert')).toBeVisible();
    // Measured while the alert is showing, because a message takes up room that the bare form
    // leaves free.
    await expectToFit(page);

    await page.getByRole('button', { name: '2 гостя' }).click();
    await page.getByRole('button', { name: 'Дети: добавить' }).click();
    await page.getByRole('button', { name: 'Обновить сведения' }).click();
    await expect(page.getByRole('alert')).toBeVisible();
    await expectToFit(page);

    // Only the check-in is replaced, so the checkout stays at 2099-06-12 and the stay spans some
    // 73 years. The page answers with its apology instead of a list.
    await page.goto(hotelsIn('Lisbon', { checkinIso: '2026-05-05' }));
    await expect(page.getByRole('heading', { name: 'Ой, извините!' })).toBeVisible();
    await expectToFit(page);
    await page.getByRole('button', { name: 'Выбрать эти даты' }).click();
    await page.getByRole('button', { name: 'Lisbon' }).first().click();
    await expect(page.getByRole('heading', { name: 'Изменить поиск' })).toBeVisible();
    await expectToFit(page);
  });
});

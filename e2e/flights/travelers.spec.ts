import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, checkbox, loseNetwork, pressBack, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const row = (page: Page, name: string) => page.locator('flight-search button.step', { hasText: name });

test.describe('an employee', () => {
  test.use({ member: 'ordinary' });

  test('takes buddies along as long as the program lets them', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    await row(page, 'Buddy Passes').click();
    await button(page, 'Buddy History').click();
    await page.getByPlaceholder('Search').fill('WIELI');
    await checkbox(page, 'Tomasz Wieliczko').click();
    await expectToFit(page, page.locator('orvo-buddy-history'));
    await button(page, 'Close').click();
    await button(page, 'Buddy Passes: add').click();
    await expect(button(page, 'Select Passengers')).toBeDisabled();
    await textbox(page, 'First Name').last().fill('Lia');
    await textbox(page, 'Last Name').last().fill('Sa');
    await button(page, 'Select Passengers').click();
    await expect(row(page, 'Buddy Passes')).toContainText('2');

    await row(page, 'Buddy Passes').click();
    await button(page, 'Remove').first().click();
    await pressBack(page);
    await expect(row(page, 'Buddy Passes')).toContainText('2');

    await row(page, 'Program Details').click();
    await page.getByRole('radio', { name: 'Employee Sales' }).click();
    await pressBack(page);
    await row(page, 'Program Details').click();
    await expect(page.getByRole('radio', { name: 'Employee Sales' })).toBeChecked();
    await page.getByRole('radio', { name: 'Confirmed Discount' }).click();
    await expectToFit(page, page.locator('ion-modal'));
    await button(page, 'Select Program').click();
    await expect(page.getByText('Your selected Buddy Passes were cleared.')).toBeVisible();
    await expect(row(page, 'Discount Companions')).toBeVisible();
    await expect(row(page, 'Buddy Passes')).toHaveCount(0);
  });

  test('learns from the search that a passenger of a listing was left without a name', async ({ page }) => {
    await page.goto('/flights/search/listing');
    await row(page, 'Other Passengers').click();
    await button(page, 'Other Passengers: add').click();
    await button(page, 'Cancel').click();
    await button(page, 'Search Flights').click();
    await expect(page.getByRole('alert').getByText('Please complete the details')).toBeVisible();
  });

  test('lists others by name where the API tells no more than it must', async ({ page, sandbox }) => {
    const flight = { modifyEmployeeNumber: {}, modifyName: {}, modifyHireDate: {} };
    const searchOption = { travelReasonOptions: [{ key: 'SAFAM' }], calendarBookingWindows: null };
    const body = { config: { flight, searchOption, numberOfPassengers: 2 } };
    sandbox.nextAnswer('GET /flights/listing/searches/new.json', { body });
    await page.goto('/flights/search/listing');
    await row(page, 'Other Passengers').click();
    await button(page, 'Other Passengers: add').click();
    await expect(textbox(page, 'First Name')).toBeVisible();
  });

  test('goes on without a network in each dialogue', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    await checkbox(page, 'Inês Moreau').click();
    await loseNetwork(page);
    await row(page, 'Eligible Travelers').click();
    await checkbox(page, 'Theo').click();
    await button(page, 'Select Passengers').click();
    await row(page, 'Buddy Passes').click();
    await button(page, 'Buddy History').click();
    await checkbox(page, 'Tomasz').click();
    // That of the dialogue, not of the notice about the network.
    await page.locator('orvo-buddy-history').getByRole('button', { name: 'Close' }).click();
    await button(page, 'Select Passengers').click();
    await row(page, 'Program Details').click();
    await page.getByRole('radio', { name: 'Employee Sales' }).click();
    await button(page, 'Select Program').click();
    await expect(page.locator('flight-search .count')).toHaveText(['1', '1', '1']);
    await expect(checkbox(page, 'Inês Moreau')).toBeChecked();
  });
});

test.describe('on a small phone in Russian', () => {
  test.use({ member: 'ordinary', ...smallPhoneInRussian });

  test('the dialogues about travelers have room', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    for (const name of ['Льготные пассажиры', 'Buddy Passes', 'Сведения о программах']) {
      await row(page, name).click();
      const dialogue = page.locator('ion-modal');
      await expect(dialogue.locator('ion-footer ion-button')).toBeVisible();
      if (name === 'Buddy Passes') await dialogue.getByRole('button', { name: /добавить/ }).click();
      await expectToFit(page, dialogue);
      await pressBack(page);
      await expect(dialogue).toHaveCount(0);
    }
  });
});

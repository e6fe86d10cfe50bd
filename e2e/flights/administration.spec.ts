import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, checkbox, goBack, onePageShows, pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

test.use({ member: 'administersBusiness' });

const employees = '/flights/cobus-admin';
const authorization = /\/flights\/cobus-admin\/search/;

async function pickEmployee(page: Page, number: string): Promise<void> {
  await page.getByLabel('Employee Number').fill(number);
  await button(page, 'Select').click();
}

test('reasons and authorizations that fail can be asked for again', async ({ page, sandbox }) => {
  sandbox.nextAnswer('GET */reasons-for-travel', { status: 500 });
  await page.goto(employees);
  await expect(page.getByRole('alert')).toContainText('The reasons for travel could not be loaded.');
  await button(page, 'Try Again').click();
  await expect(page.getByLabel('Reason for Travel')).toHaveValue('PSCB');

  sandbox.nextAnswer('GET */admin/authorization', { status: 500 });
  await pickEmployee(page, '1018');
  await answerAlert(page, 'Oops!', 'Ok');
  await button(page, 'Select').click();
  await expect(page).toHaveURL(authorization);

  await page.reload();
  await expect(page).toHaveURL(employees);
  await expect(page.getByLabel('Employee Number')).toBeVisible();
});

test.describe('who sends nobody but themselves', () => {
  test.use({ member: 'administersSelf' });

  const open = async (page: Page) => {
    await page.getByRole('link', { name: 'Cobus Admin' }).click();
    await expect(page).toHaveURL(authorization);
    await onePageShows(page);
  };

  test('gets to the authorization at once, and back to the menu', async ({ page, sandbox }) => {
    await page.goto('/flights');
    for (const back of [goBack, pressBack, () => page.goBack()]) {
      await open(page);
      await expect(checkbox(page, 'Ruben Falk')).toBeVisible();
      await back(page);
      await expect(page).toHaveURL('/flights');
    }

    sandbox.nextAnswer('GET */admin/employee', { status: 500 });
    await page.getByRole('link', { name: 'Cobus Admin' }).click();
    await answerAlert(page, 'Please, try again later.', 'Ok');
    await expect(page).toHaveURL('/flights');
  });
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('all of it fits, also with letters twice as large, and goes by the keyboard', async ({ page }) => {
    await page.goto(employees);
    const number = page.getByLabel('Табельный номер');
    await expect(number).toBeVisible();
    // It keeps the keyboard until it has gone.
    await expect(page.locator('ion-loading')).toHaveCount(0);
    await number.press('Enter');
    await expect(page.getByRole('alert')).toBeVisible();
    await expectToFit(page);
    await number.fill('1018');
    await number.press('Enter');
    await expect(page).toHaveURL(authorization);
    await button(page, 'Поиск').press('Enter');
    await expect(page.getByRole('alert')).toHaveCount(3);
    await expectToFit(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});

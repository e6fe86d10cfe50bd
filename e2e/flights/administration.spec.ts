import { button } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'administersBusiness' });

test('an administrator gets to the authorization of an employee', async ({ page }) => {
  await page.goto('/flights/cobus-admin');
  await page.getByLabel('Employee Number').fill('1018');
  await button(page, 'Select').click();
  await expect(page).toHaveURL(/\/flights\/cobus-admin\/search/);
});

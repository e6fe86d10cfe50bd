/*
 * Browser tests of the forms for personal details in the gallery build: the guests of a booking,
 * one phone number, and a member's own profile. They fill in and submit, then compare the answer
 * shown in the gallery's status or the account that the sandbox holds. Where a test needs a
 * different account, it changes the record before opening the page, so that the form starts from
 * it.
 */
import type { Page } from '@playwright/test';
import { textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ build: '.generated/gallery' });

const open = async (page: Page, host: string) => {
  await page.getByRole('button', { name: host, exact: true }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
};
const answer = (page: Page) => page.locator('orvo-gallery-people').getByRole('status');

test('two guests: the one without a last name is asked for it, then both come in order', async ({ page }) => {
  // So low that the second guest lies below the edge.
  await page.setViewportSize({ width: 390, height: 480 });
  await page.goto('/');
  await open(page, 'Two guests');
  // all() does not wait for elements; it can be used here because open() has already seen the
  // dialogue. The forms come in document order.
  const [first, second] = await page.locator('orvo-personal-details-form').all();
  const lastName = second.getByRole('textbox', { name: 'Last Name' });
  await first.getByRole('textbox', { name: 'First Name' }).fill('Ana Maria');

  await page.getByRole('button', { name: 'Update Guests' }).click();
  // The failed submission has to move the focus to the missing field and scroll it into view, as
  // the low window hides the second guest.
  await expect(lastName).toBeFocused();
  await expect(lastName).toBeInViewport();
  await expect(second.getByRole('alert')).toHaveText(/Last Name\s*Please fill out this field/);
  await expect(first.getByRole('alert')).toHaveCount(0);
  await expect(first.getByRole('textbox', { name: 'First Name' })).toHaveValue('Ana Maria');

  await lastName.fill('Moreau');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const guests = JSON.parse((await answer(page).textContent()) ?? '');
  // The array must have exactly these two guests in this order, while each guest may have further
  // properties. The phone comes out in parts: area 617 and number 5550101.
  expect(guests).toMatchObject([
    {
      firstName: 'Ana Maria',
      lastName: 'Moreau',
      personalEmail: 'ines.moreau@norvane.example',
      countryCode: '1',
      homePhone: { country: '1', country_alpha: 'US', area: '617', number: '5550101' },
    },
    { firstName: 'Rui', lastName: 'Moreau', personalEmail: '' },
  ]);
});

test('a phone number lands whole when it is pasted, and is mended where the caret stands', async ({
  page,
}) => {
  await page.goto('/');
  await open(page, 'One guest');
  const phone = page.locator('ion-modal').getByRole('textbox', { name: 'Phone Number' });
  await phone.selectText();
  // insertText puts in the whole text at once without key presses, as pasting does. The selection
  // before it makes the new number replace the old one.
  await page.keyboard.insertText('+49 1512 3456789');
  // The country code leaves the field, and the number gets the leading 0 with which it is dialled
  // inside Germany.
  await expect(phone).toHaveValue('01512 3456789');

  await phone.selectText();
  await page.keyboard.insertText('+1 617 55 0101');
  // The pasted number has nine digits, 617550101, and the caret goes back before the last four.
  // There 5 makes 6175550101, Backspace takes it out again, and 6 makes 6175560101. If the caret
  // jumped to the end while the field is rewritten, Backspace would remove the final 1 instead.
  for (let digits = 0; digits < 4; digits++) await page.keyboard.press('ArrowLeft');
  for (const key of ['5', 'Backspace', '6']) await page.keyboard.press(key);
  await expect(phone).toHaveValue('(617) 556-0101');
});

test('the step of a checkout names its guest, and leads to the details', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Inês Moreau' }).click();
  await page.getByRole('button', { name: 'Update Guests' }).click();
  await expect(answer(page)).toContainText('"firstName": "Ines"');
});

test('in large type a date and a phone number can be read whole', async ({ page }) => {
  await page.goto('/?lang=ru');
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  await open(page, 'Personal information');
  for (const name of ['Дата рождения', 'Номер телефона']) {
    const field = page.locator('ion-modal').getByLabel(name, { exact: true }).first();
    // An empty field would fit at any size, so it must have a value before it is measured.
    await expect(field).not.toHaveValue('');
    // scrollWidth exceeds clientWidth by whatever is cut off, so 0 means that the whole value can
    // be seen. The label is passed along to tell which field failed.
    expect(await field.evaluate((input) => input.scrollWidth - input.clientWidth), name).toBe(0);
  }
});

test('a mistake in the middle of a row comes into view', async ({ page, sandbox }) => {
  // The missing state is what stops the update below, and the focus has to land on it.
  sandbox.world.account.members.sample.ordinary.record.account.state = '';
  await page.goto('/');
  await open(page, 'Personal information');
  await page.getByRole('button', { name: 'Update', exact: true }).click();
  await expect(page.getByRole('combobox', { name: 'State', exact: true })).toBeFocused();
  await expect(page.locator('ion-modal').getByRole('alert')).toBeInViewport();
});

test('Inês saves her profile as it is, and her account is what it was', async ({ page, sandbox }) => {
  const { account } = sandbox.world.account.members.sample.ordinary.record;
  // The sandbox changes the record itself, so without a copy the account would be compared with
  // itself.
  const before = structuredClone(account);
  await page.goto('/');
  await open(page, 'Personal information');
  await expect(textbox(page, 'First Name')).toHaveValue('Inês');
  await page.getByRole('button', { name: 'Update', exact: true }).click();
  await expect(answer(page)).toContainText('Update User Success');
  // Saving may add or set this one property; a name, date or phone rewritten on its way through
  // the form would show up here.
  expect(account).toEqual({ ...before, deleted: 'false' });
});

test("a partner airline's member changes the hire date, and nothing else of the employment", async ({
  page,
  sandbox,
}) => {
  const { account } = sandbox.world.account.members.sample.partner.record;
  // The profile must be complete enough to be saved: an empty state, for one, stops the update, as
  // the test above shows.
  Object.assign(account, { gender: 'F', birthDate: '1988-03-14', state: 'MA' });
  await page.goto('/?member=mr/2001');
  await open(page, 'Personal information');
  const employment = page.locator('employment-information');
  await expect(employment.getByRole('textbox', { name: 'Job Title' })).not.toBeEditable();
  await employment.getByRole('combobox', { name: 'Hire Date' }).click();
  // Only the year is chosen, so the month and day expected below, 05-02, are those at which the
  // picker already stood.
  for (const part of ['2015', 'Done']) await page.getByRole('button', { name: part, exact: true }).click();
  await page.getByRole('button', { name: 'Update', exact: true }).click();
  await expect(answer(page)).toContainText('Update User Success');
  expect(account.hireDate).toMatch(/^2015-05-02/);
  expect(account.jobTitleDesc).toBe('Purser');
});

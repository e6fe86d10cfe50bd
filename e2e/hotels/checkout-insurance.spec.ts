/*
 * Adds travel insurance at the hotel checkout without a mouse, and follows the price from the
 * offer to the mail about the booking. Each key acts on whatever has the focus, so the focus is
 * checked wherever a dialogue opens or closes, before more keys are pressed. A second part checks
 * the traveler form on a small phone.
 */
import { expectToFit } from '../barriers.ts';
import { textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelCheckout } from './steps.ts';

test.use({ member: 'ordinary' });

test('who has only a keyboard insures two travelers, removes one, and books', async ({ page, sandbox }) => {
  const { keyboard } = page;
  const press = async (...keys: string[]) => {
    for (const key of keys) await keyboard.press(key);
  };
  await page.goto(hotelCheckout('Hotel Ribeira Nova'));
  const offer = page.getByRole('checkbox', { name: 'Add travel protection for $25 per person.' });
  const more = page.getByRole('button', { name: 'Add More Travelers' });
  const list = page.locator('orvo-travelers-list');
  const summary = page.locator('hotel-checkout-summary');
  const slide = page.getByRole('slider', { name: 'Slide to book' });

  // Who leaves the form has added nobody.
  await offer.press('Space');
  await expect(textbox(page, 'First Name')).toBeFocused();
  await press('Escape');
  await expect(offer).toBeFocused();
  await expect(offer).not.toBeChecked();
  await expect(summary).toContainText('$347.00');

  // The first traveler comes in through the offer itself, the second through the button that
  // appears after it.
  for (const [opener, firstName] of [
    [offer, 'Inês'],
    [more, 'Rui'],
  ] as const) {
    await opener.press('Space');
    await expect(textbox(page, 'First Name')).toBeFocused();
    await keyboard.type(firstName);
    await press('Tab');
    await keyboard.type('Moreau');
    await press('Tab', 'Enter');
    await expect(page.getByRole('dialog', { name: 'Date of birth' })).toBeFocused();
    // To the years, the first of them, and on to "Done".
    await press('Tab', 'Tab', 'Tab', 'Home', 'Tab', 'Tab', 'Enter');
    const birthDate = page.getByRole('combobox', { name: 'Date of birth' });
    await expect(birthDate).toHaveValue('Jan 01, 1910');
    // The focus has to return to the field, or the Tab that follows would not lead to the e-mail
    // address.
    await expect(birthDate).toBeFocused();
    await press('Tab');
    await keyboard.type(`${firstName === 'Rui' ? 'rui' : 'ines'}@norvane.example`);
    await press('Enter');
    await expect(list).toContainText(`${firstName} Moreau`);
  }
  // Two travelers at 24.50 make 49.00, and 347.00 + 49.00 = 396.00. With one removed it is 347.00
  // + 24.50 = 371.50.
  await expect(list).toContainText('$49.00');
  await expect(summary).toContainText('$396.00');
  await page.getByRole('button', { name: 'Remove Rui Moreau' }).press('Enter');
  await expect(summary).toContainText('$371.50');
  // The button that was pressed has vanished with its traveler, so the focus needs another place
  // to go.
  await expect(offer).toBeFocused();

  // End stops short at 80, so this key alone books nothing; one more step to the right does.
  await slide.press('End');
  await expect(slide).toHaveAttribute('aria-valuenow', '80');
  await press('ArrowRight');
  await expect(page).toHaveURL(/hotels\/itinerary/);
  const mail = sandbox.outbox.at(-1);
  expect(mail?.text).toContain('Charged today: 371.50 USD');
  expect(mail?.text).toContain('Insurance: 24.50 USD');
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('the form for an insured traveler fits with its mistakes', async ({ page }) => {
    await page.goto(hotelCheckout('Hotel Ribeira Nova'));
    await page.getByRole('checkbox', { name: 'Добавить страховку' }).click();
    const form = page.locator('orvo-traveler-form');
    await form.getByRole('button', { name: 'Добавить путешественника' }).click();
    // One complaint for each empty field: first name, last name, date of birth and e-mail.
    await expect(form.getByRole('alert')).toHaveCount(4);
    await expectToFit(page, form);
  });
});

/*
 * Browser tests of the address in the card form: suggestions while typing, picking one by tap or
 * keyboard, and the list of states that follows the country. Each test starts with the form that
 * the gallery's Car button opens. Where the whole address matters, the card is submitted and the
 * value handed over is compared.
 */
import type { Page } from '@playwright/test';
import { barriers } from '../barriers.ts';
import { button, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

// The address is part of the card form, which is opened from the gallery.
test.use({ build: '.generated/gallery' });

const street = (page: Page) => page.getByRole('combobox', { name: 'Street Address' });
/**
 * The entries of the State and Country lists are options too; the icon tells suggestions apart
 * from them.
 */
const suggestions = (page: Page) => page.getByRole('option').filter({ has: page.locator('ion-icon') });
const list = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await button(page, 'Car').click();
});

/** What the card form gives to the page that opened it. */
async function submit(page: Page) {
  await textbox(page, 'Card Number').fill('4111111111111111');
  await textbox(page, 'Expiration').fill('1239');
  await textbox(page, 'CVV').fill('123');
  await button(page, 'Update Payment Method').click();
  const answer = page.locator('orvo-gallery-cards').getByRole('status');
  // Reading the text does not wait, so the answer has to be there before it is parsed.
  await expect(answer).toContainText('"value"');
  return JSON.parse(await answer.innerText()).value;
}

for (const [road, failing] of [
  ['the API', []],
  ['the other service', ['/api/v1/autocomplete', '/api/v1/place/details*']],
] as const) {
  test(`a tap on a suggestion of ${road} fills the whole address`, async ({ page, sandbox }) => {
    // Typing may ask more than once, so the failure must last for the whole test.
    for (const path of failing) sandbox.nextAnswer(path, { status: 500, times: Infinity });
    await street(page).pressSequentially('12 Har');
    await suggestions(page).filter({ hasText: 'Boston, MA' }).first().tap();
    await expect(list(page, 'State')).toHaveValue('MA');
    await expect(suggestions(page)).toHaveCount(0);
    expect(await submit(page)).toMatchObject({
      street: '12 Harbor Street',
      city: 'Boston',
      zipCode: '02110',
      state: 'MA',
      country: 'US',
    });
  });
}

test('by keyboard a suggestion is picked with the arrows, and Escape closes only the list', async ({
  page,
}) => {
  // What a phone's own keyboard leaves.
  await page.setViewportSize({ width: 390, height: 400 });
  await street(page).pressSequentially('12 Har');
  await expect(suggestions(page)).toHaveCount(4);
  await expect(suggestions(page).last()).toBeInViewport();
  await page.keyboard.press('Escape');
  await expect(suggestions(page)).toHaveCount(0);
  // The focus is still in the field after Escape: the letter makes it '12 Hart', which opens the
  // list again with one match out of the four.
  await page.keyboard.type('t');
  await expect(suggestions(page)).toHaveText(['12 Hartwell Avenue, Boston, MA, United States']);
  await page.keyboard.press('ArrowDown');
  expect(await barriers(page)).toEqual([]);
  await page.keyboard.press('Enter');
  await expect(street(page)).toHaveValue('12 Hartwell Avenue');
  await expect(street(page)).toBeFocused();
});

test('the states are those of the country that was chosen last', async ({ page, sandbox }) => {
  await street(page).pressSequentially('12 Har');
  await suggestions(page).filter({ hasText: 'Boston, MA' }).first().tap();
  await expect(list(page, 'State')).toHaveValue('MA');

  await list(page, 'Country').selectOption('Hong Kong');
  await expect(list(page, 'State')).toHaveCount(0);

  // Brazil has a state of the same code.
  await list(page, 'Country').selectOption('Brazil');
  // These states must have arrived first; an empty value before that would prove nothing about the
  // shared code MA.
  await expect(list(page, 'State').getByText('Maranhão')).toBeAttached();
  await expect(list(page, 'State')).toHaveValue('');

  // A late answer for one country must not replace the states of the country chosen after it.
  sandbox.nextAnswer('/api/v1/states.json', { delay: 1000 });
  await list(page, 'Country').selectOption('Canada');
  await list(page, 'Country').selectOption('United States');
  // Nobody picks the state again: MA has to come back with the United States, although the field
  // was empty under Brazil.
  await expect(list(page, 'State')).toHaveValue('MA');
  expect(await submit(page)).toMatchObject({ country: 'US', state: 'MA' });
});

/*
 * Exercises the card form through the gallery's buttons: typing, pasting, refusals, lost requests,
 * a cancelled verification and a replaced date. The helpers fill the form in parts, so that a test
 * can repeat just the part that was emptied. Outcomes are read in two places: `answer` takes what
 * the form handed back to the page, and `stored` takes the cards that the sandbox holds for a
 * member.
 */
import type { Locator, Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, enterCode } from '../steps.ts';
import { expect, test } from '../test.ts';

// The gallery opens the card form as the pages do.
test.use({ build: '.generated/gallery' });

const CARDS = '/profile/payment_methods.json';
/**
 * Some fields are text boxes and others are combo boxes, so both roles are tried within the form.
 * The names must match exactly.
 */
const field = (page: Page, name: string) => {
  const form = page.locator('#payment-form');
  return form
    .getByRole('textbox', { name, exact: true })
    .or(form.getByRole('combobox', { name, exact: true }));
};
const submit = (page: Page) => page.locator('#payment-form ion-footer ion-button');
const result = (page: Page) => page.locator('orvo-gallery-cards').getByRole('status');
const stored = (sandbox: Sandbox, member: 'ordinary' | 'notEnrolled') =>
  sandbox.world.payments.cards.of(sandbox.world.account.members.sample[member]);

/** What the page pays with, once the form has closed. */
async function answer(page: Page) {
  // The result is JSON text on the page; waiting for its `payment` key avoids parsing before the
  // form has answered.
  await expect(result(page)).toContainText('"payment"');
  return JSON.parse(await result(page).innerText());
}

async function typeName(page: Page): Promise<void> {
  await field(page, 'First Name').fill('Noah');
  await field(page, 'Last Name').fill('Lindqvist');
}

async function typeCard(page: Page, number: string, code = '123'): Promise<void> {
  // From one field to the next the form goes by itself.
  await field(page, 'Card Number').click();
  // One run of keys fills three fields: `4111111111111111`, `1239` and `123` arrive as the number,
  // 12/39 and the CVV. It works only while each full field passes the focus on.
  await page.keyboard.type(`${number}1239${code}`);
}

async function typeAddress(page: Page): Promise<void> {
  await field(page, 'Street Address').fill('4 Quay Road');
  await field(page, 'City').fill('Boston');
  await field(page, 'Zip Code').fill('02110');
  // Chosen by its label, though the field's value is then `MA`, as the checks below expect.
  await field(page, 'State').selectOption('Massachusetts');
}

async function expectFields(page: Page, fields: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(fields)) {
    // The name is passed as the message, so that a failure tells which field differs.
    await expect(field(page, name), name).toHaveValue(value);
  }
}

test('a new card is refused, lost on its way, and stored once', async ({ page, sandbox }) => {
  // Without 2-Step Security.
  sandbox.world.account.members.sample.notEnrolled.featureNames = [];
  await page.goto('/?member=nv/1002');
  await button(page, 'Profile: add a card').click();
  await typeName(page);
  // The last digit spoils the Luhn checksum: the sum is 31, where a valid number gives a multiple
  // of ten, such as 30 for the one ending in 1.
  await typeCard(page, '4111111111111112');
  await typeAddress(page);
  const rest = {
    'First Name': 'Noah',
    'Last Name': 'Lindqvist',
    'Street Address': '4 Quay Road',
    'Zip Code': '02110',
    State: 'MA',
  };

  await submit(page).click();
  await answerAlert(page, 'Please enter valid Credit Card');
  // A refusal empties the three card fields and keeps name and address, so only the card is typed
  // again.
  await expectFields(page, { ...rest, 'Card Number': '', Expiration: '', CVV: '' });

  await typeCard(page, '4111111111111111');
  const card = { 'Card Number': '4111 1111 1111 1111', Expiration: '12/39', CVV: '123' };
  sandbox.nextAnswer(`POST ${CARDS}`, { unreachable: true });
  await submit(page).click();
  await answerAlert(page, '');
  // A lost request is no refusal: here the card fields have to survive as well.
  await expectFields(page, { ...rest, ...card });

  // Starts watching before the submit, because the disabled button exists only while the request
  // is pending. The sandbox holds its answer until this promise is settled, so the Enter key
  // surely falls into that time.
  const after = expect(button(page, 'Loading'))
    .toBeDisabled()
    .then(() => page.keyboard.press('Enter'));
  sandbox.nextAnswer(`POST ${CARDS}`, { after });
  const requests = () => sandbox.requests.filter(({ method, path }) => method === 'POST' && path === CARDS);
  // The refused and the lost tries may have been counted already, so only the increase matters.
  const before = requests().length;
  // With the Enter key this makes three attempts to submit, of which just one may become a
  // request.
  await submit(page).dblclick();
  await after;
  expect((await answer(page)).value).toMatchObject({ cardType: 'visa', saveCard: false, isBusiness: false });
  expect(requests()).toHaveLength(before + 1);
  // The store keeps the last four digits, and 12/39 has become `2039-12`.
  expect(stored(sandbox, 'notEnrolled')).toMatchObject([{ card_number: '1111', expiration_date: '2039-12' }]);

  await button(page, 'Profile: add a card').click();
  await typeName(page);
  await typeCard(page, '4111111111111111');
  await typeAddress(page);
  await submit(page).click();
  await answerAlert(page, 'already been added');
  // The same number again adds nothing: the list still has its one card.
  expect(stored(sandbox, 'notEnrolled')).toHaveLength(1);
});

test('a cancelled verification loses nothing', async ({ page, sandbox }) => {
  await page.goto('/');
  await button(page, 'Profile: add a card').click();
  await typeName(page);
  await typeCard(page, '378282246310005', '1234');
  await typeAddress(page);
  await page.getByText('Is Corporate Card?').click();

  // Enter in a text field submits the form just as its button does.
  await field(page, 'City').press('Enter');
  const security = page.getByRole('dialog', { name: '2-Step Security' });
  await expect(security).toBeVisible();
  // The verification lies over the form and both have such a button; the last one belongs to the
  // verification.
  await button(page, 'Close').last().click();
  await answerAlert(page, '', 'Okay');
  await expectFields(page, { 'Card Number': '3782 822463 10005', Expiration: '12/39', CVV: '1234' });

  await submit(page).click();
  await expect(security).toBeVisible();
  await button(page, 'Email').click();
  await enterCode(page, sandbox);
  await answer(page);
  // The corporate tick was set before the cancelled verification, so `is_business` shows that it
  // survived too.
  expect(stored(sandbox, 'ordinary').at(-1)).toMatchObject({ card_number: '0005', is_business: '1' });
});

test('an expired card gets another date and keeps its token', async ({ page, sandbox }) => {
  await page.goto('/');
  const [, expired] = stored(sandbox, 'ordinary');
  // Copied out now, because `expired` is the sandbox's own record: its date is read again at the
  // end, after the update has changed it in place.
  const { token, card_number } = expired;
  await button(page, 'Hotel: expired card').click();

  // The form begins with what it lacks.
  await expect(field(page, 'Expiration')).toBeFocused();
  // The API may refuse it first.
  sandbox.nextAnswer('PUT /profile/payment_methods/token.json', { status: 422 });
  await page.keyboard.type('1238');
  await submit(page).click();
  await answerAlert(page, 'told to refuse');
  // Only the refused date is emptied, and the address on file stays.
  await expectFields(page, { Expiration: '', 'Street Address': '12 Harbor Street' });

  await field(page, 'Expiration').pressSequentially('1239');
  await submit(page).click();
  const { value, payment } = await answer(page);
  // The card is handed on by its token, with the stored digits as `originalNumber`; its full
  // number is not needed.
  expect(value).toMatchObject({
    cardNumber: token,
    cardType: 'mc',
    originalNumber: card_number,
    saveCard: false,
  });
  expect(payment).toMatchObject({ cardNumber: token, isWorldpayToken: true, expiration: '12/39' });
  // Still three cards: the new date went into the existing one and no copy was added.
  expect(stored(sandbox, 'ordinary')).toHaveLength(3);
  expect(expired).toMatchObject({ token, card_number, expiration_date: '2039-12' });
});

test('whoever leaves a half-typed card leaves the payment as it was', async ({ page }) => {
  await page.goto('/');
  const opener = button(page, 'Flight');
  await opener.click();
  await typeName(page);
  await typeCard(page, '5555555555554444');
  await typeAddress(page);
  await submit(page).click();
  const { payment } = await answer(page);
  expect(payment).toMatchObject({ firstName: 'Noah', cardType: 'mc', address: { state: 'MA' } });

  await opener.click();
  // The form opens again with the card typed before, but the CVV has to be entered anew.
  await expectFields(page, { 'First Name': 'Noah', 'Card Number': '5555 5555 5555 4444', CVV: '' });
  await field(page, 'First Name').fill('Ines');
  await field(page, 'Card Number').fill('4111 11');
  await field(page, 'Street Address').fill('Elsewhere');
  await button(page, 'Close').click();
  // The edits to name, number and street are dropped, and the payment equals the one from before
  // they were made.
  expect(await answer(page)).toEqual({ value: 'nothing came back', payment });
});

test('a card is right at the first try, however it gets into the form', async ({ page, context }) => {
  // The paste below goes through the real clipboard, which the browser guards with these
  // permissions.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/');
  await button(page, 'Flight').click();
  await typeName(page);
  await typeAddress(page);

  const paste = async (field: Locator, text: string) => {
    await page.evaluate((copied) => navigator.clipboard.writeText(copied), text);
    await field.focus();
    await page.keyboard.press('ControlOrMeta+V');
  };
  const number = field(page, 'Card Number');
  await paste(number, '4111-1111-2111-1111');
  await expect(number).toHaveValue('4111 1111 2111 1111');
  // A digit is mended where it stands.
  await number.focus();
  await number.press('Home');
  // Eleven steps from the start pass `4111 1111 2`, spaces included, so Backspace removes the 2
  // and the 1 takes its place.
  for (let steps = 0; steps < 11; steps++) await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('1');
  await expect(number).toHaveValue('4111 1111 1111 1111');
  // A full number normally sends the focus on to the next field; after a correction in the middle
  // it has to stay.
  await expect(number).toBeFocused();

  // A phone fills in whole fields.
  await field(page, 'Expiration').fill('07/2039');
  await field(page, 'CVV').fill('123');
  await page.keyboard.press('Enter');
  expect((await answer(page)).payment).toMatchObject({
    cardNumber: '4111 1111 1111 1111',
    cardType: 'visa',
    expiration: '07/39',
    ccv: '123',
  });
});

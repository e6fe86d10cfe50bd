/*
 * Drives the settings page in a browser against the sandbox API, for several kinds of member. A
 * test arranges failures with nextAnswer before the action that meets them, acts through the
 * helpers, and then reads the result from the page, from the sandbox's own records, or from a
 * second browser context that stands for another device. Details that are sent go through
 * changeDetails, which includes the code by text message; choices from a popover go through
 * choose.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, enterCode, logIn, openLogin, signOut, textbox } from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { giveCode, isSaved, openElsewhere } from './steps.ts';

/**
 * The button's label carries the current value, as in "Currency, USD", so finding it also proves
 * that the choice starts from the expected value. The wait at the end keeps a popover that is
 * still closing from covering whatever the caller presses next.
 */
async function choose(page: Page, name: string, from: string, to: string): Promise<void> {
  await page.getByRole('button', { name: `${name}, ${from}` }).press('Enter');
  await page.getByRole('radio', { name: to }).press('Enter');
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

/** Changes all that can be typed or chosen, and sends it. */
async function changeDetails(page: Page, sandbox: Sandbox, texts: Record<string, string>): Promise<void> {
  await page.getByText('Edit Profile').click();
  // The match is exact because getByLabel otherwise accepts a part of a label, and a short name
  // such as Email could then fit several fields.
  for (const [name, text] of Object.entries(texts)) await page.getByLabel(name, { exact: true }).fill(text);
  await page.getByRole('combobox', { name: 'Gender' }).selectOption('Undisclosed');
  await page.getByRole('combobox', { name: 'Country of residence' }).selectOption('Portugal');
  await button(page, 'Update').click();
  // Callers must make a change for which a code is demanded: giveCode waits for the Text button,
  // and fails if the dialog does not come.
  await giveCode(page, sandbox);
  await isSaved(page);
}

test.describe('a member', () => {
  test.use({ member: 'ordinary' });

  test('finds everything changed after a login elsewhere', async ({ page, sandbox, browser }) => {
    // The keys are the English labels of the fields. The same record fills the form here and is
    // compared with the form on the other device, so the values are written as the form shows
    // them.
    const texts = {
      'Middle Name': 'Clara',
      Email: 'ines@post.example',
      'Known Traveler Number': 'TT12345',
      'Frequent Traveler Number': 'NV 991',
      'Phone Number': '(617) 555-0199',
      'Street Address': '27 Harbour Street',
      'Apt / Unit': '4 B',
      'Zip Code': '02111',
    };
    await page.goto('/profile/settings');
    await changeDetails(page, sandbox, texts);
    await choose(page, 'Currency', 'USD', 'EUR');
    await choose(page, 'Language', 'English', 'Français');
    // Waiting for a French text proves that the new language is in use before the test goes on.
    await expect(page.getByText('Modifier le profil')).toBeVisible();
    // No name is given, which works as long as the page has a single switch: Playwright refuses to
    // click when a locator matches several elements.
    await page.getByRole('switch').click();
    await expect(page.locator('html.ion-palette-dark')).toHaveCount(1);

    const other = await openElsewhere(browser, sandbox, 'ordinary');
    await expect(other.getByRole('button', { name: 'Devise, EUR' })).toBeVisible();
    // The second device starts in French, as chosen on the first. It is set back to English
    // because the labels in texts are English.
    await choose(other, 'Langue', 'Français', 'English');
    await other.getByText('Edit Profile').click();
    for (const [name, text] of Object.entries(texts))
      await expect(other.getByLabel(name, { exact: true })).toHaveValue(text);
    // A select is compared by the value of its option and not by its text: "Undisclosed" was
    // chosen above, and "U" is what the field holds.
    await expect(other.getByRole('combobox', { name: 'Gender' })).toHaveValue('U');
    await expect(other.getByRole('combobox', { name: 'Country of residence' })).toHaveValue('PT');
    await other.context().close();
  });

  test('reads that a choice was refused, and sees what holds', async ({ page, sandbox }) => {
    await page.goto('/profile/settings');
    sandbox.nextAnswer('PUT /profile.json', { status: 500 });
    await choose(page, 'Currency', 'USD', 'EUR');
    await answerAlert(page, 'The sandbox was told to refuse this.', 'Ok');
    await expect(page.getByRole('button', { name: 'Currency, USD' })).toBeVisible();
    sandbox.nextAnswer('POST /api/v1/ups_user_preferences', { status: 500 });
    await choose(page, 'Language', 'English', 'Español');
    await answerAlert(page, 'The sandbox was told to refuse this.', 'Ok');
    await expect(page.getByRole('button', { name: 'Language, English' })).toBeVisible();

    // Unlike the refusals above, this change is carried out and just its answer goes missing. The
    // alert comes all the same, but the button must then show EUR, where after the status 500 it
    // went back to USD.
    sandbox.nextAnswer('PUT /profile.json', { lost: true });
    await choose(page, 'Currency', 'USD', 'EUR');
    await answerAlert(page, 'The connection broke before the answer came', 'Ok');
    await expect(page.getByRole('button', { name: 'Currency, EUR' })).toBeVisible();
  });

  test('gives a code for a change also while nobody knows the features', async ({ page, sandbox }) => {
    // The features are never answered, however often they are asked for, so the app has to ask for
    // the code without knowing them.
    sandbox.nextAnswer('GET /api/v2/ffs_user_features', { delay: Infinity, times: Infinity });
    await page.goto('/profile/settings');
    await changeDetails(page, sandbox, { Email: 'ines@post.example' });
  });

  test('asks again for what has not come', async ({ page, sandbox }) => {
    const missing = ['/api/v1/profile/config.json', '/api/v1/currency_config.json'];
    // Two failures each: for the currencies, the first is met while the page loads and the second
    // by the first Try Again, so the second Try Again succeeds. For the profile's configuration,
    // the first tap on Edit Profile still ends in the alert and the next one opens the form.
    for (const path of missing) sandbox.nextAnswer(`GET ${path}`, { status: 500, times: 2 });
    await page.goto('/profile/settings');
    await button(page, 'Currency Try Again').click();
    await answerAlert(page, 'The sandbox was told to refuse this.', 'Ok');
    await button(page, 'Currency Try Again').click();
    await expect(page.getByRole('button', { name: 'Currency, USD' })).toBeVisible();
    await page.getByText('Edit Profile').click();
    await answerAlert(page, 'The sandbox was told to refuse this.', 'Ok');
    await page.getByText('Edit Profile').click();
    await expect(textbox(page, 'Email')).toBeVisible();
  });

  test('signs out when nothing answers any more', async ({ page, sandbox }) => {
    await page.goto('/tabs/profile');
    await expect(page.getByText('Settings', { exact: true })).toBeVisible();
    // From here no request gets an answer, including those the app makes while it starts again
    // after the reload. The sign-out therefore has to work without waiting for the API. The page
    // was loaded once before, so that the member is known to have been logged in.
    sandbox.nextAnswer('*', { delay: Infinity, times: Infinity });
    await page.reload();
    await signOut(page);
    await expect(button(page, 'Log In')).toBeVisible();
  });
});

test('a member without an address sets one after a code to the phone, and reads why one is refused', async ({
  page,
  sandbox,
}) => {
  await openLogin(page);
  await logIn(page, sandbox.members.noEmail);
  // This address belongs to another member, which the API says only after the code has been given.
  await textbox(page, 'Email').fill(sandbox.members.friend.email);
  // A double click must not open the dialog twice: the check for a visible Text button fails if
  // there are two of them.
  await button(page, 'Complete Setup').dblclick();
  await expect(button(page, 'Text')).toBeVisible();
  // This member has no address yet to which a code could be sent, so the phone is the one way
  // offered.
  await expect(button(page, 'Email')).toHaveCount(0);
  await button(page, 'Close').last().click();
  await answerAlert(page, 'Your changes were not saved', 'Okay');

  await button(page, 'Complete Setup').click();
  await button(page, 'Text').click();
  await enterCode(page, sandbox);
  await answerAlert(page, 'is associated with another account', 'Ok');
  // With a free address the setup goes through at once; no second code is entered after the one
  // above.
  await textbox(page, 'Email').fill('nora@post.example');
  await button(page, 'Complete Setup').click();
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
});

test('a change can lead on to the enrolment in 2-Step Security', async ({ context, page, sandbox }) => {
  const { account } = sandbox.world.account.members.sample.notEnrolled.record;
  // The record is completed in the sandbox before the page opens, so the middle name is all that
  // has to be typed.
  Object.assign(account, { birthDate: '1988-04-09', gender: 'M', state: 'MA' });
  await storeSession(context, sandbox, 'notEnrolled');
  // The parameters in the address open the form by themselves, which is why nothing here taps Edit
  // Profile.
  await page.goto('/profile/settings;type=openEditModal;mfaForce=true');
  await textbox(page, 'Middle Name').fill('Elias');
  await button(page, 'Update').click();
  // This save goes through without a code. The code further down belongs to the enrolment.
  await isSaved(page);
  await button(page, 'Enroll in 2-Step Security').click();
  await button(page, 'Email').click();
  await enterCode(page, sandbox);
  await expect(page.getByRole('heading', { name: 'Login & Security' })).toBeVisible();
});

test('partner staff keep what their airline hides', async ({ context, page, sandbox, browser }) => {
  const { account } = sandbox.world.account.members.sample.partner.record;
  // These values are put on the record directly. The update that follows must leave them as they
  // are and not overwrite them with blanks from a form that does not show them.
  const hidden = { homePhone: '351|213|456789', address: 'Rua da Rosa 8', city: 'Lisboa', country: 'PT' };
  Object.assign(account, hidden, { birthDate: '1988-04-09', middleName: 'Zoë' });
  await storeSession(context, sandbox, 'partner');
  await page.goto('/profile/settings');
  await changeDetails(page, sandbox, { 'Known Traveler Number': 'TT12345' });
  // The account is the sandbox's own object, so it shows what was stored without being fetched
  // again.
  expect(account).toMatchObject({ ...hidden, middleName: 'Zoë', knownTravelerNumber: 'TT12345' });

  const other = await openElsewhere(browser, sandbox, 'partner');
  await other.getByText('Edit Profile').click();
  await expect(textbox(other, 'Known Traveler Number')).toHaveValue('TT12345');
  await other.context().close();
});

test.describe('on a small phone in Russian', () => {
  test.use({ ...smallPhoneInRussian, member: 'partner' });

  test('settings and details fit', async ({ page }) => {
    await page.goto('/profile/settings');
    // The fit is measured once a Russian text is there, since measuring earlier could judge
    // another language or an empty page.
    await expect(page.getByText('Выйти')).toBeVisible();
    await expectToFit(page);
    // Doubling the root font size enlarges whatever is sized in rem, much as a phone set to large
    // text would.
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
    await page.getByText('Изменить профиль').click();
    await expect(page.getByRole('heading', { name: 'Личные данные' })).toBeVisible();
    await expectToFit(page);
  });
});

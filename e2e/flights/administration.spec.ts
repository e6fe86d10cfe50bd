/*
 * Follows a business administrator from the number of an employee through the authorization form
 * to the search, and the traveller who books with it. Shared helpers open an authorization and
 * book a round trip; the tests add refusals, lost answers and ways back, and look again at the
 * form, which must keep what was entered. Where it matters how often something was created, the
 * sandbox's own records are counted rather than the page. Members who send only themselves skip
 * the choice of an employee, and the last test repeats the start in Russian on a small phone.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import {
  answerAlert,
  button,
  calendarDay,
  checkbox,
  goBack,
  onePageShows,
  openLink,
  pressBack,
  textbox,
} from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import {
  book,
  fillInAuthorization,
  isBooked,
  noFlights,
  openFlight,
  pickEmployee,
  selectFlight,
} from './steps.ts';

test.use({ member: 'administersBusiness' });

const employees = '/flights/cobus-admin';
/**
 * A pattern, not a string, so that whatever follows the path in the address doesn't matter.
 */
const authorization = /\/flights\/cobus-admin\/search/;
const creation = 'POST */cobus/authorization';
const search = (page: Page) => button(page, 'Search').click();

/** Opens the authorization of an employee whom the company knows. */
async function openAuthorization(page: Page, number: string): Promise<void> {
  // Each call starts from a fresh load of the list of employees, and ends only when the form is
  // the one page on show, so that callers don't touch a page that is sliding away.
  await page.goto(employees);
  await pickEmployee(page, number);
  await expect(page).toHaveURL(authorization);
  await onePageShows(page);
}

async function bookRoundTrip(page: Page, there: string, back: string): Promise<void> {
  await openFlight(page, there);
  await selectFlight(page);
  // The second list must be there before the return flight is looked for. Otherwise the search for
  // it could still run on the flights out.
  await expect(page).toHaveURL(/segments\/2/);
  await openFlight(page, back);
  await selectFlight(page);
  await expect(page).toHaveURL(/\/book/);
  await onePageShows(page);
  await book(page);
  await isBooked(page);
}

test('an administrator sends an employee and a companion, and books for them or lets them book', async ({
  page,
  context,
  sandbox,
}) => {
  await openAuthorization(page, '1018');
  await fillInAuthorization(page, 'Bram Okafor', 20, 25);
  await button(page, 'Other Passengers').click();
  await checkbox(page, 'Ngozi Okafor').click();
  await button(page, 'Select Passengers').click();
  await expect(button(page, 'Other Passengers 1')).toBeVisible();

  const form = page.locator('flight-cobus-admin-search');
  // Taken after everything is filled in, this is the yardstick for each return to the form. Text
  // says nothing about ticked boxes, so expectAsEntered looks at the checkbox by itself.
  const entered = (await form.textContent()) ?? '';
  const expectAsEntered = async () => {
    await expect(page).toHaveURL(authorization);
    await onePageShows(page);
    await expect(form).toHaveText(entered);
    await expect(checkbox(page, 'Bram Okafor')).toBeChecked();
  };
  await search(page);
  await expect(page.getByRole('listitem').first()).toContainText('NV');
  // One way back from results that were found. The other, Update Search, is the way out of a
  // search without flights.
  await goBack(page);
  await expectAsEntered();

  sandbox.nextAnswer('*/selections/new.json', noFlights);
  await search(page);
  await button(page, 'Update Search').click();
  await expectAsEntered();

  await search(page);
  await bookRoundTrip(page, 'NV1284', 'NV1289');

  // Leaving the app first lets the next visit start it afresh, with the session of the other
  // member.
  await page.goto('about:blank');
  await storeSession(context, sandbox, 'onBusiness');
  await page.goto('/flights/cobus-authorizations');
  const waiting = page.getByRole('button', { name: 'LIS - JFK - LIS' });
  // One has waited before.
  await expect(waiting).toHaveCount(3);
  // The second of three that look alike. Once it is booked, two must be left.
  await waiting.nth(1).click();
  for (const day of [20, 25]) await calendarDay(page, day).click();
  await button(page, 'Select Dates').click();
  await bookRoundTrip(page, 'NV1288', 'NV921');
  await page.goto('/flights/cobus-authorizations');
  await expect(waiting).toHaveCount(2);
});

test('the number of an employee leads to an authorization, or to the reason why not', async ({ page }) => {
  await page.goto(employees);
  // An unknown number leaves the administrator on the list, where the next one can be entered at
  // once.
  await pickEmployee(page, '9999');
  await answerAlert(page, 'Employee number not found.');

  await pickEmployee(page, '1008');
  await fillInAuthorization(page, 'Nora', 20);
  await search(page);
  // The refusal comes from the search, not from the choice of the employee: the form opened and
  // could be filled in.
  await expect(page.getByRole('alert')).toHaveText(/Email is missing in the employee's record/);
  await button(page, 'Cancel').click();

  await pickEmployee(page, '1002');
  await fillInAuthorization(page, 'Noah', 20);
  await search(page);
  await expect(page.getByRole('alert')).toHaveText(/Please fill out the faring information section/);
  await button(page, 'Faring Information').click();
  await textbox(page, 'Inner order').fill('A 17');
  await button(page, 'Select').click();
  // Filling in the section takes the alert away before another search is made.
  await expect(page.getByRole('alert')).toHaveCount(0);
  await search(page);
  await expect(page.getByRole('listitem').first()).toContainText('NV');
  await goBack(page);
  await button(page, 'Cancel').click();

  // Nobody has told their name: the e-mail address stands for it. Nothing is left of the employee before.
  await pickEmployee(page, '1029');
  // This waits for the form to be drawn. Looking for no alert straight away would succeed on a
  // page that is still empty.
  await expect(button(page, 'From')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(checkbox(page, '@norvane.example')).not.toBeChecked();
  await fillInAuthorization(page, '@norvane.example', 20);
  await search(page);
  await expect(page.getByRole('listitem').first()).toContainText('NV');
});

test('what is missing, refused or unknown is said, and what was entered stays', async ({ page, sandbox }) => {
  // Counts what the sandbox holds for the member, read anew at each call. What the page shows
  // couldn't tell one creation from two.
  const created = () =>
    sandbox.world.flights.authorizations.of(sandbox.world.account.members.sample.onBusiness).length;
  // The member may have some from the start, so later counts are relative to this.
  const before = created();
  await openAuthorization(page, '1018');
  await search(page);
  // A list of patterns asks for exactly three alerts, in this order.
  await expect(page.getByRole('alert')).toHaveText([
    /Select Passengers/,
    /Airport location is required/,
    /Please fill out the boarding priority section/,
  ]);
  await fillInAuthorization(page, 'Bram Okafor', 20);
  // Both clicks happen in one turn of the page's script, with no wait between them as two
  // Playwright clicks would have. Only one authorization may come of it, as the next count shows.
  await button(page, 'Search').evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });
  await expect(page).toHaveURL(/\/flights\/results/);
  await goBack(page);

  sandbox.nextAnswer(creation, { lost: true });
  await search(page);
  await answerAlert(page, "we can't tell whether this was done");
  // One from the double click and one from the search whose answer was lost: the sandbox created
  // it although the page never heard of it. Hence the message that nobody can tell.
  expect(created()).toBe(before + 2);

  // Nobody says who flies. The authorization is there all the same.
  sandbox.nextAnswer('POST */load_cobus_form_config.json', { body: {} });
  await search(page);
  await answerAlert(page, 'Oops!');
  // Creation succeeded and only the step after it failed, so the count rises again, to 3.
  expect(created()).toBe(before + 3);

  await page.locator('leg-component .pick').last().click();
  await calendarDay(page, -1).click();
  await search(page);
  await answerAlert(page, 'These days are over');
  await expect(page).toHaveURL(authorization);
  await expect(checkbox(page, 'Bram Okafor')).toBeChecked();
  // Still 3: days that are over are refused before anything is created.
  expect(created()).toBe(before + 3);
});

test('reasons and authorizations that fail can be asked for again', async ({ page, sandbox }) => {
  // Only the first request fails. Try Again sends the second, and the field has its value only
  // after that.
  sandbox.nextAnswer('GET */reasons-for-travel', { status: 500 });
  await page.goto(employees);
  await expect(page.getByRole('alert')).toContainText('The reasons for travel could not be loaded.');
  await button(page, 'Try Again').click();
  await expect(page.getByLabel('Reason for Travel')).toHaveValue('PSCB');

  sandbox.nextAnswer('GET */admin/authorization', { status: 500 });
  await pickEmployee(page, '1018');
  await answerAlert(page, 'Oops!');
  // The number is still in its field after the failure, so Select alone is enough.
  await button(page, 'Select').click();
  await expect(page).toHaveURL(authorization);

  // The employee isn't kept over a reload. The address of the form then leads back to the list
  // instead of showing a form for nobody.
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
    // The app's own button, the press of back and the browser's history must all end at the menu.
    // If the skipped list of employees stayed in the history, one of them would stop there.
    for (const back of [goBack, pressBack, () => page.goBack()]) {
      await open(page);
      await expect(checkbox(page, 'Ruben Falk')).toBeVisible();
      await back(page);
      await expect(page).toHaveURL('/flights');
    }

    // Something else has come over the page before the authorization did.
    let tell!: () => void;
    // A promise runs its function at once, so tell is set before this line ends. The compiler
    // can't know that, hence the "!" where it is declared.
    sandbox.nextAnswer('GET */admin/authorization', { after: new Promise<void>((told) => (tell = told)) });
    // Both waits are set up before the click, so neither the request nor its answer can slip by.
    const authorizationAsked = page.waitForRequest(/admin\/authorization/);
    const authorizationCame = page.waitForResponse(/admin\/authorization/);
    await page.getByRole('link', { name: 'Cobus Admin' }).click();
    await authorizationAsked;
    await onePageShows(page);
    await openLink(page, sandbox, '/flights/flight-check-loads');
    await expect(page).toHaveURL(/check-loads/);
    await onePageShows(page);
    // The answer comes only now, with the other page on top. It must not pull the member away from
    // there, and going back must find the form complete.
    tell();
    await authorizationCame;
    await page.goBack();
    await expect(checkbox(page, 'Ruben Falk')).toBeVisible();
    await onePageShows(page);
    await goBack(page);

    // Without the employee there is nothing to open: the alert comes over the menu, and the
    // address stays.
    sandbox.nextAnswer('GET */admin/employee', { status: 500 });
    await page.getByRole('link', { name: 'Cobus Admin' }).click();
    await answerAlert(page, 'Please, try again later.');
    await expect(page).toHaveURL('/flights');
  });
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('all of it fits, also with letters twice as large, and goes by the keyboard', async ({ page }) => {
    await page.goto(employees);
    const number = page.getByLabel('Табельный номер');
    // The loading overlay may still come, and keeps the keyboard until it has gone.
    await expect(async () => {
      // Enter on the empty field should bring an alert. The key may be lost to the overlay, so
      // press and check are repeated together, and the short timeout leaves room for further
      // tries.
      await number.press('Enter');
      await expect(page.getByRole('alert')).toBeVisible({ timeout: 1000 });
    }).toPass();
    await expectToFit(page);
    await number.fill('1018');
    await number.press('Enter');
    await expect(page).toHaveURL(authorization);
    await button(page, 'Поиск').press('Enter');
    await expect(page.getByRole('alert')).toHaveCount(3);
    await expectToFit(page);
    // The alerts are still open, so the fit is measured with the longest content.
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});

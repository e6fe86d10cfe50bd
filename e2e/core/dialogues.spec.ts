/*
 * Drives dialogues, alerts and choice lists as an ordinary member, and checks where the focus
 * goes, what the keyboard reaches, which taps count and how text from the API is shown. Each test
 * opens its own page; those that need a certain answer from the API queue it in the sandbox before
 * the step that asks for it. Two tests listen to Ionic's own events inside the page, so that
 * something happens at a moment that clicks from outside could hardly hit.
 */
import { hotelPage, pickPlace } from '../hotels/steps.ts';
import { button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from '../trips/steps.ts';

test.use({ member: 'ordinary' });

test('the search field keeps the focus when the page under it has come', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.goto('/tabs/home');
  await page.getByRole('button', { name: 'Hotels' }).click();
  await expect(page.getByPlaceholder('Search')).toBeFocused();
  // The focus is checked before and after this wait: a focus that is lost while the search settles
  // would show only in the second check.
  await expect(page.locator('orvo-hotel-search')).toHaveCSS('pointer-events', 'auto');
  await expect(page.getByPlaceholder('Search')).toBeFocused();
});

test('who goes on while a dialogue closes is not taken back to it', async ({ page }) => {
  await page.goto(hotelPage('The Nine Larches'));
  const more = page.getByRole('button', { name: 'Show More Rooms' });
  // The focus moves in a timer that is set as the dialogue announces its dismissal. A dialogue
  // that handed the focus back to the Photos button at its very end would take it from here.
  await more.evaluate((button) =>
    document.addEventListener('ionModalWillDismiss', () => setTimeout(() => button.focus())),
  );
  await page.getByRole('button', { name: 'Photos' }).first().click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(more).toBeFocused();
});

test('the page has the focus when what has opened its dialogue is gone', async ({ page }) => {
  await page.goto('/hotels');
  await pickPlace(page, 'Lisbon');
  await page.getByRole('button', { name: 'Select Dates' }).click();
  await expect(page.getByRole('heading', { name: 'Search Hotels' })).toBeFocused();
});

test('the keyboard reaches all of a dialogue, and nothing under it', async ({ page }) => {
  await page.goto('/flights/search/ticketing');
  await page.getByRole('button', { name: 'Program Details' }).click();
  const close = page.getByRole('button', { name: 'Close', exact: true });
  const select = page.getByRole('button', { name: 'Select Program' });
  await expect(page.getByRole('dialog')).toBeFocused();
  // Close stands at both ends of the list, so the fourth Tab has to wrap round from the last
  // control to the first. Of the radios only one is a stop, as a group takes a single Tab.
  for (const next of [close, page.getByRole('radio').first(), select, close]) {
    await page.keyboard.press('Tab');
    await expect(next).toBeFocused();
  }
});

test('an answer counts, however quickly it is tapped', async ({ page, sandbox }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.goto('/trips/cars');
  await tripCard(page, 'Cancún').click();
  await page.evaluate(() =>
    document.addEventListener('ionAlertWillPresent', ({ target }) =>
      (target as Element).querySelector<HTMLElement>('.alert-button:last-child')?.click(),
    ),
  );
  // The refusal leaves the reservation as it is, so the second round finds the button again.
  // Requests add up over the test: one DELETE after the first round, two after the second.
  sandbox.nextAnswer('DELETE */cancel/*', { status: 422 });
  for (const sent of [1, 2]) {
    await button(page, 'Cancel Reservation').click();
    const requests = () => sandbox.requests.filter(({ method }) => method === 'DELETE');
    await expect.poll(requests).toHaveLength(sent);
    await expect(page.locator('ion-alert, ion-loading')).toHaveCount(0);
  }
});

test('names from the API are words, whatever they hold, and a message keeps its links', async ({
  page,
  sandbox,
}) => {
  // Were this parsed as markup, the tags would vanish from the text, and the filter below, which
  // looks for the name literally, would find no select.
  const name = 'English <img src="x" onerror="console.error(1)"> & <b>more</b>';
  const languages = [
    { code: 'en', name },
    { code: 'fr', name: 'Français' },
  ];
  sandbox.nextAnswer('*/available_languages', { body: languages });
  sandbox.nextAnswer('POST */ups_user_preferences', { status: 422, body: {} });
  await page.goto('/profile/settings');
  await page.locator('ion-select').filter({ hasText: name }).click();
  await page.getByRole('radio', { name: 'Français' }).click();
  const message = page.getByRole('alertdialog');
  await expect(message.getByRole('link', { name: '(+1) 800-555-0142' })).toBeVisible();
  await expect(message).not.toContainText('<');
});

test('a list of choices is as high as the window lets it, and fades where it goes on', async ({ page }) => {
  await page.goto('/flights/flight-check-loads');
  await page.locator('ion-select').click();
  const airlines = page.getByRole('alertdialog').getByRole('radio');
  await expect(airlines).toHaveCount(12);
  await expect(airlines.last()).toBeInViewport({ ratio: 0.9 });
  // A pseudo-element cannot be located, so its opacity is read from the computed style, which is a
  // string.
  const fading = () =>
    page.locator('.alert-radio-group').evaluate((list) => getComputedStyle(list, '::after').opacity);
  expect(await fading()).toBe('0');

  await page.setViewportSize({ width: 390, height: 600 });
  await expect(airlines.nth(6)).toBeInViewport({ ratio: 0.9 });
  await expect.poll(fading).toBe('1');
  await airlines.last().scrollIntoViewIfNeeded();
  await expect.poll(fading).toBe('0');
});

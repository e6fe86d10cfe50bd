/*
 * Takes a member whose cars come from an outside widget through the login, a missing script, a
 * fresh start and a booking. The steps share one page and one session, so each goes on where the
 * one before has stopped.
 */
import { button, logIn } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from '../trips/steps.ts';

const SCRIPT = '/outside/car-widget.js';

test('members of some airlines rent cars in a widget, once, however often they have opened it', async ({
  page,
  sandbox,
}) => {
  const { newAtBelwick } = sandbox.members;
  const book = page.locator('#mli-root button');

  await test.step('the address leads there after the login, too', async () => {
    await page.goto('/cars');
    await page.locator('ion-modal').getByRole('button', { name: 'Log In' }).click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await button(page, 'Log In').click();
    await page.getByRole('button', { name: 'Email or Employee' }).click();
    // Set before the login, since the login itself leads to the page that loads the script.
    sandbox.nextAnswer(SCRIPT, { status: 404 });
    await logIn(page, newAtBelwick);
    await expect(page).toHaveURL('/cars/external');
  });

  await test.step('without its script the page offers another try', async () => {
    await expect(page.getByRole('alert')).toContainText('The search for cars could not be loaded.');
    await button(page, 'Try Again').click();
    await expect(book).toBeVisible();
    await expect(page.getByRole('alert')).toHaveCount(0);
  });

  await test.step('an app that has run before knows at once', async () => {
    await page.goto('/cars');
    await expect(page).toHaveURL('/cars/external');
    await expect(book).toBeVisible();
  });

  await test.step('one press books one car', async () => {
    await page.goto('/trips/cars');
    // Three visits open the widget three times in the same running app. Were anything left over
    // from an earlier visit, the one press below could book more than one car.
    for (let visit = 0; visit < 3; visit++) {
      if (visit) await page.goBack();
      await button(page, 'Search Cars').click();
      await expect(book).toBeVisible();
    }
    await book.click();
    await page.goBack();
    await expect(tripCard(page)).toHaveCount(1);
    await expect(tripCard(page)).toContainText('Miami');
  });
});

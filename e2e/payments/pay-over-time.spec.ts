/*
 * Drives the gallery's button for paying over time through each end its dialogue can have, and
 * reads the printed result from the status element. The second test blocks the provider's script
 * first and then lets it through.
 */
import { expect, test } from '../test.ts';

// `ng run app:gallery` builds it.
test.use({ build: '.generated/gallery' });

test('paying over time ends with a token or with the reason why not', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByText('As low as $39.38 a month')).toBeVisible();
  // Links that leave the app go through it.
  expect(await page.evaluate(() => String(window.open))).toContain('[native code]');
  const answer = page.locator('orvo-gallery-extras').getByRole('status');
  const pay = page.getByRole('button', { name: 'Pay over time' });
  const dialogue = page.getByRole('dialog', { name: 'Pay over time' });
  // The three patterns differ, so a result left over from the round before cannot satisfy the next
  // one.
  for (const [button, result] of [
    ['Approve', /"checkout_token": "\w+"/],
    ['Cancel', /"reason": "canceled"/],
    ['Fail', /"reason": "declined"/],
  ] as const) {
    await pay.click();
    await expect(dialogue).toContainText('$472.50');
    await dialogue.getByRole('button', { name: button }).click();
    await expect(answer).toHaveText(result);
  }

  // The last round ended with "declined", so "canceled" can only come from Escape. Focus has to
  // return to the button that opened the dialogue.
  await pay.press('Enter');
  await expect(dialogue.getByRole('button', { name: 'Approve' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(answer).toHaveText(/"reason": "canceled"/);
  await expect(pay).toBeFocused();
});

test('without the script of the provider the page goes on, and the next try may bring it', async ({
  page,
}) => {
  await page.route('**/outside/affirm.js', (route) => route.abort());
  await page.goto('/');
  const pay = page.getByRole('button', { name: 'Pay over time' });
  await pay.click();
  await expect(page.locator('orvo-gallery-extras').getByRole('status')).toHaveText(/"reason": "unavailable"/);

  // There is no reload here: the same page has to ask for the script again after its first
  // failure.
  await page.unrouteAll();
  await pay.click();
  await expect(page.getByRole('dialog', { name: 'Pay over time' })).toBeVisible();
});

/*
 * Follows a passport number from the form to the API and to the storage of the device, and checks
 * that it turns up nowhere else. The number is first refused by the form, then by the API, then by
 * a missing connection, and then saved although the answer is lost, before a last save succeeds.
 * After that the sandbox becomes unreachable and the page has to show the number from what it
 * kept.
 */
import type { Page } from '@playwright/test';
import { answerAlert, button, held, textbox } from '../steps.ts';
import { stored, unsealed } from '../storage.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'partner' });

const number = (page: Page) => textbox(page, 'Passport Number');

async function openPassport(page: Page): Promise<void> {
  await page.getByText('Passport', { exact: true }).click();
  await expect(number(page)).toBeVisible();
}

/** All that the app tells the console and outside services. */
async function hear(page: Page): Promise<string[]> {
  // The array is returned at once and goes on filling. `hear` has to be called before the first
  // `goto`, since the init script only reaches pages loaded after it.
  const heard: string[] = [];
  page.on('console', (line) => heard.push(line.text()));
  await page.exposeFunction('hear', (event: unknown) => heard.push(JSON.stringify(event)));
  await page.addInitScript(() => {
    const { hear } = window as unknown as { hear: (event: unknown) => void };
    const tell = (...event: unknown[]) => hear(event);
    Object.assign(window, { FB: { AppEvents: { logEvent: tell, logPurchase: tell } } });
  });
  return heard;
}

test('a passport stays in its form until it is saved, and then with the member alone', async ({
  page,
  context,
  sandbox,
}) => {
  const { account } = sandbox.world.account.members.sample.partner.record;
  const heard = await hear(page);
  // The countries are held back until the form is open, so the country of birth has to be chosen
  // correctly even when its options arrive later.
  const { after, bring } = held();
  sandbox.nextAnswer('GET /api/v1/countries.json*', { after, times: Infinity });
  await page.goto('/profile/settings');
  await openPassport(page);
  bring();
  const birth = page.getByRole('combobox', { name: 'Country of Birth' });
  await expect(birth.getByRole('option', { name: 'Brazil' })).toBeAttached();
  await expect(number(page)).toHaveValue('CB482913');
  const update = button(page, 'Update');

  await number(page).fill('XK 771.204');
  await update.click();
  await expect(page.getByRole('alert')).toContainText('can only contain letters, numbers and hyphens');
  await number(page).fill('XK-771204');
  sandbox.nextAnswer('PUT /profile.json', { status: 422, body: { error_description: 'Not now.' } });
  await update.click();
  await answerAlert(page, 'Not now.', 'Ok');
  await context.setOffline(true);
  await update.click();
  await answerAlert(page, 'Internet connection failure', 'Ok');
  await context.setOffline(false);
  // Neither the refusal nor the attempt without a connection may have changed the record.
  expect(account.passportNumber).toBe('CB482913');
  sandbox.nextAnswer('PUT /profile.json', { lost: true });
  await update.click();
  await answerAlert(page, 'The connection broke before the answer came', 'Ok');
  const saves = () => sandbox.requests.filter(({ method }) => method === 'PUT').length;
  // Counted just before the double click, which may add one save and no more.
  const before = saves();
  await update.dblclick();
  await expect(number(page)).toHaveCount(0);
  expect(saves()).toBe(before + 1);
  expect(account).toMatchObject({
    passportNumber: 'XK-771204',
    passportIssuanceDate: '2021-03-14',
    passportCountryBirth: 'BR',
  });

  const kept = async () => JSON.stringify(await unsealed(page));
  await expect.poll(kept).toContain('XK-771204');
  sandbox.nextAnswer('*', { unreachable: true, times: Infinity });
  await page.reload();
  await openPassport(page);
  await expect(number(page)).toHaveValue('XK-771204');
  await expect(birth).toHaveValue('BR');
  // `unsealed` finds the number and the raw storage must not, so it is kept only in sealed form.
  expect(await stored(page)).not.toContain('771204');
  // The opening of the form has to be heard first; otherwise the silence about the number would
  // prove nothing.
  expect(heard.join()).toContain('"Passport"');
  expect(heard.join()).not.toContain('771204');
});

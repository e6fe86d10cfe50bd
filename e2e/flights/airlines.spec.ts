/*
 * Checks how an airline is chosen for a listing or a ticket, and that a message of the airline can
 * be read. For a listing the reason for travel decides which airlines are offered, so the tests
 * delay, refuse or cut off the request for them and look at what the list then shows. An airline
 * without a contract leads to a vote instead of a choice. Tickets use another dialogue, where
 * several airlines can be ticked or a single one taken.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { answerAlert, loseNetwork, onePageShows, openLink } from '../steps.ts';
import { expect, test } from '../test.ts';

const forReason = 'GET /flights/listing/searches/airlines_for_travel_reason';

async function chooseReason(page: Page, name: string): Promise<void> {
  await page.locator('reason-for-travel-component ion-select').click();
  await page.getByRole('radio', { name, exact: true }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  // The alert has to be gone before the next step, or it would catch the tap. Its text tells it
  // from other alerts that may come up after the choice.
  await expect(page.locator('ion-alert', { hasText: 'Reason for Travel' })).toHaveCount(0);
}

const openAirlines = (page: Page) => page.locator('reason-for-travel-component .step').click();
/**
 * Leaves out the airlines that come after a text button among their siblings, and so keeps only
 * those above it.
 */
const listable = (page: Page) => page.locator('transporting-airlines .airline:not(.text-button ~ *)');

test.describe('a listing', () => {
  test.use({ member: 'ordinary' });

  test('is for an airline of its reason, however late its airlines come', async ({ page, sandbox }) => {
    await page.goto('/flights/search/listing');
    sandbox.nextAnswer(forReason, { delay: 3000 });
    await chooseReason(page, 'Leisure');
    // The answer for Leisure comes after 3 seconds, while this one, asked for later, takes 5. The
    // earlier answer therefore arrives in between, and must not be shown under the new reason.
    sandbox.nextAnswer(forReason, { delay: 5000 });
    await chooseReason(page, 'Family Emergency');
    await openAirlines(page);
    await expect(page.getByRole('heading', { name: 'Choose airline for Family Emergency' })).toBeVisible();
    await expect(page.getByLabel('Loading')).toBeVisible();
    // The first that can be tapped.
    await listable(page).first().waitFor();
    const names = (await listable(page).allTextContents()).map((name) => name.trim());
    // Compares the whole list with its order, so a single airline left over from Leisure would
    // show.
    expect(names).toEqual(['Fennick Air', 'Hartlow Air', 'Norvane Air', 'Ulmara Air']);
    await expectToFit(page, page.locator('transporting-airlines'));

    await listable(page).filter({ hasText: 'Ulmara' }).click();
    await answerAlert(page, 'On this airline a listing is not yet a check-in.');
    await expect(page.locator('reason-for-travel-component')).toContainText('Ulmara Air');

    await chooseReason(page, 'Pilot Commuting');
    await answerAlert(page, 'for EXCLUSIVE use by ACTIVE status Pilots and Flight Attendants');
    // The new reason has dropped Ulmara Air, which was chosen for the one before.
    await expect(page.locator('reason-for-travel-component')).toContainText('Select Airline');
  });

  test('stays without a network, and goes on with it', async ({ page }) => {
    await page.goto('/flights/search/listing');
    await chooseReason(page, 'Leisure');
    // The airlines for Leisure must be in first. Then the loss of the network strikes only the
    // request for the next reason.
    await page.waitForLoadState('networkidle');
    await loseNetwork(page);
    await chooseReason(page, 'Moving House');
    const reason = page.locator('reason-for-travel-component');
    await expect(reason.getByRole('alert')).toContainText('The airlines could not be loaded.');
    await page.context().setOffline(false);
    // Opening the list is enough to ask again once the network is back.
    await openAirlines(page);
    await expect(listable(page)).toHaveText(['Norvane Air', 'Okrela Air']);
  });

  test('stays as it is when its reason is refused under another page', async ({ page, sandbox }) => {
    await page.goto('/flights/search/listing');
    // The refusal is held until the hotels page is fully on show, so that it arrives while the
    // listing lies beneath. The wait must begin before openLink brings that page.
    const after = page.waitForURL('/hotels').then(() => onePageShows(page));
    sandbox.nextAnswer(forReason, { after, status: 422, body: { error: 'Not today' } });
    const refusal = page.waitForResponse('**/airlines_for_travel_reason?*');
    await chooseReason(page, 'Leisure');
    await openLink(page, sandbox, '/hotels');
    await refusal;
    await page.goBack();
    await openAirlines(page);
    // Airlines are there in spite of the refusal: opening the list has asked for them again.
    await expect(listable(page).first()).toBeVisible();
    await expect(page).toHaveURL('/flights/search/listing');
  });

  test('on an airline without a contract is a wish', async ({ page }) => {
    await page.goto('/flights/search/listing');
    await chooseReason(page, 'Leisure');
    await openAirlines(page);
    // Small letters find 'Dellora' as well.
    await page.getByPlaceholder('Search').fill('dellora');
    await page.getByRole('button', { name: 'Dellora (DL)' }).click();
    const why = page.locator('contracts-explanation-page');
    await expect(why).toContainText("NORVANE AIR hasn't signed a listing agreement");
    await expectToFit(page, why);
    // Set up before the tap, since the vote may leave at once.
    const vote = page.waitForRequest('**/api/v1/user_feedback.json');
    await page.getByRole('button', { name: "I'm in! Add my voice" }).click();
    expect((await vote).postDataJSON()).toMatchObject({
      airline_selected: 'DL',
      feedback_type: 'listing_contracts',
    });
    // Sending the vote isn't enough: the server has to accept it too.
    expect((await (await vote).response())?.ok()).toBe(true);
    await page.getByRole('button', { name: 'Back to listing' }).click();
    // Only the explanation has closed. The list of airlines beneath it is the one dialogue left.
    await expect(page.getByRole('dialog')).toHaveCount(1);
    await expect(page.getByText('No contracts found for Leisure reason for travel')).toBeVisible();
  });
});

test.describe('a ticket', () => {
  test.use({ member: 'othersInCrs' });

  test('is for several airlines, or for one that can’t be mixed', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    const row = page.locator('choose-airline-button');
    // Ten airlines are chosen from the start: the one named and 9 more.
    await expect(row).toContainText('Tallis Air and 9 more');
    await row.getByRole('button').click();
    const dialogue = page.locator('choose-airline');
    const confirm = dialogue.getByRole('button', { name: 'Confirm' });
    // Nothing has been changed yet, so there is nothing to confirm.
    await expect(confirm).toBeDisabled();
    await dialogue.getByRole('radio', { name: 'Dellora' }).click();
    // Taking the single airline clears the ticks of all the others.
    await expect(dialogue.getByRole('checkbox', { checked: true })).toHaveCount(0);
    await expectToFit(page, dialogue);
    await confirm.click();
    // The end of the pattern matters: 'Dellora and 9 more' would not pass.
    await expect(row).toContainText(/Choose Airline\s*Dellora\s*$/);
  });
});

test.describe('a message of the airline', () => {
  test.use({ member: 'ordinary' });

  test('waits until it is read', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    const envelope = page.getByRole('button', { name: 'Messages' });
    await envelope.click();
    const message = page.locator('orvo-welcome-message-modal');
    await expectToFit(page, message);
    // More than one button bears this name, and the last of them is taken.
    await message.getByRole('button', { name: 'Close' }).last().click();
    // Once the message has been closed, the envelope goes too.
    await expect(envelope).toHaveCount(0);
  });
});

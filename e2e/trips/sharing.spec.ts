import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { button, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

const STAY = 'EAN:PKG:778900';

async function logInAsFriend(page: Page, sandbox: Sandbox): Promise<void> {
  const { username, password } = sandbox.members.friend;
  await page.locator('ion-segment-button', { hasText: 'Friends & Family' }).click();
  await textbox(page, 'Email').fill(username);
  await textbox(page, 'Password').fill(password);
  await page.keyboard.press('Enter');
}

test('a link opens the stay after the login, and says why it is dead', async ({ page, sandbox }) => {
  const { ordinary } = sandbox.world.account.members.sample;
  const { sharedItineraries } = sandbox.world.trips;
  const itinerary = sharedItineraries.find(STAY, ordinary);
  const code = sharedItineraries.add(itinerary, { name: 'Rui Moreau', address: 'rui@post.example' });
  const link = `/share-itinerary?share_code=${code}`;

  await page.goto(link);
  await logInAsFriend(page, sandbox);
  await expect(page.getByRole('heading', { name: 'Hotel Ribeira Nova' })).toBeVisible();
  await expect(page).toHaveURL(/hotels\/itinerary/);

  itinerary.coTravelers.pop();
  await page.goto(link);
  await expect(page.getByRole('alert')).toContainText('This invitation does not exist any more.');
  await button(page, 'Back to Home').click();
  await expect(page).toHaveURL('/tabs/home');
});

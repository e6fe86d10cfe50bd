import { button, logIn } from '../steps.ts';
import { expect, test } from '../test.ts';

const STAY = 'EAN:PKG:778900';

test('a link opens the stay after the login, and says why it is dead', async ({ page, sandbox }) => {
  const { ordinary } = sandbox.world.account.members.sample;
  const { sharedItineraries } = sandbox.world.trips;
  const itinerary = sharedItineraries.find(STAY, ordinary);
  const code = sharedItineraries.add(itinerary, { name: 'Rui Moreau', address: 'rui@post.example' });
  const link = `/share-itinerary?share_code=${code}`;

  await page.goto(link);
  await logIn(page, sandbox.members.friend);
  await expect(page.getByRole('heading', { name: 'Hotel Ribeira Nova' })).toBeVisible();
  await expect(page).toHaveURL(/hotels\/itinerary/);

  itinerary.coTravelers.pop();
  await page.goto(link);
  await expect(page.getByRole('alert')).toContainText('This invitation does not exist any more.');
  await button(page, 'Back to Home').click();
  await expect(page).toHaveURL('/tabs/home');
});

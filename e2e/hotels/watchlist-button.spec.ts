/*
 * Follows one hotel's watchlist button through a refused save, a successful one, a reload and a
 * removal. After each step the button's pressed state is compared with what should have happened,
 * and the sandbox's own list of watchers shows what was really stored.
 */
import { expect, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

test('a hotel that is tapped twice has one watcher, also after a reload, until it is taken off', async ({
  page,
  sandbox,
}) => {
  await page.goto(hotelsIn('Lisbon'));
  const pill = page.getByRole('button', { name: 'Watchlist, Casa do Miradouro' });
  const watchers = () =>
    sandbox.world.watchlist.hotels
      .of(sandbox.world.account.members.sample.ordinary)
      .filter(({ hotel }) => hotel.name === 'Casa do Miradouro');
  const isWatched = (isIt: boolean) => expect(pill).toHaveAttribute('aria-pressed', String(isIt));
  const rest = () => expect(pill).not.toHaveAttribute('aria-disabled');

  await rest();
  // Taps that follow sooner would belong to these two.
  sandbox.nextAnswer('POST /api/v1/hotels/watchers.json', { status: 422, delay: 800 });
  // The second tap falls into the 800 ms that the refusal takes. The pill is disabled meanwhile,
  // then returns to unpressed.
  await pill.dblclick();
  await expect(pill).toHaveAttribute('aria-disabled', 'true');
  await rest();
  await isWatched(false);

  sandbox.nextAnswer('POST /api/v1/hotels/watchers.json', { delay: 300 });
  await pill.dblclick();
  await expect(page.getByText('The hotel has been added to your watchlist.')).toBeVisible();
  await isWatched(true);
  // The array has to match in length too, so a second watcher from the double tap would fail here.
  expect(watchers()).toMatchObject([{ checkin: '2099-06-08', guests: ['2'] }]);

  await page.reload();
  await isWatched(true);
  await pill.click();
  await expect(page.getByText('The hotel has been removed from your watchlist.')).toBeVisible();
  await isWatched(false);
  expect(watchers()).toEqual([]);
  await expect(page).toHaveURL(/\/hotels\/search/);
});

/*
 * Walks through the page of a hotel as a member would, and then disturbs it with late, missing and
 * empty answers. The locators at the top look only into the hotel page that is not hidden, because
 * pages opened from one another stay in the document. Several tests hold back answers of the
 * sandbox, move on, and check that what arrives late changes nothing on the page now shown. For
 * this the delay has to be set before the action that sends the request, and the wait for the
 * response has to begin before it too.
 */
import type { Page } from '@playwright/test';
import { hotelCalled } from '../../sandbox/hotels/catalogue.ts';
import { idsOf } from '../../sandbox/hotels/ids.ts';
import { calendarDay, goBack } from '../steps.ts';
import { expect, test } from '../test.ts';
import { hotelPage, pickPlace } from './steps.ts';

test.use({ member: 'ordinary' });

/** Pages of other hotels may lie below. */
const hotelShown = (page: Page) => page.locator('hotel-details:not(.ion-page-hidden)');
const name = (page: Page) => hotelShown(page).getByRole('heading', { level: 2 }).first();
/**
 * Used both to read the stay and to open the form that changes it.
 */
const stay = (page: Page) => hotelShown(page).locator('.stay').getByRole('button').first();
const rooms = (page: Page) => hotelShown(page).locator('room-card');

const similar = (page: Page, hotel: string) =>
  hotelShown(page).locator('orvo-similar-hotels').getByRole('heading', { name: hotel });

/** Its texts and pictures. The map draws itself when it likes. */
const contentOf = (page: Page) =>
  hotelShown(page).evaluate((element) => [
    element.textContent,
    ...[...element.querySelectorAll<HTMLImageElement>('img[orvoPicture]')].map(({ src }) => src),
  ]);

/** Changes how many rooms the stay has. */
async function changeRooms(page: Page, count: string): Promise<void> {
  await stay(page).click();
  const form = page.locator('modify-search');
  // The kit lays the text of a list over its button.
  await form.getByRole('button', { name: /^Rooms, / }).press('Enter');
  await page.getByRole('radio', { name: count, exact: true }).click();
  await page.getByRole('button', { name: 'Ok' }).click();
  await form.getByRole('button', { name: 'Update Search' }).click();
  // The closed form does not mean that the new rooms have come. Tests below rely on this to act
  // while that answer is still out.
  await expect(form).toHaveCount(0);
}

test('a member sees all of a hotel, chooses a room, and comes back to the same place in the results', async ({
  page,
}) => {
  await page.goto('/hotels');
  await pickPlace(page, 'Denver');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Search Hotels' }).click();
  await expect(page.getByRole('button', { name: 'Filter' })).toBeVisible();
  const card = page.locator('orvo-hotel-card', { hasText: 'Hotel High Plains' });
  // A list left at its very top could not tell a restored position from a reset one.
  await page.locator('cdk-virtual-scroll-viewport').evaluate((list) => (list.scrollTop = 40));
  await expect(card).toBeInViewport();
  // Measured before the hotel is opened, and compared to the pixel at the end of the test.
  const place = await card.boundingBox();
  await card.getByRole('heading').click();

  await expect(name(page)).toHaveText('Hotel High Plains');
  await stay(page).click();
  const form = page.locator('modify-search');
  await form.getByRole('button', { name: / - / }).click();
  // Two days counted from today, so the test does not grow old. The stay lasts three nights.
  for (const fromNow of [20, 23]) await calendarDay(page, fromNow).click();
  await page.getByRole('button', { name: 'Select Dates' }).click();
  await form.getByRole('button', { name: '2 Guests' }).click();
  await page.getByRole('button', { name: 'Adults: add' }).click();
  await page.getByRole('button', { name: 'Update Guests' }).click();
  await form.getByRole('button', { name: 'Update Search' }).click();
  // The two guests of the search and the adult just added. The number returns in the address of
  // the checkout as guests[]=3, with its brackets escaped.
  await expect(stay(page)).toContainText('1 Rooms, 3 Guests');

  await hotelShown(page).getByRole('button', { name: 'View Rooms' }).click();
  await expect(rooms(page)).toHaveCount(5);
  await hotelShown(page).getByRole('button', { name: 'Free Cancellation' }).click();
  await expect(hotelShown(page).getByRole('heading', { name: 'Filter Rooms By (1)' })).toBeVisible();
  await expect(rooms(page).filter({ hasText: 'Non-refundable' })).toHaveCount(0);

  await hotelShown(page).getByRole('button', { name: 'Read all reviews' }).first().click();
  const reviews = page.locator('hotel-review');
  await expect(reviews).toHaveCount(10);
  // Reaching the last of the ten reviews makes the page ask for ten more.
  await reviews.last().scrollIntoViewIfNeeded();
  await expect(reviews).toHaveCount(20);
  await page.getByRole('button', { name: 'Close' }).click();

  await hotelShown(page).getByRole('button', { name: '1 / 60' }).click();
  const gallery = page.locator('image-slides');
  // The counter is read before each key, so no key is pressed while the gallery still shows the
  // picture before. Starting from 1, 39 keys lead to picture 40.
  for (let picture = 1; picture < 40; picture++) {
    await expect(gallery.getByRole('status')).toHaveText(`${picture} / 60`);
    await page.keyboard.press('ArrowRight');
  }
  await expect(gallery.getByRole('status')).toHaveText('40 / 60');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(gallery).toHaveCount(0);
  await expect(hotelShown(page).getByRole('button', { name: '40 / 60' })).toBeVisible();
  // Index 39 is the fortieth picture. The gallery in the page has to follow to where the large one
  // was closed.
  await expect(hotelShown(page).locator('orvo-hotel-gallery .place').nth(39)).toBeInViewport();

  await hotelShown(page).getByRole('button', { name: 'Map', exact: true }).click();
  await expect(page).toHaveURL(/\/hotels\/details-map/);
  await expect(page.locator('hotel-details-map')).toContainText('Hotel High Plains');
  await goBack(page);
  await hotelShown(page).getByRole('button', { name: 'Read Full Description' }).click();
  await expect(page.getByRole('heading', { name: 'Know Before You Go' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await rooms(page).first().getByRole('button', { name: 'Continue to Checkout' }).click();
  await expect(page).toHaveURL(/\/hotels\/checkout;.*guests%5B%5D=3;.*roomId=/);
  await expect(page.getByRole('heading', { name: 'Hotel Checkout' })).toBeVisible();
  await goBack(page);
  // The changed guests and the room filter must both outlive the visit to the checkout.
  await expect(stay(page)).toContainText('1 Rooms, 3 Guests');
  await expect(hotelShown(page).getByRole('heading', { name: 'Filter Rooms By (1)' })).toBeVisible();
  await goBack(page);
  await expect(card).toBeInViewport();
  expect(await card.boundingBox()).toEqual(place);
});

test('a similar hotel shows nothing of the one below it, however late that is complete', async ({
  page,
  sandbox,
}) => {
  const late = { delay: 8000 };
  const { id } = idsOf(hotelCalled('Hotel Ribeira Nova'));
  sandbox.nextAnswer(`GET /api/v1/hotels/${id}.json`, late);
  sandbox.nextAnswer('GET /api/*/hotel/reviews', late);
  // The three answers that belong to the first hotel: its details, its reviews, and its rooms
  // after the change to two. The waits are set up before the page opens, so none of the answers
  // can slip by.
  const answers = [`/hotels/${id}.json`, `/hotel/reviews?id=${id}`, 'rooms=2'].map((part) =>
    page.waitForResponse((response) => response.url().includes(part)),
  );
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await expect(rooms(page).first()).toBeVisible();
  // Set only after the first rooms have appeared, so the delay falls on the request that
  // changeRooms causes.
  sandbox.nextAnswer('GET /api/v1/rooms.json', late);
  await changeRooms(page, '2 Rooms');

  await similar(page, 'Casa do Miradouro').click();
  await expect(name(page)).toHaveText('Casa do Miradouro');
  await expect(rooms(page).first()).toBeVisible();
  await expect(
    hotelShown(page)
      .getByRole('button', { name: /^Read all reviews/ })
      .first(),
  ).toBeVisible();
  await expect(similar(page, 'Hotel Ribeira Nova')).toBeVisible();
  // Taken when the second hotel has its rooms, reviews and similar hotels. After the late answers
  // have arrived the same texts and pictures must be found, so a mixture of the two hotels would
  // show as a difference.
  const complete = await contentOf(page);
  await Promise.all(answers);
  // A mistake would need a moment to show.
  await page.waitForTimeout(300);
  expect(await contentOf(page)).toEqual(complete);

  await goBack(page);
  await expect(name(page)).toHaveText('Hotel Ribeira Nova');
  // Two rooms at $472 make $944, so the first hotel has kept the change that was still under way
  // when it was left.
  await expect(rooms(page).first()).toContainText('$944 total');
  await hotelShown(page).getByRole('button', { name: 'Read all reviews (867)' }).first().click();
  const reviews = page.locator('hotel-review');
  await expect(reviews).toHaveCount(10);
  // A set drops equal texts. Ten reviews with one of them repeated would leave nine.
  expect(new Set(await reviews.allTextContents()).size).toBe(10);
});

test('of two quick changes of the stay the second counts, though its answer comes first', async ({
  page,
  sandbox,
}) => {
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await expect(rooms(page).first()).toContainText('$472 total');
  // The delay meets the request for three rooms, so the one for two rooms, though sent later, is
  // answered first.
  sandbox.nextAnswer('GET /api/v1/rooms.json', { delay: 8000 });
  const late = page.waitForResponse(/rooms\.json.*rooms=3/);
  await changeRooms(page, '3 Rooms');
  await changeRooms(page, '2 Rooms');
  await expect(rooms(page).first()).toContainText('$944 total');
  // Only now could the older answer replace the newer one. Three rooms would cost $1,416 instead
  // of $944.
  await late;
  await page.waitForTimeout(300);
  await expect(rooms(page).first()).toContainText('$944 total');
  await expect(stay(page)).toContainText('2 Rooms');
});

test('a similar hotel without rooms leads back to the one before', async ({ page, sandbox }) => {
  await page.goto(hotelPage('Hotel Ribeira Nova', { currency: 'EUR' }));
  await expect(rooms(page).first()).toContainText('€425 total');
  // The hotel is priced in euros but the cards below it in dollars, which is why the address of
  // the similar hotel is expected to carry USD.
  await expect(hotelShown(page).locator('orvo-similar-hotels')).toContainText('$472');
  const notice = page.getByRole('dialog', { name: 'Sold Out Notice' });
  const search = page.getByRole('button', { name: 'Search for another hotel' });
  // Back in the history and the button of the notice have to end at the same place, with the
  // notice gone and the first hotel complete.
  for (const leave of [() => page.goBack(), () => search.click()]) {
    // The answer is set anew in each round, before the click that asks for the rooms.
    sandbox.nextAnswer('GET /api/v1/rooms.json', { status: 404 });
    await similar(page, 'Casa do Miradouro').click();
    // Exactly one, so a notice left over from the first round or opened twice would fail.
    await expect(notice).toHaveCount(1);
    // It costs what its card has said, and nothing missing becomes a text.
    expect(page.url()).toMatch(/currency=USD;.*is_similar=true/);
    expect(page.url()).not.toMatch(/null|undefined/);
    await leave();
    await expect(notice).toHaveCount(0);
    await expect(name(page)).toHaveText('Hotel Ribeira Nova');
    await expect(rooms(page).first()).toBeVisible();
  }
});

test('a hotel with an empty list of rooms still leads to three like it', async ({ page }) => {
  await page.goto(hotelPage('The Empty Saddle'));
  // An empty list is not handled like the 404 above: the hotel's page stays in view and says so
  // itself.
  await expect(hotelShown(page).getByText('No Rooms')).toBeVisible();
  await expect(hotelShown(page).locator('orvo-similar-hotels orvo-hotel-card')).toHaveCount(3);
  await expect(hotelShown(page).getByText('Explore Similar Hotels')).toHaveCount(0);
});

test('an address can neither lead requests elsewhere nor speak for the app', async ({ page, sandbox }) => {
  const alertErrorMessage = 'Your account is closed.';
  const id = '../../sessions';
  await page.goto(hotelPage('Hotel Ribeira Nova', { id, alertErrorMessage }));
  await expect(rooms(page).first()).toBeVisible();
  // It came half a second after the page.
  await page.waitForTimeout(1000);
  await expect(page.getByText(alertErrorMessage)).toHaveCount(0);
  const asked = sandbox.requests.filter(({ method }) => method === 'GET').map(({ path }) => path);
  // The slashes of the id arrive as %2F, so the whole id remains one segment of the path and the
  // dots do not climb out of it.
  expect(asked).toContain('/api/v1/hotels/..%2F..%2Fsessions.json');
  expect(asked).not.toContain('/api/v1/sessions.json');
});

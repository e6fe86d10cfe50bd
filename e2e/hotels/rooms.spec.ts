/*
 * Checks the rooms of a hotel, from the price that the list promises to the step into checkout.
 * The first part reads prices from a hotel's card and expects the same on the first room, for
 * members with different currencies, with and without credits. The others narrow the rooms, read
 * about them and pick one, by keyboard or while new rooms are still loading. Cards, names and
 * filter chips are found through small locators that look afresh at each use.
 */
import type { Locator, Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { goBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelPage, hotelsIn } from './steps.ts';

const rooms = (page: Page) => page.locator('room-card');
const names = (page: Page) => rooms(page).getByRole('heading', { level: 3 });
const chip = (page: Page, name: string) => page.locator('room-filter').getByRole('button', { name });

/** What a night and the stay cost a member here. */
const ownPrices = async (card: Locator) =>
  (await card.locator('.own').locator('strong, p > span:not(.badge)').allTextContents()).map((text) =>
    text.trim(),
  );

/**
 * Each pair holds a night and the whole stay. A night is a quarter of the stay, rounded: $347
 * gives 86.75, shown as $87, while $472 gives exactly $118.
 */
const prices: [keyof Sandbox['members'], withCredits: string[], without: string[]][] = [
  ['ordinary', ['$87', '$347'], ['$118', '$472']],
  ['paysInEuros', ['€84', '€335'], ['€106', '€425']],
  ['paysInPesos', ['MX$1,985', 'MX$7,940'], ['MX$2,360', 'MX$9,440']],
];
for (const [member, withCredits, without] of prices) {
  test.describe(() => {
    test.use({ member });

    test(`the first room costs what the card of the hotel has said: ${member}`, async ({ page }) => {
      const card = page.locator('orvo-hotel-card', { hasText: 'Hotel Ribeira Nova' });
      const credits = page.getByRole('switch');
      // entries() counts from 0, so the first round searches one room for '2' and the second two
      // rooms for '2|1'.
      for (const [count, guests] of ['2', '2|1'].entries()) {
        const search = { keyword: 'Ribeira Nova', rooms: count + 1, 'guests[]': guests };
        await page.goto(hotelsIn('Lisbon', search));
        await expect(credits).toBeChecked();
        for (const isOn of [true, false]) {
          // The switch is on at the start of a round, so a single click in the second pass turns
          // it off.
          if (!isOn) await credits.click();
          await expect(credits).toBeChecked({ checked: isOn });
          // Reading the texts does not wait, so a digit has to be there first.
          await expect(card.locator('.own strong')).toHaveText(/\d/);
          const promised = await ownPrices(card);
          // The fixed amounts belong to one room. For two rooms it is enough that card and room
          // agree.
          if (!count) expect(promised).toEqual(isOn ? withCredits : without);

          await card.getByRole('heading').click();
          const room = rooms(page).first();
          await expect(room.locator('.to-pay')).toContainText(
            `${promised[1]} total ${promised[0]} per night`,
          );
          expect(await ownPrices(room)).toEqual(promised);
          await expect(room.getByText('includes usage of travel credits')).toHaveCount(isOn ? 1 : 0);
          await goBack(page);
          await expect(credits).toBeVisible();
        }
        // Turns the credits on again, because the next round expects them on right after its page
        // has loaded.
        await credits.click();
      }
    });
  });
}

test.describe(() => {
  test.use({ member: 'ordinary' });

  test('a member narrows the rooms, reads about one, and picks it with the keyboard alone', async ({
    page,
  }) => {
    await page.goto(hotelPage('The Nine Larches'));
    await expect(rooms(page)).toHaveCount(5);
    await page.getByRole('button', { name: 'Show More Rooms' }).press('Enter');
    await page.getByRole('button', { name: 'Show More Rooms' }).press('Enter');
    await expect(rooms(page)).toHaveCount(9);

    await chip(page, 'Free Cancellation').press('Enter');
    await chip(page, 'Pay Later').press('Enter');
    // Both chips apply together: a room has to meet the two conditions, and one of the nine does.
    await expect(names(page)).toHaveText(['Room To Pay Later By Its Payment Date Only']);
    await page.getByRole('button', { name: 'Clear' }).press('Enter');
    await expect(rooms(page)).toHaveCount(9);

    const close = page.getByRole('button', { name: 'Close' });
    await rooms(page).nth(7).getByRole('button', { name: 'About Run of House Room' }).press('Enter');
    await expect(page.locator('orvo-text-modal')).toContainText('By selecting this room type');
    await close.press('Enter');
    await rooms(page).first().getByRole('button', { name: 'Photos' }).press('Enter');
    await expect(page.locator('image-slides').getByRole('status')).toHaveText('1 / 3');
    await close.press('Enter');
    // A sheet that is still closing could take the next keys, so it has to be gone before the test
    // goes on.
    await expect(page.locator('ion-modal')).toHaveCount(0);

    await chip(page, 'All Inclusive').press('Enter');
    const details = page.getByRole('button', { name: 'Room Details & Cancellation Policy' });
    await expect(details).toHaveCount(1);
    await details.press('Enter');
    await expect(rooms(page)).toContainText('Meals, drinks and the sauna.');
    // One step back from the details must land on the button that picks the room. Enter is sent to
    // whatever has the focus, so a changed tab order fails here.
    await details.focus();
    await page.keyboard.press('Shift+Tab');
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(/\/hotels\/checkout;.*;index=0/);
  });

  test('until the rooms for another stay are there, none of the old ones can be picked', async ({
    page,
    sandbox,
  }) => {
    await page.goto(hotelPage('The Nine Larches'));
    await chip(page, 'All Inclusive').click();
    const room = rooms(page).first();
    await expect(names(page)).toHaveText(['All-Inclusive Room']);

    // Set after the first rooms have come, so that the delay falls on those for the changed stay.
    sandbox.nextAnswer('GET /api/v1/rooms.json', { delay: 3000 });
    await page.getByRole('button', { name: '1 Rooms, 2 Guests' }).click();
    await page.getByRole('button', { name: '2 Guests', exact: true }).click();
    await page.getByRole('button', { name: 'Adults: add' }).click();
    await page.getByRole('button', { name: 'Update Guests' }).click();
    await page.getByRole('button', { name: 'Update Search' }).click();
    await expect(page.locator('modify-search')).toHaveCount(0);
    await expect(page.getByText('Loading Rooms...')).toBeVisible();
    const pick = room.locator('ion-button');
    // A plain click would wait until the button can be used, which is after the new rooms have
    // come. With force it is sent at once and must have no effect.
    await pick.click({ force: true });
    await pick.focus();
    await expect(pick).not.toBeFocused();
    await expect(page.getByRole('button', { name: 'View Rooms' })).toBeVisible();
    // Has to stand before the next click, which does lead to checkout. There the guests are 3, the
    // two from before and the added adult.
    await expect(page).toHaveURL(/\/hotels\/details/);
    await pick.click();
    await expect(page).toHaveURL(/\/hotels\/checkout;.*guests%5B%5D=3/);
  });
});

test.describe(() => {
  test.use({ member: 'ordinary', ...smallPhoneInRussian });

  test('the rooms fit on a small phone in Russian, and keep nobody out', async ({ page }) => {
    await page.goto(hotelPage('The Nine Larches'));
    await page.getByRole('button', { name: 'Показать ещё номера' }).click();
    await rooms(page).first().getByRole('button', { name: 'Условия отмены' }).click();
    await expectToFit(page, page.locator('orvo-hotel-rooms'));
  });
});

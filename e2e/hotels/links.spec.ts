/*
 * Follows one hotel link from the moment it is shared to the page it opens. The first test copies
 * the link through the Share button, opens it in three ways, and then compares the room requests
 * that the sandbox has recorded. The other tests take away what sharing leans on: the clipboard,
 * and on the played phone the share sheet and a working beacon.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { phoneCalls, playPhone, secureStorage } from '../phone.ts';
import { followLink, logIn, openLink, openLogin } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelPage } from './steps.ts';

/**
 * Slash, semicolon, percent, hash and question mark have a meaning in an address. If the name were
 * left unescaped, or unescaped twice, the heading would no longer match.
 */
const hotel = 'Bed/Breakfast; 50% #1?';
/**
 * The guests are given room by room: 2 and one more for the 5, then 1 after the bar, which makes
 * the 4 guests in 2 rooms that expectHotel looks for.
 */
const addressOf = (name: string) => hotelPage(name, { rooms: 2, 'guests[]': '2,5|1' });

test.describe('a shared hotel', () => {
  test.use({ member: 'ordinary', permissions: ['clipboard-read', 'clipboard-write'] });

  const expectHotel = async (page: Page) => {
    const shown = page.locator('hotel-details:not(.ion-page-hidden)');
    await expect(shown.getByRole('heading', { name: hotel, level: 2 })).toBeVisible();
    await expect(shown.locator('.stay')).toContainText('Jun 08 - Jun 12');
    await expect(shown.locator('.stay')).toContainText('2 Rooms, 4 Guests');
  };

  test('opens with the same stay in the running app, in the closed one and in a browser', async ({
    page,
    sandbox,
  }) => {
    await page.goto(addressOf(hotel));
    await expectHotel(page);

    await page.getByRole('button', { name: 'Share' }).click();
    await expect(page.locator('ion-toast')).toContainText('The link is copied.');
    const link = await page.evaluate(() => navigator.clipboard.readText());

    const ways = {
      running: async () => openLink(page, sandbox, link),
      // The blank page unloads the app before the link is handed over, so the app can meet the
      // link only when it starts at the root.
      closed: async () => {
        await page.goto('about:blank');
        await openLink(page, sandbox, link);
        await page.goto('/');
      },
      browser: async () => void (await page.goto(link)),
    };
    for (const open of Object.values(ways)) {
      // Starting again from the search keeps the hotel of the round before from passing for the
      // new one.
      await page.goto('/hotels');
      // What lies over the page must not hide the hotel.
      await expect(page.getByRole('dialog', { name: 'Destinations' })).toBeVisible();
      await open();
      await expectHotel(page);
    }

    const asked = sandbox.requests
      .filter(({ path }) => path.endsWith('/rooms.json'))
      .map(({ query: { id, checkin, checkout, rooms, 'guests[]': guests } }) =>
        JSON.stringify({ id, checkin, checkout, rooms, guests }),
      );
    // Four requests: the first visit and the three ways. One request too many fails as surely as a
    // different stay.
    expect(asked).toEqual(Array(4).fill(asked[0]));
  });
});

test.describe('on a small phone in Russian', () => {
  test.use({ member: 'ordinary', ...smallPhoneInRussian });

  test('the link to copy by hand and the notice of a sold-out hotel fit', async ({ page }) => {
    // The script runs before those of the page, so the app finds no clipboard from the start. The
    // property is redefined because a plain assignment to it has no effect.
    await page.addInitScript(() => Object.defineProperty(navigator, 'clipboard', { value: undefined }));
    await page.goto(addressOf(hotel));
    await page.getByRole('button', { name: 'Поделиться' }).click();
    const alert = page.getByRole('alertdialog');
    await expect(alert.getByRole('textbox')).toHaveValue(/;rooms=2;/);
    await expectToFit(page, alert);

    await page.goto(addressOf('The Full House'));
    const notice = page.locator('ion-modal');
    await expect(notice.getByRole('button', { name: 'Найти другой отель' })).toBeVisible();
    await expectToFit(page, notice);
  });
});

test('a phone whose fraud beacon fails, and that has no share sheet, shows and shares a hotel', async ({
  page,
  context,
  sandbox,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await playPhone(page, {
    Beacon: { resetFlags: null, getSessionToken: null, startBeacon: null, logRequest: null },
    SecureStorage: secureStorage,
    PushNotificationKlaviyo: {},
    LocalNotifications: {},
  });
  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await followLink(page, addressOf(hotel));
  await expect(page.getByRole('heading', { name: hotel, level: 2 })).toBeVisible();
  await expect(page.locator('room-card').first()).toBeVisible();
  // Shows that the beacon was really asked, so the hotel appeared in spite of it.
  expect(await phoneCalls(page)).toContain('Beacon.getSessionToken');

  await page.getByRole('button', { name: 'Share' }).click();
  await expect(page.locator('ion-toast')).toContainText('The link is copied.');
});

/*
 * Checks how a hotel's place is told: by a small map on its page, by the large map that this one
 * opens, and by the address if the map library cannot be had. The tests go from the hotel page to
 * the large map and back, and count markers and maps on the way, since a page that lies underneath
 * can leave its own in the document. The last ones open the sheet with the full description.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { pressBack } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelPage } from './steps.ts';

test.use({ member: 'ordinary' });

const open = (page: Page, name: string) => page.goto(hotelPage(name));

const smallMap = (page: Page) => page.locator('map-view');
/**
 * Pages underneath can keep their markers in the document, so the filter leaves the visible ones.
 * A count of 1 then speaks for the page in front.
 */
const bed = (page: Page) => page.locator('.marker ion-icon').filter({ visible: true });
/**
 * Hidden maps are counted as well. One map while the large one is open therefore means that the
 * small one was given up, and has to be built again on the way back.
 */
const maps = (page: Page) => page.getByRole('application', { includeHidden: true });
const heading = (page: Page, name: string) =>
  page.locator('hotel-details-map').getByRole('heading', { name });

for (const [vendor, switches] of [
  ['clustered', { mobile_mapleaflet_enabled: '1' }],
  ['plain', { mobile_mapleaflet_enabled: '0', mobile_mapkit_enabled: '1' }],
] as const) {
  test(`the small ${vendor} map opens a large one, and stands again after it`, async ({ page, sandbox }) => {
    // The switches must be in the configuration before the page opens, as the app chooses its map
    // from them.
    Object.assign(sandbox.world.core.configuration.app, switches);
    await open(page, 'Hotel Ribeira Nova');
    await expect(bed(page)).toHaveCount(1);

    // Functions, so that no way back is taken before its turn. Going round three times also shows
    // that the map can be opened again after each kind of return.
    for (const goBack of [
      () => page.locator('hotel-details-map ion-back-button').click(),
      () => pressBack(page),
      () => page.goBack(),
    ]) {
      await smallMap(page).click({ position: { x: 20, y: 20 } });
      await expect(heading(page, 'Hotel Ribeira Nova')).toBeVisible();
      await expect(bed(page)).toHaveCount(1);
      await expect(maps(page)).toHaveCount(1);
      await goBack();
      await expect(page).toHaveURL(/\/hotels\/details;/);
      await expect(bed(page)).toHaveCount(1);
      await expect(maps(page)).toHaveCount(1);
    }
  });
}

test('after a reload both ways back from the large map lead home', async ({ page }) => {
  await open(page, 'Hotel Ribeira Nova');
  await smallMap(page).click();
  await expect(heading(page, 'Hotel Ribeira Nova')).toBeVisible();
  await page.reload();
  await expect(bed(page)).toHaveCount(1);
  // The phone's button taps the arrow then.
  await pressBack(page);
  await expect(page).toHaveURL(/\/tabs\/home/);
});

test('the library of the maps comes when the map is near; without it the address is enough', async ({
  page,
  sandbox,
}) => {
  const isAsked = () => sandbox.requests.some(({ path }) => path === '/outside/mapkit.js');
  sandbox.nextAnswer('/outside/mapkit.js', { status: 404, times: Infinity });
  // At a height of 260 the map lies below the visible part. The button for the rooms is awaited
  // before the check, or "not asked" would hold simply because the page was not there yet.
  await page.setViewportSize({ width: 390, height: 260 });
  await open(page, 'Hotel Ribeira Nova');
  const rooms = page.getByRole('button', { name: 'View Rooms' });
  await expect(rooms).toBeAttached();
  expect(isAsked()).toBe(false);

  await smallMap(page).scrollIntoViewIfNeeded();
  await expect.poll(isAsked).toBe(true);
  await expect(page.getByText('Rua do Arsenal 12')).toBeVisible();
  await expect(rooms).toBeEnabled();
  await smallMap(page).click();
  await expect(heading(page, 'Hotel Ribeira Nova')).toBeVisible();
  // Without the library no map exists, but the large page still opens with its heading, and the
  // rooms can still be reached.
  await expect(maps(page)).toHaveCount(0);
});

test('the sheet tells all of a hotel, and runs nothing that it says', async ({ page }) => {
  await open(page, 'The Copywriter’s Arms');
  await page.getByRole('button', { name: 'Read Full Description' }).click();
  const sheet = page.locator('orvo-hotel-info');
  await expect(sheet.getByRole('link', { name: '(+1) 800-555-0142' })).toBeVisible();
  await sheet.getByRole('link', { name: 'Our menu' }).first().click();
  // A script hidden in the hotel's text or links would leave this title behind.
  await expect(page).not.toHaveTitle('Taken over');
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toHaveCount(0);
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('map and sheet fit a small phone, and keep nobody out', async ({ page }) => {
    await open(page, 'Hotel Ribeira Nova');
    await page.getByRole('button', { name: 'Читать полное описание' }).click();
    // The heading may lie far down in the sheet, so being attached is enough. It shows that the
    // description has come before the sheet is measured.
    await expect(page.getByRole('heading', { name: 'О фотографиях' })).toBeAttached();
    await expectToFit(page, page.locator('orvo-hotel-info'));
    await page.getByRole('button', { name: 'Закрыть' }).click();

    await smallMap(page).click();
    await expect(heading(page, 'Hotel Ribeira Nova')).toBeVisible();
    await expect(bed(page)).toHaveCount(1);
    await expectToFit(page);
  });
});

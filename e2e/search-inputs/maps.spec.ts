/*
 * Opens a map of sixty hotels from the gallery and counts what stands on it: 25 prices and 35
 * dots. The first test runs once for each of two sets of switches, which are written into the
 * sandbox's configuration before the page loads, and goes on to selecting, dragging, closing and
 * reopening. The others zoom with the wheel, and let the map script fail once.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../test.ts';

// `ng run app:gallery` builds it.
test.use({ build: '.generated/gallery' });

const open = (page: Page) => page.getByRole('button', { name: 'Hotel results on the map' }).click();
const close = (page: Page) => page.getByRole('button', { name: 'Close' }).click();
const prices = (page: Page) => page.locator('button.marker');
const dots = (page: Page) => page.locator('.hotel-dot-marker').filter({ visible: true });

for (const [vendor, switches] of [
  ['clustered', { mobile_mapleaflet_enabled: '1' }],
  ['plain', { mobile_mapleaflet_enabled: '0', mobile_mapkit_enabled: '1' }],
] as const) {
  test(`sixty hotels of Lisbon stand on the ${vendor} map, without any internet`, async ({
    page,
    sandbox,
  }) => {
    Object.assign(sandbox.world.core.configuration.app, switches);
    // Collecting starts before the page loads, so that the hosts of the first requests are in the
    // set too.
    const hosts = new Set<string>();
    page.on('request', (request) => hosts.add(new URL(request.url()).hostname));
    await page.goto('/');
    await open(page);
    await expect(prices(page)).toHaveCount(25);
    await expect(dots(page)).toHaveCount(35);
    // A tile that hasn't loaded or is broken has a natural width of 0. The length is asked first
    // because "every" is true of an empty list.
    const hasGround = () =>
      page
        .locator('.map img')
        .evaluateAll((tiles: HTMLImageElement[]) => tiles.length && tiles.every((tile) => tile.naturalWidth));
    await expect.poll(hasGround).toBeTruthy();
    expect([...hosts]).toEqual(['localhost']);

    // By key as by tap one hotel is selected, and stays so when the others are drawn anew.
    const selected = page.locator('.marker-active');
    // The index counts from zero, so 9 is the tenth price, "Hotel 10".
    await prices(page).nth(9).focus();
    await page.keyboard.press('Enter');
    await expect(selected).toHaveAccessibleName(/, Hotel 10$/);

    // The mouse pulls the map up by 300 pixels in five steps. Some markers leave it, so fewer than
    // 60 remain, while the selected one must keep its mark.
    await page.mouse.move(195, 800);
    await page.mouse.down();
    await page.mouse.move(195, 500, { steps: 5 });
    await page.mouse.up();
    const markers = page.locator('.marker, .hotel-dot-marker');
    await expect.poll(() => markers.count()).toBeLessThan(60);
    await expect(selected).toHaveAccessibleName(/, Hotel 10$/);
    await close(page);
    // Closing the map makes the gallery print how many hotels were seen and how many not. Both
    // must be above zero and together give all 60.
    const { seen, unseen } = JSON.parse(
      await page.getByRole('status').filter({ hasText: 'seen' }).innerText(),
    );
    expect([seen > 0, unseen > 0, seen + unseen]).toEqual([true, true, 60]);

    await open(page);
    await expect(prices(page)).toHaveCount(25);
    // A first map that wasn't cleared away would be counted here as a second one.
    await expect(page.getByRole('application')).toHaveCount(1);
  });
}

test('dots merge when one zooms out, and part again', async ({ page }) => {
  await page.goto('/');
  await open(page);
  await expect(dots(page)).toHaveCount(35);
  // The wheel turns where the mouse is, so it has to be over the map first.
  await page.mouse.move(195, 450);
  await page.mouse.wheel(0, 80);
  await expect.poll(() => dots(page).count()).toBeLessThan(30);
  await expect(prices(page)).toHaveCount(25);
  await page.mouse.wheel(0, -80);
  await expect(dots(page)).toHaveCount(35);
});

test('the script of the maps comes with the first map; without it the place stays empty', async ({
  page,
  sandbox,
}) => {
  const isAsked = () => sandbox.requests.some(({ path }) => path === '/outside/mapkit.js');
  sandbox.nextAnswer('/outside/mapkit.js', { status: 404 });
  await page.goto('/');
  // The button shows that the page is ready. Without this wait, the check that no script was asked
  // for could pass just because nothing had run yet.
  await expect(page.getByRole('button', { name: 'Hotel results on the map' })).toBeVisible();
  expect(isAsked()).toBe(false);
  await open(page);
  await expect.poll(isAsked).toBe(true);
  await close(page);

  // The next map tries again.
  await open(page);
  await expect(prices(page)).toHaveCount(25);
});

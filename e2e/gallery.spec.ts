import type { Page } from '@playwright/test';
import { barriers } from './barriers.ts';
import { expect, test } from './test.ts';

// `ng run app:gallery` builds it.
test.use({ build: '.generated/gallery' });

const overlays = (page: Page) =>
  page
    .locator('ion-modal, ion-alert, ion-action-sheet, ion-loading, ion-toast, dialog')
    .filter({ visible: true });

/** What is wider than the place it stands in, and so would be cut or scroll sideways. */
const tooWide = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('ion-content, .alert-wrapper, .loading-wrapper, .sheet-content, dialog')]
      .map((place) => place.shadowRoot?.querySelector('.inner-scroll') ?? place)
      .filter((place) => place.scrollWidth > place.clientWidth)
      .map((place) => place.outerHTML),
  );

for (const [width, wishes] of [
  [390, 'lang=en'],
  [390, 'lang=fr&dark'],
  [320, 'lang=ru'],
  [320, 'lang=es&dark'],
] as const) {
  test(`widgets, modals and alerts fit ${width} px and keep nobody out, ${wishes}`, async ({ page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await page.setViewportSize({ width, height: 844 });
    await page.goto(`/?${wishes}`);
    const openers = page.getByTestId('opener');
    await expect(openers).not.toHaveCount(0);
    expect(await tooWide(page)).toEqual([]);
    expect(await barriers(page)).toEqual([]);

    const overlay = overlays(page);
    for (const opener of await openers.all()) {
      await opener.click();
      await expect(overlay).toBeVisible();
      expect(await tooWide(page)).toEqual([]);
      expect(await barriers(page)).toEqual([]);

      // A dialogue begins with the button that closes it, an alert ends with it. Toasts and the loading overlay leave by
      // themselves.
      const button = (await overlay.getByRole('dialog').count())
        ? overlay.locator('ion-button, ion-back-button').first()
        : overlay.getByRole('button').last();
      if (await button.isVisible()) await button.click();
      await expect(overlay).toHaveCount(0);
    }
  });
}

test('the back arrow has a name in the language of the member, and closes its modal', async ({ page }) => {
  await page.goto('/?lang=ru');
  await page.getByRole('button', { name: 'Empty state with close button' }).click();
  await overlays(page).getByRole('button', { name: 'Назад' }).click();
  await expect(overlays(page)).toHaveCount(0);
});

test('the page can be read again after a choice whose answer comes at once', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Action sheet' }).click();
  await page.getByRole('button', { name: 'Google' }).click();
  await expect(page.getByRole('button', { name: 'Action sheet' })).toBeVisible();
});

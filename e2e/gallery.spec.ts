import type { Page } from '@playwright/test';
import { serveApp } from './app-server.ts';
import { expect, test as base } from './test.ts';

/** A page at the gallery instead of the app: `ng run app:gallery` builds it. */
const test = base.extend<{ gallery: Page }>({
  baseURL: ({}, use, { parallelIndex }) => use(`http://localhost:${4410 + parallelIndex}`),
  gallery: async ({ page, baseURL }, use) => {
    const server = await serveApp('.generated/gallery', Number(new URL(baseURL ?? '').port));
    await use(page);
    server.closeAllConnections();
    server.close();
  },
});

const overlays = (page: Page) =>
  page.locator('ion-modal, ion-alert, ion-action-sheet, ion-loading, ion-toast').filter({ visible: true });

/** What is wider than the place it stands in, and so would be cut or scroll sideways. */
const tooWide = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('ion-content, .alert-wrapper, .loading-wrapper, .sheet-content')]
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
  test(`widgets, modals and alerts fit ${width} px, ${wishes}`, async ({ gallery }) => {
    await gallery.emulateMedia({ reducedMotion: 'reduce' });
    await gallery.setViewportSize({ width, height: 844 });
    await gallery.goto(`/?${wishes}`);
    const openers = gallery.getByTestId('opener');
    await expect(openers).not.toHaveCount(0);
    expect(await tooWide(gallery)).toEqual([]);

    const overlay = overlays(gallery);
    for (const opener of await openers.all()) {
      await opener.click();
      await expect(overlay).toBeVisible();
      expect(await tooWide(gallery)).toEqual([]);

      // Toasts and the loading overlay leave by themselves.
      const button = overlay.getByRole('button').last();
      if (await button.isVisible()) await button.click();
      await expect(overlay).toHaveCount(0);
    }
  });
}

test('the back arrow has a name in the language of the member, and closes its modal', async ({ gallery }) => {
  await gallery.goto('/?lang=ru');
  await gallery.getByRole('button', { name: 'Empty state with close button' }).click();
  await overlays(gallery).getByRole('button', { name: 'Назад' }).click();
  await expect(overlays(gallery)).toHaveCount(0);
});

test('the page can be read again after a choice whose answer comes at once', async ({ gallery }) => {
  await gallery.goto('/');
  await gallery.getByRole('button', { name: 'Action sheet' }).click();
  await gallery.getByRole('button', { name: 'Google' }).click();
  await expect(gallery.getByRole('button', { name: 'Action sheet' })).toBeVisible();
});

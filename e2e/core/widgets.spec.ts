/*
 * Opens the gallery of widgets in four pairs of width and settings, and checks that the page and
 * each overlay fit and pass the checks for barriers. Every section with buttons gets a test of its
 * own, in which its overlays are opened and closed one after another. Two last tests look at the
 * named back arrow and at the page after an action sheet.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { expect, test } from '../test.ts';

// `ng run app:gallery` builds it.
test.use({ build: '.generated/gallery' });

/**
 * Overlays can stay in the document while hidden, so only visible ones count. An empty result
 * means that the page is free again.
 */
const overlays = (page: Page) =>
  page
    .locator('ion-modal, ion-alert, ion-action-sheet, ion-loading, ion-toast, dialog')
    .filter({ visible: true });

/** What the gallery's sections are called that have buttons. */
const openers = [
  'Over the page',
  'Dates',
  'Places',
  'Maps',
  'Card forms',
  'Stored cards',
  'People',
  'Pay over time and insurance',
  'Tutorials',
];

// The constant type keeps each entry a pair, so that the width stays a number and the wishes a
// string.
for (const [width, wishes] of [
  [390, 'lang=en'],
  [390, 'lang=fr&dark'],
  [320, 'lang=ru'],
  [320, 'lang=es&dark'],
] as const) {
  test.describe(`${width} px, ${wishes}`, () => {
    test.use({ viewport: { width, height: 844 } });
    test.beforeEach(({ page }) => page.goto(`/?${wishes}`));

    test('the widgets fit and keep nobody out', async ({ page }) => {
      await expect(page.getByRole('heading', { level: 2 }).filter({ hasText: /^Filter$/ })).toBeVisible();
      await expectToFit(page);
      // Each has a test of its own below.
      await expect(page.locator('section:has([data-testid=opener]) > h2')).toHaveText(openers);
    });

    for (const section of openers) {
      test(`what covers the page fits and keeps nobody out: ${section}`, async ({ page }) => {
        const overlay = overlays(page);
        const heading = page.getByRole('heading', { name: section, exact: true, level: 2 });
        const buttons = page.locator('section', { has: heading }).getByTestId('opener');
        // Taking all buttons further down does not wait for them. Without this check a slow or
        // misnamed section would give an empty loop and a test that passes.
        await expect(buttons).not.toHaveCount(0);
        // All that is in the page is looked through for each overlay.
        await page
          .locator('section', { hasNot: heading })
          .evaluateAll((others) => others.forEach((other) => other.remove()));
        for (const opener of await buttons.all()) {
          await opener.click();
          await overlay.waitFor();
          await expectToFit(page, overlay);

          // A dialogue begins with the button that closes it, an alert ends with it. Toasts and the loading overlay
          // leave by themselves.
          const button = (await overlay.getByRole('dialog').count())
            ? overlay.locator('ion-button, ion-back-button').first()
            : overlay.getByRole('button').last();
          // This looks only once and does not wait, as an overlay that leaves by itself may have
          // no button or be gone already.
          if (await button.isVisible()) await button.click();
          await overlay.waitFor({ state: 'hidden' });
        }
      });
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
  // A search by role passes over what is hidden from screen readers, so the button is found only
  // once the page is no longer hidden behind the sheet.
  await expect(page.getByRole('button', { name: 'Action sheet' })).toBeVisible();
});

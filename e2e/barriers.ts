import type { Locator, Page } from '@playwright/test';
import axe from 'axe-core';
import { onePageShows } from './steps.ts';
import { expect } from './test.ts';

/** What keeps somebody out of the page that shows, or of one place on it, as axe-core finds it: "rule: element". */
export async function barriers(page: Page, place: Locator = page.locator('html')): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe.source);
  return place.evaluate(async (element) => {
    // A day of the calendar shows "7" and is called "January 07, 2027".
    axe.configure({ rules: [{ id: 'label-content-name-mismatch', selector: ':not(.days-btn)' }] });
    const off = { enabled: false };
    const rules = {
      // The kit's bar of tabs is no landmark.
      region: off,
      // A dialogue over another one has a header and a footer too.
      'landmark-no-duplicate-banner': off,
      'landmark-no-duplicate-contentinfo': off,
      'landmark-unique': off,
      // The kit's fields hide what they consist of: to axe, a form of nothing else has no place for the keyboard.
      'scrollable-region-focusable': { enabled: !element.querySelector('ion-input') },
    };
    const { violations } = await axe.run(element, { rules });
    return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
  });
}

/** What is wider than the place it stands in, and so would be cut or scroll sideways. */
const tooWide = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('ion-content, .alert-wrapper, .loading-wrapper, .sheet-content, dialog')]
      .map((place) => place.shadowRoot?.querySelector('.inner-scroll') ?? place)
      .filter((place) => place.scrollWidth > place.clientWidth)
      .map((place) => place.outerHTML),
  );

/** Nothing on the page is cut, and it keeps nobody out. Of what lies under an overlay nobody needs anything. */
export async function expectToFit(page: Page, place?: Locator): Promise<void> {
  await onePageShows(page);
  expect(await tooWide(page)).toEqual([]);
  expect(await barriers(page, place)).toEqual([]);
}

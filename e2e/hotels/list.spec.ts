/*
 * Loads a thousand hotels into the results and checks what the cards show while the list is flung,
 * turned, left and entered again. Cards are found by their aria-posinset, which counts from 1,
 * since the list holds only some of them in the page at a time. The expected texts come from the
 * answer of the API itself. The later tests measure the cards on a small phone, in Russian with
 * each setting of two switches, and with prices in pesos.
 */
import type { Locator } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

const newYork = hotelsIn('New York', { perPage: 1000 });

interface Answer {
  hotels: { name: string; display_rate: number; total_cost: number }[];
}

/** Flings the list to its other end. Answers what the cards have shown on the way, by the place of their hotel. */
const fling = (list: Locator, distance: number) =>
  list.evaluate(async (element, distance) => {
    const shown: Record<string, string[]> = {};
    let before;
    // The browser stops scrollTop at either end, so the loop is over when a step no longer moves
    // the list. The cards of that last position have been read by then.
    do {
      before = element.scrollTop;
      element.scrollTop += distance;
      // One frame lets the list draw the cards of the new position before they are read.
      await new Promise(requestAnimationFrame);
      for (const card of element.querySelectorAll('orvo-hotel-card')) {
        const text = ['h2', '.own strong', '.own p span'].map((part) =>
          card.querySelector(part)?.textContent.trim(),
        );
        // A place keeps each different text once. A card that shows another hotel for only one
        // frame therefore leaves a second entry, which the test notices.
        const texts = (shown[card.ariaPosInSet ?? ''] ??= []);
        if (!texts.includes(text.join(' '))) texts.push(text.join(' '));
      }
    } while (element.scrollTop !== before);
    return shown;
  }, distance);

test.describe('a thousand hotels', () => {
  test.use({ member: 'ordinary' });

  test('pass by as the API has sent them, to the last one and back', async ({ page, sandbox }) => {
    Object.assign(sandbox.world.core.configuration.app, { stream_mobile: '0', stealth_credits_enabled: '0' });
    // The wait begins before the page is opened, or the answer could come and go unseen.
    const answered = page.waitForResponse(/\/api\/v3\/hotels\.json/);
    await page.goto(newYork);
    const { hotels } = (await (await answered).json()) as Answer;
    expect(hotels).toHaveLength(1000);
    // Whole dollars with separators: 1234.5 becomes $1,235.
    const money = (amount: number) => `$${Math.round(amount).toLocaleString('en')}`;
    const texts = hotels.map(
      ({ name, display_rate, total_cost }) => `${name} ${money(display_rate)} ${money(total_cost)}`,
    );

    const list = page.getByRole('list');
    const card = (place: number) => list.locator(`[aria-posinset="${place}"]`);
    await expect(card(1)).toBeInViewport();
    // Down in steps of 9000 pixels to hotel 1000, then up to hotel 1. Cards that a step jumps over
    // are not read; those that are drawn must be right.
    for (const [distance, end] of [
      [9000, 1000],
      [-9000, 1],
    ]) {
      for (const [place, shown] of Object.entries(await fling(list, distance))) {
        // Places count from 1 and the array from 0, so place 501 is compared with texts[500]. The
        // list with a single text demands that the card has shown nothing else on the way.
        expect(shown, `hotel ${place}`).toEqual([texts[Number(place) - 1]]);
      }
      await expect(card(end)).toBeInViewport();
      await expect(card(end)).toContainText(hotels[end - 1].name);
    }
  });

  test('keep their place when the screen turns, and when a hotel has been opened', async ({ page }) => {
    await page.goto(newYork);
    await expect(page.getByRole('button', { name: 'Filter' })).toBeVisible();
    const list = page.getByRole('list');
    const card = list.locator('[aria-posinset="501"]');
    const rowHeight = (await list.evaluate((element) => element.scrollHeight)) / 1000;
    // Five hundred average rows above the top edge bring card 501 there. With rows of 200 pixels
    // the offset would be 100,000.
    await list.evaluate((element, offset) => (element.scrollTop = offset), Math.round(rowHeight * 500));
    await expect(card).toBeInViewport();

    const { width, height } = page.viewportSize()!;
    // Turned, wide, and back to the first size. The same hotel must stay in view, whatever that
    // does to the scroll offset.
    for (const size of [
      { width: height, height: width },
      { width: 1280, height: 800 },
      { width, height },
    ]) {
      await page.setViewportSize(size);
      await expect(card).toBeInViewport();
    }

    await card.getByRole('button', { name: 'Including Taxes and Fees' }).last().click();
    const explanation = page.getByRole('dialog', { name: 'Including Taxes and Fees' });
    await expect(explanation).toBeVisible();
    await explanation.getByRole('button', { name: 'Close' }).click();
    await expect(explanation).toHaveCount(0);
    // The button lies inside a card that opens its hotel when clicked. The address shows that the
    // click on the button did not count as one on the card.
    await expect(page).toHaveURL(/search/);

    await card.click();
    await expect(page).toHaveURL(/details/);
    await page.goBack();
    await expect(card).toBeInViewport();
  });
});

/** What a card cuts, but for names and places, and what reaches beyond it. */
const cut = (list: Locator) =>
  list.locator('orvo-hotel-card').evaluateAll((cards) =>
    cards.flatMap((card) => {
      const { left, right } = card.getBoundingClientRect();
      return [...card.querySelectorAll('p, span, strong, .badge, b')]
        .filter((part) => !part.matches('.description, .place'))
        .filter((part) => {
          const box = part.getBoundingClientRect();
          // One pixel is allowed for rounding. A scrollWidth beyond the clientWidth means text
          // that its own box cuts off.
          return box.right > right + 1 || box.left < left - 1 || part.scrollWidth > part.clientWidth + 1;
        })
        .map((part) => part.outerHTML);
    }),
  );

test.describe(() => {
  test.use({ member: 'ordinary', ...smallPhoneInRussian });

  // Each string falls apart into its two characters: '10' gives information '1' and comparison
  // '0'. The four strings are all the combinations.
  for (const [information, comparison] of ['11', '10', '01', '00']) {
    test(`cards fit a small phone (switches ${information} and ${comparison})`, async ({ page, sandbox }) => {
      Object.assign(sandbox.world.core.configuration.app, {
        hotel_results_card_minimal_info: information,
        hotel_results_card_rate_comparison: comparison,
      });
      await page.goto(newYork);
      const list = page.getByRole('list');
      await expect(page.getByText('за ночь').first()).toBeVisible();
      // While placeholders remain, the measurement would pass without having seen the real texts.
      await expect(list.locator('ion-skeleton-text')).toHaveCount(0);
      expect(await cut(list)).toEqual([]);
      await expectToFit(page, list);
    });
  }
});

test.describe(() => {
  test.use({ member: 'paysInPesos', viewport: smallPhoneInRussian.viewport });

  test('a long price is whole on a small phone', async ({ page }) => {
    await page.goto(newYork);
    const prices = page.getByRole('list').locator('strong');
    // Waits for a price in pesos with at least four digits, so that the widths are measured on
    // long prices.
    await expect(prices.first()).toContainText(/MX\$\d,\d{3}/);
    const cutPrices = await prices.evaluateAll((all) =>
      all.filter((price) => price.scrollWidth > price.clientWidth + 1).map(({ textContent }) => textContent),
    );
    expect(cutPrices).toEqual([]);
  });
});

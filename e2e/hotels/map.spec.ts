/*
 * Holds the map of the results and its row of cards to one rule: exactly one marker is active, and
 * the card in the middle of the row is of the same hotel. expectSelected checks this rule after
 * swipes, taps, keys, turns of the screen and visits to a hotel. Other tests ask the browser what
 * lies on top at given points, to prove that prices and the selected marker are not covered. The
 * rest deal with a map library that does not load, a slow search and a small phone. Tests enter
 * through openMap unless they need to step in before the map is ready.
 */
import type { Locator, Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { goBack, openLink, swipe } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

const markers = (page: Page) => page.locator('button.marker');
const selected = (page: Page) => page.locator('.marker-active');
const cards = (page: Page) => page.locator('map-view-v2 li');
/** The name of the hotel whose card fills the row. */
const shownCard = (page: Page) =>
  page.locator('map-view-v2 ul').evaluate((row) => {
    // A card counts as shown when it spans the middle of the row. In a row from 0 to 390 the
    // middle is 195, so a card from 20 to 370 counts and one that starts at 380 does not. Between
    // two cards there is no answer, and the caller's poll goes on.
    const middle = row.getBoundingClientRect().left + row.clientWidth / 2;
    const isShown = ({ left, right }: DOMRect) => left < middle && middle < right;
    const card = [...row.children].find((slide) => isShown(slide.getBoundingClientRect()));
    return card?.querySelector('h2')?.textContent?.trim();
  });

async function openMap(page: Page, city = 'Lisbon'): Promise<void> {
  await page.goto(hotelsIn(city));
  await page.getByRole('button', { name: 'Map' }).click();
  await expect(selected(page)).toBeVisible();
  // With a marker selected and the overlay gone, the first swipe or tap of a test is not caught by
  // the overlay.
  await expect(page.locator('ion-loading')).toHaveCount(0);
}

/** The same hotel is selected on the map and in the row. */
async function expectSelected(page: Page, name: string): Promise<void> {
  await expect(selected(page)).toHaveCount(1);
  await expect(selected(page)).toHaveAccessibleName(new RegExp(`, ${name}$`));
  // The marker may change before the row has finished gliding, so the name of the card is asked
  // for until it agrees.
  await expect.poll(() => shownCard(page)).toBe(name);
}

const nameOf = async (card: Locator) => (await card.locator('h2').innerText()).trim();

test('cards and markers follow each other, and a hotel that was opened is still selected after it', async ({
  page,
  sandbox,
}) => {
  await openMap(page);
  await expect(cards(page)).toHaveCount(15);
  await expect(markers(page)).toHaveCount(15);
  await expectSelected(page, await nameOf(cards(page).first()));

  await swipe(page, 760);
  await expectSelected(page, await nameOf(cards(page).nth(1)));

  // Both conditions hold for the same element. The locator looks it up anew at each use, so it
  // still works after the markers have been redrawn.
  const ribeira = markers(page).and(page.getByLabel('Hotel Ribeira Nova'));
  await expect(ribeira).toHaveText('$87');
  // A tap counts also while the cards still glide.
  await swipe(page, 760);
  // Sends the event at once. An ordinary click would first wait until the marker is still and
  // uncovered, and the cards might have come to rest by then.
  await ribeira.dispatchEvent('click');
  await expectSelected(page, 'Hotel Ribeira Nova');
  const card = cards(page).filter({ hasText: 'Hotel Ribeira Nova' });
  await expect(card).toContainText(/\$87\s+\/night/);
  await expect(card).toContainText('Total $347');

  await page.getByRole('switch').click();
  // The switch has to change the marker and the card together, from $87 to $118 and from $347 to
  // $472, without moving the selection.
  await expect(ribeira).toHaveText('$118');
  await expect(card).toContainText('Total $472');
  await expectSelected(page, 'Hotel Ribeira Nova');

  // At rest nothing happens.
  const before = sandbox.requests.length;
  // Counts changes to elements and attributes for a second and a half. A map and a row that keep
  // correcting each other would show up here, even if the screen looked still.
  const changes = await page.locator('map-view-v2').evaluate(async (map) => {
    let count = 0;
    const observer = new MutationObserver((changes) => (count += changes.length));
    observer.observe(map, { attributes: true, childList: true, subtree: true });
    await new Promise((done) => setTimeout(done, 1500));
    observer.disconnect();
    return count;
  });
  expect(changes).toBe(0);
  // The app may still load what it needs later.
  const asked = sandbox.requests.slice(before).map(({ path }) => path);
  expect(asked.filter((path) => /hotel|map/.test(path))).toEqual([]);

  // Once by the step of the tests and once by the history of the browser.
  for (const comeBack of [() => goBack(page), () => page.goBack()]) {
    await card.getByRole('button', { name: 'Hotel Ribeira Nova', exact: true }).click();
    await expect(page).toHaveURL(/\/hotels\/details/);
    // The map is taken out while the hotel is open. On return it has to be built again and find
    // its selection from before.
    await expect(page.locator('map-view-v2 [role=application]')).toHaveCount(0);
    await comeBack();
    await expect(page).toHaveURL(/\/hotels\/search/);
    await expectSelected(page, 'Hotel Ribeira Nova');
  }
});

/** The prices that lie under something, in their middle or near their corners. */
const hidden = (page: Page) =>
  markers(page).evaluateAll((all) =>
    all
      .filter((marker) => {
        // Three points on the diagonal are tried: on a price of 50 by 20 pixels they lie at (10,
        // 4), (25, 10) and (40, 16). Outside the window elementFromPoint gives null, so a price
        // beyond the edge counts as hidden too.
        const { left, top, width, height } = marker.firstElementChild!.getBoundingClientRect();
        return [0.2, 0.5, 0.8].some(
          (share) => !marker.contains(document.elementFromPoint(left + share * width, top + share * height)),
        );
      })
      .map(({ textContent }) => textContent),
  );

for (const [width, height] of [
  [390, 844],
  [1280, 800],
]) {
  test(`each price can be read and tapped, however many there are: ${width} px`, async ({
    page,
    sandbox,
  }) => {
    sandbox.world.core.configuration.app['mobile_max_slider_items'] = '25';
    await page.setViewportSize({ width, height });
    await openMap(page, 'New York');
    await expect(markers(page)).toHaveCount(25);
    const expectNoneHidden = () => expect.poll(() => hidden(page)).toEqual([]);
    await expectNoneHidden();

    // Of the last five markers the first is tapped and the others are chosen by Enter, since only
    // index 0 is falsy. The prices are checked again after each choice, because the selected
    // marker may cover its neighbours.
    for (const [index, marker] of (await markers(page).all()).slice(-5).entries()) {
      await (index ? marker.press('Enter') : marker.tap());
      await expect(marker).toHaveClass(/marker-active/);
      await expectNoneHidden();
    }
    await page.mouse.move(width / 2, 300);
    await page.mouse.wheel(0, 200);
    await expectNoneHidden();
  });
}

test('no card hides its hotel on a small phone, however it is held', async ({ page }) => {
  const isOnTop = () =>
    selected(page).evaluate((marker) => {
      const { left, top, width, height } = marker.getBoundingClientRect();
      return marker.contains(document.elementFromPoint(left + width / 2, top + height / 2));
    });
  await page.setViewportSize({ width: 360, height: 600 });
  await openMap(page);
  // From the last card to the first. The first is selected when the map opens, so beginning there
  // would change nothing; ending there gives the hotel that must still be selected after the turn.
  for (const card of (await cards(page).all()).reverse()) {
    await card.locator('h2 button').focus();
    await expectSelected(page, await nameOf(card));
    expect(await isOnTop(), await nameOf(card)).toBe(true);
  }
  const name = await nameOf(cards(page).first());
  await page.setViewportSize({ width: 740, height: 360 });
  // The map needs a moment to settle in its new size, hence the poll.
  await expect.poll(isOnTop).toBe(true);
  await expectSelected(page, name);
});

test('keys lead from card to card', async ({ page }) => {
  await openMap(page);
  const names = await cards(page).locator('h2').allInnerTexts();
  // The arrows count from the focused card: two steps right lead to names[2], one left to
  // names[1], and Enter opens that hotel.
  await cards(page).first().getByRole('button', { name: names[0], exact: true }).focus();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('ArrowRight');
  await expectSelected(page, names[2]);
  await page.keyboard.press('ArrowLeft');
  await expectSelected(page, names[1]);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/hotels\/details/);
});

test('without the library of the map there are cards and the way back to the list', async ({
  page,
  sandbox,
}) => {
  // Set before the page is opened, so that the request for the library meets it whenever it is
  // made.
  sandbox.nextAnswer('/outside/mapkit.js', { status: 404 });
  await page.goto(hotelsIn('Lisbon'));
  await page.getByRole('button', { name: 'Map' }).click();
  await expect(cards(page)).toHaveCount(15);
  await expect(markers(page)).toHaveCount(0);
  await page.getByRole('button', { name: 'List', exact: true }).click();
  await expect(page.locator('orvo-hotel-card').first()).toBeVisible();
});

test('the overlay of a slow search closes by a tap, and under another page', async ({ page, sandbox }) => {
  // The tap goes near the corner of the backdrop, away from whatever the overlay shows in its
  // middle. The second way opens another page over the search.
  for (const close of [
    () => page.locator('ion-loading ion-backdrop').click({ position: { x: 20, y: 20 } }),
    () => openLink(page, sandbox, '/hotels/hotel-review'),
  ]) {
    await page.goto(hotelsIn('Lisbon'));
    const map = page.getByRole('button', { name: 'Map' });
    await expect(map).toBeVisible();
    // Set once the list is there, so the delay falls on the search that the map starts. Its 25
    // seconds leave time to close the overlay while the answer is still out.
    sandbox.nextAnswer('GET /api/v3/hotels.json', { delay: 25_000 });
    await map.click();
    await expect(page.locator('ion-loading')).toBeVisible();
    await close();
    await expect(page.locator('ion-loading')).toHaveCount(0);
  }
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the map fits a small phone, and keeps nobody out', async ({ page }) => {
    await page.goto(hotelsIn('Lisbon'));
    await page.getByRole('button', { name: 'Карта' }).click();
    await expect(selected(page)).toBeVisible();
    const cut = await page
      .locator('orvo-hotel-card-slim .text, hotel-pricing-slim')
      .evaluateAll((parts) => parts.filter((part) => part.scrollWidth > part.clientWidth).length);
    expect(cut).toBe(0);
    await expectToFit(page);
  });
});

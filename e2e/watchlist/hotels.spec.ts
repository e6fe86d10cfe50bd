/*
 * Tests the cards of watched hotels: booking from a card, falling back to the hotel's page,
 * drawing prices, and memory. Stays are put straight into the sandbox's world where the member's
 * own are not enough. The tests with 50 cards use another member, and steer the app's scripts or
 * read the browser's own counters.
 */
import type { Page } from '@playwright/test';
import { hotelCalled } from '../../sandbox/hotels/catalogue.ts';
import { reservation, slideToBook } from '../hotels/steps.ts';
import { answerAlert, pullDown } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

const watchedHotels = '/tabs/watchlist;tab=hotels';

const card = (page: Page, text: string) => page.locator('hotel-watchlist', { hasText: text });
/**
 * A page left behind stays in the document with this class, so without the filter two hotels could
 * match.
 */
const hotel = (page: Page) => page.locator('hotel-details:not(.ion-page-hidden)');

test('a watched room is booked at the price of its card', async ({ page }) => {
  await page.goto(watchedHotels);
  const ribeira = card(page, 'Hotel Ribeira Nova');
  await expect(ribeira).toContainText('Deluxe Double Room, River View');
  await expect(ribeira).toContainText('$472 taxes & fees included');
  // The card's $472 is four times this $118, and the checkout has to end at the same total.
  await expect(ribeira.getByRole('img', { name: 'Latest price $118, lowest $118' })).toBeVisible();
  await ribeira.getByRole('button', { name: 'Book Now' }).click();

  const summary = page.locator('hotel-checkout-summary');
  await expect(summary.getByRole('heading', { name: 'Deluxe Double Room, River View' })).toBeVisible();
  // Credits would change what is left to pay, so this box is clicked before the total is compared.
  await page.getByRole('checkbox', { name: 'credits' }).click();
  await expect(summary).toContainText(/Total Cost \(USD\)\s*\$472\.00/);
  await slideToBook(page);
  await expect(reservation(page)).toBeVisible();
});

test("a watched stay leads to the hotel's page where there is no room to book", async ({ page, sandbox }) => {
  const { world } = sandbox;
  // Each entry of guests is a room: 2 with two children, and 1 alone. That makes the "2 Rooms, 5
  // Guests" expected below.
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12', guests: ['2,5,9', '1'], checks: 3 };
  // Without a room the stay is watched for the hotel as a whole, and its card offers "View Rooms"
  // and not "Book Now".
  const watch = (name: string, room?: number) =>
    world.watchlist.hotels.add(world.account.members.sample.ordinary, {
      hotel: hotelCalled(name),
      room,
      ...stay,
    });
  watch('Casa do Miradouro', 1);
  watch('Hotel High Plains');
  const expectStay = async () => {
    await expect(hotel(page).locator('.stay')).toContainText(/Jun 08.*Jun 12/);
    await expect(hotel(page).locator('.stay')).toContainText('2 Rooms, 5 Guests');
    await expect(hotel(page).locator('room-card').first()).toBeVisible();
  };

  await page.goto(watchedHotels);
  // Only the next request for a room is refused. After the alert the member must land on the
  // hotel's page with dates and guests kept.
  sandbox.nextAnswer('/api/v1/rooms/*', { status: 422 });
  await card(page, 'Casa do Miradouro').getByRole('button', { name: 'Book Now' }).click();
  await answerAlert(page, 'The sandbox was told to refuse this.', 'Okay');
  await expect(hotel(page).getByRole('heading', { name: 'Casa do Miradouro', level: 2 })).toBeVisible();
  await expectStay();

  await page.goBack();
  await card(page, 'Hotel High Plains').getByRole('button', { name: 'View Rooms' }).click();
  await expect(hotel(page).getByRole('heading', { name: 'Hotel High Plains', level: 2 })).toBeVisible();
  await expectStay();
});

test.describe('of 50 watched hotels', () => {
  test.use({ member: 'paysInPesos' });

  test('those near the screen have their price drawn, or told where that fails', async ({ page }) => {
    await page.goto('/tabs/watchlist');
    const segment = page.locator('ion-segment-button', { hasText: 'Hotels' });
    await segment.waitFor();
    // The scripts that come with the page have to be loaded before the next line cuts off all
    // others. What fails then is what the hotels ask for later, and the price has to be told in
    // words.
    await page.waitForLoadState('networkidle');
    await page.route('**/*.js', (route) => route.abort());
    await segment.click();
    const cards = page.locator('hotel-watchlist');
    await expect(cards).toHaveCount(50);
    await expect(cards.first()).toContainText(/Latest price MX\$[\d,]+, lowest MX\$/);

    // The block has to be lifted before the page loads anew, or the app itself could not start.
    await page.unrouteAll();
    await page.goto(watchedHotels);
    // Looks for a canvas that was given a width, so an empty element doesn't pass for a drawing.
    const isDrawn = (place: typeof cards) => expect(place.locator('canvas[width]')).toBeVisible();
    await isDrawn(cards.first());
    // The last card is far below the screen and must not be drawn until it is scrolled to.
    await expect(cards.last().locator('canvas[width]')).toHaveCount(0);
    await cards.last().scrollIntoViewIfNeeded();
    await isDrawn(cards.last());
  });

  test('nothing stays in memory once newer cards have taken their place', async ({ page, context }) => {
    // Such a session exists only in Chromium, so this test can't run in other browsers.
    const browser = await context.newCDPSession(page);
    /** The parts of all documents and of what was taken out of them. */
    const count = async () => {
      // Without this, nodes that nobody holds any more but that are not yet cleared away would be
      // counted too.
      await browser.send('HeapProfiler.collectGarbage');
      return (await browser.send('Memory.getDOMCounters')).nodes;
    };
    const renew = async () => {
      // Set up before the pull, so that the answer can't slip by. The refresher must be at rest as
      // well before anything is counted.
      const list = page.waitForResponse('**/hotels/watchers.json');
      await pullDown(page);
      await list;
      await expect(page.locator('ion-refresher')).not.toHaveClass(/refresher-active/);
    };

    await page.goto(watchedHotels);
    await expect(page.locator('hotel-watchlist')).toHaveCount(50);
    // One renewal goes ahead of the first count, so that what is set up once doesn't look like
    // growth.
    await renew();
    const before = await count();
    // Three more renewals bring 150 new cards. From 10,000 nodes the count may reach just under
    // 12,000; lists that stayed in memory would go well beyond that.
    for (let times = 0; times < 3; times++) await renew();
    expect(await count()).toBeLessThan(1.2 * before);
  });
});

/*
 * Runs through the lists of trips by kind: how they load, grow, fail and recover, and what they
 * keep when the member comes back. The sandbox holds back or spoils answers to chosen requests,
 * and the tests then watch skeletons, cards and the "Try Again" button. An answer has to be
 * planned before the step that sends its request. The card counts come from the sandbox data of
 * the member, so a change there moves the numbers here.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, goBack, held, loseNetwork } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
/**
 * Ionic keeps pages that were left in the document, hidden. Without ":visible" their cards would
 * be counted too.
 */
const trips = (page: Page) => page.locator('orvo-trip-card:visible');
const STAYS = 'GET */hotels/reservations.json*';

test.describe('the trips tab', () => {
  test.use({ member: 'ordinary' });

  test('leads to lists that grow by scrolling, and stand as they were left', async ({ page, sandbox }) => {
    await page.goto('/tabs/trips');
    // Awaited below, so that this request is over before the failure is planned and cannot use it
    // up.
    const past = page.waitForResponse(/past=true/);
    await link(page, 'Hotels').click();
    await past;
    await expect(trips(page)).toHaveCount(7);
    await expect(trips(page).nth(1)).toContainText('Itinerary Shared By Rui Moreau');

    // Spoils the next page of the list. "Try Again" then gets an ordinary answer, and the list
    // grows from seven cards to nine.
    sandbox.nextAnswer(STAYS, { status: 500 });
    await trips(page).last().scrollIntoViewIfNeeded();
    await page.mouse.wheel(0, 2000);
    await button(page, 'Try Again').click();
    await expect(trips(page)).toHaveCount(9);

    // Index 7 is the eighth card, beyond the first seven. It can stand at the same height
    // afterwards only if the further page and the scroll position have both been kept.
    const stay = trips(page).nth(7);
    await stay.scrollIntoViewIfNeeded();
    const place = (await stay.boundingBox())!.y;
    await stay.click();
    await expect(page.getByText('Itinerary Number')).toBeVisible();
    await goBack(page);
    await expect(trips(page)).toHaveCount(9);
    expect((await stay.boundingBox())!.y).toBe(place);
  });

  test('a tapped stay stands at once, whatever the network does', async ({ page, sandbox }) => {
    await page.goto('/trips/hotels');
    const name = await trips(page).first().locator('b').textContent();
    // A promise that never settles leaves the request open for good, so the name and number on the
    // page must come from what the list already knew.
    sandbox.nextAnswer('GET *itineraries/*', { after: new Promise(() => undefined) });
    await trips(page).first().click();
    await expect(page.getByRole('heading', { name: name! })).toBeVisible();
    await expect(page.locator('.itinerary-number dd')).toHaveText(/^\d+$/);
  });

  test('tickets and listings stand in lists of their own, however late they come', async ({
    page,
    sandbox,
  }) => {
    const { after, bring } = held();
    // Both flight lists ask at this path, and the visits below may ask repeatedly, so the answers
    // are held without a limit until bring() is called.
    sandbox.nextAnswer('GET */reservations_v2.json', { after, times: Infinity });
    await page.goto('/tabs/trips');
    // Going to and fro while nothing has come must show five skeletons at every visit, neither
    // more from the page before nor an empty list.
    for (const name of ['Flight Ticketing', 'Flight Listing', 'Flight Ticketing']) {
      await link(page, name).click();
      await expect(page.locator('ion-skeleton-text:visible')).toHaveCount(5);
      await goBack(page);
    }
    await link(page, 'Flight Listing').click();
    bring();
    await expect(trips(page).first()).toContainText('LM4T9D');
    await expect(trips(page)).toHaveCount(6);
    await goBack(page);
    await link(page, 'Flight Ticketing').click();
    await expect(trips(page)).toHaveCount(6);
    // The count before this line shows that the tickets have loaded. Otherwise the listing would
    // be missing simply because nothing was there yet.
    await expect(trips(page).filter({ hasText: 'LM4T9D' })).toHaveCount(0);
    await trips(page).first().click();
    await expect(page.getByRole('heading', { name: 'Flight Details' })).toBeVisible();
  });

  test('without a network a list says so, and comes by itself later', async ({ page, context }) => {
    await page.goto('/tabs/trips');
    // The tab has to be up before the network goes, as the app itself could not load without it.
    await expect(link(page, 'Cars')).toBeVisible();
    await loseNetwork(page);
    await link(page, 'Cars').click();
    await expect(button(page, 'Try Again')).toBeVisible();
    // Nothing is tapped after this, so the list has to notice by itself that the network is back.
    await context.setOffline(false);
    await expect(trips(page)).toHaveCount(6);
  });

  /** Its address, its requests, how many trips are to come, and how wide the window is. */
  for (const [list, path, count, width] of [
    ['hotels', 'hotels/reservations.json', 9, 1280],
    ['cars', 'cars_reservations.json', 8, 390],
    ['flights/ticketing', 'reservations_v2.json', 11, 1280],
    ['flights/listing', 'reservations_v2.json', 10, 390],
    ['insurance', 'insurance_reservations.json', 7, 1280],
  ] as const) {
    test(`each trip of ${list} shows once, whatever the network does`, async ({ page, context, sandbox }) => {
      await page.setViewportSize({ width, height: 800 });
      const { after, bring } = held();
      sandbox.nextAnswer(`GET */${path}`, { unreachable: true, times: 3 });
      // The first pages of both lists.
      sandbox.nextAnswer(`GET */${path}`, { after, times: 2 });
      await page.goto(`/trips/${list}`);
      await expect(page.locator('ion-skeleton-text:visible')).toHaveCount(5);
      // While the answers are held, the page must not claim that there are no trips.
      await expect(page.locator('no-content')).toHaveCount(0);
      bring();

      // Waits for a first card, as last() would have nothing to scroll to in an empty list.
      await expect(trips(page)).not.toHaveCount(0);
      await trips(page).last().scrollIntoViewIfNeeded();
      await page.mouse.wheel(0, 2000);
      await expect(button(page, 'Try Again')).toBeVisible();
      await loseNetwork(page);
      await button(page, 'Try Again').click();
      await expect(button(page, 'Try Again')).toBeVisible();
      // Drops the planned failures before the network returns, so that what follows gets ordinary
      // answers.
      sandbox.answerAsUsual();
      await context.setOffline(false);
      await expect(trips(page)).toHaveCount(count);
      const links = trips(page).getByRole('link');
      const addresses = await links.evaluateAll((all) => all.map((trip) => trip.getAttribute('href')));
      // A set keeps equal addresses once. Nine cards of which two lead to the same stay would give
      // eight here and fail, although the count above was right.
      expect(new Set(addresses).size).toBe(count);
    });
  }
});

test.describe('a small phone in Russian', () => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('fits lists and policies', async ({ page }) => {
    await page.goto('/tabs/trips');
    await expectToFit(page);
    // Found by its address, since the label is in Russian here.
    await page.locator('a[href*="insurance"]').click();
    await expect(trips(page)).toHaveCount(6);
    await expectToFit(page);
    await trips(page).first().click();
    await expect(page.locator('insurance-reservation .sum')).toBeVisible();
    await expectToFit(page);
  });
});

test.describe('a member who flies on the benefits of another one', () => {
  test.use({ member: 'friendWithFlights' });

  test('has their flights listed once it is known on whose', async ({ page, sandbox }) => {
    const { after, bring } = held();
    // Until this answer comes, it is not known whose benefits apply, so the list has to go on
    // waiting and not turn up empty.
    sandbox.nextAnswer('POST */member_information', { after, times: Infinity });
    await page.goto('/trips/flights/ticketing');
    await expect(page.locator('ion-skeleton-text:visible')).toHaveCount(5);
    bring();
    await expect(trips(page)).toHaveCount(1);
  });

  test('reads that they have booked no hotel, and finds one', async ({ page }) => {
    await page.goto('/trips/hotels');
    await expect(page.getByRole('heading', { name: 'You have no upcoming trips' }).first()).toBeVisible();
    await page.getByRole('button', { name: 'Search Hotels' }).first().click();
    await expect(page).toHaveURL(/\/hotels$/);
  });
});

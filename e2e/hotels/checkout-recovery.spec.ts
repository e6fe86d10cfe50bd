/*
 * Drives hotel bookings whose answer is lost, replaced or overtaken by navigation, and checks both
 * what the member reads and how many bookings the sandbox made. The count comes from the
 * confirmation mails in the sandbox's outbox, so it tells the server's side whatever the page
 * believes. Faults are laid before the slide that meets them, either in the sandbox with
 * `nextAnswer` or in the browser with `page.route`. The last test opens checkout links whose offer
 * has expired, changed its price or sold out, and follows the way out of each.
 */
import type { Page, Route } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, loseNetwork } from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect, test } from '../test.ts';
import { hotelCheckout, hotelPage, reservation, slideToBook } from './steps.ts';

/**
 * Serves both as the pattern for `nextAnswer` and as the text compared with the method and path of
 * recorded requests, so it has to keep the form "METHOD path".
 */
const bookingRequest = 'POST /api/v1/hotels/reservations.json';
/**
 * Matches the whole subject, so each hotel has a count of its own. The steps of a test share one
 * outbox and therefore each book a different hotel.
 */
const bookings = (sandbox: Sandbox, hotel: string) =>
  sandbox.outbox.filter(({ subject }) => subject === `Your stay in ${hotel}`).length;
const dialogue = (page: Page, name: string) => page.locator('ion-modal').filter({ hasText: name });

test.describe('a member who slides', () => {
  test.use({ member: 'ordinary' });

  for (const { mishap, before, after, news, booked } of [
    {
      mishap: 'the network goes',
      before: (page: Page, sandbox: Sandbox) => {
        // Not awaited here, because the check is requested only after the slide and waiting now
        // would hang the test. The answer to the check is tied to this promise, so the network is
        // gone before the page can go on to book, which is why `booked` is 0.
        const gone = page.waitForRequest(/check_reservation/).then(() => loseNetwork(page));
        sandbox.nextAnswer('*/check_reservation', { after: gone });
      },
      news: 'Internet connection failure',
      booked: 0,
    },
    {
      mishap: 'a server on the way answers instead of the API',
      before: (page: Page) =>
        page.route('**/reservations.json', async (route) => {
          // The request does reach the server and the booking is made. Its answer is then dropped
          // for a bare 500, so the page sees a failure while the outbox holds one mail.
          await route.fetch();
          await route.fulfill({ status: 500, body: '' });
        }),
      news: "we can't tell whether your room is booked",
      booked: 1,
    },
    {
      mishap: '"back" takes the reservation away as it comes',
      after: async (page: Page) => {
        // Going back before the URL has changed would leave the checkout instead of the
        // reservation. The news must then come as an alert on the page beneath.
        await page.waitForURL(/itinerary/);
        await page.goBack();
      },
      news: 'Your room is booked. Itinerary number: ',
      booked: 1,
    },
  ]) {
    test(`reads what has become of the booking when ${mishap}`, async ({ page, sandbox }) => {
      sandbox.nextAnswer('*/check_reservation', { delay: 500 });
      // Each case brings only one of the two hooks. This one has to run before the slide, or its
      // fault would miss the requests it is meant for.
      await before?.(page, sandbox);
      await page.goto(hotelPage('Doca Azul'));
      await page.locator('room-card ion-button').first().click();
      await slideToBook(page);
      await after?.(page);
      await expect(page.getByRole('alertdialog')).toContainText(news);
      expect(bookings(sandbox, 'Doca Azul')).toBe(booked);
    });
  }

  test('books and pays once, whatever comes between', async ({ page, sandbox }) => {
    const waiting = page.locator('ion-loading');
    // Counts the booking requests of the whole test, not of one step, since `sandbox.requests` is
    // not emptied in between.
    const sent = (times: number) =>
      expect
        .poll(
          () => sandbox.requests.filter(({ method, path }) => `${method} ${path}` === bookingRequest).length,
        )
        .toBe(times);
    // Slides once more after a booking whose answer never came. The page has to find the earlier
    // booking and ask, and after "Cancel" there must still be a single mail for the hotel.
    const findIt = async (hotel: string) => {
      await slideToBook(page);
      const similar = dialogue(page, 'Similar Booking Detected');
      await expect(similar).toContainText(hotel);
      await similar.getByRole('button', { name: 'Cancel' }).click();
      await expect(similar).toHaveCount(0);
      expect(bookings(sandbox, hotel)).toBe(1);
    };

    await test.step('the answer is lost', async () => {
      sandbox.nextAnswer(bookingRequest, { lost: true });
      await page.goto(hotelCheckout('Hotel Ribeira Nova'));
      await slideToBook(page);
      await answerAlert(page, "we can't tell whether your room is booked", 'Okay');
      await findIt('Hotel Ribeira Nova');
    });

    await test.step('the page is loaded again', async () => {
      // It is made, but no answer comes.
      await page.route('**/reservations.json', (route) => route.fetch(), { times: 1 });
      await page.goto(hotelCheckout('Casa do Miradouro'));
      await slideToBook(page);
      // The mail proves that the server has booked. A reload before that could cut the request
      // off, and there would be nothing to find afterwards.
      await expect.poll(() => bookings(sandbox, 'Casa do Miradouro')).toBe(1);
      await page.reload();
      // The page that made the request is gone, so this alert can only come from something that
      // outlived the reload.
      await answerAlert(page, "we can't tell whether your room is booked", 'Okay');
      await findIt('Casa do Miradouro');
    });

    await test.step('the member goes back, and slides anew', async () => {
      // A promise runs its executor at once, so this is assigned before anything can call it,
      // which the "!" tells the type checker.
      let bringAnswer!: () => void;
      const isTime = new Promise<void>((resolve) => (bringAnswer = resolve));
      const answerLater = async (route: Route) => {
        // The booking is made here, at once. Only the answer waits for `bringAnswer`, which leaves
        // time to go back and forward while the page still counts the booking as running.
        const response = await route.fetch();
        await isTime;
        await route.fulfill({ response });
      };
      await page.route('**/reservations.json', answerLater, { times: 1 });
      await page.goto(hotelPage('Doca Azul'));
      await page.locator('room-card ion-button').first().click();
      await slideToBook(page);
      // One request from each step makes 3. The second slides in `findIt` add none, or the count
      // would already be past 3 here.
      await sent(3);
      await page.goBack();
      await expect(page.getByRole('heading', { name: 'Doca Azul', level: 1 })).toBeVisible();
      await expect(waiting).toHaveCount(0);
      // The booking still runs.
      await page.goForward();
      // The overlay must be seen before the answer is released. Otherwise its absence further down
      // would not show that the answer took it away.
      await expect(waiting).toBeVisible();
      bringAnswer();
      await expect(reservation(page)).toBeVisible();
      await expect(waiting).toHaveCount(0);
      expect(bookings(sandbox, 'Doca Azul')).toBe(1);
      // One step back from the reservation leads to the hotel and not to the checkout, where the
      // member could slide again.
      await page.goBack();
      await expect(page).toHaveURL(/\/hotels\/details/);
    });
  });
});

test('a link into the checkout ends on a useful page', async ({ page, context, sandbox }) => {
  await storeSession(context, sandbox, 'ordinary', 'Timeout Pricechange');
  const hotel = page.getByRole('heading', { name: 'Hotel Ribeira Nova', level: 1 });
  const link = hotelCheckout('Hotel Ribeira Nova');

  await test.step('the offer has expired', async () => {
    await page.goto(link);
    await slideToBook(page);
    await page.getByRole('button', { name: 'Back to Hotel Ribeira Nova' }).click();
    await expect(hotel).toBeVisible();
  });

  await test.step('the member declines the new price', async () => {
    // The way back to an earlier run of the app would cut off what this one still sends.
    await page.goto('about:blank');
    await page.goto(link);
    await slideToBook(page);
    await dialogue(page, 'Price Update').getByRole('button', { name: 'Search other rooms' }).click();
    await expect(hotel).toBeVisible();
    // Declining must also give up the booking that was held. The hotel page may show before the
    // sandbox has heard of it, hence the poll.
    await expect.poll(() => sandbox.world.hotels.bookings.held.size).toBe(0);
  });

  await test.step('the hotel is sold out', async () => {
    await page.goto(hotelCheckout('The Full House'));
    // No slide is needed here, as the checkout offers this way out by itself once it has loaded.
    await page.getByRole('button', { name: 'Search for another hotel' }).click();
    await expect(page).toHaveURL(/\/hotels\/search/);
    await expect(page.locator('orvo-hotel-card').first()).toBeVisible();
  });
});

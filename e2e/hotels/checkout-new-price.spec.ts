/*
 * Follows a booking whose price or room changes between the slide and the reservation. The words
 * given to `storeSession` decide what the sandbox does to the booking, such as a new price and
 * then a refused card. Each test slides, answers the notice that comes up, and compares the
 * checkout, the notice and the last mail, which must agree on the amount. The held bookings of the
 * sandbox show whether anything has been reserved meanwhile.
 */
import type { Locator, Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { answerAlert, typeCard } from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelCheckout, hotelPage, reservation, slideToBook } from './steps.ts';

const button = (place: Page | Locator, name: string) => place.getByRole('button', { name });
const summary = (page: Page) => page.locator('hotel-checkout-summary');

test('an accepted new price stays, whatever happens before it is booked', async ({
  page,
  context,
  sandbox,
}) => {
  // The two words take effect one after the other: the first slide meets a new price, and
  // accepting it meets a refused card.
  await storeSession(context, sandbox, 'ordinary', 'Pricechange Badcard');
  await page.goto(hotelCheckout('Hotel Ribeira Nova'));
  await expect(summary(page)).toContainText('$347.00');
  await slideToBook(page);

  const change = page.locator('checkout-price-change');
  await expect(change).toContainText('New Total due today (USD)$370.60');
  await button(change, 'Show Full Price Breakdown').click();
  // The last row sets the old total beside the new one, 347.00 and 370.60.
  await expect(change.getByRole('row').last()).toHaveText(/Total due today \(USD\)\s*\$347.00\s*\$370.60/);
  await button(change, 'Book New Rate Now').click();

  await answerAlert(page, 'Your card was refused.', 'Okay');
  await button(page, 'Use New Card').click();
  await typeCard(page);
  // Neither the refusal nor another card may bring back the old 347.00.
  await expect(summary(page)).toContainText('$370.60');
  // Takes the credits off again, which adds 125.00: 370.60 + 125.00 = 495.60. Reckoned from the
  // old price it would be 472.00, so the amount also shows which price was used.
  await page.getByRole('checkbox', { name: 'Credits Applied' }).click();
  await button(summary(page), 'Total due today (USD)').click();
  const detail = page.locator('hotel-price-details');
  await expect(detail).toContainText('$495.60');
  await button(detail, 'Close').click();
  await expect(summary(page)).toContainText('$495.60');

  await slideToBook(page);
  await expect(reservation(page)).toBeVisible();
  expect(sandbox.outbox.at(-1)?.text).toContain('Charged today: 495.60 USD');
});

test('a new price that nobody has told is read before anything is booked', async ({
  page,
  context,
  sandbox,
}) => {
  await storeSession(context, sandbox, 'ordinary', 'Pricesecret');
  await page.goto(hotelCheckout('Hotel Ribeira Nova'));
  await expect(summary(page)).toContainText('$347.00');
  await slideToBook(page);
  const change = page.locator('checkout-price-change');
  await expect(change).toContainText('New Total due today (USD)$370.60');
  // Checked while the notice is still open: the new price is shown before the sandbox holds any
  // booking.
  expect(sandbox.world.hotels.bookings.held.size).toBe(0);
  // This button only leads back to the checkout with the new price, so a second slide is needed to
  // book.
  await button(change, 'Continue to Checkout').click();
  await expect(summary(page)).toContainText('$370.60');
  await slideToBook(page);
  await expect(reservation(page)).toBeVisible();
  expect(sandbox.outbox.at(-1)?.text).toContain('Charged today: 370.60 USD');
});

test('an accepted new price is held until the member leaves', async ({ page, context, sandbox }) => {
  // This is the sandbox's own collection and not a copy of its size, so later reads see bookings
  // come and go.
  const { held } = sandbox.world.hotels.bookings;
  await storeSession(context, sandbox, 'ordinary', 'Pricechange Systemerror');
  // Starts at the hotel and not at the checkout, so that going back has a page of the app to
  // return to.
  await page.goto(hotelPage('Hotel Ribeira Nova'));
  await page.locator('room-card ion-button').first().click();
  await slideToBook(page);
  await button(page, 'Book New Rate Now').click();
  await answerAlert(page, 'Our servers are working hard', 'Okay');
  expect(held.size).toBe(1);
  await page.goBack();
  // Leaving the page releases the booking through a request of its own, so the size is polled
  // until it has dropped from 1 to 0.
  await expect.poll(() => held.size).toBe(0);
});

test('rooms that take the place of sold ones cost what their comparison has promised', async ({
  page,
  context,
  sandbox,
}) => {
  await storeSession(context, sandbox, 'ordinary', 'Soldout');
  const notice = page.locator('checkout-room-soldout');
  const total = summary(page).locator('.sum b');
  // Takes the room offered in place of a sold one and checks that it costs what the notice has
  // said. `before` and `after` name when the old and the new room are paid.
  const takeInstead = async (room: string, [before, after]: [string, string]) => {
    await expect(notice).toContainText(room);
    await button(notice, 'Show Full Price Breakdown').click();
    // Read while the notice is open, because accepting the room closes it and the promise could
    // not be compared any more.
    const promised = await notice.locator('.sum b').innerText();
    // The cells join amount and time of payment, as in "$100.00 (Pay Now)" beside "$90.00 (Pay
    // Later)".
    await expect(notice.getByRole('row').last().getByRole('cell')).toHaveText([
      `${await total.innerText()} (${before})`,
      `${promised} (${after})`,
    ]);
    await button(notice, 'Review new room details').click();
    await expect(summary(page).getByRole('heading', { name: room })).toBeVisible();
    await expect(total).toHaveText(promised);
  };

  await page.goto(hotelCheckout('The Changing Guard'));
  await slideToBook(page);
  await takeInstead('Room To Pay At The Hotel', ['Pay Now', 'Pay Later']);
  // The hotel charges the card itself.
  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
  await slideToBook(page);
  await takeInstead('Room That Takes No Credits', ['Pay Later', 'Pay Now']);
  // The room taken last cannot be refunded, and this has to be agreed to before the slide can book
  // it.
  await page.getByRole('checkbox', { name: 'non-refundable' }).click();
  // The third slide finds no other room to offer, so the notice leads back to a search.
  await slideToBook(page);
  await expect(notice).toContainText('Your hotel is completely sold out.');
  await button(notice, 'Search for another hotel').click();
  await expect(page.locator('orvo-hotel-card').first()).toBeVisible();
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('what comes between the slide and the reservation fits on a small phone, and everybody can use it', async ({
    page,
    context,
    sandbox,
  }) => {
    // Long words and long amounts.
    const { record } = sandbox.world.account.members.sample.ordinary;
    Object.assign(record.member, { lang: 'ru', currency: 'MXN' });
    // The steps below share this session and depend on their order: the new price is met first,
    // the expired offer follows from accepting it, and the last step books without either.
    await storeSession(context, sandbox, 'ordinary', 'Pricechange Timeout');
    // Finds the slider by its role alone, as its name is translated. End stops before the booking
    // and the arrow completes it.
    const slide = async () => {
      const bar = page.getByRole('slider');
      await bar.press('End');
      await bar.press('ArrowRight');
    };

    await test.step('a room that is gone before its price was seen', async () => {
      await page.goto(hotelCheckout('The Changing Guard', {}, 5));
      const notice = page.locator('checkout-room-soldout');
      await button(notice, 'подробный расчёт цены').click();
      // One column of prices is enough here, as there is no earlier price to compare with.
      await expect(notice.getByRole('columnheader')).toHaveCount(1);
      await expect(notice.getByRole('rowheader').last()).toContainText('MXN');
      await expectToFit(page, notice);
    });

    await test.step('a new price, taken by the keyboard alone', async () => {
      await page.goto(hotelCheckout('Hotel Ribeira Nova'));
      await slide();
      const change = page.locator('checkout-price-change');
      // The keys below count from the notice, so they must wait until it has taken the focus.
      await expect(page.locator('ion-modal')).toBeFocused();
      for (const key of ['Tab', 'Enter']) await page.keyboard.press(key);
      await expect(change.getByRole('table')).toBeVisible();
      await expectToFit(page, change);
      for (const key of ['Tab', 'Tab', 'Enter']) await page.keyboard.press(key);
    });

    await test.step('an offer that has expired', async () => {
      const notice = page.locator('orvo-inactivity-modal');
      await expect(notice).toBeVisible();
      await expectToFit(page, notice);
      // Escape must not close this notice: the click that follows still needs its button.
      await page.keyboard.press('Escape');
      await notice.getByRole('button').click();
      await expect(page).toHaveURL(/hotels\/details/);
    });

    await test.step('a similar booking, which opens', async () => {
      const similar = page.locator('orvo-similar-booking');
      // The first round makes a booking. The second slides for the same hotel again, which brings
      // up the booking from the first instead of making another.
      for (const isBooked of [false, true]) {
        await page.goto(hotelCheckout('Hotel Ribeira Nova'));
        await slide();
        if (isBooked) {
          await expect(similar).toBeVisible();
          await expectToFit(page, similar);
          await similar.getByText('Hotel Ribeira Nova').click();
        }
        await expect(page).toHaveURL(/trips\/hotels\/itinerary/);
      }
    });
  });
});

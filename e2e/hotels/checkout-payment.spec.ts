/*
 * Pays for hotels over time and by card, and checks that nothing is charged without approval and
 * that card numbers stay where they belong. Requests to the sandbox tell whether a reservation was
 * attempted, and its last mail tells what was charged and how. The card test gathers whatever the
 * page sends, logs or stores, and searches all of it after a refusal and again after a booking.
 */
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, openLink, textbox, typeCard } from '../steps.ts';
import { stored } from '../storage.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelCheckout, hotelPage, reservation, slideToBook } from './steps.ts';

test.use({ member: 'ordinary' });

const reservations = (sandbox: Sandbox) =>
  sandbox.requests.filter(({ path }) => path.endsWith('/reservations.json'));
const lastMail = (sandbox: Sandbox) => sandbox.outbox.at(-1)?.text ?? '';

test.describe(() => {
  test.beforeEach(({ sandbox }) => {
    // The name of the guest chooses what becomes of the booking.
    sandbox.world.account.members.sample.ordinary.record.account.lastName = 'Pricechange';
  });

  test('nothing is paid over time that the member has not approved', async ({ page, sandbox }) => {
    const dialogue = page.getByRole('dialog', { name: 'Pay over time' });
    const pay = page.getByRole('button', { name: 'Affirm' });
    await page.goto(hotelCheckout('Hotel Ribeira Nova'));
    await page.getByRole('radio', { name: 'Affirm' }).click();
    await pay.click();
    await expect(dialogue).toContainText('$347.00');
    await dialogue.getByRole('button', { name: 'Cancel' }).click();

    // Visits another hotel and comes back, to see that the chosen way to pay outlives the checkout
    // page.
    await openLink(page, sandbox, hotelPage('The Nine Larches'));
    await expect(page.getByRole('heading', { name: 'The Nine Larches', level: 1 })).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('radio', { name: 'Affirm' })).toBeChecked();
    await pay.click();
    await dialogue.getByRole('button', { name: 'Fail' }).click();
    await answerAlert(page, 'Paying over time has not worked, and nothing has been charged.');
    // Neither cancelling nor failing may send a reservation; one is sent after approval only.
    expect(reservations(sandbox)).toEqual([]);

    await pay.click();
    await dialogue.getByRole('button', { name: 'Approve' }).click();
    // The approved 347.00 is answered with a new price. Accepting it asks for another approval, as
    // the first does not cover 370.60.
    await page.getByRole('button', { name: 'Book New Rate' }).click();
    await expect(dialogue).toContainText('$370.60');
    await dialogue.getByRole('button', { name: 'Cancel' }).click();
    await expect(page.locator('hotel-checkout-summary')).toContainText('$370.60');
    // Still the single request made with the first approval: cancelling the second dialogue has
    // sent nothing more.
    expect(reservations(sandbox)).toHaveLength(1);

    await pay.click();
    await expect(dialogue).toContainText('$370.60');
    await dialogue.getByRole('button', { name: 'Approve' }).click();
    await expect(reservation(page)).toBeVisible();
    expect(lastMail(sandbox)).toContain('Charged today: 370.60 USD (over time)');
  });
});

test('a typed card goes into the reservation and among the stored ones, and nowhere else', async ({
  page,
  sandbox,
}) => {
  const sent: string[] = [];
  page.on('request', (request) => {
    // These two addresses may receive a card, so their bodies are left out. Their URLs are still
    // kept, since a number must not appear there either.
    const takesCards = /\/(reservations|payment_methods)\.json$/.test(request.url());
    sent.push(request.url(), takesCards ? '' : (request.postData() ?? ''));
  });
  page.on('console', (line) => sent.push(line.text()));
  page.on('framenavigated', (frame) => sent.push(frame.url()));
  const expectNoLeak = async () => {
    // Whoever puts the app away has it store its state at once.
    await page.evaluate(() => {
      // Covers the browser's own property with one on this document. It has to be `configurable`,
      // or deleting it below would fail and the page would stay hidden.
      Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
      Reflect.deleteProperty(document, 'visibilityState');
    });
    // Spaces are taken out so that a number written in groups of digits is found as well.
    const texts = [...sent, await stored(page)].join('\n').replaceAll(' ', '');
    // Proves that the stored state has been read. Without it the search below could succeed merely
    // because there was nothing to search.
    expect(texts).toContain('newStays');
    // Finds the card number, or 8473 standing by itself: in 18473, 84731 or 0.8473 it does not
    // count. The twenty characters before a match are taken along, so that a failure shows where
    // it was found.
    expect(texts.match(/.{20}(378282246310005|(?<![\d.])8473(?!\d))/g)).toBeNull();
  };

  await page.goto(hotelCheckout('Hotel Ribeira Nova'));
  await page.locator('payment-type-card').getByRole('button').click();
  await page.getByRole('button', { name: 'Use New Card' }).click();
  await typeCard(page);
  // The refusal repeats the whole card number, so the app has to show this text without logging or
  // storing it.
  const error_description = 'The card 378282246310005 was refused.';
  const refusal = { status: 422, body: { error_code: 'INVALID_CC_TOKEN', error_description } };
  sandbox.nextAnswer('POST /api/v1/hotels/reservations.json', refusal);
  await slideToBook(page);
  await answerAlert(page, error_description, 'Okay');
  await expectNoLeak();

  await page.getByRole('button', { name: 'Use New Card' }).click();
  // The name is still there after the refusal, while the card itself is typed anew.
  await expect(textbox(page, 'Last Name')).toHaveValue('Moreau');
  await typeCard(page);
  await slideToBook(page);
  await expect(reservation(page)).toBeVisible();
  expect(lastMail(sandbox)).toContain('the card that ends in 0005');
  await expectNoLeak();
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the ways to pay fit on a small phone, and everybody can use them', async ({ page }) => {
    await page.goto(hotelCheckout('Hotel Ribeira Nova'));
    // The button with this name appears once the choice is made, so the page is measured with it
    // in place.
    await page.getByRole('radio', { name: 'Affirm' }).click();
    await expect(page.getByRole('button', { name: 'Affirm' })).toBeVisible();
    await expectToFit(page);
  });
});

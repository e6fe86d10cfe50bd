/*
 * Pays for flights by card or in cash, with and without a trip insurance, and checks both the page
 * and the booking that is sent. The tests are grouped by member, since the member decides whether
 * insurance is offered, refused or has to be answered. Most of them go from openCheckout through
 * the insurance dialogue to sentBooking, which hands over the booking for comparison. Cash and
 * insurance exclude each other, and several tests turn on that rule.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, calendarDay, checkbox, pressBack, textbox, typeCard } from '../steps.ts';
import { stored } from '../storage.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import {
  book,
  fareTotal,
  fillPassport,
  flying,
  openCheckout,
  pickDate,
  sentBooking,
  shownTotal,
} from './steps.ts';

const offer = (page: Page) => checkbox(page, 'Add travel protection');
const cardRow = (page: Page) => page.locator('payment-type-card');
const dialogue = (page: Page) => page.getByRole('dialog', { name: 'Trip Insurance' });
const birthDate = (page: Page) => page.getByRole('combobox', { name: 'Date of birth' });

/**
 * Needs an offer that is enabled and not yet taken. The dialogue has to be gone before the box is
 * read, because opening it alone insures nothing.
 */
async function insure(page: Page): Promise<void> {
  await offer(page).click();
  await checkbox(page, 'Add Trip Insurance').click();
  await button(page, 'OK').click();
  await expect(dialogue(page)).toHaveCount(0);
  await expect(offer(page)).toBeChecked();
}

test.describe('an employee', () => {
  test.use({ member: 'ordinary' });

  test('insures the trip, loses that with cash, and insures it again with a card', async ({ page }) => {
    await openCheckout(page, 'JFK LHR', 'NV953');
    // The price without insurance, kept as the page writes it, to compare with after the insurance
    // has come and gone.
    const fare = await shownTotal(page);
    await offer(page).click();
    await expect(dialogue(page)).toBeVisible();
    // Escape gives the offer up, so the box that was tapped must not stay checked.
    await page.keyboard.press('Escape');
    await expect(dialogue(page)).toHaveCount(0);
    await expect(offer(page)).not.toBeChecked();

    await insure(page);
    await expect(fareTotal(page)).not.toHaveText(fare);
    // The place of the box is measured before the card row vanishes. Equal boxes afterwards mean
    // that the layout did not jump under the finger.
    const cash = await checkbox(page, 'Cash').boundingBox();
    await checkbox(page, 'Cash').click();
    await expect(cardRow(page)).toHaveCount(0);
    await expect(offer(page)).not.toBeChecked();
    await expect(offer(page)).toBeDisabled();
    expect(await checkbox(page, 'Cash').boundingBox()).toEqual(cash);
    await expect(fareTotal(page)).toHaveText(fare);
    await expect(button(page, 'Complete Booking')).toBeVisible();
    // The second tap takes cash back and allows insurance again, but doesn't restore the one that
    // was lost; insure has to run anew below.
    await checkbox(page, 'Cash').click();
    await expect(offer(page)).not.toBeChecked();

    // The airline asks for no address, but the insurer does.
    await cardRow(page).getByRole('button').click();
    // Waits for the form first, as the count of zero for "City" would also hold while the form is
    // still closed.
    await expect(textbox(page, 'Card Number')).toBeVisible();
    await expect(textbox(page, 'City')).toHaveCount(0);
    await page.keyboard.press('Escape');
    await insure(page);
    await cardRow(page).getByRole('button').click();
    await expect(textbox(page, 'City')).toBeVisible();
  });

  test('sees the insurance that they pay for, however often they have tapped on its box', async ({
    page,
  }) => {
    await openCheckout(page, 'LIS JFK', 'NV1288');
    // Both clicks run in one go inside the browser, so the page has hardly a chance to draw the
    // dialogue between them. Two taps would leave a plain checkbox as it was, yet the box has to
    // end up checked once the insurance is taken.
    await offer(page).evaluate((box: HTMLElement) => {
      box.click();
      box.click();
    });
    await checkbox(page, 'Add Trip Insurance').click();
    await button(page, 'OK').click();
    await expect(fareTotal(page)).toContainText('$24.50');
    await expect(offer(page)).toBeChecked();
  });

  test('pays cash where nothing else is taken', async ({ page }) => {
    await openCheckout(page, 'JFK LHR', 'NV951');
    await expect(checkbox(page, 'Cash')).toBeChecked();
    // Checked and disabled together mean that cash is settled and can't be taken back, so no
    // insurance is offered either.
    await expect(checkbox(page, 'Cash')).toBeDisabled();
    await expect(offer(page)).toHaveCount(0);
    expect(await sentBooking(page)).toMatchObject({ pay: { cash: true } });
  });

  test('needs a card for a free flight only with an insurance', async ({ page }) => {
    await openCheckout(page, 'LIS JFK', 'NV1288');
    // Without anything to pay the booking can be completed at once. The insurance then brings the
    // card row, and cash is no choice for it.
    await expect(button(page, 'Complete Booking')).toBeVisible();
    await expect(cardRow(page)).toHaveCount(0);
    await insure(page);
    await expect(fareTotal(page)).toContainText('$24.50');
    await expect(checkbox(page, 'Cash')).toHaveCount(0);
    await cardRow(page).getByRole('button').click();
    await typeCard(page);

    await button(page, 'Add travel protection for $25 per person.').click();
    await page.getByRole('button', { name: 'Trip Coverage Dates' }).click();
    // The first tap sets the start and the second the end, so days 19 and 25 from now become
    // date_from and date_to in the booking.
    for (const fromNow of [19, 25]) await calendarDay(page, fromNow).click();
    await button(page, 'Select Dates').click();
    await button(page, 'OK').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    expect(await sentBooking(page)).toMatchObject({
      insurance_included: true,
      insurance: { date_from: day(19), date_to: day(25) },
      pay: { cc_type: 'amex' },
    });
  });

  test('is born on the day that was confirmed last, whichever dialogue asks for it', async ({ page }) => {
    await openCheckout(page, 'LIS JFK', 'NV1284');
    const details = button(page, 'Inês Moreau');
    // The same date of birth can be reached from the passenger's details and from the insurance,
    // and a year confirmed in one has to appear in the other.
    const open = { details: () => details.click(), insurance: () => offer(page).click() };
    const ways = {
      Update: () => button(page, 'Update').click(),
      OK: () => button(page, 'OK').click(),
      Close: () => button(page, 'Close').click(),
      Escape: () => page.keyboard.press('Escape'),
      back: () => pressBack(page),
    };
    // The year that was confirmed last; each round expects to find it when a dialogue opens.
    let known = 1990;
    // The years that the dialogues open with are 1990, 1990, 1912, 1912, 1914 and 1914. 1911,
    // 1913, 1915 and 1916 are typed but dropped, so the booking carries 1914.
    for (const [place, year, way] of [
      ['details', 1911, 'Close'],
      ['details', 1912, 'Update'],
      ['insurance', 1913, 'back'],
      ['insurance', 1914, 'OK'],
      ['details', 1915, 'back'],
      ['insurance', 1916, 'Escape'],
    ] as const) {
      await open[place]();
      await expect(birthDate(page)).toHaveValue(`Feb 03, ${known}`);
      await pickDate(page, 'Date of birth', String(year));
      await expect(birthDate(page)).toHaveValue(`Feb 03, ${year}`);
      await ways[way]();
      await expect(page.getByRole('dialog')).toHaveCount(0);
      // Only these two buttons confirm; Close, Escape and back leave the year as it was.
      if (['Update', 'OK'].includes(way)) known = year;
    }
    await checkbox(page, 'Cash').click();
    expect((await sentBooking(page)).passengers[0].birthDate).toEqual({
      year: '1914',
      month: '02',
      day: '03',
    });
  });

  test('leaves card and passport in the booking, and nowhere else', async ({ page }) => {
    // Collects what leaves the page by console or request. The listeners come before openCheckout,
    // so that nothing it causes is missed.
    const passed: unknown[] = [];
    page.on('console', (line) => passed.push(line.text()));
    page.on('request', (request) => {
      // The booking itself may carry the secrets, so its body is left out. Its address is still
      // recorded, as are the bodies of all other requests.
      const isBooking = request.method() === 'POST' && request.url().endsWith('/book.json');
      passed.push([request.url(), isBooking ? '' : request.postData()]);
    });
    await openCheckout(page, 'JFK LHR', 'NV954', 'ticketing', {
      special_passengers: [{ first_name: 'Zoe', last_name: 'Lima', relationshipId: 10 }],
    });
    await button(page, 'Add Passenger Details').last().click();
    await fillPassport(page, 'Zoe');
    await button(page, 'Update').click();
    await cardRow(page).getByRole('button').click();
    await typeCard(page);
    await textbox(page, 'Send email copy to:').fill('CCExp@outcome.example');
    // Proves that passport and card were really entered in the form that is searched for later.
    // Otherwise the checks for null could pass on an empty checkout.
    expect(JSON.stringify(await sentBooking(page))).toMatch(/P-1234567.*378282246310005/);
    await answerAlert(page, 'The credit card has expired.', 'Okay');
    // Some airports have the code in their coordinates.
    const secretsIn = (text: string) => text.match(/P-1234567|378282|3782 82|(?<![\w.])8473\b/g);
    // Looked at twice: now, while a refused booking leaves the form filled in, and again after the
    // booking went through. The pattern skips 8473 after a letter, a digit or a dot, so 12.8473 is
    // no find.
    expect(secretsIn(await stored(page))).toBeNull();
    await book(page);
    await expect(page).toHaveURL(/\/trips\/flights\/itinerary/);
    expect(secretsIn(await stored(page))).toBeNull();
    expect(secretsIn(JSON.stringify(passed))).toBeNull();
  });
});

test.describe('who has to answer', () => {
  test.use({ member: 'testsFeatures' });
  test.beforeEach(({ page, sandbox }) =>
    openCheckout(page, 'JFK LHR', 'NV953', 'ticketing', flying(sandbox, 'testsFeatures')),
  );

  /** Nobody knows them yet. */
  const introduce = async (page: Page) => {
    await pickDate(page, 'Date of birth');
    await page.getByRole('radio', { name: 'Female' }).click();
  };

  test('says no to an insurance before the last button books', async ({ page }) => {
    await button(page, 'Add Passenger Details').last().click();
    await introduce(page);
    await button(page, 'Update').click();
    await button(page, 'Add Payment Details').last().click();
    await typeCard(page);
    // While the insurance is unanswered, the last button bears this name and asks the question
    // instead of booking.
    await button(page, 'Trip Insurance Options').click();
    await expect(page.getByRole('heading', { name: 'Protection for $24.50 per person' })).toBeVisible();
    // "No" needs no OK and closes the dialogue by itself.
    await checkbox(page, 'No, do not add travel insurance').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // A refusal leaves the field out of the booking altogether instead of sending false.
    expect(await sentBooking(page)).not.toHaveProperty('insurance_included');
  });

  test('goes on from yes to all that the insurer has to know', async ({ page }) => {
    await offer(page).click();
    await checkbox(page, 'Yes, add travel insurance.').click();
    await checkbox(page, 'Add Trip Insurance').click();
    await button(page, 'OK').click();
    // The list has to match in number and order, so exactly these two things are missing.
    await expect(page.getByRole('alert')).toHaveText([/Date of birth/, /Gender/]);
    await introduce(page);
    await button(page, 'OK').click();
    await expect(offer(page)).toBeChecked();
    // What the insurance dialogue was told counts for the passenger as well, who is now shown by
    // name.
    await expect(button(page, 'Tessa Wynn')).toBeVisible();
  });
});

test.describe('who lives abroad', () => {
  test.use({ member: 'livesAbroad' });

  test('reads after each card that no insurance is sold there', async ({ page, sandbox }) => {
    await openCheckout(page, 'LIS JFK', 'NV1284', 'ticketing', flying(sandbox, 'livesAbroad'));
    // The offer is missing from the start, but the reason is told only once a card has been
    // entered.
    await expect(offer(page)).toHaveCount(0);
    await cardRow(page).getByRole('button').click();
    await typeCard(page);
    await expect(page.getByRole('alertdialog')).toContainText('Travel insurance is not available');
  });
});

test.describe('on a small phone in Russian', () => {
  test.use({ member: 'ordinary', ...smallPhoneInRussian });

  test('the insurance fits, also with what is missing', async ({ page }) => {
    await openCheckout(page, 'LIS JFK', 'NV1284');
    await checkbox(page, 'Добавить страховку').click();
    const form = page.locator('orvo-trip-insurance');
    // An address that breaks off after the @ calls up one error message, so that the form is
    // measured with its text in place.
    await form.getByRole('textbox', { name: 'Электронная почта' }).fill('ines@');
    await button(page, 'ОК').click();
    await expect(form.getByRole('alert')).toHaveCount(1);
    await expectToFit(page, form);
  });
});

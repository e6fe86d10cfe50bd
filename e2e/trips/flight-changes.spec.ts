/*
 * Takes booked tickets and listings through a change, and checks what the itinerary and the trip
 * list say afterwards. The ticket tests share `flyLater`, which stops at the button that would
 * complete the change and leaves it to its caller to press that, or to give the change up. Answers
 * to the starting request are lost or held back by way of the sandbox, to show that a change can
 * be begun again. A listing is replaced by a new booking instead, and a member who is turned away
 * still cancels theirs.
 */
import type { Page } from '@playwright/test';
import { book, bookedFlights, isBooked, openFlight, selectFlight } from '../flights/steps.ts';
import { answerAlert, button, goBack, held, onePageShows } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from './steps.ts';

const days = (page: Page) => page.locator('flight-itinerary-segment > h2');

/** Begins to change a ticket, and takes its first flight a day later. */
async function flyLater(page: Page, number: string): Promise<void> {
  await button(page, 'Modify').click();
  await answerAlert(page, '');
  await button(page, 'Change Flight').first().click();
  await onePageShows(page);
  await button(page, 'Next Day').click();
  await openFlight(page, number);
  await selectFlight(page);
  await expect(button(page, 'Complete Modification')).toBeVisible();
}

test.describe('the ordinary member', () => {
  test.use({ member: 'ordinary' });

  test('gives a ticket another day, which it keeps when the next change is given up', async ({ page }) => {
    await page.goto('/trips/flights/ticketing');
    await expect(tripCard(page, 'KX7Q2M')).toBeVisible();
    // The card's text from before the change, for the last assertion of the test: the list has to
    // show something else once the ticket has moved.
    const shown = await tripCard(page, 'KX7Q2M').innerText();
    await tripCard(page, 'KX7Q2M').click();
    await expect(days(page)).toHaveCount(2);
    const before = await days(page).allInnerTexts();
    await flyLater(page, 'NV1284');
    await button(page, 'Complete Modification').click();
    await expect(page).toHaveURL(/fromModifyPage=true/);
    // The lookahead accepts a heading only if it does not begin with the old day, so the first
    // flight must have moved. The second heading is compared as plain text and must have stayed.
    await expect(days(page)).toHaveText([new RegExp(`^(?!${before[0]})`), before[1]]);
    const after = await days(page).allInnerTexts();

    await flyLater(page, 'NV1284');
    await button(page, 'Cancel Modification').click();
    await expect(page).toHaveURL(/fromModifyPage=true/);
    // Compared with `after`, not `before`: `flyLater` has picked yet another day, and giving that
    // up must leave the first change in place.
    await expect(days(page)).toHaveText(after);
    await goBack(page);
    await page.getByRole('link', { name: 'Flight Ticketing' }).click();
    // "Mon, Feb 15" of "Monday, February 15, 2027"
    const [weekday, , date] = after[0].replaceAll(',', '').split(' ');
    // "Monday, February 15, 2027" has lost its commas and been split, so this looks for /Mon, \w+
    // 15/. The month is left open.
    await expect(tripCard(page, 'KX7Q2M')).toContainText(new RegExp(`${weekday.slice(0, 3)}, \\w+ ${date}`));
    await expect(tripCard(page, 'KX7Q2M')).not.toHaveText(shown);
  });

  test('begins a change anew after one whose answer got lost, or came when the page had been left', async ({
    page,
    sandbox,
  }) => {
    const BEGINNING = 'POST */start_edit.json';
    await page.goto('/trips/flights/ticketing');
    await tripCard(page, 'KX7Q2M').click();
    sandbox.nextAnswer(BEGINNING, { lost: true });
    await button(page, 'Modify').click();
    await answerAlert(page, 'nothing has been changed yet');

    const beginning = held();
    sandbox.nextAnswer(BEGINNING, beginning);
    // Listening starts before the click, or a quick request could be missed. Waiting for it makes
    // sure that the page is left with the beginning under way.
    const sent = page.waitForRequest('**/start_edit.json');
    await button(page, 'Modify').click();
    await sent;
    await page.goBack();
    await expect(tripCard(page, 'KX7Q2M')).toBeVisible();
    // The answer arrives only now, with the list already showing. It must leave no loading overlay
    // behind, nor keep `flyLater` from beginning anew.
    beginning.bring();
    await expect(page.locator('ion-loading')).toHaveCount(0);
    await tripCard(page, 'KX7Q2M').click();
    await flyLater(page, 'NV1284');
  });

  test('is not asked for a refund any more where a change has begun', async ({ page }) => {
    await page.goto('/trips/flights/itinerary;itineraryId=70001;toolKey=ticketing');
    await page.getByRole('checkbox').first().click();
    // One run inside the browser presses the buttons without a pause, so the later ones are
    // pressed before the first has had an answer. Separate Playwright clicks would give the page
    // time to react.
    await page.locator('ticket-changes').evaluate((changes) => {
      const buttons = changes.querySelectorAll<HTMLElement>('ion-button');
      buttons.forEach((each) => each.click());
    });
    await answerAlert(page, 'Your booking changes only once');
    await expect(page.locator('flight-cancel')).toHaveCount(0);
  });

  test('finds nothing any more on the page of a listing that another has replaced', async ({ page }) => {
    await page.goto('/trips/flights/listing');
    await tripCard(page, 'LM4T9D').click();
    await button(page, 'Modify').click();
    await openFlight(page, 'NV1266');
    await selectFlight(page);
    await expect(page).toHaveURL(/\/book/);
    await onePageShows(page);
    await book(page);
    await isBooked(page);
    await page.goBack();
    await answerAlert(page, 'Your flights are booked', 'Okay');
    await goBack(page);
    await expect(page.getByRole('alert')).toContainText('You have no such flights.');
    // Neither the buttons nor the flights of the replaced listing may remain, as they would act on
    // a booking that is gone.
    await expect(page.locator('listing-modify-cancel ion-button, flight-itinerary-segment')).toHaveCount(0);
    await goBack(page);
    await expect(tripCard(page, 'LS2D8F')).toBeVisible();
    await expect(tripCard(page, 'LM4T9D')).toHaveCount(0);
  });
});

test.describe('whom the Listing Tool turns away', () => {
  test.use({ member: 'turnedAway' });

  test('gives up the listing that they hold, by a link into the closed app', async ({ page }) => {
    await page.goto(bookedFlights('71024', 'listing'));
    await button(page, 'Cancel').click();
    await button(page, 'Yes').click();
    await answerAlert(page, 'You are not listed any more.');
    await expect(button(page, 'Cancel')).toHaveCount(0);
  });
});

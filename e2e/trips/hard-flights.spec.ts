/*
 * Covers reservations that restrict what a member may do: which boxes and buttons they offer, and
 * what is read when a change or a cancellation is refused. `offered` holds the expected controls
 * by reservation, and one loop opens each in turn. Two kinds of company business then go through a
 * change that is given up and a refund, each from its own list and with its own member.
 */
import type { Page } from '@playwright/test';
import type { SampleName } from '../../sandbox/account/sample-members.ts';
import { bookedFlights } from '../flights/steps.ts';
import { answerAlert, button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from './steps.ts';

const flights = (page: Page) => page.locator('flight-itinerary-segment');
/**
 * Takes in the buttons of tickets and of listings, so one expectation serves both kinds of page.
 */
const offers = (page: Page) => page.locator(':is(ticket-changes, listing-modify-cancel) ion-button');

/** What can be ticked and pressed with each reservation. */
const offered: Record<string, { toolKey?: string; boxes: number; buttons: string[] }> = {
  71012: { boxes: 4, buttons: ['Modify', 'Cancel/Refund', 'Modify', 'Cancel/Refund'] },
  71013: { boxes: 2, buttons: ['Modify', 'Cancel/Refund'] },
  71014: { boxes: 2, buttons: ['Cancel/Refund'] },
  71001: { toolKey: 'listing', boxes: 0, buttons: ['Modify', 'Cancel'] },
  71019: { toolKey: 'listing', boxes: 0, buttons: [] },
};

test.describe('the ordinary member', () => {
  test.use({ member: 'ordinary' });

  test('is offered what each reservation allows, and nothing else', async ({ page }) => {
    for (const [id, { toolKey, boxes, buttons }] of Object.entries(offered)) {
      await page.goto(bookedFlights(id, toolKey));
      // Without this wait, reservation 71019, which expects no boxes and no buttons, would pass on
      // a page that is still empty.
      await expect(flights(page).first()).toBeVisible();
      await expect(page.getByRole('checkbox')).toHaveCount(boxes);
      // A list of texts fixes number and order as well: a further button fails, and an empty list
      // demands that there is none.
      await expect(offers(page)).toHaveText(buttons);
    }
  });

  test('reads why something is refused', async ({ page, sandbox }) => {
    await page.goto(bookedFlights('71015'));
    await button(page, 'Modify').click();
    await answerAlert(page, 'please contact the Transporting Carrier');
    // This refusal is given before any request to begin the change has gone out.
    expect(sandbox.requests.some(({ path }) => path.endsWith('start_edit.json'))).toBe(false);

    await page.goto(bookedFlights('71016'));
    await button(page, 'Modify').click();
    await answerAlert(page, 'Norvane Air has to agree first.');
    // The page is not opened anew: after the refused change its box can still be ticked and a
    // refund asked for, which is refused in turn.
    await page.getByRole('checkbox').click();
    await button(page, 'Cancel/Refund').click();
    await button(page, 'Yes').click();
    await answerAlert(page, 'Norvane Air has to agree first.');

    await page.goto(bookedFlights('71020', 'listing'));
    await button(page, 'Cancel').click();
    await button(page, 'Yes').click();
    await answerAlert(page, 'Norvane Air cancels this listing itself.');
  });
});

const business: [SampleName, string][] = [
  ['onBusiness', '/trips/flights/company_business'],
  ['administersBusiness', '/trips/flights/company_business_admin'],
];
for (const [member, list] of business) {
  test.describe(`company business of ${member}`, () => {
    test.use({ member });

    test('changes, and is given back', async ({ page, sandbox }) => {
      await page.goto(list);
      // No code is given, so the test takes whichever trip stands first in the member's list.
      await tripCard(page).first().click();
      await button(page, 'Modify').click();
      await answerAlert(page, '');
      // The change has to be given up first, so that the refund below concerns a ticket with no
      // change in progress.
      await button(page, 'Cancel Modification').click();
      await page.getByRole('checkbox').first().click();
      await button(page, 'Cancel/Refund').click();
      await button(page, 'Yes').click();
      await answerAlert(page, 'Your refund has been requested.');
      await expect(flights(page).first()).toContainText('Refund');
      // Company business is given back at an address of its own, unlike ordinary tickets, though
      // the member reads the same words.
      expect(sandbox.requests.findLast(({ method }) => method === 'DELETE')!.path).toContain('/cobus.json');
    });
  });
}

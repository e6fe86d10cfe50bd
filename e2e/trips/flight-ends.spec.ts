/*
 * Runs one set of cancellation tests for a ticket and for a listing, with their differences taken
 * from `kinds`. Each test starts at the trip's card, tells the sandbox how to answer, lets `ask`
 * bring up the question, and then says yes. The outcome is judged twice: by what the page tells
 * the member, and by the requests the sandbox has received together with the state of its
 * reservation. Whatever happened, no overlay may be left at the end.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, held } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from './steps.ts';

test.use({ member: 'ordinary' });

/**
 * Searches the sandbox's records on each call, so `isOpen` tells the state at that moment and not
 * the one at the start of the test.
 */
const reservation = ({ world }: Sandbox, id: string) =>
  world.flights.reservations.all.find((each) => each.id === id)!;

/** A ticket is given back by one request, a listing by another. */
const kinds = {
  ticket: {
    list: '/trips/flights/ticketing',
    code: 'KX7Q2M',
    press: 'Cancel/Refund',
    request: 'DELETE /profile/reservations/flights/ticketing.json',
    refusal: { error: 'Please call the travel desk.' } as object | string,
    // Tickets and listings end under different flags: `refunded` here, `isCancelled` below.
    isOpen: (sandbox: Sandbox) => !reservation(sandbox, '70001').refunded,
  },
  listing: {
    list: '/trips/flights/listing',
    code: 'LM4T9D',
    press: 'Cancel',
    request: 'DELETE /flights/listing/bookings/71001.json',
    refusal: 'Please call the travel desk.',
    isOpen: (sandbox: Sandbox) => !reservation(sandbox, '71001').isCancelled,
  },
};

for (const [kind, { list, code, press, request, refusal, isOpen }] of Object.entries(kinds)) {
  test.describe(`the cancellation of a ${kind}`, () => {
    // One string serves two uses: whole, it tells `nextAnswer` which request to catch; split at
    // the space into method and path, it counts the requests that arrived.
    const [method, path] = request.split(' ');
    const sent = (sandbox: Sandbox) =>
      sandbox.requests.filter((each) => each.method === method && each.path === path).length;
    const pressed = (page: Page) => button(page, press);

    /** Up to the question. */
    async function ask(page: Page): Promise<void> {
      // The button is disabled while a cancellation is under way, so a second question has to wait
      // for the first to be settled.
      await expect(pressed(page)).toBeEnabled();
      const box = page.getByRole('checkbox').first();
      // After a failed try the box is still ticked, and another click would clear it. A listing
      // has no boxes; its unused locator does no harm, since it looks for nothing until it is
      // asked.
      if (kind === 'ticket' && !(await box.isChecked())) await box.click();
      await pressed(page).click();
      await expect(button(page, 'Yes')).toBeVisible();
    }

    test.beforeEach(async ({ page }) => {
      await page.goto(list);
      await tripCard(page, code).click();
    });
    test.afterEach(async ({ page }) => {
      await expect(page.locator('ion-loading, ion-alert, ion-modal')).toHaveCount(0);
    });

    test('is refused with a reason, needs a network, and goes out once for two taps', async ({
      page,
      sandbox,
      context,
    }) => {
      sandbox.nextAnswer(request, { status: 422, body: refusal });
      await ask(page);
      await button(page, 'Yes').click();
      await answerAlert(page, 'Please call the travel desk.', 'Ok');

      await ask(page);
      await context.setOffline(true);
      await button(page, 'Yes').click();
      await answerAlert(page, 'connect', 'Ok');
      expect(isOpen(sandbox)).toBe(true);
      await context.setOffline(false);
      if (kind === 'ticket') await expect(page.getByRole('checkbox').first()).toBeChecked();

      await ask(page);
      // Both taps fall into one run in the browser, so the question has no time to close between
      // them.
      await button(page, 'Yes').evaluate((yes: HTMLElement) => {
        yes.click();
        yes.click();
      });
      await answerAlert(page, '', 'OK');
      // Two requests in all: the refused one and a single one for the double tap. The try without
      // a network never reached the sandbox.
      expect([sent(sandbox), isOpen(sandbox)]).toEqual([2, false]);
      // Only the first box was ticked, so one of the ticket's two flights stays open. A listing
      // goes as a whole.
      await expect(page.getByText('Open', { exact: true })).toHaveCount(kind === 'ticket' ? 1 : 0);
    });

    test('without an answer is told by the reservation, and until that has come nothing else begins', async ({
      page,
      sandbox,
    }) => {
      // An answer that says nothing does not count as a success: the member reads that nothing has
      // been cancelled, and can ask again.
      sandbox.nextAnswer(request, { body: {} });
      await ask(page);
      await button(page, 'Yes').click();
      await answerAlert(page, 'nothing has been cancelled so far', 'Ok');

      sandbox.nextAnswer(request, { lost: true });
      // The cancellation is carried out but its answer is lost, and the first attempt to read the
      // reservation fails too. Until "Try Again" has read it, the page cannot know the outcome and
      // offers no button to cancel.
      sandbox.nextAnswer('GET /profile/reservations/flights/*', { status: 503, times: 1 });
      await ask(page);
      await button(page, 'Yes').click();
      await answerAlert(page, 'Please check before you try again', 'Ok');
      await expect(pressed(page)).toHaveCount(0);
      await button(page, 'Try Again').click();
      await expect(page.getByText('Open', { exact: true })).toHaveCount(kind === 'ticket' ? 1 : 0);
      expect([sent(sandbox), isOpen(sandbox)]).toEqual([2, false]);
    });

    test('on which the gateway gives up may have been carried out', async ({ page, sandbox }) => {
      sandbox.nextAnswer(request, { gateway: true });
      await ask(page);
      await button(page, 'Yes').click();
      if (kind === 'ticket') {
        await answerAlert(page, 'Please proceed to the "Trips" section', 'Ok');
        await expect(page).toHaveURL('/tabs/trips');
      } else {
        await answerAlert(page, 'your cancellation has gone through', 'Ok');
        await expect(pressed(page)).toHaveCount(0);
      }
      expect([sent(sandbox), isOpen(sandbox)]).toEqual([1, false]);
    });

    test('ends also for whoever has left: failures are told, and no page opens', async ({
      page,
      sandbox,
    }) => {
      // The refusal has to come first, as it leaves the reservation open for the second round. The
      // lost answer goes with a cancellation that is carried out, after which there is nothing
      // left to ask for.
      for (const [fault, words] of [
        [{ status: 422, body: refusal }, 'Please call the travel desk.'],
        [{ lost: true }, 'your cancellation has gone through'],
      ] as const) {
        const { after, bring } = held();
        // `after` holds the answer back until `bring` is called, and the fault decides what then
        // arrives.
        sandbox.nextAnswer(request, { after, ...fault });
        const before = sent(sandbox);
        await ask(page);
        await button(page, 'Yes').click();
        // The request must have reached the sandbox before the page is left; otherwise leaving
        // might be tested with nothing under way.
        await expect.poll(() => sent(sandbox)).toBe(before + 1);
        await page.goBack();
        await expect(tripCard(page, code)).toBeVisible();
        await page.goForward();
        // The overlay hides it from its role.
        await expect(page.locator('ion-button:visible', { hasText: press })).toHaveClass(/button-disabled/);
        await page.goBack();
        await expect(tripCard(page, code)).toBeVisible();
        bring();
        await answerAlert(page, words, 'Ok');
        await expect(page).toHaveURL(list);
        // True after the refusal only, when the next round needs the reservation's page again.
        if (isOpen(sandbox)) await tripCard(page, code).click();
      }
      expect([sent(sandbox), isOpen(sandbox)]).toEqual([2, false]);
      // A ticket that is still good for the way back is no past one.
      await expect(tripCard(page, code)).toHaveCount(kind === 'ticket' ? 1 : 0);
    });
  });
}

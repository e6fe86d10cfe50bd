/*
 * Makes each step of checking loads fail before it succeeds, both by a refusal with a reason and
 * by an answer that gets lost. The difference matters for saving and deleting: a refused request
 * changes nothing, while a lost one has taken effect without the page knowing. The test therefore
 * compares the sandbox's saved searches or the list on the page after each fault. It is one long
 * journey, and each count builds on the steps before it.
 */
import { answerAlert, button } from '../steps.ts';
import { expect, test } from '../test.ts';
import { checkedFlights, pickAirline, pickRoute, searchFlights } from './steps.ts';

test.use({ member: 'ordinary' });

const REFUSED = 'Closed for the night.';
const UNKNOWN = "can't tell whether";
const refused = { status: 422, body: { error: REFUSED } };
const lost = { lost: true };

test('what fails while loads are checked, or loses its answer, says so, and the next try works', async ({
  page,
  sandbox,
}) => {
  const { ordinary } = sandbox.world.account.members.sample;
  const saved = () => sandbox.world.flights.savedSearches.of(ordinary).length;
  const searches = page.getByRole('listitem');
  const firstSearch = searches.first().getByRole('button').first();

  /** The next two answers fail, and the page offers to ask again. */
  async function failTwice(end: string, ask: () => Promise<unknown>): Promise<void> {
    // Faults are used in the order they were queued, so the first request loses its answer and the
    // second is refused.
    sandbox.nextAnswer(`*${end}`, lost);
    sandbox.nextAnswer(`*${end}`, refused);
    await ask();
    for (const times of [1, 2]) {
      // Waits for the next request before pressing again, so that one button is not pressed twice
      // for the same failure. The second press sends a third request, which succeeds.
      await expect.poll(() => sandbox.requests.filter(({ path }) => path.endsWith(end)).length).toBe(times);
      await button(page, 'Try Again').click();
    }
  }

  await failTwice('/searches/new.json', () => page.goto('/flights/flight-check-loads'));
  await pickRoute(page, 'LIS', 'JFK', 20);
  await pickAirline(page, 'Norvane Air');

  // Four searches fail, two at each of the two requests, and the form must stay usable for the
  // next attempt.
  for (const path of ['*/searches.json', '*/selections/new.json']) {
    for (const fault of [refused, lost]) {
      sandbox.nextAnswer(path, fault);
      await searchFlights(page);
      await answerAlert(page, fault === refused ? REFUSED : '');
    }
  }
  await searchFlights(page);
  await page.getByRole('switch', { name: '1284' }).click();
  await button(page, 'Check Flights Loads').click();

  // Three searches exist at first. The refused save leaves three, the lost one makes a fourth, and
  // the successful one below a fifth.
  for (const [fault, reason, count] of [
    [refused, REFUSED, 3],
    [lost, UNKNOWN, 4],
  ] as const) {
    sandbox.nextAnswer('*/check_load.json', fault);
    await button(page, 'Save Search').click();
    await answerAlert(page, reason);
    await expect(checkedFlights(page)).toHaveCount(1);
    expect(saved()).toBe(count);
  }
  await button(page, 'Save Search').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await failTwice('/check_loads_searches.json', () =>
    page.locator('ion-segment-button', { hasText: 'Saved Searches' }).click(),
  );
  await expect(searches).toHaveCount(5);

  // Deleting runs the other way: the refusal leaves five, the lost answer removes one, and the
  // last deletion leaves three.
  for (const [fault, reason, count] of [
    [refused, REFUSED, 5],
    [lost, UNKNOWN, 4],
  ] as const) {
    sandbox.nextAnswer('GET */check_load/*', fault);
    await firstSearch.click();
    await answerAlert(page, fault === refused ? REFUSED : '');
    // The first tap met the fault and showed no loads. This one succeeds and opens the search,
    // where it can be deleted.
    await firstSearch.click();
    sandbox.nextAnswer('DELETE *', fault);
    await button(page, 'Delete Search').click();
    await answerAlert(page, reason);
    // Until the list has come anew, it is pale and takes no tap.
    await expect(page.locator('.deleting')).toHaveCount(0);
    await expect(searches).toHaveCount(count);
  }
  await firstSearch.click();
  await button(page, 'Delete Search').click();
  await expect(searches).toHaveCount(3);
  expect(saved()).toBe(3);
});

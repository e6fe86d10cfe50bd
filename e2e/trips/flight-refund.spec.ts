/*
 * Checks that a refund covers the flights and travelers that were ticked, and no others. `named`
 * turns the question into lines such as "TL402 Lena Moreau", which can be held against the DELETE
 * request, the mail and the badges. The tests go from one traveler on one way, through a
 * reservation with two codes, to two pages lying over each other. Ticks are state that belongs to
 * a page: they outlast a declined question and a late configuration, and go once the refund is
 * requested.
 */
import type { Page } from '@playwright/test';
import { book, bookedFlights, flightsPage, isBooked, openFlight, selectFlight } from '../flights/steps.ts';
import { answerAlert, button, goBack, held, onePageShows, openLink, typeCard } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from './steps.ts';

test.use({ member: 'ordinary' });

const question = (page: Page) => page.locator('flight-cancel');
const boxes = (page: Page, name: string) => page.getByRole('checkbox', { name });

/** "TL402 Lena Moreau": what the question names, flight by flight. */
async function named(page: Page): Promise<string[]> {
  // `evaluateAll` does not wait and would return an empty list for a question that has not opened
  // yet.
  await expect(question(page)).toBeVisible();
  // Each list item becomes one line: the text of its paragraph and those of its travelers, each
  // cut off before " ·", joined by spaces.
  return question(page)
    .locator('li')
    .evaluateAll((flights) =>
      flights.map((flight) =>
        [flight.querySelector('p')!, ...flight.querySelectorAll('.traveler')]
          .map(({ textContent }) => textContent!.trim().split(' ·')[0])
          .join(' '),
      ),
    );
}

const trip = flightsPage({ 'LIS JFK': 30, 'JFK LIS': 35 }, 'ticketing', {
  passengers: [{ passengerId: '4001' }, { passengerId: '8001' }],
});

test('one of two travelers gives the way out back: question, request and mail name its flights, and no others', async ({
  page,
  sandbox,
}) => {
  const freeSeats = async () => {
    await page.goto(trip);
    await openFlight(page, 'TL402');
    const seats = page.locator('orvo-flight-details flight-loads');
    await expect(seats.nth(1)).toContainText('of 168');
    // `parseInt` stops at the first character that is no digit, so "41 of 168" gives 41.
    return parseInt(await seats.nth(1).innerText());
  };
  const before = await freeSeats();
  await selectFlight(page);
  // The next search must have opened first; otherwise TL403 would be looked for among the flights
  // of the way out.
  await expect(page).toHaveURL(/segments\/2/);
  await openFlight(page, 'TL403');
  await selectFlight(page);
  await expect(page).toHaveURL(/\/book/);
  await onePageShows(page);
  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
  await book(page);
  await isBooked(page);
  await button(page, 'Go Home').click();

  await page.getByRole('tab', { name: 'Trips' }).click();
  await page.getByRole('link', { name: 'Flight Ticketing' }).click();
  // The booking just made is the last in the sandbox's list, which gives the code for finding its
  // card.
  const { pnr } = sandbox.world.flights.reservations.all.at(-1)!;
  await tripCard(page, pnr).click();
  await boxes(page, 'Lena Moreau').first().click();
  await button(page, 'Cancel/Refund').click();
  // One box stands for the whole way out, which has two flights: the question has to name both.
  expect(await named(page)).toEqual(['TL402 Lena Moreau', 'HA84 Lena Moreau']);
  await button(page, 'Yes').click();
  await answerAlert(page, 'Your refund has been requested.');

  const { cancelations } = sandbox.requests.findLast(({ method }) => method === 'DELETE')!.body as {
    cancelations: { airlineCode: string; segmentId: string; passengerId: string }[];
  };
  // Segments 1-1 and 1-2 are the two flights of the way out. The request calls the traveler 2, not
  // by the id used for booking.
  expect(cancelations.map((one) => `${one.airlineCode} ${one.segmentId} ${one.passengerId}`)).toEqual([
    'TL 1-1 2',
    'HA 1-2 2',
  ]);
  // The anchors at both ends keep further flights or names out of the mail.
  expect(sandbox.outbox.at(-1)!.text).toMatch(/^TL402 .+: Lena Moreau\nHA84 .+: Lena Moreau$/);
  // Two travelers on two ways make four badges, and just one of them has changed.
  await expect(page.locator('flight-itinerary-segment .badge')).toHaveText([
    'Open',
    'Refund',
    'Open',
    'Open',
  ]);
  // Two seats were booked and one was given back, so one fewer is free than before.
  expect(await freeSeats()).toBe(before - 1);
});

test('boxes and question agree under both codes, whatever was ticked, declined or came late', async ({
  page,
  sandbox,
}) => {
  const configuration = held();
  sandbox.nextAnswer('GET /api/v2/ffs_app_config_V2.json', configuration);
  await page.goto(bookedFlights('71012'));
  // This reservation has a button for each of its two codes, and the question may differ with the
  // button that is pressed.
  const [first, second] = [0, 1].map((code) => button(page, 'Cancel/Refund').nth(code));
  const decline = async () => {
    await button(page, 'No').click();
    await expect(question(page)).toHaveCount(0);
  };
  const [outward, inward] = [0, 1].map((flight) => boxes(page, 'Lena Moreau').nth(flight));

  await outward.click();
  await inward.click();
  await inward.click();
  // Whoever is taken out is so everywhere.
  await expect(outward).not.toBeChecked();
  // With nobody ticked, the press brings a hint instead of the question.
  await first.click();
  await expect(page.locator('ion-toast')).toContainText('Please select the segment(s)');

  await boxes(page, 'Inês Moreau').first().click();
  await second.click();
  expect(await named(page)).toEqual(['NV1310 Inês Moreau', 'NV921 Inês Moreau Lena Moreau']);
  await decline();
  // The configuration arrives while a box is ticked. It must not clear that box, nor change what
  // the first button asks.
  const configured = page.waitForResponse('**/ffs_app_config_V2.json');
  configuration.bring();
  await configured;
  await expect(boxes(page, 'Inês Moreau').first()).toBeChecked();
  await first.click();
  expect(await named(page)).toEqual(['NV1310 Inês Moreau']);
  await decline();
  await inward.click();
  await second.click();
  const asked = ['NV1310 Inês Moreau', 'TL406 Lena Moreau', 'NV921 Inês Moreau Lena Moreau'];
  expect(await named(page)).toEqual(asked);
  await button(page, 'Yes').click();
  await answerAlert(page, 'Your refund has been requested.');
  const flights = sandbox.outbox.at(-1)!.text.split('\n');
  // The mail's lines are brought into the form of `named`: from the first space to the colon
  // everything goes, and so does " and". "NV921 …: Inês Moreau and Lena Moreau" becomes "NV921
  // Inês Moreau Lena Moreau".
  expect(flights.map((line) => line.replace(/ .*:| and/g, ''))).toEqual(asked);
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
  // One request carries the refund for both codes, and the declined questions have sent none.
  expect(sandbox.requests.filter(({ method }) => method === 'DELETE')).toHaveLength(1);
});

test('each of two pages gives back its own flights, and changes its own ticket', async ({
  page,
  sandbox,
}) => {
  // A locator searches anew at each use: while two itineraries are open this is the upper one, and
  // after going back it is the first again.
  const shown = page.locator('orvo-flight-itinerary').last();
  const codesSent = () => {
    const { body } = sandbox.requests.findLast(({ method }) => method === 'DELETE')!;
    return (body as { cancelations: { PNR: string }[] }).cancelations.map(({ PNR }) => PNR);
  };
  const refund = async (name: string) => {
    await shown.getByRole('checkbox', { name }).first().click();
    await shown.getByRole('button', { name: 'Cancel/Refund' }).first().click();
    await button(page, 'Yes').click();
    await answerAlert(page, 'Your refund has been requested.');
  };
  await page.goto(bookedFlights('71011'));
  // This tick stays behind on the first page. It must not get into the refund of the second, and
  // must still be there on return.
  await shown.getByRole('checkbox', { name: 'Lena Moreau' }).first().click();
  sandbox.nextAnswer('GET /profile/reservations/flights/*', { delay: 2000 });
  await openLink(page, sandbox, '/trips/flights/itinerary?itineraryId=71012&toolKey=ticketing');
  await expect(shown).toContainText('BD2K9R');
  await refund('Inês Moreau');
  expect(codesSent()).toEqual(['BD2K9R']);

  await goBack(page);
  await expect(shown.getByRole('checkbox', { name: 'Lena Moreau' }).first()).toBeChecked();
  await refund('Inês Moreau');
  // Both travelers are ticked by now, which makes four cancelations, each under the first page's
  // own code.
  expect(codesSent()).toEqual(Array(4).fill('QW4T8N'));
  const change = page.waitForRequest('**/start_edit.json');
  await shown.getByRole('button', { name: 'Modify' }).click();
  // The change, too, must name the first page's reservation, although another was opened after it.
  expect((await change).url()).toContain('/71011/pnr/QW4T8N/');
});

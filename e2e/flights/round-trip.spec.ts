/*
 * Books a round trip for two from the results to the reservation, and compares the page with the
 * state and the mail of the sandbox. On the way the passes are chosen, one passenger is insured
 * and a refused card is replaced by another. Free seats and watched flights are counted before the
 * last booking, so that the effect of that booking alone can be told.
 */
import { answerAlert, button, onePageShows, textbox, typeCard } from '../steps.ts';
import { expect, test } from '../test.ts';
import { book, flightsPage, openFlight, selectFlight, shownTotal } from './steps.ts';

test.use({ member: 'ordinary' });

test('two fly there and back on passes, one of them insured, and the second card pays', async ({
  page,
  sandbox,
}) => {
  const passengers = [{ passengerId: '4001' }, { passengerId: '8001' }];
  await page.goto(flightsPage({ 'LIS JFK': 30, 'JFK LIS': 35 }, 'ticketing', { passengers }));
  for (const [number, next] of [
    ['NV1284', /segments\/2/],
    ['NV1289', /\/book/],
  ] as const) {
    await openFlight(page, number);
    await selectFlight(page);
    await expect(page).toHaveURL(next);
  }
  await onePageShows(page);

  await page.getByRole('button', { name: 'Allotments' }).click();
  await page.getByRole('radio', { name: 'Annual Passes' }).click();
  await button(page, 'Ok').click();
  await expect(button(page, 'Allotments Annual Passes')).toBeVisible();

  await page.getByRole('button', { name: 'Add travel protection' }).click();
  // Only this box is ticked, so the mail has to name Lena Moreau alone and charge 24.50 once.
  await page.getByRole('group', { name: 'Lena Moreau' }).getByRole('checkbox').click();
  await button(page, 'OK').click();

  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
  await textbox(page, 'Send email copy to:').fill('AutorizationFailed@outcome.example');
  await book(page);
  await answerAlert(page, 'pay with another one', 'Okay');

  // The refused card is known by its last four digits; its form is opened again and overwritten
  // with the second card.
  await page.getByRole('button', { name: '0005' }).click();
  await textbox(page, 'Card Number').fill('4111111111111111');
  await textbox(page, 'CVV').fill('847');
  await button(page, 'Update Payment Method').click();
  await expect(page.getByRole('button', { name: '1111' })).toBeVisible();
  // The mail writes the currency behind the number, so the dollar sign goes.
  const amount = (await shownTotal(page)).replace('$', '');

  const { flights, watchlist, account } = sandbox.world;
  // Makes a function for each way instead of a number, so that the same seats can be counted
  // before and after the booking.
  const seats = flights.searches.all[0].choices.map(
    ({ journey: [flight] }) =>
      () =>
        flights.seats.free(flight, 'Y'),
  );
  const free = seats.map((count) => count());
  const watched = () => watchlist.flights.of(account.members.sample.ordinary).length;
  const before = watched();
  await book(page);
  await expect(page).toHaveURL(/\/trips\/flights\/itinerary/);

  const mail = sandbox.outbox.at(-1)?.text;
  for (const part of [
    /NV1284 from Lisbon to New York .+, Economy/,
    /NV1289 from New York to Lisbon .+, Economy/,
    /Inês Moreau, born on 1990-02-03/,
    /Lena Moreau, born on 1992-06-11/,
    `Total: ${amount} USD (the card that ends in 1111)`,
    'Insurance: 24.50 USD for Lena Moreau',
    'Allotment: Annual Passes',
  ]) {
    expect(mail).toMatch(part);
  }
  // Two passengers take two seats on each flight, so 9 free seats would become 7. A refused
  // attempt that had kept its seats would already be missing from the first count.
  expect(seats.map((count) => count())).toEqual(free.map((count) => count - 2));
  expect(watched()).toBe(before + 2);

  // Run again after the reload, which shows that the reservation doesn't live in the page's memory
  // only.
  const expectReservation = () =>
    expect(page.locator('flight-itinerary-segment')).toContainText([
      /NV1284.*Inês Moreau.*Lena Moreau/,
      /NV1289.*Inês Moreau.*Lena Moreau/,
    ]);
  await expectReservation();
  await page.reload();
  await expectReservation();
});

/*
 * Fills in the search forms of the flight tools and checks what reaches the results page. That
 * search travels in the address of the results, from where handedOver reads it back, so the tests
 * can compare it after a return or a reload. Other tests delay, refuse or cut off the data that a
 * form asks for, and check that entries, messages and the page shown stay right. Such an answer
 * has to be arranged before the page that asks for it is opened.
 */
import type { Page } from '@playwright/test';
import { airportWith } from '../../sandbox/core/airports.ts';
import { day } from '../../sandbox/core/days.ts';
import { flightsBetween } from '../../sandbox/flights/timetable.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, checkbox, goBack, loseNetwork, openLink, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { handedOver, pickAirport, pickRoute, searchFlights, tripType } from './steps.ts';

test.use({ member: 'ordinary' });

const mistakes = (page: Page) => page.getByRole('alert');
/**
 * The request for the data of one tool's form, written as the sandbox matches it: method, then
 * path.
 */
const formData = (tool: string) => `GET /flights/${tool}/searches/new.json`;

/**
 * Waits only until some search form has the address, not for its data, which lets a test leave the
 * form while they are still under way.
 */
async function openTool(page: Page, name: string): Promise<void> {
  await page.getByRole('link', { name }).click();
  await expect(page).toHaveURL(/\/flights\/search\//);
}

test('a round trip with a child and an earlier buddy, under a program, reaches the results and stands on return', async ({
  page,
}) => {
  await page.goto('/flights');
  await openTool(page, 'Flight Ticketing');
  await tripType(page, 'Round Trip').click();
  // Days 5 and 9 from now become the dates of the two legs. With two days pickRoute also confirms
  // them, with one it doesn't.
  await pickRoute(page, 'LIS', 'JFK', 5, 9);
  await checkbox(page, 'Inês Moreau').click();
  await page.getByRole('button', { name: 'Eligible Travelers' }).click();
  await checkbox(page, 'Theo').click();
  await button(page, 'Select Passengers').click();
  await page.getByRole('button', { name: 'Buddy Passes' }).click();
  await button(page, 'Buddy History').click();
  await checkbox(page, 'Tomasz').click();
  await button(page, 'Close').click();
  await button(page, 'Select Passengers').click();
  await page.getByRole('button', { name: 'Program Details' }).click();
  await page.getByRole('radio', { name: 'Annual Passes' }).click();
  await button(page, 'Select Program').click();
  await searchFlights(page);

  // Kept as the measure for the same search made again and for the reloaded page below.
  const search = await handedOver(page);
  const lisbon = 'LIS - Lisbon Airport, Lisbon';
  const newYork = 'JFK - John F Kennedy International Airport, New York';
  // Compares the whole search, so a field that is added, missing or changed fails here. Only the
  // airlines are looser: NV and TL must be among them. The second leg is the first one turned
  // round, with the later date.
  expect(search).toEqual({
    toolKey: 'ticketing',
    goodLoadsFlights: [],
    flightSearch: {
      type_of_trip: 'RT',
      reason_for_travel: 'SAFAM',
      transporting_airline: expect.arrayContaining(['NV', 'TL']),
      minimum_connection_time: '01:15',
      only_nonstop_flights: '0',
      only_online_flights: '',
      passengers: [
        {
          passengerId: '4001',
          passengerType: 'EM',
          usingRetireeProgram: 'false',
          isChild: false,
          selected: true,
        },
        {
          passengerId: '8003',
          passengerType: 'CH',
          usingRetireeProgram: 'false',
          isChild: true,
          selected: true,
        },
      ],
      special_passengers: [
        {
          passenger_id: 'B1',
          first_name: 'Tomasz',
          middle_name: '',
          last_name: 'Wieliczko',
          relationshipId: 10,
          nationality: 'US',
        },
      ],
      legs: [
        {
          departure_location: 'LIS',
          departure_location_name: lisbon,
          arrival_location: 'JFK',
          arrival_location_name: newYork,
          departure_date: day(5),
          booking_window: '0|2359',
        },
        {
          departure_location: 'JFK',
          departure_location_name: newYork,
          arrival_location: 'LIS',
          arrival_location_name: lisbon,
          departure_date: day(9),
          booking_window: '0|2359',
        },
      ],
      is_confirmed_discount: false,
      allotment_program: '1',
      check_listing_disclaimer: false,
    },
  });

  // The form has to show its earlier choices again, and searching without touching them must hand
  // over an equal search.
  await goBack(page);
  await expect(tripType(page, 'Round Trip')).toHaveClass(/segment-button-checked/);
  await expect(checkbox(page, 'Inês Moreau')).toBeChecked();
  await expect(page.locator('flight-search .count')).toHaveText(['1', '1', '1']);
  await expectToFit(page);
  await searchFlights(page);
  expect(await handedOver(page)).toEqual(search);

  // The address carries the search, so it outlives a reload, and going back from there must still
  // lead to the form.
  await page.reload();
  expect(await handedOver(page)).toEqual(search);
  await goBack(page);
  await expect(page).toHaveURL('/flights/search/ticketing');
});

test('a listing says all that it lacks, and is the same when it is searched for twice', async ({ page }) => {
  await page.goto('/flights/search/listing');
  await expect(page.getByText('Other Passengers')).toBeVisible();
  await searchFlights(page);
  // A list of patterns asks for exactly these four messages in this order, so one too many fails
  // as well as one too few.
  await expect(mistakes(page)).toHaveText([
    /Airport location is required/,
    /Reason for travel is required/,
    /Select Airline/,
    /Please check the box/,
  ]);
  await expect(mistakes(page).first()).toBeInViewport();
  await expectToFit(page);

  await pickRoute(page, 'LIS', 'JFK', 3);
  await page.locator('reason-for-travel-component ion-select').click();
  // The exact name keeps out other reasons that merely contain this word.
  await page.getByRole('radio', { name: 'Leisure', exact: true }).click();
  await button(page, 'Ok').click();
  await page.getByRole('button', { name: 'Select Airline' }).click();
  await page.getByRole('button', { name: 'Tallis Air' }).first().click();
  await page.getByRole('button', { name: 'Other Passengers' }).click();
  await page.getByRole('button', { name: 'Other Passengers: add' }).click();
  await textbox(page, 'First Name').fill('Ada');
  await textbox(page, 'Last Name').fill('Moreau');
  await page.getByRole('combobox', { name: 'Relationship' }).selectOption({ index: 1 });
  await button(page, 'Select Passengers').click();
  // The dialogue must be gone before the form behind it is used again.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Other Passengers' })).toContainText('1');
  await checkbox(page, 'I understand').click();
  await searchFlights(page);

  const search = await handedOver(page);
  // Only the named fields are compared, but the lists must have the given length: one passenger,
  // one special passenger and one leg. The airline picked as Tallis Air arrives as TL, and Leisure
  // as SAFAM.
  expect(search).toMatchObject({
    toolKey: 'listing',
    flightSearch: {
      type_of_trip: 'OW',
      reason_for_travel: 'SAFAM',
      transporting_airline: ['TL'],
      passengers: [
        { firstName: 'Inês', traveling: true, hireDate: { '(1i)': expect.stringMatching(/^\d{4}$/) } },
      ],
      special_passengers: [{ first_name: 'Ada', last_name: 'Moreau' }],
      legs: [{ departure_location: 'LIS', arrival_location: 'JFK', departure_date: day(3) }],
    },
  });
  // Nothing is entered between the two searches, so a difference could only come from the form
  // itself, such as a passenger who is added a second time.
  await goBack(page);
  await searchFlights(page);
  expect(await handedOver(page)).toEqual(search);
});

test('what is chosen before the form data have come is searched for', async ({ page, sandbox }) => {
  // The five seconds have to outlast the choices down to the measuring of "From", or they would no
  // longer be made before the data.
  sandbox.nextAnswer(formData('ticketing'), { delay: 5000 });
  await page.goto('/flights/search/ticketing');
  await tripType(page, 'Round Trip').click();
  await pickRoute(page, 'LIS', 'BOS', 4, 6);
  const from = page.getByRole('button', { name: 'From' });
  // Measured while the passengers are still awaited. The click on the checkbox waits until they
  // are drawn, and "From" must then stand where it stood.
  const before = await from.boundingBox();
  await checkbox(page, 'Inês Moreau').click();
  expect(await from.boundingBox()).toEqual(before);
  await searchFlights(page);
  expect((await handedOver(page)).flightSearch).toMatchObject({
    type_of_trip: 'RT',
    legs: [
      { departure_location: 'LIS', arrival_location: 'BOS', departure_date: day(4) },
      { departure_location: 'BOS', arrival_location: 'LIS', departure_date: day(6) },
    ],
  });
});

// Three late answers to the form that was left: the usual data, a refusal and a redirect. None may
// touch the form that is open by then.
for (const [answer, fault] of Object.entries({
  'its data': {},
  'a refusal': { status: 422, body: { error: 'No more tickets' } },
  'a redirect': { body: { redirect: '/elsewhere' } },
})) {
  test(`who goes on from ticketing to listing has the form of listings, whatever comes late: ${answer}`, async ({
    page,
    sandbox,
  }) => {
    // The answer for ticketing is held until the address is that of listings, so it arrives when
    // its own form has been left.
    sandbox.nextAnswer(formData('ticketing'), {
      after: page.waitForURL('/flights/search/listing'),
      ...fault,
    });
    // Half a second of delay keeps the listing form waiting for its own data while the late answer
    // comes in.
    sandbox.nextAnswer(formData('listing'), { delay: 500 });
    await page.goto('/flights');
    // Listens before the tool is opened, since a request that has already gone out would be
    // missed.
    const late = page.waitForRequest(/ticketing\/searches\/new.json/).then((request) => request.response());
    await openTool(page, 'Flight Ticketing');
    await goBack(page);
    await openTool(page, 'Listing Tool');
    // Without this wait the checks below could pass before the late answer has come, and would
    // prove nothing about it.
    await late;
    await expect(page.getByText('Other Passengers')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await expect(page).toHaveURL('/flights/search/listing');
  });
}

test('who is refused a tool reads why over the menu', async ({ page, sandbox }) => {
  // The refusal has to close the form too: once its text is answered, the address is that of the
  // menu again.
  sandbox.nextAnswer(formData('listing'), { status: 422, body: { error: 'No more listings' } });
  await page.goto('/flights');
  await page.getByRole('link', { name: 'Listing Tool' }).click();
  await answerAlert(page, 'No more listings');
  await expect(page).toHaveURL('/flights');
});

test('the form asks anew for data that have not come when it shows again', async ({ page, sandbox }) => {
  // The first request is never answered. The form shows its route all the same, and the passengers
  // can only come from a second request, made after the return from the hotels.
  sandbox.nextAnswer(formData('ticketing'), { delay: Infinity });
  await page.goto('/flights/search/ticketing');
  await expect(button(page, 'From')).toBeVisible();
  await openLink(page, sandbox, '/hotels');
  await expect(page).toHaveURL('/hotels');
  await page.goBack();
  await expect(checkbox(page, 'Inês Moreau')).toBeVisible();
});

test('without a network the form keeps what was entered, and its data come with the network', async ({
  page,
  context,
  sandbox,
}) => {
  // Every request for the data fails until the sandbox answers as usual again, so trying again
  // doesn't help before that.
  sandbox.nextAnswer(formData('ticketing'), { unreachable: true, times: Infinity });
  await page.goto('/flights/search/ticketing');
  await expect(page.getByText('could not be loaded')).toBeVisible();
  await pickRoute(page, 'LIS', 'JFK', 3);
  await loseNetwork(page);
  // Must come before the network returns, or the request that the form then makes would fail like
  // the others.
  sandbox.answerAsUsual();
  await context.setOffline(false);
  // The passenger can be ticked only when the data have come, so this click is also the proof that
  // they did.
  await checkbox(page, 'Inês Moreau').click();

  await loseNetwork(page);
  // With the notice closed, "Close" in the loop below means the button of the dialogue.
  await page.locator('orvo-network-notice').getByRole('button', { name: 'Close' }).click();
  // Each button that opens a dialogue, with the one that closes it. Both dialogues must work
  // offline, and "From LIS" shows that the route entered earlier is still there.
  for (const [name, close] of Object.entries({ 'From LIS': 'Close', 'Choose Airline': 'Cancel' })) {
    await page.getByRole('button', { name }).click();
    await button(page, close).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  await searchFlights(page);
  await answerAlert(page, 'Internet connection failure');
  await expect(page).toHaveURL('/flights/search/ticketing');
  await expect(checkbox(page, 'Inês Moreau')).toBeChecked();
  await expect(page.getByRole('button', { name: 'From LIS' })).toBeVisible();
});

test('a child flies anywhere: the question comes first, and the flights with free seats reach the results', async ({
  page,
}) => {
  await page.goto('/flights');
  await openTool(page, 'Fly Anywhere');
  await searchFlights(page);
  await expect(mistakes(page)).toHaveText([/Airport location is required/, /Select Passengers/]);
  await button(page, 'From').click();
  await pickAirport(page, 'Flying From', 'LIS');
  await button(page, 'Close').click();
  await page.getByRole('button', { name: 'Eligible Travelers' }).click();
  await checkbox(page, 'Theo').click();
  await button(page, 'Select Passengers').click();
  await searchFlights(page);
  // Theo is a child, so the destinations show only after this question has been answered with
  // "Continue".
  await answerAlert(page, 'do not allow children', 'Continue');
  const miami = page.getByRole('button', { name: 'MIA Airport' });
  await expect(miami).toBeVisible();
  await expectToFit(page, page.getByRole('dialog'));
  await miami.click();

  // No destination was entered: MIA in the leg comes from the button tapped in the list.
  const { goodLoadsFlights, flightSearch } = await handedOver(page);
  expect(flightSearch.legs).toMatchObject([{ departure_location: 'LIS', arrival_location: 'MIA' }]);
  // The timetable of the sandbox is asked for the same way and day, to have the flight numbers
  // from a source other than the page.
  const [from, to] = ['LIS', 'MIA'].map((code) => airportWith(code)!);
  const flights = flightsBetween(from, to, flightSearch.legs![0].departure_date);
  const numbers = flights.map(({ number }) => number);
  // An empty list would pass the next check whatever the timetable holds, so it is ruled out
  // first.
  expect(goodLoadsFlights).not.toEqual([]);
  // Each flight handed over must be in the timetable, but not the reverse: the timetable may hold
  // flights that were not handed over.
  expect(numbers).toEqual(expect.arrayContaining(goodLoadsFlights.map((flight) => flight.flight_number)));
  await page.reload();
  expect((await handedOver(page)).goodLoadsFlights).toEqual(goodLoadsFlights);
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  for (const tool of ['ticketing', 'listing']) {
    test(`all that a search lacks has its place, and the first of it comes into view: ${tool}`, async ({
      page,
    }) => {
      await page.goto(`/flights/search/${tool}`);
      // Scrolls to the end of the form, so that the first mistake can come into view only if the
      // search scrolls back up to it.
      const last = page.locator('flight-search form :is(.step, ion-checkbox)').last();
      await last.scrollIntoViewIfNeeded();
      // Found by its place in the footer, because its label is in Russian here.
      await page.locator('ion-footer ion-button').click();
      await expect(mistakes(page).first()).toBeInViewport();
      await expectToFit(page);
    });
  }
});

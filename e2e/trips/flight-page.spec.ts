/*
 * Checks the page of a booked flight while its sources arrive one after another: the card from the
 * list, the record, the payment, the airlines, the configuration and the seats. Typically an
 * answer is held back, the page is read or measured, `bring` lets the answer go, and the page is
 * looked at again. Late data may add to the page, but must not move what already stands, reach
 * another page, or follow a redirect. The locators start from the itinerary that is not hidden,
 * because a second one can lie over the first.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { bookedFlights } from '../flights/steps.ts';
import { button, checkbox, goBack, held, loseNetwork, onePageShows, openLink } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { tripCard } from './steps.ts';

const RECORD = 'GET */profile/reservations/flights/*';

/**
 * Ionic keeps a page in the document, marked as hidden, when another comes over it. Without the
 * exclusion these locators would find the flights of both.
 */
const reservation = (page: Page) => page.locator('orvo-flight-itinerary:not(.ion-page-hidden)');
const flights = (page: Page) => reservation(page).locator('flight-itinerary-segment');

/** Where these texts stand. */
const placesOf = (page: Page, ...texts: string[]) =>
  Promise.all(texts.map((text) => reservation(page).getByText(text).first().boundingBox()));

test.describe('a booked flight', () => {
  test.use({ member: 'ordinary' });

  for (const width of [390, 1280]) {
    test(`stands at once as its card has told it, in the place of its record: ${width}`, async ({
      page,
      sandbox,
    }) => {
      await page.setViewportSize({ width, height: 800 });
      await page.goto('/trips/flights/ticketing');
      const record = held();
      // With the record held back, the page has nothing but what the card knew. The places
      // measured now are therefore those of the provisional view.
      sandbox.nextAnswer(RECORD, record);
      await tripCard(page, 'KX7Q2M').click();
      await onePageShows(page);
      const before = await placesOf(page, 'KX7Q2M', 'LIS', 'JFK');
      // `boundingBox` gives null for an element that is not visible. Two lists of nulls would be
      // equal, and the comparison below would prove nothing.
      expect(before).not.toContain(null);
      record.bring();
      await expect(flights(page)).toHaveCount(2);
      // The boxes are compared with their size as well as their position, so a text that merely
      // grows wider fails too.
      expect(await placesOf(page, 'KX7Q2M', 'LIS', 'JFK')).toEqual(before);
    });
  }

  test('gives its code to whoever needs it', async ({ page, context }) => {
    // Reading the clipboard back in the last line needs a permission that a page does not have by
    // default.
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    await page.goto(bookedFlights('71017'));
    await page.getByRole('button', { name: 'TN9B6L' }).click();
    await expect(page.getByText('Confirmation Code Copied')).toBeVisible();
    expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('TN9B6L');
  });

  test('is not moved by what is known later of its payment', async ({ page, sandbox }) => {
    const payment = held();
    sandbox.nextAnswer('GET */bookings/*', payment);
    await page.goto(bookedFlights('71017'));
    // The fare shows that the record has come. Measuring earlier would blame the payment for
    // movements that the record causes.
    await expect(flights(page)).toContainText('$120.00');
    const before = await placesOf(page, 'Priority', 'Cancel/Refund');
    payment.bring();
    await expect(flights(page)).toContainText('Total Paid: $0.00');
    await expect(button(page, 'To issue tickets, click here.')).toBeVisible();
    expect(await placesOf(page, 'Priority', 'Cancel/Refund')).toEqual(before);
  });

  test('is known without a network, and comes by itself later', async ({ page, context }) => {
    await page.goto('/trips/flights/ticketing');
    // The list must have loaded before the network goes, as the card is then the only source for
    // the page.
    await expect(tripCard(page, 'KX7Q2M')).toBeVisible();
    await loseNetwork(page);
    await tripCard(page, 'KX7Q2M').click();
    await expect(reservation(page)).toContainText(/LIS\s*JFK/);
    await expect(reservation(page).getByRole('alert')).toContainText('Internet');
    // Nothing is pressed after this: the page has to notice the network and fetch the record by
    // itself.
    await context.setOffline(false);
    await expect(flights(page)).toContainText(['NV1284', 'NV1285']);
  });

  test('keeps its own facts while a second one comes over it', async ({ page, sandbox }) => {
    // Record and payment of the second page come two seconds late, which leaves time for facts of
    // the first page to show up wrongly in it.
    const late = { delay: 2000, times: 2 };
    await page.goto(bookedFlights('71017'));
    await expect(button(page, 'To issue tickets, click here.')).toBeVisible();
    sandbox.nextAnswer(RECORD, late);
    sandbox.nextAnswer('GET */bookings/*', late);
    await openLink(page, sandbox, '/trips/flights/itinerary?itineraryId=71018&toolKey=ticketing');
    await expect(flights(page)).toContainText([/VC4W7H.*\$48\.00/, /VC4W7H.*\$48\.00/]);
    await expect(reservation(page)).toContainText('Annual Passes allotments used in this itinerary: 2');
    // The first reservation has a total paid and tickets to issue, the second has neither. Seeing
    // them here would mean that the pages share their facts.
    await expect(reservation(page)).not.toContainText(/Total Paid|To issue tickets/);
    await goBack(page);
    await expect(flights(page)).toContainText(/TN9B6L.*Total Paid: \$0\.00/);
    await expect(reservation(page)).toContainText('To issue tickets');
  });

  test('that comes late leaves the search above it alone', async ({ page, sandbox }) => {
    // The paths are kept in the order of the requests, and show for which kind of search a form
    // was fetched.
    const forms = () =>
      sandbox.requests.filter(({ path }) => path.endsWith('/searches/new.json')).map(({ path }) => path);
    const record = held();
    sandbox.nextAnswer(RECORD, record);
    await page.goto(bookedFlights('71001', 'listing'));
    await openLink(page, sandbox, '/flights/search/ticketing');
    await expect(checkbox(page, 'Inês Moreau')).toBeVisible();
    const come = page.waitForResponse(/\/profile\/reservations\/flights/);
    record.bring();
    await come;
    // A form wrongly fetched because of the record would be asked for right after it, so the test
    // waits for the network to fall quiet before it looks.
    await page.waitForLoadState('networkidle');
    expect(forms()).toEqual(['/flights/ticketing/searches/new.json']);
    await goBack(page);
    // Only on the way back to the listing's own page may its form be fetched.
    await expect.poll(forms).toContain('/flights/listing/searches/new.json');
  });

  test('that does not exist says so, and leads on, as does a record without flights', async ({
    page,
    sandbox,
  }) => {
    // An answer without flights comes once. "Try Again" then gets the real record, with its two
    // flights.
    sandbox.nextAnswer(RECORD, { body: { pnrDetails: [] } });
    await page.goto(bookedFlights('70001'));
    await button(page, 'Try Again').click();
    await expect(flights(page)).toHaveCount(2);
    await page.goto(bookedFlights('1'));
    await expect(reservation(page).getByRole('alert')).toContainText('Try Again');
    await goBack(page);
    await expect(page).toHaveURL('/tabs/trips');
  });

  test('of a cargo airline is called by its number alone, however late that is known', async ({
    page,
    sandbox,
  }) => {
    const configuration = held();
    sandbox.nextAnswer('GET */ffs_app_config_V2.json', configuration);
    await page.goto(bookedFlights('71021', 'listing'));
    const name = flights(page).locator('.flight-name > b');
    // The code stands before the number until the configuration has told that this is a cargo
    // airline; then "5Y965" becomes "965".
    await expect(name).toHaveText('5Y965');
    configuration.bring();
    await expect(name).toHaveText('965');
  });
});

test.describe('fares', () => {
  test.use({ member: 'paysInPesos' });

  test('are in pesos as soon as the airlines are known', async ({ page, sandbox }) => {
    const airlines = held();
    // The fare's currency depends on the airlines, so they are held until the flights are visible:
    // the pesos must appear without a reload.
    sandbox.nextAnswer('GET /airlines', airlines);
    await page.goto(bookedFlights('71023'));
    await expect(flights(page).first()).toBeVisible();
    airlines.bring();
    await expect(flights(page).last()).toContainText(/Fare\s*MX\$/);
  });
});

test.describe('whoever may not list any more', () => {
  test.use({ member: 'turnedAway' });

  test('still sees their listing', async ({ page, sandbox }) => {
    const form = page.waitForResponse(/listing\/searches\/new/);
    await page.goto(bookedFlights('71024', 'listing'));
    // The form's answer wants to send the member elsewhere. The page must stay at the itinerary
    // all the same, and ask for the form just once.
    expect(await (await form).json()).toHaveProperty('redirect');
    await expect(flights(page)).toContainText('NS3L8K');
    await page.waitForLoadState('networkidle');
    await expect(page).toHaveURL(/\/trips\/flights\/itinerary/);
    expect(sandbox.requests.filter(({ path }) => path.endsWith('/searches/new.json'))).toHaveLength(1);
  });
});

test.describe('a small phone in Russian, set to Auckland', () => {
  test.use({ ...smallPhoneInRussian, timezoneId: 'Pacific/Auckland', member: 'ordinary' });

  test('tells the day and the time of the record, and fits', async ({ page, sandbox }) => {
    const booked = sandbox.world.flights.reservations.all.find(({ id }) => id === '71011')!;
    const { day, time } = booked.flights[0].journey[0].departure;
    const seats = held();
    // Loads are asked for more than once, so the hold applies to every such request; a single
    // `bring` then releases them together.
    sandbox.nextAnswer('GET */flight_loads/*', { ...seats, times: Infinity });
    await page.goto(bookedFlights('71011'));
    await expect(flights(page)).toHaveCount(4);
    // Day and time come from the sandbox's record, without their leading zeros: "2027-02-05" and
    // "09:30" give /5 .*9:30 AM/. A time converted to Auckland's would not match.
    await expect(flights(page).first()).toContainText(
      new RegExp(`${Number(day.slice(-2))} .*${time.replace(/^0/, '')} AM`),
    );
    const before = await placesOf(page, 'Лист ожидания');
    seats.bring();
    // Two pairs of numbers, such as "12 of 30", have to appear in the first flight, while the
    // waiting list's label keeps its place.
    await expect(flights(page).first()).toContainText(/\d+ of \d+.*\d+ of \d+/);
    expect(await placesOf(page, 'Лист ожидания')).toEqual(before);
    await expectToFit(page);
    const list = page.waitForRequest(/stand_by_lists/);
    await button(page, 'Открыть').first().click();
    // The list of standbys must be asked for by the recorded day, not by the date in Auckland.
    expect(new URL((await list).url()).searchParams.get('flightDates')).toBe(day);
  });
});

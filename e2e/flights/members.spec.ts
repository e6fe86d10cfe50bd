/*
 * Shows how the kind of member changes the flight search: which travelers can be chosen, which
 * airlines are asked, which warnings come up and which tools are there. Most tests fill in the
 * form and compare the search handed to the results with what that member should get. Where only
 * the data differ, a table makes one test per row. Trips on company business start from a link to
 * an authorization, which brings route and dates along.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { answerAlert, button, calendarDay, checkbox, goBack, openLogin, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { handedOver, pickRoute, searchFlights } from './steps.ts';

test.describe('who searches for tickets', () => {
  const onPass = { usingRetireeProgram: 'true' };
  // A row holds the member, the way to choose the first traveler and the part of the search that
  // must result. "as const" at the end keeps the member names as literals and the rows as tuples,
  // so that each column has its own type.
  for (const [member, first, expected] of [
    [
      'retired',
      (page: Page) => checkbox(page, 'Retiree Pass').click(),
      { passengers: [{ passengerType: 'EM', ...onPass }] },
    ],
    [
      'retiredWithoutPass',
      async (page: Page) => {
        // Neither box can be ticked in the form itself, so the pass holder is picked in the
        // dialogue of eligible travelers, and travels as "SP" where the other retired member is
        // "EM".
        await expect(checkbox(page, 'Matilde')).toBeDisabled();
        await expect(checkbox(page, 'Retiree Pass')).toBeDisabled();
        await button(page, 'Eligible Travelers').click();
        await page.locator('ion-modal').getByRole('checkbox', { name: 'Retiree Pass' }).click();
        await button(page, 'Select Passengers').click();
      },
      { passengers: [{ passengerType: 'SP', ...onPass }] },
    ],
    ['ownAirlineInCrs', (page: Page) => checkbox(page, 'Uma').click(), { transporting_airline: ['UA'] }],
    [
      'othersInCrs',
      (page: Page) => checkbox(page, 'Tove').click(),
      { transporting_airline: ['TL', 'AR', 'BW', 'F9', 'HA', 'MR', 'NK', 'NV', 'OK', 'SY'] },
    ],
  ] as const) {
    // A block without a title, there only to limit test.use to this row; it cannot be called
    // inside a test.
    test.describe(() => {
      test.use({ member });

      test(`gets what is theirs: ${member}`, async ({ page }) => {
        await page.goto('/flights/search/ticketing');
        await pickRoute(page, 'LIS', 'JFK', 5);
        await first(page);
        await searchFlights(page);
        // Further fields are allowed, but arrays must agree in length and order: one passenger
        // more or one airline out of place fails.
        expect((await handedOver(page)).flightSearch).toMatchObject(expected);
      });
    });
  }
});

test.describe('a suspended employee', () => {
  test.use({ member: 'suspended' });

  test('is told so before each search, and sees the flights', async ({ page }) => {
    await page.goto('/flights/search/ticketing');
    await pickRoute(page, 'LIS', 'JFK', 5);
    await checkbox(page, 'Silas').click();
    await searchFlights(page);
    await answerAlert(page, 'Your flight privileges have been suspended');
    // Nothing is compared: that a search arrives at all shows that the suspension warns but does
    // not stop it.
    await handedOver(page);
  });
});

test.describe('the staff of a cargo airline', () => {
  test.use({ member: 'ofCargoAirline' });

  test('lists for flights without the disclaimer', async ({ page }) => {
    await page.goto('/flights/search/listing');
    await pickRoute(page, 'LIS', 'JFK', 5);
    await page.locator('reason-for-travel-component ion-select').click();
    await page.getByRole('radio', { name: 'Leisure', exact: true }).click();
    await button(page, 'Ok').click();
    await button(page, 'Select Airline').click();
    await button(page, 'Fivemoor Cargo').click();
    await answerAlert(page, 'This airline flies cargo');
    await searchFlights(page);
    expect((await handedOver(page)).flightSearch.transporting_airline).toEqual(['5Y']);
  });
});

test.describe('whom the airline sends elsewhere first', () => {
  test.use({ member: 'turnedAway' });

  test('is home instead of in the form, and all that was open is closed', async ({ page, sandbox }) => {
    // Not awaited yet: the answer is tied to the moment when a dialogue appears, so that the
    // member is sent away while the airport search is open. With an early answer there would be
    // nothing to close.
    const after = page.getByRole('dialog').waitFor();
    sandbox.nextAnswer('GET /flights/listing/searches/new.json', { after });
    await page.goto('/flights');
    await page.getByRole('link', { name: 'Listing Tool' }).click();
    await button(page, 'From').click();
    await after;
    await expect(page).toHaveURL('/tabs/home');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
});

test.describe('who administers company business', () => {
  test.use({ member: 'administersBusiness' });

  test('finds that among the tools', async ({ page }) => {
    await page.goto('/flights');
    await page.getByRole('link', { name: 'Cobus Admin' }).click();
    await expect(page).toHaveURL('/flights/cobus-admin');
  });
});

test.describe('on company business', () => {
  test.use({ member: 'onBusiness' });

  const leg = (from: string, to: string, inDays: number) => ({
    departure_location: from,
    arrival_location: to,
    departure_date: day(inDays),
  });
  // The three kinds of trip need different last steps: a single day to pick, dates that only need
  // confirming, or nothing but the search itself.
  for (const [route, choose, expected] of [
    [
      'BOS - LIS',
      (page: Page) => calendarDay(page, 10).click(),
      { type_of_trip: 'OW', only_nonstop_flights: '1', legs: [leg('BOS', 'LIS', 10)] },
    ],
    [
      'LIS - JFK - LIS',
      (page: Page) => button(page, 'Select Dates').click(),
      { type_of_trip: 'RT', legs: [leg('LIS', 'JFK', 16), leg('JFK', 'LIS', 20)] },
    ],
    [
      'BOS - LHR - CDG - BOS',
      searchFlights,
      {
        type_of_trip: 'MC',
        transporting_airline: ['SY'],
        passengers: [{ passengerType: 'EM' }, { passengerType: 'EM' }],
        legs: [leg('BOS', 'LHR', 30), leg('LHR', 'CDG', 33), leg('CDG', 'BOS', 37)],
      },
    ],
  ] as const) {
    test(`the results get exactly what is authorized: ${route}`, async ({ page, sandbox }) => {
      await page.goto(sandbox.url);
      await page.getByRole('link', { name: route, exact: true }).click();
      await choose(page);
      expect((await handedOver(page)).flightSearch).toMatchObject(expected);
      // Loading the results anew must not lose the way back, which leads to the authorizations and
      // not into the form.
      await page.reload();
      await goBack(page);
      await expect(page).toHaveURL('/flights/cobus-authorizations');
    });
  }
});

test('an invited member has the right travelers right after the login, however late all answers are', async ({
  page,
  sandbox,
}) => {
  await openLogin(page);
  const { username, password } = sandbox.members.friendWithFlights;
  await page.locator('ion-segment-button', { hasText: 'Friends & Family' }).click();
  await textbox(page, 'Email').fill(username);
  await textbox(page, 'Password').fill(password);
  // Set only after the login page has loaded, and without end, so that everything from the login
  // on is three seconds late.
  sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
  await page.keyboard.press('Enter');
  await button(page, 'Flights').click();
  await page.getByRole('link', { name: 'Flight Ticketing' }).click();
  await checkbox(page, 'Lena Moreau').click();
  await button(page, 'Eligible Travelers').click();
  // The member who logged in is missing from this list on purpose, since the form has a box of its
  // own for them.
  await expect(page.locator('ion-modal').getByRole('checkbox')).toHaveText([/Inês Moreau/, /Theo Moreau/]);
  await checkbox(page, 'Inês').click();
  await button(page, 'Select Passengers').click();
  // Counts only those picked in the dialogue: two people are chosen, but the one in the form is
  // not included. That box must also have kept its tick while the late answers came in.
  await expect(page.locator('flight-search .count')).toHaveText('1');
  await expect(checkbox(page, 'Lena Moreau')).toBeChecked();
});

// Two ways to have nobody: a ticketing form with an empty employee and no travelers, and an
// authorization without trips. Each row pairs the address with the request that it depends on.
for (const [member, address, answer] of [
  [
    'friendWithFlights',
    '/flights/search/ticketing',
    { url: 'GET /flights/ticketing/searches/new.json', body: { employee: {}, elegibleTravelers: [] } },
  ],
  [
    'onBusiness',
    '/flights/search/cobus',
    {
      url: 'POST /api/v1/flights/cobus_form_config.json',
      body: { config: {}, authorizationInfo: { tripType: 'MC', trips: [] } },
    },
  ],
] as const) {
  test.describe(() => {
    test.use({ member });

    test(`a search for which nobody may travel says so: ${member}`, async ({ page, sandbox }) => {
      sandbox.nextAnswer(answer.url, { body: answer.body });
      await page.goto(address);
      await searchFlights(page);
      // Filtered by its text, because the empty form may raise other alerts at the same time.
      await expect(page.getByRole('alert').filter({ hasText: 'Select Passengers' })).toBeVisible();
    });
  });
}

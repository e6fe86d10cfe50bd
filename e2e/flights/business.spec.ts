/*
 * Follows business travel from an authorization, or from an administrator's form, through dates
 * and results to a booking. The sandbox answers with no flights where a test needs the "Update
 * Search" button, and the tests then check which search it leads back to. A second concern is the
 * list of authorizations itself: it must lose an entry after its booking, and must not mistake a
 * failure for an empty list. The address and the browser's history are checked along the way,
 * since the app has to find its way back from both.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { button, calendarDay, onePageShows } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import {
  book,
  fillInAuthorization,
  handedOver,
  noFlights,
  openFlight,
  pickEmployee,
  searchFlights,
  selectFlight,
} from './steps.ts';

test.use({ member: 'onBusiness' });

const list = '/flights/cobus-authorizations';
const asked = 'GET /api/v1/flights/pending_authorizations.json';
/**
 * Matches the whole route, so that a route contained in a longer one is not taken for it.
 */
const authorization = (page: Page, route: string) =>
  page.getByRole('listitem').filter({ has: page.getByText(route, { exact: true }) });

test('two taps lead from an authorization to its flights, and "Update Search" back to the day that was chosen', async ({
  page,
  sandbox,
}) => {
  await page.goto('/flights');
  await page.getByRole('link', { name: 'Cobus Authorizations' }).click();
  await authorization(page, 'BOS - LIS').click();
  // Set before the day is tapped, because that tap already starts the search.
  sandbox.nextAnswer('*/selections/new.json', noFlights);
  await calendarDay(page, 10).click();

  await button(page, 'Update Search').click();
  await expect(page).toHaveURL(/\/flights\/search\/cobus\?.*authorization=bos-lis/);
  await onePageShows(page);
  // The search page must show by itself, without the calendar or another dialog left open over it.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await searchFlights(page);
  await expect(page.getByRole('listitem').first()).toBeVisible();
  // Searching again without touching the form must hand over day 10, which shows that the chosen
  // date survived the way back.
  expect((await handedOver(page)).flightSearch.legs).toMatchObject([{ departure_date: day(10) }]);
});

// The same journey for two kinds of member. Each row gives the starting page, the steps that lead
// to the results, and the search page expected on the way back.
for (const [member, first, openResults, searchPage] of [
  [
    'onBusiness',
    list,
    async (page: Page) => {
      await authorization(page, 'LIS - JFK - LIS').click();
      await button(page, 'Select Dates').click();
    },
    /\/flights\/search\/cobus\?.*authorization=lis-jfk/,
  ],
  [
    'administersBusiness',
    '/flights/cobus-admin',
    async (page: Page) => {
      await pickEmployee(page, '1018');
      await fillInAuthorization(page, 'Bram Okafor', 16, 20);
      await button(page, 'Search').click();
    },
    /\/flights\/cobus-admin\/search/,
  ],
] as const) {
  test.describe(member, () => {
    test.use({ member });

    test('the return flights lead back to the search, and after a reload to its beginning', async ({
      page,
      sandbox,
    }) => {
      // The return flights are asked for three times, after each of the two outbound choices and
      // after the reload, and each time none may come, or the button would be missing.
      sandbox.nextAnswer('*/segments/2/selections/new.json', { ...noFlights, times: 3 });
      const chooseOutbound = async () => {
        await openFlight(page, 'NV1284');
        await selectFlight(page);
        await expect(button(page, 'Update Search')).toBeVisible();
      };
      await page.goto(first);
      await openResults(page);
      await chooseOutbound();
      await button(page, 'Update Search').click();
      await expect(page).toHaveURL(searchPage);
      await onePageShows(page);

      // The anchor keeps "Update Search" from matching, while a label that goes on after "Search"
      // still does.
      await page.getByRole('button', { name: /^Search/ }).click();
      await chooseOutbound();
      // After a reload the way to the search is no longer in the app's memory, so the button leads
      // to the page where the journey began.
      await page.reload();
      await button(page, 'Update Search').click();
      await expect(page).toHaveURL(first);
    });
  });
}

test('an authorization has left the list once it was booked, also for whoever goes back there', async ({
  page,
}) => {
  await page.goto(list);
  await authorization(page, 'BOS - LIS').click();
  await calendarDay(page, 9).click();
  await openFlight(page, 'NV1310');
  await selectFlight(page);
  await book(page);
  await expect(page).toHaveURL(/\/trips\/flights\/itinerary/);

  // Steps back through the history one page at a time: results, search, list. The checkout is not
  // among them, so it cannot be reached again after the booking.
  for (const before of [/\/results/, /\/search/, list]) {
    await page.goBack();
    await expect(page).toHaveURL(before);
  }
  // The list was loaded before the booking, so an entry missing now proves that it was brought up
  // to date on return. The other route shows that the list is not simply blank.
  await expect(authorization(page, 'BOS - LIS')).toHaveCount(0);
  await expect(authorization(page, 'LIS - JFK - LIS')).toBeVisible();
});

test('only an empty answer says that there are none, and a failure takes none away', async ({
  page,
  sandbox,
}) => {
  const none = page.getByText('You have no cobus authorizations');
  sandbox.nextAnswer(asked, { status: 500 });
  await page.goto(list);
  await expect(button(page, 'Try Again')).toBeVisible();
  await expect(none).toHaveCount(0);
  await button(page, 'Try Again').click();
  await authorization(page, 'LIS - JFK - LIS').click();
  await button(page, 'Close').click();

  // The list is asked for again on return. This time the failure has to appear beside the entries
  // already known, instead of replacing them.
  sandbox.nextAnswer(asked, { status: 500 });
  await page.goBack();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(authorization(page, 'LIS - JFK - LIS')).toBeVisible();

  // A successful answer with an empty list is what brings up the message, and it also clears the
  // old entries.
  sandbox.nextAnswer(asked, { body: [] });
  await button(page, 'Try Again').click();
  await expect(none).toBeVisible();
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('the authorizations fit, also with letters twice as large, and go by the keyboard', async ({
    page,
  }) => {
    await page.goto(list);
    const first = page.getByRole('button', { name: 'BOS - LIS' });
    await expect(first).toBeVisible();
    await expectToFit(page);
    // Doubles the root font size, which enlarges whatever is measured in rem, and then checks the
    // layout again.
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
    await first.press('Enter');
    // Takes the first day that can be chosen, as earlier days in the calendar may be disabled.
    await page.getByRole('gridcell').getByRole('button', { disabled: false }).first().press('Enter');
    await expect(page).toHaveURL(/\/flights\/results/);
  });
});

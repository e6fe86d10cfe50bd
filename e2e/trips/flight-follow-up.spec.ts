/*
 * Follows a flight booking beyond its checkout: the invitation of fellow travelers, the report of
 * the purchase, and the hotels near the arrival. `choose` fills in the checkout and stops before
 * the last button, so that a test can read the total or prepare an answer before it calls `book`.
 * Requests, mails and records of the sandbox are what the page is measured against. The last tests
 * use a Russian phone set to Auckland, where a day worked out in local time could differ from the
 * day of the record.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { book, bookedFlights, isBooked, openCheckout, shownTotal } from '../flights/steps.ts';
import { answerAlert, button, textbox, typeCard } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hearPurchases } from './steps.ts';

test.use({ member: 'ordinary' });

const employee = { passengerId: '4001' };
const spouse = { passengerId: '8005' };
const child = { passengerId: '8003' };

/** To the last button of the checkout. */
async function choose(page: Page, ...passengers: { passengerId: string }[]): Promise<void> {
  await openCheckout(page, 'LIS JFK', 'NV1284', 'ticketing', { passengers });
  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
}

test('whoever has flown on the benefits of a member gets an account, unless they are a child', async ({
  page,
  sandbox,
}) => {
  await choose(page, employee, spouse, child);
  await book(page);
  const invitation = (name: string) =>
    page.locator('app-extend-your-benefits li', { hasText: name }).getByRole('button');

  await invitation('Rui Moreau').click();
  await textbox(page, 'Email').fill('rui@home.example');
  // Only the first invitation fails. The address must still stand in its field afterwards, so the
  // second press sends it without any typing.
  sandbox.nextAnswer('POST */rms_travelers', { status: 500 });
  await button(page, 'Give Access').click();
  await answerAlert(page, 'told to refuse');
  await expect(textbox(page, 'Email')).toHaveValue('rui@home.example');
  await button(page, 'Give Access').click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Rui Moreau' })).toContainText('Pending');
  // Two presses but one mail: the refused request has sent none.
  expect(sandbox.outbox.filter(({ to }) => to === 'rui@home.example')).toHaveLength(1);

  await invitation('Theo Moreau').click();
  await textbox(page, 'Email').fill('theo@home.example');
  await button(page, 'Give Access').click();
  await expect(page.getByRole('alert')).toContainText('aged 17 and under');
});

test('an invitation whose answer got lost is not sent twice: its traveler reads "Pending"', async ({
  page,
  sandbox,
}) => {
  await choose(page, spouse);
  await book(page);
  const traveler = page.locator('app-extend-your-benefits li');
  await traveler.getByRole('button').click();
  await textbox(page, 'Email').fill('rui@home.example');
  // The sandbox loses the answer, so the page cannot tell whether the invitation went out. It asks
  // the member to check, and once the dialog is closed the list itself shows "Pending" in place of
  // a second try.
  sandbox.nextAnswer('POST */rms_travelers', { lost: true });
  await button(page, 'Give Access').click();
  await answerAlert(page, 'Please check before you try again', 'Ok');
  await button(page, 'Close').click();
  await expect(traveler).toContainText('Pending');
});

test('a purchase is reported once, with the fare that was paid, also when the app was closed before', async ({
  page,
  sandbox,
}) => {
  const purchases = await hearPurchases(page);
  await choose(page, employee, spouse);
  // The report carries the fare as a bare number, so "$1,234.50" has to become "1234.50" before
  // the two can be compared.
  const fare = (await shownTotal(page)).replace(/[$,]/g, '');
  // The flight's record never arrives on this first visit, so the app gets closed while it is
  // still waiting for it.
  sandbox.nextAnswer('GET */profile/reservations/flights/*', { delay: Infinity });
  await book(page);
  await isBooked(page);
  const asked = () =>
    sandbox.requests.filter(({ path }) => path.startsWith('/profile/reservations/flights/'));
  // The reload must come after the page has asked for the record, or it would not interrupt that
  // wait.
  await expect.poll(() => asked().length).toBe(1);
  // After the reload the airlines, the configuration and the features come five seconds late. The
  // report has to come through all the same.
  for (const path of ['/airlines', '*/ffs_app_config_V2.json', '*/ffs_user_features']) {
    sandbox.nextAnswer(`GET ${path}`, { delay: 5000 });
  }
  await page.reload();
  await expect.poll(() => purchases.length).toBe(1);
  // Looks among the values, so the test does not depend on the key under which the fare is
  // reported.
  expect(Object.values(purchases[0])).toContain(fare);
  await page.reload();
  // The heading shows that the page has come up again after the second reload. Counting before
  // that could miss a repeated report.
  await expect(page.getByRole('heading', { name: 'Need a hotel in New York?' })).toBeVisible();
  expect(purchases).toHaveLength(1);
});

test.describe('on a small phone in Russian, set to Auckland', () => {
  test.use({ ...smallPhoneInRussian, timezoneId: 'Pacific/Auckland' });

  test('hotels near the arrival are for the days of the record, and lead on', async ({ page, sandbox }) => {
    const { flights } = sandbox.world.flights.reservations.all.find(({ pnr }) => pnr === 'KX7Q2M')!;
    // Each flight's day is taken from the arrival of its first leg: `there` for the way out,
    // `back` for the way home.
    const [there, back] = flights.map(({ journey }) => journey[0].arrival.day);
    // The listener has to stand before the page is opened, since the search starts without any
    // click.
    const search = page.waitForRequest(/\/api\/v3\/hotels\.json/);
    await page.goto(bookedFlights('70001'));
    const query = new URL((await search).url()).searchParams;
    expect(query.get('checkin')).toBe(there);
    // Dates without a time are read as UTC, so the time zone of the machine does not matter and
    // the division gives whole days. With `back` at 2027-02-20 and a checkout on 2027-02-22,
    // 172,800,000 / 86,400,000 is 2.
    const nights = (Date.parse(query.get('checkout')!) - Date.parse(back)) / 86_400_000;
    expect(nights).toBe(2);

    const hotels = page.locator('need-a-room-slides');
    await expect(hotels.getByRole('heading', { level: 2 }).first()).toContainText('New York');
    await expectToFit(page);
    const hotel = hotels.getByRole('listitem').first().getByRole('heading');
    const name = await hotel.innerText();
    await hotel.click();
    // The check-in day must travel on into the address of the hotel, and below into that of the
    // full search.
    await expect(page).toHaveURL(new RegExp(`/hotels/details;.*checkin=${there}`));
    await expect(page.getByRole('heading', { name }).last()).toBeVisible();
    await page.goBack();
    await button(page, 'Все отели').click();
    await expect(page).toHaveURL(new RegExp(`/hotels/search;.*checkinIso=${there}`));
    await expect(page.locator('orvo-hotel-results orvo-hotel-card').first()).toBeVisible();
  });

  test('the invitation fits, also where it cannot be sent', async ({ page }) => {
    await page.goto('/trips/flights/itinerary;itineraryId=71013;toolKey=ticketing;fromCheckoutPage=true');
    const theo = page.locator('app-extend-your-benefits li', { hasText: 'Theo' });
    await theo.getByRole('button').click();
    await textbox(page, 'Электронная почта').fill('theo@home.example');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('alert')).toContainText('младше 18 лет');
    await expectToFit(page);
    await page.keyboard.press('Escape');
    // The page is measured again only when the dialog's field is gone, so that this second
    // measurement concerns the itinerary alone.
    await expect(textbox(page, 'Электронная почта')).toHaveCount(0);
    await expectToFit(page);
  });
});

import type { Page } from '@playwright/test';
import type { FlightSearchForm } from '../../src/app/flights/search/flight-search.model.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { searchFor } from '../../sandbox/testing/flight-search.ts';
import { answerAlert, button, calendarDay, checkbox, onePageShows, textbox } from '../steps.ts';
import { expect } from '../test.ts';

export const tripType = (page: Page, name: string) => page.locator('ion-segment-button', { hasText: name });

/** Finds an airport in the dialogue that asks for it. */
export async function pickAirport(page: Page, heading: string, code: string): Promise<void> {
  await expect(page.getByRole('heading', { name: heading })).toBeVisible();
  await page.getByPlaceholder('Search').fill(code);
  await page.getByRole('button', { name: code }).first().click();
  await expect(page.getByRole('heading', { name: heading })).toHaveCount(0);
}

/** From where to where, and on which days from now. Each choice opens the next. */
export async function pickRoute(page: Page, from: string, to: string, ...days: number[]): Promise<void> {
  await button(page, 'From').click();
  await pickAirport(page, 'Flying From', from);
  await pickAirport(page, 'Flying To', to);
  for (const fromNow of days) await calendarDay(page, fromNow).click();
  if (days.length > 1) await button(page, 'Select Dates').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Of the free seats that are looked up. */
export async function pickAirline(page: Page, name: string): Promise<void> {
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name }).click();
  await button(page, 'Ok').click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
}

/** Flights with the free seats that were looked up. */
export const checkedFlights = (page: Page) => page.locator('orvo-check-loads-flights-card');

export const searchFlights = (page: Page) => button(page, 'Search Flights').click();

/** What the results have been told. */
export async function handedOver(page: Page): Promise<{
  toolKey: string;
  goodLoadsFlights: { flight_number: string }[];
  flightSearch: FlightSearchForm;
}> {
  await expect(page).toHaveURL(/\/flights\/results;/);
  const fields = page
    .url()
    .split(';')
    .slice(1)
    .map((field) => field.split('=').map(decodeURIComponent));
  const { toolKey, goodLoadsFlights, flightSearch, ...rest } = Object.fromEntries(fields);
  expect(rest).toEqual({ segmentId: '1', searchId: 'false', showModifyResults: 'false' });
  return { toolKey, goodLoadsFlights: JSON.parse(goodLoadsFlights), flightSearch: JSON.parse(flightSearch) };
}

/** The page that looks for flights on these ways, each so many days from now: `{ 'LIS JFK': 20, 'JFK LIS': 25 }`. */
export function flightsPage(trip: Record<string, number>, toolKey = 'ticketing', wishes = {}): string {
  const search = encodeURIComponent(JSON.stringify(searchFor(trip, wishes)));
  return `/flights/results;toolKey=${toolKey};segmentId=1;searchId=false;showModifyResults=false;flightSearch=${search}`;
}

/** The answer of a search for a day without any. */
export const noFlights = { body: { search: { request: { passengers: [] }, segments: {} } } };

const confirmation = (page: Page) => page.locator('orvo-flight-details ion-footer ion-button');

/** Taps on a flight of the list, and waits for its dialogue. */
export async function openFlight(page: Page, number: string): Promise<void> {
  await onePageShows(page);
  await page.getByRole('listitem').getByRole('button', { name: number }).click();
  await expect(confirmation(page)).toBeVisible();
}

/** Takes the seat that is chosen in that dialogue. */
export const selectFlight = (page: Page) => confirmation(page).click();

/** Names the employee whom an administrator sends on company business. */
export async function pickEmployee(page: Page, number: string): Promise<void> {
  await page.getByLabel('Employee Number').fill(number);
  await button(page, 'Select').click();
}

/** From Lisbon to New York and, with a second day, back: that employee alone, in the seats that the company suggests. */
export async function fillInAuthorization(page: Page, name: string, ...days: number[]): Promise<void> {
  if (days.length > 1) await tripType(page, 'Round Trip').click();
  await pickRoute(page, 'LIS', 'JFK', ...days);
  await checkbox(page, name).click();
  await button(page, 'Boarding Priority').click();
  await button(page, 'Select').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Who is not the ordinary member searches for themselves: `openCheckout(…, 'ticketing', flying(sandbox, 'partner'))`. */
export const flying = ({ world }: Sandbox, member: keyof Sandbox['members']) => ({
  passengerId: String(world.account.members.sample[member].record.account.id),
});

/** The airline has nothing left to ask of them. */
export const makeKnown = ({ world }: Sandbox, member: keyof Sandbox['members']) =>
  Object.assign(world.account.members.sample[member].record.account, {
    gender: 'F',
    birthDate: '1990-02-03',
  });

/** From a search to the checkout of one flight. */
export async function openCheckout(
  page: Page,
  route: string,
  flight: string,
  ...[tool, wishes]: [tool?: string, wishes?: object]
): Promise<void> {
  await page.goto(flightsPage({ [route]: 20 }, tool, wishes));
  await openFlight(page, flight);
  await selectFlight(page);
  await expect(page).toHaveURL(/\/searches\/\w{32}\/book/);
  await onePageShows(page);
}

export const fareTotal = (page: Page) => page.locator('flight-checkout .sum b');

/** It is empty until the fares are there. */
export async function shownTotal(page: Page): Promise<string> {
  await expect(fareTotal(page)).toContainText('$');
  return (await fareTotal(page).innerText()).trim();
}

/** Presses the last button of the checkout, once nothing is missing. */
export const book = (page: Page) => button(page, 'Complete Booking').click();

/** The same, and what the app sends. */
export async function sentBooking(page: Page) {
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().endsWith('/book.json'),
  );
  await book(page);
  return (await sent).postDataJSON();
}

export const isBooked = (page: Page) =>
  expect(page.getByRole('heading', { name: 'Booking complete' })).toBeVisible();

/** Where the wheels of a date stand by themselves, but for some of them. */
export async function pickDate(page: Page, name: string, ...parts: string[]): Promise<void> {
  await page.getByRole('combobox', { name, exact: true }).last().click();
  for (const part of [...parts, 'Done']) await button(page, part).click();
  await expect(button(page, 'Done')).toHaveCount(0);
}

/** All that the passenger details ask of the one passenger who shows a passport. */
export async function fillPassport(page: Page, firstName: string): Promise<void> {
  const passenger = page.getByRole('group', { name: firstName });
  // One passenger is drawn after the other.
  await expect(passenger).toBeVisible();
  await pickDate(page, 'Date of birth');
  await passenger.getByRole('radio', { name: 'Female' }).click();
  await passenger.getByLabel('Country of Birth').selectOption('Portugal');
  await pickDate(page, 'Issuance Date');
  await textbox(page, 'Passport Number').fill('P-1234567');
  await pickDate(page, 'Expiration Date', String(new Date().getFullYear() + 2));
  await passenger.getByLabel('Passport Nationality').selectOption('Portugal');
  await passenger.getByLabel('Country of Issuance').selectOption('Portugal');
}

/** The page of booked flights. */
export const bookedFlights = (id: string, toolKey = 'ticketing') =>
  `/trips/flights/itinerary;itineraryId=${id};toolKey=${toolKey}`;

/** Begins to change the sample ticket. */
export async function beginChange(page: Page): Promise<void> {
  await page.goto(bookedFlights('70001'));
  await page.locator('ticket-changes ion-button').first().click();
  await answerAlert(page, '');
}

/** The flights that a changed ticket will have. */
export const cart = (page: Page) => page.locator('.ion-page:not(.ion-page-hidden) > flight-modify');

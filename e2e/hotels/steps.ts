import { expect, type Page } from '@playwright/test';
import { placesOf } from '../../sandbox/core/places.ts';
import { hotelCalled } from '../../sandbox/hotels/catalogue.ts';
import { idsOf } from '../../sandbox/hotels/ids.ts';
import { roomsOf } from '../../sandbox/hotels/rooms/rooms.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { address, drag, textbox, type Fields } from '../steps.ts';

/** The address of the hotel results with these parameters. */
export const hotelResults = (fields: Fields) => address('/hotels/search', fields);

/** The address of the hotels in a sample place, from a Monday to a Friday unless told otherwise. */
export function hotelsIn(city: string, fields: Fields = {}): string {
  const [{ latitude, longitude }] = placesOf(city);
  const stay = { checkinIso: '2099-06-08', checkoutIso: '2099-06-12' };
  return hotelResults({ destination: city, latitude, longitude, ...stay, ...fields });
}

const stay = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: 1, 'guests[]': 2 };

/** The address of a sample hotel's page, for two guests from a Monday to a Friday unless told otherwise. */
export function hotelPage(name: string, fields: Fields = {}): string {
  const { id, displayable_id } = idsOf(hotelCalled(name));
  return address('/hotels/details', { id, hotel_service_id: displayable_id, ...stay, ...fields });
}

/** The same for the checkout of one of its rooms: the first, unless told otherwise. */
export function hotelCheckout(name: string, fields: Fields = {}, room = 1): string {
  const hotel = hotelCalled(name);
  const { id, displayable_id } = idsOf(hotel);
  const { room_id: roomId } = roomsOf(hotel, { ...stay, guests: ['2'] }, 'USD')[room - 1];
  return address('/hotels/checkout', { id, hotel_service_id: displayable_id, roomId, ...stay, ...fields });
}

/** Where a booking ends. */
export const reservation = (page: Page) => page.getByRole('heading', { name: 'Hotel Confirmation' });

/** Finds a place in the dialogue with which a search begins. The next one asks for the days. */
export async function pickPlace(page: Page, name: string): Promise<void> {
  const search = page.getByPlaceholder('Search');
  await search.fill(name);
  await page.getByRole('button', { name }).first().click();
  await expect(search).toHaveCount(0);
}

/** The app's requests for hotels, by stream or by page. */
export const hotelSearches = (sandbox: Sandbox) =>
  sandbox.requests.filter(({ path }) => path.endsWith('/hotels.json'));

/** Books what the checkout shows, once nothing is missing. */
export async function slideToBook(page: Page): Promise<void> {
  const slide = page.getByRole('slider', { name: 'Slide to book' });
  await slide.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await slide.boundingBox())!;
  const middle = y + height / 2;
  await drag(page, { x: x + 30, y: middle }, { x: x + width - 20, y: middle });
}

/** Fills the form in which somebody gets travel protection. */
export async function addTraveler(page: Page, firstName: string): Promise<void> {
  await textbox(page, 'First Name').fill(firstName);
  await textbox(page, 'Last Name').fill('Moreau');
  await page.getByRole('combobox', { name: 'Date of birth' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  // It gives the focus back to its field.
  await expect(page.getByRole('button', { name: 'Done' })).toHaveCount(0);
  await textbox(page, 'Email').fill('ines@post.example');
  await page.getByRole('button', { name: 'Add Traveler' }).click();
  await expect(page.locator('orvo-traveler-form')).toHaveCount(0);
}

/** Buys it for the first. */
export async function insure(page: Page, firstName: string): Promise<void> {
  await page.getByRole('checkbox', { name: 'Add travel protection' }).click();
  await addTraveler(page, firstName);
}

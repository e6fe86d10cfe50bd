import { placesOf } from '../sandbox/core/places.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';

type Fields = Record<string, string | number>;

/** The address of the hotel results with these parameters. */
export const hotelResults = (fields: Fields) =>
  ['/hotels/search', ...Object.entries(fields).map((field) => field.map(encodeURIComponent).join('='))].join(
    ';',
  );

/** The address of the hotels in a sample place, from a Monday to a Friday unless told otherwise. */
export function hotelsIn(city: string, fields: Fields = {}): string {
  const [{ latitude, longitude }] = placesOf(city);
  const stay = { checkinIso: '2099-06-08', checkoutIso: '2099-06-12' };
  return hotelResults({ destination: city, latitude, longitude, ...stay, ...fields });
}

/** The app's requests for hotels, by stream or by page. */
export const hotelSearches = (sandbox: Sandbox) =>
  sandbox.requests.filter(({ path }) => path.endsWith('/hotels.json'));

import { Params } from '@angular/router';
import { addDays, dayFromToday, nightsBetween, readDay } from '@app/core/dates/day';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';

/** A search as the parameters of a link ask for it. */
export interface LinkedSearch {
  fields: Partial<HotelSearch>;
  /** Its days had passed, so that they were moved. */
  isMoved: boolean;
}

/** Up to eight rooms of up to 16 guests: see `parseGuestsParam`. */
const GUESTS = /^[1-9]\d?(,\d{1,2}){0,15}(\|[1-9]\d?(,\d{1,2}){0,15}){0,7}$/;

/** What makes no sense in a link counts as missing. Of a field that it repeats the first value counts. */
export function readLink(link: Params): LinkedSearch {
  const params: Record<string, string | undefined> = Object.fromEntries(
    Object.entries(link).map(([name, value]) => [name, [value].flat()[0]]),
  );
  const valid = (name: string, pattern: RegExp) => params[name]?.match(pattern)?.[0];
  const number = (name: string, lowest: number, highest = Infinity) => {
    const value = parseFloat(params[name] ?? '');
    return value >= lowest && value <= highest ? String(value) : undefined;
  };
  const list = (name: string) => params[name]?.split(',').filter((value) => value) ?? [];
  const ids = (name: string) =>
    list(name)
      .map(Number)
      .filter((id) => id > 0);

  const latitude = number('latitude', -90, 90);
  const longitude = number('longitude', -180, 180);
  const { isMoved, ...days } = readDays(params);

  const fields: Partial<HotelSearch> = {
    // First of all: it sets the three that follow.
    sortBy: params['sortBy'],
    sortCriteria: params['sortCriteria'],
    sortOrder: params['sortOrder'],
    sortValue: params['sortValue'],
    destination: params['destination'],
    ...(latitude && longitude && { latitude, longitude }),
    radius: number('radius', 0.1),
    locationCountryCode: params['locationCountryCode'],
    locationType: params['locationType'],
    ...days,
    rooms: valid('rooms', /^[1-8]$/),
    'guests[]': params['guests[]']?.replace(/[[\]]/g, '').match(GUESTS)?.[0],
    currency: valid('currency', /^[A-Z]{3}$/),
    businessTrip: params['businessTrip'] === 'true',
    keyword: params['keyword'],
    priceRange: {
      lower: number('priceRangeLower', 0.01) ?? '',
      upper: number('priceRangeUpper', 0.01) ?? '',
    },
    starRatings: valid('starRatings', /^[1-5]$/),
    reviewRating: valid('reviewRatings', /^([1-9]|10)$/),
    accommodationTypes: [params['propertyTypes'], params['accommodationTypes']].includes('1') ? ['1'] : [],
    adultsOnly: params['adultsOnly'] === 'true',
    amenities: list('amenities'),
    specials: list('specials'),
    neighborhoods: ids('neighborhoods'),
    airports: ids('airports'),
    page: Number(valid('page', /^[1-9]\d{0,3}$/) ?? 1),
    perPage: valid('perPage', /^[1-9]\d{0,3}$/),
  };
  const isGiven = ([, value]: [string, unknown]) => value !== undefined;
  return { fields: Object.fromEntries(Object.entries(fields).filter(isGiven)), isMoved };
}

/** Without any day there are no nights either, and so no hotels. */
function readDays(params: Params) {
  const checkin = readDay(params['checkinIso']) ?? readDay(params['checkin']);
  const checkout = readDay(params['checkoutIso']) ?? readDay(params['checkout']);
  const from = checkin ?? dayFromToday();
  const nights = checkin || checkout ? Math.max(nightsBetween(from, checkout ?? from), 1) : 0;
  // Yesterday is still today somewhere.
  const isMoved = from < dayFromToday(-1);
  const checkinIso = isMoved ? dayFromToday(3) : from;
  return { checkinIso, checkoutIso: addDays(checkinIso, nights), isMoved };
}

/*
 * Reads the loose parameters of a link into fields with which a HotelSearch can be updated.
 * readLink lets linkedFields prepare the parameters, and readDays settles the stay and tells
 * whether it was moved. Numbers and patterns that do not fit become undefined, and such fields are
 * taken out at the end, so that an update leaves them alone. Plain texts such as the destination
 * pass as they are.
 */
import { Params } from '@angular/router';
import { dayFromToday, readDay } from '@app/core/dates/day';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import {
  comingStay,
  linkedCurrency,
  linkedFields,
  linkedGuests,
  linkedRooms,
} from '@app/hotels/search/linked-stay';

/** A search as the parameters of a link ask for it. */
export interface LinkedSearch {
  /**
   * The lists, the price range, the two booleans and the page are there even if the link lacks
   * them, so they overwrite what a search had.
   */
  fields: Partial<HotelSearch>;
  /** Its days had passed, so that they were moved. */
  isMoved: boolean;
}

/** What makes no sense in a link counts as missing. */
export function readLink(link: Params): LinkedSearch {
  const params = linkedFields(link);
  const valid = (name: string, pattern: RegExp) => params[name]?.match(pattern)?.[0];
  const number = (name: string, lowest: number, highest = Infinity) => {
    // Text without a number gives NaN, which fails both comparisons. Of "12km" the 12 is taken.
    const value = parseFloat(params[name] ?? '');
    return value >= lowest && value <= highest ? String(value) : undefined;
  };
  const list = (name: string) => params[name]?.split(',').filter((value) => value) ?? [];
  // "12,x,-3" gives [12]: NaN is not above 0 either.
  const ids = (name: string) =>
    list(name)
      .map(Number)
      .filter((id) => id > 0);

  // Both stay strings: "0" is truthy, so the equator is not lost where the two are tested
  // together.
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
    rooms: linkedRooms(params['rooms']),
    'guests[]': linkedGuests(params['guests[]']),
    currency: linkedCurrency(params['currency']),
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
  // Only undefined goes; false and empty strings are answers too. The order of the entries
  // survives, which sortBy relies on.
  const isGiven = ([, value]: [string, unknown]) => value !== undefined;
  return { fields: Object.fromEntries(Object.entries(fields).filter(isGiven)), isMoved };
}

/** Without any day there are no nights either, and so no hotels. */
function readDays(params: Params) {
  const today = dayFromToday();
  // The exact day wins, and the other is tried when it yields none.
  const checkin = readDay(params['checkinIso']) ?? readDay(params['checkin']);
  const checkout = readDay(params['checkoutIso']) ?? readDay(params['checkout']);
  if (!checkin && !checkout) return { checkinIso: today, checkoutIso: today, isMoved: false };
  // A checkout alone makes the stay begin today.
  return comingStay(checkin ?? today, checkout);
}

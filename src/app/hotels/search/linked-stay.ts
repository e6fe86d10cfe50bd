import { Params } from '@angular/router';
import { addDays, dayFromToday, nightsBetween, StayDays } from '@app/core/dates/day';
import { plainGuestsParam } from './guests-param.model';

/** Up to eight rooms of up to 16 guests: see `parseGuestsParam`. */
const GUESTS = /^[1-9]\d?(,\d{1,2}){0,15}(\|[1-9]\d?(,\d{1,2}){0,15}){0,7}$/;

/** What a link says. Of a field that it repeats the first value counts, and "null" stands for something missing. */
export function linkedFields(link: Params): Record<string, string | undefined> {
  const fields = Object.entries(link).map(([name, value]) => [name, [value].flat()[0]]);
  return Object.fromEntries(fields.filter(([, value]) => ![undefined, null, 'null'].includes(value)));
}

/** Nothing if they make no sense, as with the other fields. */
export const linkedGuests = (text?: string) => plainGuestsParam(text).match(GUESTS)?.[0];

export const linkedRooms = (text = '') => text.match(/^[1-8]$/)?.[0];

export const linkedCurrency = (text = '') => text.match(/^[A-Z]{3}$/)?.[0];

/** One night at least. A stay that has passed is offered anew in three days. */
export function comingStay(from: string, to = from): StayDays & { isMoved: boolean } {
  const nights = Math.max(nightsBetween(from, to), 1);
  // Yesterday is still today somewhere.
  const isMoved = from < dayFromToday(-1);
  const checkinIso = isMoved ? dayFromToday(3) : from;
  return { checkinIso, checkoutIso: addDays(checkinIso, nights), isMoved };
}

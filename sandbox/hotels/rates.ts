import dayjs from 'dayjs';
import { fromDollars } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import { matching } from '../server/fields.ts';
import type { Hotel } from './hotel.ts';

/** Who sleeps when in a hotel. */
export interface Stay {
  /** "YYYY-MM-DD" */
  checkin: string;
  checkout: string;
  /** One text a room: the number of adults, then the age of each child. "2,5" */
  guests: readonly string[];
}

/** Of one room. */
export const guestsOfRoom = matching(/^[1-9]\d*(,\d+)*$/);

export const nightsOf = ({ checkin, checkout }: Stay) =>
  Math.round(dayjs(checkout).diff(checkin, 'day', true));

/** How many nights begin on a Friday or Saturday. */
function weekendNights(stay: Stay): number {
  const first = dayjs(stay.checkin).day();
  const weekdays = Array.from({ length: nightsOf(stay) }, (_, night) => (first + night) % 7);
  return weekdays.filter((weekday) => weekday === 5 || weekday === 6).length;
}

/** In nights. */
const LONGEST_STAY = 30;

/** Elsewhere it may still be yesterday. */
export function isBookable(stay: Stay): boolean {
  const nights = nightsOf(stay);
  return nights > 0 && nights <= LONGEST_STAY && stay.checkin >= day(-1);
}

export const isFull = ({ fullAtWeekends }: Hotel, stay: Stay) => !!fullAtWeekends && weekendNights(stay) > 0;

export const hasRooms = (hotel: Hotel, stay: Stay) =>
  isBookable(stay) && !hotel.soldOut && !isFull(hotel, stay);

/** A third adult and each further one pays a fifth more. All rooms of a stay are alike, so the fullest decides. */
function fullness({ guests }: Stay): number {
  const adults = Math.max(2, ...guests.map((room) => parseInt(room)));
  return 1 + 0.2 * (adults - 2);
}

export const toTheCent = (amount: number) => Math.round(100 * amount) / 100;

/**
 * What a stay costs, taxes included. All its nights cost the same, so that amounts add up to the cent: a night times
 * nights and rooms is the total, and with the fees it is the total cost.
 */
export function priceOf(hotel: Hotel, stay: Stay, currency = 'USD') {
  const nights = nightsOf(stay);
  const factor = fullness(stay) * (1 + (weekendNights(stay) / nights) * (hotel.weekendExtra ?? 0));
  const wholeStay = (rate: number) => toTheCent(rate * nights * stay.guests.length);
  const price = (dollars: number) => {
    const rate = fromDollars(dollars * factor, currency);
    return { rate, total: wholeStay(rate) };
  };
  const { rate, total } = price(hotel.dollars);
  const publicRate = price(hotel.publicDollars).rate;
  const fees = wholeStay(fromDollars(hotel.feeDollars ?? 0, currency));
  return {
    rate,
    publicRate,
    discount: toTheCent(publicRate - rate),
    total,
    fees,
    totalCost: toTheCent(total + fees),
    competitors: Object.entries(hotel.competitors).map(([service, dollars]) => ({
      service,
      ...price(dollars),
    })),
  };
}

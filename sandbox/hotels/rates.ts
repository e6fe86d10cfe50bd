import dayjs from 'dayjs';
import { fromDollars } from '../core/currencies.ts';
import type { Hotel } from './hotel.ts';

/** Who sleeps when in a hotel, and what they pay with. */
export interface Stay {
  /** "YYYY-MM-DD" */
  checkin: string;
  checkout: string;
  /** One text a room: the number of adults, then the age of each child. "2,5" */
  guests: readonly string[];
  currency: string;
}

/** The weekdays of the nights, 0 for a Sunday. */
function weekdays({ checkin, checkout }: Stay): number[] {
  const first = dayjs(checkin);
  const nights = Math.max(0, dayjs(checkout).diff(first, 'day')) || 0;
  return Array.from({ length: nights }, (_, night) => first.add(night, 'day').day());
}

export const nightsOf = (stay: Stay) => weekdays(stay).length;

const isWeekend = (weekday: number) => weekday === 5 || weekday === 6;
export const touchesWeekend = (stay: Stay) => weekdays(stay).some(isWeekend);

/** A third adult and each further one pays a fifth more. All rooms of a stay are alike, so the fullest decides. */
function fullness({ guests }: Stay): number {
  const adults = Math.max(2, ...guests.map((room) => parseInt(room) || 0));
  return 1 + 0.2 * (adults - 2);
}

const toTheCent = (amount: number) => Math.round(100 * amount) / 100;

/**
 * What a stay costs, taxes included, in its currency. All its nights cost the same, so that amounts add up to the cent:
 * a night times nights and rooms is the total, and with the fees it is the total cost.
 */
export function priceOf(hotel: Hotel, stay: Stay) {
  const days = weekdays(stay);
  const weekends = days.filter(isWeekend).length / days.length;
  const factor = fullness(stay) * (1 + weekends * (hotel.weekendExtra ?? 0));
  const price = (dollars: number) => {
    const rate = fromDollars(dollars * factor, stay.currency);
    return { rate, total: toTheCent(rate * days.length * stay.guests.length) };
  };
  const { rate, total } = price(hotel.dollars);
  const publicRate = price(hotel.publicDollars).rate;
  const fees = toTheCent(
    fromDollars(hotel.feeDollars ?? 0, stay.currency) * days.length * stay.guests.length,
  );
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

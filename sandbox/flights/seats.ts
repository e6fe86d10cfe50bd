import { chance } from '../core/chance.ts';
import { day, daysBetween } from '../core/days.ts';
import type { Cabin } from './aircraft.ts';
import type { Flight } from './flight.ts';
import { loadKeyOf } from './load-key.ts';
import type { Ticket } from './reservations/tickets.ts';

/**
 * More and more are sold until the day of the departure. Each flight has its own demand; some are sold more often than
 * they have seats.
 */
function soldBy(today: string, flight: Flight, cabin: Cabin): number {
  const daysLeft = Math.max(0, daysBetween(today, flight.departure.day));
  const demand = 0.7 + 0.45 * chance(loadKeyOf(flight, cabin));
  return Math.round((flight.aircraft.seats[cabin] * demand) / (1 + daysLeft / 120));
}

/** The free seats of all flights. */
export class Seats {
  /** By load key, what was taken since the start. */
  private readonly taken = new Map<string, number>();

  /** Less than none where too many were sold. */
  free(flight: Flight, cabin: Cabin): number {
    const free = flight.free?.[cabin] ?? flight.aircraft.seats[cabin] - soldBy(day(0), flight, cabin);
    return free - (this.taken.get(loadKeyOf(flight, cabin)) ?? 0);
  }

  /** Of a hundred seats. */
  percentFree(flight: Flight, cabin: Cabin): number {
    return Math.max(0, Math.round((100 * this.free(flight, cabin)) / flight.aircraft.seats[cabin]));
  }

  /** Fewer than none give some back. */
  take(flight: Flight, cabin: Cabin, count: number): void {
    const key = loadKeyOf(flight, cabin);
    this.taken.set(key, (this.taken.get(key) ?? 0) + count);
  }

  /** One for each ticket, or one back. */
  takeFor(tickets: readonly Ticket[], count: 1 | -1 = 1): void {
    for (const { flight, choice } of tickets) this.take(flight, choice.cabin, count);
  }
}

import type { FlightSearch } from '../results/flight-search.ts';
import { refusalOf } from './refuse.ts';

/** What can go wrong beside a refusal, in words for people. */
export const outcomes = {
  lost: 'booked, but the connection breaks',
  gateway: 'booked, but a gateway gives up before the answer',
  empty: 'booked, but the answer holds nothing',
  expired: 'the search has run out',
};
export type Outcome = keyof typeof outcomes;

const isOutcome = (name: string): name is Outcome => Object.hasOwn(outcomes, name);

/**
 * An address at `outcome.example` for the copy of the mail chooses what becomes of a booking: each try has the next of
 * the names before the "@", as in "CCExp.lost". Every other name is the code of a refusal.
 */
export class Outcomes {
  private readonly tries = new Map<string, number>();

  next(search: FlightSearch, copyTo: string): Outcome | undefined {
    const [names, host] = copyTo.split('@');
    if (host !== 'outcome.example') return undefined;
    const key = search.id + names;
    const tries = this.tries.get(key) ?? 0;
    this.tries.set(key, tries + 1);
    const name = names.split('.').at(tries);
    if (!name) return undefined;
    if (isOutcome(name)) return name;
    throw refusalOf(name);
  }
}

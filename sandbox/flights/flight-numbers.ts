import { carriers } from './carriers.ts';

/** Airlines that fly. New ones go to the end: the numbers of the flights follow this order. */
export const flying: readonly string[] = [...carriers, ...'su dp y4 39 7h g4 aa 45 28 5y fx'.split(' ')].map(
  (code) => code.toUpperCase(),
);

/** On one way, by one airline. */
export const MOST_A_DAY = 3;

/** Smaller numbers belong to the known flights. */
const LEAST = 2000;
const COUNT = 7919;
const BETWEEN_AIRLINES = 331;

const startOf = (airline: string) => BETWEEN_AIRLINES * flying.indexOf(airline);

/**
 * Tells where a flight goes from the airport that it leaves: `link` is the place of its destination among all, `turn`
 * counts the airline's flights of the day. No two flights of a way share a number, whatever their airlines.
 */
export const numberOf = (airline: string, link: number, turn: number): string =>
  String(LEAST + ((startOf(airline) + MOST_A_DAY * link + turn) % COUNT));

/** The `link` of a number. */
export const linkOf = (airline: string, number: string): number =>
  Math.floor(((Number(number) - LEAST - startOf(airline) + COUNT) % COUNT) / MOST_A_DAY);

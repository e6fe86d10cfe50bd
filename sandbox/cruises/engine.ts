/*
 * Works out which cruise options remain after each choice, and puts choices into words. Every call
 * lists the sailings of the coming months afresh from the fleet, then goes through the choices in
 * a fixed order, each one shrinking what the next can offer. Options and sailings must use the
 * same values, or nothing matches.
 */
import dayjs from 'dayjs';
import { fleet, lengthOf, lengths, ofFleet, sailsIn } from './fleet.ts';

interface Option {
  value: number | string;
  name: string;
}

/** What can be chosen, by its name in queries, each narrowing those after it. */
const choices = {
  did: { list: 'zones', label: 'Region', all: 'All Regions' },
  mon: { list: 'months', label: 'Sail Date', all: 'All' },
  vid: { list: 'vendors', label: 'Cruise Line', all: 'All' },
  pid: { list: 'ports', label: 'Port', all: 'All' },
  len: { list: 'days', label: 'Duration', all: 'All' },
};
type Key = keyof typeof choices;
export type Chosen = Partial<Record<Key, string>>;
/**
 * Keeps the order in which the choices are written, and the narrowing depends on it.
 */
const keys = Object.keys(choices) as Key[];

const regions = ofFleet(({ region }) => region);
const lines = ofFleet(({ line }) => line);
const ports = ofFleet(({ ports: [port = ''] }) => port);
/**
 * Numbers start at 1, and the sailings add 1 to the index to match: the first region is 1 in both.
 */
const numbered = (names: string[]) => names.map((name, index) => ({ value: index + 1, name }));

/**
 * Starts with the current month and is counted anew on each call, so the window moves on with the
 * clock.
 */
const months = () =>
  Array.from({ length: 18 }, (_, index) => dayjs().startOf('month').add(index, 'month')).map((first) => ({
    value: first.format('M/D/YYYY'),
    name: first.format('MMMM YYYY'),
    number: first.month() + 1,
  }));

/**
 * "15-99" reads "15 or More Nights"; other lengths keep their range.
 */
const options = (): Record<Key, Option[]> => ({
  did: numbered(regions),
  mon: months(),
  vid: numbered(lines),
  pid: numbered(ports),
  len: lengths.map((value) => ({ value, name: `${value.replace('-99', ' or More')} Nights` })),
});

/**
 * One entry for each month, ship and length, not for each date: that is enough to tell what goes
 * together.
 */
const sailings = (): Record<Key, Option['value']>[] =>
  months().flatMap(({ value: mon, number }) =>
    fleet
      .filter((ship) => sailsIn(ship, number))
      .flatMap(({ region, line, ports: [port = ''], nights }) =>
        nights.map((count) => ({
          did: regions.indexOf(region) + 1,
          mon,
          vid: lines.indexOf(line) + 1,
          pid: ports.indexOf(port) + 1,
          len: lengthOf(count),
        })),
      ),
  );

/** All options with their states: 1 is not available, 2 is chosen. Lengths that nobody sails are left out. */
export function criteriaFor(chosen: Chosen) {
  const all = options();
  let left = sailings();
  const lists = keys.map((key) => {
    // Taken before this list's own choice applies, so the other values of the list stay open to a
    // change of mind.
    const found = new Set(left.map((sailing) => sailing[key]));
    const choice = chosen[key];
    // Queries bring text while some values are numbers, hence the comparison as strings.
    if (choice) left = left.filter((sailing) => String(sailing[key]) === choice);
    const rows = all[key].map(({ value, name }) => {
      // Unavailable comes before chosen: a choice that earlier ones rule out gets 1, not 2.
      const state = !found.has(value) ? 1 : String(value) === choice ? 2 : 0;
      return [value, state, name.replaceAll('&', '&amp;')] as const;
    });
    return [choices[key].list, key === 'len' ? rows.filter(([, state]) => state !== 1) : rows];
  });
  return Object.fromEntries(lists) as Record<string, [Option['value'], number, string][]>;
}

/** What was chosen, in the words of the app's form. */
export function inWords(chosen: Chosen): [label: string, choice: string][] {
  const all = options();
  return keys.map((key) => {
    const { label, all: everything } = choices[key];
    const choice = chosen[key];
    // The form sends -1 for no choice, which means the same as leaving it out.
    if (!choice || choice === '-1') return [label, everything];
    // A value that is not on offer, such as a month outside the window, is shown as it came.
    return [label, all[key].find(({ value }) => String(value) === choice)?.name ?? `${choice} (unknown)`];
  });
}

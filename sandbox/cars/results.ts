import { bookable } from '../core/currencies.ts';
import { digits, fields, matching, oneOf, text } from '../server/fields.ts';
import type { Car } from './fleet.ts';
import { offersFor } from './offer.ts';
import { readRental } from './rental.ts';
import { equipmentOf, transmissionOf } from './vehicles.ts';

/** What a car has of each group that filters, by the name of its options in `meta`. */
const groups: Record<string, { key: string; of: (car: Car) => string[] }> = {
  class_size: { key: 'size[]', of: ({ size }) => [size] },
  vendors: { key: 'vendors[]', of: ({ vendor }) => [vendor.name] },
  passengers: { key: 'passengers[]', of: ({ passengers }) => [String(passengers)] },
  doors: { key: 'doors[]', of: ({ doors }) => [String(doors)] },
  equipment: { key: 'equipment[]', of: equipmentOf },
  transmissions: { key: 'transmissions[]', of: (car) => [transmissionOf(car)] },
};

/** "Air conditioning" as "air_conditioning", by which nobody asks. */
const keyOf = (label: string) => label.toLowerCase().replace(/\W+/g, '_');

const optionsOf = (cars: readonly Car[]) =>
  Object.fromEntries(
    Object.entries(groups).map(([name, { of }]) => [
      name,
      Object.fromEntries(cars.flatMap(of).map((label) => [keyOf(label), label])),
    ]),
  );

/** A car has one of the chosen options in each group, but all of the equipment. */
const passes = (query: Record<string, string | string[] | undefined>) => {
  const chosen = Object.entries(groups).map(([name, { key, of }]) => {
    const labels = [query[key] ?? []].flat();
    return { of, labels, needsAll: name === 'equipment' };
  });
  return (car: Car) =>
    chosen.every(({ of, labels, needsAll }) => {
      const has = (label: string) => of(car).includes(label);
      return !labels.length || (needsAll ? labels.every(has) : labels.some(has));
    });
};

/** One page of the cars that a query finds, and the options of its whole search. */
export function findCars(given: unknown) {
  const query = fields(given, {
    country: matching(/^([A-Z]{2})?$/),
    sort: oneOf('price'),
    currency_code: text,
    page_number: digits,
    page_size: digits,
  });
  const [page, size] = [Number(query.page_number), Number(query.page_size)];
  const all = offersFor(readRental(given));
  const isWanted = passes(given as Record<string, string | string[]>);
  const found = all.filter(({ car }) => isWanted(car));
  const currency = bookable(query.currency_code);
  return {
    currency,
    offers: found.slice(size * (page - 1), size * page),
    meta: {
      currency_code: currency,
      total_pages: Math.ceil(found.length / size),
      ...optionsOf(all.map(({ car }) => car)),
    },
  };
}

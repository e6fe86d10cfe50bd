/*
 * Words the rental conditions of a car from its vendor and its distance limit. `conditionsOf`
 * turns away a car whose conditions are refused before anything is built, then makes the sections
 * and returns them as they are or joined to one HTML text, so both forms say the same.
 */
import { refused } from '../server/refusal.ts';
import type { Car } from './fleet.ts';

interface Section {
  title: string;
  /** HTML. */
  content: string[];
}

/**
 * Titles and contents are HTML already, hence the `&amp;`; `asText` inserts them as they stand, so
 * a new text must be escaped here.
 */
const sectionsOf = ({ vendor, hasLimitedDistance }: Car): Section[] => [
  {
    title: 'Driver',
    content: [
      'The main driver has held a licence for at least <b>one year</b> and shows it at the counter, with a passport.',
      'Drivers below 25 pay a surcharge, which is part of the price.',
    ],
  },
  {
    title: 'Payment',
    content: [
      vendor.needsCard
        ? `${vendor.name} charges your card as you book.`
        : `You pay ${vendor.name} as you fetch the car.`,
      'A deposit of <b>$300</b> is blocked on a credit card until the car is back.',
    ],
  },
  {
    title: 'Fuel &amp; distance',
    content: [
      'The tank is full, and comes back full.',
      hasLimitedDistance
        ? '150 miles a day are included, each further one costs <b>$0.25</b>.'
        : 'Drive as far as you like.',
    ],
  },
];

const asText = (sections: readonly Section[]) =>
  sections
    .map(({ title, content }) => `<h2>${title}</h2>${content.map((text) => `<p>${text}</p>`).join('')}`)
    .join('');

/** In one of the two forms of the API. */
export function conditionsOf(car: Car): Section[] | string {
  if (car.conditions === 'refused') {
    throw refused(
      'NoConditions',
      `${car.vendor.name} has not sent its conditions. Please ask at the counter.`,
    );
  }
  const sections = sectionsOf(car);
  // A car without `conditions` gets sections too.
  return car.conditions === 'text' ? asText(sections) : sections;
}

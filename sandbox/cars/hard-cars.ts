/*
 * Makes six Denver cars for the cases that ordinary cars don't show, which `carsAt` puts before
 * its others. Only a type comes from fleet.ts, which itself imports `hardCars`, so no import cycle
 * exists at run time.
 */
import type { Car } from './fleet.ts';
import { vehicles } from './vehicles.ts';
import { vendors } from './vendors.ts';

interface HardCar extends Pick<Car, 'makeModel' | 'picture' | 'goneOnce' | 'conditions'> {
  about: string;
}

/**
 * The position picks vendor and price: the first is from NATIONAL at 20 dollars, the sixth from
 * DOLLAR at 25. `picture: undefined` must be written out, or the picture of `vehicles[1]` would
 * remain.
 */
const unlikeOthers: readonly HardCar[] = [
  { makeModel: 'Sorrel Mirage', about: 'gone when it is opened', goneOnce: 'opened' },
  { makeModel: 'Calder Comet', about: 'gone when it is booked', goneOnce: 'booked' },
  { makeModel: 'Ormond Incognito', about: 'without a picture', picture: undefined },
  { makeModel: 'Tamar Scroll', about: 'its conditions are one text', conditions: 'text' },
  { makeModel: 'Avonlea Chapter', about: 'its conditions come in sections' },
  { makeModel: 'Ormond Sphinx', about: 'its conditions are refused', conditions: 'refused' },
];

/** In Denver, so that they are in nobody's way, and the cheapest there. */
export const hardCars = unlikeOthers.map((car, index) => ({
  ...vehicles[1],
  vendor: vendors[index],
  ...car,
  perDay: 20 + index,
}));

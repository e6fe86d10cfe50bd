import type { Car } from './fleet.ts';
import { vehicles } from './vehicles.ts';
import { vendors } from './vendors.ts';

type HardCar = Omit<Car, 'number'> & { sample: string };

const hard = (makeModel: string, sample: string, own: Partial<Car>): Omit<HardCar, 'vendor' | 'perDay'> => ({
  ...vehicles[1],
  makeModel,
  sample,
  ...own,
});

/** In Denver, so that they are in nobody's way, and the cheapest there. */
export const hardCars: readonly HardCar[] = [
  hard('Sorrel Mirage', 'gone when it is opened', { goneOnce: 'opened' }),
  hard('Calder Comet', 'gone when it is booked', { goneOnce: 'booked' }),
  hard('Ormond Incognito', 'without a picture', { picture: undefined }),
  hard('Tamar Scroll', 'its conditions are one text', { conditions: 'text' }),
  hard('Avonlea Chapter', 'its conditions come in sections', {}),
  hard('Ormond Sphinx', 'its conditions are refused', { conditions: 'refused' }),
].map((car, index) => ({ ...car, vendor: vendors[index], perDay: 20 + index }));

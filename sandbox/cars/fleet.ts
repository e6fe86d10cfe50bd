import type { Airport } from '../core/airports.ts';
import { chance } from '../core/chance.ts';
import { hardCars } from './hard-cars.ts';
import { vehicles, type Vehicle } from './vehicles.ts';
import { vendors, type Vendor } from './vendors.ts';

/** A car that waits at an airport. */
export interface Car extends Vehicle {
  /** No two at an airport share it. */
  number: number;
  vendor: Vendor;
  /** Somebody else gets it, as soon as it is opened or booked. */
  goneOnce?: 'opened' | 'booked';
  /** How the conditions come, if not in sections. */
  conditions?: 'text' | 'refused';
}

const sizes: Record<string, number> = { LIS: 31, MIA: 18, DEN: 5, MLE: 0 };

/** The same cars every day, no two of one class from one company. */
export function carsAt({ code }: Airport): Car[] {
  const size = sizes[code] ?? 6 + Math.floor(20 * chance(`cars at ${code}`));
  const first = Math.floor(vehicles.length * vendors.length * chance(code));
  const cars = Array.from({ length: size }, (_, index) => {
    const vehicle = vehicles[(first + index) % vehicles.length];
    const perDay = vehicle.perDay * (0.85 + 0.3 * chance(`${code} ${index}`));
    return { ...vehicle, perDay, vendor: vendors[(first + index) % vendors.length] };
  });
  return [...(code === 'DEN' ? hardCars : []), ...cars].map((car, index) => ({ ...car, number: index + 1 }));
}

import { day } from '../../sandbox/core/days.ts';
import { address } from '../steps.ts';

/** The address of the cars at an airport, for four days of the next month. */
export const carsAt = (airport: string) =>
  address('/cars/search', {
    age: '25',
    country: 'US',
    pickupLocation: airport,
    pickupLocationId: airport,
    pickupIsoDate: day(30),
    pickupTime: '10:00',
    dropoffIsoDate: day(34),
    dropoffTime: '10:00',
  });

import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { airportWith, type Airport } from '../core/airports.ts';
import { day } from '../core/days.ts';
import { Refusal } from '../server/refusal.ts';
import type { vehicles } from './vehicles.ts';

export interface CarRental extends HardRental {
  id: string;
  member: Member;
  /** Who sees it as well. */
  sharedWith?: Member;
  /** Where the car is fetched. */
  station: Airport;
  returnedTo: Airport;
  /** "YYYY-MM-DD HH:mm:ss" */
  pickUp: string;
  dropOff: string;
  days: number;
  vendor: string;
  vehicle: Vehicle;
}

interface HardRental {
  isCancelled?: boolean;
  refusesToCancel?: true;
}

type Vehicle = keyof typeof vehicles;
type Sample = readonly [airport: string, inDays: number, days: number, vendor: string, vehicle: Vehicle];

/** What is to come and what is over fill two pages each. */
const ofOrdinary: readonly Sample[] = [
  ['OPO', 1, 3, 'Halden Rent', 'suv'],
  ['LIS', 30, 4, 'Larkfield Cars', 'economy'],
  ['CUN', 76, 6, 'Palmway Rental', 'convertible'],
  ['DEN', 97, 4, 'Larkfield Cars', 'suv'],
  ['ZRH', 118, 3, 'Halden Rent', 'intermediate'],
  ['MIA', 180, 2, 'Palmway Rental', 'convertible'],
  ['OSL', 270, 4, 'Halden Rent', 'minivan'],
  ['LIS', 340, 7, 'Larkfield Cars', 'intermediate'],
  ['FCO', -41, 3, 'Halden Rent', 'economy'],
  ['PUJ', -117, 5, 'Palmway Rental', 'suv'],
  ['ZRH', -160, 3, 'Halden Rent', 'intermediate'],
  ['LIS', -204, 4, 'Larkfield Cars', 'economy'],
  ['MIA', -251, 3, 'Palmway Rental', 'convertible'],
  ['BCN', -290, 2, 'Larkfield Cars', 'minivan'],
  ['DEN', -345, 5, 'Larkfield Cars', 'suv'],
];

/** Those to come that are unlike the others, by the airport where they are fetched. */
export const hardRentals: Record<string, HardRental & { about: string; returnedTo?: string }> = {
  OPO: { about: 'picked up tomorrow, too late to be cancelled' },
  CUN: { about: 'returned elsewhere', returnedTo: 'MID' },
  DEN: { about: 'its cancellation is refused', refusesToCancel: true },
  OSL: { about: 'cancelled, so it is a past one', isCancelled: true },
};

/** Cars that members have rented. */
export class CarRentals {
  readonly all: readonly CarRental[];

  constructor({ sample: { ordinary, friend } }: Members) {
    const newYork: Sample = ['JFK', 40, 4, 'Larkfield Cars', 'intermediate'];
    const booked = [
      ...ofOrdinary.map((sample) => ({ member: ordinary, sample })),
      { member: friend, sharedWith: ordinary, sample: newYork },
    ];
    this.all = booked.map(({ sample, ...people }, index) => {
      const [airport, inDays, days, vendor, vehicle] = sample;
      const { returnedTo = airport, ...hard } = (inDays > 0 && hardRentals[airport]) || {};
      return {
        id: String(60_001 + index),
        ...people,
        ...hard,
        station: airportWith(airport) as Airport,
        returnedTo: airportWith(returnedTo) as Airport,
        pickUp: `${day(inDays)} 10:00:00`,
        dropOff: `${day(inDays + days)} 16:30:00`,
        days,
        vendor,
        vehicle,
      };
    });
  }

  /** Those that a member sees. */
  of(member: Member): CarRental[] {
    return this.all.filter((rental) => [rental.member, rental.sharedWith].includes(member));
  }

  find(id: string, member: Member): CarRental {
    const rental = this.of(member).find((rental) => rental.id === id);
    if (!rental) throw new Refusal({ error: 'You have no such car.' }, 404);
    return rental;
  }
}

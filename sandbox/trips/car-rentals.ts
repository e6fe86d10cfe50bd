import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { airportWith, type Airport } from '../core/airports.ts';
import { day } from '../core/days.ts';

export interface CarRental {
  id: string;
  member: Member;
  /** Who sees it as well. */
  sharedWith?: Member;
  /** Where the car is fetched. */
  station: Airport;
  /** "YYYY-MM-DD HH:mm:ss" */
  pickUp: string;
  dropOff: string;
  vendor: string;
  /** A picture. */
  vehicle: string;
}

type Sample = readonly [airport: string, inDays: number, days: number, vendor: string, vehicle: string];

/** What is to come and what is over fill two pages each. */
const ofOrdinary: readonly Sample[] = [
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
      return {
        id: String(60_001 + index),
        ...people,
        station: airportWith(airport) as Airport,
        pickUp: `${day(inDays)} 10:00:00`,
        dropOff: `${day(inDays + days)} 16:30:00`,
        vendor,
        vehicle,
      };
    });
  }
}

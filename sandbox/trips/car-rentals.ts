/*
 * Holds the rented cars of the sandbox in memory and decides which member may see which. The
 * constructor turns each sample row into an offer through `offerOf`, adds the traits that
 * `hardRentals` has for its airport, and stores the result with `add`, as it does with one car of
 * a friend's that is shared with the ordinary member. Lookups go through `of`, so `find` knows no
 * rental that the member can't see.
 */
import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { Offer } from '../cars/offer.ts';
import { vehicles } from '../cars/vehicles.ts';
import { vendors } from '../cars/vendors.ts';
import { airportWith, type Airport } from '../core/airports.ts';
import { day } from '../core/days.ts';
import { Refusal } from '../server/refusal.ts';

export interface CarRental extends HardRental {
  id: string;
  member: Member;
  /** Who sees it as well. */
  sharedWith?: Member;
  driver: Driver;
  offer: Offer;
}

export interface Driver {
  firstName: string;
  lastName: string;
}

interface HardRental {
  isCancelled?: boolean;
  refusesToCancel?: true;
}

/**
 * Days count from today, and a negative `inDays` lies in the past. `['LIS', 30, 4, …]` is fetched
 * in 30 days at 10:00 and returned in 34 days at 16:30.
 */
type Sample = readonly [airport: string, inDays: number, days: number, vendor: string, size: string];

/** What is to come and what is over fill two pages each. */
const ofOrdinary: readonly Sample[] = [
  ['OPO', 1, 3, 'Halden Rent', 'Medium SUV'],
  ['LIS', 30, 4, 'Larkfield Cars', 'Economy'],
  ['CUN', 76, 6, 'Palmway Rental', 'Convertible'],
  ['DEN', 97, 4, 'Larkfield Cars', 'Medium SUV'],
  ['ZRH', 118, 3, 'Halden Rent', 'Intermediate'],
  ['MIA', 180, 2, 'Palmway Rental', 'Convertible'],
  ['OSL', 270, 4, 'Halden Rent', '7 seat minivan'],
  ['LIS', 340, 7, 'Larkfield Cars', 'Intermediate'],
  ['FCO', -41, 3, 'Halden Rent', 'Economy'],
  ['PUJ', -117, 5, 'Palmway Rental', 'Medium SUV'],
  ['ZRH', -160, 3, 'Halden Rent', 'Intermediate'],
  ['LIS', -204, 4, 'Larkfield Cars', 'Economy'],
  ['MIA', -251, 3, 'Palmway Rental', 'Convertible'],
  ['BCN', -290, 2, 'Larkfield Cars', '7 seat minivan'],
  ['DEN', -345, 5, 'Larkfield Cars', 'Medium SUV'],
];

/** Those to come that are unlike the others, by the airport where they are fetched. */
export const hardRentals: Record<string, HardRental & { about: string; returnedTo?: string }> = {
  OPO: { about: 'picked up tomorrow, too late to be cancelled' },
  CUN: { about: 'returned elsewhere', returnedTo: 'MID' },
  DEN: { about: 'its cancellation is refused', refusesToCancel: true },
  OSL: { about: 'cancelled, so it is a past one', isCancelled: true },
};

/** As it was offered to somebody older than 25. */
function offerOf([airport, inDays, days, vendorName, size]: Sample, returnedTo = airport): Offer {
  // Size and vendor must be spelled exactly as in their lists. Rows hold plain strings, and `!`
  // only assures the compiler that there is a match.
  const vehicle = vehicles.find((vehicle) => vehicle.size === size)!;
  const vendor = vendors.find(({ name }) => name === vendorName)!;
  return new Offer(
    { ...vehicle, vendor, number: 0 },
    {
      station: airportWith(airport) as Airport,
      returnedTo: airportWith(returnedTo) as Airport,
      pickUp: `${day(inDays)}T10:00:00`,
      dropOff: `${day(inDays + days)}T16:30:00`,
      age: '25',
    },
  );
}

/** Cars that members have rented. */
export class CarRentals {
  readonly all: CarRental[] = [];

  constructor({ sample: { ordinary, friend } }: Members) {
    for (const sample of ofOrdinary) {
      const [airport, inDays] = sample;
      // Traits go to upcoming rows alone: DEN in 97 days refuses to be cancelled, DEN 345 days ago
      // is an ordinary past rental. Without traits `returnedTo` is undefined, so `offerOf` falls
      // back to the airport of the pick-up.
      const { returnedTo, ...hard } = (inDays > 0 && hardRentals[airport]) || {};
      this.add({ member: ordinary, offer: offerOf(sample, returnedTo), ...hard });
    }
    const newYork = offerOf(['JFK', 40, 4, 'Larkfield Cars', 'Intermediate']);
    this.add({ member: friend, sharedWith: ordinary, offer: newYork });
  }

  /** The member drives, unless somebody else is named. */
  add(booked: Omit<CarRental, 'id' | 'driver'> & { driver?: Driver }): CarRental {
    const { firstName, lastName } = booked.member.record.account;
    // `booked` is spread after the default driver, so that a named one replaces it. Leave the key
    // out when there is none, as an explicit undefined would replace it too. Ids count on from
    // 60001 by the length of `all`, so they stay unique only while nothing is removed from it.
    const rental = { driver: { firstName, lastName }, ...booked, id: String(60_001 + this.all.length) };
    this.all.push(rental);
    return rental;
  }

  /** Those that a member sees. */
  of(member: Member): CarRental[] {
    return this.all.filter((rental) => [rental.member, rental.sharedWith].includes(member));
  }

  /**
   * Whoever the car is shared with finds it just as its booker does, so a caller that changes the
   * rental has to compare `rental.member` itself. An unknown id and a stranger's rental give the
   * same 404.
   */
  find(id: string, member: Member): CarRental {
    const rental = this.of(member).find((rental) => rental.id === id);
    if (!rental) throw new Refusal({ error: 'You have no such car.' }, 404);
    return rental;
  }
}

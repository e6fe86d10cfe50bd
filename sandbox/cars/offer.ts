import { chance } from '../core/chance.ts';
import { fromDollars } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import { milesBetween } from '../core/miles.ts';
import { Refusal, refused } from '../server/refusal.ts';
import { carsAt, type Car } from './fleet.ts';
import { daysOf, readRental, type Rental } from './rental.ts';

const TAXES = 0.18;
/** What a driver below 25 pays more. */
const YOUNG = 0.25;

const toTheCent = (amount: number) => Math.round(100 * amount) / 100;

/** A car at its price for one search. */
export class Offer {
  readonly car: Car;
  readonly rental: Rental;
  readonly id: string;
  readonly days: number;
  /** US dollars. */
  private readonly perDay: number;
  private readonly total: number;
  private readonly publicTotal: number;

  constructor(car: Car, rental: Rental) {
    this.car = car;
    this.rental = rental;
    const { station, returnedTo, pickUp, dropOff, age } = rental;
    const times = [pickUp, dropOff].map((time) => time.replace(/\D/g, ''));
    this.id = [station.code, returnedTo.code, ...times, age, car.number].join('-');
    this.days = daysOf(rental);

    const demand = 0.9 + 0.2 * chance(`${station.code} ${pickUp.split('T')[0]}`);
    const risk = age && Number(age) < 25 ? 1 + YOUNG : 1;
    this.perDay = toTheCent(car.perDay * demand * risk);
    const wayBack = station === returnedTo ? 0 : 25 + milesBetween(station, returnedTo) / 10;
    this.total = toTheCent((this.days * this.perDay + wayBack) * (1 + TAXES));
    // Some companies have one price for everybody.
    const margin = Math.max(1, 0.9 + 0.4 * chance(`margin ${station.code} ${car.number}`));
    this.publicTotal = toTheCent(this.total * margin);
  }

  priceIn(currency: string) {
    const total = fromDollars(this.total, currency);
    return {
      total,
      publicTotal: fromDollars(this.publicTotal, currency),
      perDay: toTheCent(total / this.days),
      perDayWithoutTaxes: fromDollars(this.perDay, currency),
    };
  }
}

/** The cheapest first. Elsewhere it may still be yesterday. */
export function offersFor(rental: Rental): Offer[] {
  if (rental.pickUp < day(-1)) return [];
  return carsAt(rental.station)
    .map((car) => new Offer(car, rental))
    .sort((a, b) => a.priceIn('USD').total - b.priceIn('USD').total);
}

/**
 * The offer with this id, if it was made for the search that is `asked` for, or a refusal that says why not. Who does
 * not say where the car is returned gets it as it was offered.
 */
export function offerWith(id: string, asked: unknown, use: 'opened' | 'booked'): Offer {
  const [, returnedTo] = id.split('-');
  const rental = readRental({ drop_off_location_id: returnedTo, ...(asked as object) });
  const number = Number(id.split('-').at(-1));
  const offer = offersFor(rental).find(({ car }) => car.number === number);
  if (!offer)
    throw new Refusal({ error_code: 'UnknownCar', error_description: 'There is no such car.' }, 404);
  if (offer.id !== id) {
    throw refused('OtherSearch', 'This price was for another search. Please search again.');
  }
  const { goneOnce } = offer.car;
  if (goneOnce === 'opened' || goneOnce === use) {
    throw refused('CarGone', 'Somebody else has just booked this car. Please choose another one.');
  }
  return offer;
}

import { airportWith, type Airport } from '../core/airports.ts';
import { date, fields, matching, optional, text } from '../server/fields.ts';
import { refused } from '../server/refusal.ts';

/** Where, when and for whom a car is needed. */
export interface Rental {
  station: Airport;
  returnedTo: Airport;
  /** "2027-03-28T10:00:00", by the clocks of the place. */
  pickUp: string;
  dropOff: string;
  /** The driver's years, if they are known. */
  age: string;
}

const time = matching(/T([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/);
const dateTime = (value: unknown): value is string => time(value) && date(value.split('T')[0]);

function airport(id: string): Airport {
  const found = airportWith(id);
  if (!found) throw refused('UnknownPlace', 'No cars are known at this place.');
  return found;
}

/** Of a query or a body: they name it alike. Without a place for the return, the car comes back to where it was. */
export function readRental(given: unknown): Rental {
  const rental = fields(given, {
    age: matching(/^\d*$/),
    pick_up_datetime: dateTime,
    drop_off_datetime: dateTime,
    pick_up_location_id: text,
    drop_off_location_id: optional(text),
  });
  const { pick_up_datetime: pickUp, drop_off_datetime: dropOff, pick_up_location_id: from } = rental;
  if (dropOff <= pickUp) throw refused('ImpossibleTimes', 'A car can only be returned after its pick-up.');
  return {
    station: airport(from),
    returnedTo: airport(rental.drop_off_location_id || from),
    pickUp,
    dropOff,
    age: rental.age,
  };
}

/** Each that has begun counts. */
export const daysOf = ({ pickUp, dropOff }: Rental) =>
  Math.ceil((Date.parse(`${dropOff}Z`) - Date.parse(`${pickUp}Z`)) / 86_400_000);

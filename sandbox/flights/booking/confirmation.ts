/*
 * Puts a reservation into the words of its mail. It only reads the reservation, and a part that is
 * absent, such as payment, insurance or allotment, leaves no line behind.
 */
import { money } from '../../core/currencies.ts';
import type { Cabin } from '../aircraft.ts';
import { twelveHours } from '../flight.ts';
import { flyingAmong, type Passenger } from '../passengers.ts';
import type { Reservation } from '../reservations/reservations.ts';
import type { Choice } from '../results/flight-search.ts';

const cabins: Record<Cabin, string> = { Y: 'Economy', F: 'First' };

/** "NV1284 from Lisbon to New York on 2027-06-07 at 10:45 AM, Economy" */
export const inWords = ({ journey, cabin }: Choice) =>
  journey
    .map(
      ({ airline, number, departure, arrival }) =>
        `${airline}${number} from ${departure.airport.city} to ${arrival.airport.city} ` +
        `on ${departure.day} at ${twelveHours(departure.time)}, ${cabins[cabin]}`,
    )
    .join('; then ');

/**
 * Leaves out an empty middle name, so no double space appears.
 */
export const nameOf = ({ firstName, middleName, lastName }: Passenger) =>
  [firstName, middleName, lastName].filter(Boolean).join(' ');

/** The mail that says what was booked and paid. */
export function confirmationOf({ tool, pnr, flights, passengers, payment, allotment }: Reservation) {
  // A reservation may have no payment; the defaults let the rest be taken apart, and its insurance
  // is then missing as well.
  const { currency = '', cents = 0, means, insurance } = payment ?? {};
  // Each choice gets one line, even with a connection, whose flights are joined by "; then ".
  // Missing parts are falsy and are filtered out before the lines are joined, so there are no
  // blank lines.
  return {
    subject: tool === 'listing' ? `You are listed: ${pnr}` : `Your flights: ${pnr}`,
    text: [
      ...flights.map(inWords),
      ...flyingAmong(passengers).map(
        (passenger) => nameOf(passenger) + (passenger.birthDate && `, born on ${passenger.birthDate}`),
      ),
      payment && `Total: ${money(cents / 100, currency)} (${means})`,
      insurance &&
        `Insurance: ${money(insurance.cents / 100, currency)} for ${insurance.insured.map(nameOf).join(' and ')}, ` +
          `${insurance.from} to ${insurance.to}`,
      allotment && `Allotment: ${allotment.name}, ${allotment.count} used`,
    ]
      .filter(Boolean)
      .join('\n'),
  };
}

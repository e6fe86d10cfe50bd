/*
 * Turns a reservation into the answer that shows it as a trip, without changing it. The chosen
 * journeys are flattened into one row of segments, each with its flight, its place in the trip and
 * its own copy of the passengers. Tickets and listings share these segments but wrap them
 * differently.
 */
import { daysBetween } from '../../core/days.ts';
import { hoursAndMinutes, minutesBetween, type Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import { flyingAmong } from '../passengers.ts';
import { tellingOf } from '../telling.ts';
import type { Reservation } from './reservations.ts';

/** On the flight at this place of the whole trip. */
function passengersOf({ id: reservationId, payment, passengers, flights }: Reservation, place: number) {
  const flying = flyingAmong(passengers);
  // A seat is one passenger on one flight: two passengers on a trip of two flights make 4.
  const seats = flying.length * flights.flatMap(({ journey }) => journey).length;
  // Passengers are numbered by their place among those flying, not by their own id. For
  // reservation 72001 the first one gets ticket 7219 00072001 1, written without spaces, and has
  // that same number on each flight.
  return flying.map(({ id, type, firstName, lastName }, index) => ({
    passengerId: String(index + 1),
    firstname: firstName,
    lastname: lastName,
    ticketNumber: `7219${reservationId.padStart(8, '0')}${index + 1}`,
    ticketStatus: 'Open',
    // All seats cost the same but for a cent, and together what was paid.
    price: (Math.floor(((payment?.cents ?? 0) + place * flying.length + index) / seats) / 100).toFixed(2),
    boardingPriority: '',
    // Buddies have none.
    ...(type !== 'EM' && /^\d+$/.test(id) && { entityId: id }),
  }));
}

/**
 * The next flight is the one that follows within the same journey. The last flight of a journey
 * has none, and so an empty layover, even when a return journey comes later.
 */
function segmentAnswer({ airline, number, departure, arrival, aircraft }: Flight, next: Flight | undefined) {
  return {
    airlineCode: airline,
    flightNumber: number,
    aircraftType: aircraft.type,
    departureAirportCode: departure.airport.code,
    arrivalAirportCode: arrival.airport.code,
    departureLocation: departure.airport.city,
    arrivalLocation: arrival.airport.city,
    departureCity: departure.airport.city,
    arrivalCity: arrival.airport.city,
    departureDate: `${departure.day} ${departure.time}:00`,
    arrivalDate: `${arrival.day} ${arrival.time}:00`,
    dayDifference: String(daysBetween(departure.day, arrival.day)),
    layoverTime: next ? hoursAndMinutes(minutesBetween(arrival, next.departure)) : '',
    showFlightLoad: true,
    showWaitList: tellingOf(airline) !== 'never',
  };
}

/** A reservation as the trips show it. */
export function itineraryAnswer(reservation: Reservation) {
  const { id, pnr, tool, flights, allotment, authorization, isCancelled } = reservation;
  // Segment ids count from 1 within each choice: if the second choice has two flights, they are
  // 2-1 and 2-2. The place is counted only after flattening, so it runs from 0 through the whole
  // trip; behind a first choice of one flight, those two have places 1 and 2.
  const segments = flights
    .flatMap(({ journey, cabin }, group) =>
      journey.map((flight, index) => ({
        pnr,
        reservationId: id,
        segmentId: `${group + 1}-${index + 1}`,
        ...segmentAnswer(flight, journey[index + 1]),
        flightLoadKeyEconomy: loadKeyOf(flight, 'Y'),
        flightLoadKeyFirst: flight.aircraft.seats.F ? loadKeyOf(flight, 'F') : '',
        bookingClass: cabin,
        segmentGroup: group + 1,
        groupAmount: journey.length,
      })),
    )
    .map((segment, place) => ({ ...segment, passengers: passengersOf(reservation, place) }));
  // Here pnrDetails maps the pnr to its segments. An allotment or authorization that is missing
  // adds no field at all, since spreading undefined adds nothing.
  if (tool !== 'listing') {
    return {
      ...(allotment && { allotmentName: allotment.name, allotmentsUsed: allotment.count }),
      ...(authorization && {
        authorizationInformation: {
          employeeAirlineCode: authorization.employee.record.account.airlineCode,
          employeeNumber: authorization.employee.record.account.employeeNumber,
          hash: authorization.ssoKey,
          transportingAirlineCode: authorization.carrier,
        },
      }),
      pnrDetails: { [pnr]: segments },
    };
  }
  // For a listing, pnrDetails is itself the record, with a state and a list of passengers, so a
  // reader must know the tool before looking inside.
  return {
    pnrDetails: {
      state: isCancelled ? 'Cancelled' : 'Open',
      pnr,
      segments,
      passengers: flyingAmong(reservation.passengers).map(({ firstName, lastName }, index) => ({
        passengerId: String(index + 1),
        firstName,
        lastName,
      })),
    },
  };
}

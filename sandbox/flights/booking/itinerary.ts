import { daysBetween } from '../../core/days.ts';
import { hoursAndMinutes, minutesBetween, type Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import { flyingAmong } from '../passengers.ts';
import { tellingOf } from '../telling.ts';
import type { Reservation } from './reservations.ts';

/** Each pays the same for each flight. */
function priceOf({ payment, passengers, flights }: Reservation): string {
  const count = flyingAmong(passengers).length * flights.flatMap(({ journey }) => journey).length;
  return ((payment?.cents ?? 0) / count / 100).toFixed(2);
}

const passengersOf = (reservation: Reservation) =>
  flyingAmong(reservation.passengers).map(({ id, type, firstName, lastName }, place) => ({
    passengerId: String(place + 1),
    firstname: firstName,
    lastname: lastName,
    ticketNumber: `7219${reservation.id.padStart(8, '0')}${place + 1}`,
    ticketStatus: 'Open',
    price: priceOf(reservation),
    boardingPriority: '',
    // Buddies have none.
    ...(type !== 'EM' && /^\d+$/.test(id) && { entityId: id }),
  }));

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
  const passengers = passengersOf(reservation);
  const segments = flights.flatMap(({ journey, cabin }, group) =>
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
      passengers,
    })),
  );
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
  return {
    pnrDetails: {
      state: isCancelled ? 'Cancelled' : 'Open',
      pnr,
      segments,
      passengers: passengers.map(({ passengerId, firstname: firstName, lastname: lastName }) => ({
        passengerId,
        firstName,
        lastName,
      })),
    },
  };
}

import { flyingAmong } from '../passengers.ts';
import type { Reservation } from './reservations.ts';

/** A reservation as the trips show it. */
export function itineraryAnswer({ id, pnr, tool, passengers, flights }: Reservation) {
  const segments = flights.flatMap(({ journey }, group) =>
    journey.map(({ airline, number, departure, arrival }, index) => ({
      pnr,
      reservationId: id,
      segmentId: `${group + 1}-${index + 1}`,
      airlineCode: airline,
      flightNumber: number,
      departureAirportCode: departure.airport.code,
      arrivalAirportCode: arrival.airport.code,
      departureCity: departure.airport.city,
      arrivalCity: arrival.airport.city,
      departureDate: `${departure.day} ${departure.time}:00`,
      arrivalDate: `${arrival.day} ${arrival.time}:00`,
      segmentGroup: group + 1,
      groupAmount: journey.length,
      passengers: flyingAmong(passengers).map(({ firstName, lastName }, place) => ({
        passengerId: String(place + 1),
        firstname: firstName,
        lastname: lastName,
        ticketStatus: 'Open',
      })),
    })),
  );
  if (tool !== 'listing') return { pnrDetails: { [pnr]: segments } };
  return {
    pnrDetails: {
      state: 'Open',
      pnr,
      segments,
      passengers: flyingAmong(passengers).map(({ firstName, lastName }, place) => ({
        passengerId: String(place + 1),
        firstName,
        lastName,
      })),
    },
  };
}

/*
 * Answers two questions about a single flight: its facts, and its stand-by list. Both routes bring
 * their query into the form of `Asked`, and `flightOf` looks the flight up in the timetable or
 * refuses with 404. The stand-by list also takes in the listings that the sandbox's reservations
 * hold for that flight.
 */
import type { FastifyRequest } from 'fastify';
import { airportWith } from '../core/airports.ts';
import { daysBetween } from '../core/days.ts';
import { milesFlown } from '../core/miles.ts';
import type { Routes } from '../feature.ts';
import { date, fields, filled, matching } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { hoursAndMinutes, type Flight } from './flight.ts';
import { standByListOf } from './stand-by-list.ts';
import { findFlight } from './timetable.ts';
import { toolOf } from './tools.ts';

/** "NV-1284" */
const flightName = matching(/^\w\w-\d+$/);

/**
 * The stand-by route has these under plural names and translates them.
 */
interface Asked {
  flightNumber: string;
  flightDate: string;
  departure: string;
  arrival: string;
}

function flightOf(request: FastifyRequest, { flightNumber, flightDate, departure, arrival }: Asked): Flight {
  toolOf(request);
  const [airline, number] = flightNumber.split('-');
  const from = airportWith(departure);
  const flight = from && findFlight(airline, number, flightDate, from);
  // One comparison for three cases: an unknown airport or flight leaves undefined here, which is
  // no more equal to the arrival than a wrong airport is.
  if (flight?.arrival.airport.code !== arrival) throw new Refusal({ error: 'There is no such flight.' }, 404);
  return flight;
}

/** The last miles of each zone: fares for staff go by it. */
const zones = [450, 750, 1600, 3200, 4080, 5000, 6100, 7300, Infinity];

/** What else there is to know of a flight: its facts, and who hopes for a seat. */
export const flightInfo: Routes = (api) => {
  api.get('/flights/:toolKey/flight_details.json', (request) => {
    const asked = fields(request.query, {
      arrival: filled,
      departure: filled,
      flightDate: date,
      flightNumber: flightName,
    });
    const flight = flightOf(request, asked);
    // Rounded before the zone is looked up, so 750.4 miles count as 750 and are in zone 2, while
    // 751 are in zone 3. Infinity at the end of `zones` makes sure that one is found.
    const miles = Math.round(milesFlown(flight.departure.airport, flight.arrival.airport));
    return {
      detail: [
        {
          flightTime: hoursAndMinutes(flight.minutes),
          dayDifference: String(daysBetween(flight.departure.day, flight.arrival.day)),
          distance: miles,
          zone: String(1 + zones.findIndex((last) => miles <= last)),
          aircraft: flight.aircraft.name,
          operatedByAirline: request.world.core.airlines.find(flight.airline)?.name,
        },
      ],
    };
  });

  api.get('/flights/:toolKey/stand_by_lists.json', (request) => {
    // Despite the plural names each holds one value: `flightName` matches a single flight and no
    // list.
    const asked = fields(request.query, {
      aircraftTypes: filled,
      arrivals: filled,
      departures: filled,
      flightDates: date,
      flightNumbers: flightName,
    });
    const flight = flightOf(request, {
      flightNumber: asked.flightNumbers,
      flightDate: asked.flightDates,
      departure: asked.departures,
      arrival: asked.arrivals,
    });
    // The flight is known by now, so the aircraft is only compared with the one that flies it.
    if (flight.aircraft.type !== asked.aircraftTypes) {
      throw new Refusal({ error: 'Another aircraft flies there.' }, 404);
    }
    const passengers = standByListOf(flight, request.world.flights.reservations.on(flight, 'listing'));
    // With nobody waiting, the entry stays but has no `passengers`, not even an empty list.
    return { flightLists: [passengers.length ? { passengers } : {}] };
  });
};

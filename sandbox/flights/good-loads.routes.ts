/*
 * Answers a GraphQL query for flights with many free economy seats from one airport on one day.
 * The handler checks the body, then `graphql` calls the root resolver, which checks its own
 * arguments and goes through the large airports. Free seats come from the shared
 * `world.flights.seats`, so each answer reflects the seats taken so far.
 */
import { buildSchema, graphql } from 'graphql';
import { airportWith, largeAirports, type Airport } from '../core/airports.ts';
import type { Routes } from '../feature.ts';
import { date, fields, filled, listOf, matching, optional, record } from '../server/fields.ts';
import type { Flight } from './flight.ts';
import { loadKeyOf } from './load-key.ts';
import type { Seats } from './seats.ts';
import { tellingOf } from './telling.ts';
import { flightsBetween } from './timetable.ts';

/**
 * Every field of a result is non-null, so `loadOf` and `destinationsFrom` have to fill them all:
 * one missing value would turn the answer into an error.
 */
const schema = buildSchema(`
  type Query {
    loadByLocation(
      location: String
      date_from: String
      date_to: String
      airline_codes: [String!]!
    ): [LoadByLocationResult!]!
  }
  type LoadByLocationResult {
    count: Int!
    arrival_airport: String!
    flight_loads: [FlightLoad!]!
  }
  type FlightLoad {
    id: ID!
    available_seats: Int!
    total_seats: Int!
    offline_indicator: Boolean!
    airline_code: String!
    departure_date: String!
    flight_number: String!
    departure_airport: String!
    arrival_airport: String!
    service_class: String!
    tool: String!
  }
`);

/** With so many free seats one is sure to get on. */
const GOOD = 10;
/**
 * The cut comes after the sort, so the flights with the most free seats stay. `count` is taken
 * after the cut and is never above 30.
 */
const MOST_A_DESTINATION = 30;

/**
 * Economy alone: key, free seats and total all have to speak of the same cabin, "Y". `readLoadKey`
 * finds the flight again from the id.
 */
const loadOf = (flight: Flight, seats: Seats) => ({
  id: loadKeyOf(flight, 'Y'),
  available_seats: seats.free(flight, 'Y'),
  total_seats: flight.aircraft.seats.Y,
  offline_indicator: false,
  airline_code: flight.airline,
  departure_date: flight.departure.day,
  flight_number: flight.number,
  departure_airport: flight.departure.airport.code,
  arrival_airport: flight.arrival.airport.code,
  service_class: 'Y',
  tool: 'ticketing',
});

/** Of the large airports, those with the most good flights first. */
function destinationsFrom(from: Airport, day: string, airlines: readonly string[], seats: Seats) {
  // Airlines that never tell their loads are dropped before any flight is looked up. Then, for
  // flights with 12, 9 and 40 free seats, 9 is below `GOOD`, the loads are 40 and 12, and `count`
  // is 2. Destinations left with none disappear.
  const tell = airlines.filter((airline) => tellingOf(airline) !== 'never');
  return largeAirports
    .map((to) => ({
      arrival_airport: to.code,
      flight_loads: flightsBetween(from, to, day, tell)
        .map((flight) => loadOf(flight, seats))
        .filter(({ available_seats }) => available_seats >= GOOD)
        .sort((one, other) => other.available_seats - one.available_seats)
        .slice(0, MOST_A_DESTINATION),
    }))
    .map((destination) => ({ count: destination.flight_loads.length, ...destination }))
    .filter(({ count }) => count > 0)
    .sort((one, other) => other.count - one.count);
}

/**
 * Accepts only codes for which an airport is found. The cast of `from` below relies on it.
 */
const airportCode = (value: unknown): value is string => filled(value) && !!airportWith(value);

export const goodLoads: Routes = (api) => {
  api.post('/api/v1/flights/flight_loads_data/graphql.json', ({ body, world }) => {
    const { query, variables } = fields(body, { query: filled, variables: optional(record) });
    const rootValue = {
      // With a plain object as root, GraphQL calls this with the arguments of the query. What is
      // thrown here ends up in `errors` of the answer.
      loadByLocation(asked: unknown) {
        const { location, date_from, airline_codes } = fields(asked, {
          location: airportCode,
          date_from: date,
          date_to: matching(/^\d{4}-\d\d-\d\dT[\d:.]+Z$/),
          airline_codes: listOf(filled),
        });
        const from = airportWith(location) as Airport;
        return destinationsFrom(from, date_from, airline_codes, world.flights.seats);
      },
    };
    // An unknown field in the query is also told in `errors`. The promise doesn't reject for it.
    return graphql({ schema, source: query, rootValue, variableValues: variables });
  });
};

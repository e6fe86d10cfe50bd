/*
 * Lets members save flights from a search, list what they saved, open one of these searches and
 * delete it. What is posted is only used to find each flight again through its load key. The
 * flight that is found gets saved, and the rest of the entry must agree with it. Opening a search
 * works the load keys out from the saved flights, and `flightAnswer` serves both directions, so
 * that saved and told facts have the same form.
 */
import { moment } from '../../core/days.ts';
import type { Routes } from '../../feature.ts';
import { fields, filled, oneOf, optional, record, text } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { hoursColonMinutes, twelveHours, type Flight } from '../flight.ts';
import { loadKeysOf, readLoadKey } from '../load-key.ts';
import { checkTools } from '../travelers.ts';

/** As it is saved and told, but for its load keys: they change their names. */
const flightAnswer = ({ airline, number, departure, arrival, minutes }: Flight) => ({
  airline_code: airline,
  flight_number: number,
  departure_code: departure.airport.code,
  departure_time: twelveHours(departure.time).padStart(8, '0'),
  arrival_time: twelveHours(arrival.time).padStart(8, '0'),
  arrival_code: arrival.airport.code,
  flight_time: hoursColonMinutes(minutes),
});

/** The flight that a search has found, just as it was told. */
function flightIn(given: unknown): Flight {
  const keys = fields(given, { flight_load_economy: text, flight_load_first: optional(text) });
  // A flight without economy class has an empty key there, hence `||`: the key for first class
  // then names the flight. A key that can't be read gives no flight and ends in the refusal below.
  const flight = readLoadKey(keys.flight_load_economy || (keys.flight_load_first ?? ''))?.flight;
  if (!flight) throw new Refusal({ error: 'There is no such flight.' });
  const told = { ...flightAnswer(flight), date: flight.departure.day };
  // Each fact must be exactly the text that `flightAnswer` makes, such as "09:00 PM" with its
  // leading zero. The load keys are not among the facts compared here.
  fields(given, Object.fromEntries(Object.entries(told).map(([name, value]) => [name, oneOf(value)])));
  return flight;
}

const path = '/flights/check_loads/check_load';

/** Searches for free seats that members keep. */
export const checkLoads: Routes = (api) => {
  api.post(`${path}.json`, ({ body, session: { member }, world }) => {
    checkTools(member, 'check_loads');
    const { flights } = fields(body, { flights: record });
    const found = Object.values(flights).map(flightIn);
    // An empty search must not be saved: the routes below read the first flight of each.
    if (!found.length) throw new Refusal({ error: 'Nothing was chosen.' });
    world.flights.savedSearches.add({ member, flights: found, savedAt: moment(0) });
    return {};
  });

  // The first flight stands for the whole search, with its airports and its day.
  api.get('/api/v2/flights/check_loads/check_loads_searches.json', ({ session: { member }, world }) =>
    world.flights.savedSearches.of(member).map(({ id, flights: [first], savedAt }) => ({
      check_load_id: id,
      departure_code: first.departure.airport.code,
      arrival_code: first.arrival.airport.code,
      flight_date: first.departure.day,
      created_at: savedAt,
    })),
  );

  api.get(`${path}/:id.json`, ({ params, session: { member }, world }) => {
    const { flights } = world.flights.savedSearches.find(member, fields(params, { id: filled }).id);
    // All flights come under the day of the first one, which is also the `flight_date` in the
    // list.
    return {
      [flights[0].departure.day]: flights.map((flight) => {
        const { flightLoadKeyEconomy, flightLoadKeyFirst } = loadKeysOf(flight);
        return {
          ...flightAnswer(flight),
          flight_load_key_economy: flightLoadKeyEconomy,
          flight_load_key_first: flightLoadKeyFirst,
        };
      }),
    };
  });

  api.delete(`${path}/:id.json`, ({ params, session: { member }, world }) => {
    // Refused with 404 if this member has no such search, even if another member has.
    world.flights.savedSearches.remove(member, fields(params, { id: filled }).id);
    return {};
  });
};

import { moment } from '../../core/days.ts';
import type { Routes } from '../../feature.ts';
import { date, fields, filled, matching, optional, record, text } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { hoursAndMinutes, twelveHours, type Flight } from '../flight.ts';
import { loadKeyOf, readLoadKey } from '../load-key.ts';
import { checkTools } from '../travelers.ts';

const time = matching(/^\d\d:\d\d [AP]M$/);

function flightIn(given: unknown): Flight {
  const saved = fields(given, {
    airline_code: filled,
    arrival_code: filled,
    arrival_time: time,
    date,
    departure_code: filled,
    departure_time: time,
    flight_load_economy: text,
    flight_load_first: optional(text),
    flight_number: filled,
    flight_time: filled,
  });
  const load = readLoadKey(saved.flight_load_economy || (saved.flight_load_first ?? ''));
  if (!load) throw new Refusal({ error: 'There is no such flight.' });
  return load.flight;
}

function flightAnswer(flight: Flight) {
  const { airline, number, departure, arrival, aircraft, minutes } = flight;
  return {
    airline_code: airline,
    flight_number: number,
    departure_code: departure.airport.code,
    departure_time: twelveHours(departure.time).padStart(8, '0'),
    arrival_time: twelveHours(arrival.time).padStart(8, '0'),
    arrival_code: arrival.airport.code,
    flight_time: hoursAndMinutes(minutes),
    flight_load_key_economy: loadKeyOf(flight, 'Y'),
    flight_load_key_first: aircraft.seats.F ? loadKeyOf(flight, 'F') : '',
  };
}

const path = '/flights/check_loads/check_load';

/** Searches for free seats that members keep. */
export const checkLoads: Routes = (api) => {
  api.post(`${path}.json`, ({ body, session: { member }, world }) => {
    checkTools(member, 'check_loads');
    const { flights } = fields(body, { flights: record });
    const found = Object.values(flights).map(flightIn);
    if (!found.length) throw new Refusal({ error: 'Nothing was chosen.' });
    world.flights.savedSearches.add({ member, flights: found, savedAt: moment(0) });
    return {};
  });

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
    return { [flights[0].departure.day]: flights.map(flightAnswer) };
  });

  api.delete(`${path}/:id.json`, ({ params, session: { member }, world }) => {
    world.flights.savedSearches.remove(member, fields(params, { id: filled }).id);
    return {};
  });
};

/*
 * Answers the lookups for airlines, airports, countries, currencies and recent destinations.
 * Nothing here changes the world; the lists come from the world modules or stand in the code, and
 * only the recent destinations use the session.
 */
import { open, plain } from '../server/authorization.ts';
import { fields, filled, oneOf, text } from '../server/fields.ts';
import { airports, airportsNear, largeAirports } from '../world/airports.ts';
import { countries } from '../world/countries.ts';
import { moment } from '../world/days.ts';
import type { Area } from './area.ts';

const texts = (list: readonly { text: string }[]) => list.map(({ text }) => text);
/**
 * Built once at load, so the full list is not mapped again for each request.
 */
const everywhere = texts(airports);

export const referenceData: Area = (api, world) => {
  api.get('/airlines', plain(), () => world.airlines);

  api.get('/general/airlines-pricing-in-crs', (request) => {
    // Checks that a code is given; the answer does not depend on which one.
    fields(request.query, { employeeAirlineCode: filled });
    return ['NV', 'UA'];
  });

  api.get('/airports', open, (request) => {
    const { airlineCode } = request.query as { airlineCode?: string };
    // Any code that is not empty selects the large airports; its value is not looked at.
    return airlineCode ? texts(largeAirports) : everywhere;
  });

  api.get('/airports/location', (request) => {
    const { latitude, longitude } = fields(request.query, { latitude: text, longitude: text });
    return texts(airportsNear(Number(latitude), Number(longitude)));
  });

  api.get('/api/v1/countries.json', open, () => countries);

  api.get('/api/v1/currency_config.json', () => ({
    enabled_booking_currencies: ['USD', 'EUR', 'GBP', 'CAD', 'MXN', 'AUD', 'JPY', 'RUB', 'BRL', 'CHF'],
  }));

  api.get('/api/v1/recent_flight_search_destinations.json', (request) => {
    const { type } = fields(request.query, { type: oneOf('departure', 'arrival') });
    const codes = type === 'departure' ? ['BOS', 'JFK'] : ['LIS', 'CDG', 'MIA'];
    // Id and date offset move together: the first row gets id 1 and `moment(-1)`, the third id 3
    // and `moment(-3)`.
    return {
      data: codes.map((airport_code, index) => ({
        id: index + 1,
        airport_code,
        type,
        member_id: request.session.member.record.member.member_id,
        created_at: moment(-index - 1),
        updated_at: moment(-index - 1),
      })),
    };
  });
};

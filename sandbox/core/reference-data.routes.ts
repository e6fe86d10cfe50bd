/*
 * Answers with the lists that forms choose from: airlines, airports, countries and currencies. The
 * airlines come from the world of the request, so they can differ between worlds; the other lists
 * belong to the modules and are the same for all.
 */
import type { Routes } from '../feature.ts';
import { open, plain } from '../server/authorization.ts';
import { fields, text } from '../server/fields.ts';
import { airports, airportsNear, largeAirports } from './airports.ts';
import { countries } from './countries.ts';
import { bookableCurrencies } from './currencies.ts';

const texts = (list: readonly { text: string }[]) => list.map(({ text }) => text);
/**
 * Built once on loading, since the full list is long and does not depend on the request.
 */
const everywhere = texts(airports);

export const referenceData: Routes = (api) => {
  api.get('/airlines', plain(), ({ world }) => world.core.airlines.all);

  // Any airline code that is not empty selects the large airports; which airline it names makes no
  // difference.
  api.get('/airports', open, (request) => {
    const { airlineCode } = request.query as { airlineCode?: string };
    return airlineCode ? texts(largeAirports) : everywhere;
  });

  api.get('/airports/location', (request) => {
    const { latitude, longitude } = fields(request.query, { latitude: text, longitude: text });
    return texts(airportsNear(Number(latitude), Number(longitude)));
  });

  api.get('/api/v1/countries.json', open, () => countries);

  api.get('/api/v1/currency_config.json', () => ({
    enabled_booking_currencies: bookableCurrencies,
  }));
};

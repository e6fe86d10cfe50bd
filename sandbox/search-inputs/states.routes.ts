import type { Routes } from '../feature.ts';
import { fields, filled } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';

export const states: Routes = (api) => {
  api.get('/api/v1/states.json', async (request) => {
    const { country_code } = fields(request.query, { country_code: filled });
    const { allCountries } = await import('country-region-data');
    const regions = allCountries.find(([, code]) => code === country_code)?.[2] ?? [];
    const states = regions.flatMap(([name, code]) => (code === 'undefined' ? [] : { code, name }));
    // A country that is its own only state has none to choose from.
    if (states.length < 2) {
      throw new Refusal({ error_code: 'NoStates', error_description: 'This country has no states.' }, 404);
    }
    return states;
  });
};

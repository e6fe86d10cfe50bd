import type { Routes } from '../feature.ts';
import { marked } from '../server/authorization.ts';
import { fields, filled, oneOf, text } from '../server/fields.ts';
import { code3 } from './country-codes.ts';
import { findAddresses, findPlaces, type Place } from './known-places.ts';
import { idOf, placeWithId } from './place-ids.ts';

const isFromArcgis = ({ kind, address }: Place) =>
  kind === 'address' ? address.country !== 'US' : ['poi', 'trainstation', 'metrostation'].includes(kind);

const row = (place: Place) => ({
  ...(isFromArcgis(place) ? { magicKey: idOf('arcgis', place) } : { placeId: idOf('google', place) }),
  description: place.description,
  resultType: place.kind,
});

/** Miles around a place that belong to it. */
const resolution = ({ kind }: Place) => (kind === 'city' ? 25 : kind === 'airport' ? 10 : 5);

const details = (place: Place) => ({
  lat: place.latitude,
  lng: place.longitude,
  name: place.name,
  formattedAddress: place.description,
  resolution: resolution(place),
  resultType: place.kind,
  address: place.address,
});

export const placeSearch: Routes = (api) => {
  api.get('/api/v1/autocomplete', marked('memberid'), ({ query, session, world }) => {
    const form = fields(query, { text: filled, token: text, type: oneOf('', 'address') });
    const token = world.searchInputs.placeSessions.continue(session.member, form.token);
    const places = form.type === 'address' ? findAddresses(form.text) : findPlaces(form.text);
    return [{ token, result: places.map(row) }];
  });

  api.get('/api/v1/place/details', marked('memberid'), ({ query, session, world }) => {
    const { placeId, token } = fields(query, { placeId: filled, token: text });
    world.searchInputs.placeSessions.end(session.member, token);
    const place = placeWithId('google', placeId);
    return place ? [details(place)] : [];
  });

  api.get('/api/v1/place/details/arcgis', marked('memberid'), ({ query }) => {
    const { placeId } = fields(query, { placeId: filled, token: oneOf('') });
    const place = placeWithId('arcgis', placeId);
    if (!place) return [];
    return [{ ...details(place), address: { ...place.address, country: code3(place.address.country) } }];
  });

  // Cars wait at every airport.
  api.get('/api/v1/car_locations.json', ({ query }) => ({
    data: findPlaces(fields(query, { query: filled }).query)
      .filter(({ kind }) => kind === 'airport')
      .map(({ code, name, address }) => ({ id: code, name, country: address.country })),
  }));
};

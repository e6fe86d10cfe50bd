import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { fields, filled, oneOf, optional, text } from '../server/fields.ts';
import { code3 } from './country-codes.ts';
import { findPlaces, placeCalled, type Place } from './known-places.ts';
import { idOf, placeWithId } from './place-ids.ts';

const path = '/outside/arcgis/rest/services/World/GeocodeServer';
const json = oneOf('json');

const attributes = ({ address }: Place): Record<string, string> => ({
  StAddr: address.street,
  City: address.city,
  RegionAbbr: address.state,
  Country: code3(address.country),
  Postal: address.zip,
});

/** Plays the geocoder that the app asks when the API finds no places. */
export const geocoder: Routes = (api) => {
  api.get(`${path}/suggest`, plain(), ({ query }) => {
    const form = fields(query, { f: json, text: filled, category: text });
    return {
      suggestions: findPlaces(form.text).map((place) => ({
        text: place.description,
        magicKey: idOf('arcgis', place),
        isCollection: false,
      })),
    };
  });

  api.get(`${path}/findAddressCandidates`, plain(), ({ query }) => {
    const { singleLine, magicKey, outFields } = fields(query, {
      f: json,
      singleLine: filled,
      magicKey: optional(text),
      outFields: optional(text),
    });
    const place = magicKey
      ? placeWithId('arcgis', magicKey)
      : (placeCalled(singleLine) ?? findPlaces(singleLine)[0]);
    if (!place) return { candidates: [] };
    const wanted = Object.entries(attributes(place)).filter(([name]) => outFields?.split(',').includes(name));
    return {
      candidates: [
        {
          address: place.description,
          location: { x: place.longitude, y: place.latitude },
          score: 100,
          attributes: Object.fromEntries(wanted),
        },
      ],
    };
  });
};

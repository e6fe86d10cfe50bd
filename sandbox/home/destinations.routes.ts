/*
 * Offers destinations in three ways: a short fixed list, all places grouped by region with their
 * cheapest hotel rate, and the picture of the place nearest to a point. All of it is derived from
 * the shared places and the hotel catalogue, and nothing is kept for a member.
 */
import { nearest } from '../core/nearest.ts';
import { picture } from '../core/pictures.routes.ts';
import { places, placesOf } from '../core/places.ts';
import type { Routes } from '../feature.ts';
import { hotelsIn } from '../hotels/catalogue.ts';
import { digits, fields, text } from '../server/fields.ts';

const trending = placesOf('Malé', 'Barcelona', 'Miami', 'Tokyo');
/**
 * A Set keeps the order of insertion, so regions appear in the order in which `places` first
 * mentions them.
 */
const regions = [...new Set(places.map(({ region }) => region))];

export const destinations: Routes = (api) => {
  api.get('/api/v2/trending/destinations', (request) => {
    const { limit } = fields(request.query, { latitude: text, longitude: text, limit: digits });
    // The coordinates are read but do not affect the choice. A limit beyond the end of the list
    // gives the whole list.
    return trending.slice(0, Number(limit)).map(({ name, latitude, longitude, countryCode }) => ({
      name,
      latitude,
      longitude,
      countryCode,
      locationType: 'city',
    }));
  });

  api.get('/api/v1/hotels/deal_destinations.json', (request) =>
    regions.map((region) => ({
      region,
      destinations: places
        .filter((place) => place.region === region)
        .map((place) => ({
          destination_name: place.name,
          destination_image: picture(request, place.picture),
          total_result_count: hotelsIn(place).length,
          rate: Math.min(...hotelsIn(place).map(({ dollars }) => dollars)),
          lat: place.latitude,
          lng: place.longitude,
        })),
    })),
  );

  api.get('/api/v1/hotels/destinations.json', (request) => {
    const { latitude, longitude } = fields(request.query, { latitude: text, longitude: text });
    return nearest(places, Number(latitude), Number(longitude))
      .slice(0, 1)
      .map((place) => ({ image: picture(request, place.picture) }));
  });
};

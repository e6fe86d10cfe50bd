/*
 * Answers with destinations, their pictures and what their hotels cost. Fixed choices of sample
 * places feed most of the lists, while counts and lowest prices are taken from the catalogue on
 * each request. Two more routes look for a picture near given coordinates, one for a single point
 * and one for a whole list. Both go through the same search, which prefers sample places to
 * airports.
 */
import type { FastifyRequest } from 'fastify';
import { largeAirports, type Airport } from '../core/airports.ts';
import { chance } from '../core/chance.ts';
import { nearest } from '../core/nearest.ts';
import { picture } from '../core/pictures.routes.ts';
import { cityOf, places, placesOf, type SamplePlace } from '../core/places.ts';
import type { Routes } from '../feature.ts';
import { digits, fields, id, listOf, record, text } from '../server/fields.ts';
import { hotelsIn } from './catalogue.ts';

const trending = placesOf('Malé', 'Barcelona', 'Miami', 'Tokyo');
const resorts = placesOf('Punta Cana', 'Cancún', 'Malé');
const recommended = placesOf('Lisbon', 'New York', 'Barcelona', 'Dubai', 'Tokyo', 'Miami', 'Interlaken');

/**
 * A place without hotels would give Infinity here, so each listed place needs at least one.
 */
const lowestPrice = (place: SamplePlace) => Math.min(...hotelsIn(place).map(({ dollars }) => dollars));

/**
 * Regions come in the order in which the chosen places first name them, and places keep their
 * order within a region.
 */
const byRegion = <Destination>(
  chosen: readonly SamplePlace[],
  describe: (place: SamplePlace) => Destination,
) =>
  [...new Set(chosen.map(({ region }) => region))].map((region) => ({
    region,
    destinations: chosen.filter((place) => place.region === region).map(describe),
  }));

const scenes = ['skyline', 'oldtown', 'harbour'];
const hours = ['dawn', 'day', 'dusk', 'night'];

/** Cities without a picture of their own, but with a large airport, share some. */
function pictureOfCity({ latitude, longitude }: Airport): string {
  // The list of names is part of the seed, so scene and hour are drawn apart from each other. A
  // chance of 0.7 among three scenes gives floor(2.1) = 2, the harbour. Three scenes and four
  // hours make twelve possible pictures, and each of these names has to exist.
  const choose = (names: string[]) =>
    names[Math.floor(names.length * chance(`${names} ${latitude} ${longitude}`))];
  return `${choose(scenes)}-${choose(hours)}`;
}

/** The picture of the nearest sample place or city, so many degrees away at most. */
function pictureNear(request: FastifyRequest, point: unknown, within?: number) {
  // Coordinates are turned into numbers for the search only. The answer repeats them as they came,
  // so that the client can match them with its request.
  const { latitude, longitude } = fields(point, { latitude: id, longitude: id });
  const near = <P extends SamplePlace | Airport>(points: readonly P[]) =>
    nearest(points, Number(latitude), Number(longitude), within);
  // The first name wins, so a sample place within reach goes before a large airport, even a nearer
  // one.
  const [name] = [...near(places).map((place) => place.picture), ...near(largeAirports).map(pictureOfCity)];
  return name
    ? [{ request_latitude: latitude, request_longitude: longitude, image: picture(request, name) }]
    : [];
}

/** Places to go to, and their pictures. */
export const destinations: Routes = (api) => {
  api.get('/api/v2/trending/destinations', (request) => {
    // The coordinates are checked but not used: the list is the same everywhere and ends after
    // four places, however high the limit.
    const { limit } = fields(request.query, { latitude: text, longitude: text, limit: digits });
    return trending.slice(0, Number(limit)).map(({ name, latitude, longitude, countryCode }) => ({
      name,
      latitude,
      longitude,
      countryCode,
      locationType: 'city',
    }));
  });

  api.get('/api/v1/hotels/deal_destinations.json', (request) =>
    byRegion(places, (place) => ({
      destination_name: cityOf(place.name),
      destination_image: picture(request, place.picture),
      total_result_count: hotelsIn(place).length,
      rate: lowestPrice(place),
      lat: place.latitude,
      lng: place.longitude,
    })),
  );

  api.get('/api/v1/hotels/all_inclusives.json', (request) =>
    byRegion(resorts, (place) => ({
      destination_name: place.name,
      destination_image: picture(request, place.picture),
      properties: hotelsIn(place)
        .filter(({ allInclusive }) => allInclusive)
        .map(({ name, latitude, longitude }) => ({ name, latitude, longitude })),
    })),
  );

  api.get('/api/v1/hotels/top_destinations.json', (request) => ({
    destinations: recommended.map((place) => ({
      name: place.name,
      image: picture(request, place.picture),
      count: hotelsIn(place).length,
      latitude: place.latitude,
      longitude: place.longitude,
      price_lowest: lowestPrice(place),
    })),
  }));

  // Without a limit in degrees, unlike the list below. The answer is a list of one picture, or an
  // empty one.
  api.get('/api/v1/hotels/destinations.json', (request) => pictureNear(request, request.query));

  api.post('/api/v1/hotels/destinations/all.json', (request) => {
    // The body is a bare list, and it is wrapped because the check works on named fields.
    const { points } = fields({ points: request.body }, { points: listOf(record) });
    // A point with nothing within one degree becomes null instead of falling out, so answers keep
    // the positions of their points.
    return points.map((point) => pictureNear(request, point, 1)[0] ?? null);
  });
};

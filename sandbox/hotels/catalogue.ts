/*
 * Builds all hotels of the sandbox once, when the module loads, and finds them by place, name or
 * id. For each place it lays out quarters and names, then makes as many hotels as the locality
 * asks for, with values that follow from their index and number. Known hotels take the first
 * positions with traits of their own, and the rest get special kinds by turns. Lookups hand out
 * the same objects each time, so callers can compare hotels with ===.
 */
import { airports } from '../core/airports.ts';
import { pointFrom } from '../core/miles.ts';
import { places, type SamplePlace } from '../core/places.ts';
import { towns } from '../search-inputs/towns.ts';
import { Refusal } from '../server/refusal.ts';
import { amenities } from './amenities.ts';
import { kindsOf, pricesOf, spread } from './hotel-kinds.ts';
import type { Hotel, Quarter } from './hotel.ts';
import { idsOf, longIdOf } from './ids.ts';
import { knownHotels, type KnownHotel } from './known-hotels.ts';
import { cityOf, localityOf, type Locality } from './localities.ts';
import { picturesOf } from './pictures.ts';

function quartersOf(place: SamplePlace): Quarter[] {
  const { quarters, airports: codes } = localityOf(place);
  const ofTown = quarters.map(([name, miles, degrees]) => ({ name, ...pointFrom(place, miles, degrees) }));
  const ofAirports = airports
    .filter(({ code }) => codes.includes(code))
    .map(({ name, latitude, longitude, code }) => ({ name, latitude, longitude, airport: code }));
  // Keys start at a hundred of their own for each place: the third has 300, 301 and so on. They
  // stay unique while a place has no more than 100 quarters.
  const first = 100 * (places.indexOf(place) + 1);
  return [...ofTown, ...ofAirports].map((quarter, index) => ({ key: first + index, ...quarter }));
}

/** Each name with each pattern, neighbours with another one. */
const namesIn = ({ names, patterns }: Locality) =>
  patterns.flatMap((_, round) =>
    names.map((name, index) => patterns[(index + round) % patterns.length].replace('#', name)),
  );

function addressIn(place: SamplePlace, index: number): string {
  const streets = towns.find(({ name }) => name === place.name)?.streets ?? [];
  // Index 4 in a town of three streets takes the second street and number 11. A town needs at
  // least one street, or there is no text to fill in.
  return streets[index % streets.length].replace('#', String(3 + 2 * index));
}

/**
 * This has to stand above the catalogue, which is built while the module loads.
 */
const starsInTurn = [4, 3, 5, 3, 4, 2, 3, 4, 3, 1, 4, 5, 2];

function hotelsOf(place: SamplePlace): Hotel[] {
  const locality = localityOf(place);
  const quarters = quartersOf(place);
  const names = namesIn(locality);
  const known = knownHotels[cityOf(place)] ?? [];
  const turns = locality.hotels / quarters.length;

  const usual = (index: number): Hotel => {
    // The second place starts at 1001. Numbers stay unique up to 1000 hotels a place, and most
    // made-up values below hang on them, so a shift changes prices, ratings and ids.
    const number = 1000 * places.indexOf(place) + index + 1;
    const stars = starsInTurn[index % starsInTurn.length];
    const quarter = quarters[index % quarters.length];
    // With 60 hotels in 5 quarters there are 12 turns. Index 17 is in turn 3 of the third quarter,
    // at 0.4 * sqrt(3 / 12) = 0.2 from its middle.
    const turn = Math.floor(index / quarters.length);
    return {
      number,
      orvo: 70_000 + number,
      rateKind: '011',
      name: names[index],
      place,
      quarter,
      // All over the quarter, from its middle outwards.
      ...pointFrom(quarter, 0.4 * Math.sqrt(turn / turns), 137.5 * turn),
      stars,
      rating: Math.round(10 * (5.8 + 0.5 * stars + 1.6 * spread(number, 5))) / 10,
      reviews: Math.round(12 + 2400 * spread(number, 11) ** 2),
      address: addressIn(place, index),
      pictures: picturesOf(locality, index),
      rooms: 3 + (index % 6),
      amenities: [...amenities.keys()].filter((_, turn) => spread(number, turn + 10.3) < 0.6),
      ...pricesOf(stars, number, locality),
      views: Math.round(900 * spread(number, 13)),
      bookings: index % 6,
      score: locality.hotels - index,
    };
  };

  const withOwnTraits = ({ where, ...traits }: KnownHotel, index: number): Hotel => {
    const [quarterName, miles, degrees] = where;
    const quarter = quarters.find(({ name }) => name === quarterName) as Quarter;
    // The order matters: the place measured from the town's middle replaces the usual one, and the
    // hotel's own traits come last to win over both.
    return { ...usual(index), quarter, ...pointFrom(place, miles, degrees), ...traits };
  };

  return Array.from({ length: locality.hotels }, (_, index) => {
    // A known hotel takes the position of a usual one, so the total stays the same. It gets no
    // special kinds, only what its entry says.
    if (known[index]) return withOwnTraits(known[index], index);
    const hotel = usual(index);
    return { ...hotel, ...kindsOf(hotel, index, locality) };
  });
}

/** Every hotel of the world, the best of each place first. */
export const catalogue: readonly Hotel[] = places.flatMap(hotelsOf);

export const hotelsIn = (place: SamplePlace) => catalogue.filter((hotel) => hotel.place === place);

/**
 * The cast hides a miss: an unknown name gives undefined.
 */
export const hotelCalled = (name: string) => catalogue.find((hotel) => hotel.name === name) as Hotel;

/** By any of its ids. */
export function findHotel(id: string): Hotel {
  // Hotels may lack this number. Without the check, '000undefined' would find the first of those.
  const hotel = catalogue.find(
    (hotel) =>
      (hotel.orvo && id === `000${hotel.orvo}`) ||
      [...Object.values(idsOf(hotel)), longIdOf(hotel)].includes(id),
  );
  if (!hotel)
    throw new Refusal({ error_code: 'NotFound', error_description: 'There is no such hotel.' }, 404);
  return hotel;
}

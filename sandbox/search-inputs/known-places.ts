import { getCountryCode } from 'countries-list';
import { airports, largeAirports, type Airport } from '../core/airports.ts';
import { towns, unknownTown, type Landmark, type Town } from './towns.ts';

export interface Place {
  kind: 'city' | 'airport' | 'address' | Landmark;
  name: string;
  /** The name and where it is. No two places share it. */
  description: string;
  latitude: number;
  longitude: number;
  /** The country has two letters, or none where a territory has no code. */
  address: { street: string; city: string; state: string; country: string; zip: string };
  /** An airport's. */
  code?: string;
}

/** A place with the words that are compared with what people type. */
interface Listed extends Place {
  words: string;
  cityWords: string;
}

const letters: Record<string, string> = { æ: 'ae', ð: 'd', ı: 'i', ł: 'l', ø: 'o' };

/** Without case, accents and punctuation. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replace(/[\p{M}'’]/gu, '')
    .replace(/[æðıłø]/g, (letter) => letters[letter])
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim();

const cityOf = ({ name }: Town) => name.split(', ')[0];

interface Own {
  description?: string;
  street?: string;
  latitude?: number;
  longitude?: number;
  code?: string;
}

/** A place takes from its town what it has not of its own. */
function placeIn(town: Town, kind: Place['kind'], name: string, { street = '', ...own }: Own = {}): Listed {
  const { latitude, longitude, state, zip, countryCode: country } = town;
  const place = { latitude, longitude, description: `${name}, ${town.name}`, ...own };
  return {
    kind,
    name,
    ...place,
    address: { street, city: cityOf(town), state, country, zip },
    words: plain(place.description),
    cityWords: plain(town.name),
  };
}

/** Each a few steps further from the middle of the town. */
const stepsFrom = ({ latitude, longitude }: Town, steps: number) => ({
  latitude: Number((latitude + 0.002 * steps).toFixed(4)),
  longitude: Number((longitude - 0.001 * steps).toFixed(4)),
});

const numbered = (street: string, houseNumber = '') => street.replace('#', houseNumber).trim();

function landmarksOf(town: Town): Listed[] {
  const landmarks = Object.entries(town.landmarks) as [Landmark, string][];
  return landmarks.map(([kind, name], index) => {
    const street = numbered(town.streets[0]);
    return placeIn(town, kind, name, {
      ...(kind === 'poi' && { description: `${name}, ${street}, ${cityOf(town)}` }),
      ...stepsFrom(town, index + 1),
      street,
    });
  });
}

const addresses = (houseNumber?: string): Listed[] =>
  towns.flatMap((town) =>
    town.streets.map((name, index) => {
      const street = numbered(name, houseNumber);
      return placeIn(town, 'address', street, { ...stepsFrom(town, -index - 1), street });
    }),
  );

/** By the names that the list of airports uses. */
const countryCodes: Record<string, string> = {
  'Congo (Brazzaville)': 'CG',
  'Congo (Kinshasa)': 'CD',
  'Virgin Islands': 'VI',
};
const countryCode = (name: string) => (countryCodes[name] ??= getCountryCode(name) || '');

const townAt = ({ city, country, latitude, longitude }: Airport): Town => ({
  ...unknownTown,
  name: `${city}, ${country}`,
  latitude,
  longitude,
  countryCode: countryCode(country),
});

/** The sample towns first, then the cities with the large airports. */
function listPlaces(): Listed[] {
  const key = (town: Town) => `${plain(cityOf(town))}, ${town.countryCode}`;
  const cities = new Map(towns.map((town) => [key(town), { town, airports: [] as Airport[] }]));
  for (const airport of new Set([...largeAirports, ...airports])) {
    const town = townAt(airport);
    const city = cities.get(key(town)) ?? { town, airports: [] };
    city.airports.push(airport);
    cities.set(key(town), city);
  }
  return [...cities.values()].flatMap(({ town, airports }) => [
    placeIn(town, 'city', cityOf(town), { description: town.name }),
    ...airports.map(({ code, name, latitude, longitude }) =>
      placeIn(town, 'airport', `${name} (${code})`, { code, latitude, longitude }),
    ),
    ...landmarksOf(town),
  ]);
}

let listed: readonly Listed[] | undefined;
/** Made at the first question, since most sandboxes are never asked. */
const knownPlaces = () => (listed ??= listPlaces());

/** Those in which each typed word begins a word. An airport's code counts most, then the beginning of a name. */
function matches(text: string, places: readonly Listed[]): Place[] {
  const typed = plain(text);
  if (!typed) return [];
  const words = typed.split(' ').map((word) => ` ${word}`);
  const rank = ({ code, words, cityWords }: Listed) => {
    if (code?.toLowerCase() === typed) return 0;
    return words.startsWith(typed) || cityWords.startsWith(typed) ? 1 : 2;
  };
  return places
    .filter((place) => words.every((word) => ` ${place.words}`.includes(word)))
    .sort((a, b) => rank(a) - rank(b))
    .slice(0, 10);
}

const houseNumber = (text: string) => /(?<!\S)\d+[a-z]?(?=[\s,]|$)/i.exec(text)?.[0];

/** Streets of the sample towns, with the house number that was typed. */
export const findAddresses = (text: string) => matches(text, addresses(houseNumber(text)));

export function findPlaces(text: string): Place[] {
  const number = houseNumber(text);
  return matches(text, number ? [...knownPlaces(), ...addresses(number)] : knownPlaces());
}

/** The place of exactly this description. */
export const placeCalled = (description: string) =>
  [...findAddresses(description), ...findPlaces(description)].find(
    (place) => place.description === description,
  );

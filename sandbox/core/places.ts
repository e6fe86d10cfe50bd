/** A place that the sample world knows well: hotels, offers and searches lie here. */
export interface SamplePlace {
  name: string;
  latitude: number;
  longitude: number;
  countryCode: string;
  /** By which its clocks go. */
  zone: string;
  /** The key of its name. */
  region: string;
  /** A file of the app's own pictures, without its ending. */
  picture: string;
}

const place = (
  name: string,
  latitude: number,
  longitude: number,
  countryCode: string,
  zone: string,
  region: string,
  picture: string,
): SamplePlace => ({ name, latitude, longitude, countryCode, zone, region, picture });

export const places: readonly SamplePlace[] = [
  place('Lisbon, Portugal', 38.7223, -9.1393, 'PT', 'Europe/Lisbon', 'regions.europe', 'oldtown-day'),
  place('Barcelona, Spain', 41.3874, 2.1686, 'ES', 'Europe/Madrid', 'regions.europe', 'harbour-day'),
  place('Rome, Italy', 41.9028, 12.4964, 'IT', 'Europe/Rome', 'regions.europe', 'terrace-dusk'),
  place('Oslo, Norway', 59.9139, 10.7522, 'NO', 'Europe/Oslo', 'regions.europe', 'harbour-dawn'),
  place('Interlaken, Switzerland', 46.6863, 7.8632, 'CH', 'Europe/Zurich', 'regions.europe', 'mountains-day'),
  place('Cancún, Mexico', 21.1619, -86.8515, 'MX', 'America/Cancun', 'regions.caribbean', 'coast-day'),
  place(
    'Punta Cana, Dominican Republic',
    18.5601,
    -68.3725,
    'DO',
    'America/Santo_Domingo',
    'regions.caribbean',
    'island-dawn',
  ),
  place(
    'Miami, FL, United States',
    25.7617,
    -80.1918,
    'US',
    'America/New_York',
    'regions.north_america',
    'pool-dusk',
  ),
  place(
    'New York, NY, United States',
    40.7128,
    -74.006,
    'US',
    'America/New_York',
    'regions.north_america',
    'skyline-dusk',
  ),
  place(
    'Denver, CO, United States',
    39.7392,
    -104.9903,
    'US',
    'America/Denver',
    'regions.north_america',
    'mountains-dawn',
  ),
  place(
    'Dubai, United Arab Emirates',
    25.2048,
    55.2708,
    'AE',
    'Asia/Dubai',
    'regions.middle_east',
    'dunes-dusk',
  ),
  place('Tokyo, Japan', 35.6762, 139.6503, 'JP', 'Asia/Tokyo', 'regions.asia', 'skyline-night'),
  place('Malé, Maldives', 4.1755, 73.5093, 'MV', 'Indian/Maldives', 'regions.asia', 'island-day'),
];

/** "Lisbon" of "Lisbon, Portugal". */
export const cityOf = (name: string) => name.split(',')[0];

/** The places of these cities, in this order. */
export const placesOf = (...cities: string[]) =>
  cities.flatMap((city) => places.filter(({ name }) => name.startsWith(`${city},`)));

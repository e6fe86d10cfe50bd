/*
 * Writes the long texts and the list of amenities on a hotel's page. Nothing is random: phrases
 * are picked by the hotel's number, and other sentences depend on its amenities, stars and fees,
 * so a page reads the same on each visit. Amenities are kept as ids and compared by name, which
 * ties the words here to the names in the amenities map. Some values are HTML and others plain
 * text.
 */
import { largeAirports } from '../../core/airports.ts';
import { milesBetween } from '../../core/miles.ts';
import { nearest } from '../../core/nearest.ts';
import { amenities } from '../amenities.ts';
import { spread } from '../hotel-kinds.ts';
import type { Hotel } from '../hotel.ts';
import { cityOf } from '../localities.ts';

const list = (...facts: string[]) => `<ul>${facts.map((fact) => `<li>${fact}</li>`).join('')}</ul>`;

/**
 * The number of phrases counts in the pick: adding one here, or to the two lists below, changes
 * the texts of many hotels.
 */
const rooms = [
  'Bright rooms',
  'Plain, well-kept rooms',
  'High rooms with tall windows',
  'Small rooms with good beds',
  'Panelled rooms',
];
const floors = [
  'two low floors',
  'three floors around a yard',
  'four quiet floors',
  'five floors and a lift',
];
const nearby = [
  'the market hall',
  'the main square',
  'the tram',
  'a park with old trees',
  'the station',
  'a street of small restaurants',
  'the water',
];

/** What is worth a sentence of its own, by the amenity's name. */
const praise: Record<string, string> = {
  Pool: 'The pool opens at seven and has a few quiet corners.',
  Restaurant: 'The kitchen serves until ten, and something warm to those who land later.',
  'Airport shuttle': 'A shuttle leaves for the airport every half hour, from five in the morning on.',
  Spa: 'A small spa with a steam room lies in the basement.',
  'Pets allowed': 'Dogs get a blanket and a bowl.',
};

/** One of them, the same one each time. */
const pick = (texts: readonly string[], { number }: Hotel, seed: number) =>
  texts[Math.floor(texts.length * spread(number, seed))];

function aboutHotel(hotel: Hotel): string {
  // From 2 to 10 minutes. Hotel 1001 has a remainder of 2 and so lies 4 minutes away.
  const minutes = 2 + (hotel.number % 9);
  // An amenity without praise gives an empty list, which flatMap drops. If an amenity is renamed
  // in the map but not here, its sentence vanishes without an error.
  const sentences = hotel.amenities.flatMap((id) => praise[amenities.get(id) ?? ''] ?? []);
  return [
    `${pick(rooms, hotel, 2)} on ${pick(floors, hotel, 3)}, ${minutes} minutes on foot from ${pick(nearby, hotel, 7)}.`,
    ...sentences,
  ].join(' ');
}

function locationOf(hotel: Hotel): string {
  const { place, quarter } = hotel;
  // No limit is given for the distance, because the text below needs an airport in every case.
  const [airport] = nearest(largeAirports, hotel.latitude, hotel.longitude);
  // Both distances start at the hotel itself, not at its quarter, and are texts with one decimal,
  // such as 2.0.
  const [toMiddle, toAirport] = [place, airport].map((point) => milesBetween(point, hotel).toFixed(1));
  return (
    `<p>In <b>${quarter.name}</b>, ${toMiddle} miles from the middle of ${cityOf(place)} ` +
    `and ${toAirport} miles from ${airport.name} (${airport.code}).</p>`
  );
}

/** What a hotel tells of itself at length. Some have more to say than others. */
export function descriptionsOf(hotel: Hotel) {
  // The made-up text stands in only where the hotel has none of its own.
  const { number, about = aboutHotel(hotel), feeDollars, stars } = hotel;
  const has = (name: string) => hotel.amenities.some((id) => amenities.get(id) === name);
  // What is undefined here is left out of the JSON, so a page shows only sections that apply.
  // Hotel 1004 has an even number, hence the door code after 11 PM, and 1004 % 7 is 3, hence the
  // note about the lift.
  return {
    location_description: locationOf(hotel),
    property_information: about,
    room_description: 'All rooms have a safe, a kettle & a hair dryer. Cots are free.',
    checkin_time: '3:00 PM',
    checkout_time: '11:00 AM',
    checkin_instructions: list(
      'Bring a photo ID and the card that you have paid with.',
      number % 2
        ? 'The desk is open day and night.'
        : 'After 11 PM the door opens with the code of your confirmation.',
    ),
    know_before_you_go: list(
      'Guests under 18 stay with an adult.',
      has('Pets allowed') ? 'Pets are welcome for a small fee.' : 'Pets stay at home.',
    ),
    renovations_description:
      number % 7 === 3 ? '<p>The <b>lift</b> is being renewed until the end of the season.</p>' : undefined,
    amenities_description: stars > 2 ? 'Towels, slippers and an umbrella wait in the wardrobe.' : undefined,
    dining_description: has('Restaurant')
      ? 'Breakfast from 6:30 to 10:30 AM, dinner from 6 to 10 PM. The bar closes at midnight.'
      : undefined,
    business_amenities_description:
      stars > 3 ? 'A room for meetings of up to 12 people, and a printer at the desk.' : undefined,
    mandatory_fees_description: feeDollars
      ? `<p>Due at the hotel:</p>${list(`Resort fee: $${feeDollars} a night in each room`)}`
      : undefined,
    room_fees_description: has('Parking') ? list('Parking: $18 a day') : undefined,
  };
}

/** What suppliers call some of the amenities that results are filtered by. */
const suppliersWords: Record<string, string> = {
  Gym: 'Fitness Facilities',
  Pool: 'Outdoor pool',
  Spa: 'Full-service spa',
};

/** The last ones are known to nobody but the hotel. */
const services = [
  '24-Hour Front Desk',
  'Elevator/lift',
  'Luggage storage',
  'Daily maid service',
  'Bar/Lounge',
  'Dry cleaning/laundry service',
  'Library of left-behind books',
  'Bicycles for hire',
  'Roof terrace',
];

export function amenitiesOf({ amenities: ids, number }: Hotel) {
  // An id that the map does not know would become an empty name.
  const filtered = ids.map((id) => amenities.get(id) ?? '');
  // About six in ten services for each hotel. The seeds run from 20.7 to 28.7: a square number as
  // seed would give 0 for every hotel, and the fraction keeps clear of those.
  const others = services.filter((_, turn) => spread(number, turn + 20.7) < 0.6);
  // Names without a supplier's word stay as they are. The description repeats the name.
  return [...filtered.map((name) => suppliersWords[name] ?? name), ...others].map((name) => ({
    name,
    description: name,
  }));
}

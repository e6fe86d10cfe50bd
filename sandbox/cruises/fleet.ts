/*
 * Holds the ships of the sandbox as constant data, with small functions that read it: whether a
 * ship sails in a month, which text of `lengths` covers a number of nights, and what different
 * values a field has across the fleet. Nothing here changes while the program runs, and the
 * readonly types guard that only at compile time. The order of the ships and of `lengths` matters,
 * since `ofFleet` and `lengthOf` both go through their list from the front.
 */
import type { CruiseDeal } from './deal.ts';

export interface Ship {
  name: string;
  line: string;
  region: string;
  /**
   * The headlines in hard-deals.ts are made of a number from `nights` and this text, as in “7
   * Nights Western Mediterranean”. After a change here, an entry there may name a pair that no
   * ship has.
   */
  route: string;
  /** The first one is where it departs. */
  ports: readonly string[];
  /**
   * Not sorted: several ships start with a length from the middle, so don't take the first for the
   * shortest.
   */
  nights: readonly number[];
  /** From the first to the last month in which it sails, 1 is January. */
  season: readonly [number, number];
  /** Dollars a night, in the plainest cabin. */
  rate: number;
  picture: string;
  /** Whose deals it has. */
  dealType: CruiseDeal['deal_type'];
  /** The chips that find it. */
  filters: readonly string[];
}

/**
 * Without `as const` this would be a `number[]`, which doesn't fit the pair that `season` wants.
 */
const allYear = [1, 12] as const;

export const fleet: readonly Ship[] = [
  {
    name: 'Calder Meridian',
    line: 'Calder Ocean Line',
    region: 'Mediterranean',
    route: 'Western Mediterranean',
    ports: ['Port Maren', 'Isla Corva', 'Saint Ambry', 'Torrevale'],
    nights: [7, 10, 14, 4],
    season: allYear,
    rate: 75,
    picture: 'ship-day',
    dealType: 'voyages',
    filters: ['family'],
  },
  {
    name: 'Tidewater Aurelia',
    line: 'Tidewater Voyages',
    region: 'Caribbean',
    route: 'Southern Islands',
    ports: ['Cape Linden', 'Coral Bight', 'Little Sable', 'Palm Reach'],
    nights: [5, 7, 10, 3],
    season: allYear,
    rate: 86,
    picture: 'island-day',
    dealType: 'voyages',
    filters: ['family'],
  },
  {
    name: 'Norden Skald',
    line: 'Norden Coast',
    region: 'Northern Europe',
    route: 'Northern Fjords',
    ports: ['Hallvik', 'Storeby', 'Isfoss', 'Nordhamn'],
    nights: [11, 7, 14],
    season: [4, 10],
    rate: 104,
    picture: 'harbour-dusk',
    dealType: 'cruises_voyages',
    filters: [],
  },
  {
    name: 'Ormond Linnet',
    line: 'Ormond Rivers',
    region: 'Rivers of Europe',
    route: 'Vineyards and Castles',
    ports: ['Altbruck', 'Weinfurt', 'Steinau', 'Lindenmark'],
    nights: [7, 4, 10, 14],
    season: [3, 12],
    rate: 168,
    picture: 'oldtown-day',
    dealType: 'voyages',
    filters: ['rivers'],
  },
  {
    name: 'Petrel',
    line: 'Hale & Wren Yachts',
    region: 'Canada & New England',
    route: 'Lighthouses & Lobster',
    ports: ['Gull Harbor', 'Wrenport', 'Cape Tansy', 'Fairhaven Quay'],
    nights: [6, 9, 12],
    season: [5, 10],
    rate: 210,
    picture: 'coast-day',
    dealType: 'voyages',
    filters: ['all-inclusive'],
  },
  {
    name: 'Calder Equinox',
    line: 'Calder Ocean Line',
    region: 'Mediterranean',
    route: 'Eastern Mediterranean',
    ports: ['Torrevale', 'Kalanthe', 'Port Selene', 'Myrtos'],
    nights: [8, 12, 16],
    season: [3, 11],
    rate: 92,
    picture: 'ship-dusk',
    dealType: 'cruises_voyages',
    filters: ['all-inclusive'],
  },
  {
    name: 'Tidewater Celeste',
    line: 'Tidewater Voyages',
    region: 'Caribbean',
    route: 'Lagoons and Reefs',
    ports: ['Palm Reach', 'Sandpiper Cay', 'Blue Hollow', 'Cape Linden'],
    nights: [4, 6, 8, 12],
    season: [10, 12],
    rate: 68,
    picture: 'island-dusk',
    dealType: 'voyages',
    filters: ['family'],
  },
  {
    name: 'Norden Saga',
    line: 'Norden Coast',
    region: 'Northern Europe',
    route: 'Winter Lights',
    ports: ['Nordhamn', 'Isfoss', 'Vinterby', 'Hallvik'],
    nights: [7, 10, 13, 16],
    season: allYear,
    rate: 118,
    picture: 'ship-night',
    dealType: 'cruises',
    filters: ['family'],
  },
  {
    name: 'Avonlea Empress',
    line: 'Avonlea Grand Ocean and River Steamship Company',
    region: 'Pacific',
    route: 'Southern Pacific',
    ports: ['Port Avonlea', 'Tiare Bay', 'Motu Lani', 'Kestrel Atoll'],
    nights: [9, 5, 3],
    season: allYear,
    rate: 149,
    picture: 'ship-dawn',
    dealType: 'cruises',
    filters: ['adults-only'],
  },
];

/**
 * Both ends count: a season of [10, 12] holds for 10, 11 and 12, but not for 1. The first month
 * must not be greater than the last, as a season written over the new year, such as [11, 2], would
 * match no month.
 */
export const sailsIn = ({ season: [first, last] }: Ship, month: number) => first <= month && month <= last;

/** The texts in which the engine and the CMS tell lengths apart. */
export const lengths = ['1-5', '6-9', '10-14', '15-99'] as const;

/**
 * Takes the first text whose upper end is not below the nights, so `lengths` has to stay in
 * ascending order. For 8 nights, 5 is too small and 9 is enough, which gives “6-9”. The lower end
 * is not looked at. The `!` relies on nights of 99 or less; the longest in the fleet are 16.
 */
export const lengthOf = (nights: number) => lengths.find((length) => nights <= Number(length.split('-')[1]))!;

/** Every value once, in the order in which ships have them. */
export const ofFleet = (read: (ship: Ship) => string) => [...new Set(fleet.map(read))];

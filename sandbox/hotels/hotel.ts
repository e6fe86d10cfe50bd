import type { SamplePlace } from '../core/places.ts';
import type { RoomKind } from './rooms/room-kind.ts';

export type Competitor = 'BKG' | 'EPS' | 'AGD' | 'PCN';

/** A part of a town, or the surroundings of an airport. */
export interface Quarter {
  key: number;
  name: string;
  latitude: number;
  longitude: number;
  /** The airport's code. */
  airport?: string;
}

/** A hotel as the world knows it, whoever looks for a room. Amounts are dollars for a night in one room. */
export interface Hotel {
  /** The supplier's own. */
  number: number;
  /** The API's own number. */
  orvo?: number;
  /** Supplier and kind of rate, as the short ids begin. With 1, 2 or 5 at the end it takes credits. */
  rateKind: string;
  name: string;
  chain?: string;
  place: SamplePlace;
  quarter: Quarter;
  latitude: number;
  longitude: number;
  stars: number;
  /** Of 10. */
  rating?: number;
  reviews?: number;
  /** Names of the app's own pictures. */
  pictures: readonly string[];
  amenities: readonly number[];
  /** Street and house number. */
  address: string;
  /** What it says of itself, where it has words of its own. May hold markup. */
  about?: string;
  /** How many pictures its page has, unless it shows each scene of its place once. */
  gallerySize?: number;
  /** Its own, or how many of the usual ones. */
  rooms: number | readonly RoomKind[];

  dollars: number;
  publicDollars: number;
  competitors: Partial<Record<Competitor, number>>;
  /** Paid on arrival, beside the rate. */
  feeDollars?: number;
  /** How much more Friday and Saturday cost: 0.2 is a fifth. */
  weekendExtra?: number;
  fullAtWeekends?: boolean;
  /** Searches find it, but it has no rooms left. */
  soldOut?: boolean;
  /** Its rooms cost more than their list says, by this factor, as soon as one is chosen. */
  riseOfPrice?: number;

  promotions?: readonly string[];
  payLater?: boolean;
  allInclusive?: boolean;
  adultsOnly?: boolean;
  builtYear?: number;
  bestSellerRank?: number;
  views: number;
  bookings: number;
  /** The API recommends those with the highest score first. */
  score: number;
}

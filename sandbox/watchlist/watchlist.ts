/*
 * Holds two stores of watchers, one for stays and one for flights, which the routes reach through
 * the world, and fills them with samples for two members at the start. Each store counts its own
 * ids, so a stay and a flight can have the same one.
 */
import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { flightWatchers } from './flight-watchers.routes.ts';
import { hotelWatchers } from './hotel-watchers.routes.ts';
import { fiftyStays, ordinaryFlights, ordinaryStays } from './sample-watchers.ts';
import type { WatchedFlight } from './watched-flight.ts';
import type { WatchedStay } from './watched-stay.ts';
import { Watchers } from './watchers.ts';

/** Stays whose price, and flights whose free seats members follow. */
export class Watchlist implements Feature {
  readonly routes = [hotelWatchers, flightWatchers];
  readonly hotels = new Watchers<WatchedStay>();
  readonly flights = new Watchers<WatchedFlight>();

  constructor({ members: { sample } }: Account) {
    this.hotels.add(sample.ordinary, ...ordinaryStays());
    this.hotels.add(sample.paysInPesos, ...fiftyStays());
    this.flights.add(sample.ordinary, ...ordinaryFlights());
  }
}

/*
 * Joins all that concerns booked trips into one feature: the routes to be served and the stores on
 * which they work. The stores are built once from the sample members and then shared, so a change
 * made through one route is seen by the others, for example a joined itinerary by the wallet
 * passes.
 */
import type { Account } from '../account/account.ts';
import type { Core } from '../core/core.ts';
import type { Feature } from '../feature.ts';
import { carRentals } from './car-rentals.routes.ts';
import { CarRentals } from './car-rentals.ts';
import { cityBanners } from './city-banners.routes.ts';
import { flightTrips } from './flight-trips.routes.ts';
import { hotelCancellation } from './hotel-cancellation.routes.ts';
import { hotelStays } from './hotel-stays.routes.ts';
import { HotelStays } from './hotel-stays.ts';
import { policies } from './policies.routes.ts';
import { sharedItineraries } from './shared-itineraries.routes.ts';
import { SharedItineraries } from './shared-itineraries.ts';
import { walletPasses } from './wallet-passes.routes.ts';

/** What members have booked; the flights have a feature of their own. */
export class Trips implements Feature {
  readonly routes = [
    carRentals,
    cityBanners,
    flightTrips,
    hotelCancellation,
    hotelStays,
    policies,
    sharedItineraries,
    walletPasses,
  ];
  readonly carRentals: CarRentals;
  readonly hotelStays: HotelStays;
  readonly sharedItineraries: SharedItineraries;

  constructor({ outbox }: Core, { members }: Account) {
    this.carRentals = new CarRentals(members);
    this.hotelStays = new HotelStays(members, outbox);
    // Has to come after the hotel stays: its constructor reads them at once to share the samples
    // of one member with another.
    this.sharedItineraries = new SharedItineraries(members, this.hotelStays);
  }
}

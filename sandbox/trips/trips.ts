import type { Account } from '../account/account.ts';
import type { Core } from '../core/core.ts';
import type { Feature } from '../feature.ts';
import { hotelStays } from './hotel-stays.routes.ts';
import { HotelStays } from './hotel-stays.ts';
import { sharedItineraries } from './shared-itineraries.routes.ts';
import { SharedItineraries } from './shared-itineraries.ts';

export class Trips implements Feature {
  readonly routes = [hotelStays, sharedItineraries];
  readonly hotelStays: HotelStays;
  readonly sharedItineraries = new SharedItineraries();

  constructor({ outbox }: Core, { members }: Account) {
    this.hotelStays = new HotelStays(members, outbox);
  }
}

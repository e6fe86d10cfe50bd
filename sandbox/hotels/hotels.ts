/*
 * Brings the hotel routes together as one feature, along with the bookings and reviews that
 * outlast a single request. Handlers reach these through the `hotels` of their world, so posted
 * reviews and read pages go through the same Reviews object. Another instance of Hotels starts
 * with its own.
 */
import type { Feature } from '../feature.ts';
import { Bookings } from './booking/bookings.ts';
import { hotelReservations } from './booking/reservations.routes.ts';
import { destinations } from './destinations.routes.ts';
import { hotelDetails } from './details/details.routes.ts';
import { recommendations } from './details/recommendations.routes.ts';
import { hotelReviews } from './reviews/reviews.routes.ts';
import { Reviews } from './reviews/reviews.ts';
import { hotelRooms } from './rooms/rooms.routes.ts';
import { hotelSearch } from './search.routes.ts';
import { hotelStream } from './stream.routes.ts';

/** The hotels of the sample places, and what is asked of them. */
export class Hotels implements Feature {
  readonly routes = [
    destinations,
    hotelSearch,
    hotelStream,
    hotelDetails,
    hotelRooms,
    hotelReviews,
    recommendations,
    hotelReservations,
  ];
  readonly bookings = new Bookings();
  readonly reviews = new Reviews();
  /** Milliseconds until a stream is complete. */
  suppliersTake = 2000;
}

import { moment, weekday } from '../core/days.ts';
import { places } from '../core/places.ts';
import { flightCalled } from '../flights/timetable.ts';
import { hotelCalled, hotelsIn } from '../hotels/catalogue.ts';
import { newlyWatched, type WatchedFlight } from './watched-flight.ts';
import type { WatchedStay } from './watched-stay.ts';

/** Of two, from Monday to Friday, in so many weeks. Its price is followed for some weeks already. */
const stayIn = (weeks: number) => ({
  checkin: weekday(1, weeks),
  checkout: weekday(5, weeks),
  guests: ['2'],
  checks: 13,
});

export const ordinaryStays = (): WatchedStay[] => [
  { hotel: hotelCalled('Hotel Ribeira Nova'), room: 0, ...stayIn(3) },
  { hotel: hotelCalled('The Alder House'), ...stayIn(6) },
  // This room is gone once it is chosen.
  { hotel: hotelCalled('The Changing Guard'), room: 4, ...stayIn(5) },
  { hotel: hotelCalled('Hotel Sol y Palma'), room: 0, ...stayIn(8) },
  { hotel: hotelCalled('Hotel Sol y Palma'), ...stayIn(12), guests: ['2,5,9', '1'] },
];

/** All over the world, every other one in a certain room. */
export const fiftyStays = (): WatchedStay[] =>
  places
    .flatMap((place) => hotelsIn(place).slice(0, 4))
    .slice(0, 50)
    .map((hotel, index) => ({ hotel, room: index % 2 ? undefined : 0, ...stayIn(2 + (index % 9)) }));

/** Each airline tells its free seats in another way. */
export const ordinaryFlights = (): WatchedFlight[] => [
  { ...newlyWatched(flightCalled('NV 1284 LIS', weekday(1, 3)), 'Y'), updatedAt: moment(-1) },
  { ...newlyWatched(flightCalled('TL 402 JFK', weekday(5, 3)), 'Y'), updatedAt: moment(-2) },
  // The app has no mark of this airline.
  { ...newlyWatched(flightCalled('G4 77 BOS', weekday(3, 5)), 'Y'), updatedAt: moment(-5) },
  { ...newlyWatched(flightCalled('OK 6 OSL', weekday(6, 7)), 'Y'), updatedAt: moment(-9) },
];

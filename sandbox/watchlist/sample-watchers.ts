import { moment, weekday } from '../core/days.ts';
import { places } from '../core/places.ts';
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

/** `flightOn('2027-06-07', 'NV;1284', 'LIS 10:45 am', 'JFK 1:50 pm')` */
function flightOn(
  day: string,
  name: string,
  departure: string,
  arrival: string,
  arrivalDate = day,
): WatchedFlight {
  const [transportingCarrier, flightNumber] = name.split(';');
  const [from, to] = [departure, arrival].map((end) => ({ code: end.slice(0, 3), time: end.slice(4) }));
  const time = from.time.replace(/[: ]/g, '').toUpperCase().padStart(6, '0');
  return newlyWatched(
    {
      transportingCarrier,
      flightNumber,
      departureAirportCode: from.code,
      arrivalAirportCode: to.code,
      departureDate: day,
      arrivalDate,
      departureTime: from.time,
      arrivalTime: to.time,
      entitlement: 'sa',
      flightLoadKeyEconomy: `738;${name};${day};${from.code};${to.code};${time};Y`,
      flightLoadKeyFirst: '',
    },
    'Y',
  );
}

const faces = ['happy', 'fair', 'sad'];

/** Each airline tells its loads in another way. */
export const ordinaryFlights = (): WatchedFlight[] => [
  { ...flightOn(weekday(1, 3), 'NV;1284', 'LIS 10:45 am', 'JFK 1:50 pm'), updatedAt: moment(-1) },
  {
    ...flightOn(weekday(5, 3), 'TL;402', 'JFK 7:05 am', 'LIS 7:20 pm'),
    loadAt: (check) => ({ face: faces[check % faces.length] }),
    updatedAt: moment(-2),
  },
  {
    // The app has no mark of this airline.
    ...flightOn(weekday(3, 5), 'G4;77', 'BOS 12:10 pm', 'MIA 3:42 pm'),
    loadAt: () => ({ value: 'N/A' }),
    updatedAt: moment(-5),
  },
  {
    ...flightOn(weekday(6, 7), 'MR;6', 'OSL 9:30 pm', 'BCN 12:55 am', weekday(7, 7)),
    loadAt: () => ({}),
    updatedAt: moment(-9),
  },
];

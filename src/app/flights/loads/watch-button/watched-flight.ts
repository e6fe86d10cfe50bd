import { FlightSegment } from '@app/flights/card/flight.model';
import {
  FlightWatcher,
  FlightWatcherRequest,
  FlightWatchingData,
} from '@app/watchlist/store/flight-watchlist.model';

/** The ways in which the member is told of changes. */
const NOTIFICATION_TYPES = [9, 11, 13, 15];

/** What has to be known of a flight. Not every page has its day and all its codes. */
export type WatchableFlight = Pick<
  FlightSegment,
  | 'airlineCode'
  | 'flightNumber'
  | 'departureTime'
  | 'departureMeridian'
  | 'arrivalTime'
  | 'arrivalMeridian'
  | 'flightLoadKeyEconomy'
  | 'flightLoadKeyFirst'
> &
  Partial<FlightSegment>;

/** The request that watches a flight, and the JSON by which the store knows it meanwhile. */
export function watchingOf(flight: WatchableFlight, selectedDate: string, email?: string) {
  const day = flight.departureDate || selectedDate;
  const data: FlightWatchingData = {
    departureAirportCode: flight.departureCode || flight.departureAirportCode,
    arrivalAirportCode: flight.arrivalCode || flight.arrivalAirportCode,
    // The API finds the flight by the day of its departure.
    arrivalDate: day,
    departureDate: day,
    arrivalTime: `${flight.arrivalTime} ${flight.arrivalMeridian.toLowerCase()}`,
    departureTime: `${flight.departureTime} ${flight.departureMeridian.toLowerCase()}`,
    entitlement: 'sa',
    flightLoadKeyEconomy: flight.flightLoadKeyEconomy || '',
    flightLoadKeyFirst: flight.flightLoadKeyFirst || '',
    flightNumber: flight.flightNumber,
    transportingCarrier: flight.airlineCode,
  };
  const flightId = JSON.stringify(data);
  const params: FlightWatcherRequest = {
    watchlist: {
      serviceClass: flight.flightLoadKeyFirst ? 'F' : 'Y',
      flights: [flightId],
      ...(email && { email }),
      watchlist_notification_type_ids: NOTIFICATION_TYPES,
    },
  };
  return { flightId, params };
}

/** Whether a watcher follows this flight. The key of economy decides, where both have one. */
export function watches({ watching_data: watched }: FlightWatcher, segment: WatchableFlight): boolean {
  const { flightLoadKeyEconomy: economy, flightLoadKeyFirst: first } = segment;
  if (economy && watched.flightLoadKeyEconomy) return economy === watched.flightLoadKeyEconomy;
  return !!first && first === watched.flightLoadKeyFirst;
}

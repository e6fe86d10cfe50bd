import { FLY_ANYWHERE } from '@app/search-inputs/places/locations-modal/location-selection';
import { FlyAnywhereDestination } from './fly-anywhere.model';
import { Leg, SearchFormSettings } from '../flight-search.model';

/** Flights with many free seats, and the route that they fly. */
export interface GoodLoads {
  from: string;
  to: string;
  flights: { flight_number: string }[];
}

/** All that the results need of them: the whole records would make an address that servers refuse. */
export function goodLoadsOf(
  { arrival_airport, goodLoadsFlights }: FlyAnywhereDestination,
  from: string,
): GoodLoads {
  const numbers = new Set(goodLoadsFlights.map(({ flight_number }) => flight_number));
  return { from, to: arrival_airport, flights: [...numbers].map((flight_number) => ({ flight_number })) };
}

/** Anywhere has become somewhere. */
export function withDestination(legs: Leg[], airport: string): Leg[] {
  const known = (place: string) => (place === FLY_ANYWHERE ? airport : place);
  return legs.map((leg) => ({
    ...leg,
    departure_location: known(leg.departure_location),
    departure_location_name: known(leg.departure_location_name),
    arrival_location: known(leg.arrival_location),
    arrival_location_name: known(leg.arrival_location_name),
  }));
}

/** Until when one may fly anywhere, as the query wants it. */
export function endOfWindow(settings?: SearchFormSettings): string {
  const [window] = settings?.searchOption?.calendarBookingWindows ?? [];
  const end = new Date();
  end.setHours(0, 0, 0, 0);
  end.setDate(end.getDate() + (window ? parseInt(window.forward, 10) + 1 : 31));
  return end.toISOString();
}

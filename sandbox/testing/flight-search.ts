import { day } from '../core/days.ts';
import type { testSandbox } from './client.ts';

/** "LIS JFK" in so many days. */
const leg = (route: string, inDays: number, booking_window = '0|2359') => {
  const [departure_location, arrival_location] = route.split(' ');
  return {
    departure_location,
    departure_location_name: departure_location,
    arrival_location,
    arrival_location_name: arrival_location,
    departure_date: day(inDays),
    booking_window,
  };
};

interface Wishes {
  window?: string;
  passengerId?: string;
  [field: string]: unknown;
}

/** What the app posts for a trip: `searchFor({ 'LIS JFK': 20, 'JFK LIS': 25 })`. */
export function searchFor(trip: Record<string, number>, { window, passengerId, ...wishes }: Wishes = {}) {
  const legs = Object.entries(trip).map(([route, inDays]) => leg(route, inDays, window));
  return {
    type_of_trip: ['OW', 'RT'][legs.length - 1] ?? 'MC',
    transporting_airline: '',
    special_passengers: [],
    reason_for_travel: 'SAFAM',
    passengers: [{ passengerId: passengerId ?? '4001', passengerType: 'EM' }],
    only_online_flights: '',
    minimum_connection_time: '01:15',
    legs,
    is_confirmed_discount: false,
    allotment_program: '',
    only_nonstop_flights: '0',
    ...wishes,
  };
}

export interface OfferedFlight {
  routeId: string;
  economyClass: { available: string; ps: string; sa: string; fare: number | string };
  firstClass?: OfferedFlight['economyClass'];
  labels: { soldOut: boolean };
  flightDetailsParams: { flightNumber: string; totTravelTime: number | string };
  segments: {
    airlineCode: string;
    departureDate: string;
    arrivalDate: string;
    departureTime: string;
    departureMeridian: string;
    layoverTime: string;
    flightLoadKeyEconomy: string;
    flightLoadKeyFirst: string;
  }[];
}

/** The road of a member from a search to the flights. */
export function roadOf(
  ask: Awaited<ReturnType<typeof testSandbox>>['ask'],
  token: string,
  tool = 'ticketing',
) {
  const at = (search: string, segment: number) => `/flights/${tool}/searches/${search}/segments/${segment}`;
  const look = async (search: string, segment = 1) =>
    (await ask(`GET ${at(search, segment)}/selections/new.json`, { token })).body;
  const flightsOf = async (search: string, segment = 1): Promise<OfferedFlight[]> =>
    (await look(search, segment)).search.segments[segment].flights;
  return {
    look,
    flightsOf,
    search: (...asked: Parameters<typeof searchFor>) =>
      ask(`POST /flights/${tool}/searches.json`, { token, body: searchFor(...asked) }),
    goTo: (search: string, segment: number, inDays: number) =>
      ask(`PUT ${at(search, segment)}.json`, {
        token,
        body: { flight_date: day(inDays), showModifyResults: 'true' },
      }),
    /** `choose(search, 1, 'NV1284', 'F-SA')` */
    async choose(search: string, segment: number, number: string, seat = 'Y-SA') {
      const [service_class, entitlement] = seat.split('-');
      const flights = await flightsOf(search, segment);
      const flight = flights.find(({ flightDetailsParams }) => flightDetailsParams.flightNumber === number);
      const body = { entitlement, service_class, route_id: flight?.routeId ?? number };
      return ask(`POST ${at(search, segment)}/selections.json`, { token, body });
    },
  };
}

/*
 * Brings found and saved flights into one shape, so that the same card can show both, and turns
 * that shape into the body for saving. Of a found flight only the first segment is taken. The day
 * comes from the economy load key where it has one, otherwise from the search.
 */
import { Flight, FlightSegment } from '@app/flights/card/flight.model';
import { CheckLoadsSavedFlight, CheckLoadsSaveRequest, SavedFlights } from './check-loads.model';

/** What the pages of checked loads know of a flight: it was just found, or saved before. */
export interface CheckLoadsFlight {
  /** Its place in the list that it comes from. */
  id: number;
  /** "2027-06-07" */
  flightDate: string;
  /**
   * Limited to what a saved flight can fill as well; a field added here has to be supplied by
   * `savedFlight` too.
   */
  segment: Pick<
    FlightSegment,
    | 'airlineCode'
    | 'flightNumber'
    | 'flightTime'
    | 'departureCode'
    | 'departureCity'
    | 'departureTime'
    | 'departureMeridian'
    | 'arrivalCode'
    | 'arrivalCity'
    | 'arrivalTime'
    | 'arrivalMeridian'
    | 'flightLoadKeyEconomy'
    | 'flightLoadKeyFirst'
    | 'showFlightLoad'
  >;
}

/** A flight without an economy class has no key that tells its day. */
const dayOf = (economyKey: string, day: string) => economyKey?.split(';')[3] || day;

/** Of a search for one day. */
export const foundFlight = ({ segments: [segment] }: Flight, id: number, day: string): CheckLoadsFlight => ({
  id,
  flightDate: dayOf(segment.flightLoadKeyEconomy, day),
  segment,
});

/**
 * A saved flight has no cities, so they stay empty, and its loads are marked to be shown.
 */
function savedFlight(saved: CheckLoadsSavedFlight, id: number, day: string): CheckLoadsFlight {
  // "10:45 AM" is stored as one text and becomes "10:45" and "AM"; `toSave` joins them again.
  const [departureTime, departureMeridian] = saved.departure_time.split(' ');
  const [arrivalTime, arrivalMeridian] = saved.arrival_time.split(' ');
  return {
    id,
    flightDate: dayOf(saved.flight_load_key_economy, day),
    segment: {
      airlineCode: saved.airline_code,
      flightNumber: saved.flight_number,
      flightTime: saved.flight_time,
      departureCode: saved.departure_code,
      departureCity: '',
      departureTime,
      departureMeridian,
      arrivalCode: saved.arrival_code,
      arrivalCity: '',
      arrivalTime,
      arrivalMeridian,
      flightLoadKeyEconomy: saved.flight_load_key_economy,
      flightLoadKeyFirst: saved.flight_load_key_first ?? '',
      showFlightLoad: true,
    },
  };
}

/** All of a search are of one day. */
export function savedFlights(search: SavedFlights): CheckLoadsFlight[] {
  // The default stands in when there is no entry at all: without it, destructuring undefined would
  // throw.
  const [[day, flights] = ['', []]] = Object.entries(search);
  return flights.map((flight, id) => savedFlight(flight, id, day));
}

/**
 * Keys are the places in the given list, not the flights' `id`: if those with id 2 and 5 are
 * passed, they are saved as "0" and "1".
 */
export function toSave(flights: readonly CheckLoadsFlight[]): CheckLoadsSaveRequest {
  const entries = flights.map(({ flightDate: date, segment }, place) => [
    place,
    {
      airline_code: segment.airlineCode,
      arrival_code: segment.arrivalCode,
      arrival_time: `${segment.arrivalTime} ${segment.arrivalMeridian}`,
      date,
      departure_code: segment.departureCode,
      departure_time: `${segment.departureTime} ${segment.departureMeridian}`,
      flight_load_economy: segment.flightLoadKeyEconomy,
      flight_load_first: segment.flightLoadKeyFirst,
      flight_number: segment.flightNumber,
      flight_time: String(segment.flightTime),
    },
  ]);
  return { flights: Object.fromEntries(entries) };
}

import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { FlightLoad, FlightSegment } from '@app/flights/card/flight.model';

dayjs.extend(customParseFormat);

/** Nobody foresees the seats of a flight that leaves later. */
const maxDaysPredictions = 15;

/** A cabin of one flight, as it is now. */
export interface LoadPredictionRequest {
  airline_code: string;
  departure_airport: string;
  arrival_airport: string;
  /** The load key. */
  request_id: string;
  service_class: string;
  available_seats: number;
  total_seats: number;
  encrypted_flight_load?: string;
  // Of the first version
  day_of_week?: number;
  days_until_travel?: number;
  // Of the second
  departure_date?: string;
  flight_number?: string;
}

/** How many seats will be free when the flight leaves. */
export interface LoadPrediction {
  available_seats: number;
  total_seats_requested: number;
}

/** What to ask for; nothing where too little is known. */
export function predictionRequest(
  segment: FlightSegment,
  { id, value, encryptedFlightLoad }: FlightLoad,
  version: string,
): LoadPredictionRequest | undefined {
  const { departureDate, departureTime, departureMeridian } = segment;
  const departure = dayjs(`${departureDate} ${departureTime}${departureMeridian}`, 'YYYY-MM-DD hh:mmA', 'en');
  const days = departure.diff(dayjs(), 'day');
  const isKnown = id && value !== 'N/A' && (value || encryptedFlightLoad);
  if (!isKnown || days > maxDaysPredictions) return undefined;

  const [available, total = 1] = value.split('/');
  return {
    airline_code: segment.airlineCode,
    departure_airport: segment.departureAirportCode,
    arrival_airport: segment.arrivalAirportCode,
    request_id: id,
    service_class: id.split(';')[7],
    available_seats: Number(available),
    total_seats: Number(total),
    ...(encryptedFlightLoad && { encrypted_flight_load: encryptedFlightLoad }),
    ...(version === 'v2'
      ? { departure_date: departure.format('YYYY-MM-DD HH:mm:ss'), flight_number: segment.flightNumber }
      : { day_of_week: departure.day(), days_until_travel: days || 1 }),
  };
}

/** A member who is used to see predictions has to be told why there are none. `flightDate` begins with the day. */
export function isBeyondPredictions(features: readonly string[], flightDate = ''): boolean {
  const [day] = flightDate.split('~');
  const hasPredictions = features.some((name) => /^flight_load_predictions(_v2)?$/.test(name));
  return hasPredictions && dayjs(day).diff(dayjs(), 'day') > maxDaysPredictions;
}

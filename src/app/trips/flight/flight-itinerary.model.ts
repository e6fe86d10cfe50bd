import { readEnglishDate } from '@app/flights/tools/parse-date-in-current-locale.pipe';

/** A flight reservation. */
export interface FlightItinerary {
  /** The flights by their confirmation code; a listing has one for all. */
  pnrDetails: Record<string, BookedSegment[]> | BookedListing;
}

interface BookedListing {
  pnr: string;
  segments: BookedSegment[];
  passengers: { firstName: string; lastName: string }[];
}

/** One take-off and one landing. */
export interface BookedSegment {
  pnr: string;
  airlineCode: string;
  flightNumber: string;
  departureAirportCode: string;
  arrivalAirportCode: string;
  departureCity: string;
  arrivalCity: string;
  /** "Mon 07 Jun 27 10:45 AM" or "2027-06-07 10:45:00" */
  departureDate: string;
  arrivalDate: string;
  passengers: { firstname: string; lastname: string }[];
}

const isListing = (details: FlightItinerary['pnrDetails']): details is BookedListing =>
  Array.isArray(details['segments']) && 'pnr' in details;

export function flightsOf({ pnrDetails }: FlightItinerary): BookedSegment[] {
  if (!isListing(pnrDetails)) return Object.values(pnrDetails).flat();
  const { pnr, segments, passengers } = pnrDetails;
  const listed = passengers.map(({ firstName, lastName }) => ({ firstname: firstName, lastname: lastName }));
  return segments.map((segment) => ({ ...segment, pnr, passengers: listed }));
}

const formOf = (date: string) => (/^\d{4}-/.test(date) ? 'YYYY-MM-DD HH:mm:ss' : 'ddd DD MMM YY hh:mm A');

/** Where and when a flight begins, and where it ends. */
export function endsOf(segment: BookedSegment) {
  return (['departure', 'arrival'] as const).map((end) => {
    const text = segment[`${end}Date`];
    const date = readEnglishDate(text, formOf(text));
    return {
      day: date.format('YYYY-MM-DD'),
      time: date.format('h:mm'),
      meridian: date.format('A'),
      code: segment[`${end}AirportCode`],
      city: segment[`${end}City`],
    };
  });
}

import { readEnglishDate } from '@app/flights/tools/parse-date-in-current-locale.pipe';

/** A flight reservation. */
export interface FlightItinerary {
  /** The flights by their confirmation code; a listing has one for all. */
  pnrDetails: Record<string, ItinerarySegment[]> | ListingPnrDetails;
  configs?: ReservationConfig;
  /** Of company business. */
  authorizationInformation?: AuthorizationInformation;
  /** Passes that it has used, by their name. */
  ftpUsed?: Record<string, string | number>;
  allotmentName?: string;
  allotmentsUsed?: string | number;
  /** The airline that keeps its ticketing fees. */
  transportingNonRefundable?: string;
  confirmedDiscount?: boolean;
}

/** What the API allows. */
export interface ReservationConfig {
  showCancel?: boolean;
  showModify?: boolean;
}

interface AuthorizationInformation {
  employeeAirlineCode: string;
  employeeNumber: string;
  /** Its key. */
  hash: string;
  transportingAirlineCode: string;
}

export interface ListingPnrDetails {
  /** "Open" while it can be changed. */
  state: string;
  pnr: string;
  /** The first one also has the `bookingClass`. */
  segments: (ItinerarySegment & { bookingClass?: string })[];
  passengers: { firstName: string; lastName: string; passengerId: string }[];
}

/** One take-off and one landing. */
export interface ItinerarySegment {
  pnr: string;
  reservationId: string;
  reservationRequestId: string;
  segmentId: string;
  airlineCode: string;
  flightNumber: string;
  aircraftType?: string;
  departureAirportCode: string;
  arrivalAirportCode: string;
  departureLocation: string;
  arrivalLocation: string;
  departureCity: string;
  arrivalCity: string;
  /** "Mon 07 Jun 27 10:45 AM" or "2027-06-07 10:45:00" */
  departureDate: string;
  arrivalDate: string;
  /** Days until it arrives. */
  dayDifference?: string;
  /** Until the next flight of its journey. */
  layoverTime?: string;
  /** Either of them: the flight can only be cancelled for all its passengers at once. */
  iet?: boolean;
  noSplit?: boolean;
  carriersPreventModification?: boolean;
  /** HTML. */
  listingInstructions?: string;
  showFlightLoad?: boolean;
  showWaitList?: boolean;
  /** Empty without such a cabin. */
  flightLoadKeyFirst?: string;
  flightLoadKeyEconomy?: string;
  /** The journey to which it belongs, and how many flights that has. */
  segmentGroup?: string | number;
  groupAmount?: number;
  passengers: ItineraryPassenger[];
}

export interface ItineraryPassenger {
  passengerId: string;
  firstname: string;
  lastname: string;
  ticketNumber?: string;
  /** "Open", "Checkin", "Cancelled", "Refund", "Flown", "Modify" or "Exchange". */
  ticketStatus?: string;
  price?: string | number;
  boardingPriority?: string;
  /** The member's eligible traveler who this is. */
  entityId?: string;
  /** Of a listing. */
  class?: string;
}

/** By which its changes are told. A ticket and a listing may have the same id. */
export const flightName = (toolKey: string, id: string | number): string =>
  `${toolKey === 'listing' ? 'listing' : 'flight'} ${id}`;

export const isListing = (details: FlightItinerary['pnrDetails']): details is ListingPnrDetails =>
  Array.isArray(details['segments']) && 'pnr' in details;

/** The flights of each confirmation code. */
export function groupsOf({ pnrDetails }: FlightItinerary): ItinerarySegment[][] {
  if (!isListing(pnrDetails)) return Object.values(pnrDetails);
  const { pnr, state, segments, passengers } = pnrDetails;
  const listed = passengers.map(({ firstName, lastName, passengerId }) => ({
    passengerId,
    firstname: firstName,
    lastname: lastName,
    class: segments[0]?.bookingClass,
    ticketStatus: state,
  }));
  return [segments.map((segment) => ({ ...segment, pnr, passengers: listed }))];
}

/** The ticket can still be used, and given back. */
export const isOpen = ({ ticketStatus = '' }: ItineraryPassenger): boolean =>
  ['Open', 'Checkin'].includes(ticketStatus);

const formOf = (date: string) => (/^\d{4}-/.test(date) ? 'YYYY-MM-DD HH:mm:ss' : 'ddd DD MMM YY hh:mm A');

/** Where and when a flight begins, and where it ends. */
export function endsOf(segment: ItinerarySegment) {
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

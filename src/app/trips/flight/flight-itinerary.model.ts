/** A flight reservation. */
export interface FlightItinerary {
  /** The flights by their confirmation code; those of a listing as a record. */
  pnrDetails: Record<string, BookedSegment[]> | { pnr: string; segments: BookedSegment[] };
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

import {
  FlightItinerary,
  groupsOf,
  isOpen,
  ItineraryPassenger,
  ItinerarySegment,
} from '@app/trips/flight/flight-itinerary.model';

/** A flight that one passenger gives back, as the API takes it. */
export interface SegmentCancellation {
  airlineCode: string;
  PNR: string;
  reservationRequestId: string;
  segmentId: string;
  passengerId: string;
}

/** Under which company business is changed. */
export interface ModifyAuthorization {
  employee_airline: string;
  employee_number: string;
  hash: string;
  transportingAirlineCode: string;
}

/** A flight, and who gives it back. */
export interface RefundedFlight {
  segment: ItinerarySegment;
  passengers: ItineraryPassenger[];
}

export const cancellationsOf = (flights: readonly RefundedFlight[]): SegmentCancellation[] =>
  flights.flatMap(({ segment, passengers }) =>
    passengers.map(({ passengerId }) => ({
      airlineCode: segment.airlineCode ?? '',
      PNR: segment.pnr ?? '',
      reservationRequestId: segment.reservationRequestId ?? '',
      segmentId: segment.segmentId ?? '',
      passengerId: passengerId ?? '',
    })),
  );

/** Whether a reservation has lost these flights. Undefined where it has lost some of them. */
export function areGivenBack(
  flights: readonly RefundedFlight[],
  itinerary: FlightItinerary,
): boolean | undefined {
  const open = groupsOf(itinerary)
    .flat()
    .map((segment) => ({ segment, passengers: segment.passengers.filter(isOpen) }));
  const nameOf = (cancellation: SegmentCancellation) => JSON.stringify(cancellation);
  const stillOpen = new Set(cancellationsOf(open).map(nameOf));
  const asked = cancellationsOf(flights).map(nameOf);
  const left = asked.filter((name) => stillOpen.has(name)).length;
  return left && left < asked.length ? undefined : !left;
}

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

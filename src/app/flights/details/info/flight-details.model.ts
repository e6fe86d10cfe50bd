/** Facts about one flight. */
export interface FlightInformation {
  flightTime: string;
  /** "0" on the same day. */
  dayDifference: string;
  distance: number;
  zone: string;
  aircraft: string;
  operatedByAirline: string;
}

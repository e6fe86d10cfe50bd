/** A company trip that the member may book. */
export interface PendingCobusAuthorization {
  employeeNumber: string;
  employeeAirline: string;
  /** Opens the search for it. */
  ssoKey: string;
  reasonForTravelCode: string;
  /** "NORVANE AIR (NV)" */
  transportingAirline: string;
  /** The code of the airline, spelled so by the API. */
  tansportingAirlineDesignator: string;
  route: string;
  /** "2027-06-07" */
  bookFrom: string;
  bookUntil: string;
}

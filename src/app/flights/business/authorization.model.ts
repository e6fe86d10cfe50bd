/** A company trip that the member may book. */
export interface PendingAuthorization {
  employeeNumber: string;
  employeeAirline: string;
  /** Opens the search for it. */
  ssoKey: string;
  reasonForTravelCode: string;
  transportingAirline: string;
  /** Spelled so by the API. */
  tansportingAirlineDesignator: string;
  route: string;
  bookFrom: string;
  bookUntil: string;
}

/** What was wrong with an employee: a translation key, sometimes beside what the API has answered. */
export interface EmployeeValidationError {
  key: string;
  params: '';
  [field: string]: unknown;
}

/** The API has given the search up, and with it what was to be booked. */
export interface SessionTimeout {
  isTimeoutSession: true;
}

/** The API has given the search up, and with it what was to be booked. */
export interface SessionTimeout {
  isTimeoutSession: true;
}

/** "/flights/ticketing/bookings/70003": the tool, and the id of what has been booked. */
export interface BookedFlights {
  redirect: string;
}

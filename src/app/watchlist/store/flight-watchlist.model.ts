/** A flight whose free seats the member follows. One that was just watched has no ids until the list is loaded again. */
export interface FlightWatcher {
  id?: number | string;
  /** Without it the watcher can be neither checked nor removed. */
  api_id?: string;
  updated_at?: string;
  watching_data: FlightWatchingData;
}

/** What was known of the flight when it was watched: while booking, that may be less than on the results of a search. */
export interface FlightWatchingData {
  flightNumber?: string;
  /** The airline's code. */
  transportingCarrier?: string;
  departureAirportCode?: string;
  arrivalAirportCode?: string;
  /** See `readDay`. */
  departureDate?: string;
  arrivalDate?: string;
  /** "10:45 am" */
  departureTime?: string;
  arrivalTime?: string;
  entitlement?: string;
  flightLoadKeyEconomy?: string | null;
  flightLoadKeyFirst?: string | null;
  /** From here on the API's own. */
  departureAirportName?: string;
  arrivalAirportName?: string;
  bookingClassDescription?: string;
  last_load_check_status?: LoadCheckStatus | null;
}

/** One of both, or neither. */
export interface LoadCheckStatus {
  face?: 'happy' | 'fair' | 'sad';
  /** "42/264", or "N/A" */
  value?: string;
}

export interface FlightWatcherRefreshReply {
  watcher: Pick<FlightWatcher, 'api_id' | 'updated_at'> & { watching_data?: Partial<FlightWatchingData> };
}

/** What a new one is made from. */
export interface FlightWatcherRequest {
  watchlist: {
    serviceClass: 'F' | 'Y';
    /** `FlightWatchingData` as JSON. */
    flights: string[];
    email?: string;
    watchlist_notification_type_ids: number[];
  };
}

export interface WatchlistPreferences {
  notification_preference: { email: string; phone_country_code: string; phone: string };
  flight_notification_types_ids: number[];
}

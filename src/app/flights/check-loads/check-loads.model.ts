/** A search for free seats that the member has kept. */
export interface SavedSearch {
  check_load_id: number | string;
  departure_code: string;
  arrival_code: string;
  flight_date: string;
  /** Date and time. */
  created_at: string;
}

/** By the day of the flights. */
export type SavedFlights = Record<string, SavedFlight[]>;

export interface SavedFlight {
  airline_code: string;
  flight_number: string;
  departure_code: string;
  /** "07:45 PM" */
  departure_time: string;
  arrival_time: string;
  arrival_code: string;
  flight_time: string;
  flight_load_key_economy: string;
  flight_load_key_first?: string;
}

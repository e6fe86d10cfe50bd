/** What a flight is kept by. */
export interface CheckLoadsSaveRequest {
  /** By their places: "0", "1" … */
  flights: Record<string, FlightToSave>;
}

interface FlightToSave {
  airline_code: string;
  arrival_code: string;
  /** "07:45 PM" */
  arrival_time: string;
  /** "2027-06-07" */
  date: string;
  departure_code: string;
  departure_time: string;
  flight_load_economy: string;
  flight_load_first?: string;
  flight_number: string;
  flight_time: string;
}

/** A search for free seats that the member has kept. */
export interface CheckLoadsSavedSearch {
  check_load_id: number | string;
  departure_code: string;
  arrival_code: string;
  flight_date: string;
  /** Date and time. */
  created_at: string;
}

/** By the day of the flights. */
export type SavedFlights = Record<string, CheckLoadsSavedFlight[]>;

/** The load keys are called otherwise than when they are saved. */
export interface CheckLoadsSavedFlight {
  airline_code: string;
  flight_number: string;
  departure_code: string;
  departure_time: string;
  arrival_time: string;
  arrival_code: string;
  flight_time: string;
  flight_load_key_economy: string;
  flight_load_key_first?: string;
}

/** What to look for: free seats from one airport, on these airlines. */
export interface FlyAnywhereParams {
  /** The code of an airport. */
  location: string;
  /** "2027-06-07" */
  date_from: string;
  /** "2028-05-03T04:00:00.000Z" */
  date_to: string;
  airline_codes: string[];
}

/** A flight with many free seats. */
export interface GoodLoadFlight {
  id: string;
  available_seats: number | null;
  total_seats: number | null;
  offline_indicator: string | null;
  airline_code: string;
  departure_date: string;
  flight_number: string;
  departure_airport: string;
  arrival_airport: string;
  service_class: string;
  tool: string | null;
}

export interface LoadByLocationResult {
  arrival_airport: string;
  flight_loads: GoodLoadFlight[] | null;
}

/** What the member has chosen to fly to. */
export interface FlyAnywhereDestination {
  city: string;
  arrival_airport: string;
  number_flights: number;
  coordinates: { latitude: number; longitude: number };
  goodLoadsFlights: GoodLoadFlight[];
}

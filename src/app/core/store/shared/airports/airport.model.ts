export interface Airport {
  airportCode: string;
  airportName: string;
  city: string;
  /** Coordinates are texts, as the API sends them. */
  lat: string;
  lng: string;
  /** Code, airport name and city; `displayText` is the same. */
  name: string;
  displayText: string;
}

export type AirportsByCode = Record<string, Airport>;

export type PlaceSearch = 'hotels' | 'cars' | 'airport' | 'address';

/** What is found for a typed text. Which fields it has depends on who found it. */
export interface PlaceMatch {
  name?: string;
  description?: string;
  displayName?: string;
  displayText?: string;
  /** What kind of row it is, if not a plain match. */
  section?: string;
  /** The API's kind of place, such as "city" or "hotel". */
  resultType?: string;
  /** Google's kinds of place. */
  types?: string[];

  // The ids by which a place is looked up: the API has the first or the second, ArcGIS the second, Google the third.
  placeId?: string;
  magicKey?: string;
  place_id?: string;

  lat?: number | string;
  lng?: number | string;
  airportCode?: string;

  /** Of a car station. */
  id?: number | string;
  country?: string;
}

/** What a search form is told. */
export const nameOf = ({ name, displayName, description }: PlaceMatch) => name ?? displayName ?? description;

/** What a list shows. */
export const textOf = (match: PlaceMatch) => match.description ?? nameOf(match) ?? '';

/** Where a place of the API is. */
export interface PlaceCoords {
  lat: number;
  lng: number;
  displayText: string;
  /** How far around it to search, in miles. */
  locationResolution?: number;
  locationType?: string;
  countryCode: string | null;
}

export interface PlaceAddress {
  street: string;
  city: string;
  /** A code or a name. */
  state: string;
  /** Google's have two letters, those of ArcGIS three. */
  country: string;
  zip: string;
}

import { Leg } from '@app/flights/search/flight-search.model';

/** The flights of one segment of a search, with what was chosen before. */
export interface FlightSelectionsPage {
  search: FlightSearchResult;
  /** By the number of the segment. One without a chosen flight has no `info.flightDetailsParams`. */
  flight_cart?: Record<string, FlightCartEntry>;
  current_segment?: {
    /** Under which the date of this segment is changed. */
    searchId: string;
    display?: SegmentDisplay;
  };
  /** The segment of a booked itinerary that is being changed. */
  segment_number?: number;
  show_modify_warning_modal?: boolean;
  /** How far one can go from day to day. */
  days_forward: number;
  days_back: number;
  /** Of a company-business search: one trip for each segment. */
  authorization?: { trips: { departureDate: string }[] };
}

export interface FlightSearchResult {
  id: string;
  /** Under which the flights are booked. */
  ifc_id: string;
  request: FlightSearchEcho;
  /** By their number, the first is "1". */
  segments: Record<string, FlightSearchSegment>;
}

/** The search as the API has understood it. */
export interface FlightSearchEcho {
  /** "modify" while a booked ticket is being changed. */
  type?: string;
  /** While a stand-by listing is being changed. */
  modify?: boolean;
  itinerary_id?: string | number | null;
  isConfirmedDiscount?: boolean;
  passengers: { passengerId: string }[];
  /** Codes, or "all" in either form. */
  transportingAirlines?: string[] | string;
  transporting_airline?: string;
  departureAirportCode?: string[];
  arrivalAirportCode?: string[];
  departure_date?: string;
  dates?: string[];
  legs?: Leg[];
}

export interface FlightSearchSegment {
  /** In the order in which the API recommends them. */
  flights: Flight[];
  arrivalCity: string;
  flightDate: string;
  display?: SegmentDisplay;
}

export interface SegmentDisplay {
  fare?: boolean;
  flightLoad?: boolean;
  waitList?: boolean;
  availableCount?: number | null;
}

export interface FlightCartEntry {
  departs: string;
  arrives: string;
  info: { segments?: FlightSegment[]; flightDetailsParams?: FlightDetailsParams };
}

/** What is booked as one: a flight, with its connections. */
export interface Flight {
  flightId: string;
  /** Names it when it is chosen. */
  routeId: string;
  /** Its place in the API's list. */
  index: number;
  segments: FlightSegment[];
  economyClass: FlightCabin;
  firstClass?: FlightCabin;
  /** `PS`: absent or empty, false, or anything else. */
  discount: { PS?: unknown; SA?: unknown };
  programLabel: string;
  labels: { soldOut: boolean; overnight: boolean; fastest: boolean };
  flightDetailsParams: FlightDetailsParams;
}

export interface FlightCabin {
  /** "Y": it can be chosen. */
  available: string;
  /** "Y" or "N": positive space, space available. */
  ps: string;
  sa: string;
  /** 0 is free, "N/A" none. */
  fare: number | string;
  availableCount?: number;
}

export interface FlightDetailsParams {
  /** Minutes, or "2:15" */
  totTravelTime: number | string;
  flightNumber?: string;
  aircraftType?: string;
  departure?: string;
  arrival?: string;
  /** The day stands before the first "~". */
  flightDate?: string;
}

/** One take-off and one landing. */
export interface FlightSegment {
  airlineCode: string;
  airlineName: string;
  flightNumber: string;
  aircraftType: string;
  departureAirportCode: string;
  arrivalAirportCode: string;
  /** The same codes, for checked loads. */
  departureCode: string;
  arrivalCode: string;
  departureCity: string;
  arrivalCity: string;
  /** "YYYY-MM-DD" */
  departureDate: string;
  arrivalDate: string;
  /** So many days later it arrives. */
  dayDiff: number;
  /** "07:45" with "AM" or "PM" beside it */
  departureTime: string;
  departureMeridian: string;
  arrivalTime: string;
  arrivalMeridian: string;
  /** Minutes, or "2:15" */
  flightTime: number | string;
  /** Before the next segment. */
  layoverTime: string;
  showFlightLoad: boolean;
  showWaitList: boolean;
  flightLoadKeyEconomy: string;
  flightLoadKeyFirst: string;
  /** What has to be asked before one chooses it, for positive space and for space available. */
  checkAvailabilityPS: boolean;
  checkAvailabilitySA: boolean;
  checkFlightLoadAvailabilityPS: boolean;
  checkFlightLoadAvailabilitySA: boolean;
}

/** The free seats of a cabin. */
export interface FlightLoad {
  /** The load key. */
  id: string;
  /** "12/150", "N/A", or empty: then the description says it. */
  value: string;
  description?: string | null;
  encryptedFlightLoad?: string;
}

export interface AvailabilityCheckResult {
  isAvailable: boolean;
  /** What the member is told. */
  error?: string;
  info?: { PsAvailable: string }[];
}

/** The flight tools under which searches and requests run. `User.tools` is another list, of what a member is granted. */
export type ToolKey = 'ticketing' | 'listing' | 'cobus' | 'check_loads' | 'cobus_admin';

/** The tools whose form data the API has. */
export type FormToolKey = Exclude<ToolKey, 'cobus_admin'>;

/** Those with a search page. */
export const searchTools = ['ticketing', 'listing', 'cobus'] as const;
export type SearchTool = (typeof searchTools)[number];

/** One way, round trip, several cities. */
export type TripType = 'OW' | 'RT' | 'MC';

export interface Leg {
  /** Codes of airports; empty until one is chosen. "Fly Anywhere" looks for a destination by its free seats. */
  departure_location: string;
  arrival_location: string;
  departure_location_name: string;
  arrival_location_name: string;
  /** "YYYY-MM-DD" */
  departure_date: string;
  /** When the flight may leave: "0|2359" for any time of the day. */
  booking_window: string;
}

/** What a flight search consists of. The results post it as it is, but for `check_listing_disclaimer`. */
export interface FlightSearchForm {
  type_of_trip: TripType;
  reason_for_travel: string;
  /** Codes; an empty text while nobody has chosen. */
  transporting_airline: string[] | '';
  /** "01:15" */
  minimum_connection_time: string;
  only_nonstop_flights: '1' | '0';
  only_online_flights: string;
  passengers: SearchPassenger[];
  special_passengers: SpecialPassenger[];
  legs: Leg[] | null;
  is_confirmed_discount: boolean;
  /** The id of a program. */
  allotment_program: string;
  check_listing_disclaimer: boolean;
}

export type SearchPassenger = TicketingPassenger | ListingEmployee | CobusPassenger;

export interface TicketingPassenger {
  passengerId: string;
  /** "EM": the employee. */
  passengerType: string;
  usingRetireeProgram: 'true' | 'false';
  isChild: boolean;
  selected: true;
}

export interface ListingEmployee {
  relationshipId?: number;
  /** The employee number. */
  passengerId: string;
  firstName: string;
  middleName: string;
  lastName: string;
  /** "2001-02-03", a time may follow. The API gets its parts. */
  hireDate: string | DateParts;
  employeeAirline?: string;
  traveling: boolean;
}

/** Day, month and year. */
export interface DateParts {
  '(3i)'?: string;
  '(2i)'?: string;
  '(1i)'?: string;
}

/** Whom an authorization names. */
export interface CobusPassenger {
  passengerId: string;
  passengerType: string;
}

/** Who comes along and is no eligible traveler: a buddy, or anybody on a listing. */
export interface SpecialPassenger {
  /** Of the history; empty for whoever was typed in. */
  passenger_id: string;
  first_name: string;
  middle_name: string;
  last_name: string;
  relationshipId: number | string;
  nationality: string;
}

// ---------- what the API says about a tool's form ----------

/** The form data of a tool. An absent `allowedToBook` counts as no. */
export interface SearchFormConfig {
  defaultReasonForTravel: string;
  allowedToBook?: boolean;
  transportingAirlines?: TransportingAirline[];
  transportingAirlineRequired?: boolean;
  /** HTML, or an empty text. */
  welcomeMessage: string;
  config?: SearchFormSettings;
}

export interface TicketingFormConfig extends SearchFormConfig {
  passengers: SearchFormPassengers;
}

export interface ListingFormConfig extends SearchFormConfig {
  relations?: Relation[];
  listingTravelers?: ListingTraveler[];
  /** How many others may travel. */
  numTraveling?: number;
  disabledModifyEmpNumber: boolean;
  disabledName: boolean;
  disabledHireDate: boolean;
}

export interface CobusFormConfig extends Omit<SearchFormConfig, 'transportingAirlines'> {
  /** The code of the one that the authorization names. */
  transportingAirlines: string[];
  relations?: Relation[];
  passengers?: AuthorizedPassenger[];
  numTraveling?: number;
  authorization: CobusAuthorizationInfo;
}

export interface SearchFormConfigs {
  ticketing: TicketingFormConfig;
  listing: ListingFormConfig;
  cobus: CobusFormConfig;
  check_loads: SearchFormConfig;
}

/** The form data of any tool. */
export type AnyFormConfig = SearchFormConfigs[FormToolKey];

export interface TransportingAirline {
  airlineCode: string;
  airlineName: string;
}

export interface SearchFormSettings {
  /** The usual minimum connection time, "01:15". */
  defaultMct?: string;
  reasonForTravel?: string;
  /** Asks before a child travels without an adult. */
  childTravelingAlone?: boolean;
  passengers?: { allowDuplicateNames?: boolean };
  numberOfPassengers?: number;
  /** By airline code: listings on it are for nonstop flights. */
  nonStopListingByAirline?: Record<string, boolean>;
  /** By airline code: it has a notice for whoever chooses it. */
  showMessageByAirline?: Record<string, unknown>;
  flight?: {
    nonStop?: FormSwitch;
    /** Only flights of the member's own airline. */
    onlineFlights?: FormSwitch;
    allotments?: { show?: boolean };
    modifyEmployeeNumber?: { disabled?: boolean };
    modifyName?: { disabled?: boolean };
    modifyHireDate?: { disabled?: boolean };
  };
  searchOption?: {
    /** One for each segment, in their order. */
    calendarBookingWindows?: BookingWindow[];
    /** In place of the others under a program with a confirmed discount. */
    calendarBookingWindowsConfirmedDiscount?: BookingWindow[];
    travelReasonOptions?: TravelReasonOption[];
    /** Whoever lists has to name one of them. */
    employeeAirlines?: { key: string; value: string }[];
  };
}

export interface FormSwitch {
  show?: boolean;
  checked?: boolean;
  disabled?: boolean;
}

/** So many days back and ahead, as texts. */
export interface BookingWindow {
  backward: string;
  forward: string;
  segmentNumber: string;
}

export interface TravelReasonOption {
  key: string;
  /** The API's own words. */
  value?: string;
}

export interface SearchFormPassengers {
  employee: FlightPassenger;
  elegibleTravelers: FlightPassenger[];
  specialPassengers: SpecialPassengerSection[];
  /** The `config` once more. */
  options?: SearchFormSettings;
  specialPassengersConfig: SpecialPassengersConfig;
  remainingProgramsDetails: RemainingProgramDetails[];
}

/** The member, or whoever flies on the member's benefits. */
export interface FlightPassenger {
  passengerId: string;
  passengerType: string;
  firstName: string;
  middleName?: string;
  lastName: string;
  nameSuffix?: string;
  birthDate?: string;
  relationshipId?: number | string;
  relationshipDescription?: string;
  statusCode?: string;
  /** The employee's airline: that of the one who has invited an invited member. */
  carrierCode?: string;
  /** May use a Retiree Pass. */
  retireeProgram?: boolean;
  deactivatePass?: boolean;
  is_child?: boolean;
  selected: boolean;
  usingRetireeProgram: boolean;
}

/** A kind of passengers beside the eligible travelers, such as buddies. */
export interface SpecialPassengerSection {
  relationshipId: number | string;
  description: string;
  /** "BP", "FT" and "BU": buddies. */
  passengerType: string;
  /** How many there may be. */
  count: number;
  nationality?: string;
  show?: boolean;
  /** Both: also under a program with a confirmed discount. */
  confirmedDiscountShow?: boolean;
  confirmedDiscountAlwaysShow?: boolean;
}

/** Buddy passes that are left: in all, space available and positive space. */
export interface SpecialPassengersConfig {
  remainingBuddyPasses?: number | null;
  remainingBuddyPassesSA?: number | null;
  remainingBuddyPassesPS?: number | null;
  buddyHistory: BuddyHistoryEntry[];
}

/** Who has come along before. */
export type BuddyHistoryEntry = Pick<
  SpecialPassenger,
  'passenger_id' | 'first_name' | 'middle_name' | 'last_name'
> &
  Partial<Pick<SpecialPassenger, 'relationshipId' | 'nationality'>>;

/** A program of passes. */
export interface RemainingProgramDetails {
  id: number | string;
  name: string;
  alias: string;
  /** A number, its digits, or "unlimited". */
  total: number | string;
  used: number | string;
  compensationAllotments: number | string;
  /** "2025-03-05" or "N/A" */
  compensationNextExpirationDate: string;
  compensationNextExpirationQty: number | string;
  isSelectable: boolean;
  isConfirmedDiscount: boolean;
  compensationsDetails: ProgramCompensationDetail[] | null;
}

export interface ProgramCompensationDetail {
  campaign: string;
  allotments: number | string;
  used: number | string;
  /** "2025-03-05", "N/A" or empty */
  expirationDate: string;
}

/** 1 is the employee. */
export interface Relation {
  id: number;
  description: string;
}

export interface ListingTraveler {
  id: string;
  firstName: string;
  middleName: string;
  lastName: string;
  relationshipId: number | string;
}

export interface AuthorizedPassenger extends CobusPassenger {
  firstName: string;
  lastName: string;
}

/** What the company has allowed. */
export interface CobusAuthorizationInfo {
  transportingAirlineDefault: string;
  nonStop: boolean;
  tripType: TripType;
  trips: { departureDate: string; departureAirportCode: string; arrivalAirportCode: string }[];
}

/** The airlines on which one can list for a reason. */
export interface AirlinesByReasonForTravel {
  transportingAirlines: TransportingAirline[];
}

import {
  BookingWindow,
  CobusPassenger,
  FlightPassenger,
  TripType,
} from '@app/flights/search/flight-search.model';

export interface CobusAdminReasonsForTravel {
  reasonsForTravel?: { reasonCode: string; reasonName: string }[];
  /** With both switches the administrator is fixed to themselves. */
  configs?: { defaultReason?: string; disableReasonForTravel?: boolean; disableEmployeeNumber?: boolean };
}

/** Whom the administrator has named. */
export interface EmployeeQuery {
  transportingAirlineCode: string;
  employeeAirlineCode: string;
  employeeNumber: string;
  reasonForTravelCode: string;
}

export interface CobusEmployeeValidation {
  employee?: {
    firstName?: string;
    lastName?: string;
    email?: string;
    /** The API knows little of this one. */
    noValidatedEmployee?: boolean;
    passengerType?: string;
    dateOfHire?: string;
  };
}

export interface Coded {
  code: string;
  name: string;
}

/** What an authorization for an employee can consist of. */
export interface CobusAuthorizationPage {
  employee: {
    firstName?: string;
    lastName?: string;
    email?: string;
    passengerId: string;
    passengerType: string;
    employeeNumber: string;
  };
  /** Spelled so by the API. */
  elegibleTravelers?: FlightPassenger[];
  classOfServices: Coded[];
  entitlements: Coded[];
  /** By the code of the entitlement, then "Economy" or "First". */
  prioritiesCodes: Record<string, Partial<Record<'Economy' | 'First', Coded[]>> | undefined>;
  config: CobusAuthorizationSettings;
}

interface Preset<Value = string> {
  selected?: Value;
  disabled?: boolean;
}

export interface CobusAuthorizationSettings {
  searchOption?: {
    /** The first is the reason of the authorization. */
    travelReasonOptions?: { key: string; value: string }[];
    calendarBookingWindows?: BookingWindow[];
  };
  bookingClass?: Preset;
  entitlement?: Preset;
  boardingPriority?: Preset;
  fareAmount?: Preset;
  /** The service charge: "Y" or "N". */
  fare?: Preset;
  taxes?: Preset<boolean>;
  innerOrder?: { show?: boolean; disabled?: boolean };
}

/** Which seats the employee gets: codes. */
export interface BoardingPriority {
  bookingClass: string;
  entitlement: string;
  boardingPriority: string;
}

/** Who pays for what. */
export interface Faring {
  fareAmount: string;
  /** "Y", "N", or nothing yet. */
  serviceCharge: '' | 'N' | 'Y';
  taxes: boolean;
  innerOrder: string;
}

export interface CobusAuthorizationRequest extends BoardingPriority {
  adminUsername: string;
  departureAirportCode: string[];
  arrivalAirportCode: string[];
  bookingWindows: ['30', '30'];
  dates: string[];
  email: string;
  employeeId: string;
  employeeNumber: string;
  fare: boolean;
  fareAmount: string;
  nonStop: 0;
  passengers: (CobusPassenger & { selected: true })[];
  reasonForTravelCode: string;
  taxes: boolean;
  transportingAirlineCode: string;
  tripType: TripType;
  innerOrder: string;
}

export interface CobusAuthorizationCreated {
  /** Names the authorization. */
  hash: string;
  employee: { employeeNumber: string };
}

/** The form data of a search under the new authorization. */
export interface CreatedSearchForm {
  passengersInfo: CobusPassenger[];
}

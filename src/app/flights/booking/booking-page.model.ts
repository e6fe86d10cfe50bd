import { StoredPhone } from '@app/core/phone-numbers/stored-phone';
import { AvailableCard } from '@app/payments/card/credit-card.helper';

/** The tools whose flights can be booked. Whoever grants company business books as "cobus". */
export const bookingTools = ['ticketing', 'listing', 'cobus'] as const;
export type BookingTool = (typeof bookingTools)[number];

/** What the API offers for the flights of a search, and asks of whoever books them. */
export interface BookingPage {
  locals: {
    page_info: PageInfo;
    current_account?: { homePhone?: StoredPhone | null; personalEmail?: string | null };
    /** The days that an insurance covers, unless others are chosen. */
    date_from?: string;
    date_to?: string;
    /** Of company business. */
    form_config?: { authorizationInfo?: { transportingAirlineDefault?: string } };
  };
}

/** Its answer to a booking. */
export interface BookedFlights {
  /** "/flights/ticketing/bookings/70003": the tool, and the id of what has been booked. */
  redirect: string;
}

export function reservationOf({ redirect }: BookedFlights): { toolKey: string; itineraryId: string } {
  const [, , toolKey, , itineraryId] = redirect.split('/');
  return { toolKey, itineraryId };
}

export interface PageInfo {
  passengers: PassengerRecord[];
  config: BookingConfig;
  /** A listing is being changed. */
  modify?: boolean;
  userEmail?: string;
  /** Of the listing that is being changed. */
  confirmationEmailSentTo?: string;
  fares?: Partial<Record<FareName, Amount>> | null;
  billing?: {
    ccZip?: string;
    address?: string;
    city?: string;
    /** "00" is the United States. */
    country?: string;
    stateHidden?: string;
  };
  flightInfo?: { employeeCarrier?: string; legs: BookedLeg[] };
  /** Of a listing. */
  legs?: BookedLeg[];
  itinerary?: { flights: { airlineCode: string }[] }[];
  allotmentsAvailable?: boolean;
  allotments?: { allotmentsProgram?: AllotmentProgram[] };
  allotmentsApplied?: AppliedAllotment;
  allotmentDetailsSelected?: { allotmentName?: string; allotmentsUsed?: number | string };
}

/** In the order in which they are listed. Each is the key of its label. */
export const fareNames = [
  'callCenterFee',
  'orvoFee',
  'tfc',
  'insurance',
  'totalFares',
  'activationFee',
] as const;
export type FareName = (typeof fareNames)[number];

/** Decimal, as a number or its text. */
export type Amount = number | string | null;

/** What is asked, and how it is paid. Switches count as on when they hold anything. */
export interface BookingConfig {
  showPaymentInfo?: unknown;
  requireBillingAddress?: unknown;
  possiblePaymentMethods?: AvailableCard[];
  /** Cash has the code "CA". */
  otherPaymentMethods?: { code: string; name: string }[];
  paymentCityMaxLength?: number;
  paymentAddressMaxLength?: number;
  insurance?: { enabled?: unknown; insuranceFare?: Amount };
  displayWatchList?: unknown;
  /** "false" hides the allotments. */
  showAllotmentDropdown?: unknown;
  isShellTool?: unknown;
  requirePassport?: unknown;
  /** The employee owes details of their own. */
  listingRequest?: unknown;
  listingDoBRestricted?: unknown;
  /** "P", "E" or "none" */
  ticketType?: string;
  ticketTypeSelectorDisabled?: unknown;
  ticketDisabled?: unknown;
  disabledPersonalEmail?: unknown;
  specialConditionRequired?: unknown;
  checkboxFeeNonrefundable?: unknown;
  isConfirmedDiscount?: unknown;
}

export interface AllotmentProgram {
  id: string;
  description: string;
}

export interface AppliedAllotment {
  allotmentId?: string;
  /** For the booking. */
  allotmentSelected: string;
}

export interface BookedLeg {
  flights: BookedFlight[];
}

/** With more fields, which all go into the watchlist. */
export interface BookedFlight {
  /** "Thu, 05 Mar 26" or "2026-03-05", always in English. */
  departureDate: string;
  /** In the same form. */
  arrivalDate?: string;
  /** "Y" is economy, all else first. */
  bookingClassCode: string;
  transportingCarrier: string;
  flightNumber: string;
  departureAirportName: string;
  departureAirportCode: string;
  departureTime: string;
  departureMeridian: string;
  arrivalAirportName: string;
  arrivalAirportCode: string;
  arrivalTime: string;
  arrivalMeridian: string;
  showFlightLoad?: unknown;
}

/** Somebody who is to travel, as the API knows them. */
export interface PassengerRecord {
  passengerId: string | number;
  firstName: string;
  lastName: string;
  middleName?: string;
  gender?: string;
  email?: string;
  /** "1980-05-04", a time may follow. Of a listing, its parts. */
  birthDate?: string | DayParts | null;
}

export interface DayParts {
  year: string;
  month: string;
  day: string;
}

/** On a ticket. */
export interface TicketPassenger extends PassengerRecord {
  birthDate?: string;
  passengerHash: string;
  /** "EM" is the employee. */
  passengerType: string;
  nationality?: string;
}

/** On a listing. */
export interface ListingPassenger extends PassengerRecord {
  birthDate?: DayParts | null;
  ticketType?: string;
  ticketId?: string;
  employeeDateOfHire?: string;
  employeeStatus?: string;
  /** "1" is the employee. */
  relationshipId: string;
  relationshipDescription: string;
  employeeNumber?: string;
  /** False for whoever is listed without flying. */
  flying?: boolean;
  idListingTraveler?: string | number;
  /** Of a listing that is being changed: calling code and number. */
  phoneA?: string;
  phoneB?: string;
  // What a listing request asks of the employee. The first three are those of the birth.
  countryCode?: string;
  state?: string;
  city?: string;
  citizenshipCode?: string;
  residenceCountryCode?: string;
  passportNumber?: string;
  passportIssuanceDate?: DayParts;
  passportExpirationDate?: DayParts;
  passportCountryCode?: string;
  contactAddress?: string;
  contactCity?: string;
  contactZipCode?: string;
  contactCountryCode?: string;
  contactState?: string;
  emergencyContactFname?: string;
  emergencyContactLname?: string;
  emergencyContactPhone?: string;
}

export const employeeAmong = (listed: readonly PassengerRecord[]) =>
  (listed as readonly ListingPassenger[]).find(
    ({ relationshipDescription }) => relationshipDescription === 'Employee',
  );

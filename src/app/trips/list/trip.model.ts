/** Who has shared a trip with the member. */
export interface Referrer {
  first_name?: string;
  last_name?: string;
  member_email?: string;
}

/** What a list shows of a trip. */
export interface Trip {
  id: string;
  /** Its page. */
  link: [path: string, params: object];
  /** What stands there at once, as the page's own record has it. */
  known?: object;
  image?: string;
  /** Shows where there is no image, or none at its address. */
  scene: string;
  date: string;
  destination?: string;
  itinerary?: string;
  /** Passes of a program that it has used. */
  allotmentName?: string;
  allotmentsUsed?: number | string;
  referrer?: Referrer;
  fromEligibleTraveler?: boolean;
}

export interface HotelTrip {
  /** In the long form: see `property-id.ts` of the hotel cards. */
  itineraryId: string;
  hotelName: string;
  /** With or without a scheme. */
  hotelImage?: string;
  destination?: string;
  /** "2027-03-28" */
  startDate: string;
  endDate: string;
  referrer?: Referrer;
}

export interface CarTrip {
  api_id: string;
  pick_up_location_name: string;
  pick_up_location_latitude: number;
  pick_up_location_longitude: number;
  /** "2027-03-28 10:30:00" */
  pick_up_datetime: string;
  drop_off_datetime: string;
  vehicle_image?: string;
  vendor_name: string;
  referrer?: Referrer;
}

export interface FlightTrip {
  /** Of a ticket. A listing goes by `id`. */
  reservationId: string;
  id: string;
  tool_key: string;
  pnr: string;
  /** "JFK - LHR" */
  route?: string;
  flightDate: string;
  allotmentName?: string;
  allotmentsUsed?: number | string;
  byInvitedTraveler?: string;
}

export type FlightTripType = 'ticketing' | 'listing' | 'company_business' | 'cobus_admin';

export interface FlightTripGroup {
  type: FlightTripType;
  reservations: FlightTrip[];
}

export interface InsuranceTrip {
  id: string;
  /** "JFK - LHR", "Paris, France", or what stands for none. */
  destination?: string;
  departureDate: string;
  returnDate: string;
}

/** The destination of a policy that was bought without a trip. */
export const INDEPENDENT_INSURANCE_PATH = 'Independent Insurance Path';

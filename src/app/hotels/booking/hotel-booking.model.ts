import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { UTMParams } from '@app/core/store/shared/utm-params/utm-params.model';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { PricedRoom } from './booking-sums';

/** The one in whose name a room is booked, and who sleeps there. */
export interface HotelGuest {
  firstName: string;
  lastName: string;
  email: string;
  /** Calling code, area and number joined by "|". */
  phone: string;
  adults: number;
  /** Their ages. */
  children: number[];
}

/** The first one is who the hotel turns to. */
const isGuestComplete = ({ firstName, lastName, email, phone }: HotelGuest, index: number) =>
  !!firstName && !!lastName && (index > 0 || (!!email && !!phone));

export const areGuestsComplete = (guests: HotelGuest[]) => guests.length > 0 && guests.every(isGuestComplete);

export interface InsuranceTraveler {
  firstName: string;
  lastName: string;
  /** "1988-04-12" */
  dateOfBirth: string;
  email: string;
}

/** A stay as the member books it. */
export interface HotelBooking extends PricedRoom {
  /** By room. */
  guests: HotelGuest[];
  /** The stay's first and last day. */
  checkin: string;
  checkout: string;
  insured: InsuranceTraveler[];
  payment: PaymentInformation;
  isBusiness: boolean;
  /** The member knows that a non-refundable rate is one. */
  acceptNonRefundable?: boolean;
  /** Also where there is a similar booking already. */
  allowRepeatBooking: boolean;
  /** The member has accepted another rate than the one that the room was loaded with. */
  resuming?: boolean;
  /** Holds that rate. */
  preReservationId?: string;
  coTravelers: CoTravelerInvitation[];
  /** Where the member came from. */
  utm: UTMParams;
  riskifiedSid?: string;
  smartlookUrl?: string;
  nativeUserAgent?: string;
  /** A typed card is to be stored. */
  saveCard?: boolean;
}

/** The fields with which the API refuses a reservation. */
export const refusedBy = ['error_code', 'error_description', 'price_changed'];

export interface HotelReservationResponse {
  /** Long form: see `HotelHelper`. */
  itinerary_id: string;
}

/** The hotel, its days and who sleeps there, to find a booking that the member has already. */
export type DuplicateBookingParams = Record<string, string>;

/** A booking of the same hotel for the same days. */
export interface SimilarBooking {
  hotel_name?: string;
  start_date?: string;
  end_date?: string;
  /** Long form: see `HotelHelper`. */
  itinerary_id?: string;
}

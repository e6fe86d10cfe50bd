/*
 * Maps a booking to the body of a reservation, in the names that the API uses. Guests and insured
 * travelers are turned into JSON by small helpers, and the payment brings its own. Optional fields
 * may be undefined here, and vanish once the body becomes JSON.
 */
import { environment } from '@app/core/settings/environment';
import { HotelBooking, HotelGuest, InsuranceTraveler } from './hotel-booking.model';

/**
 * Derived from the function, so a field added there is in the type as well.
 */
export type HotelReservationRequest = ReturnType<typeof reservationRequest>;

/** What a reservation sends. */
export function reservationRequest(booking: HotelBooking) {
  const { guests, insured, payment, room, sums, utm } = booking;
  // The first guest is the contact for the whole booking. The list must not be empty, or reading
  // the email throws.
  const [first] = guests;
  const payment_info = payment.toJson();
  // The order of the fields is part of the result, and the spec compares it. In `payment_info` the
  // spread comes first, so that the three fields after it win.
  return {
    affiliate: utm.utmAffiliate,
    acceptNonRefundable: booking.acceptNonRefundable,
    booking_currency: sums.currency,
    email: first.email,
    hotel_id: room.hotel_id,
    insurance: insured.length
      ? { from: booking.checkin, to: booking.checkout, travelers: insured.map(travelerJson) }
      : {},
    is_multiple_booking: booking.allowRepeatBooking,
    payment_info: {
      ...payment_info,
      state: payment_info.state || 'OUT',
      phone_number: first.phone,
      credit_applied: sums.creditInDollars,
    },
    platform: environment.platform,
    rest_booking_token: room.rest_booking_token,
    room_occupancies: guests.map(occupancyJson),
    trip_reason: booking.isBusiness ? 'Business' : 'Leisure',
    utm_source: utm.utmSource,
    utm_medium: utm.utmMedium,
    utm_campaign: utm.utmCampaign,
    pre_reservation_id: booking.preReservationId,
    resuming: booking.resuming,
    co_travelers: booking.coTravelers.length ? booking.coTravelers : undefined,
    riskified_sid: booking.riskifiedSid,
    smartlook_url: booking.smartlookUrl,
    native_user_agent: booking.nativeUserAgent,
    saveCard: booking.saveCard,
  };
}

const occupancyJson = ({ adults, children, firstName, lastName }: HotelGuest) => ({
  adults,
  children,
  first_name: firstName,
  last_name: lastName,
});

const travelerJson = ({ firstName, lastName, email, dateOfBirth }: InsuranceTraveler) => ({
  first_name: firstName,
  last_name: lastName,
  email,
  birth_date: dateOfBirth,
  passenger_id: '',
});

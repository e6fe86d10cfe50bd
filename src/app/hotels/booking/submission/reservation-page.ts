import { knownParams } from '@app/core/pages/known-params';
import { HotelReservationResponse } from '../hotel-booking.model';
import { bookHotel } from '../hotel-checkout.actions';

/** Where a booking leads. */
export const reservationPage = (
  { itinerary_id: itineraryId }: HotelReservationResponse,
  { coTravelers, remoteConfigParams, bestPriceCar, params }: ReturnType<typeof bookHotel>,
) => ({
  page: '/trips/hotels/itinerary',
  params: knownParams({
    itineraryId,
    fromCheckout: true,
    ...remoteConfigParams,
    showCoTravelerModal: !coTravelers,
    bestPriceCar,
    savePayment: params.saveCard || undefined,
  }),
});

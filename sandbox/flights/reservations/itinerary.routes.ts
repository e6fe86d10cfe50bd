import type { Routes } from '../../feature.ts';
import { checkInvitation } from '../tools.ts';
import { itineraryAnswer } from './itinerary.ts';
import { reservationOf } from './reservation-of.ts';

/** What is told of flights once they are booked. */
export const itineraries: Routes = (api) => {
  api.get('/profile/reservations/flights/:toolKey/:id.json', (request) => {
    checkInvitation(request, request.query);
    return itineraryAnswer(reservationOf(request));
  });

  api.get('/flights/:toolKey/bookings/:id.json', (request) => {
    const { payment, pnr } = reservationOf(request);
    // Whoever pays at the airport gets the ticket there, or at the airline's gateway.
    const isPaid = payment?.means !== 'cash';
    const fullGatewayUrl = isPaid
      ? undefined
      : `${request.protocol}://${request.host}/outside/gateway-${pnr}`;
    return {
      bookingInfo: { legs: [{ fullGatewayUrl }], payments: isPaid ? { methods: [payment?.means] } : {} },
    };
  });
};

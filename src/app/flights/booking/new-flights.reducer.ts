import { createReducer, on } from '@ngrx/store';
import { reservationOf } from './booking-page.model';
import * as FlightCheckoutActions from './flight-checkout.actions';

/** Who follows up a booking may come late, or after the next start: until then it waits here as "ticketing/70003". */
export const newFlightsReducer = createReducer(
  [] as string[],
  on(FlightCheckoutActions.bookFlightSuccess, (bookings, { resp }) => {
    const { toolKey, itineraryId } = reservationOf(resp);
    return [...bookings, `${toolKey}/${itineraryId}`];
  }),
  on(FlightCheckoutActions.newFlightFollowedUp, (bookings, { booking }) =>
    bookings.filter((other) => other !== booking),
  ),
);

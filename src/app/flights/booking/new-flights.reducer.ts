import { createReducer, on } from '@ngrx/store';
import { reservationOf } from './booking-page.model';
import * as FlightCheckoutActions from './flight-checkout.actions';

/** Kept on the device, unlike all else of the flights. */
export const newFlightsKey = 'newFlights';

/** Who follows up a booking may come late, or after the next start: until then it waits here as "ticketing/70003". */
export interface NewFlightsState {
  waiting: string[];
}

export const newFlightsReducer = createReducer<NewFlightsState>(
  { waiting: [] },
  on(FlightCheckoutActions.bookFlightSuccess, ({ waiting }, { resp }) => {
    const { toolKey, itineraryId } = reservationOf(resp);
    return { waiting: [...waiting, `${toolKey}/${itineraryId}`] };
  }),
  on(FlightCheckoutActions.newFlightFollowedUp, ({ waiting }, { booking }) => ({
    waiting: waiting.filter((other) => other !== booking),
  })),
);

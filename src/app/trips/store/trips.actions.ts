import { createAction, props } from '@ngrx/store';

export const clearFlights = createAction('[Trips] Clear Flights');

/** A page of the booked flights, from 1 on. `segment` is the kind of list that shows them. */
interface FlightsPage {
  page: number;
  segment?: string;
}

export const loadFutureFlights = createAction('[Trips] Load Future Flights ', props<FlightsPage>());
export const loadPastFlights = createAction('[Trips] Load Past Flights ', props<FlightsPage>());

import { createAction } from '@ngrx/store';

export const clearFlights = createAction('[Trips] Clear Flights');

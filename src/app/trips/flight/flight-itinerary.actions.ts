import { createAction } from '@ngrx/store';

export const clearFlightItinerary = createAction('[Flight Itinerary] Clear Flight Itinerary');
export const reset = createAction('[Flight Itinerary] Reset');

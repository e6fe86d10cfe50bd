import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightItinerary } from './flight-itinerary.model';

export const getFlightItinerary = createAction(
  '[Flight Itinerary] Get Flight Itinerary',
  props<{ itineraryId: string; toolKey: string; history: boolean }>(),
);
export const getFlightItinerarySuccess = createAction(
  '[Flight Itinerary] Get Flight Itinerary Success',
  props<{ flightItinerary: FlightItinerary }>(),
);
export const getFlightItineraryFailure = createAction(
  '[Flight Itinerary] Get Flight Itinerary Failure',
  props<FailedResponse>(),
);

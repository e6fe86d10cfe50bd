/*
 * Two request cycles for a rental, loading it and cancelling it, each with a start, a success and
 * a failure. The start carries the reservation id, and a failure carries the failed response.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CarItinerary } from './car-itinerary.model';

export const getCarItinerary = createAction(
  '[Car Itinerary] Get Car Itinerary',
  props<{ reservationId: string }>(),
);
export const getCarItinerarySuccess = createAction(
  '[Car Itinerary] Get Car Itinerary Success',
  props<{ response: CarItinerary }>(),
);
export const getCarItineraryFailure = createAction(
  '[Car Itinerary] Get Car Itinerary Failure',
  props<FailedResponse>(),
);

export const cancelItinerary = createAction(
  '[Car Cancel] Cancel Car Itinerary',
  props<{ reservationId: string }>(),
);
/**
 * Carries only a message, not the rental, so the cancelled state has to come from loading it
 * again.
 */
export const cancelItinerarySuccess = createAction(
  '[Car Cancel] Cancel Car Itinerary Success',
  props<{ successMessage: string }>(),
);
export const cancelItineraryFailure = createAction(
  '[Car Cancel] Cancel Car Itinerary Failure',
  props<FailedResponse>(),
);

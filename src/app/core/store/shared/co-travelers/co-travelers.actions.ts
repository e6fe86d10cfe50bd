import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CoTravelerRemoved, CoTravelers } from './co-traveler.model';

export const getCoTravelers = createAction(
  '[Co-Travelers] Get Co-Travelers',
  props<{ itineraryId: string | number }>(),
);
export const getCoTravelersSuccess = createAction(
  '[Co-Travelers] Get Co-Travelers Success',
  props<{ response: CoTravelers }>(),
);
/** Also ends a removal that failed. */
export const getCoTravelersFailure = createAction(
  '[Co-Travelers] Get Co-Travelers Failure',
  props<FailedResponse>(),
);

export const removeFromItinerary = createAction(
  '[CoTraveler Remove] Remove CoTraveler Itinerary',
  props<{ shareItineraryCode: string | number }>(),
);
export const removeFromItinerarySuccess = createAction(
  '[CoTraveler Remove] Remove CoTraveler Success',
  props<{ response: CoTravelerRemoved }>(),
);

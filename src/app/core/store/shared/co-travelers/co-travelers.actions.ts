/*
 * Actions for taking a co-traveler off an itinerary. The request alone already empties
 * `openInvitations` in `coTravelerAddReducer`, before it is known whether the removal works.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CoTravelerRemoved } from './co-traveler.model';

export const removeFromItinerary = createAction(
  '[CoTraveler Remove] Remove CoTraveler Itinerary',
  props<{ shareItineraryCode: string | number }>(),
);
export const removeFromItinerarySuccess = createAction(
  '[CoTraveler Remove] Remove CoTraveler Success',
  props<{ response: CoTravelerRemoved }>(),
);
export const removeFromItineraryFailure = createAction(
  '[CoTraveler Remove] Remove CoTraveler Failure',
  props<FailedResponse>(),
);

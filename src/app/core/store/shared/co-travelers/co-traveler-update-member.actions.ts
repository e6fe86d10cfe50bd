/*
 * Actions for joining an itinerary by its share code, from the request to its success or failure.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { ItineraryJoined } from './co-traveler.model';

/** The member joins the itinerary of a share link. */
export const updateCoTravelerMember = createAction(
  '[Update CoTraveler Add] Update Member',
  props<{ shareCode: string }>(),
);
/**
 * Only the answer tells which itinerary was joined, since the request knew nothing but the share
 * code.
 */
export const updateCoTravelerMemberSuccess = createAction(
  '[Update CoTraveler Member] Update Member Success',
  props<{ response: ItineraryJoined }>(),
);
export const updateCoTravelerMemberFailure = createAction(
  '[Update CoTraveler Member] Update Member Failure',
  props<FailedResponse>(),
);

/*
 * Actions for inviting people to travel along on an itinerary.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CoTravelerAdded, CoTravelerInvitations } from './co-traveler.model';

export const addCoTraveler = createAction(
  '[CoTraveler Add] Add CoTraveler',
  props<{ params: CoTravelerInvitations }>(),
);
/**
 * The invitations come back with the success because the answer holds at most links: the reducer
 * needs the params to know which open invitations to strike.
 */
export const addCoTravelerSuccess = createAction(
  '[CoTraveler Add] Add CoTraveler Success',
  props<{ response: CoTravelerAdded; params: CoTravelerInvitations }>(),
);
export const addCoTravelerFailure = createAction(
  '[Co-Travelers] Add CoTraveler Failure',
  props<FailedResponse>(),
);

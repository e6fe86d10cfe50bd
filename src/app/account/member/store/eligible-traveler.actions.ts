import { createAction, props } from '@ngrx/store';
import {
  EligibleTraveler,
  EligibleTravelersResponse,
  GiveAccessRequest,
  LinkEligiblesRequest,
} from '@app/account/member/eligible-traveler.model';
import { FailedResponse } from '@app/core/http/failed-response';

/** Loads the list. Every change of a traveler ends in it. */
export const eligibleTravelers = createAction('[Profile] Eligible Travelers');
export const eligibleTravelersResponse = createAction(
  '[Profile] Get Eligible Travelers Success',
  props<{ response: EligibleTravelersResponse }>(),
);
/** Also ends a change that failed. */
export const eligibleTravelersFailure = createAction(
  '[Profile] Eligible Travelers Failure',
  props<{ error: FailedResponse }>(),
);

export const createEligibleTraveler = createAction(
  '[Profile] Create Eligible Traveler',
  props<{ traveler: EligibleTraveler }>(),
);
export const updateEligibleTraveler = createAction(
  '[Profile] Update Eligible Traveler',
  props<{ travelerId: string; traveler: EligibleTraveler }>(),
);
export const updateEligibleTravelerGroup = createAction(
  '[Profile] Update Eligible Traveler Group',
  props<{ traveler: EligibleTraveler }>(),
);
export const submitEligibleTraveler = createAction('[Profile] Submit Eligible Travelers List');
export const deleteEligibleTraveler = createAction(
  '[Profile] Delete Eligible Travelers List',
  props<{ travelerId: string }>(),
);

/** With `updateParams` the traveler may also book for others, right from the start. */
export const giveAccessEligibleTraveler = createAction(
  '[Profile] Give Access Eligible Travelers',
  props<{ params: GiveAccessRequest; updateParams?: LinkEligiblesRequest }>(),
);
export const giveAccessEligibleTravelerSuccess = createAction(
  '[Profile] Give Access Eligible Travelers Success',
  props<{ successMessage: string }>(),
);
export const updateAccessEligibleTraveler = createAction(
  '[Profile] Update Access Eligible Travelers',
  props<{ params: LinkEligiblesRequest; successMessage: string }>(),
);
export const removeAccessEligibleTraveler = createAction(
  '[Profile] Remove Access Eligible Travelers',
  props<{ travelerId: string; userId: string | number }>(),
);
export const removeAccessEligibleTravelerSuccess = createAction(
  '[Profile] Remove Access Eligible Travelers Success',
  props<{ successMessage: string }>(),
);
export const clearElegibleTravelerError = createAction('[Profile] Clear Elegible Traveler Error');

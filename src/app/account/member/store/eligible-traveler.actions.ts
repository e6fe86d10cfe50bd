import { createAction, props } from '@ngrx/store';
import {
  EligibleTraveler,
  EligibleTravelersResponse,
  GiveAccessRequest,
  LinkEligiblesRequest,
} from '@app/account/member/eligible-traveler.model';
import { FailedResponse } from '@app/core/http/failed-response';

/** Loads the list. No slice keeps it: it holds passports, and would lie on the device. Whoever asks listens. */
export const eligibleTravelers = createAction('[Profile] Eligible Travelers');
export const eligibleTravelersResponse = createAction(
  '[Profile] Get Eligible Travelers Success',
  props<{ response: EligibleTravelersResponse }>(),
);
export const eligibleTravelersFailure = createAction(
  '[Profile] Eligible Travelers Failure',
  props<FailedResponse>(),
);

/** Each of the following ends with one of these. Whoever shows the list loads it again. */
export const changeEligibleTravelersSuccess = createAction('[Profile] Change Eligible Travelers Success');
export const changeEligibleTravelersFailure = createAction(
  '[Profile] Change Eligible Travelers Failure',
  props<FailedResponse>(),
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

/** Invites a traveler to an account of their own. */
export const giveAccessEligibleTraveler = createAction(
  '[Profile] Give Access Eligible Travelers',
  props<{ params: GiveAccessRequest }>(),
);
/** For whom a traveler may book as well. */
export const updateAccessEligibleTraveler = createAction(
  '[Profile] Update Access Eligible Travelers',
  props<{ params: LinkEligiblesRequest }>(),
);
export const removeAccessEligibleTraveler = createAction(
  '[Profile] Remove Access Eligible Travelers',
  props<{ travelerId: string; userId: string | number }>(),
);

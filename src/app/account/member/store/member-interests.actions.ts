/*
 * Declares two requests, one to read a member's interests and one to change a single interest,
 * each with its own success and failure. Both successes bring a list for the store, but in
 * different shapes: the bare array after reading, an object with `interests` after a change.
 */
import { createAction, props } from '@ngrx/store';
import { MemberInterest } from '@app/account/member/profile.model';
import { FailedResponse } from '@app/core/http/failed-response';

export const getMemberInterests = createAction('[Profile] Get Member Interests', props<{ email: string }>());
export const getMemberInterestsSuccess = createAction(
  '[Profile] Get Member Interests Success',
  props<{ response: MemberInterest[] }>(),
);
export const getMemberInterestsFailure = createAction(
  '[Profile] Get Member Interests Failure',
  props<FailedResponse>(),
);

/** Changes one interest; `name` is its id. */
export const setMemberStatus = createAction(
  '[Profile] Set Member Status',
  props<{ interests: { name: string; subscribed: boolean } }>(),
);
/**
 * `interests` has to be the whole list after the change, because the reducer puts it in place of
 * the stored one.
 */
export const setMemberStatusSuccess = createAction(
  '[Profile] Set Member Status Success',
  props<{ response: { interests: MemberInterest[] } }>(),
);
export const setMemberStatusFailure = createAction(
  '[Profile] Set Member Status Failure',
  props<FailedResponse>(),
);

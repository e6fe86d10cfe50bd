/*
 * Defines the state of the `profile` feature and the reducers for its three slices. Two of them
 * follow a request from start to end through `requestReducer`, which keeps `error` and `pending`
 * beside the data; the third just collects addresses. The member's profile itself is not kept here
 * but in the session record.
 */
import { ActionReducerMap, createReducer, on } from '@ngrx/store';
import { MemberInterest, ProfileFieldConfig } from '@app/account/member/profile.model';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { MemberInterestsActions, ProfileConfigActions, UnlinkEmailActions } from './profile.actions';

export const profileFeatureKey = 'profile';

export interface ProfileState {
  profileConfig: RequestState & { response: ProfileFieldConfig | null };
  memberInterests: RequestState & { interests: MemberInterest[] };
  /** Addresses that the member wants and another account holds, in lower case. */
  wantedEmails: string[];
}

/**
 * Where both request slices start: no error, and nothing under way.
 */
const idle = { error: null, pending: false };

/**
 * The cast widens the type, which would otherwise be inferred from `null` alone. `response` stays
 * null until a configuration has arrived.
 */
const profileConfig = requestReducer({ ...idle, response: null } as ProfileState['profileConfig'], {
  request: ProfileConfigActions.getProfileConfig,
  success: ProfileConfigActions.getProfileConfigSuccess,
  failure: ProfileConfigActions.getProfileConfigFailure,
  answer: ({ response }) => ({ response }),
});

/**
 * A successful change of one interest replaces the whole list and leaves `error` and `pending` as
 * they were, since these belong to the reading.
 */
const memberInterests = requestReducer(
  { ...idle, interests: [] } as ProfileState['memberInterests'],
  {
    request: MemberInterestsActions.getMemberInterests,
    success: MemberInterestsActions.getMemberInterestsSuccess,
    failure: MemberInterestsActions.getMemberInterestsFailure,
    answer: ({ response }) => ({ interests: response }),
  },
  on(MemberInterestsActions.setMemberStatusSuccess, (state, { response: { interests } }) => ({
    ...state,
    interests,
  })),
);

/**
 * Each refusal appends an entry, so an address refused twice is listed twice, and nothing here
 * removes one. Whoever looks an address up has to put it in lower case first.
 */
const wantedEmails = createReducer(
  [] as string[],
  on(UnlinkEmailActions.emailTaken, (emails, { memberEmail }) => [...emails, memberEmail.toLowerCase()]),
);

export const profileReducers: ActionReducerMap<ProfileState> = {
  profileConfig,
  memberInterests,
  wantedEmails,
};

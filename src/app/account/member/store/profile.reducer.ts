import { ActionReducerMap, createReducer, on } from '@ngrx/store';
import { MemberInterest, ProfileFieldConfig, UnlinkEmailAnswer } from '@app/account/member/profile.model';
import { ApiError, FailedResponse } from '@app/core/http/failed-response';
import { MemberLoyaltySummary } from '@app/core/services/member.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import {
  ChangePasswordActions,
  LoyaltyActions,
  MemberInterestsActions,
  ProfileConfigActions,
  ProfileUserActions,
  UnlinkEmailActions,
} from './profile.actions';

export const profileFeatureKey = 'profile';

export interface ProfileState {
  /** Of the last update. `success` is null once a screen has taken note of it. */
  profile: RequestState & { success: boolean | null };
  changePassword: RequestState<string> & { successMessage: string | null };
  profileConfig: AnswerState<ProfileFieldConfig>;
  memberLoyalty: RequestState & { summary: MemberLoyaltySummary | null };
  memberInterests: MemberInterestsState;
  unlinkEmail: AnswerState<UnlinkEmailAnswer, FailedResponse>;
  /** Addresses that the member wants and another account holds, in lower case. */
  wantedEmails: string[];
}

interface AnswerState<Answer, Failure = ApiError> extends RequestState<Failure> {
  response: Answer | null;
}

interface MemberInterestsState extends RequestState {
  interests: MemberInterest[];
  addPending: boolean;
  addError: ApiError | null;
  addSuccess: boolean;
}

const idle = { error: null, pending: false };
const unanswered = { ...idle, response: null };

const profile = requestReducer(
  { ...idle, success: false } as ProfileState['profile'],
  {
    request: ProfileUserActions.updateUser,
    success: ProfileUserActions.updateUserSucess,
    failure: ProfileUserActions.updateUserFailure,
    asked: { success: false },
    answer: () => ({ success: true }),
  },
  on(ProfileUserActions.clearUpdateUserErrors, (state) => ({ ...state, ...idle })),
  on(ProfileUserActions.clearUpdateUserSuccess, (state) => ({ ...state, pending: false, success: null })),
);

const passwordKept: ProfileState['changePassword'] = { ...idle, successMessage: null };

const changePassword = requestReducer(
  passwordKept,
  {
    request: ChangePasswordActions.changePassword,
    success: ChangePasswordActions.changePasswordSuccess,
    failure: ChangePasswordActions.changePasswordFailure,
    asked: { error: null, successMessage: null },
    answer: ({ successMessage }) => ({ successMessage }),
  },
  on(ChangePasswordActions.clearChangePassword, () => passwordKept),
);

const profileConfig = requestReducer(unanswered as ProfileState['profileConfig'], {
  request: ProfileConfigActions.getProfileConfig,
  success: ProfileConfigActions.getProfileConfigSuccess,
  failure: ProfileConfigActions.getProfileConfigFailure,
  answer: ({ response }) => ({ response }),
});

const memberLoyalty = requestReducer(
  { ...idle, summary: null } as ProfileState['memberLoyalty'],
  {
    request: LoyaltyActions.loadLoyalty,
    success: LoyaltyActions.loadLoyaltySuccess,
    failure: LoyaltyActions.loadLoyaltyFailure,
    answer: ({ summary }) => ({ summary }),
  },
  // Like the credits beside it.
  on(AuthApiActions.updateCurrencySuccess, (state) => ({ ...state, summary: null })),
);

const memberInterests = requestReducer(
  { ...idle, interests: [], addPending: false, addError: null, addSuccess: false } as MemberInterestsState,
  {
    request: MemberInterestsActions.getMemberInterests,
    success: MemberInterestsActions.getMemberInterestsSuccess,
    failure: MemberInterestsActions.getMemberInterestsFailure,
    answer: ({ response }) => ({ interests: response }),
  },
  on(MemberInterestsActions.setMemberStatus, (state) => ({ ...state, addPending: true, addSuccess: false })),
  on(MemberInterestsActions.setMemberStatusSuccess, (state, { response }) => ({
    ...state,
    interests: response.interests,
    addPending: false,
    addError: null,
    addSuccess: true,
  })),
  on(MemberInterestsActions.setMemberStatusFailure, (state, { error }) => ({
    ...state,
    addPending: false,
    addError: error,
    addSuccess: false,
  })),
);

const noUnlinking: ProfileState['unlinkEmail'] = unanswered;

const unlinkEmail = createReducer(
  noUnlinking,
  on(UnlinkEmailActions.unlinkEmailRequest, UnlinkEmailActions.unlinkEmailVerify, (state) => ({
    ...state,
    pending: true,
  })),
  on(
    UnlinkEmailActions.unlinkEmailRequestSuccess,
    UnlinkEmailActions.unlinkEmailVerifySuccess,
    (_, { response }) => ({ ...idle, response }),
  ),
  on(
    UnlinkEmailActions.unlinkEmailRequestFailure,
    UnlinkEmailActions.unlinkEmailVerifyFailure,
    (state, { error }) => ({ ...state, error, pending: false }),
  ),
  on(UnlinkEmailActions.clear, () => noUnlinking),
);

const wantedEmails = createReducer(
  [] as string[],
  on(UnlinkEmailActions.emailTaken, (emails, { memberEmail }) => [...emails, memberEmail.toLowerCase()]),
);

export const profileReducers: ActionReducerMap<ProfileState> = {
  profile,
  changePassword,
  profileConfig,
  memberLoyalty,
  memberInterests,
  unlinkEmail,
  wantedEmails,
};

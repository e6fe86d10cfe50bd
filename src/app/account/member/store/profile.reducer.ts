import { ActionReducerMap, createReducer, on } from '@ngrx/store';
import { MemberInterest, ProfileFieldConfig } from '@app/account/member/profile.model';
import { MemberLoyaltySummary } from '@app/core/services/member.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import {
  LoyaltyActions,
  MemberInterestsActions,
  ProfileConfigActions,
  UnlinkEmailActions,
} from './profile.actions';

export const profileFeatureKey = 'profile';

export interface ProfileState {
  profileConfig: RequestState & { response: ProfileFieldConfig | null };
  memberLoyalty: RequestState & { summary: MemberLoyaltySummary | null };
  memberInterests: RequestState & { interests: MemberInterest[] };
  /** Addresses that the member wants and another account holds, in lower case. */
  wantedEmails: string[];
}

const idle = { error: null, pending: false };

const profileConfig = requestReducer({ ...idle, response: null } as ProfileState['profileConfig'], {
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

const wantedEmails = createReducer(
  [] as string[],
  on(UnlinkEmailActions.emailTaken, (emails, { memberEmail }) => [...emails, memberEmail.toLowerCase()]),
);

export const profileReducers: ActionReducerMap<ProfileState> = {
  profileConfig,
  memberLoyalty,
  memberInterests,
  wantedEmails,
};

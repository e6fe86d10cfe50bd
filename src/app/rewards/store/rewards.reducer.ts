import { ActionReducerMap } from '@ngrx/store';
import {
  creditHistoryReducer,
  CreditHistoryState,
  creditsReducer,
  CreditsState,
} from '@app/rewards/credits/credits.reducer';
import { memberLoyaltyReducer, MemberLoyaltyState } from '@app/rewards/levels/loyalty.reducer';

export const rewardsFeatureKey = 'rewards';

/** Kept on the device under these names. */
export interface RewardsState {
  credits: CreditsState;
  creditHistory: CreditHistoryState;
  memberLoyalty: MemberLoyaltyState;
}

export const rewardsReducers: ActionReducerMap<RewardsState> = {
  credits: creditsReducer,
  creditHistory: creditHistoryReducer,
  memberLoyalty: memberLoyaltyReducer,
};

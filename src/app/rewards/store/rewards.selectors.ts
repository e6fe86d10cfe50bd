import { featureSelectors } from '@app/core/store/feature-selectors';
import { rewardsFeatureKey, RewardsState } from './rewards.reducer';

const { field, slice } = featureSelectors<RewardsState>(rewardsFeatureKey);

export const selectHotelCredits = field('credits', 'credits');
export const selectHotelCreditsPending = field('credits', 'pending');
export const selectAreHotelCreditsOld = field('credits', 'isOld');
export const selectCreditHistory = field('creditHistory', 'credits');
export const selectCreditHistoryState = slice('creditHistory');

export const selectMemberLoyaltySummary = field('memberLoyalty', 'summary');
export const selectMemberLoyaltyPending = field('memberLoyalty', 'pending');

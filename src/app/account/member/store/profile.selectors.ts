import { featureSelectors } from '@app/core/store/feature-selectors';
import { profileFeatureKey, ProfileState } from './profile.reducer';

const { field, slice } = featureSelectors<ProfileState>(profileFeatureKey);

export const selectUpdateProfilePending = field('profile', 'pending');
export const selectUpdateProfileError = field('profile', 'error');
export const selectUpdateProfileSuccess = field('profile', 'success');

export const selectChangePasswordPending = field('changePassword', 'pending');
export const selectChangePasswordError = field('changePassword', 'error');
export const selectChangePasswordSuccessMessage = field('changePassword', 'successMessage');

export const selectProfileConfig = field('profileConfig', 'response');
export const selectProfileConfigPending = field('profileConfig', 'pending');

export const selectMemberLoyaltySummary = field('memberLoyalty', 'summary');
export const selectMemberLoyaltyPending = field('memberLoyalty', 'pending');

export const selectMemberInterests = field('memberInterests', 'interests');
export const selectMemberUpdateSuccess = field('memberInterests', 'addSuccess');

export const selectUnlinkEmailPending = field('unlinkEmail', 'pending');
export const selectUnlinkEmailResponse = field('unlinkEmail', 'response');
export const selectUnlinkEmailError = field('unlinkEmail', 'error');
export const selectWantedEmails = slice('wantedEmails');

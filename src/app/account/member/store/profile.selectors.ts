/*
 * Offers the parts of the `profile` feature that the app reads, without the `error` and `pending`
 * of its requests.
 */
import { featureSelectors } from '@app/core/store/feature-selectors';
import { profileFeatureKey, ProfileState } from './profile.reducer';

const { field, slice } = featureSelectors<ProfileState>(profileFeatureKey);

export const selectProfileConfig = field('profileConfig', 'response');

/**
 * An empty list may also mean that the interests have not been loaded yet.
 */
export const selectMemberInterests = field('memberInterests', 'interests');

export const selectWantedEmails = slice('wantedEmails');

/*
 * Gives pages their views of the hotel feature's state. The helpers are bound to its key and type
 * once; after that a selector names either a whole slice or one field within a slice.
 */
import { featureSelectors } from '@app/core/store/feature-selectors';
import { hotelFeatureKey, HotelState } from './hotel.reducer';

const { field, slice } = featureSelectors<HotelState>(hotelFeatureKey);

export const selectStealthCredits = slice('stealthCredits');

export const selectNewStays = field('newStays', 'waiting');

export const selectHotelAllInclusiveResponse = field('hotelAllInclusive', 'response');
export const selectHotelAllInclusivePending = field('hotelAllInclusive', 'pending');
export const selectHotelRecommendedResponse = field('hotelRecommended', 'response');
export const selectHotelRecommendedPending = field('hotelRecommended', 'pending');

export const selectHotelFilters = field('HotelFilters', 'filters');

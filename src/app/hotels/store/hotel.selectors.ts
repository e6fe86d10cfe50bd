import { featureSelectors } from '@app/core/store/feature-selectors';
import { hotelFeatureKey, HotelState } from './hotel.reducer';

const { field, slice } = featureSelectors<HotelState>(hotelFeatureKey);

export const selectStealthCredits = slice('stealthCredits');

export const selectHotelCheckoutLoading = field('hotelCheckout', 'loading');
export const selectHotelCheckoutError = field('hotelCheckout', 'error');
export const selectHotelCheckoutSuccess = field('hotelCheckout', 'success');
export const selectHotelCheckoutResponse = field('hotelCheckout', 'response');
export const selectCheckDuplicatePending = field('hotelCheckout', 'loadingCheckDuplicate');

export const selectNewStays = field('newStays', 'waiting');

export const selectHotelDetails = field('hotelDetails', 'hotelDetails');
export const selectHotelReviews = field('hotelReviews', 'hotelReviews');
export const selectHotelReviewsPending = field('hotelReviews', 'pending');
export const selectHotelReviewPending = field('hotelReview', 'pending');
export const selectHotelReviewError = field('hotelReview', 'error');
export const selectHotelReviewSuccess = field('hotelReview', 'success');

export const selectRoom = field('roomDetails', 'room');
export const selectRoomMeta = field('roomDetails', 'meta');
export const selectRoomPending = field('roomDetails', 'pending');
export const selectRoomError = field('roomDetails', 'error');

export const selectHotelAllInclusiveResponse = field('hotelAllInclusive', 'response');
export const selectHotelAllInclusivePending = field('hotelAllInclusive', 'pending');
export const selectHotelRecommendedResponse = field('hotelRecommended', 'response');
export const selectHotelRecommendedPending = field('hotelRecommended', 'pending');

export const selectHotelFilters = field('HotelFilters', 'filters');

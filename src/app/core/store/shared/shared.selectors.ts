/*
 * Offers the read side of the `shared` feature, with `field` reading one property of a slice and
 * `slice` the slice as a whole. Both yield undefined while the feature or the slice is absent, so
 * consumers have to allow for that besides an empty list. The spec calls each export with a state,
 * so anything exported from here has to be a selector.
 */
import { featureSelectors } from '../feature-selectors';
import { SharedState } from './shared.model';

/**
 * The name has to equal the one given to provideState; with another, the selectors would find no
 * feature and yield undefined.
 */
const { field, slice } = featureSelectors<SharedState>('shared');

export const selectAbandonHotelCard = field('abandonHotelCard', 'card');
export const selectAbandonHotelCardPending = field('abandonHotelCard', 'pending');

export const selectAirlines = field('airlines', 'airlines');
export const selectAirlinesPricingInCRS = field('airlines', 'airlinesPricingInCRS');
export const selectAirlinesPending = field('airlines', 'pending');

/**
 * An airport added since the load comes first, as the reducer prepends it.
 */
export const selectArrivalAirportRecentSearches = field('airportRecentArrivalSearches', 'destinations');
/**
 * Tells whether an empty list is an answer or merely the initial state.
 */
export const selectArrivalAirportRecentSearchesLoaded = field('airportRecentArrivalSearches', 'loaded');

export const selectDepartureAirportRecentSearches = field('airportRecentDepartureSearches', 'destinations');
export const selectDepartureAirportRecentSearchesLoaded = field('airportRecentDepartureSearches', 'loaded');

export const selectAirports = field('airports', 'airports');

export const selectAppConfig = field('appConfig', 'config');
export const selectAppConfigPending = field('appConfig', 'pending');

/**
 * This slice is written by a reducer in the home feature.
 */
export const selectShowReviewModal = field('appReview', 'showReviewModal');
export const selectShowReviewModalInConfirmation = field('appReview', 'showReviewModalInConfirmation');
export const selectReviewWaitToShowUntil = field('appReview', 'waitToShowUntil');

export const selectCarRecentSearches = field('carRecentSearches', 'recentSearches');
export const selectCarRecentSearchesLoaded = field('carRecentSearches', 'loaded');

/**
 * Concerns the slice for adding only; coTravelers has a state of its own.
 */
export const selectCoTravelerAddPending = field('coTravelerAdd', 'pending');
export const selectOpenInvitations = field('coTravelerAdd', 'openInvitations');

export const selectCountries = field('countries', 'countries');

export const selectBookableCurrencies = field('currency', 'bookableCurrencies');

export const selectDestinationImages = field('destinationImages', 'images');

export const selectDevice = slice('device');

/**
 * Gives the whole slice, so a store subscription emits on a change to any of its fields, whereas
 * the two below emit only when their own field changes.
 */
export const selectFeatureFlagsState = slice('featureFlags');
export const selectFeatureFlags = field('featureFlags', 'feature');
export const selectLastFeatureFlags = field('featureFlags', 'lastFeature');

export const selectActiveCampaigns = field('gamification', 'activeCampaigns');
export const selectCampaignsLoading = field('gamification', 'loadingCampaigns');
export const selectShowParticipationModal = field('gamification', 'showParticipationModal');
export const selectGamificationStatistics = field('gamification', 'statistics');
export const selectGamificationSuccess = field('gamification', 'success');

export const selectHomeMenu = slice('homeMenu');

export const selectHotelDestinations = field('hotelDestinations', 'destinations');
export const selectHotelDestinationsPending = field('hotelDestinations', 'pending');

/**
 * An archived search leaves this list on archiveHotelSuccess, not when archiving is asked for.
 */
export const selectHotelRecentSearches = field('hotelRecentSearches', 'recentSearches');
export const selectHotelRecentSearchesPending = field('hotelRecentSearches', 'pending');
export const selectHotelRecentSearchesLoaded = field('hotelRecentSearches', 'loaded');

/**
 * The filter by check-in date ran when the list was loaded and is not repeated on reading.
 */
export const selectHotelRecentViews = field('hotelRecentViews', 'destinations');
export const selectHotelRecentViewsPending = field('hotelRecentViews', 'pending');

export const selectRequestMfa = field('mfa', 'requestMfa');
export const selectMfaAttempts = field('mfa', 'attempts');
export const selectMfaLastAttemptDate = field('mfa', 'lastAttemptDate');
export const selectIsMfaModalActive = field('mfa', 'isMfaModalActive');

export const selectNeedARoomCard = field('needARoomCard', 'card');
export const selectNeedARoomCardPending = field('needARoomCard', 'pending');

export const selectPaymentMethods = field('paymentMethods', 'paymentMethods');
export const selectPaymentMethodsPending = field('paymentMethods', 'pending');
export const selectPaymentMethodsLoaded = field('paymentMethods', 'loaded');
export const selectPaymentMethodsDirty = field('paymentMethods', 'dirty');

export const selectTrendingDestinations = field('trendingDestinations', 'destinations');
export const selectTrendingDestinationsLoaded = field('trendingDestinations', 'loaded');

export const selectTripInsuranceDetails = field('tripInsurance', 'details');

export const selectTutorialActionPending = field('tutorialActions', 'pending');
export const selectTutorialActionError = field('tutorialActions', 'error');

export const selectUTMParams = slice('UTMParams');

export const selectUserPreferences = field('userPreferences', 'preferences');

/**
 * Hands out the slice object itself, so the consumer picks the fields and has to allow for
 * undefined first.
 */
export const selectWalkthroughs = slice('walkthroughs');

/*
 * Gathers the reducers of the `shared` feature into one map, which shared.module.ts passes to
 * provideState. NgRx combines such a map so that each reducer sees only its own slice, while an
 * action goes to all of them: getRciRedirectUrlSuccess changes `rci`, and a reducer without a case
 * for it returns its slice untouched. The keys become the property names in the store, so renaming
 * one means changing shared.model.ts and the selectors too. The reducers for mfa, appReview,
 * gamification and paymentMethods are imported from the features that own them.
 */
import { mfaReducer } from '@app/account/mfa/mfa.reducer';
import { appReviewReducer } from '@app/home/app-review/app-review.reducer';
import { gamificationReducer } from '@app/home/gamification/gamification.reducer';
import { paymentMethodsReducer } from '@app/payments/stored-cards/payment-methods.reducer';
import { airlinesReducer } from './airlines/airlines.reducer';
import { airportsReducer } from './airports/airports.reducer';
import { appConfigReducer } from './app-config/app-config.reducer';
import { appFeedbackReducer } from './app-feedback/app-feedback.reducer';
import {
  coTravelerAddReducer,
  coTravelersReducer,
  coTravelerUpdateMemberReducer,
} from './co-travelers/co-travelers.reducer';
import { countriesReducer } from './countries/countries.reducer';
import { currencyReducer } from './currency/currency.reducer';
import { destinationImagesReducer } from './destination-images/destination-images.reducer';
import { deviceReducer } from './device/device.reducer';
import { featureFlagsReducer } from './feature-flags/feature-flags.reducer';
import {
  abandonHotelCardReducer,
  needARoomCardReducer,
  remoteConfigReducer,
} from './home-cards/home-cards.reducer';
import { hotelDestinationsReducer } from './hotel-destinations/hotel-destinations.reducer';
import { rciReducer } from './rci/rci.reducer';
import {
  airportRecentArrivalSearchesReducer,
  airportRecentDepartureSearchesReducer,
} from './recent-searches/airport-recent-searches.reducer';
import { carRecentSearchesReducer } from './recent-searches/car-recent-searches.reducer';
import { hotelRecentSearchesReducer } from './recent-searches/hotel-recent-searches.reducer';
import { hotelRecentViewsReducer } from './recent-searches/hotel-recent-views.reducer';
import { termsAndConditionsReducer } from './terms-and-conditions/terms-and-conditions.reducer';
import { trendingDestinationsReducer } from './trending-destinations/trending-destinations.reducer';
import { tripInsuranceReducer } from './trip-insurance/trip-insurance.reducer';
import { tutorialActionsReducer } from './tutorial-actions/tutorial-actions.reducer';
import { userPreferencesReducer } from './user-preferences/user-preferences.reducer';
import { utmParamsReducer } from './utm-params/utm-params.reducer';
import { walkthroughsReducer } from './walkthroughs/walkthroughs.reducer';

/** What every part of the app reads. A slice that one feature writes lies with that feature. */
export const sharedReducers = {
  abandonHotelCard: abandonHotelCardReducer,
  airlines: airlinesReducer,
  airportRecentArrivalSearches: airportRecentArrivalSearchesReducer,
  airportRecentDepartureSearches: airportRecentDepartureSearchesReducer,
  airports: airportsReducer,
  appConfig: appConfigReducer,
  appFeedback: appFeedbackReducer,
  appReview: appReviewReducer,
  carRecentSearches: carRecentSearchesReducer,
  coTravelers: coTravelersReducer,
  coTravelerAdd: coTravelerAddReducer,
  coTravelerUpdateMember: coTravelerUpdateMemberReducer,
  countries: countriesReducer,
  currency: currencyReducer,
  destinationImages: destinationImagesReducer,
  device: deviceReducer,
  featureFlags: featureFlagsReducer,
  hotelDestinations: hotelDestinationsReducer,
  hotelRecentSearches: hotelRecentSearchesReducer,
  hotelRecentViews: hotelRecentViewsReducer,
  needARoomCard: needARoomCardReducer,
  paymentMethods: paymentMethodsReducer,
  rci: rciReducer,
  remoteConfig: remoteConfigReducer,
  trendingDestinations: trendingDestinationsReducer,
  tripInsurance: tripInsuranceReducer,
  termsAndConditions: termsAndConditionsReducer,
  tutorialActions: tutorialActionsReducer,
  UTMParams: utmParamsReducer,
  userPreferences: userPreferencesReducer,
  mfa: mfaReducer,
  gamification: gamificationReducer,
  walkthroughs: walkthroughsReducer,
};

/**
 * Derived from the map: for each key, the type that its reducer returns, so `rci` has the return
 * type of rciReducer, and a reducer added above appears here by itself. The interface of the same
 * name in shared.model.ts is written by hand and is the one the selectors import, so a new slice
 * has to be entered there as well before a selector can name it.
 */
export type SharedState = {
  [Slice in keyof typeof sharedReducers]: ReturnType<(typeof sharedReducers)[Slice]>;
};

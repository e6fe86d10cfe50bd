import { ActionReducerMap } from '@ngrx/store';
import { mfaReducer } from '@app/account/mfa/mfa.reducer';
import { airlinesReducer } from '@app/core/store/shared/airlines/airlines.reducer';
import { airportsReducer } from '@app/core/store/shared/airports/airports.reducer';
import { appConfigReducer } from '@app/core/store/shared/app-config/app-config.reducer';
import { coTravelerAddReducer } from '@app/core/store/shared/co-travelers/co-travelers.reducer';
import { countriesReducer } from '@app/core/store/shared/countries/countries.reducer';
import { currencyReducer } from '@app/core/store/shared/currency/currency.reducer';
import { destinationImagesReducer } from '@app/core/store/shared/destination-images/destination-images.reducer';
import { deviceReducer } from '@app/core/store/shared/device/device.reducer';
import { featureFlagsReducer } from '@app/core/store/shared/feature-flags/feature-flags.reducer';
import {
  abandonHotelCardReducer,
  needARoomCardReducer,
} from '@app/core/store/shared/home-cards/home-cards.reducer';
import { homeMenuReducer } from '@app/core/store/shared/home-menu/home-menu.reducer';
import { hotelDestinationsReducer } from '@app/core/store/shared/hotel-destinations/hotel-destinations.reducer';
import { rciReducer } from '@app/core/store/shared/rci/rci.reducer';
import {
  airportRecentArrivalSearchesReducer,
  airportRecentDepartureSearchesReducer,
} from '@app/core/store/shared/recent-searches/airport-recent-searches.reducer';
import { carRecentSearchesReducer } from '@app/core/store/shared/recent-searches/car-recent-searches.reducer';
import { hotelRecentSearchesReducer } from '@app/core/store/shared/recent-searches/hotel-recent-searches.reducer';
import { hotelRecentViewsReducer } from '@app/core/store/shared/recent-searches/hotel-recent-views.reducer';
import { SharedState } from '@app/core/store/shared/shared.model';
import { trendingDestinationsReducer } from '@app/core/store/shared/trending-destinations/trending-destinations.reducer';
import { tripInsuranceReducer } from '@app/core/store/shared/trip-insurance/trip-insurance.reducer';
import { tutorialActionsReducer } from '@app/core/store/shared/tutorial-actions/tutorial-actions.reducer';
import { userPreferencesReducer } from '@app/core/store/shared/user-preferences/user-preferences.reducer';
import { utmParamsReducer } from '@app/core/store/shared/utm-params/utm-params.reducer';
import { walkthroughsReducer } from '@app/core/store/shared/walkthroughs/walkthroughs.reducer';
import { appReviewReducer } from '@app/home/app-review/app-review.reducer';
import { paymentMethodsReducer } from '@app/payments/stored-cards/payment-methods.reducer';
import { gamificationReducer } from '@app/rewards/campaigns/gamification.reducer';

/** A slice that one feature writes lies with that feature. */
export const sharedReducers: ActionReducerMap<SharedState> = {
  abandonHotelCard: abandonHotelCardReducer,
  airlines: airlinesReducer,
  airportRecentArrivalSearches: airportRecentArrivalSearchesReducer,
  airportRecentDepartureSearches: airportRecentDepartureSearchesReducer,
  airports: airportsReducer,
  appConfig: appConfigReducer,
  appReview: appReviewReducer,
  carRecentSearches: carRecentSearchesReducer,
  coTravelerAdd: coTravelerAddReducer,
  countries: countriesReducer,
  currency: currencyReducer,
  destinationImages: destinationImagesReducer,
  device: deviceReducer,
  featureFlags: featureFlagsReducer,
  homeMenu: homeMenuReducer,
  hotelDestinations: hotelDestinationsReducer,
  hotelRecentSearches: hotelRecentSearchesReducer,
  hotelRecentViews: hotelRecentViewsReducer,
  needARoomCard: needARoomCardReducer,
  paymentMethods: paymentMethodsReducer,
  rci: rciReducer,
  trendingDestinations: trendingDestinationsReducer,
  tripInsurance: tripInsuranceReducer,
  tutorialActions: tutorialActionsReducer,
  UTMParams: utmParamsReducer,
  userPreferences: userPreferencesReducer,
  mfa: mfaReducer,
  gamification: gamificationReducer,
  walkthroughs: walkthroughsReducer,
};

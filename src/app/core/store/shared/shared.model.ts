/*
 * Puts together the type of the state under the `shared` key, one property for each slice. The
 * slice types come from the reducers or models that own them, and the selectors in
 * shared.selectors.ts are built on the result.
 */
import { AirlinesState } from './airlines/airlines.reducer';
import { AirportsState } from './airports/airports.reducer';
import { AppConfigState } from './app-config/app-config.reducer';
import { AppFeedbackState } from './app-feedback/app-feedback.reducer';
import { AppReviewState } from './app-review/app-review.model';
import { CoTravelerAdded, CoTravelers, ItineraryJoined } from './co-travelers/co-traveler.model';
import { CoTravelersState } from './co-travelers/co-travelers.reducer';
import { CountriesState } from './countries/countries.reducer';
import { CurrencyState } from './currency/currency.reducer';
import { DestinationImagesState } from './destination-images/destination-images.reducer';
import { DeviceState } from './device/device.reducer';
import { FeatureFlagsState } from './feature-flags/feature-flags.reducer';
import { GamificationState } from './gamification/gamification.model';
import {
  AbandonHotelCardState,
  NeedARoomCardState,
  RemoteConfigState,
} from './home-cards/home-cards.reducer';
import { HomeMenu } from './home-menu/home-menu.model';
import { HotelDestinationsState } from './hotel-destinations/hotel-destinations.reducer';
import { MfaState } from './mfa/mfa.model';
import { PaymentMethodsState } from './payment-methods/stored-card.model';
import { RciState } from './rci/rci.reducer';
import { AirportRecentSearchesState } from './recent-searches/airport-recent-searches.reducer';
import { CarRecentSearchesState } from './recent-searches/car-recent-searches.reducer';
import { HotelRecentSearchesState } from './recent-searches/hotel-recent-searches.reducer';
import { HotelRecentViewsState } from './recent-searches/hotel-recent-views.reducer';
import { TermsAndConditionsState } from './terms-and-conditions/terms-and-conditions.reducer';
import { TrendingDestinationsState } from './trending-destinations/trending-destinations.reducer';
import { TripInsuranceState } from './trip-insurance/trip-insurance.reducer';
import { TutorialActionsState } from './tutorial-actions/tutorial-actions.reducer';
import { UserPreferencesState } from './user-preferences/user-preferences.reducer';
import { UTMParams } from './utm-params/utm-params.model';
import { WalkthroughsState } from './walkthroughs/walkthroughs.reducer';

/** What every part of the app reads. */
export interface SharedState {
  abandonHotelCard: AbandonHotelCardState;
  airlines: AirlinesState;
  /**
   * Has the same type as the departures below, since one factory makes both reducers; mixing up
   * the two keys would give no type error.
   */
  airportRecentArrivalSearches: AirportRecentSearchesState;
  airportRecentDepartureSearches: AirportRecentSearchesState;
  airports: AirportsState;
  appConfig: AppConfigState;
  appFeedback: AppFeedbackState;
  appReview: AppReviewState;
  carRecentSearches: CarRecentSearchesState;
  /**
   * This and the next two share one generic shape, and only the type argument sets them apart.
   */
  coTravelers: CoTravelersState<CoTravelers>;
  coTravelerAdd: CoTravelersState<CoTravelerAdded>;
  coTravelerUpdateMember: CoTravelersState<ItineraryJoined>;
  countries: CountriesState;
  currency: CurrencyState;
  destinationImages: DestinationImagesState;
  device: DeviceState;
  featureFlags: FeatureFlagsState;
  homeMenu: HomeMenu;
  hotelDestinations: HotelDestinationsState;
  /**
   * Entries without a destination are dropped after a load and on
   * removeInvalidHotelRecentSearches, not when one is added.
   */
  hotelRecentSearches: HotelRecentSearchesState;
  /**
   * Its list is called `destinations`, while hotelRecentSearches has `recentSearches`.
   */
  hotelRecentViews: HotelRecentViewsState;
  needARoomCard: NeedARoomCardState;
  paymentMethods: PaymentMethodsState;
  /**
   * redirectUrl means something only once `loaded` is true.
   */
  rci: RciState;
  remoteConfig: RemoteConfigState;
  trendingDestinations: TrendingDestinationsState;
  tripInsurance: TripInsuranceState;
  termsAndConditions: TermsAndConditionsState;
  tutorialActions: TutorialActionsState;
  /**
   * The capitals are part of the key: the reducer map and selectUTMParams spell it the same way,
   * and all three have to agree.
   */
  UTMParams: UTMParams;
  userPreferences: UserPreferencesState;
  /**
   * Written by a reducer in the account feature, though its type is kept here with the others.
   */
  mfa: MfaState;
  /**
   * Its reducer lies with the home feature, as does that of appReview.
   */
  gamification: GamificationState;
  walkthroughs: WalkthroughsState;
}

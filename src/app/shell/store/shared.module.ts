import { NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { MfaEffects } from '@app/account/mfa/mfa.effects';
import { AirlinesEffects } from '@app/core/store/shared/airlines/airlines.effects';
import { AppConfigEffects } from '@app/core/store/shared/app-config/app-config.effects';
import { CoTravelersEffects } from '@app/core/store/shared/co-travelers/co-travelers.effects';
import { CountriesEffects } from '@app/core/store/shared/countries/countries.effects';
import { CurrencyEffects } from '@app/core/store/shared/currency/currency.effects';
import { DestinationImagesEffects } from '@app/core/store/shared/destination-images/destination-images.effects';
import { DeviceEffects } from '@app/core/store/shared/device/device.effects';
import { FeatureFlagsEffects } from '@app/core/store/shared/feature-flags/feature-flags.effects';
import { AbandonHotelCardEffects } from '@app/core/store/shared/home-cards/abandon-hotel-card.effects';
import { NeedARoomCardEffects } from '@app/core/store/shared/home-cards/need-a-room-card.effects';
import { HotelDestinationEffects } from '@app/core/store/shared/hotel-destinations/hotel-destination.effects';
import { RciEffects } from '@app/core/store/shared/rci/rci.effects';
import {
  ArrivalAirportRecentSearchesEffects,
  DepartureAirportRecentSearchesEffects,
} from '@app/core/store/shared/recent-searches/airport-recent-searches.effects';
import { CarRecentSearchesEffects } from '@app/core/store/shared/recent-searches/car-recent-searches.effects';
import { HotelRecentSearchesEffects } from '@app/core/store/shared/recent-searches/hotel-recent-searches.effects';
import { HotelRecentViewsEffects } from '@app/core/store/shared/recent-searches/hotel-recent-views.effects';
import { TrendingDestinationsEffects } from '@app/core/store/shared/trending-destinations/trending-destinations.effects';
import { UserPreferencesEffects } from '@app/core/store/shared/user-preferences/user-preferences.effects';
import { AppReviewEffects } from '@app/home/app-review/app-review.effects';
import { TripInsuranceEffects } from '@app/payments/insurance/trip-insurance.effects';
import { PaymentMethodsEffects } from '@app/payments/stored-cards/payment-methods.effects';
import { GamificationEffects } from '@app/rewards/campaigns/gamification.effects';
import { AirportsEffects } from '@app/search-inputs/airports/airports.effects';
import { sharedReducers } from './shared.reducer';

/** The `shared` feature and whatever fills it. Imported once, at the root. */
@NgModule({
  providers: [
    provideState('shared', sharedReducers),
    provideEffects(
      AbandonHotelCardEffects,
      AirlinesEffects,
      AirportsEffects,
      DepartureAirportRecentSearchesEffects,
      ArrivalAirportRecentSearchesEffects,
      AppConfigEffects,
      AppReviewEffects,
      CarRecentSearchesEffects,
      CoTravelersEffects,
      CountriesEffects,
      CurrencyEffects,
      DestinationImagesEffects,
      DeviceEffects,
      FeatureFlagsEffects,
      GamificationEffects,
      HotelDestinationEffects,
      HotelRecentSearchesEffects,
      HotelRecentViewsEffects,
      NeedARoomCardEffects,
      MfaEffects,
      PaymentMethodsEffects,
      RciEffects,
      TrendingDestinationsEffects,
      TripInsuranceEffects,
      UserPreferencesEffects,
    ),
  ],
})
export class SharedModule {}

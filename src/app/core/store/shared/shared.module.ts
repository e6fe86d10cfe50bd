import { NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { MfaEffects } from '@app/account/mfa/mfa.effects';
import { AirlinesEffects } from './airlines/airlines.effects';
import { AirportsEffects } from './airports/airports.effects';
import { AppConfigEffects } from './app-config/app-config.effects';
import { AppFeedbackEffects } from './app-feedback/app-feedback.effects';
import {
  AddCoTravelerEffects,
  CoTravelersEffects,
  RemoveCoTravelerEffects,
  UpdateCoTravelerMemberEffects,
} from './co-travelers/co-travelers.effects';
import { CountriesEffects } from './countries/countries.effects';
import { CurrencyEffects } from './currency/currency.effects';
import { DeviceEffects } from './device/device.effects';
import { FeatureFlagsEffects } from './feature-flags/feature-flags.effects';
import { AbandonHotelCardEffects } from './home-cards/abandon-hotel-card.effects';
import { NeedARoomCardEffects } from './home-cards/need-a-room-card.effects';
import { HotelDestinationEffects } from './hotel-destinations/hotel-destination.effects';
import { RciEffects } from './rci/rci.effects';
import {
  ArrivalAirportRecentSearchesEffects,
  DepartureAirportRecentSearchesEffects,
} from './recent-searches/airport-recent-searches.effects';
import { CarRecentSearchesEffects } from './recent-searches/car-recent-searches.effects';
import { HotelRecentSearchesEffects } from './recent-searches/hotel-recent-searches.effects';
import { HotelRecentViewsEffects } from './recent-searches/hotel-recent-views.effects';
import { sharedReducers } from './shared.reducer';
import { TrendingDestinationsEffects } from './trending-destinations/trending-destinations.effects';
import { UserPreferencesEffects } from './user-preferences/user-preferences.effects';

/** The `shared` feature and whatever fills it. Imported once, at the root. */
@NgModule({
  providers: [
    provideState('shared', sharedReducers),
    provideEffects(
      AbandonHotelCardEffects,
      AddCoTravelerEffects,
      AirlinesEffects,
      AirportsEffects,
      DepartureAirportRecentSearchesEffects,
      ArrivalAirportRecentSearchesEffects,
      AppConfigEffects,
      AppFeedbackEffects,
      CarRecentSearchesEffects,
      CoTravelersEffects,
      UpdateCoTravelerMemberEffects,
      CountriesEffects,
      CurrencyEffects,
      DeviceEffects,
      FeatureFlagsEffects,
      HotelDestinationEffects,
      HotelRecentSearchesEffects,
      HotelRecentViewsEffects,
      NeedARoomCardEffects,
      MfaEffects,
      RciEffects,
      RemoveCoTravelerEffects,
      TrendingDestinationsEffects,
      UserPreferencesEffects,
    ),
  ],
})
export class SharedModule {}

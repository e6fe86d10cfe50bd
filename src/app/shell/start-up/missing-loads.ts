/*
 * Derives a list of load actions from the shared state and the session. Each condition leaves
 * either false or an action, and the last step drops the false ones. The selector itself
 * dispatches nothing; that is up to whoever reads it.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import {
  AirlinesActions,
  AirportsActions,
  AppConfigActions,
  CountriesActions,
  FeatureFlagsActions,
  GamificationActions,
} from '@app/core/store/shared/shared.actions';
import { SharedState } from '@app/core/store/shared/shared.model';

const selectShared = createFeatureSelector<SharedState>('shared');

/** What the start has asked for, and what is neither held nor on its way. */
export const selectMissingLoads = createSelector(
  selectShared,
  selectCurrentSession,
  ({ airlines, airports, appConfig, countries, featureFlags, gamification }, session) => {
    // Airports are kept by key, so an empty object counts as not held, even after a load that
    // brought none.
    const hasAirports = Object.keys(airports.airports).length > 0;
    // Campaigns count as missing only after an error, so a first request still to be made is not
    // listed.
    const hasCampaigns = !gamification.error;
    const forEveryone = [
      !airlines.loaded && !airlines.pending && AirlinesActions.loadAirlines(),
      !appConfig.config && !appConfig.pending && AppConfigActions.getAppConfig(),
      !hasAirports && !airports.pending && AirportsActions.loadAirports(),
      !countries.countries.length && !countries.pending && CountriesActions.loadCountries(),
    ];
    const forMember = [
      !featureFlags.feature && !featureFlags.loadingFeature && FeatureFlagsActions.loadFeatureFlags(),
      !hasCampaigns && !gamification.pending && GamificationActions.loadActiveCampaigns(),
      !hasCampaigns && !gamification.pending && GamificationActions.getStatistics(),
    ];
    // Without a session at most the four loads for everyone remain; with one, up to seven.
    return [...forEveryone, ...(session ? forMember : [])].filter((load) => !!load);
  },
);

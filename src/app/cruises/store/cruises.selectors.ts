/*
 * Reads the cruises state as a whole, by its search filters, or by one field of them, through the
 * key it is registered under.
 */
import { featureSelectors } from '@app/core/store/feature-selectors';
import { cruisesFeatureKey, CruisesState } from './cruises.reducer';

const { all, slice, field } = featureSelectors<CruisesState>(cruisesFeatureKey);

export const selectCruisesState = all;
export const selectCruiseSearchFilters = slice('searchFilters');
export const selectCruiseSearchFiltersPending = field('searchFilters', 'pending');
export const selectCruiseSearchFiltersResponse = field('searchFilters', 'response');

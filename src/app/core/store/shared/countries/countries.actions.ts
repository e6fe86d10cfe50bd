/*
 * Actions for loading the list of countries.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { Country } from './country.model';

/**
 * A creator function instead of `props` allows a default: `loadCountries()` equals
 * `loadCountries(false)`, which the service sends as a background request.
 */
export const loadCountries = createAction('[Countries] Load Countries', (isAwaited = false) => ({
  isAwaited,
}));
export const loadCountriesSuccess = createAction(
  '[Countries] Load Countries Success',
  props<{ countries: Country[] }>(),
);
export const loadCountriesFailure = createAction(
  '[Countries] Load Countries Failure',
  props<FailedResponse>(),
);

/*
 * Keeps the countries and the state of their request.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CountriesActions from './countries.actions';
import { Country } from './country.model';

export interface CountriesState extends RequestState {
  countries: Country[];
  loaded: boolean;
}

const initialState: CountriesState = { countries: [], error: null, loaded: false, pending: false };

/**
 * The additional `on` derives `pending` from the list: with 0 countries held it becomes true, with
 * 1 or more it stays false. The effect sends nothing in that second case, so no answer would come
 * to end it.
 */
export const countriesReducer = requestReducer(
  initialState,
  {
    request: CountriesActions.loadCountries,
    success: CountriesActions.loadCountriesSuccess,
    failure: CountriesActions.loadCountriesFailure,
    answer: ({ countries }) => ({ countries, loaded: true }),
    failed: { loaded: false },
  },
  // Countries that are held are not asked for again.
  on(CountriesActions.loadCountries, (state) => ({ ...state, pending: !state.countries.length })),
);

/*
 * Keeps the bookable currencies and the state of their request. An empty list alone does not tell
 * whether an answer has come; `loaded` does.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CurrencyActions from './currency.actions';

export interface CurrencyState extends RequestState {
  bookableCurrencies: string[];
  loaded: boolean;
}

const initialState: CurrencyState = { bookableCurrencies: [], error: null, loaded: false, pending: false };

export const currencyReducer = requestReducer(initialState, {
  request: CurrencyActions.loadBookableCurrencies,
  success: CurrencyActions.loadBookableCurrenciesSuccess,
  failure: CurrencyActions.loadBookableCurrenciesFailure,
  // The new list replaces the old one as a whole.
  answer: ({ bookableCurrencies }) => ({ bookableCurrencies, loaded: true }),
  failed: { loaded: false },
});

/*
 * Actions for loading the currencies that can be used for booking; the success carries just the
 * list, not the API's whole answer.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export const loadBookableCurrencies = createAction('[Currency] Load Bookable Currencies');
export const loadBookableCurrenciesSuccess = createAction(
  '[Currency] Load Bookable Currencies Success',
  props<{ bookableCurrencies: string[] }>(),
);
export const loadBookableCurrenciesFailure = createAction(
  '[Currency] Load Bookable Currencies Failure',
  props<FailedResponse>(),
);

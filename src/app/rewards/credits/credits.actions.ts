/*
 * Names the request, answer and failure of two loads, the credits and their history, which the
 * effects send and the reducers take in.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { CreditHistoryItem, Credits } from './credits.service';

export const getCredits = createAction('[Credits] Get Credits');
export const getCreditsSuccess = createAction('[Credits] Get Credits Success', props<{ credits: Credits }>());
/**
 * Can also come just before a success, when the credits have arrived without the name of their
 * currency.
 */
export const getCreditsFailure = createAction('[Credits] Get Credits Failure', props<FailedResponse>());

export const getCreditHistory = createAction('[Credit/History] Get Credit History');
export const getCreditHistorySuccess = createAction(
  '[Credit/History] Get Credit History Success',
  props<{ credits: CreditHistoryItem[] }>(),
);
export const getCreditHistoryFailure = createAction(
  '[Credit/History] Get Credit History Failure',
  props<FailedResponse>(),
);

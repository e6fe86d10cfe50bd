/*
 * Keeps the credits and their history, each beside the state of its own request. Asking again
 * marks what is held as old without removing it, and an answer replaces it and lifts the mark. A
 * change of currency empties the credits but leaves the history, whose amounts are in US dollars.
 */
import { on } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CreditsActions from './credits.actions';
import { CreditHistoryItem, Credits } from './credits.service';

export interface CreditsState extends RequestState {
  /**
   * Null before the first answer, and again from a change of currency until the next one.
   */
  credits: Credits | null;
  /** They were asked for since, and have not come yet. */
  isOld: boolean;
}

export interface CreditHistoryState extends RequestState {
  credits: CreditHistoryItem[];
  /**
   * Tells a history that is empty from one that has not come, as the list is [] in both cases.
   */
  loaded: boolean;
  /** As for the credits. */
  isOld: boolean;
}

const noCredits: CreditsState = { error: null, pending: false, credits: null, isOld: false };

export const creditsReducer = requestReducer(
  noCredits,
  {
    request: CreditsActions.getCredits,
    success: CreditsActions.getCreditsSuccess,
    failure: CreditsActions.getCreditsFailure,
    asked: { isOld: true },
    answer: ({ credits }) => ({ credits, isOld: false }),
  },
  // 1500 pesos are not 1500 dollars.
  on(AuthApiActions.updateCurrencySuccess, (state) => ({ ...state, credits: null })),
);

const noHistory: CreditHistoryState = {
  credits: [],
  loaded: false,
  pending: false,
  error: null,
  isOld: false,
};

export const creditHistoryReducer = requestReducer(noHistory, {
  request: CreditsActions.getCreditHistory,
  success: CreditsActions.getCreditHistorySuccess,
  failure: CreditsActions.getCreditHistoryFailure,
  asked: { isOld: true },
  answer: ({ credits }) => ({ credits, loaded: true, isOld: false }),
});

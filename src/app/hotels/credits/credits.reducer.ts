/*
 * Keeps the credits and their history as two separate request states, each made by
 * `requestReducer` from a first state and three actions. `answer` picks what a success action puts
 * into the state.
 */
import { CreditHistoryItem, Credits } from '@app/account/member/credits.service';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CreditsActions from './credits.actions';

export interface CreditsState extends RequestState {
  credits: Credits | null;
}

/**
 * An empty list alone can't tell a history without entries from one not fetched yet; `loaded` can,
 * as only a success sets it.
 */
export interface CreditHistoryState extends RequestState {
  credits: CreditHistoryItem[];
  loaded: boolean;
}

const noCredits: CreditsState = { error: null, pending: false, credits: null };

export const creditsReducer = requestReducer(noCredits, {
  request: CreditsActions.getCredits,
  success: CreditsActions.getCreditsSuccess,
  failure: CreditsActions.getCreditsFailure,
  answer: ({ credits }) => ({ credits }),
});

const noHistory: CreditHistoryState = { credits: [], loaded: false, pending: false, error: null };

export const creditHistoryReducer = requestReducer(noHistory, {
  request: CreditsActions.getCreditHistory,
  success: CreditsActions.getCreditHistorySuccess,
  failure: CreditsActions.getCreditHistoryFailure,
  answer: ({ credits }) => ({ credits, loaded: true }),
});

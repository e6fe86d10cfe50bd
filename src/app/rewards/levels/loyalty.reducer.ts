/*
 * Keeps the loyalty summary in the store, beside the error and pending state of its request. A
 * change of currency drops the summary, because its amounts are in the former one.
 */
import { on } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as LoyaltyActions from './loyalty.actions';
import { MemberLoyaltySummary } from './loyalty.service';

export interface MemberLoyaltyState extends RequestState {
  summary: MemberLoyaltySummary | null;
}

/**
 * Null means that no summary is known, which differs from one whose amounts are zero.
 */
const noSummary: MemberLoyaltyState = { error: null, pending: false, summary: null };

export const memberLoyaltyReducer = requestReducer(
  noSummary,
  {
    request: LoyaltyActions.loadLoyalty,
    success: LoyaltyActions.loadLoyaltySuccess,
    failure: LoyaltyActions.loadLoyaltyFailure,
    answer: ({ summary }) => ({ summary }),
  },
  // Like the credits beside it.
  on(AuthApiActions.updateCurrencySuccess, (state) => ({ ...state, summary: null })),
);

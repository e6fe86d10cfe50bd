/*
 * Keeps the outcome of an allotment request in the store: its data, its error and whether it is
 * pending. `requestReducer` gets the three actions of the request, and one more case puts the
 * initial state back on clearing.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { FailedResponse } from '@app/core/http/failed-response';
import * as AllotmentActions from './allotment.actions';

/** What came of choosing a program at the checkout. */
export interface AllotmentState extends RequestState<FailedResponse> {
  /**
   * Null before an answer has come and after a clearing.
   */
  data: object | null;
}

const initialState: AllotmentState = { error: null, data: null, pending: false };

export const allotmentReducer = requestReducer(
  initialState,
  {
    request: AllotmentActions.applyAllotment,
    success: AllotmentActions.applyAllotmentSuccess,
    failure: AllotmentActions.applyAllotmentFailure,
    answer: ({ data }) => ({ data }),
    failed: { data: null },
  },
  on(AllotmentActions.clearAllotment, () => initialState),
);

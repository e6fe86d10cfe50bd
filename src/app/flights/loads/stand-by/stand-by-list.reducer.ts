/*
 * Keeps the stand-by list in the store, along with whether it is pending and what went wrong. The
 * shared `requestReducer` is told here which actions begin and end the request.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as StandByListActions from './stand-by-list.actions';
import { StandByEntry } from './stand-by-list.model';

export interface StandByListState extends RequestState {
  list: StandByEntry[];
}

const initialState: StandByListState = { error: null, pending: false, list: [] };

export const flightStandByListReducer = requestReducer(initialState, {
  request: StandByListActions.getStandByList,
  success: StandByListActions.getStandByListSuccess,
  failure: StandByListActions.getStandByListFailure,
  // Picks `list` alone, so that the action's `type` doesn't get into the state.
  answer: ({ list }) => ({ list }),
});

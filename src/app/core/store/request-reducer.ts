import { Action, ActionReducer, createReducer, ReducerTypes } from '@ngrx/store';
import { ApiError } from '@app/core/http/failed-response';
import { AnyCreator } from './any-creator';

/** The part of a slice that follows one request. Most slices are this and one data field. */
export interface RequestState<Failure = ApiError> {
  /** The `error` that the failure action carried; null when there was none. */
  error: Failure | null;
  pending: boolean;
}

interface RequestTransitions<State, Success extends AnyCreator> {
  request: AnyCreator;
  success: Success;
  failure: AnyCreator;
  /** What a success changes beside `pending` and `error`. */
  answer?: (action: ReturnType<Success>, state: State) => Partial<State>;
  /** What else the request changes. */
  asked?: Partial<State>;
  /** What else the failure changes. */
  failed?: Partial<State>;
}

/**
 * The reducer of a slice that follows one request: pending while it runs, then the answer or the error.
 * Further transitions follow as in `createReducer`.
 */
export function requestReducer<State extends RequestState<unknown>, Success extends AnyCreator>(
  initialState: State,
  { request, success, failure, answer, asked, failed }: RequestTransitions<State, Success>,
  ...others: ReducerTypes<State, readonly AnyCreator[]>[]
): ActionReducer<State> {
  const follow = (state: State, action: Action & { error?: unknown }): State => {
    switch (action.type) {
      case request.type:
        return { ...state, pending: true, ...asked };
      case success.type:
        return {
          ...state,
          error: null,
          pending: false,
          ...answer?.(action as ReturnType<Success>, state),
        };
      case failure.type:
        return { ...state, error: action.error ?? null, pending: false, ...failed };
      default:
        return state;
    }
  };
  const further = createReducer(initialState, ...others);
  return (state = initialState, action) => further(follow(state, action), action);
}

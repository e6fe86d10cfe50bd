import { Action, ActionCreator, ActionReducer, createReducer, ReducerTypes } from '@ngrx/store';

/** The part of a slice that follows one request. Most slices are this and one data field. */
export interface RequestState {
  error: unknown;
  pending: boolean;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyCreator = ActionCreator<string, (...args: any[]) => any>;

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
export function requestReducer<State extends RequestState, Success extends AnyCreator>(
  initialState: State,
  { request, success, failure, answer, asked, failed }: RequestTransitions<State, Success>,
  ...others: ReducerTypes<State, readonly AnyCreator[]>[]
): ActionReducer<State> {
  const change =
    (patch: (action: ReturnType<Success> & { error?: unknown }, state: State) => Partial<RequestState>) =>
    (state: State | undefined, action: Action): State => {
      const held = state ?? initialState;
      return { ...held, ...patch(action as ReturnType<Success>, held) };
    };

  return createReducer(
    initialState,
    { types: [request.type], reducer: change(() => ({ pending: true, ...asked })) },
    {
      types: [success.type],
      reducer: change((action, state) => ({ error: null, pending: false, ...answer?.(action, state) })),
    },
    {
      types: [failure.type],
      reducer: change((action) => ({ error: action.error, pending: false, ...failed })),
    },
    ...others,
  );
}

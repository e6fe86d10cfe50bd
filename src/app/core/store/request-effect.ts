import { inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, createAction } from '@ngrx/store';
import {
  catchError,
  defaultIfEmpty,
  defer,
  endWith,
  filter,
  map,
  merge,
  mergeMap,
  NEVER,
  Observable,
  of,
  take,
  takeWhile,
} from 'rxjs';
import { asFailedResponse, FailedResponse } from '@app/core/http/failed-response';
import { AnyCreator } from './any-creator';
import { answering, hasLedTo } from './causes';
import { sessionEnds } from './persistence/logout-reset';

/** Nobody will hear of this request: it has ended in silence, or another has taken its place. */
export const requestSuperseded = createAction('[Request] Superseded');

interface RequestEffect<Request extends AnyCreator, Answer> {
  on: Request;
  call: (action: ReturnType<Request>) => Observable<Answer>;
  success: (answer: Answer, action: ReturnType<Request>) => Action | Action[];
  failure: (failed: FailedResponse, action: ReturnType<Request>) => Action | Action[];
  /** A new request makes the answer of the one before it worthless. */
  latestOnly?: boolean;
  /** The answer is nobody's own, so that it also counts after a logout. */
  forEveryone?: boolean;
  /** What ends the request in a slice that outlives the session, and would stay pending. */
  cutOff?: () => Action;
}

/**
 * Turns an action into one request, and its answer into the actions that follow. It ends with the session in which it
 * was asked for: a late answer reaches neither a visitor nor the next member. Use it as a field of an effects class.
 */
export function requestEffect<Request extends AnyCreator, Answer>(effect: RequestEffect<Request, Answer>) {
  return streamEffect({ ...effect, call: (action) => effect.call(action).pipe(take(1)) });
}

/**
 * Like `requestEffect`, for a request with several answers: each is a success of its own, until the source completes
 * or fails.
 */
export function streamEffect<Request extends AnyCreator, Answer>(effect: RequestEffect<Request, Answer>) {
  const actions$ = inject(Actions);
  const newer$ = effect.latestOnly ? actions$.pipe(ofType(effect.on)) : NEVER;
  const sessionEnd$ = effect.forEveryone ? NEVER : sessionEnds();

  const request = (action: ReturnType<Request>): Observable<Action | Action[]> => {
    const answers$ = defer(() => effect.call(action)).pipe(
      map((answer) => effect.success(answer, action)),
      catchError((failure) => [effect.failure(asFailedResponse(failure), action)]),
      mergeMap((followers) => [followers].flat()),
      defaultIfEmpty(requestSuperseded()),
    );
    // What its own answer brings about does not stop a request: a login may end the session before.
    const isForeign = (other: Action) => !hasLedTo(action, other);
    const stop$ = merge(
      newer$.pipe(
        filter(isForeign),
        map(() => requestSuperseded()),
      ),
      sessionEnd$.pipe(
        filter(isForeign),
        map(() => effect.cutOff?.() ?? []),
      ),
    ).pipe(take(1));
    // The one that ends first ends both.
    return merge(answers$.pipe(endWith(null)), stop$.pipe(endWith(null))).pipe(
      takeWhile((followers) => followers !== null),
    );
  };

  return createEffect(() =>
    actions$.pipe(
      ofType(effect.on),
      mergeMap((action) => answering(action, request(action))),
    ),
  );
}

/** One action leads to others, without a request. Use it as a field of an effects class. */
export function chainEffect<Cause extends AnyCreator>(
  on: Cause,
  followers: (action: ReturnType<Cause>) => Action | Action[],
) {
  const actions$ = inject(Actions);
  return createEffect(() =>
    actions$.pipe(
      ofType(on),
      mergeMap((action) => answering(action, of(followers(action)))),
    ),
  );
}

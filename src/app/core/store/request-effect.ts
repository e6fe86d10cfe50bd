import { inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, createAction } from '@ngrx/store';
import {
  catchError,
  defer,
  filter,
  finalize,
  from,
  map,
  mergeMap,
  NEVER,
  Observable,
  race,
  take,
} from 'rxjs';
import { asFailedResponse, FailedResponse } from '@app/core/http/failed-response';
import { AnyCreator } from './any-creator';
import { causedBy } from './causes';
import { sessionEnds } from './persistence/logout-reset';

/** Nobody will hear of this request: a newer one has taken its place, or one that runs has kept it. */
export const requestSuperseded = createAction('[Request] Superseded');

interface RequestEffect<Request extends AnyCreator, Answer> {
  on: Request;
  call: (action: ReturnType<Request>) => Observable<Answer>;
  success: (answer: Answer, action: ReturnType<Request>) => Action | Action[];
  failure: (failed: FailedResponse, action: ReturnType<Request>) => Action | Action[];
  /** A new request makes the answer of the one before it worthless. */
  latestOnly?: boolean;
  /** While one runs, further ones are not sent. */
  oneAtATime?: boolean;
  /** The answer is nobody's own, so that it also counts after a logout. */
  forEveryone?: boolean;
  /** What ends the request in a slice that outlives the session, and would stay pending. */
  cutOff?: () => Action;
}

/**
 * Turns an action into one request, and its end into the actions that follow. It ends with the session in which it
 * was asked for: a late answer reaches neither a visitor nor the next member. Use it as a field of an effects class.
 */
export function requestEffect<Request extends AnyCreator, Answer>(effect: RequestEffect<Request, Answer>) {
  const actions$ = inject(Actions);
  const sessionEnd$ = effect.forEveryone ? NEVER : sessionEnds();

  const request = (action: ReturnType<Request>): Observable<Action> => {
    const answer$ = defer(() => effect.call(action)).pipe(
      map((answer) => effect.success(answer, action)),
      catchError((failure) => [effect.failure(asFailedResponse(failure), action)]),
    );
    const superseded$ = actions$.pipe(
      ofType(effect.on),
      filter(() => !!effect.latestOnly),
      take(1),
      map(() => requestSuperseded()),
    );
    const cutOff$ = sessionEnd$.pipe(
      take(1),
      map(() => effect.cutOff?.() ?? []),
    );
    return race(answer$, superseded$, cutOff$).pipe(mergeMap((followers) => causedBy(action, followers)));
  };

  let isRunning = false;
  const requestAlone = (action: ReturnType<Request>): Observable<Action> => {
    if (isRunning) return from(causedBy(action, requestSuperseded()));
    isRunning = true;
    return request(action).pipe(finalize(() => (isRunning = false)));
  };
  return createEffect(() =>
    actions$.pipe(ofType(effect.on), mergeMap(effect.oneAtATime ? requestAlone : request)),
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
      mergeMap((action) => causedBy(action, followers(action))),
    ),
  );
}

import { inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, ActionCreator } from '@ngrx/store';
import { catchError, concatMap, defer, EMPTY, mergeMap, Observable, switchMap, takeUntil } from 'rxjs';
import { asFailedResponse, FailedResponse } from '@app/core/http/failed-response';
import { sessionEnds } from './persistence/logout-reset';

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyCreator = ActionCreator<string, (...args: any[]) => Action>;

interface RequestEffect<Request extends AnyCreator, Answer> {
  on: Request;
  call: (action: ReturnType<Request>) => Observable<Answer>;
  success: (answer: Answer, action: ReturnType<Request>) => Action | Action[];
  failure: (failed: FailedResponse, action: ReturnType<Request>) => Action | Action[];
  /** A new request makes the answer of the one before it worthless. */
  latestOnly?: boolean;
  /** The answer is nobody's own, so that it also counts after a logout. */
  forEveryone?: boolean;
}

/**
 * Turns an action into one request, and its end into the actions that follow. It ends with the session in which it
 * was asked for: a late answer reaches neither a visitor nor the next member. Use it as a field of an effects class.
 */
export function requestEffect<Request extends AnyCreator, Answer>(effect: RequestEffect<Request, Answer>) {
  const actions$ = inject(Actions);
  const sessionEnd$ = effect.forEveryone ? EMPTY : sessionEnds();

  const request = (action: ReturnType<Request>): Observable<Action> =>
    defer(() => effect.call(action)).pipe(
      concatMap((answer) => [effect.success(answer, action)].flat()),
      catchError((failure) => [effect.failure(asFailedResponse(failure), action)].flat()),
      takeUntil(sessionEnd$),
    );

  return createEffect(() =>
    actions$.pipe(ofType(effect.on), effect.latestOnly ? switchMap(request) : mergeMap(request)),
  );
}

import { inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, ActionCreator } from '@ngrx/store';
import {
  catchError,
  defer,
  filter,
  from,
  map,
  mergeMap,
  Observable,
  of,
  OperatorFunction,
  switchMap,
} from 'rxjs';
import { asFailedResponse, FailedResponse } from '@app/core/http/failed-response';
import { endedSessions } from './persistence/logout-reset';

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyCreator = ActionCreator<string, (...args: any[]) => Action>;

interface RequestEffect<Request extends AnyCreator, Answer> {
  on: Request;
  call: (action: ReturnType<Request>) => Observable<Answer>;
  success: (answer: Answer, action: ReturnType<Request>) => Action | Action[];
  failure: (failed: FailedResponse, action: ReturnType<Request>) => Action;
  /** A new request makes the answer of the one before it worthless. */
  latestOnly?: boolean;
  /** The answer is nobody's own, so that it also counts after a logout. */
  forEveryone?: boolean;
}

/**
 * Turns an action into one request, and its end into a success or a failure action. Use it as a field of
 * an effects class; what needs more steps than this is written out there.
 */
export function requestEffect<Request extends AnyCreator, Answer>(effect: RequestEffect<Request, Answer>) {
  const flatten = (effect.latestOnly ? switchMap : mergeMap) as <T>(
    project: (action: ReturnType<Request>) => Observable<T>,
  ) => OperatorFunction<ReturnType<Request>, T>;
  const actions$ = inject(Actions);

  return createEffect(() =>
    actions$.pipe(
      ofType(effect.on),
      flatten((action) => {
        const session = endedSessions();
        return defer(() => effect.call(action as ReturnType<Request>)).pipe(
          map((answer) => effect.success(answer, action as ReturnType<Request>)),
          mergeMap((answers) => (Array.isArray(answers) ? from(answers) : of(answers))),
          catchError((failed) => of(effect.failure(asFailedResponse(failed), action as ReturnType<Request>))),
          filter(() => effect.forEveryone || session === endedSessions()),
        );
      }),
    ),
  );
}

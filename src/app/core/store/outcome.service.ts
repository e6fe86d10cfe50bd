import { DestroyRef, ErrorHandler, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  asapScheduler,
  catchError,
  defer,
  filter,
  firstValueFrom,
  map,
  merge,
  Observable,
  observeOn,
  race,
  startWith,
  tap,
  withLatestFrom,
} from 'rxjs';
import { asFailedResponse, FailedResponse } from '@app/core/http/failed-response';
import { AnyCreator } from './any-creator';
import { effectsAtWork, hasLedTo } from './causes';
import { sessionEnds } from './persistence/logout-reset';
import { requestSuperseded } from './request-effect';

/** How a call of a service has ended. */
export type CallEnd<Answer> =
  { answer: Answer; failure?: never } | { answer?: never; failure: FailedResponse };

/** Tells how a request has ended, whatever else is under way. Without an end there is nothing left to do. */
@Injectable({ providedIn: 'root' })
export class OutcomeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly sessionEnd$ = sessionEnds();

  /**
   * Asks a service. The call goes on without its page, but not without its session, and no other call breaks it off: it
   * may be changing something.
   */
  async ofCall<Answer>(call: () => Observable<Answer>): Promise<CallEnd<Answer> | undefined> {
    const end$ = defer(call).pipe(
      map((answer): CallEnd<Answer> => ({ answer })),
      catchError((failure) => [{ failure: asFailedResponse(failure) }]),
    );
    return firstValueFrom(race(end$, this.sessionEnd$.pipe(map(() => undefined))), {
      defaultValue: undefined,
    });
  }

  /**
   * Dispatches an action, and gives the first of the `ends` that it has led to: the helpers in `request-effect.ts` keep
   * track of that. There is none once the session is over, or a newer request has taken its place; nor where no effect
   * has an answer, which is a fault of the app, and reported.
   */
  async of<Ends extends AnyCreator[]>(
    action: Action,
    ...ends: Ends
  ): Promise<ReturnType<Ends[number]> | undefined> {
    const followers$ = this.actions$.pipe(filter((follower) => hasLedTo(action, follower)));
    // A registration ends the session of the member before, and goes on.
    const sessionEnd$ = this.sessionEnd$.pipe(filter((end) => !hasLedTo(action, end)));
    const isDropped$ = followers$.pipe(
      ofType(requestSuperseded),
      map(() => true),
      startWith(false),
    );
    const rest$ = effectsAtWork(action).pipe(
      // By then each follower has found its effects.
      observeOn(asapScheduler),
      filter(() => !effectsAtWork(action).value),
      takeUntilDestroyed(this.destroyRef),
      withLatestFrom(isDropped$),
      tap(([, isDropped]) => isDropped || this.report(action, ends)),
    );
    const outcome = firstValueFrom(
      merge(followers$.pipe(ofType(...ends)), merge(sessionEnd$, rest$).pipe(map(() => undefined))),
      { defaultValue: undefined },
    );
    this.store.dispatch(action);
    return outcome as Promise<ReturnType<Ends[number]> | undefined>;
  }

  private report({ type }: Action, ends: AnyCreator[]): void {
    const wanted = ends.map((end) => `"${end.type}"`).join(' or ');
    const hint =
      'Does the module of the page provide it, and is it a requestEffect, streamEffect or chainEffect?';
    this.errorHandler.handleError(new Error(`No effect answers "${type}" with ${wanted}. ${hint}`));
  }
}

/**
 * Makes a call of an action, for a request whose answer several places hear, or the next start reads. Call it where a
 * component injects.
 *
 *     readonly credits = new OwnRequest(answerOf(getCreditsSuccess, getCreditsFailure));
 *     this.credits.send(getCredits());
 */
export function answerOf<Success extends AnyCreator>(success: Success, ...failures: AnyCreator[]) {
  const outcomes = inject(OutcomeService);
  return (request: Action): Observable<ReturnType<Success>> =>
    // Sent again, it is another one, with an answer of its own.
    defer(() => outcomes.of({ ...request }, success, ...failures)).pipe(
      filter((end) => !!end),
      map((end) => {
        if (end.type !== success.type) throw end;
        return end as ReturnType<Success>;
      }),
    );
}

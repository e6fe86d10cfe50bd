import { DestroyRef, ErrorHandler, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  asapScheduler,
  filter,
  firstValueFrom,
  map,
  merge,
  observeOn,
  startWith,
  tap,
  withLatestFrom,
} from 'rxjs';
import { AnyCreator } from './any-creator';
import { effectsAtWork, hasLedTo } from './causes';
import { sessionEnds } from './persistence/logout-reset';
import { requestSuperseded } from './request-effect';

/**
 * Dispatches an action and tells how it ended: the first of the given answers that it has led to, however many others
 * of its kind are under way. The helpers in `request-effect.ts` keep track of that. Without an answer there is nothing
 * left to do: the session is over, a newer request has taken the place of this one, or no effect has an answer. That
 * is a fault of the app, and reported.
 */
@Injectable({ providedIn: 'root' })
export class OutcomeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly sessionEnd$ = sessionEnds();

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

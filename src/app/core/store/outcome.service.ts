import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, ActionCreator, Store } from '@ngrx/store';
import { firstValueFrom, map, merge } from 'rxjs';
import { sessionEnds } from './persistence/logout-reset';

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyCreator = ActionCreator<string, (...args: any[]) => Action>;

/**
 * Dispatches an action and tells how it ended: the first of the given answers that comes after it.
 * What the store still holds from an earlier request never counts. After the session no answer comes any more,
 * and there is nothing left to do: then it resolves without one.
 */
@Injectable({ providedIn: 'root' })
export class OutcomeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly sessionEnd$ = sessionEnds();

  async of<Ends extends AnyCreator[]>(
    action: Action,
    ...ends: Ends
  ): Promise<ReturnType<Ends[number]> | undefined> {
    const outcome = firstValueFrom(
      // In this order: a login over a session is an answer, and ends that session.
      merge(this.actions$.pipe(ofType(...ends)), this.sessionEnd$.pipe(map(() => undefined))),
    );
    this.store.dispatch(action);
    return outcome as Promise<ReturnType<Ends[number]> | undefined>;
  }
}

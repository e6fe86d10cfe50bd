import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { filter, firstValueFrom, map, merge } from 'rxjs';
import { AnyCreator } from './any-creator';
import { hasLedTo } from './causes';
import { sessionEnds } from './persistence/logout-reset';
import { requestSuperseded } from './request-effect';

/**
 * Dispatches an action and tells how it ended: the first of the given answers that it has led to, however many others
 * of its kind are under way. `requestEffect` and `chainEffect` keep track of that. Without an answer there is nothing
 * left to do: the session is over, or a newer request has taken the place of this one.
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
    const followers$ = this.actions$.pipe(filter((follower) => hasLedTo(action, follower)));
    const dropped$ = merge(
      followers$.pipe(ofType(requestSuperseded)),
      // A registration ends the session of the member before, and goes on.
      this.sessionEnd$.pipe(filter((end) => !hasLedTo(action, end))),
    );
    const outcome = firstValueFrom(
      merge(followers$.pipe(ofType(...ends)), dropped$.pipe(map(() => undefined))),
      { defaultValue: undefined },
    );
    this.store.dispatch(action);
    return outcome as Promise<ReturnType<Ends[number]> | undefined>;
  }
}

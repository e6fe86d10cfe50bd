import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, ActionCreator, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { AuthApiActions } from './auth/auth.actions';

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyCreator = ActionCreator<string, (...args: any[]) => Action>;

/**
 * Dispatches an action and tells how it ended: the first of the given answers that comes after it.
 * What the store still holds from an earlier request never counts. After a logout no answer comes any more, and
 * there is nothing left to do: then it resolves without one.
 */
@Injectable({ providedIn: 'root' })
export class OutcomeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  async of<Ends extends AnyCreator[]>(
    action: Action,
    ...ends: Ends
  ): Promise<ReturnType<Ends[number]> | undefined> {
    const outcome = firstValueFrom(this.actions$.pipe(ofType(AuthApiActions.logout, ...ends)));
    this.store.dispatch(action);
    const end = await outcome;
    return end.type === AuthApiActions.logout.type ? undefined : (end as ReturnType<Ends[number]>);
  }
}

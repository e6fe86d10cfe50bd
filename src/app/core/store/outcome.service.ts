import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, ActionCreator, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type AnyCreator = ActionCreator<string, (...args: any[]) => Action>;

/**
 * Dispatches an action and tells how it ended: the first of the given answers that comes after it.
 * What the store still holds from an earlier request never counts.
 */
@Injectable({ providedIn: 'root' })
export class OutcomeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  of<Ends extends AnyCreator[]>(action: Action, ...ends: Ends): Promise<ReturnType<Ends[number]>> {
    const outcome = firstValueFrom(this.actions$.pipe(ofType(...ends)));
    this.store.dispatch(action);
    return outcome as Promise<ReturnType<Ends[number]>>;
  }
}

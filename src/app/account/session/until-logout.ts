import { Actions, ofType } from '@ngrx/effects';
import { MonoTypeOperatorFunction, takeUntil } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';

/** For requests of a session: an answer that comes after it must reach neither a visitor nor the next member. */
export function untilLogout<T>(actions$: Actions): MonoTypeOperatorFunction<T> {
  return takeUntil(actions$.pipe(ofType(AuthApiActions.logout)));
}

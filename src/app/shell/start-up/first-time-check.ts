import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';

/** A new installation starts without a session, whatever an earlier one left. */
export function firstTimeCheck(): void {
  if (localStorage.getItem('first_time_app') === 'false') return;
  localStorage.setItem('first_time_app', 'false');
  inject(Store).dispatch(AuthApiActions.logout());
}

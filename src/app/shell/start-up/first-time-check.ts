import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { readLocal, writeLocal } from '@app/core/phone/local-storage';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';

/** A new installation starts without a session, whatever an earlier one left. */
export function firstTimeCheck(): void {
  if (readLocal('first_time_app') === 'false') return;
  writeLocal('first_time_app', 'false');
  inject(Store).dispatch(AuthApiActions.logout());
}

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ForgotPasswordActions } from '@app/core/store/auth/auth.actions';
import { selectForgotPasswordAttempts } from '@app/core/store/auth/auth.selectors';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';

/** Holds the API's rule in the configuration, and the end of the block in local storage. */
const BLOCK_GUEST_ATTEMPTS = 'block_guest_attempts';

/** Ends the guessing of accounts: after too many look-ups that found none, there are no more for some minutes. */
@Injectable({ providedIn: 'root' })
export class AttemptsHelper {
  private readonly store = inject(Store);
  private readonly attempts = this.store.selectSignal(selectForgotPasswordAttempts);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);

  /** For a look-up that has found nobody. */
  addAttempt(): void {
    this.store.dispatch(ForgotPasswordActions.addAttempt());

    // "3|30": the third one blocks for 30 minutes.
    const rule = this.appConfig()?.[BLOCK_GUEST_ATTEMPTS] ?? '';
    const [maxAttempts, minutes] = rule.split('|').map(Number);
    if (!(maxAttempts > 0 && minutes > 0) || this.attempts() < maxAttempts) return;

    localStorage.setItem(BLOCK_GUEST_ATTEMPTS, new Date(Date.now() + minutes * 60_000).toISOString());
    this.store.dispatch(ForgotPasswordActions.resetAttempts());
  }

  isBlockedDueToAttempts(): boolean {
    return Date.parse(localStorage.getItem(BLOCK_GUEST_ATTEMPTS) ?? '') > Date.now();
  }
}

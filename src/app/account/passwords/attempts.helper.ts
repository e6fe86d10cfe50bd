import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { readLocal, writeLocal } from '@app/core/phone/local-storage';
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

    const [maxAttempts, minutes] = this.rule();
    if (!(maxAttempts > 0 && minutes > 0) || this.attempts() < maxAttempts) return;

    writeLocal(BLOCK_GUEST_ATTEMPTS, new Date(Date.now() + minutes * 60_000).toISOString());
    this.store.dispatch(ForgotPasswordActions.resetAttempts());
  }

  isBlockedDueToAttempts(): boolean {
    const [, minutes] = this.rule();
    const rest = Date.parse(readLocal(BLOCK_GUEST_ATTEMPTS) ?? '') - Date.now();
    // More than all of it can only be left by a clock that was wrong.
    return rest > 0 && rest <= minutes * 60_000;
  }

  /** "3|30": the third one blocks for 30 minutes. */
  private rule(): number[] {
    return (this.appConfig()?.[BLOCK_GUEST_ATTEMPTS] ?? '').split('|').map(Number);
  }
}

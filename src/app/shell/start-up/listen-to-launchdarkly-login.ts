/*
 * Starts the flag service for the member already in the session, then again at each login, and
 * closes it once a logout has succeeded. It must be called in an injection context.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { LaunchdarklyService } from '@app/core/services/launchdarkly.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';

/** The outside flag service follows who is logged in, if the configuration of the last run wants it. */
export function listenToLaunchdarklyLogin(): void {
  const store = inject(Store);
  const launchdarklyService = inject(LaunchdarklyService);
  // Read once, at the call: a configuration that arrives later changes nothing in this run.
  // Without one, or with a value other than the text '1', nothing is started.
  if (store.selectSignal(selectAppConfig)()?.['ld_client_mobile_enabled'] !== '1') return;

  const user = store.selectSignal(selectCurrentSession)();
  if (user) launchdarklyService.initialize(user);
  inject(Actions)
    .pipe(ofType(AuthApiActions.loginSuccess, AuthApiActions.logoutSuccess), takeUntilDestroyed())
    .subscribe((action) => {
      // The user comes from the action, so this does not depend on the session in the store.
      if (action.type === AuthApiActions.loginSuccess.type) launchdarklyService.initialize(action.user);
      else void launchdarklyService.close();
    });
}

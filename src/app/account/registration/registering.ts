import { DestroyRef, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { submission } from '@app/core/forms/submission';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions, RegistrationPageActions } from '@app/core/store/auth/auth.actions';
import { RegistrationForm } from '@app/core/store/auth/registration-page.actions';
import { OutcomeService } from '@app/core/store/outcome.service';

/**
 * For the forms that make an account: sends one and tells what speaks against it. A new member is logged in with the
 * same form, or sent to their mail first. Call it where the page injects.
 */
export function registering() {
  const store = inject(Store);
  const outcomes = inject(OutcomeService);
  const router = inject(Router);
  const alertHelper = inject(AlertHelper);
  const submit = submission();

  inject(DestroyRef).onDestroy(() => store.dispatch(RegistrationPageActions.reset()));

  return async (form: FormGroup, credentials: () => RegistrationForm): Promise<void> => {
    const { register, reset } = RegistrationPageActions;
    const { registerFailure, loginSuccess, loginFailure } = AuthApiActions;
    // Once registered, the login is under way already: the form waits for its end too.
    const end = await submit(
      () =>
        outcomes.of(
          register({ credentials: credentials() }),
          registerFailure,
          reset,
          loginSuccess,
          loginFailure,
        ),
      form,
    );
    if (end?.type === loginFailure.type) {
      // The account is there all the same.
      await router.navigateByUrl('/login');
      await alertHelper.tellFailure(reasonOf(end.error), { buttons: ['Try Again'] });
    } else if (end?.type === registerFailure.type) {
      await alertHelper.tellFailure(reasonOf(end.error));
    }
  };
}

/*
 * Answers two actions of the validation with calls to the authentication service, and turns what
 * comes back into the action that follows.
 */
import { inject, Injectable } from '@angular/core';
import { AuthApiActions, ValidateAccountActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { requestEffect } from '@app/core/store/request-effect';

@Injectable()
export class ValidateAccountEffects {
  private readonly authenticationService = inject(AuthenticationService);

  readonly validateUser$ = requestEffect({
    on: ValidateAccountActions.validateUser,
    // An employee who is not valid is still an answer and goes into the success action. Whoever
    // handles it has to look at the response.
    call: ({ credentials }) => this.authenticationService.validateUser(credentials),
    success: (response) => ValidateAccountActions.validateUserSuccess({ response }),
    failure: (error) => ValidateAccountActions.validateUserFailure({ error }),
  });

  /** Whoever has proved who they are is logged in. */
  readonly validateAccount$ = requestEffect({
    on: ValidateAccountActions.validateAccount,
    call: ({ credentials }) => this.authenticationService.validateAccount(credentials),
    // No success action of the validation follows. The access token goes straight into the reload
    // of the user, and the outcome of the login is told by that action's own successors.
    success: ({ response }) =>
      AuthApiActions.reloadSSOUser({ accessToken: response.access_token, thirdPartyParams: null }),
    failure: (error) => ValidateAccountActions.validateAccountFailure({ error }),
  });
}

/*
 * Connects the store with the reset service for the three requests around a new password: checking
 * the token of a link, setting the password, and checking a code. Each action starts one call, and
 * its outcome returns as another action.
 */
import { inject, Injectable } from '@angular/core';
import { ResetPasswordActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { ResetPasswordService } from './reset-password.service';

/** A visitor asks, so the answers also count when a session has ended meanwhile. */
@Injectable()
export class ResetPasswordEffects {
  private readonly resetPasswordService = inject(ResetPasswordService);

  readonly validate$ = requestEffect({
    on: ResetPasswordActions.validate,
    call: ({ hash }) => this.resetPasswordService.validate(hash),
    // The answer itself is dropped; that the call succeeded is all that is passed on.
    success: () => ResetPasswordActions.validateSuccess(),
    // Shared with `update$` below, so a listener cannot tell from the action alone which of the
    // two requests failed.
    failure: (error) => ResetPasswordActions.resetPasswordFailure({ error }),
    forEveryone: true,
  });

  readonly update$ = requestEffect({
    on: ResetPasswordActions.updatePassword,
    call: ({ credentials }) => this.resetPasswordService.update(credentials),
    success: (response) => ResetPasswordActions.updatePasswordSuccess({ response }),
    failure: (error) => ResetPasswordActions.resetPasswordFailure({ error }),
    forEveryone: true,
  });

  readonly validateCodeResetPassword$ = requestEffect({
    on: ResetPasswordActions.validateCodeResetPassword,
    call: ({ params }) => this.resetPasswordService.validateCode(params),
    success: (response) => ResetPasswordActions.validateCodeResetPasswordSuccess({ response }),
    // Has a failure of its own, so a refused code is not mistaken for a refused link or password.
    failure: (error) => ResetPasswordActions.validateCodeResetPasswordFailure({ error }),
    forEveryone: true,
  });
}

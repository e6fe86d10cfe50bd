/*
 * Turns the two requests a visitor makes before being able to log in, the look-up of an account
 * and the sending of a link or code, into calls to the reset service. Each dispatched action
 * carries the credentials, and each answer or error goes back to the store as an action of its
 * own.
 */
import { inject, Injectable } from '@angular/core';
import { ForgotPasswordActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { MfaMedium } from '@app/core/store/shared/mfa/mfa.model';
import { ResetPasswordService } from './reset-password.service';

/** A visitor asks, so the answers also count when a session has ended meanwhile. */
@Injectable()
export class ForgotPasswordEffects {
  private readonly resetPasswordService = inject(ResetPasswordService);

  readonly resetPassword$ = requestEffect({
    on: ForgotPasswordActions.resetPassword,
    // Only the SMS medium asks for a code. Every other value, a missing one included, ends in the
    // request for a link.
    call: ({ credentials }) =>
      credentials.medium === MfaMedium.SMS
        ? this.resetPasswordService.requestCode(credentials)
        : this.resetPasswordService.reset(credentials),
    success: (response) => ForgotPasswordActions.resetPasswordSuccess({ response }),
    failure: (error) => ForgotPasswordActions.resetPasswordFailure({ error }),
    forEveryone: true,
  });

  readonly verifyOptions$ = requestEffect({
    on: ForgotPasswordActions.verifyOptions,
    call: ({ credentials }) => this.resetPasswordService.verifyOptions(credentials),
    success: (response) => ForgotPasswordActions.verifyOptionsSuccess({ response }),
    failure: (error) => ForgotPasswordActions.verifyOptionsFailure({ error }),
    forEveryone: true,
  });
}

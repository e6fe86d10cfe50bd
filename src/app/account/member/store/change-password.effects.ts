/*
 * Sends a password change to the API and reports how it ended. A success yields two actions, one
 * for the session record and one with the message to show; a failure is cut down to its reason by
 * `reasonOf`.
 */
import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { ProfileService } from '@app/account/member/profile.service';
import { reasonOf } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { ChangePasswordActions } from './profile.actions';

@Injectable()
export class ChangePasswordEffects {
  private readonly profileService = inject(ProfileService);

  readonly changePassword$ = requestEffect({
    on: ChangePasswordActions.changePassword,
    call: ({ form }) => this.profileService.updatePassword(form),
    // The session record comes first, so that whoever reacts to the success already finds the new
    // time there. That time is read from the device's clock, not from the API's answer.
    success: () => [
      AuthApiActions.updateUserAccountInformation({
        response: { password_updated_at: new Date().toISOString() },
      }),
      ChangePasswordActions.changePasswordSuccess({ successMessage: _('change_password.updated') }),
    ],
    failure: ({ error }) => ChangePasswordActions.changePasswordFailure({ error: reasonOf(error) }),
  });
}

/*
 * Carries out the two steps of unlinking an email address: asking for it, and verifying it with a
 * code. Nothing is kept between them, so the second action has to bring the address again.
 */
import { inject, Injectable } from '@angular/core';
import { ProfileService } from '@app/account/member/profile.service';
import { requestEffect } from '@app/core/store/request-effect';
import { UnlinkEmailActions } from './profile.actions';

@Injectable()
export class UnlinkEmailEffects {
  private readonly profileService = inject(ProfileService);

  readonly unlinkEmailRequest$ = requestEffect({
    on: UnlinkEmailActions.unlinkEmailRequest,
    // Translates the names of the action's props into those the API expects.
    call: ({ memberEmail, redirectTo }) =>
      this.profileService.unlinkEmailRequest({ member_email: memberEmail, redirect_to: redirectTo }),
    success: (response) => UnlinkEmailActions.unlinkEmailRequestSuccess({ response }),
    // The failed response is nested under `error`, one level deeper than where a failure creator
    // is handed over directly.
    failure: (error) => UnlinkEmailActions.unlinkEmailRequestFailure({ error }),
  });

  readonly unlinkEmailVerifyCode$ = requestEffect({
    on: UnlinkEmailActions.unlinkEmailVerify,
    call: ({ memberEmail, verificationCode }) =>
      this.profileService.unlinkEmailVerify({
        member_email: memberEmail,
        verification_code: verificationCode,
      }),
    success: (response) => UnlinkEmailActions.unlinkEmailVerifySuccess({ response }),
    failure: (error) => UnlinkEmailActions.unlinkEmailVerifyFailure({ error }),
  });
}

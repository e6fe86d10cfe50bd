/*
 * Turns the MFA actions into API calls and the answers into the success or failure actions that
 * the dialogue waits for. `requestEffect` ties each trigger to its call and its endings. Enrolling
 * alone takes a detour: a failed call may be compared with the profile before it counts as failed.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, noop } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { asFailedResponse, mayBeDone } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaService } from './mfa.service';

@Injectable()
export class MfaEffects {
  private readonly mfaService = inject(MfaService);
  private readonly profileService = inject(ProfileService);

  readonly enroll$ = requestEffect({
    on: MfaActions.enroll,
    // When `findEnrolment` resolves, the call counts as a success; when it throws, the failure
    // goes on.
    call: ({ params }) =>
      this.mfaService.enroll(params).pipe(catchError((failure) => this.findEnrolment(failure))),
    // The account is updated from the request's own params first, so it is current when
    // `enrollSuccess` closes the dialogue.
    success: (_, { params }) => [
      AuthApiActions.updateUserAccountInformation({ response: params }),
      MfaActions.enrollSuccess(),
    ],
    failure: MfaActions.enrollFailure,
  });

  readonly sendCodeByEmail$ = requestEffect({
    on: MfaActions.sendCodeByEmail,
    call: ({ params }) => this.mfaService.sendEmailCode(params),
    success: (answer) => MfaActions.sendCodeSuccess({ params: answer }),
    failure: MfaActions.sendCodeFailure,
  });

  readonly sendCodeBySMS$ = requestEffect({
    on: MfaActions.sendCodeBySMS,
    call: ({ params }) => this.mfaService.sendSMSCode(params),
    success: (answer) => MfaActions.sendCodeSuccess({ params: answer }),
    failure: MfaActions.sendCodeFailure,
  });

  readonly verifyCode$ = requestEffect({
    on: MfaActions.verifyCode,
    call: ({ params }) => this.mfaService.verifyCode(params),
    success: (_, { params }) => MfaActions.verifyCodeSuccess({ action: params.action }),
    failure: MfaActions.verifyCodeFailure,
  });

  /** Where the answer got lost, the profile tells whether the member is enrolled. Otherwise it stays a failure. */
  private async findEnrolment(failure: unknown): Promise<void> {
    const isOpen = mayBeDone(asFailedResponse(failure));
    // A failed profile request becomes undefined, so the first failure is thrown below and not
    // this second one.
    const profile = isOpen && (await firstValueFrom(this.profileService.getProfileUser()).catch(noop));
    if (!profile || profile.employee['mfaEmail'] !== 1) throw failure;
  }
}

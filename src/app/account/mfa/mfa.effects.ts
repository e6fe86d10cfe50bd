import { inject, Injectable } from '@angular/core';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaService } from './mfa.service';

@Injectable()
export class MfaEffects {
  private readonly mfaService = inject(MfaService);

  readonly enroll$ = requestEffect({
    on: MfaActions.enroll,
    call: ({ params }) => this.mfaService.enroll(params),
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
}

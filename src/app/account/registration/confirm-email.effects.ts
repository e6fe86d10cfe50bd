/*
 * Sends the id and token of a confirmation to the API and turns the outcome into a success or
 * failure action, showing the text of the answer on the way if there is one.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { plainWords } from '@app/core/i18n/escape-html';
import { AlertHelper } from '@app/core/services/alert.helper';
import { ConfirmEmailActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { RegistrationService } from './registration.service';

@Injectable()
export class ConfirmEmailEffects {
  private readonly registrationService = inject(RegistrationService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  readonly confirmEmail$ = requestEffect({
    on: ConfirmEmailActions.confirmEmail,
    call: ({ id, token }) => this.registrationService.confirmEmail(id, token),
    success: (answer) => {
      // An answer without a text still counts as a success, only a silent one. The alert is not
      // awaited, so the success action goes out while it is still open.
      if (answer?.result) {
        void this.alertHelper.showAlertOk(plainWords(answer.result), this.translate.instant('success'));
      }
      return ConfirmEmailActions.confirmEmailSuccess();
    },
    failure: (error) => ConfirmEmailActions.confirmEmailFailure({ error }),
  });
}

/*
 * Takes the token `h` from the route, checks it with the API as soon as the page is built, and
 * later sends it along with the new password. The check and the update run as two submissions with
 * the same overlay, and a failure of either goes through `tellFailure`, which also informs the
 * store when the failure is about the code. A successful check stays silent. A successful update
 * clears the form, waits for its alert to be closed and then opens the root page.
 */
import { Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { environment } from '@app/core/settings/environment';
import { ResetPasswordActions } from '@app/core/store/auth/auth.actions';
import { isAboutCode, NewPassword } from './reset-password.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { newPasswordControls, NewPasswordFieldsComponent } from './new-password-fields.component';
import { ResetPasswordService } from './reset-password.service';

/** Takes a new password from whoever comes with the token of a mailed link, or of a code that was right. */
@Component({
  selector: 'orvo-reset-password',
  imports: [PAGE_PARTS, NewPasswordFieldsComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './reset-password.page.html',
  host: { class: 'form-page entry-page' },
})
export class ResetPasswordComponent {
  private readonly store = inject(Store);
  private readonly resetPasswordService = inject(ResetPasswordService);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly dialogues = inject(DialogueService);
  private readonly rootPage = inject(RootPageService);
  private readonly translate = inject(TranslateService);
  /**
   * Has to stand after `translate` and before `check` and `update`: field initialisers run from
   * top to bottom, and each of these needs the one before.
   */
  private readonly overlay = { message: `${this.translate.instant('updating')}...` };
  // Two, because who is quick sends the form while the overlay of the check is still leaving.
  private readonly check = submission(this.overlay);
  private readonly update = submission(this.overlay);
  /**
   * Read once, so the check and the update send the same token. `;h=abc` arrives in `params`,
   * `?h=abc` in `queryParams`; where both are there, `params` wins.
   */
  private readonly route = inject(ActivatedRoute).snapshot;
  /** A browser brings the mail's address as it is, a link into the app its parameters behind a ";". */
  private readonly h: string = this.route.params['h'] ?? this.route.queryParams['h'] ?? '';

  protected readonly resetPasswordForm = new FormGroup(newPasswordControls());

  constructor() {
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Reset Password');
    void this.checkToken();
  }

  /**
   * Ionic can keep a page alive after it is left, so the typed passwords are cleared here and not
   * left to the page's destruction.
   */
  ionViewWillLeave(): void {
    this.resetPasswordForm.reset();
  }

  protected async submit(): Promise<void> {
    const { newPassword, confirmedPassword, confirmLogout } = this.resetPasswordForm.getRawValue();
    const credentials: NewPassword = {
      password: newPassword,
      password_confirmation: confirmedPassword,
      h: this.h,
      confirm_logout: confirmLogout,
    };
    const end = await this.update(
      () => this.outcomes.ofCall(() => this.resetPasswordService.update(credentials)),
      this.resetPasswordForm,
    );
    // Without an end neither branch runs. The second test keeps that case from being told as a
    // success.
    if (end?.failure) await this.tellFailure(end.failure);
    else if (end) await this.showSuccess();
  }

  private async checkToken(): Promise<void> {
    // No form is handed over here, unlike in `submit`: the check depends on the token alone.
    const end = await this.check(() =>
      this.outcomes.ofCall(() => this.resetPasswordService.validate(this.h)),
    );
    if (end?.failure) await this.tellFailure(end.failure);
  }

  private async tellFailure(failure: FailedResponse): Promise<void> {
    const { error } = failure;
    // The store learns of the refusal before the alert is awaited, so whoever listens there does
    // not have to wait for the user.
    if (isAboutCode(failure)) this.store.dispatch(ResetPasswordActions.codeRefused({ refusal: error }));
    await this.alertHelper.tellFailure(error?.internet_error, {
      message: this.translate.instant('reset_password.failure', { site: environment.basicUrl }),
      buttons: ['Try Again'],
    });
  }

  private async showSuccess(): Promise<void> {
    this.resetPasswordForm.reset();
    const alert = await this.alertHelper.present({
      header: this.translate.instant('success'),
      message: this.translate.instant('reset_password.success'),
      buttons: ['OK'],
      backdropDismiss: false,
    });
    await this.dialogues.dismiss();
    // The root page opens only after the alert has gone. With `backdropDismiss: false` a tap
    // beside it does not close it, so the message is not lost by accident.
    await alert.onDidDismiss();
    this.rootPage.open('/');
  }
}

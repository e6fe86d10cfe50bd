import { Component, ElementRef, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ProfileService } from '@app/account/member/profile.service';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { submission } from '@app/core/forms/submission';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { newPasswordControls, NewPasswordFieldsComponent } from './new-password-fields.component';
import { ResetPasswordService } from './reset-password.service';

/**
 * The dialogue for a member who knows the old password. Closes with whether the member is to be logged out of all
 * devices, or with null when nothing was changed.
 */
@Component({
  selector: 'change-password',
  imports: [
    DialogueHeaderComponent,
    PAGE_PARTS,
    NewPasswordFieldsComponent,
    ReactiveFormsModule,
    TogglePasswordInputComponent,
    TranslatePipe,
  ],
  templateUrl: './change-password.component.html',
  styleUrl: './change-password.component.scss',
})
export class ChangePasswordComponent {
  /** The change has to be verified with a code first. */
  readonly requestMFA = input(false);
  readonly user = input.required<User>();
  readonly action = input(MfaAction.MFA_PROFILE_UPDATE);
  /** There is no way into the app but a new password: closing the dialogue logs out. */
  readonly passwordExpired = input(false);
  readonly dismiss = dismissal<boolean | null>();

  private readonly store = inject(Store);
  private readonly profileService = inject(ProfileService);
  private readonly resetPasswordService = inject(ResetPasswordService);
  private readonly outcomes = inject(OutcomeService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;
  private readonly isLoggedIn = this.store.selectSignal(selectIsLoggedIn);
  private readonly update = submission({ message: `${this.translate.instant('updating')}...` });
  private readonly requestLink = submission();
  private isVerifying = false;
  /** One code is enough, however often the API refuses the change. */
  private isVerified = false;

  protected readonly changePasswordForm = new FormGroup({
    previousPassword: new FormControl('', { nonNullable: true, validators: Validators.required }),
    ...newPasswordControls(),
  });

  constructor() {
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Change Password');
  }

  protected async submit(): Promise<void> {
    if (this.changePasswordForm.invalid) {
      showMistakes(this.changePasswordForm, this.page);
    } else if (!this.requestMFA() || this.isVerified || (await this.verify())) {
      await this.changePassword();
    }
  }

  /** For a member who has forgotten the old password. */
  protected async getLink(): Promise<void> {
    const { airlineCode, employeeNumber, organizationId } = this.user().account;
    const account = { airlineCode, username: employeeNumber, organization_id: organizationId };
    const end = await this.requestLink(() =>
      this.outcomes.ofCall(() => this.resetPasswordService.reset(account)),
    );
    if (end?.failure) await this.tellFailure(end.failure.error?.internet_error);
    else if (end) await this.leaveForLink();
  }

  private async verify(): Promise<boolean> {
    if (this.isVerifying) return false;
    this.isVerifying = true;
    this.isVerified = await this.mfaDialogue.open({ user: this.user(), action: this.action() });
    this.isVerifying = false;
    // Too many wrong codes end the session, and that has been said by then.
    if (!this.isVerified && this.isLoggedIn()) await this.mfaHelper.showMfaRequiredError();
    return this.isVerified;
  }

  private async changePassword(): Promise<void> {
    const form = this.changePasswordForm.getRawValue();
    const end = await this.update(() => this.outcomes.ofCall(() => this.profileService.updatePassword(form)));
    if (end?.failure) {
      await this.tellFailure(reasonOf(end.failure.error));
    } else if (end) {
      const response = { password_updated_at: new Date().toISOString() };
      this.store.dispatch(AuthApiActions.updateUserAccountInformation({ response }));
      void this.alertHelper.presentToast(this.translate.instant('change_password.updated'), '', '', 5000);
      await this.dismiss(form.confirmLogout);
      if (form.confirmLogout) this.store.dispatch(AuthApiActions.logout());
    }
  }

  private async leaveForLink(): Promise<void> {
    const alert = await this.alertHelper.showAlertOk(
      this.translate.instant('forgot_password.password_expired_send_link_success'),
    );
    if (this.passwordExpired()) {
      // The logout that follows would close the alert too.
      await alert.onDidDismiss();
      await this.dismiss(null);
    } else {
      while (await this.dialogues.dismiss());
    }
  }

  private async tellFailure(reason?: string): Promise<void> {
    await this.alertHelper.tellFailure(reason, { buttons: ['OK'] });
  }
}

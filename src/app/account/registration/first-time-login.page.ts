/*
 * Collects an address, a phone number and a new password, and sends them in two steps within one
 * submission. `setUp` creates the login data; only if that succeeds does `completeProfile` clear
 * the first-login flag, start the MFA enrolment and save the address in the profile. A failure of
 * the first step keeps the user here, one of the second is told but still leads on to the tabs. An
 * address that is already taken goes to `TakenEmail`, and a verified one is picked up when the
 * page is entered again.
 */
import { Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isEmailTaken } from '@app/account/email/email-taken';
import { TakenEmail } from '@app/account/email/taken-email.service';
import { VerifiedEmail } from '@app/account/email/verified-email';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { SplashScreenService } from '@app/core/phone/splash-screen.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RegistrationService } from './registration.service';

const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;

/** Before their first use of the app, some members set an address and a password of their own. */
@Component({
  selector: 'orvo-first-time-login',
  imports: [
    PAGE_PARTS,
    PhoneFieldComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TogglePasswordInputComponent,
    TranslatePipe,
  ],
  templateUrl: './first-time-login.page.html',
  host: { class: 'form-page' },
})
export class FirstTimeLoginComponent {
  private readonly store = inject(Store);
  private readonly registrationService = inject(RegistrationService);
  private readonly outcomes = inject(OutcomeService);
  private readonly rootPage = inject(RootPageService);
  private readonly takenEmail = inject(TakenEmail);
  private readonly verifiedEmail = inject(VerifiedEmail);
  private readonly splashScreen = inject(SplashScreenService);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();
  /**
   * A signal, so `setUp` reads the user as of the moment of sending, not as of the page's
   * creation.
   */
  private readonly user = this.store.selectSignal(selectUser);

  protected readonly firstTimeLoginForm = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, Validators.email]],
    homePhone: '||',
    new_password: ['', [Validators.required, CustomValidators.password]],
    confirm_new_password: ['', Validators.required],
  });

  /**
   * Ionic calls this on each entry, also when the user returns to a page that was kept. That is
   * why the verified address is fetched here and not in a constructor. `patchValue` leaves the
   * other fields as they are.
   */
  ionViewWillEnter(): void {
    const email = this.verifiedEmail.take();
    if (!email) return;
    this.firstTimeLoginForm.patchValue({ email });
    void this.alertHelper.presentToast(this.translate.instant('duplicate_email.unlink_email_success'));
  }

  ionViewDidEnter(): void {
    // The second is counted from the end of the page transition, which is when Ionic calls this
    // hook.
    setTimeout(() => void this.splashScreen.hide(), 1000);
  }

  protected async onCompleteSetup(): Promise<void> {
    // Both steps share one submission, so the form is busy until the second has ended. A missing
    // or failed outcome of `setUp` is passed on as it is, and the profile is then not touched.
    const end = await this.submit(async () => {
      const setUp = await this.setUp();
      return !setUp || setUp.failure ? setUp : this.completeProfile();
    }, this.firstTimeLoginForm);
    if (!end) return;
    // Two kinds of result arrive here. The outcome of `setUp` is known by its `failure` key; what
    // `completeProfile` returns is an action, told apart by `type` below.
    if ('failure' in end) return this.refuse(end.failure.error);

    // The account is set up all the same. The next login asks for the address again.
    if (end.type === updateUserFailure.type) await this.showError(end.error);
    this.rootPage.open('/tabs');
  }

  private setUp() {
    const { email, homePhone, new_password, confirm_new_password } = this.firstTimeLoginForm.getRawValue();
    const credentials = { email, phone_number: homePhone, new_password, confirm_new_password };
    // Needs a user in the store: the `!` only quiets the type check and does not test for one.
    return this.outcomes.ofCall(() => this.registrationService.setUp(credentials, this.user()!));
  }

  private async completeProfile() {
    const { email: personalEmail, homePhone } = this.firstTimeLoginForm.getRawValue();
    // Only reached once the API has accepted the new login data, so a failed set-up leaves the
    // flag as it was and the user can try again.
    this.store.dispatch(AuthApiActions.updateUserFirstTimeLoginInFalse());
    // Started but not awaited yet, so that the profile update does not have to wait for the user
    // to finish enrolling.
    const enrolled = this.mfaHelper.enroll();
    // Only the store needs the phone number now, as the API got it with `setUp`. The update below
    // sends just the address.
    this.store.dispatch(AuthApiActions.updateUserAccountInformation({ response: { homePhone } }));
    // Asked for before the wait on the enrolment; the result is handed back only after it.
    const updated = this.outcomes.of(
      updateUser({ params: { personalEmail } }),
      updateUserSucess,
      updateUserFailure,
    );
    // The tabs would offer the enrolment once more.
    await enrolled;
    return updated;
  }

  private async refuse(body?: { error?: string }): Promise<void> {
    const { email, new_password, confirm_new_password } = this.firstTimeLoginForm.controls;
    // Only the touched state is cleared. The typed passwords and the validity of both fields stay.
    new_password.markAsUntouched();
    confirm_new_password.markAsUntouched();
    if (isEmailTaken(body)) {
      // The route of this page goes along with the offer. Once `VerifiedEmail` holds an address,
      // `ionViewWillEnter` puts it into the form.
      await this.takenEmail.offer(email.value, '/first-time-login');
    } else {
      await this.showError(body);
    }
  }

  private async showError(body?: { error?: string; internet_error?: string }): Promise<void> {
    // The API's own message comes first; `internet_error` is used only where there is none.
    await this.alertHelper.tellFailure(body?.error ?? body?.internet_error);
  }
}

/*
 * Leads a member who cannot log in from naming the account to a link by mail or a code by SMS. A
 * look-up first tells whether the account exists and what it can be reached by; a sheet then
 * offers those ways, and the choice decides the next step. The form is copied at the look-up, and
 * the sending and the check of the code work from that copy. Look-ups that find nobody are counted
 * and can block the page for a while. A right code yields a token, with which the router goes on
 * to the page for the new password.
 */
import { Component, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle, chatboxOutline, informationCircleOutline, mailOutline } from 'ionicons/icons';
import { interval, Observable } from 'rxjs';
import { PickedAirline } from '@app/account/login/airline-search';
import { CompanyFieldComponent } from '@app/account/login/company-field.component';
import { VerifyCodeFormComponent } from '@app/account/mfa/verify-code-form.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { FailedResponse } from '@app/core/http/failed-response';
import { SmsListenerService } from '@app/core/phone/sms-listener.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { ConstantsService } from '@app/core/settings/constants.service';
import { ResetPasswordActions } from '@app/core/store/auth/auth.actions';
import { AccountCredentials, ResetCodeCheck, VerifyOptions } from './reset-password.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import { CodeCheckError, MfaAction, MfaMedium } from '@app/core/store/shared/mfa/mfa.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AttemptsHelper } from './attempts.helper';
import { ResetPasswordService } from './reset-password.service';

/** The member says who it is, types the code that came by SMS, or goes and reads the mail. */
type Step = 'identify' | 'code' | 'mail';

/** Leads to a new password by a link in a mail or by a code in an SMS, whatever the account has. */
@Component({
  selector: 'orvo-forgot-password',
  imports: [
    PAGE_PARTS,
    CompanyFieldComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
    VerifyCodeFormComponent,
  ],
  templateUrl: './forgot-password.page.html',
  styleUrl: './forgot-password.page.scss',
  host: { class: 'form-page entry-page' },
})
export class ForgotPasswordComponent {
  private readonly store = inject(Store);
  private readonly resetPasswordService = inject(ResetPasswordService);
  private readonly outcomes = inject(OutcomeService);
  private readonly router = inject(Router);
  private readonly attemptsHelper = inject(AttemptsHelper);
  private readonly smsListenerService = inject(SmsListenerService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly actionSheetCtrl = inject(ActionSheetController);
  private readonly translate = inject(TranslateService);
  private readonly constants = inject(ConstantsService);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;
  private readonly submit = submission();

  /**
   * A snapshot, read once while the page is constructed; parameters that change later have no
   * effect.
   */
  private readonly route = inject(ActivatedRoute).snapshot;
  /** The member wanted to register, but has an account already. */
  protected readonly isKnown = this.route.paramMap.has('ftl');
  /** Staff of an airline; friends and family give their address alone. */
  protected readonly isAirlineLogin = this.isKnown || this.route.queryParamMap.get('airline') === 'true';
  protected readonly usernameLabel = this.isAirlineLogin ? _('email_employee_number') : _('email');

  /**
   * `organization_id` and `code` are filled in by `pickAirline`, or for friends by the
   * constructor. As both are required, the form stays invalid until that has happened.
   */
  protected readonly resetForm = inject(NonNullableFormBuilder).group({
    airline: ['', Validators.required],
    username: ['', Validators.required],
    organization_id: ['' as string | number, Validators.required],
    code: ['', Validators.required],
  });
  /** The form as it was when the account was found. */
  private credentials = this.resetForm.getRawValue();
  /**
   * Ties the typed digits to the request that sent them. It is empty until an SMS request has been
   * answered.
   */
  private codeId = '';

  protected readonly step = signal<Step>('identify');
  protected readonly userNotFound = signal(false);
  protected readonly canMail = signal(false);
  protected readonly errorMessage = signal('');
  protected readonly resendCodeInProgress = signal(false);
  /**
   * Read at once, so a block left by an earlier run shows from the start and not only after the
   * first tick.
   */
  protected readonly isBlocked = signal(this.attemptsHelper.isBlockedDueToAttempts());

  constructor() {
    addIcons({ alertCircle, chatboxOutline, informationCircleOutline, mailOutline });
    // Friends pick no airline, so the required fields get fixed values here; otherwise their form
    // could not become valid.
    if (!this.isAirlineLogin) {
      const { INVITED_MEMBERS_AIRLINE_CODE: code, INVITED_MEMBERS_ORGANIZATION_ID } = this.constants;
      this.resetForm.patchValue({ airline: code, code, organization_id: INVITED_MEMBERS_ORGANIZATION_ID });
    }
    void this.analyticsService.logPageView({
      title: this.isAirlineLogin ? 'Forgot Password Airline' : 'Forgot Password Friend',
    });
    // Not one timer for the end of the block: phones sleep.
    interval(1000)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkBlock());
    // The page for the new password lies over this one, and leaves it to say that a code has run out meanwhile.
    inject(Actions)
      .pipe(ofType(ResetPasswordActions.codeRefused), takeUntilDestroyed())
      .subscribe(({ refusal }) => this.refuse(refusal));
  }

  /**
   * Takes over the id and the code in capitals, "ok" becoming "OK", which the comparison with the
   * retiree codes relies on. The error set by hand lasts until the airline control is validated
   * again, as when its value changes.
   */
  protected pickAirline(airline: PickedAirline): void {
    const organization_id = 'id' in airline ? airline.id : '';
    this.resetForm.patchValue({ organization_id, code: airline.code.toUpperCase() });
    // An airline that the list lacks has none, and nobody is found without it.
    if (!organization_id) this.resetForm.controls.airline.setErrors({ required: true });
  }

  protected async onResetPasswordClicked(): Promise<void> {
    if (this.isBlocked()) return;
    this.userNotFound.set(false);
    // Kept for the later steps, so that edits made after the look-up do not change whom the code
    // or link is for.
    this.credentials = this.resetForm.getRawValue();
    // A retiree's "OKR" is looked up as "OK", while the copy above keeps "OKR" for the check of
    // the code.
    const credentials = { ...this.credentials, code: checkRetireeAirline(this.credentials.code) };
    const end = await this.submit(
      () => this.outcomes.ofCall(() => this.resetPasswordService.verifyOptions(credentials)),
      this.resetForm,
    );
    // A look-up that failed or was not made ends here, and so does not count as an attempt.
    if (!end?.answer) return;

    const { user_exist, notification_opt } = end.answer;
    if (user_exist) {
      await this.chooseOption(notification_opt);
    } else {
      this.attemptsHelper.addAttempt();
      // Shows the block right after the miss that caused it, without waiting up to a second for
      // the timer.
      this.checkBlock();
      // The message is rendered only after this signal is set, hence the timeout before it is
      // searched for in the page.
      this.userNotFound.set(true);
      // On a small phone the message begins at the foot of the page.
      setTimeout(() => this.page.querySelector('.field-error')?.scrollIntoView({ block: 'nearest' }));
    }
  }

  /**
   * Goes back to the first step before sending, so that a failure leaves the member at the form.
   * Only a successful sending moves on to the step that speaks of the mail.
   */
  protected async sendEmail(): Promise<void> {
    this.step.set('identify');
    const end = await this.send((account) => this.resetPasswordService.reset(account));
    if (!end) return;
    void this.analyticsService.logPageView({ title: 'Reset Password Email Link' });
    this.step.set('mail');
  }

  /**
   * Shows the step for the code before the request is made, and stays there when it fails. An old
   * error message is cleared, since it spoke of an earlier code.
   */
  protected async sendSMS(): Promise<void> {
    this.step.set('code');
    this.errorMessage.set('');
    // Adds the platform and the hash of the app to the account, which the request for a code needs
    // and the one for a link does not.
    const addressee = await this.smsListenerService.addressee();
    const end = await this.send((account) =>
      this.resetPasswordService.requestCode({ ...account, ...addressee }),
    );
    // A new sending replaces the id, so the digits are checked against the latest SMS. After a
    // failure the earlier id stays.
    if (end) this.codeId = end.answer?.id ?? '';
    else this.resendCodeInProgress.set(false);
    // The overlays have taken the focus from the form.
    this.page.querySelector<HTMLInputElement>('verify-code-form input')?.focus();
  }

  /**
   * Joins the digits by key: whole-number keys are listed in ascending order whatever order they
   * were set in, so 0 to 5 give "012345".
   */
  protected async validateVerificationCode(digits: Record<string, string>): Promise<void> {
    this.errorMessage.set('');
    // Taken from the copy without the change for retirees, so a retiree is checked with the picked
    // id and code, such as 8 and "OKR".
    const { organization_id, username, code } = this.credentials;
    const params: ResetCodeCheck = {
      organizationId: organization_id,
      memberEmail: username,
      id: this.codeId,
      airlineCode: code,
      verificationCode: Object.values(digits).join(''),
      medium: MfaMedium.SMS,
      action: MfaAction.RESET_PWD,
    };
    const end = await this.submit(() =>
      this.outcomes.ofCall(() => this.resetPasswordService.validateCode(params)),
    );
    // A token leads on, a refusal with a message is shown at the form, and any other failure, such
    // as a lost network, becomes an alert.
    if (end?.answer) {
      // The token travels as a matrix parameter, giving "/password/edit;h=token".
      await this.router.navigate(['/password/edit', { h: end.answer.h }]);
    } else if (end?.failure?.error?.message) {
      this.refuse(end.failure.error);
    } else if (end?.failure) {
      await this.tellFailure(end.failure);
    }
  }

  /**
   * Runs every second as well as after a miss, so a block also ends while the page stays open.
   */
  private checkBlock(): void {
    this.isBlocked.set(this.attemptsHelper.isBlockedDueToAttempts());
  }

  /**
   * Offers only what the account has: with an address but no phone number the sheet has the one
   * button for mail. Without any options it has none.
   */
  private async chooseOption(options: VerifyOptions['notification_opt']): Promise<void> {
    this.canMail.set(!!options?.email);
    // `data` is what the sheet hands back when the button closes it, and decides below which way
    // is taken.
    const mail = { text: 'Email', icon: 'mail-outline', data: MfaMedium.EMAIL };
    const sms = { text: 'SMS', icon: 'chatbox-outline', data: MfaMedium.SMS };
    const actionSheet = await this.actionSheetCtrl.create({
      header: this.translate.instant('forgot_password.actionSheet.header'),
      buttons: [...(options?.email ? [mail] : []), ...(options?.phone_number ? [sms] : [])],
    });
    // The kit leaves the page hidden from screen readers when an overlay goes while another one is still leaving.
    const closed = actionSheet.onDidDismiss<MfaMedium>();
    await actionSheet.present();
    const { data } = await closed;
    // Closing the sheet without a choice gives no medium, so nothing is sent and the member stays
    // at the form.
    if (data === MfaMedium.EMAIL) await this.sendEmail();
    if (data === MfaMedium.SMS) await this.sendSMS();
  }

  /** Nothing comes back where that has failed, which the member is told. */
  private async send<Answer>(call: (account: AccountCredentials) => Observable<Answer>) {
    // For retirees both code and id are exchanged for those of the airline: "OKR" with 8 becomes
    // "OK" with 7. Friends, and airlines that are not in the list, keep the id from the form.
    const code = checkRetireeAirline(this.credentials.code);
    const airline = this.isAirlineLogin && findAirline(this.airlines(), code);
    const organization_id = airline ? airline.id : this.credentials.organization_id;
    // The exchanged code and id must come after the spread, or the copied ones would win.
    const end = await this.submit(() =>
      this.outcomes.ofCall(() => call({ ...this.credentials, code, organization_id })),
    );
    // Passes on an answer, and also the undefined of a submission that did not run, so callers
    // have to test for it.
    if (!end?.failure) return end;
    this.reportFailure(end.failure);
    await this.tellFailure(end.failure);
    return undefined;
  }

  /**
   * Reads the form as it stands now and not the copy from the look-up.
   */
  private readonly reportFailure = reports(({ error }: FailedResponse) => {
    const { username, airline } = this.resetForm.getRawValue();
    void this.analyticsService.logEvent('forgot_password', { username, airline, error });
  });

  /**
   * Only a lost connection brings a text of its own. For other failures the reason is undefined
   * and the helper gets just the button.
   */
  private async tellFailure({ error }: FailedResponse): Promise<void> {
    await this.alertHelper.tellFailure(error?.internet_error, { buttons: ['Try Again'] });
  }

  /**
   * Tells a wrong code, which may be typed again, from one that is over. Status 422 with 2
   * attempts left is wrong; 0 left, status 400 or the message CODE_EXPIRED is over. A refusal that
   * does not give the attempts is not taken for 0.
   */
  private refuse({ message, remaining_attempts, statusCode }: CodeCheckError): void {
    const isOver = remaining_attempts === 0 || statusCode === 400 || message === 'CODE_EXPIRED';
    const text = isOver ? _('errors.CODE_EXPIRED') : _('mfa.verification_error_invalid_code_reset_password');
    this.errorMessage.set(this.translate.instant(text));
  }
}

/** Retirees of three airlines have a code of their own, but their accounts are with the airline. */
function checkRetireeAirline(code: string): string {
  // Compares in capitals only, so "OKR" becomes "OK" but "okr" would stay as it is. Other codes
  // pass unchanged.
  return ['OKR', 'F9R', 'NKR'].includes(code) ? code.slice(0, 2) : code;
}

import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubbleOutline, mailOutline } from 'ionicons/icons';
import { refusalOf } from '@app/account/email/email-taken';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { ApiError } from '@app/core/http/failed-response';
import { SmsListenerService } from '@app/core/phone/sms-listener.service';
import { PhoneNumberHelper } from '@app/core/phone-numbers/phone-number.helper';
import { PhoneElement } from '@app/core/phone-numbers/stored-phone';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Account, User } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { CodeCheckError, MfaAction, MfaMedium } from '@app/core/store/shared/mfa/mfa.model';
import {
  selectAirlines,
  selectMfaAttempts,
  selectMfaLastAttemptDate,
} from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { EnrollComponent } from './enroll.component';
import { CodeRequestEnd, MfaHelper } from './mfa.helper';
import { VerifyCodeFormComponent } from './verify-code-form.component';

type View =
  | 'enrollTemplate'
  | 'selectVerifyCodeTemplate'
  | 'verifyCodeTemplate'
  | 'showCodeFromPushNotificationTemplate';

/** Code requests before the member has to wait, and for how many minutes. */
const MAX_ATTEMPTS = 3;
const ATTEMPTS_RESET = 30;

/** How a request of this dialogue ends, unless the session ends before it. */
type Ending =
  | CodeRequestEnd
  | ReturnType<
      | typeof MfaActions.verifyCodeSuccess
      | typeof MfaActions.verifyCodeFailure
      | typeof MfaActions.enrollSuccess
      | typeof MfaActions.enrollFailure
      | typeof ProfileUserActions.updateUserFailure
    >
  | undefined;

/**
 * The dialogue of 2-Step Security: enrols a member, proves a protected change with a code, or shows a code
 * that came by push. `MfaDialogue` opens it.
 */
@Component({
  imports: [DialogueHeaderComponent, PAGE_PARTS, EnrollComponent, TranslatePipe, VerifyCodeFormComponent],
  templateUrl: './mfa-modal.component.html',
  styleUrl: './mfa-modal.component.scss',
})
export class MfaModalComponent implements OnInit {
  readonly user = input<User>();
  readonly action = input.required<MfaAction>();
  /** The dialogue stands between the login and the app: whoever closes it is logged out. */
  readonly fromLogin = input(false);
  readonly mfaCode = input('');

  private readonly dialogue = inject(IonModalToken);
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly phoneNumberHelper = inject(PhoneNumberHelper);
  private readonly smsListenerService = inject(SmsListenerService);
  private readonly submit = submission();
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly attempts = this.store.selectSignal(selectMfaAttempts);
  private readonly lastAttemptDate = this.store.selectSignal(selectMfaLastAttemptDate);

  protected readonly emailAddressDisplay = computed(
    () => this.profileHelper.formatEmail(this.user()?.account.personalEmail) || undefined,
  );
  /** Some airlines let no codes through. */
  protected readonly mayEmail = computed(() => {
    const { personalEmail, airlineCode = '' } = this.user()?.account ?? {};
    if (!personalEmail) return false;
    const blocked = this.profileHelper.getBlockedDomainsByAirline(this.airlines(), airlineCode);
    return !blocked.includes(personalEmail.split('@')[1]);
  });
  protected readonly hasPhone = computed(() =>
    this.phoneNumberHelper.isValid(this.user()?.account.homePhone),
  );
  protected readonly phoneIsValid = computed(() => {
    const user = this.user();
    return !user || this.phoneNumberHelper.isUsable(user.account.homePhone);
  });

  /** How the last code was sent. */
  private readonly medium = signal<MfaMedium | undefined>(undefined);
  protected readonly isEmail = computed(() => this.medium() === MfaMedium.EMAIL);
  protected readonly errorMessage = signal('');
  protected readonly resendInProgress = signal(false);
  /** Changes of protected data alone have a limit. */
  protected readonly isMaxAttempts = computed(
    () => this.action() === MfaAction.MFA_PROFILE_UPDATE && this.attempts() >= MAX_ATTEMPTS,
  );

  private readonly chosenView = signal<View>('selectVerifyCodeTemplate');
  protected readonly view = computed(() => (this.isMaxAttempts() ? 'verifyCodeTemplate' : this.chosenView()));

  private typedPhone?: PhoneElement;
  /** The code was right. When enrolling fails after that, the next try needs no new one. */
  private isVerified = false;

  constructor() {
    addIcons({ chatbubbleOutline, mailOutline });
    this.closeWithBackButton();
  }

  ngOnInit(): void {
    if (this.action() === MfaAction.MFA_SHOW_CODE) {
      this.chosenView.set('showCodeFromPushNotificationTemplate');
    } else if (this.action() !== MfaAction.MFA_PROFILE_UPDATE) {
      this.chosenView.set('enrollTemplate');
    } else {
      this.liftLimit();
      const onlyByEmail = this.user()?.account.mfaEmail && !this.hasPhone() && this.mayEmail();
      if (onlyByEmail && !this.isMaxAttempts()) this.sendEmail();
    }
  }

  protected selectEnrollTab(): void {
    this.chosenView.set('selectVerifyCodeTemplate');
    // The button that was tapped goes, and would take the focus with it.
    this.dialogue.focus();
  }

  protected enroll(typedPhone?: PhoneElement): void {
    this.typedPhone = typedPhone;
    this.sendEmail();
  }

  protected sendEmail(): void {
    this.requestCode(MfaMedium.EMAIL, ({ personalEmail = '' }) =>
      this.mfaHelper.sendEmail(personalEmail, this.action()),
    );
  }

  protected sendSMS(): void {
    this.requestCode(MfaMedium.SMS, async ({ homePhone, personalEmail = '' }) => {
      const { appHash, platform } = await this.smsListenerService.addressee();
      return this.mfaHelper.sendSMS(homePhone, appHash, platform, personalEmail, this.action());
    });
  }

  protected resendCode(): void {
    if (this.isEmail()) this.sendEmail();
    else this.sendSMS();
  }

  protected switchMethod(): void {
    if (this.isEmail()) this.sendSMS();
    else this.sendEmail();
  }

  protected sendVerificationCode(code: Record<string, string>): void {
    const params = {
      verificationCode: Object.values(code).join(''),
      medium: this.medium(),
      action: this.action(),
    };
    void this.ask(async () => {
      if (this.isVerified) return this.enrollVerified();
      const ending = await this.outcomes.of(
        MfaActions.verifyCode({ params }),
        MfaActions.verifyCodeSuccess,
        MfaActions.verifyCodeFailure,
      );
      this.isVerified = ending?.type === MfaActions.verifyCodeSuccess.type;
      const isEnrolling = this.action() === MfaAction.MFA_ENROLLMENT;
      return isEnrolling && this.isVerified ? this.enrollVerified() : ending;
    });
  }

  /** With the phone number that was typed: the dialogue closes once the API has both. */
  private async enrollVerified(): Promise<Ending> {
    const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;
    if (this.typedPhone) {
      const request = updateUser({ params: { homePhone: this.typedPhone } });
      const ending = await this.outcomes.of(request, updateUserSucess, updateUserFailure);
      if (ending?.type !== updateUserSucess.type) return ending;
    }
    return this.mfaHelper.enroll();
  }

  /** Closed without success, a dialogue that follows the login ends the session. */
  dismiss(data?: { success: true }): void {
    if (!data && this.fromLogin()) this.store.dispatch(AuthApiActions.logout());
    void this.dialogue.dismiss(data);
  }

  private requestCode(medium: MfaMedium, send: (account: Account) => Promise<Ending>): void {
    void this.ask(async () => {
      const ending = await send(this.user()!.account);
      if (ending?.type === MfaActions.sendCodeSuccess.type) this.medium.set(medium);
      return ending;
    });
  }

  private async ask(request: () => Promise<Ending>): Promise<void> {
    const ending = await this.submit(() => {
      this.errorMessage.set('');
      // Nothing is sent when the phone cannot be read.
      return request().catch(() => MfaActions.sendCodeFailure({ error: null }));
    });
    switch (ending?.type) {
      case MfaActions.sendCodeSuccess.type:
        this.chosenView.set('verifyCodeTemplate');
        break;
      case MfaActions.enrollSuccess.type:
      case MfaActions.verifyCodeSuccess.type:
        this.dismiss({ success: true });
        break;
      case MfaActions.verifyCodeFailure.type:
        this.refuse(ending.error);
        break;
      case MfaActions.sendCodeFailure.type:
        // None is on its way.
        this.resendInProgress.set(false);
        this.tellFailure(ending.error);
        break;
      case MfaActions.enrollFailure.type:
      case ProfileUserActions.updateUserFailure.type:
        this.tellFailure(ending.error);
    }
  }

  private refuse(refusal?: ApiError & CodeCheckError): void {
    if (!refusal?.message) {
      this.tellFailure(refusal);
    } else if (refusal.remaining_attempts === 0) {
      this.lockOut();
    } else if (refusal.statusCode === 400) {
      this.errorMessage.set(this.translate.instant('errors.CODE_EXPIRED'));
    } else {
      const isWrong = this.translate.instant('mfa.verification_error_invalid_code');
      const areLeft = this.translate.instant('mfa.verification_error_more_attempts');
      this.errorMessage.set(`${isWrong} ${refusal.remaining_attempts ?? ''} ${areLeft}`);
    }
  }

  private tellFailure(error: ApiError | null = null): void {
    void this.alertHelper.tellFailure(refusalOf(this.translate, error), { buttons: ['OK'] });
  }

  /** The logout closes every dialogue, so the alert comes after it. */
  private lockOut(): void {
    this.store.dispatch(AuthApiActions.logout());
    void this.alertHelper.present({
      header: this.translate.instant('eligible_traveler.submit_title'),
      message: this.translate.instant('mfa.account_locked'),
    });
  }

  private liftLimit(): void {
    // Only the third code is dated. Enrolling, which has no limit, may have asked for more.
    const passed = Date.now() - Date.parse(this.lastAttemptDate() ?? '');
    // A code from the future was dated by a clock that was wrong.
    const mustWait = passed >= 0 && passed <= ATTEMPTS_RESET * 60_000;
    if (this.isMaxAttempts() && !mustWait) this.store.dispatch(MfaActions.resetMfaRequest());
  }

  /** The phone's back button does what the control in the header does. The kit alone would only close it. */
  private closeWithBackButton(): void {
    const presses = inject(Platform).backButton.subscribeWithPriority(101, (next) => {
      const isCovered = this.dialogue.matches(':has(~ ion-alert, ~ ion-loading, ~ ion-modal)');
      if (isCovered) next();
      else this.dismiss();
    });
    inject(DestroyRef).onDestroy(() => presses.unsubscribe());
  }
}

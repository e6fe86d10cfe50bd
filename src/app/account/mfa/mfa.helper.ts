import { inject, Injectable } from '@angular/core';
import { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { StoredPhone } from '@app/core/phone-numbers/stored-phone';
import { AlertHelper } from '@app/core/services/alert.helper';
import { User } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaAction, MfaMedium } from '@app/core/store/shared/mfa/mfa.model';

export type CodeRequestEnd = ReturnType<
  typeof MfaActions.sendCodeSuccess | typeof MfaActions.sendCodeFailure
>;

/**
 * Decides whether 2-Step Security applies to a member, asks for codes and enrols. What it asks for resolves with how
 * that ended, as `OutcomeService` tells it.
 */
@Injectable({ providedIn: 'root' })
export class MfaHelper {
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  readonly MFA_FEATURE = 'mfa';

  /** `features` are the member's feature names. */
  isActive(user: User | null | undefined, features: string[] | null | undefined): boolean {
    return (
      !!features?.includes(this.MFA_FEATURE) &&
      !!user?.member?.confirmed &&
      !user.generic_user &&
      !user.call_center_admin &&
      !user.first_time_login &&
      !user.cobus_authorization
    );
  }

  isEnabled(user: User | null | undefined, requestMfa = true): boolean {
    return requestMfa && user?.account?.mfaEmail === 1;
  }

  /** The member has not enrolled yet. */
  showMFAModal(user: User | null | undefined, features: string[] | null | undefined): boolean {
    return !!user?.member?.id && this.isActive(user, features) && !this.isEnabled(user);
  }

  /** Until the day begins that the API has named. */
  isMfaSkipped(user: User | null | undefined): boolean {
    return Date.now() <= new Date(`${user?.member?.mfa_skipped}T00:00`).getTime();
  }

  /**
   * The enrolment dialogue opens with the next guarded page, so whoever else wants to ask something there
   * lets it go first. Its code goes to the personal address: without one, that has to be registered before.
   */
  mustEnroll(user: User | null | undefined, features: string[] | null | undefined): boolean {
    return (
      this.showMFAModal(user, features) &&
      user?.account.mfaEmail === 0 &&
      !!user.account.personalEmail &&
      !this.isMfaSkipped(user)
    );
  }

  /**
   * A change of protected data has to be verified now, also while nobody knows whether the member has the feature.
   * `requestMfa` is the store's `selectRequestMfa`.
   */
  requestMFA(
    user: User | null | undefined,
    features: string[] | null | undefined,
    requestMfa: boolean,
  ): boolean {
    return (
      this.isActive(user, features ?? [this.MFA_FEATURE]) &&
      this.isEnabled(user, requestMfa) &&
      !this.isMfaSkipped(user)
    );
  }

  /** Fails, without a request, when the phone cannot be read. */
  async sendSMS(
    phone: StoredPhone | undefined,
    appHash: string,
    platform: string,
    memberEmail: string,
    action: MfaAction,
  ): Promise<CodeRequestEnd | undefined> {
    // The parser is heavy, and guards need the rules above at the start.
    const { PhoneNumberHelper } = await import('@app/core/phone-numbers/phone-number.helper');
    const phoneNumber = new PhoneNumberHelper().phoneObject(phone).number.formatInternational();
    return this.requestCode(
      MfaActions.sendCodeBySMS({ params: { appHash, platform, memberEmail, action, phoneNumber } }),
    );
  }

  sendEmail(memberEmail: string, action: MfaAction): Promise<CodeRequestEnd | undefined> {
    return this.requestCode(MfaActions.sendCodeByEmail({ params: { memberEmail, action } }));
  }

  enroll() {
    return this.outcomes.of(
      MfaActions.enroll({ params: { medium: MfaMedium.EMAIL, mfaEmail: 1 } }),
      MfaActions.enrollSuccess,
      MfaActions.enrollFailure,
    );
  }

  /** After a protected change that was not verified. Resolves once the member has read it. */
  async showMfaRequiredError(): Promise<void> {
    const alert = await this.alertHelper.present({
      header: this.translate.instant('error'),
      message: this.translate.instant('mfa.mfa_required'),
      buttons: [this.translate.instant('okay')],
    });
    await alert.onDidDismiss();
  }

  private requestCode(request: Action): Promise<CodeRequestEnd | undefined> {
    return this.outcomes.of(request, MfaActions.sendCodeSuccess, MfaActions.sendCodeFailure);
  }
}

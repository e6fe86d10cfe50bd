import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { LatestUser } from '@app/account/member/latest-user.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { modalClearances } from '@app/core/services/close-overlays';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { selectFeatureFlags, selectRequestMfa } from '@app/core/store/shared/shared.selectors';
import { MfaHelper } from './mfa.helper';

interface Verification {
  action: MfaAction;
  /** The session record; not for showing a code. */
  user?: User;
  /** The dialogue stands between the login and the app: whoever closes it is logged out. */
  fromLogin?: boolean;
  mfaCode?: string;
}

/** Opens the dialogue of 2-Step Security. */
@Injectable({ providedIn: 'root' })
export class MfaDialogue {
  private readonly dialogues = inject(DialogueService);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly latestUser = inject(LatestUser);
  private readonly user = inject(Store).selectSignal(selectCurrentSession);
  private readonly features = inject(Store).selectSignal(selectFeatureFlags);
  private readonly mfaRequest = inject(Store).selectSignal(selectRequestMfa);
  private isAsking = false;

  /** Whether a change of protected data takes a code now. */
  isNeeded(): boolean {
    return this.mfaHelper.requestMFA(this.user(), this.features(), this.mfaRequest());
  }

  /**
   * Before a change of protected data: asks for a code, if the member has to give one now. Tells whether the change may
   * go on; the member has read why not.
   */
  async allowsChange(): Promise<boolean> {
    if (!this.isNeeded()) return true;
    const user = this.user() ?? undefined;
    // Two quick taps ask once.
    if (this.isAsking) return false;
    this.isAsking = true;
    const clearances = modalClearances();
    try {
      if (await this.open({ user, action: MfaAction.MFA_PROFILE_UPDATE })) return true;
      // Too many wrong codes end the session, and that has been said by then. A link leads away from form and code alike.
      if (this.user() && modalClearances() === clearances) await this.mfaHelper.showMfaRequiredError();
      return false;
    } finally {
      this.isAsking = false;
    }
  }

  /** Resolves once it has closed: with true when the member got through, or is enrolled by now. */
  async open(
    verification: Verification,
    // On a new device a tap beside it would be a logout.
    backdropDismiss = !(verification.fromLogin && verification.user?.is_new_device),
  ): Promise<boolean> {
    const { action, user } = verification;
    const wantsToEnroll = action === MfaAction.MFA_ENROLLMENT && !this.mfaHelper.isEnabled(user);
    if (wantsToEnroll && this.mfaHelper.isEnabled(await this.latestUser.load())) return true;
    const form = import('./mfa-modal.component').then((m) => m.MfaModalComponent);
    const end = await this.dialogues.open(form, {
      heading: _('mfa.2_step_security'),
      inputs: verification,
      backdropDismiss,
    });
    return !!end?.success;
  }
}

import { inject, Injectable } from '@angular/core';
import { CanActivate } from '@angular/router';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectIsLoggedIn, selectUser } from '@app/core/store/auth/auth.selectors';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { selectLastFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { awaitFeatures } from './await-features';
import { GuardDialogues } from './guard-dialogues.service';

/** Offers 2-Step Security to whoever is not enrolled. The page opens all the same, under the dialogue. */
@Injectable({ providedIn: 'root' })
export class MfaGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly features$ = awaitFeatures();
  private readonly mfaHelper = inject(MfaHelper);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly isLoggedIn = this.store.selectSignal(selectIsLoggedIn);
  private readonly lastFeatures = this.store.selectSignal(selectLastFeatureFlags);

  /** A promise: the router drops a guard's stream as soon as another guard refuses, and the offer with it. */
  async canActivate(): Promise<boolean> {
    // Most members have nothing to enrol for. Where the names of the last load say so, nobody waits for new ones.
    const lastFeatures = this.lastFeatures() ?? [this.mfaHelper.MFA_FEATURE];
    if (!this.mfaHelper.mustEnroll(this.user(), lastFeatures)) return true;

    const features = await firstValueFrom(this.features$);
    if (this.mfaHelper.mustEnroll(this.user(), features)) void this.guardDialogues.ask(() => this.enroll());
    return true;
  }

  private async enroll(): Promise<boolean> {
    const user = this.user()!;
    let isEnrolled = false;
    this.store.dispatch(MfaActions.isMfaModalActive({ isActive: true }));
    try {
      await this.loadingHelper.dismiss();
      await this.dialogues.dismiss();
      isEnrolled = await this.mfaDialogue.open({
        user,
        action: MfaAction.MFA_ENROLLMENT,
        fromLogin: true,
      });
      return isEnrolled;
    } finally {
      // Also where the code of the dialogue could not be fetched.
      if (user.is_new_device) this.settleDevice(isEnrolled);
      this.store.dispatch(MfaActions.isMfaModalActive({ isActive: false }));
    }
  }

  /** On a new device there is no way past the enrolment. */
  private settleDevice(isEnrolled: boolean): void {
    if (isEnrolled) {
      const user = { ...this.user()!, is_new_device: false };
      this.store.dispatch(AuthApiActions.loginSuccess({ user, thirdPartyParams: null }));
    } else if (this.isLoggedIn()) {
      this.store.dispatch(AuthApiActions.logout());
    }
  }
}

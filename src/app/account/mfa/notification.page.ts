import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { MfaDialogue } from './mfa-dialogue.service';

/** What the title of a push message says when it brings a code. */
export const PN_ORIGIN_MFA_CODE = 'Reset Password Push Notification';

/** Shows a code that came by push message over another page, and has no view of its own. */
@Component({ selector: 'orvo-notification', template: '' })
export class NotificationPageComponent {
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  private readonly pageBefore = inject(Router).currentNavigation()?.previousNavigation?.finalUrl;
  private readonly isLoggedIn = inject(Store).selectSignal(selectIsLoggedIn);
  private readonly dialogues = inject(GuardDialogues);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly nav = inject(NavController);

  ionViewWillEnter(): void {
    const mfaCode = this.query.get('code');
    // Digits alone: a link from outside could bring any words.
    if (mfaCode && /^\d+$/.test(mfaCode) && this.query.get('title') === PN_ORIGIN_MFA_CODE) {
      void this.dialogues.ask(() => this.mfaDialogue.open({ action: MfaAction.MFA_SHOW_CODE, mfaCode }));
    }
    // A visitor may have left the form that waits for this very code.
    const page = this.isLoggedIn() ? '/tabs/home' : (this.pageBefore ?? '/');
    // The code must not stay in the history.
    void this.nav.navigateBack(page, { replaceUrl: true });
  }
}

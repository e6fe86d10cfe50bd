import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { User } from '@app/core/store/auth/session.model';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';

interface Verification {
  action: MfaAction;
  /** The session record; not for showing a code. */
  user?: User;
  /** The dialogue stands between the login and the app: whoever closes it is logged out. */
  fromLogin?: boolean;
  mfaCode?: string;
}

/** Opens the dialogue of 2-Step Security. It is loaded on first use. */
@Injectable({ providedIn: 'root' })
export class MfaDialogue {
  private readonly modalCtrl = inject(ModalController);

  /** Resolves once it has closed: with true when the member got through. */
  async open(verification: Verification): Promise<boolean> {
    const session = endedSessions();
    const { MfaModalComponent } = await import('./mfa-modal.component');
    // The session may have ended while it was loading.
    if (session !== endedSessions()) return false;

    const modal = await this.modalCtrl.create({
      component: MfaModalComponent,
      componentProps: verification,
    });
    // Nobody sees it, but without one the page beneath stays open to keyboards and screen readers.
    modal.style.setProperty('--backdrop-opacity', '0');
    await modal.present();
    // When it opens with the form for a code, that could not take the focus any earlier.
    modal.querySelector<HTMLInputElement>('verify-code-form input:read-write')?.focus();
    const { data } = await modal.onDidDismiss<{ success: true }>();
    return !!data?.success;
  }
}

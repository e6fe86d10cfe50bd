import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { User } from '@app/core/store/auth/session.model';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';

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

  /** Resolves once it has closed: with true when the member got through. */
  async open(verification: Verification): Promise<boolean> {
    const form = import('./mfa-modal.component').then((m) => m.MfaModalComponent);
    const end = await this.dialogues.open(form, {
      heading: _('mfa.2_step_security'),
      inputs: verification,
      // On a new device a tap beside it would be a logout.
      backdropDismiss: !(verification.fromLogin && verification.user?.is_new_device),
    });
    return !!end?.success;
  }
}

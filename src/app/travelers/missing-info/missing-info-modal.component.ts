/*
 * Shows the question that its configuration describes and saves the one field it names. `submit`
 * only sets off the form's own submission; `save` takes the resulting details through the
 * verification, if the store requests one, and then through the update. Success closes the
 * dialogue with true, a failure puts its reason into `refusal` and leaves the dialogue open for
 * another attempt. `isSaving` spans all of this and keeps a second `save` from starting.
 */
import { Component, inject, input, signal, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { refusalOf } from '@app/account/email/email-taken';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { FailedResponse } from '@app/core/http/failed-response';
import { withoutMarkup } from '@app/core/i18n/escape-html';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { selectRequestMfa } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PersonalDetailsFormComponent } from '../personal-details/personal-details-form.component';
import { PersonalDetailsValue } from '../personal-details/personal-details.model';
import { MissingInfoConfig } from './missing-info.model';

const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;

/** Asks for a phone number or an address, and stands until the API has saved it. `MissingInfoHelper` opens it. */
@Component({
  selector: 'missing-info-modal',
  imports: [DialogueHeaderComponent, IonSpinner, PAGE_PARTS, PersonalDetailsFormComponent, TranslatePipe],
  templateUrl: './missing-info-modal.component.html',
  styleUrl: './missing-info-modal.component.scss',
})
export class MissingInfoModalComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly translate = inject(TranslateService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly mfaRequest = this.store.selectSignal(selectRequestMfa);
  /**
   * Undefined while the template shows no form, in which case `submit` does nothing.
   */
  private readonly form = viewChild(PersonalDetailsFormComponent);

  readonly modalConfig = input.required<MissingInfoConfig>();
  readonly blockedDomains = input<string[]>([]);

  /** With true once it is saved, with false when the member leaves. */
  readonly dismiss = dismissal(() => false);

  /** Not the overlay that others show: it would cover the way out. */
  protected readonly isSaving = signal(false);
  /** Why the API has not saved what the form still holds. */
  protected readonly refusal = signal('');

  constructor() {
    addIcons({ alertCircle });
  }

  /**
   * Where the configuration has `signsOut`, leaving means a logout, and this method does not close
   * the dialogue itself. Otherwise it closes without a value, which stands for false.
   */
  protected leave(): void {
    if (this.modalConfig().signsOut) this.store.dispatch(AuthApiActions.logout());
    else void this.dismiss();
  }

  protected submit(): void {
    this.form()?.onPersonalDetailsSubmitted();
  }

  protected async save(details: PersonalDetailsValue): Promise<void> {
    // The flag is set before the first await, so a second call in the meantime returns here and
    // sends no second request.
    if (this.isSaving()) return;
    this.isSaving.set(true);
    this.refusal.set('');
    try {
      // A verification that ends with false leaves `end` undefined: nothing is sent, no reason
      // appears, and the dialogue stays as it was.
      const end = (await this.isVerified()) ? await this.update(details) : undefined;
      if (end?.type === updateUserSucess.type) await this.dismiss(true);
      else if (end) this.refusal.set(this.reasonOf(end));
    } catch {
      // Without a network the verification cannot be loaded.
      this.refusal.set(this.translate.instant('network_connection_failure'));
    } finally {
      // Runs after success, refusal and exception alike; without it the guard at the top would
      // block every later attempt.
      this.isSaving.set(false);
    }
  }

  /** Whoever signs out of the verification is logged out. */
  private async isVerified(): Promise<boolean> {
    // No request in the store means that nothing has to be verified, and the update may go out at
    // once.
    if (!this.mfaRequest()) return true;
    return this.mfaDialogue.open({
      user: this.user()!,
      action: MfaAction.MFA_PROFILE_UPDATE,
      fromLogin: true,
    });
  }

  private update(details: PersonalDetailsValue) {
    // Needs a configuration with a `formField`; the customer support message has none. Only that
    // field is sent: with `homePhone`, the params are `{ homePhone: details.homePhone }`, whatever
    // else the form reported.
    const field = this.modalConfig().formField!;
    const request = updateUser({ params: { [field]: details[field] } });
    return this.outcomes.of(request, updateUserSucess, updateUserFailure);
  }

  /**
   * An error for which `refusalOf` has no text gets the generic one. Both pass through
   * `withoutMarkup` before they are shown.
   */
  private reasonOf({ error }: FailedResponse): string {
    return withoutMarkup(refusalOf(this.translate, error) ?? this.translate.instant('generic_error'));
  }
}

/*
 * Saves a personal e-mail address for the logged-in member and then opens the tabs. `register`
 * first lets `isVerified` decide whether a code is needed, then dispatches `updateUser` and waits
 * for the success or failure action that answers it. A failure is put into words by `refusalOf`
 * and leaves the form open for another address. The other way out is `close`, which logs the
 * member out.
 */
import { Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { canExist } from '@app/core/phone-numbers/stored-phone';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { refusalOf } from './email-taken';

/** Asks a member without a personal address for one, before the home tab opens. */
@Component({
  selector: 'orvo-register-email',
  imports: [PAGE_PARTS, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './register-email.page.html',
  styleUrl: './register-email.page.scss',
  host: { class: 'form-page' },
})
export class RegisterEmailComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly rootPage = inject(RootPageService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly submit = submission();
  private readonly account = this.store.selectSignal(selectAccount);

  protected readonly registerEmailForm = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, Validators.email]],
  });

  protected async register(): Promise<void> {
    const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;
    const { email: personalEmail } = this.registerEmailForm.getRawValue();
    // The code is asked for before anything is saved, and only for a valid form, so that a typing
    // error costs the member no code. A declined check ends here with nothing dispatched.
    if (this.registerEmailForm.valid && !(await this.isVerified())) return;
    const end = await this.submit(
      () => this.outcomes.of(updateUser({ params: { personalEmail } }), updateUserSucess, updateUserFailure),
      this.registerEmailForm,
    );
    // Nothing happens when `end` is undefined. A refusal such as "The email has already been
    // registered. Try again" is cut at the first full stop and shown as the text
    // `duplicate_email.paragraph_1`.
    if (end?.type === updateUserSucess.type) this.rootPage.open('/tabs');
    else if (end) await this.alertHelper.tellFailure(refusalOf(this.translate, end.error));
  }

  /** All codes will go to the new address. Nobody can be asked for one now whom none would reach. */
  private async isVerified(): Promise<boolean> {
    // The phone number is read at the time of the call. If it can't exist, the answer is true
    // without a dialogue; otherwise `allowsChange` decides.
    const isWithinReach = await canExist(this.account()?.homePhone);
    return !isWithinReach || this.mfaDialogue.allowsChange();
  }

  protected close(): void {
    this.store.dispatch(AuthApiActions.logout());
  }
}

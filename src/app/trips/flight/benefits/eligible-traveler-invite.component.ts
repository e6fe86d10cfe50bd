/*
 * Sends an invitation to the address entered for one eligible traveler, if that traveler is old
 * enough. Submitting checks the age first, then posts the address with the traveler's ids, and
 * ends in a message about the failure or in a toast and the closing of the dialogue. The form
 * keeps its address after a failure, so the member can correct it and send again.
 */
import { Component, inject, input, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { EligibleTraveler } from '@app/account/member/eligible-traveler.model';
import { ProfileService } from '@app/account/member/profile.service';
import { dayFromToday, nightsBetween } from '@app/core/dates/day';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Asks where an eligible traveler gets the invitation to an account. It closes once that has gone out. */
@Component({
  selector: 'eligible-traveler-invite',
  imports: [DialogueHeaderComponent, PAGE_PARTS, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './eligible-traveler-invite.component.html',
  styles: `
    p {
      margin-block: 4px 20px;
      color: var(--orvo-text-2);
    }

    .notice {
      margin-top: 12px;
      color: inherit;
    }
  `,
})
export class EligibleTravelerInviteModalComponent {
  private readonly profileService = inject(ProfileService);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly send = submission();

  readonly traveler = input.required<EligibleTraveler>();
  readonly dismiss = dismissal();

  protected readonly form = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, Validators.email]],
  });
  /**
   * Set when the traveler is too young or has no known birth date; nothing is sent in that case.
   */
  protected readonly invalidAge = signal(false);

  constructor() {
    addIcons({ informationCircleOutline });
  }

  protected async submit(): Promise<void> {
    const { id = '', employeeId = '', birthDate } = this.traveler();
    // Age is looked at only once the form is valid. An invalid form goes on to `send`, which is
    // given the form as well. The limit is 18 × 365 = 6570 nights, so 6569 still stops here.
    if (this.form.valid && !isGrownUp(birthDate)) return this.invalidAge.set(true);
    // The form's only control is `email`, so spreading its value adds just that key to the two
    // ids.
    const params = { eligibleId: id, employeeId, ...this.form.getRawValue() };
    const end = await this.send(
      () => this.outcomes.ofCall(() => this.profileService.giveAccessEligibleTraveler(params)),
      this.form,
    );
    // An undefined end matches neither branch: the dialogue stays open and says nothing.
    if (end?.failure) {
      const { error } = end.failure;
      // The presence of a key is what counts, not which one it is: it is told as an address
      // already in use. Without one, `isTaken` is falsy and the reason comes from the error
      // itself.
      const isTaken = error?.translation_key;
      const reason = isTaken && this.translate.instant(_('rms_travelers.add_invited_traveler.email_used'));
      await this.alertHelper.tellFailure(reason || reasonOf(error));
    } else if (end) {
      const message = this.translate.instant(_('eligible_traveler.invite.success_message'));
      void this.alertHelper.presentToast(message, '', '', 2500);
      // Dismissed only on this path, so a failed invitation leaves the dialogue open.
      void this.dismiss();
    }
  }
}

/** By years of 365 days, as the API counts them. Nobody knows it without the day of birth. */
const isGrownUp = (birthDate = '') => nightsBetween(birthDate, dayFromToday()) >= 18 * 365;

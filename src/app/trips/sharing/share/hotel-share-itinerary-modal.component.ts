/*
 * Turns a name and an e-mail address into one invitation and hands it to the `StayMembers` that
 * the opener passes in. Sending it, and reading the members afresh afterwards, happens there, so
 * the dialogue holds no state but its form. An outcome with an `error` is told in an alert and
 * leaves the dialogue open. Any other outcome brings a toast and closes it.
 */
import { Component, inject, input } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { AlertHelper } from '@app/core/services/alert.helper';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { fullNameRule, plainName } from '../full-name';
import { invitedEmailRule } from '../invited-email';
import { sharingFailure } from '../sharing-failure';
import { StayMembers } from '../stay/stay-members';

/** Mails the link of a booked stay to somebody. It closes once that has worked. */
@Component({
  selector: 'hotel-share-itinerary',
  imports: [DialogueHeaderComponent, PAGE_PARTS, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './hotel-share-itinerary-modal.component.html',
  styles: `
    p {
      margin-block: 4px 20px;
      color: var(--orvo-text-2);
    }
  `,
})
export class HotelShareItineraryModalComponent {
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();

  readonly members = input.required<StayMembers>();

  readonly dismiss = dismissal();

  protected readonly form = inject(NonNullableFormBuilder).group({
    fullName: ['', fullNameRule],
    email: ['', [Validators.required, invitedEmailRule(), Validators.email]],
  });

  protected async share(): Promise<void> {
    const { fullName, email: description } = this.form.getRawValue();
    // `StayMembers` compares an invitation with the members by `description`, so the address has
    // to stand there; the name travels as `alias`.
    const invitation = { description, alias: plainName(fullName), type: 'EMAIL' };
    const end = await this.submit(() => this.members().invite([invitation], 'SHARED_ITINERARY'), this.form);
    // Without an outcome neither branch runs: nothing is told and the dialogue stays open.
    if (end && 'error' in end) {
      await this.alertHelper.tellFailure(sharingFailure(end));
    } else if (end) {
      // Not awaited, so that the dialogue closes without waiting for the toast.
      void this.alertHelper.presentToast(
        this.translate.instant(_('share_itinerary.share_success')),
        '',
        '',
        1000,
      );
      void this.dismiss();
    }
  }
}

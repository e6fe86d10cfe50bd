import { Component, inject, input } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { AlertHelper } from '@app/core/services/alert.helper';
import {
  addCoTraveler,
  addCoTravelerFailure,
  addCoTravelerSuccess,
} from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { fullNameRule, plainName } from '../full-name';
import { invitedEmailRule } from '../invited-email';
import { sharingFailure } from '../sharing-failure';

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
  private readonly outcome = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();

  /** In the long form. */
  readonly itineraryId = input.required<string>();

  readonly dismiss = dismissal();

  protected readonly form = inject(NonNullableFormBuilder).group({
    fullName: ['', fullNameRule],
    email: ['', [Validators.required, invitedEmailRule(), Validators.email]],
  });

  protected async share(): Promise<void> {
    const { fullName, email: description } = this.form.getRawValue();
    const request = addCoTraveler({
      params: {
        itineraryId: this.itineraryId(),
        source: 'SHARED_ITINERARY',
        invitations: [{ description, alias: plainName(fullName), type: 'EMAIL' }],
      },
    });
    const end = await this.submit(
      () => this.outcome.of(request, addCoTravelerSuccess, addCoTravelerFailure),
      this.form,
    );
    if (end?.type === addCoTravelerFailure.type) {
      await this.alertHelper.tellFailure(sharingFailure(end));
    } else if (end) {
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

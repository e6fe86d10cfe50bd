/*
 * Puts one question to the member, with the price in the heading, and hands back the answer by
 * closing. Two checkboxes serve as the answers: a change of the first dismisses with true, a
 * change of the second with false. No separate button confirms the choice, so one tap ends the
 * dialogue.
 */
import { Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Has the member say yes or no to travel protection. */
@Component({
  selector: 'orvo-insurance-force-confirmation',
  imports: [DialogueHeaderComponent, IonCheckbox, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />

    <ion-content class="inset">
      <h2>{{ 'trip_insurance_modal_title' | translate }} {{ price() }} {{ 'per_person' | translate }}</h2>
      <p>{{ 'trip_insurance_modal_text' | translate }}</p>
      <div class="steps">
        <div class="step">
          <ion-checkbox justify="space-between" (ionChange)="dismiss(true)">
            {{ 'insurance_reservation.confirm_insurance' | translate }}
          </ion-checkbox>
        </div>
        <div class="step">
          <ion-checkbox justify="space-between" (ionChange)="dismiss(false)">
            {{ 'insurance_reservation.deny_insurance' | translate }}
          </ion-checkbox>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    p {
      margin-block: 8px 16px;
      color: var(--orvo-text-2);
    }
  `,
})
export class InsuranceForceConfirmationComponent {
  /** For each traveler, as it is shown. */
  readonly price = input('');

  /**
   * The answer is fixed in the template and not read from the box, so whatever a box's checked
   * state, its change gives the same value. False is a deliberate no, which a caller should keep
   * apart from a missing result.
   */
  readonly dismiss = dismissal<boolean>();
}

/*
 * Shows a picture, two translated lines and one footer button inside the shared dialogue frame.
 * The hotel's name goes from the input into the label of the button, whose click closes the
 * dialogue.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Tells that the offer of a room has run out. Its button is the only way out. */
@Component({
  selector: 'orvo-inactivity-modal',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header [hasClose]="false" />
    <ion-content>
      <div class="empty-state">
        <img class="cabin-window" src="assets/images/pictures/clouds-dawn.webp" alt="" />
        <p>{{ 'inactivity_modal.body_line_1' | translate }}</p>
        <p>{{ 'inactivity_modal.body_line_2' | translate }}</p>
      </div>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="dismiss()">
        {{ 'inactivity_modal.button' | translate: { hotelName: hotelName() } }}
      </ion-button>
    </ion-footer>
  `,
})
export class InactivityModalComponent {
  /**
   * Required because the label is translated with it; Angular throws if it is read before it is
   * set.
   */
  readonly hotelName = input.required<string>();

  /**
   * The template calls it without an argument, so closing passes no answer.
   */
  readonly dismiss = dismissal();
}

import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Tells that the offer of a room has run out. */
@Component({
  selector: 'orvo-inactivity-modal',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-content class="inset">
      <h1 class="type-title">{{ 'inactivity_modal.title' | translate }}</h1>
      <p>{{ 'inactivity_modal.body_line_1' | translate }}</p>
      <p>{{ 'inactivity_modal.body_line_2' | translate }}</p>
    </ion-content>
    <ion-footer>
      <ion-button (click)="dismiss()">{{
        'inactivity_modal.button' | translate: { hotelName: hotelName() }
      }}</ion-button>
    </ion-footer>
  `,
})
export class InactivityModalComponent {
  readonly hotelName = input('');

  readonly dismiss = dismissal();
}

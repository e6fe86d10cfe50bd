import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SimilarBooking } from '../hotel-booking.model';

/** Asks whether to book a hotel once more for the same days. Closes with true for "yes". */
@Component({
  selector: 'orvo-similar-booking',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <p>{{ 'duplicate_booking_warning' | translate }}</p>
    </ion-content>
    <ion-footer>
      <ion-button (click)="dismiss(true)">{{ 'confirmation_modal.book_anyway' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class SimilarBookingComponent {
  readonly similarBookings = input<SimilarBooking[]>([]);

  readonly dismiss = dismissal<boolean | 'Redirect'>();
}

/*
 * Takes the similar bookings as an input and closes with one of three answers. Only true is
 * consent: 'Redirect' means that the member went to look at a booking, and the service that opens
 * the dialogue counts it as a no.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SimilarBooking } from '../hotel-booking.model';

/** Asks whether to book a hotel once more for the same days. Closes with true for "yes". */
@Component({
  selector: 'orvo-similar-booking',
  imports: [DialogueHeaderComponent, IonItem, IonLabel, IonList, PAGE_PARTS, TranslatePipe],
  templateUrl: './similar-booking.component.html',
  styleUrl: './similar-booking.component.scss',
})
export class SimilarBookingComponent {
  private readonly router = inject(Router);

  readonly similarBookings = input<SimilarBooking[]>([]);

  readonly dismiss = dismissal<boolean | 'Redirect'>();

  protected async openItinerary(itineraryId?: string): Promise<void> {
    // A booking without an id cannot be opened, and the dialogue stays.
    if (!itineraryId) return;
    // Closes first and waits for it, so the page does not change beneath an open dialogue.
    await this.dismiss('Redirect');
    void this.router.navigate(['/trips/hotels/itinerary', { itineraryId }]);
  }

  /** The number that the supplier gave it. */
  protected formatItineraryId(itineraryId = ''): string {
    // 'EAN:PKG:77' gives '77'. An id with fewer than three parts, or none, gives an empty string.
    return itineraryId.split(':')[2] ?? '';
  }
}

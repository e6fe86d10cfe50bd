import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Milliseconds until the reservation takes the place of this page. */
const GLANCE = 3000;

/** Says that the flights are booked. */
@Component({
  selector: 'orvo-flight-booking-success',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-content>
      <div class="empty-state">
        <h1>{{ 'flights.booking_complete' | translate }}</h1>
      </div>
    </ion-content>
  `,
})
export class FlightBookingSuccessPageComponent {
  private readonly router = inject(Router);
  private readonly booked = inject(ActivatedRoute).snapshot.queryParams;

  constructor() {
    whileShown(timer(GLANCE)).subscribe(() => this.openItinerary());
  }

  private openItinerary(): void {
    const { segmentId: itineraryId, reservationType: toolKey } = this.booked;
    const params = { itineraryId, toolKey, history: false, fromCheckoutPage: true };
    void this.router.navigate(['/trips/flights/itinerary', params], { replaceUrl: true });
  }
}

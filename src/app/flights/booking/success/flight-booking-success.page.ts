/*
 * Confirms the booking for three seconds and then puts the reservation in its own place. The id
 * and the tool come from the query parameters that the booking step has set. The timer and the
 * button share one method, whose result decides whether the button is offered.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { timer } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Milliseconds until the reservation takes the place of this page. */
const GLANCE = 3000;

/** Says that the flights are booked. */
@Component({
  selector: 'orvo-flight-booking-success',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-content [scrollY]="false">
      <div class="done">
        <div class="window-row"><img src="assets/images/pictures/clouds-dawn.webp" alt="" /></div>
        <h1>
          <ion-icon name="checkmark-circle" color="success" aria-hidden="true" />
          {{ 'flights.booking_complete' | translate }}
        </h1>
        @if (isItineraryLost()) {
          <ion-button (click)="openItinerary()">{{ 'payment.see_details' | translate }}</ion-button>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './flight-booking-success.page.scss',
})
export class FlightBookingSuccessPageComponent {
  private readonly router = inject(Router);
  /**
   * Read once: the parameters are taken as they were when the page was created.
   */
  private readonly booked = inject(ActivatedRoute).snapshot.queryParams;

  /** Its page could not be fetched. From here no other way leads on. */
  protected readonly isItineraryLost = signal(false);

  constructor() {
    addIcons({ checkmarkCircle });
    void inject(FacebookAnalyticsService).logScreenViewedEvent(
      `Flight ${this.booked['reservationType']} Confirmation`,
    );
    // Bound to the page being shown, so a member who leaves before the three seconds are over is
    // not pulled to the reservation.
    whileShown(timer(GLANCE)).subscribe(() => void this.openItinerary());
  }

  protected async openItinerary(): Promise<void> {
    const { segmentId: itineraryId, reservationType: toolKey } = this.booked;
    // Second entry of the command array, so the router writes these as matrix parameters into the
    // path, not as a query string. Here the names from the booking step are turned back into
    // itineraryId and toolKey.
    const params = { itineraryId, toolKey, history: false, fromCheckoutPage: true };
    // Replaces the history entry, so going back from the reservation does not lead to this page
    // again.
    const isThere = await this.router.navigate(['/trips/flights/itinerary', params], { replaceUrl: true });
    // Set after each attempt: a failure shows the button, and a later success takes it away.
    this.isItineraryLost.set(!isThere);
  }
}

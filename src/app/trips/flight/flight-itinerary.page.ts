import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RootPageService } from '@app/core/services/root-page.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import * as FlightItineraryActions from './flight-itinerary.actions';

/** Where the booking or the change of flights ends. Its number is there before anything has loaded. */
@Component({
  selector: 'orvo-flight-itinerary',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './flight-itinerary.page.html',
  host: { class: 'form-page' },
})
export class FlightItineraryPageComponent {
  private readonly rootPage = inject(RootPageService);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  protected readonly itineraryId: string = this.params['itineraryId'] ?? '';
  protected readonly request = new OwnRequest(
    FlightItineraryActions.getFlightItinerarySuccess,
    FlightItineraryActions.getFlightItineraryFailure,
  );
  protected readonly flights = computed(() => {
    const details = this.request.answer()?.flightItinerary.pnrDetails ?? {};
    return 'segments' in details && 'pnr' in details ? details.segments : Object.values(details).flat();
  });

  constructor() {
    const { toolKey = 'ticketing', history } = this.params;
    this.request.send(
      FlightItineraryActions.getFlightItinerary({
        itineraryId: this.itineraryId,
        toolKey: toolKey === 'cobus' ? 'ticketing' : toolKey,
        history: history === 'true',
      }),
    );
  }

  protected goHome(): void {
    this.rootPage.open('/tabs/home');
  }
}

import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { nightsBetween } from '@app/core/dates/day';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { RootPageService } from '@app/core/services/root-page.service';
import { OwnRequest } from '@app/core/store/own-request';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightSkeletonComponent } from '@app/flights/card/flight-skeleton.component';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import { DateFormatPipe } from '@app/flights/tools/date-format.pipe';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import * as FlightItineraryActions from './flight-itinerary.actions';
import { endsOf, groupsOf } from './flight-itinerary.model';

/** Where the booking or the change of flights ends. Its number is there before anything has loaded. */
@Component({
  selector: 'orvo-flight-itinerary',
  imports: [
    AirlineMarkComponent,
    DateFormatPipe,
    FlightSkeletonComponent,
    PAGE_PARTS,
    RouteEndComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-itinerary.page.html',
  styleUrl: './flight-itinerary.page.scss',
  host: { class: 'form-page' },
})
export class FlightItineraryPageComponent {
  private readonly rootPage = inject(RootPageService);
  protected readonly flightResultsService = inject(FlightResultsService);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  protected readonly itineraryId: string = this.params['itineraryId'] ?? '';
  protected readonly request = new OwnRequest(
    FlightItineraryActions.getFlightItinerarySuccess,
    FlightItineraryActions.getFlightItineraryFailure,
  );
  protected readonly flights = computed(() => {
    const answer = this.request.answer();
    return answer ? groupsOf(answer.flightItinerary).flat() : [];
  });
  protected readonly endsOf = endsOf;
  protected readonly nightsBetween = nightsBetween;

  constructor() {
    const { toolKey = 'ticketing', history } = this.params;
    this.request.send(
      FlightItineraryActions.getFlightItinerary({
        itineraryId: this.itineraryId,
        toolKey: toolKey === 'cobus' ? 'ticketing' : toolKey,
        history: history === 'true',
      }),
    );
    onNetworkReturn(() => this.request.retry());
  }

  protected goHome(): void {
    this.rootPage.open('/tabs/home');
  }
}

/*
 * Shows the deals of one region as a grid of cards in a dialogue. The region comes in as an input,
 * formatDeals turns its destinations into what the cards take, and the search that a card emits
 * becomes the result the dialogue closes with. Opening it also logs the screen and dispatches a
 * load of the destinations. The cards are computed from the input and not from the store, so that
 * load doesn't exchange them while somebody reads.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { DealDestination, DealRegion } from '@app/core/store/shared/hotel-destinations/deal-region.model';
import { loadHotelDestination } from '@app/core/store/shared/hotel-destinations/hotel-destinations.actions';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDestinationCardComponent } from '@app/hotels/card/hotel-destination-card.component';
import { DestinationSearch, HotelDestination } from '@app/hotels/destinations/hotel-destination.model';

/** The deals of a region. It closes with the search for one of them. */
@Component({
  selector: 'orvo-hotel-explore-deals',
  imports: [DialogueHeaderComponent, HotelDestinationCardComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <div class="destinations">
        @for (deal of deals(); track $index) {
          <orvo-hotel-destination-card [hotelDestination]="deal" (destinationSelected)="dismiss($event)" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .destinations {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 280px), 1fr));
      gap: 16px;
    }
  `,
})
export class HotelExploreDealsComponent {
  readonly destinations = input.required<DealRegion>();

  readonly dismiss = dismissal<DestinationSearch>();

  /**
   * A region without destinations gives undefined, which the loop in the template treats like an
   * empty list.
   */
  protected readonly deals = computed(() => this.destinations().destinations?.map(formatDeals));

  constructor() {
    // Nothing waits for the logging, so it can't hold up the dialogue.
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Explore Deals');
    // For the next time.
    inject(Store).dispatch(loadHotelDestination());
  }
}

/**
 * A constant may stand below the class here, as deals calls it when it is first read, after the
 * module has run. The rate of a deal becomes the lowest price on its card.
 */
const formatDeals = (deal: DealDestination): HotelDestination => ({
  name: deal.destination_name,
  image: deal.destination_image,
  count: deal.total_result_count,
  lowest_price: deal.rate,
  center: true,
  latitude: deal.lat,
  longitude: deal.lng,
});

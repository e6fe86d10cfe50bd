/*
 * Shows recommended destinations from the store and leads from a chosen one to its hotels. The
 * constructor dispatches the load, and a retry repeats it; the answer comes back through the
 * response signal. Choosing a place also resets the stealth credits, which the all-inclusive page
 * doesn't do.
 */
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { ResetCredits } from '@app/hotels/stealth-credits/stealth-credits.actions';
import {
  selectHotelRecommendedPending,
  selectHotelRecommendedResponse,
} from '@app/hotels/store/hotel.selectors';
import { DestinationListComponent } from './destination-list.component';
import { DestinationSearch, HotelDestination } from './hotel-destination.model';
import { loadHotelRecommended } from './recommended-destinations.actions';

@Component({
  selector: 'orvo-hotel-recommended-destinations',
  imports: [DestinationListComponent],
  template: `
    <orvo-destination-list
      heading="recommended_destinations"
      [isPending]="isPending()"
      [destinations]="destinations()"
      (destinationSelected)="search($event)"
      (retry)="load()"
    />
  `,
})
export class HotelRecommendedDestinationsPageComponent {
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  private readonly response = this.store.selectSignal(selectHotelRecommendedResponse);
  protected readonly isPending = this.store.selectSignal(selectHotelRecommendedPending);
  /**
   * Only the price changes its name on the way to the card: a `price_lowest` of 71 becomes a
   * `lowest_price` of 71, shown as $71. The other fields pass as they are.
   */
  protected readonly destinations = computed(() =>
    (this.response()?.destinations ?? []).map(({ price_lowest, ...destination }): HotelDestination => ({
      ...destination,
      lowest_price: price_lowest,
    })),
  );

  constructor() {
    const isShown = isPageShown();
    // Ties the overlay to the visit as well as to the request, so that a slow answer doesn't cover
    // the page that follows.
    loadingWhile(() => isShown() && this.isPending());
    this.load();
  }

  protected load(): void {
    this.store.dispatch(loadHotelRecommended());
  }

  protected search(destination: DestinationSearch): void {
    void this.router.navigate(['/hotels/search', destination]);
    // Puts credits that were taken off earlier back on for the new search. It doesn't wait for the
    // navigation to end.
    this.store.dispatch(ResetCredits());
  }
}

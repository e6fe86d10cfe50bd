/*
 * Loads the groups of resorts through the store and shows them as one flat list of destinations.
 * The constructor dispatches the load, the effect's answer lands in the store, and the signals
 * here pass it to the list. A chosen destination comes back as a finished search and goes to the
 * results page.
 */
import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import {
  selectHotelAllInclusivePending,
  selectHotelAllInclusiveResponse,
} from '@app/hotels/store/hotel.selectors';
import { loadHotelAllInclusives } from './all-inclusives.actions';
import { DestinationListComponent } from './destination-list.component';
import { DestinationSearch, HotelDestination } from './hotel-destination.model';

/** Destinations with all-inclusive resorts. */
@Component({
  selector: 'orvo-hotel-all-inclusive',
  imports: [DestinationListComponent],
  template: `
    <orvo-destination-list
      heading="all_inclusive_resorts"
      [isPending]="isPending()"
      [destinations]="destinations()"
      (destinationSelected)="search($event)"
      (retry)="load()"
    />
  `,
})
export class HotelAllInclusivePageComponent {
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  private readonly response = this.store.selectSignal(selectHotelAllInclusiveResponse);
  protected readonly isPending = this.store.selectSignal(selectHotelAllInclusivePending);
  /**
   * Groups are joined in their order, and one without `destinations` adds nothing. Coordinates
   * come from a place's first property alone: with 21.1, -86.8 and then 0, 0, the search gets
   * 21.1, -86.8.
   */
  protected readonly destinations = computed(() =>
    (this.response() ?? [])
      .flatMap(({ destinations = [] }) => destinations)
      .map(({ destination_name, destination_image, properties }): HotelDestination => ({
        name: destination_name,
        image: destination_image,
        // Without a hotel the place is looked up by its name.
        latitude: properties?.[0]?.latitude,
        longitude: properties?.[0]?.longitude,
      })),
  );

  constructor() {
    const isShown = isPageShown();
    // A request may outlast the visit, so being pending is not enough: the overlay goes when the
    // page is left and returns if the page is entered again meanwhile.
    loadingWhile(() => isShown() && this.isPending());
    this.load();
    void inject(FacebookAnalyticsService).logScreenViewedEvent('All-Inclusive');
  }

  protected load(): void {
    this.store.dispatch(loadHotelAllInclusives());
  }

  protected search(destination: DestinationSearch): void {
    // An object in the commands becomes matrix parameters of the path. `accommodationTypes` is
    // what sets this search apart from that of the recommended destinations.
    void this.router.navigate(['/hotels/search', { ...destination, accommodationTypes: '1' }]);
  }
}

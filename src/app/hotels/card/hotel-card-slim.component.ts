import { Component, input, output } from '@angular/core';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { AddWatcherEvent, RemoveWatcherEvent } from './watchlist-button.component';
import { Hotel } from './hotel.model';

/** The low, wide card that floats on a map. */
@Component({
  selector: 'orvo-hotel-card-slim',
  template: `<h2>{{ hotel().name }}</h2>`,
})
export class HotelCardSlimComponent {
  readonly hotel = input.required<Hotel>();
  readonly meta = input<HotelsMeta | null>();
  readonly showWatchlist = input(false);
  readonly guests = input('');
  readonly streamingEnd = input(false);
  readonly applyCredits = input(false);

  readonly hotelSelected = output<Hotel>();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();
}

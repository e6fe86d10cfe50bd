import { Component, input, output } from '@angular/core';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { AddWatcherEvent, RemoveWatcherEvent } from './watchlist-button.component';
import { Hotel } from './hotel.model';

/** One hotel of a list. */
@Component({
  selector: 'orvo-hotel-card',
  template: `
    <button (click)="hotelSelected.emit(hotel())">
      <h2>{{ hotel().name }}</h2>
    </button>
  `,
})
export class HotelCardComponent {
  readonly hotel = input.required<Hotel>();
  readonly meta = input<HotelsMeta | null>();
  readonly showWatchlist = input(false);
  /** Of the search: see `parseGuestsParam`. */
  readonly guests = input('');
  readonly isFromStreaming = input(false);
  readonly streamingEnd = input(false);
  readonly applyCredits = input(false);
  readonly isMinimalInformation = input(false);
  readonly isRateComparison = input(true);
  /** One still picture in place of a row. */
  readonly useSingleImage = input(false);
  /** Keeps a line free on every card, so that they are equally high. */
  readonly someAllInclusive = input(false);
  /** The host allows the message about paying over time. */
  readonly affirmEnabled = input(false);

  readonly hotelSelected = output<Hotel>();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();
}

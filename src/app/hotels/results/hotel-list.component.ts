import { Component, input, output } from '@angular/core';
import { HotelCardComponent } from '@app/hotels/card/hotel-card.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { AddWatcherEvent, RemoveWatcherEvent } from '@app/hotels/card/watchlist-button.component';
import { HotelsMeta } from './hotel-results.model';

/** The hotels of a search as cards, as many to a row as fit. It fills the height that its host leaves free, and scrolls. */
@Component({
  selector: 'orvo-hotel-list',
  imports: [HotelCardComponent],
  template: `
    @for (hotel of hotels(); track hotel.id) {
      <orvo-hotel-card [hotel]="hotel" [meta]="meta()" (hotelSelected)="hotelSelected.emit($event)" />
    }
  `,
  styles: ':host { overflow-y: auto }',
})
export class HotelListComponent {
  readonly hotels = input.required<Hotel[]>();
  readonly meta = input<HotelsMeta | null>();
  readonly guests = input('');
  readonly isFromStreaming = input(false);
  readonly streamingEnd = input(false);
  readonly applyCredits = input(false);
  readonly isMinimalInformation = input(true);
  readonly isRateComparison = input(true);

  readonly hotelSelected = output<Hotel>();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();
  /** Those whose cards stand wholly on the screen, each time the list has come to rest. */
  readonly seen = output<Hotel[]>();

  scrollToTop(): void {
    // Nothing yet.
  }
}

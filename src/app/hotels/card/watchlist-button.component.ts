import { Component, input, output } from '@angular/core';
import { HotelWatcher, HotelWatcherParams } from '@app/watchlist/store/hotel-watchlist.model';
import { Hotel } from './hotel.model';

export interface AddWatcherEvent {
  params: HotelWatcherParams;
  /** The supplier's own id. */
  hotelId: string;
}

export interface RemoveWatcherEvent {
  id: HotelWatcher['id'];
  hotelId: string;
}

/** The pill on a hotel's picture that adds the stay to the watchlist, or takes it off. */
@Component({
  selector: 'watchlist-button',
  template: '',
})
export class WatchlistButtonComponent {
  readonly hotel = input.required<Hotel>();
  readonly watchlist = input<HotelWatcher[] | null>();
  /** Of the search: see `parseGuestsParam`. */
  readonly guests = input('');

  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();
}

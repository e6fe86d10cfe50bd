import { Component, input, output } from '@angular/core';
import { Hotel } from '@app/hotels/card/hotel.model';
import { AddWatcherEvent, RemoveWatcherEvent } from '@app/hotels/card/watchlist-button.component';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { Degrees } from '@app/search-inputs/maps/map.model';

/** The hotels of a search on a map, the best ones with their prices and as cards at its foot. */
@Component({
  selector: 'map-view-v2',
  template: '',
})
export class MapViewV2Component {
  readonly items = input.required<Hotel[]>();
  readonly hotelMeta = input<HotelsMeta | null>();
  /** The searched place. */
  readonly centerLat = input<Degrees>();
  readonly centerLng = input<Degrees>();
  /** Miles. */
  readonly radius = input<Degrees>();
  readonly guests = input('');
  /** A search is running. */
  readonly pending = input(false);
  readonly applyCredits = input(false);
  readonly streamingEnd = input(false);
  /** The `id` of the hotel that the member has opened last. */
  readonly hotelIdSelected = input<string>();

  readonly itemSelected = output<Hotel>();
  /** Back to the list. */
  readonly showList = output();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();
}

import { Component, input, output } from '@angular/core';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';

/** A watched stay: the hotel, what it costs now, and how its price went. */
@Component({
  selector: 'hotel-watchlist',
  templateUrl: './hotel-watchlist-card.component.html',
  styleUrl: './hotel-watchlist-card.component.scss',
})
export class HotelWatchlistCardComponent {
  readonly watcher = input.required<HotelWatcher>();
  readonly deleteClick = output<{ id: HotelWatcher['id']; hotelId: string }>();
}

import { Component, input, output } from '@angular/core';
import { FlightWatcher } from '@app/watchlist/store/flight-watchlist.model';

/** A watched flight, and how many seats it had when the member last asked. */
@Component({
  selector: 'flight-watchlist',
  templateUrl: './flight-watchlist-card.component.html',
  styleUrl: './flight-watchlist-card.component.scss',
})
export class FlightWatchlistCardComponent {
  readonly watcher = input.required<FlightWatcher>();
  readonly deleteClick = output<{ apiId: string; id: FlightWatcher['id'] }>();
}

import { Component, inject, signal } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightWatchlistCardComponent } from '@app/watchlist/flight-card/flight-watchlist-card.component';
import { HotelWatchlistCardComponent } from '@app/watchlist/hotel-card/hotel-watchlist-card.component';
import { selectFlightWatchlist, selectHotelWatchlist } from '@app/watchlist/store/watchlist.selectors';

/** The segments, by the names that links use. */
const TABS = { hotels: 'hotelWatchlist', flights: 'flightWatchlist' } as const;

/** What the member follows: prices of hotel stays and free seats of flights. */
@Component({
  selector: 'orvo-watchlist',
  imports: [
    PAGE_PARTS,
    FlightWatchlistCardComponent,
    HotelWatchlistCardComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    TranslatePipe,
  ],
  templateUrl: './watchlist.page.html',
  styleUrl: './watchlist.page.scss',
})
export class WatchlistPageComponent {
  private readonly store = inject(Store);

  protected readonly TABS = TABS;
  protected readonly tab = signal<(typeof TABS)[keyof typeof TABS]>(TABS.hotels);
  protected readonly hotelWatchlist = this.store.selectSignal(selectHotelWatchlist);
  protected readonly flightWatchlist = this.store.selectSignal(selectFlightWatchlist);
}

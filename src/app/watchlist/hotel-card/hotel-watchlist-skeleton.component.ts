import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a watched stay will be. */
@Component({
  selector: 'hotel-watchlist-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated class="picture" />
    <div class="offer"><ion-skeleton-text animated /><ion-skeleton-text animated class="price" /></div>
    <ion-skeleton-text animated />
    <ion-skeleton-text animated class="chart" />
    <div class="watcher-buttons"><ion-skeleton-text animated /><ion-skeleton-text animated /></div>
  `,
  styles: `
    ion-skeleton-text {
      width: 60%;
      height: 0.875rem;
      margin: 3px 0;
    }

    .picture {
      width: 100%;
      height: 130px;
      margin: 0;
      border-radius: var(--orvo-radius-picture);
    }

    .offer {
      display: flex;
      gap: 8px;
      justify-content: space-between;
      margin-top: 12px;
    }

    .price {
      width: 20%;
      height: 2.5rem;
    }

    .chart {
      width: 100%;
      height: 8.25rem;
      margin-top: 2.5rem;
    }
  `,
})
export class HotelWatchlistSkeletonComponent {}

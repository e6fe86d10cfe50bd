import { Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where a watched flight will be. */
@Component({
  selector: 'watchlist-skeleton',
  imports: [IonSkeletonText],
  template: `
    <ion-skeleton-text animated />
    <div><ion-skeleton-text animated class="mark" /><ion-skeleton-text animated /></div>
    <div class="route"><ion-skeleton-text animated /><ion-skeleton-text animated /></div>
    @for (fact of [1, 2]; track fact) {
      <div class="fact"><ion-skeleton-text animated /><ion-skeleton-text animated /></div>
    }
    <div class="watcher-buttons"><ion-skeleton-text animated /><ion-skeleton-text animated /></div>
  `,
  styles: `
    ion-skeleton-text {
      width: 40%;
      height: 1rem;
      margin: 3px 0;
    }

    div {
      display: flex;
      gap: 8px;
      align-items: center;
      justify-content: space-between;
      margin-top: 8px;
    }

    .mark {
      width: 2.25rem;
      height: 2.25rem;
      margin: 0;
      border-radius: 50%;
    }

    .route {
      margin-bottom: 8px;

      ion-skeleton-text {
        width: 25%;
        height: 3.625rem;
      }
    }

    .fact {
      height: 2.75rem;
      margin: 1px 0 0;
    }
  `,
})
export class WatchlistSkeletonComponent {}

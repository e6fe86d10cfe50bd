import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands where a card will be. */
@Component({
  selector: 'watchlist-skeleton',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WatchlistSkeletonComponent {}

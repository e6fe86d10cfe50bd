import { inject, Injectable, signal } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { filter, firstValueFrom, Observable } from 'rxjs';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import {
  selectAbandonHotelCardPending,
  selectHotelRecentSearchesLoaded,
  selectHotelRecentSearchesPending,
  selectHotelRecentViewsPending,
  selectNeedARoomCardPending,
} from '@app/core/store/shared/shared.selectors';

/** After that, what has come counts for more than that it stands still. */
const PATIENCE = 5000;

/** What may have nothing to show, from top to bottom. */
const PARTS = ['cards', 'searches', 'views'] as const;
type Part = (typeof PARTS)[number];

const selectAreCardsPending = createSelector(
  [selectAbandonHotelCardPending, selectNeedARoomCardPending],
  (...pending) => pending.includes(true),
);

/**
 * A member's first answers fill the home tab from the top: a part that came before those above it would be pushed away
 * when somebody is about to tap it. Later ones find what the last run has left.
 */
@Injectable()
export class FirstAnswersService {
  private readonly store = inject(Store);
  private readonly remoteConfig = inject(RemoteConfigService);

  /** How many of the parts stand. */
  readonly count = signal(this.store.selectSignal(selectHotelRecentSearchesLoaded)() ? PARTS.length : 0);

  /** Some are asked for and still to come. */
  readonly areAwaited = signal(false);

  stand(part: Part): boolean {
    return PARTS.indexOf(part) < this.count();
  }

  /** Call it when all is asked for. */
  async await(): Promise<void> {
    if (this.count() === PARTS.length) return;
    this.areAwaited.set(true);
    const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    const answers: Record<Part, Promise<unknown>> = {
      cards: Promise.all([
        hasEnded(this.store.select(selectAreCardsPending)),
        this.remoteConfig.fetchAndActivate(),
      ]),
      searches: hasEnded(this.store.select(selectHotelRecentSearchesPending)),
      views: hasEnded(this.store.select(selectHotelRecentViewsPending)),
    };
    for (const [index, part] of PARTS.entries()) {
      await Promise.race([answers[part], patience]);
      this.count.update((count) => Math.max(count, index + 1));
    }
    this.areAwaited.set(false);
  }
}

const hasEnded = (isPending$: Observable<boolean | undefined>) =>
  firstValueFrom(isPending$.pipe(filter((isPending) => !isPending)));

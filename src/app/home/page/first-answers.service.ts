import { inject, Injectable, signal } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { selectMemberLoyaltyPending } from '@app/account/member/store/profile.selectors';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import {
  selectAbandonHotelCardPending,
  selectHotelRecentSearchesLoaded,
  selectHotelRecentSearchesPending,
  selectHotelRecentViewsPending,
  selectNeedARoomCardPending,
} from '@app/core/store/shared/shared.selectors';
import { selectHotelCreditsPending } from '@app/hotels/store/hotel.selectors';

/** After that, what has come counts for more than that it stands still. */
const PATIENCE = 10_000;

const selectIsAnyPending = createSelector(
  [
    selectHotelCreditsPending,
    selectMemberLoyaltyPending,
    selectAbandonHotelCardPending,
    selectNeedARoomCardPending,
    selectHotelRecentSearchesPending,
    selectHotelRecentViewsPending,
  ],
  (...pending) => pending.includes(true),
);

/**
 * What a member's first answers bring to the home tab comes all at once: one by one, they would push away what somebody
 * is about to tap. Later ones find what the last run has left.
 */
@Injectable()
export class FirstAnswersService {
  private readonly store = inject(Store);
  private readonly remoteConfig = inject(RemoteConfigService);

  private readonly areHeld = signal(this.store.selectSignal(selectHotelRecentSearchesLoaded)() ?? false);
  readonly areIn = this.areHeld.asReadonly();

  /** Call it when all is asked for. */
  async await(): Promise<void> {
    if (this.areIn()) return;
    const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    const answers = [
      firstValueFrom(this.store.select(selectIsAnyPending).pipe(filter((isPending) => !isPending))),
      this.remoteConfig.fetchAndActivate(),
    ];
    await Promise.race([Promise.all(answers), patience]);
    this.areHeld.set(true);
  }
}

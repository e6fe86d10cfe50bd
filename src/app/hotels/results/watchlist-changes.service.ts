/*
 * Keeps the member's watchlist loaded while the page is shown, and carries out what the cards ask
 * for. The list itself lives in the store: `add` and `remove` dispatch an action, wait for its
 * success or failure, and on success go through `tell`, which loads the list anew and shows a
 * toast. A failure ends quietly here. When the last load failed, `add` first loads the list again
 * to see whether the hotel is already on it.
 */
import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { AddWatcherEvent, RemoveWatcherEvent } from '@app/hotels/card/watchlist-button.component';
import { watcherOf } from '@app/hotels/card/watcher-of';
import {
  addWatcher,
  addWatcherFailure,
  addWatcherSuccess,
  clearWatcherPending,
  loadHotelWatchlist,
  loadHotelWatchlistFailure,
  loadHotelWatchlistSuccess,
  removeWatcher,
  removeWatcherFailure,
  removeWatcherSuccess,
} from '@app/watchlist/store/hotel-watchlist.actions';
import { selectHotelWatchlist, selectHotelWatchlistError } from '@app/watchlist/store/watchlist.selectors';

/** After a logout nobody has one. */
const selectLacksWatchlist = createSelector(
  selectIsLoggedIn,
  selectHotelWatchlist,
  (isLoggedIn, watchlist) => isLoggedIn && !watchlist,
);

/** The member's watchlist, for the cards of the page that provides this. */
@Injectable()
export class WatchlistChangesService {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly listError = this.store.selectSignal(selectHotelWatchlistError);

  constructor() {
    this.store.dispatch(clearWatcherPending());
    // The selector turns false once a list has come, and the filter drops that. `select` emits
    // changed values only, so a load that fails and leaves no list does not by itself set off the
    // next.
    whileShown(this.store.select(selectLacksWatchlist))
      .pipe(filter((lacksIt) => lacksIt))
      .subscribe(() => this.load());
  }

  async add({ params, hotelId }: AddWatcherEvent): Promise<void> {
    // The list was asked for in vain: the hotel may be on it, and only shows a plus.
    if (this.listError() && !(await this.isMissing(hotelId, params.orvo))) return;
    const end = await this.outcomes.of(addWatcher({ params, hotelId }), addWatcherSuccess, addWatcherFailure);
    if (end?.type === addWatcherSuccess.type) this.tell(_('watchlist.added_to_watchlist'));
  }

  async remove({ id, hotelId }: RemoveWatcherEvent): Promise<void> {
    const end = await this.outcomes.of(
      removeWatcher({ id, hotelId }),
      removeWatcherSuccess,
      removeWatcherFailure,
    );
    if (end?.type === removeWatcherSuccess.type) this.tell(_('watchlist.removed_from_watchlist'));
  }

  /**
   * True only if the list came and the hotel is not on it. A failed load counts as "not missing",
   * so that `add` stops rather than watch a hotel twice.
   */
  private async isMissing(hotelId: string, orvo?: number | null): Promise<boolean> {
    const end = await this.outcomes.of(
      loadHotelWatchlist(),
      loadHotelWatchlistSuccess,
      loadHotelWatchlistFailure,
    );
    return end?.type === loadHotelWatchlistSuccess.type && !watcherOf(end.data, hotelId, orvo);
  }

  /**
   * Takes a translation key. The reload is not waited for, so the toast does not depend on its
   * outcome.
   */
  private tell(text: string): void {
    this.load();
    void this.alertHelper.presentToast(this.translate.instant(text), '', '', 1000);
  }

  private load(): void {
    this.store.dispatch(loadHotelWatchlist());
  }
}

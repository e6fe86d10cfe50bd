import { ElementRef, inject, Injectable, signal } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { Action, Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { isPageShown } from '@app/core/pages/while-shown';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { reports } from '@app/core/services/reports';
import { AnyCreator } from '@app/core/store/any-creator';
import { OutcomeService } from '@app/core/store/outcome.service';
import { watchedItem } from '@app/watchlist/hotel-card/watched-item';
import { FlightWatcher } from '@app/watchlist/store/flight-watchlist.model';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';
import { FlightWatchlistActions, HotelWatchlistActions } from '@app/watchlist/store/watchlist.actions';
import { selectAnalyticsMember } from '@app/watchlist/store/watchlist.selectors';

/** Milliseconds. A second tap may follow so soon, when the next card already lies under the finger. */
const DOUBLE_TAP = 500;
/** Then the member may go on: a network that answers nothing would hold the app for minutes. */
const PATIENCE = 5000;

/** Takes stays and flights off the page that provides this, one at a time. */
@Injectable()
export class WatcherRemovalService {
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;
  private readonly isPageShown = isPageShown();
  private readonly outcomes = inject(OutcomeService);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly translate = inject(TranslateService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly analyticsMember = inject(Store).selectSignal(selectAnalyticsMember);

  /** Covers the page while something is taken off. */
  readonly overlay = signal<LoadingOptions | undefined>(undefined);

  async removeHotel(watcher: HotelWatcher): Promise<void> {
    const { id, hotel_id: hotelId = '' } = watcher;
    const isRemoved = await this.remove(
      HotelWatchlistActions.removeWatcher({ id, hotelId }),
      HotelWatchlistActions.removeWatcherSuccess,
      HotelWatchlistActions.removeWatcherFailure,
    );
    if (isRemoved) this.logRemoval(watcher);
  }

  async removeFlight({ apiId, id }: { apiId: string; id: FlightWatcher['id'] }): Promise<void> {
    await this.remove(
      FlightWatchlistActions.removeWatcher({ id: apiId, flightId: id }),
      FlightWatchlistActions.removeWatcherSuccess,
      FlightWatchlistActions.removeWatcherFailure,
    );
  }

  private async remove(request: Action, success: AnyCreator, failure: AnyCreator): Promise<boolean> {
    // The overlay needs a moment to come.
    if (this.overlay()) return false;
    const cards = () => [...this.page.querySelectorAll('ion-content:not([hidden]) .watchers > *')];
    const place = cards().findIndex((card) => card.contains(document.activeElement));
    const message = `${this.translate.instant(_('removing'))}...`;
    this.overlay.set({ message });
    const isSlow = setTimeout(() => this.overlay.set({ message, backdropDismiss: true }), PATIENCE);
    const overlayTime = new Promise((resolve) => setTimeout(resolve, DOUBLE_TAP));
    const [end] = await Promise.all([this.outcomes.of(request, success, failure), overlayTime]);
    clearTimeout(isSlow);
    this.overlay.set(undefined);
    // Once the member has left, an overlay is the next page's.
    if (this.isPageShown()) await this.loadingHelper.dismiss();
    // The keyboard goes on at the same place, not at the top of the page.
    if (document.activeElement === document.body) {
      cards()[place]?.querySelector('button')?.focus({ preventScroll: true });
    }
    return end?.type === success.type;
  }

  private readonly logRemoval = reports((watcher: HotelWatcher) => {
    const room = watcher.room_id?.split('~')[0];
    void this.analyticsService.logEvent('delete_watchlist', {
      content_type: 'Hotels',
      line_of_business: 'Hotels',
      user_action: 'delete',
      item_name: 'Hotels delete watchlist',
      item_list_id: room,
      ...this.analyticsMember(),
      items: [
        {
          ...watchedItem(watcher),
          item_category_3: watcher.accommodation_type?.id ?? '',
          item_list_id: room,
          price: watcher.room_latest_display_rate,
        },
      ],
    });
  });
}

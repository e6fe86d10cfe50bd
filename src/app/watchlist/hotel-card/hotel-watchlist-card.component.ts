/*
 * Shows a watched stay with its picture, days and prices, and leads on to booking it.
 * `openWatcher` reports the view and then navigates to the page that `bookingPageOf` picks from
 * the same watcher. `delete` emits the ids and leaves the removal to the listener. Picture and
 * days are computed from the `watcher` input, so they follow when it changes.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { readDay, shownWeekdays } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import { plainMoney } from '@app/core/i18n/money';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';
import { selectAnalyticsMember } from '@app/watchlist/store/watchlist.selectors';
import { bookingPageOf } from './booking-page-of';
import { HotelWatchlistChartComponent } from './hotel-watchlist-chart.component';
import { watchedItem } from './watched-item';

/** A watched stay: the hotel, what it costs now, and how its price went. */
@Component({
  selector: 'hotel-watchlist',
  imports: [HotelWatchlistChartComponent, IonButton, PictureDirective, RatingComponent, TranslatePipe],
  templateUrl: './hotel-watchlist-card.component.html',
  styleUrl: './hotel-watchlist-card.component.scss',
})
export class HotelWatchlistCardComponent {
  readonly watcher = input.required<HotelWatcher>();
  readonly deleteClick = output<{ id: HotelWatcher['id']; hotelId: string }>();

  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly analyticsMember = inject(Store).selectSignal(selectAnalyticsMember);

  protected readonly picture = computed(() => pictureUrl(this.watcher().hotel_thumbnail));
  /**
   * Each date goes through `readDay` first, so `07-06-2027` and `2027-06-11` end up alike, as
   * "Mon, Jun 07 - Fri, Jun 11".
   */
  protected readonly days = computed(() =>
    shownWeekdays([this.watcher().checkin, this.watcher().checkout].map(readDay)),
  );

  /**
   * The 0 asks for no decimals: 117.6 in USD reads $118.
   */
  protected price(amount?: number): string {
    return plainMoney(amount, this.watcher().room_display_currency, 0);
  }

  protected openWatcher(): void {
    this.logView(this.watcher());
    // The pair is the router's list of commands as it stands: an object after the path becomes
    // matrix parameters, `/hotels/checkout;id=011H42;…`, not a query string.
    void this.router.navigate(bookingPageOf(this.watcher()));
  }

  /**
   * The order inside the item matters: the three fields after the spread win over those of the
   * same name from `watchedItem`. The member is read at the time of the report.
   */
  private readonly logView = reports((watcher: HotelWatcher) =>
    this.analyticsService.logEvent('view_rooms_watchlist', {
      content_type: 'Hotels',
      line_of_business: 'Hotels',
      user_action: 'view_rooms',
      item_name: 'Hotels view_rooms watchlist',
      item_list_id: watcher.id,
      ...this.analyticsMember(),
      items: [
        {
          ...watchedItem(watcher),
          item_category_3: watcher.accommodation_type ?? '',
          item_list_id: watcher.id,
          price: watcher.room_latest_rate,
        },
      ],
    }),
  );

  protected delete(): void {
    // The output promises a string for the hotel, so a watcher without one sends an empty string.
    const { id, hotel_id = '' } = this.watcher();
    this.deleteClick.emit({ id, hotelId: hotel_id });
  }
}

/*
 * Turns a tap on the pill into an event for the parent: `addWatcher` with the stay's params when
 * no watcher matches the hotel, `removeWatcher` with the watcher's id when one does. What it shows
 * is derived from signals: the hotel gives the id, the id and the watchlist give the watcher, and
 * two pending states from the store make it busy. It changes nothing in the store itself, so
 * `addedToWatchlist` turns only when the watchlist input does. The one state of its own is the
 * time of the last tap.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { dayFromToday } from '@app/core/dates/day';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { HotelWatcher, HotelWatcherParams } from '@app/watchlist/store/hotel-watchlist.model';
import {
  selectAnalyticsMember,
  selectHotelWatcherUpdatePending,
  selectHotelWatchlistPending,
} from '@app/watchlist/store/watchlist.selectors';
import { HotelHelper } from './hotel.helper';
import { Hotel } from './hotel.model';
import { watcherOf } from './watcher-of';

export interface AddWatcherEvent {
  params: HotelWatcherParams;
  /** The supplier's own id. */
  hotelId: string;
}

export interface RemoveWatcherEvent {
  id: HotelWatcher['id'];
  hotelId: string;
}

/** Milliseconds. A second tap so soon belongs to the first, though the change may be made already. */
const DOUBLE_TAP = 500;

/**
 * The pill on a hotel's picture that adds the stay to the watchlist, or takes it off. Long lists draw many: it is plain
 * markup, and asks the store only when it is drawn.
 */
@Component({
  selector: 'watchlist-button',
  templateUrl: './watchlist-button.component.html',
  styleUrl: './watchlist-button.component.scss',
})
export class WatchlistButtonComponent {
  readonly hotel = input.required<Hotel>();
  readonly watchlist = input<HotelWatcher[] | null>();
  /** Of the search: see `parseGuestsParam`. */
  readonly guests = input('');

  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();

  private readonly store = inject(Store);
  private readonly hotelHelper = inject(HotelHelper);
  private readonly analyticsService = inject(AnalyticsService);

  private readonly analyticsMember = this.store.selectSignal(selectAnalyticsMember);
  private readonly isListPending = this.store.selectSignal(selectHotelWatchlistPending);
  private readonly updatePending = this.store.selectSignal(selectHotelWatcherUpdatePending);

  /**
   * The key for the whole component: the watcher, the pending update and both events go by this
   * stripped id, not by `hotel.id`. A hotel without an id is stripped as an empty string.
   */
  private readonly hotelId = computed(() => this.hotelHelper.stripPropertyId(this.hotel().id ?? ''));
  private readonly watcher = computed(() => watcherOf(this.watchlist(), this.hotelId(), this.hotel().orvo));
  /** Nobody can wait for a better price of a stay that begins today. */
  private readonly futureHotel = computed(() => (this.hotel().checkin ?? '') > dayFromToday());

  protected readonly addedToWatchlist = computed(() => !!this.watcher());
  /**
   * A pending list blocks all pills, a pending update only the pill of its own hotel.
   */
  protected readonly isBusy = computed(
    () => !!this.isListPending() || !!this.updatePending()?.[this.hotelId()],
  );
  /**
   * The days are compared as text, so a hotel without a check-in day, an empty string, counts as
   * not in the future and gets no pill.
   */
  protected readonly isShown = computed(() => this.futureHotel() && (!!this.hotelId() || this.isBusy()));

  /**
   * Event times count from the page's start. Beginning at -500 lets a first tap at 200 through, as
   * 200 + 500 is 700; beginning at 0 would swallow it.
   */
  private lastTap = -DOUBLE_TAP;

  /** The card beneath must not open the hotel. */
  protected onTap(event: Event): void {
    // Comes before the early return, so that an ignored tap doesn't reach the card either.
    event.stopPropagation();
    const isSecondTap = event.timeStamp - this.lastTap < DOUBLE_TAP;
    // Ignored taps count too: of taps at 1000, 1400 and 1800 only the first acts, since each later
    // one is 400 after the one before.
    this.lastTap = event.timeStamp;
    if (isSecondTap || this.isBusy()) return;
    const watcher = this.watcher();
    if (watcher) this.onRemoveWatcher(watcher);
    else this.onAddWatcher();
  }

  private onAddWatcher(): void {
    this.log('add');
    this.addWatcher.emit({ params: this.params(), hotelId: this.hotelId() });
  }

  private onRemoveWatcher({ id }: HotelWatcher): void {
    this.log('delete');
    this.removeWatcher.emit({ id, hotelId: this.hotelId() });
  }

  /**
   * Location parts win over the hotel's own address and city, and empty parts are skipped: Mexico,
   * no state and Cancún give "Mexico, Cancún". An `orvo` of 123 gives the hotel_id "000123";
   * without one the unstripped `hotel.id` goes out. Guests "2|1" become ['2', '1'], and an empty
   * string becomes a list of one empty string.
   */
  private params(): HotelWatcherParams {
    const hotel = this.hotel();
    const { location, orvo } = hotel;
    return {
      address: location
        ? [location.country, location.state, location.city].filter(Boolean).join(', ')
        : hotel.address,
      checkin: hotel.checkin,
      checkout: hotel.checkout,
      city: location ? location.city : hotel.city,
      display_rate: hotel.display_rate,
      guests: this.guests().split('|'),
      orvo,
      hotel_id: orvo ? `000${orvo}` : hotel.id,
      hotel_image: hotel.image,
      hotel_name: hotel.name,
      hotel_service_id: hotel.displayable_id || hotel.hotel_id,
      rating: hotel.star_rating,
      rooms: hotel.number_of_rooms,
    };
  }

  /**
   * The member's fields are spread after the general ones and before `items`, so they can replace
   * the former but not the latter. Quantity counts room nights: 3 nights in 2 rooms make 6.
   */
  private readonly log = reports((action: 'add' | 'delete') => {
    const hotel = this.hotel();
    void this.analyticsService.logEvent(`${action}_watchlist`, {
      content_type: 'Hotels',
      line_of_business: 'Hotels',
      user_action: action,
      item_name: `Hotels ${action} watchlist`,
      item_list_id: hotel.id,
      ...this.analyticsMember(),
      items: [
        {
          item_id: hotel.orvo,
          item_name: hotel.name,
          item_category: 'Hotel',
          item_category_2: hotel.star_rating,
          item_category_3: hotel.accommodation_type?.id ?? '',
          item_list_id: hotel.id,
          item_variant: this.hotelHelper.getSupplierName(hotel.id ?? ''),
          quantity: hotel.nights * hotel.number_of_rooms,
          price: hotel.total,
        },
      ],
    });
  });
}

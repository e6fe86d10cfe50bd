/*
 * Turns what happens on a hotel results page into events for analytics and for session recording.
 * The report fields share two fixed shapes, one for a search and one for a hotel in the list, so
 * that events about the same thing can be compared. The hotels already seen are remembered in the
 * instance, which the results page provides for itself, so another page begins with none.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { listedItem } from '@app/hotels/card/hotel-item';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';

const ITEMS_PER_EVENT = 9;
const hotelResults = { line_of_business: 'Hotels', item_list_name: 'Hotel Search Results' };

/** What one results page reports to analytics and to session recording. */
@Injectable()
export class HotelResultsAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  /** In the order in which the member has seen them. */
  private readonly visibleCards = new Set<Hotel>();

  startResponseTime(): void {
    this.analyticsService.startResponseTime();
  }

  logResponse(): void {
    void this.analyticsService.logResponseTimeEvent('Hotels', 'Hotel Search');
  }

  readonly logSearch = reports((search: HotelSearch) => {
    const params = { platform: 'App', ...searchParams(search) };
    void this.analyticsService.logEvent('view_search_results', params);
  });

  readonly logZeroResult = reports((search: HotelSearch) => {
    void this.smartlookHelper.customEvent('Hotels - Zero Result', searchParams(search));
  });

  readonly logSearchError = reports((search: HotelSearch) => {
    void this.smartlookHelper.customEvent('Hotels - Search Error', searchParams(search));
  });

  /** New ones bring all that were seen before along. */
  readonly logSeen = reports((hotels: Hotel[]) => {
    // The set compares objects, not ids: a hotel that comes again as a new object passes this
    // check and has the events sent once more. An empty array ends here too, as `every` is true
    // for it.
    if (hotels.every((hotel) => this.visibleCards.has(hotel))) return;
    hotels.forEach((hotel) => this.visibleCards.add(hotel));
    const byId = new Map<string, Hotel>();
    // The first object of an id wins and keeps its place, so a hotel with several objects is still
    // listed once.
    for (const hotel of this.visibleCards) if (!byId.has(hotel.id)) byId.set(hotel.id, hotel);
    const firstOfEach = [...byId.values()];
    // With 20 hotels the slices begin at 0, 9 and 18, which gives events of 9, 9 and 2 items.
    for (let first = 0; first < firstOfEach.length; first += ITEMS_PER_EVENT) {
      const items = firstOfEach.slice(first, first + ITEMS_PER_EVENT).map((hotel) => ({
        ...itemOf(hotel),
        coupon: hotel.promotions ? hotel.promotions[0]?.name : '',
        discount: hotel.discount,
      }));
      void this.analyticsService.logViewItemList({ ...hotelResults, item_list_id: '', items });
    }
  });

  readonly logSelected = reports((hotel: Hotel) => {
    const item = itemOf(hotel);
    const params = { ...hotelResults, item_list_id: hotel.id };
    void this.analyticsService.logSelectItem({ ...params, items: [item] });
    void this.smartlookHelper.customEvent('Hotel Selected', { ...params, ...item });
  });
}

const itemOf = (hotel: Hotel) => listedItem(hotel, hotelResults.item_list_name);

const searchParams = (search: HotelSearch) => ({
  line_of_business: 'Hotels',
  destination: search.destination,
  check_in: search.checkinIso,
  check_out: search.checkoutIso,
  guests: search.getTotalFromGuests(),
});

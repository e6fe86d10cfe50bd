/*
 * Turns what the page knows at a given moment into events for `AnalyticsService` and
 * `SmartlookHelper`. The page passes a `ReportedHotel`, whose parts may still be undefined, and
 * `itemOf` and `pricedItemOf` shape it into the fields that the events share. Two flags hold back
 * repeats of the first view and of the first refusal. They live as long as the instance, so the
 * service has to be provided anew for each hotel's page.
 */
import { inject, Injectable } from '@angular/core';
import { nightsBetween } from '@app/core/dates/day';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { listedItem, seenItem } from '@app/hotels/card/hotel-item';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelDetailsParams } from './hotel-details-params';
import { HotelDetails } from './hotel-details.model';
import { Room } from './rooms/room.model';

/** What a hotel's page shows at the moment of an event, as far as it has come. */
export interface ReportedHotel {
  params: HotelDetailsParams;
  hotelDetails?: HotelDetails;
  /** The first one. */
  room?: Room;
  currency?: string;
}

const hotels = { line_of_business: 'Hotels' };
const similarResults = 'Similar Hotels Results';

/** What the page of one hotel reports to analytics and to session recording. */
@Injectable()
export class HotelDetailsAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private logViewEvent = false;
  private logNoRoomsEvent = false;

  startResponseTime(): void {
    this.analyticsService.startResponseTime();
  }

  /** With every answer that has rooms. The first for which the hotel is known counts. */
  readonly logRooms = reports((shown: ReportedHotel) => {
    const { hotelDetails, room, currency } = shown;
    // Leaves before the flag is set, so an answer that comes ahead of the hotel doesn't use up the
    // one report.
    if (this.logViewEvent || !hotelDetails || !room) return;
    this.logViewEvent = true;
    // A string with two decimals: 119.6 becomes "119.60". Without a rate it is undefined.
    const price = room.display_rate?.toFixed(2);
    const items = [{ ...itemOf(shown), price }];
    void this.analyticsService.logViewItem({ ...hotels, currency, value: price, items });
    void this.analyticsService.logResponseTimeEvent('Hotels', 'Hotel Details');
    // The first room goes to the recording under the same event name as one that is chosen later.
    this.logRoomSelected(shown);
    this.logMismatches(shown.params, hotelDetails, room);
  });

  /** Here `room` is the chosen one. */
  readonly logRoomSelected = reports((shown: ReportedHotel) => {
    void this.smartlookHelper.customEvent('Hotels - Room Selected', pricedItemOf(shown));
  });

  /** With every refusal of rooms. */
  readonly logSoldOut = reports((shown: ReportedHotel) => {
    // Only the first refusal counts as a search without results; the event after this block goes
    // out with each one.
    if (!this.logNoRoomsEvent) {
      this.logNoRoomsEvent = true;
      const params = { content_type: 'hotels', event: 'no_rooms_available' };
      void this.analyticsService.logEvent('no_results', params);
      void this.smartlookHelper.customEvent('Hotel No Rooms', pricedItemOf(shown));
    }
    const { currency } = shown;
    // Takes `itemOf`, not `pricedItemOf`: there is no room to name a price for.
    void this.smartlookHelper.customEvent('Hotels - Sold Out', { ...hotels, currency, ...itemOf(shown) });
  });

  readonly logSimilar = reports((similarHotels: Hotel[], currency: string) => {
    const items = similarHotels.map((hotel) => ({
      ...seenItem(hotel, similarResults),
      price: hotel.display_rate?.toFixed(2),
    }));
    void this.analyticsService.logViewItem({ ...hotels, currency, value: '', items });
  });

  readonly logSimilarSelected = reports((hotel: Hotel) => {
    void this.analyticsService.logSelectItem({
      ...hotels,
      item_list_id: hotel.id,
      item_list_name: similarResults,
      items: [listedItem(hotel, similarResults)],
    });
  });

  /** Where the card that led here has said something else. Links may say nothing. */
  private logMismatches(
    params: HotelDetailsParams,
    { ratings, star_rating }: HotelDetails,
    room: Room,
  ): void {
    // Name of the comparison, what the link has said, what the page has found, and the decimals
    // that count.
    const comparisons: [string, string | undefined, number | undefined, number][] = [
      ['Guest Reviews', params['review_rating'], ratings?.guest?.overallRating?.overall, 1],
      ['Price', params['price'], room.display_rate, 0],
      ['Star Rating', params['star_rating'], star_rating, 1],
    ];
    for (const [mismatch_type, said, found, decimals] of comparisons) {
      // A field that is absent or empty in the link says nothing. The check of the type skips null
      // as well as undefined, but lets 0 through to the comparison.
      if (!said || typeof found !== 'number') continue;
      // Rounding both sides forgives small differences: "120.4" in the link and 119.6 on the page
      // are both "120".
      if (Number(said).toFixed(decimals) === found.toFixed(decimals)) continue;
      const mismatch = { content_type: 'hotels', event: 'data_mismatch', mismatch_type };
      void this.analyticsService.logEvent('data_mismatch', mismatch);
    }
  }
}

/**
 * Works before the hotel has come, since the number, the days and the rooms are from the address.
 * Three nights in two rooms make a quantity of 6.
 */
const itemOf = ({ params, hotelDetails }: ReportedHotel) => ({
  ...seenItem(
    {
      id: hotelDetails?.hotel_id,
      orvo: params['orvoId'],
      name: hotelDetails?.name,
      star_rating: hotelDetails?.star_rating,
    },
    'Hotel Search Results',
  ),
  quantity: nightsBetween(params.checkin, params.checkout) * Number(params.rooms),
});

/**
 * The price stands in twice, as the `value` of the event and as the `price` of the item. Both are
 * undefined without a room.
 */
function pricedItemOf(shown: ReportedHotel) {
  const price = shown.room?.display_rate?.toFixed(2);
  return { ...hotels, currency: shown.currency, value: price, ...itemOf(shown), price };
}

/*
 * Describes one bought stay to three outside services, each in its own vocabulary. report runs the
 * two reporters in turn; both are functions passed through reports and kept as fields. They read
 * everything from the stay and await nothing, so the caller learns neither when the events have
 * gone out nor whether they did.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { orvoPropertyId, stripPropertyId, supplierName } from '@app/hotels/card/property-id';
import { HotelItinerary } from '../hotel-itinerary.model';

/** Tells the outside services of a stay that has been bought. */
@Injectable({ providedIn: 'root' })
export class StayPurchaseReportsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);

  report(stay: HotelItinerary): void {
    this.reportToNetwork(stay);
    this.reportToAnalytics(stay);
  }

  /**
   * Guests are summed over the rooms: two rooms with 2 and 1 adults give num_adults 3. Without
   * room confirmations the sums are 0.
   */
  private readonly reportToNetwork = reports((stay: HotelItinerary) => {
    const { hotel_id = '', room_confirmations: rooms = [] } = stay;
    void this.fbAnalyticsService.logHotelPurchaseEvent({
      hotel_id: hotelKey(stay),
      checkin_date: stay.start_date,
      checkout_date: stay.end_date,
      length_of_stay: stay.nights,
      city: stay.hotel_city,
      region: stay.hotel_state,
      country: stay.hotel_country,
      num_children: rooms.reduce((sum, { children }) => sum + children, 0),
      num_adults: rooms.reduce((sum, { adults }) => sum + adults, 0),
      num_infants: 0,
      currency: stay.booking_currency,
      revenue: stay.total,
    });
    void this.fbAnalyticsService.logScreenViewedEvent(
      'Hotel Confirmation',
      undefined,
      orvoPropertyId(hotel_id),
    );
  });

  /**
   * Builds the purchase and its single item once, then gives them to two services in different
   * shapes.
   */
  private readonly reportToAnalytics = reports((stay: HotelItinerary) => {
    const { hotel_id = '', nights = 0, room_confirmations: rooms = [] } = stay;
    // The default turns a missing amount into 0 before it is formatted.
    const amount = (value = 0) => this.analyticsService.formatValueForPurchase(value);
    const purchase = {
      line_of_business: 'Hotels',
      transaction_id: stripPropertyId(stay.itinerary_id),
      // In dollars, whatever the currency.
      value: amount(stay.total_usd),
      tax: amount(stay.taxes_and_fees),
      currency: stay.booking_currency,
      payment_type: stay.cc_type,
      coupon: stay.promotion_name,
    };
    // The quantity counts room nights: 3 nights in 2 rooms give 6, and a stay without rooms gives
    // 0. The price is the first nightly rate, even where later nights cost something else.
    const item = {
      item_id: hotelKey(stay),
      item_name: stay.hotel_name,
      coupon: stay.promotion_name,
      index: 0,
      item_category: 'Hotel',
      item_list_id: hotel_id,
      item_list_name: 'Hotel Search Results',
      item_variant: supplierName(hotel_id),
      price: amount(stay.nightly_rates?.[0]),
      quantity: nights * rooms.length,
    };
    // Analytics wants the item in a list. The call below gets one flat object instead, where both
    // parts carry the same coupon, so the overlap loses nothing.
    void this.analyticsService.logPurchase({ ...purchase, items: [item] });
    void this.smartlookHelper.customEvent('Hotels - Purchase', { ...purchase, ...item });
  });
}

/**
 * Both reporters use this key, so the hotel has the same id in each. The hotel's own number wins;
 * otherwise the key is derived from hotel_id.
 */
const hotelKey = ({ orvo, hotel_id = '' }: HotelItinerary) => orvo ?? orvoPropertyId(hotel_id);

/*
 * Turns a booked stay into a new search at the same hotel. open() reports the tap first, then
 * works out the remaining days and the guests of each room, and hands all of it to the details
 * page as route parameters.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { dayFromToday, StayDays } from '@app/core/dates/day';
import { knownParams } from '@app/core/pages/known-params';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { stripPropertyId, supplierName } from '@app/hotels/card/property-id';
import { HotelItinerary, HotelRoomConfirmation } from './hotel-itinerary.model';

/**
 * The ages of the children follow the number of adults: 2 adults with children of 5 and 9 give
 * '2,5,9'. Without ages only the adults are left.
 */
const guestsOf = ({ adults, child_ages = [] }: HotelRoomConfirmation) => [adults, ...child_ages].join();

/** What is left of the days of a stay, until tomorrow at least. */
export function daysToCome({ start_date = '', end_date = '' }: HotelItinerary): StayDays {
  // The days are compared as text, which works as long as year, month and day are padded and in
  // this order. If today is the 10th, a stay from the 8th to the 12th becomes 10th to 12th, and
  // one that is over becomes 10th to 11th. A missing day falls back in the same way.
  const [today, tomorrow] = [dayFromToday(), dayFromToday(1)];
  return {
    checkinIso: start_date > today ? start_date : today,
    checkoutIso: end_date > tomorrow ? end_date : tomorrow,
  };
}

/** Leads from a booked stay to the rooms of the same hotel, for the same guests. */
@Injectable({ providedIn: 'root' })
export class BookAgainService {
  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly currency = inject(Store).selectSignal(selectMemberCurrency);

  open(stay: HotelItinerary): void {
    this.report(stay);
    const { room_confirmations: rooms = [] } = stay;
    const { checkinIso: checkin, checkoutIso: checkout } = daysToCome(stay);
    // An object after the path becomes matrix parameters of that segment. Rooms are separated by a
    // bar, so a room for '2,5' and one for '1' make '2,5|1'.
    void this.router.navigate([
      '/hotels/details',
      knownParams({
        allowRepeatBooking: true,
        checkin,
        checkout,
        currency: this.currency() ?? 'USD',
        destination: stay.hotel_city,
        'guests[]': rooms.map(guestsOf).join('|'),
        hotel_service_id: `000${stay.orvo}`,
        hotelName: stay.hotel_name,
        id: stay.hotel_id,
        orvoId: stay.orvo,
        rooms: rooms.length,
        star_rating: stay.hotel_content?.star_rating,
      }),
    ]);
  }

  private readonly report = reports((stay: HotelItinerary) => {
    // The price is the rate of the first night, or 0 when no rates are known, and the quantity
    // counts the nights. The supplier is read from the hotel id and left out without one.
    void this.analyticsService.logEvent('book_again', {
      line_of_business: 'Hotels',
      transaction_id: stripPropertyId(stay.itinerary_id),
      items: [
        {
          item_id: stay.orvo,
          item_name: stay.hotel_name,
          coupon: stay.promotion_name,
          index: 0,
          item_category: 'Hotel',
          item_list_id: stay.hotel_id,
          item_list_name: 'Hotel My Trips',
          item_variant: stay.hotel_id && supplierName(stay.hotel_id),
          price: this.analyticsService.formatValueForPurchase(stay.nightly_rates?.[0] ?? 0),
          quantity: stay.nights,
        },
      ],
    });
  });
}

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, retry } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { stripPropertyId, supplierName } from '@app/hotels/card/property-id';
import { ReservationsService } from '@app/trips/reservations.service';
import { CampaignNightsService } from '../follow-up/campaign-nights.service';
import { getHotelItinerarySuccess } from '../hotel-itinerary.actions';
import { HotelItinerary, HotelRoomConfirmation, isCancelled, shortIdOf } from '../hotel-itinerary.model';
import { HotelCancelParams } from './hotel-cancel.actions';

/**
 * What follows when rooms have been cancelled, or may have been: an answer can get lost, so only the reservation tells.
 * It is asked for apart from the page, which the member may have left.
 */
@Injectable({ providedIn: 'root' })
export class CancelledRoomsService {
  private readonly store = inject(Store);
  private readonly reservationsService = inject(ReservationsService);
  private readonly campaignNights = inject(CampaignNightsService);
  private readonly analyticsService = inject(AnalyticsService);

  readonly followUp = reports(async ({ id, room_confirmation }: HotelCancelParams) => {
    const sessions = endedSessions();
    const stay = await firstValueFrom(
      this.reservationsService.getHotelReservation(shortIdOf(id)).pipe(retry({ count: 10, delay: 5000 })),
    );
    if (endedSessions() !== sessions) return;
    // For the list of stays.
    this.store.dispatch(getHotelItinerarySuccess({ hotelItinerary: stay }));
    const room = stay.room_confirmations?.find(
      ({ confirmation_number }) => confirmation_number === room_confirmation,
    );
    if (!isCancelled(room ?? stay)) return;
    this.reportRefund(stay, room);
    // Until no room is left, a campaign counts the nights.
    if (isCancelled(stay)) await this.campaignNights.withdraw(id);
  });

  /** Of the whole stay without a room. */
  private readonly reportRefund = reports((stay: HotelItinerary, room?: HotelRoomConfirmation) =>
    this.analyticsService.logRefund({
      line_of_business: 'Hotels',
      transaction_id: stripPropertyId(stay.itinerary_id),
      value: room ? '' : stay.total?.toFixed(2),
      tax: stay.taxes_and_fees?.toFixed(2),
      currency: stay.booking_currency,
      coupon: stay.promotion_name,
      items: [
        {
          item_id: stay.orvo,
          item_name: stay.hotel_name,
          coupon: stay.promotion_name,
          index: 0,
          item_category: 'Hotel',
          item_category_2: stay.hotel_content?.star_rating ?? '',
          item_category_3: '',
          item_list_id: stay.hotel_id,
          item_list_name: 'Hotel My Trips',
          item_variant: supplierName(stay.hotel_id ?? ''),
          price: (room ?? stay.room_confirmations?.[0])?.nightly_rate?.toFixed(2),
          quantity: stay.nights,
        },
      ],
    }),
  );
}

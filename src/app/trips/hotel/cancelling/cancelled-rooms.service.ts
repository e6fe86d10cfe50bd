/*
 * Turns a cancellation into a refund report and, once the whole stay is gone, withdraws its
 * campaign nights. followUp waits for the page's copy of the reservation, loads one itself if
 * there is none, and acts only if that copy shows the room or the stay as cancelled. The order
 * matters: the sessions are compared after each wait, before anything is reported.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, retry } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { clearPropertyId, stripPropertyId, supplierName } from '@app/hotels/card/property-id';
import { ReservationsService } from '@app/trips/reservations.service';
import { CampaignNightsService } from '../follow-up/campaign-nights.service';
import { HotelItinerary, HotelRoomConfirmation, isCancelled } from '../hotel-itinerary.model';

/**
 * What follows when rooms have been cancelled, or may have been: an answer can get lost, so only the reservation tells.
 */
@Injectable({ providedIn: 'root' })
export class CancelledRoomsService {
  private readonly reservationsService = inject(ReservationsService);
  private readonly campaignNights = inject(CampaignNightsService);
  private readonly analyticsService = inject(AnalyticsService);

  /** `latest` is what the page gets of the reservation. Where it gets nothing, this goes on asking. */
  readonly followUp = reports(
    async (
      shortId: string,
      latest: Promise<HotelItinerary | undefined>,
      cancelled?: HotelRoomConfirmation,
    ) => {
      // The count is taken before the first wait; a different one later means that a session has
      // ended meanwhile, and then nothing is sent.
      const sessions = endedSessions();
      const shown = await latest;
      if (endedSessions() !== sessions) return;
      const stay = shown ?? (await this.load(shortId));
      if (endedSessions() !== sessions) return;
      // Without `cancelled` this looks for an undefined number, so `room` stays empty where all
      // rooms have numbers, and the stay itself is judged below.
      const room = stay.room_confirmations?.find(
        ({ confirmation_number }) => confirmation_number === cancelled?.confirmation_number,
      );
      if (!isCancelled(room ?? stay)) return;
      // With one of two rooms gone, the refund is reported here, but the stay isn't cancelled yet
      // and its nights stay counted.
      this.reportRefund(stay, room);
      // Until no room is left, a campaign counts the nights.
      if (isCancelled(stay)) await this.campaignNights.withdraw(clearPropertyId(stay.itinerary_id));
    },
  );

  /**
   * Asks up to eleven times, five seconds after each failure, so some 50 seconds of waiting pass
   * before the last error is thrown.
   */
  private load(shortId: string): Promise<HotelItinerary> {
    const stay$ = this.reservationsService.getHotelReservation(shortId);
    return firstValueFrom(stay$.pipe(retry({ count: 10, delay: 5000 })));
  }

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

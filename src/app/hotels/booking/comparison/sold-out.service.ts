/*
 * Handles a room that can no longer be booked: it notes the room as gone, asks for the hotel's
 * current rooms and picks the first that may replace it. The member's answer in the dialogue then
 * either swaps the booked room or leads out of the checkout. A count and a set of room ids last as
 * long as the service, so each further call offers less than the one before.
 */
import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isRefusal } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { HotelRoomsService } from '@app/hotels/details/rooms/hotel-rooms.service';
import { currencyOf } from '@app/hotels/results/hotel-results.model';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { BookedRoomService, RoomOffer } from '../booked-room.service';
import { CheckoutExitService } from '../checkout-exit.service';
import { CheckoutPricesService } from '../checkout-prices.service';
import { HotelCheckoutAnalyticsService } from '../hotel-checkout-analytics.service';

/** At most two rooms are offered in place of one that is gone. */
const MOST_REPLACEMENTS = 2;

/**
 * The dialogue is loaded on demand. The constructor hands over the same function to have it
 * fetched ahead.
 */
const loadRoomSoldout = () =>
  import('./checkout-room-soldout.component').then((m) => m.CheckoutRoomSoldoutComponent);

/** Offers another room of the hotel for one that is gone, or else other hotels. */
@Injectable()
export class SoldOutService {
  private readonly outcomes = inject(OutcomeService);
  private readonly roomsService = inject(HotelRoomsService);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly analytics = inject(HotelCheckoutAnalyticsService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly exit = inject(CheckoutExitService);
  private readonly checkout = inject(CheckoutService);

  /**
   * Counts calls, not answered dialogues: a call whose request for rooms fails uses up one of the
   * offers too.
   */
  private soldOutCounter = 0;
  /**
   * Keeps a room from being offered again when the hotel still lists it. Null gets in where
   * neither the room nor the query gives an id.
   */
  private readonly soldoutRooms = new Set<string | null>();

  constructor() {
    inject(BackgroundService).fetchAhead(loadRoomSoldout);
  }

  async handleSoldOut(): Promise<void> {
    this.soldOutCounter++;
    const room = this.bookedRoom.room();
    const params = this.bookedRoom.query();
    // The one that was asked for may never have come.
    this.soldoutRooms.add(room?.room_id ?? params.get('rid'));
    // The request starts here, before the hotel is looked up, so that both run side by side.
    const rooms = this.outcomes.ofCall(() => this.roomsService.getRooms(params));
    const [end, hotel] = await this.checkout.waitFor(Promise.all([rooms, this.bookedRoom.findHotel()]));
    // Whoever has left the checkout meanwhile must get no dialogue and must not be moved to
    // another page.
    if (!end || this.checkout.isLeft()) return;
    const reason = this.translate.instant(_('hotel_checkout.sold_out.room_sold_out'));
    if (end.answer) {
      // The first two calls may offer a room; the third has a count of 3 and offers none, even if
      // rooms are left. A room without a total, or with a total of 0, is passed over.
      const isOffered = this.soldOutCounter <= MOST_REPLACEMENTS;
      const next = end.answer.rooms?.find(({ room_id, total }) => total && !this.soldoutRooms.has(room_id));
      const replacement =
        isOffered && next ? { room: next, currency: currencyOf(end.answer.meta) } : undefined;
      // An answer without a suitable room still opens the notice, then with no replacement. If the
      // request failed instead, a checkout that has its room stays open behind an alert. Without a
      // room, a refusal opens the notice and any other failure leads to the hotel.
      await this.openRoomSoldoutModal(hotel, replacement);
    } else if (room) await this.alertHelper.tellFailure(reason);
    else if (isRefusal(end.failure)) await this.openRoomSoldoutModal(hotel);
    else this.exit.toHotel(reason);
  }

  /**
   * The old rate is priced before the swap, while the checkout still has the room that is gone.
   * The new one goes through the same prices service, so insurance and credits count in both.
   */
  private async openRoomSoldoutModal(hotel?: HotelDetails, replacement?: RoomOffer): Promise<void> {
    const end = await this.dialogues.open(loadRoomSoldout(), {
      heading: _('hotel_checkout.sold_out.title'),
      inputs: {
        hotel,
        stay: this.bookedRoom.params,
        oldRate: this.prices.priced(),
        newRate: replacement && this.prices.withSums(replacement),
      },
    });
    // Accepting matters only with a replacement. Closing without a result keeps the member here as
    // long as the checkout has a room; without one there is nothing to stay for.
    if (end?.accept && replacement) {
      this.bookedRoom.replace(replacement);
      this.analytics.sendSmartlookEvent();
    } else if (end || !this.bookedRoom.room()) {
      if (!replacement || this.bookedRoom.params['isAbandonHotel'] === 'true') this.exit.toResults();
      else this.exit.toHotel();
    }
  }
}

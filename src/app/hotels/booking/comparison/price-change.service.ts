import { computed, effect, inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import { ApiError } from '@app/core/http/failed-response';
import { OutcomeService } from '@app/core/store/outcome.service';
import { Room } from '@app/hotels/details/rooms/room.model';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { BookedRoomService } from '../booked-room.service';
import { bookingSums, PricedRoom } from '../booking-sums';
import { CheckoutExitService } from '../checkout-exit.service';
import { CheckoutPricesService } from '../checkout-prices.service';
import { HotelBookingService } from '../hotel-booking.service';
import type { CheckoutPriceChangeComponent } from './checkout-price-change.component';
import { atRate } from './new-rate';

/** Refuses a booking: the room has another rate by now, which is held for the member. */
interface PriceChange extends ApiError {
  price_changed?: boolean;
  rest_booking_token?: string;
  pre_reservation_id?: string;
  room_reservation_info?: { room?: Room };
}

const loadPriceChange = () =>
  import('./checkout-price-change.component').then((m) => m.CheckoutPriceChangeComponent);

/** Asks the member whether to go on at a new price. Who does not want it looks for another room of the hotel. */
@Injectable()
export class PriceChangeService {
  private readonly outcomes = inject(OutcomeService);
  private readonly bookingService = inject(HotelBookingService);
  private readonly dialogues = inject(DialogueService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly exit = inject(CheckoutExitService);
  private readonly checkout = inject(CheckoutService);
  /** What the member wanted to book at a price that is gone, while nobody knows the new one. */
  private outdated?: PricedRoom;
  private readonly heldRate = computed(() => this.bookedRoom.offer()?.preReservationId);

  constructor() {
    inject(BackgroundService).fetchAhead(loadPriceChange);
    effect((onCleanup) => {
      const pre_reservation_id = this.heldRate();
      // The member takes another one, or leaves. A booking at this one may be on its way.
      onCleanup(() => void this.checkout.idle.then(() => this.release({ pre_reservation_id })));
    });
  }

  /** The room costs something else than where the member has found it. */
  async handleRoomSelectPriceChange(room: Room): Promise<void> {
    const { outdated } = this;
    this.outdated = undefined;
    const currency = this.bookedRoom.currency();
    const atPrice = (room: Room) => ({ room, sums: bookingSums(room, currency) });
    if (outdated) {
      const newRate = this.prices.withSums({ room, currency });
      await this.openPriceChangeModal({ oldRate: outdated, newRate, isBooking: false });
    } else if (room.rate_before_change) {
      const oldRate = atPrice(atRate(room, room.rate_before_change));
      await this.openPriceChangeModal({ oldRate, newRate: atPrice(room), isBooking: false });
    }
  }

  /** The room costs something else than the member has seen. Gives the new price if the member books at it. */
  async handleBookingPriceChange(change: PriceChange, seen: PricedRoom): Promise<PricedRoom | undefined> {
    const { pre_reservation_id: preReservationId, rest_booking_token, room_reservation_info } = change;
    const rate = room_reservation_info?.room;
    if (!rate?.total) {
      this.release(change);
      this.outdated = seen;
      this.bookedRoom.loadAnew();
      return undefined;
    }
    const { currency } = seen.sums;
    const room = atRate(seen.room, { ...rate, rest_booking_token });
    const newRate = this.prices.withSums({ room, currency });
    if (await this.openPriceChangeModal({ oldRate: seen, newRate })) {
      this.bookedRoom.offer.set({ room, currency, resuming: true, preReservationId });
      return newRate;
    }
    this.release(change);
    return undefined;
  }

  /** Nobody wants the new rate. */
  release({ pre_reservation_id }: PriceChange): void {
    if (!pre_reservation_id) return;
    void this.outcomes.ofCall(() => this.bookingService.denyPreReservation(pre_reservation_id));
  }

  private async openPriceChangeModal(inputs: InputsOf<CheckoutPriceChangeComponent>): Promise<boolean> {
    // Nobody should book before it opens.
    const hotel = await this.checkout.waitFor(this.bookedRoom.findHotel());
    if (this.checkout.isLeft()) return false;
    const end = await this.dialogues.open(loadPriceChange(), {
      heading: _('hotel_checkout.price_change.title'),
      inputs: { hotel, stay: this.bookedRoom.params, ...inputs },
    });
    if (end?.accept === false) this.exit.toHotel();
    return !!end?.accept;
  }
}

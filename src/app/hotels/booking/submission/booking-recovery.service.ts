import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ApiError, FailedResponse, isRefusal, reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import * as CreditsActions from '@app/hotels/credits/credits.actions';
import * as HotelRoomsActions from '@app/hotels/details/rooms/hotel-rooms.actions';
import { Room } from '@app/hotels/details/rooms/room.model';
import { BookedRoomService } from '../booked-room.service';
import { bookingSums } from '../booking-sums';
import { CheckoutPricesService } from '../checkout-prices.service';
import { HotelCheckoutAnalyticsService } from '../hotel-checkout-analytics.service';
import * as HotelCheckoutActions from '../hotel-checkout.actions';
import { atRate } from '../new-rate';
import { CheckoutPaymentService } from '../payment/checkout-payment.service';
import { CheckoutExitService } from './checkout-exit.service';

/** At most two rooms are offered in place of one that is gone. */
const MOST_REPLACEMENTS = 2;

/** What follows when a room, or a booking, has been refused. */
@Injectable()
export class BookingRecoveryService {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly analytics = inject(HotelCheckoutAnalyticsService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly payment = inject(CheckoutPaymentService);
  private readonly exit = inject(CheckoutExitService);

  private soldOutCounter = 0;
  private readonly soldoutRooms = new Set<string | undefined>();

  /** Tells whether the member goes on with the booking at once. */
  async recover(failed: FailedResponse): Promise<boolean> {
    const error: ApiError | null = failed.error;
    if (!isRefusal(failed)) {
      // It may have been made all the same. The check before the next one finds it.
      this.store.dispatch(CreditsActions.getCredits());
      await this.tell(reasonOf(error) ?? this.translate.instant('network_outcome_unknown'));
      return false;
    }
    this.analytics.logPurchaseError(error);
    if (error?.['price_changed']) return this.handleBookingPriceChange(error);

    switch (error?.error_code) {
      case 'INVALID_CC_TOKEN':
        await this.replaceCard(reasonOf(error));
        break;
      case 'SYSTEM_ERROR':
        await this.tell(this.translate.instant(_('hotel_checkout.internal_error_message')));
        break;
      case 'INVALID_RESTBOOKINGTOKEN':
        await this.showInactivity();
        break;
      case 'NO_RATES_AVAILABLE':
      case 'RATE_CHANGE':
      case 'ROOM_SOLDOUT':
      case 'SOLD_OUT':
      case 'SoldOut':
        this.analytics.logBookingError('Room Unavailable Error');
        await this.handleSoldOut();
        break;
      default:
        this.analytics.logBookingError(reasonOf(error) ?? this.translate.instant('generic_error'));
        await this.tell(reasonOf(error));
    }
    return false;
  }

  /** The room could not be loaded. */
  async recoverRoom(failed: FailedResponse): Promise<void> {
    if (this.bookedRoom.params.checkin < dayFromToday()) this.exit.toHotel();
    else if (failed.error?.error_code === 'SoldOut') await this.handleSoldOut();
    else this.exit.toHotel(reasonOf(failed.error) ?? '');
  }

  /** The room costs something else than where the member has found it. */
  async handleRoomSelectPriceChange(room: Room): Promise<void> {
    if (!room.rate_before_change) return;
    const currency = this.bookedRoom.currency();
    const before = atRate(room, room.rate_before_change);
    const accept = await this.openPriceChangeModal({
      oldRate: { room: before, sums: bookingSums(before, currency) },
      newRate: { room, sums: bookingSums(room, currency) },
      isBooking: false,
    });
    if (accept === false) this.leave();
  }

  private async handleBookingPriceChange(error: ApiError): Promise<boolean> {
    const { room_reservation_info, rest_booking_token, pre_reservation_id } = error as PriceChange;
    const offer = this.bookedRoom.offerAt(
      room_reservation_info?.room,
      rest_booking_token,
      pre_reservation_id,
    );
    const accept = await this.openPriceChangeModal({
      oldRate: this.prices.priced(),
      newRate: this.prices.withSums(offer.room),
      isBooking: true,
    });
    if (accept) this.bookedRoom.accept(offer);
    if (accept === false) {
      if (pre_reservation_id) {
        const held = { preReservationId: pre_reservation_id };
        this.store.dispatch(HotelCheckoutActions.denyPreReservation(held));
      }
      this.leave();
    }
    return !!accept;
  }

  private async openPriceChangeModal(inputs: object): Promise<boolean | undefined> {
    const end = await this.dialogues.open(
      import('../comparison/checkout-price-change.component').then((m) => m.CheckoutPriceChangeComponent),
      {
        heading: _('hotel_checkout.price_change.title'),
        inputs: { hotel: this.bookedRoom.hotel(), stay: this.bookedRoom.params, ...inputs },
      },
    );
    return end?.accept;
  }

  private async handleSoldOut(): Promise<void> {
    this.soldOutCounter++;
    const room = this.bookedRoom.room();
    this.soldoutRooms.add(room?.room_id ?? this.bookedRoom.params['roomId']);
    const end = await this.outcomes.of(
      HotelRoomsActions.getRooms({ params: this.bookedRoom.query() }),
      HotelRoomsActions.getRoomsSuccess,
      HotelRoomsActions.getRoomsFailure,
    );
    if (!end) return;
    if (end.type === HotelRoomsActions.getRoomsFailure.type) {
      if (room) return this.tell(reasonOf(end.error.error));
      if (!isRefusal(end.error)) return this.exit.toHotel();
    }
    const rooms = end.type === HotelRoomsActions.getRoomsSuccess.type ? end.rooms : [];
    const replacement =
      this.soldOutCounter <= MOST_REPLACEMENTS
        ? rooms.find(({ room_id }) => !this.soldoutRooms.has(room_id))
        : undefined;
    await this.openRoomSoldoutModal(replacement);
  }

  private async openRoomSoldoutModal(replacement?: Room): Promise<void> {
    const end = await this.dialogues.open(
      import('../comparison/checkout-room-soldout.component').then((m) => m.CheckoutRoomSoldoutComponent),
      {
        heading: _('hotel_checkout.sold_out.title'),
        inputs: {
          hotel: this.bookedRoom.hotel(),
          stay: this.bookedRoom.params,
          oldRate: this.prices.priced(),
          newRate: replacement && this.prices.withSums(replacement),
        },
      },
    );
    if (end?.accept && replacement) {
      this.bookedRoom.loadRoom(replacement.room_id);
      this.analytics.sendSmartlookEvent();
    } else if (end) {
      this.store.dispatch(HotelCheckoutActions.clearBookHotel());
      if (!replacement || this.bookedRoom.params['isAbandonHotel'] === 'true') this.exit.toResults();
      else this.exit.toHotel();
    }
  }

  private async replaceCard(reason?: string): Promise<void> {
    const { cardNumber: token, isWorldpayToken } = this.payment.information();
    this.payment.clearCard();
    if (isWorldpayToken) {
      await this.outcomes.of(
        PaymentMethodsActions.removePaymentMethod({ params: { token } }),
        PaymentMethodsActions.removePaymentMethodSuccess,
        PaymentMethodsActions.removePaymentMethodFailure,
      );
    }
    const choice = this.payment.openPaymentModal();
    await this.tell(reason);
    await choice;
  }

  private async showInactivity(): Promise<void> {
    const isRead = await this.dialogues.open(
      import('./inactivity-modal.component').then((m) => m.InactivityModalComponent),
      {
        heading: _('inactivity_modal.title'),
        backdropDismiss: false,
        inputs: { hotelName: this.bookedRoom.hotel()?.name },
      },
    );
    // A link or a logout leads elsewhere.
    if (isRead) this.exit.toHotel();
  }

  private leave(): void {
    this.store.dispatch(HotelCheckoutActions.clearBookHotel());
    this.exit.toHotel();
  }

  private async tell(reason?: string): Promise<void> {
    await this.alertHelper.tellFailure(reason, { buttons: [this.translate.instant('okay')] });
  }
}

/** The rate has changed since the room was loaded. */
interface PriceChange {
  rest_booking_token?: string;
  pre_reservation_id?: string;
  room_reservation_info?: { room?: Room };
}

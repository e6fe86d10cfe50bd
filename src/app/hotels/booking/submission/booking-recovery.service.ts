import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { firstValueFrom, fromEvent } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import { ApiError, FailedResponse, isRefusal, reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import * as HotelRoomsActions from '@app/hotels/details/rooms/hotel-rooms.actions';
import { Room } from '@app/hotels/details/rooms/room.model';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { BookedRoomService } from '../booked-room.service';
import { bookingSums } from '../booking-sums';
import { CheckoutPricesService } from '../checkout-prices.service';
import type { CheckoutPriceChangeComponent } from '../comparison/checkout-price-change.component';
import { HotelCheckoutAnalyticsService } from '../hotel-checkout-analytics.service';
import * as HotelCheckoutActions from '../hotel-checkout.actions';
import { atRate } from '../new-rate';
import { CheckoutPaymentService } from '../payment/checkout-payment.service';
import { CheckoutExitService } from './checkout-exit.service';
import { CheckoutWaitingService } from './checkout-waiting.service';

/** The rate has changed since the room was loaded. */
interface PriceChange extends ApiError {
  price_changed?: boolean;
  rest_booking_token?: string;
  pre_reservation_id?: string;
  room_reservation_info?: { room?: Room };
}

/** At most two rooms are offered in place of one that is gone. */
const MOST_REPLACEMENTS = 2;
const soldOut = ['NO_RATES_AVAILABLE', 'RATE_CHANGE', 'ROOM_SOLDOUT', 'SOLD_OUT', 'SoldOut'];

/** What dialogues of the checkout say, in a line for any other page. */
const texts: Record<string, string> = {
  ...Object.fromEntries(soldOut.map((code) => [code, _('hotel_checkout.sold_out.room_sold_out')])),
  INVALID_RESTBOOKINGTOKEN: _('inactivity_modal.body_line_1'),
  SYSTEM_ERROR: _('hotel_checkout.internal_error_message'),
};

const loadPriceChange = () =>
  import('../comparison/checkout-price-change.component').then((m) => m.CheckoutPriceChangeComponent);
const loadRoomSoldout = () =>
  import('../comparison/checkout-room-soldout.component').then((m) => m.CheckoutRoomSoldoutComponent);
const loadInactivity = () => import('./inactivity-modal.component').then((m) => m.InactivityModalComponent);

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
  private readonly waiting = inject(CheckoutWaitingService);

  private soldOutCounter = 0;
  private readonly soldoutRooms = new Set<string | null>();

  constructor() {
    // When they are needed there may be no network.
    inject(BackgroundService).fetchAhead(loadPriceChange, loadRoomSoldout, loadInactivity);
  }

  /** Tells whether the member goes on with the booking at once. `payment` is what it was to be paid with. */
  async recover(failed: FailedResponse, payment: PaymentInformation): Promise<boolean> {
    const error: PriceChange | null = failed.error;
    if (this.exit.isLeft()) await this.recoverElsewhere(error);
    else if (error?.price_changed) return this.handleBookingPriceChange(error);
    else if (soldOut.includes(error?.error_code ?? '')) {
      this.analytics.logBookingError('Room Unavailable Error');
      await this.handleSoldOut();
    } else if (error?.error_code === 'INVALID_CC_TOKEN' && payment.cardNumber)
      await this.replaceCard(payment, reasonOf(error));
    else if (error?.error_code === 'INVALID_RESTBOOKINGTOKEN') await this.showInactivity();
    else if (error?.error_code === 'SYSTEM_ERROR') await this.tell(this.reasonFor(error));
    else {
      this.analytics.logBookingError(reasonOf(error) ?? this.translate.instant('generic_error'));
      await this.tell(reasonOf(error));
    }
    return false;
  }

  /** The booking may have been made all the same: the check before the next one finds it. */
  async recoverUnknown({ error }: FailedResponse): Promise<false> {
    this.prices.loadCredits();
    await this.tell(error?.internet_error ?? this.translate.instant('network_outcome_unknown'));
    return false;
  }

  /** The room could not be loaded. */
  async recoverRoom(failed: FailedResponse): Promise<void> {
    // Who comes back without a network goes on with the room that they had.
    if (this.bookedRoom.isReloading() && !isRefusal(failed)) return;
    const { error } = failed;
    if (this.bookedRoom.params.checkin < dayFromToday()) this.exit.toHotel();
    else if (error?.error_code === 'SoldOut') await this.handleSoldOut();
    else this.exit.toHotel(reasonOf(error) ?? this.translate.instant('generic_error'));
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

  private async handleBookingPriceChange(error: PriceChange): Promise<boolean> {
    const { room_reservation_info, rest_booking_token, pre_reservation_id } = error;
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
    else this.release(error);
    if (accept === false) this.leave();
    return !!accept;
  }

  private async openPriceChangeModal(
    inputs: InputsOf<CheckoutPriceChangeComponent>,
  ): Promise<boolean | undefined> {
    // Nobody should book before it opens.
    const hotel = await this.waiting.for(this.bookedRoom.findHotel());
    if (this.exit.isLeft()) return undefined;
    const end = await this.dialogues.open(loadPriceChange(), {
      heading: _('hotel_checkout.price_change.title'),
      inputs: { hotel, stay: this.bookedRoom.params, ...inputs },
    });
    return end?.accept;
  }

  private async handleSoldOut(): Promise<void> {
    this.soldOutCounter++;
    const room = this.bookedRoom.room();
    const params = this.bookedRoom.query();
    // The one that was asked for may never have come.
    this.soldoutRooms.add(room?.room_id ?? null).add(params.get('rid'));
    const rooms = this.outcomes.of(
      HotelRoomsActions.getRooms({ params }),
      HotelRoomsActions.getRoomsSuccess,
      HotelRoomsActions.getRoomsFailure,
    );
    const [end, hotel] = await this.waiting.for(Promise.all([rooms, this.bookedRoom.findHotel()]));
    if (!end || this.exit.isLeft()) return;
    if (end.type === HotelRoomsActions.getRoomsSuccess.type) {
      const isOffered = this.soldOutCounter <= MOST_REPLACEMENTS;
      const replacement = end.rooms?.find(({ room_id }) => !this.soldoutRooms.has(room_id));
      await this.openRoomSoldoutModal(hotel, isOffered ? replacement : undefined);
    } else if (room) await this.tell(reasonOf(end.error.error));
    else if (isRefusal(end.error)) await this.openRoomSoldoutModal(hotel);
    else this.exit.toHotel(reasonOf(end.error.error));
  }

  private async openRoomSoldoutModal(hotel?: HotelDetails, replacement?: Room): Promise<void> {
    const end = await this.dialogues.open(loadRoomSoldout(), {
      heading: _('hotel_checkout.sold_out.title'),
      inputs: {
        hotel,
        stay: this.bookedRoom.params,
        oldRate: this.prices.priced(),
        newRate: replacement && this.prices.withSums(replacement),
      },
    });
    if (end?.accept && replacement) {
      this.bookedRoom.replace(replacement);
      this.analytics.sendSmartlookEvent();
    } else if (end || !this.bookedRoom.room()) {
      this.store.dispatch(HotelCheckoutActions.clearBookHotel());
      if (!replacement || this.bookedRoom.params['isAbandonHotel'] === 'true') this.exit.toResults();
      else this.exit.toHotel();
    }
  }

  private async replaceCard(
    { cardNumber: token, isWorldpayToken }: PaymentInformation,
    reason?: string,
  ): Promise<void> {
    this.payment.clearCard();
    // A typed one is stored nowhere.
    if (isWorldpayToken)
      this.store.dispatch(PaymentMethodsActions.removePaymentMethod({ params: { token } }));
    const choice = this.payment.openPaymentModal();
    // The alert belongs above it.
    await Promise.race([choice, firstValueFrom(fromEvent(document, 'ionModalDidPresent'))]);
    await this.tell(reason);
    await choice;
  }

  private async showInactivity(): Promise<void> {
    await this.dialogues.open(loadInactivity(), {
      heading: _('inactivity_modal.title'),
      backdropDismiss: false,
      inputs: { hotelName: this.bookedRoom.hotel()?.name },
    });
    this.exit.toHotel();
  }

  /** Whoever has left while the booking ran is told on the page that shows, and decides nothing any more. */
  private async recoverElsewhere(error: PriceChange | null): Promise<void> {
    if (error) this.release(error);
    await this.tell(this.reasonFor(error));
  }

  private reasonFor(error: PriceChange | null): string | undefined {
    const { price_changed, error_code = '' } = error ?? {};
    const text = price_changed ? _('hotel_checkout.price_change.description') : texts[error_code];
    return text ? this.translate.instant(text) : reasonOf(error);
  }

  /** Nobody wants the new rate that is held. */
  private release({ pre_reservation_id: preReservationId }: PriceChange): void {
    if (preReservationId) this.store.dispatch(HotelCheckoutActions.denyPreReservation({ preReservationId }));
  }

  private leave(): void {
    this.store.dispatch(HotelCheckoutActions.clearBookHotel());
    this.exit.toHotel();
  }

  /** Elsewhere nobody would know what has failed without the name of the hotel. */
  async tell(reason?: string): Promise<void> {
    const header = this.exit.isLeft() && this.bookedRoom.hotel()?.name;
    const buttons = [this.translate.instant('okay')];
    await this.alertHelper.tellFailure(reason, { buttons, ...(header && { header }) });
  }
}

import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { FailedResponse, isRefusal, reasonOf } from '@app/core/http/failed-response';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { BookedRoomService } from '../booked-room.service';
import { CheckoutExitService } from '../checkout-exit.service';
import { CheckoutPricesService } from '../checkout-prices.service';
import { PriceChangeService } from '../comparison/price-change.service';
import { SoldOutService } from '../comparison/sold-out.service';
import { HotelCheckoutAnalyticsService } from '../hotel-checkout-analytics.service';

const soldOutCodes = ['NO_RATES_AVAILABLE', 'RATE_CHANGE', 'ROOM_SOLDOUT', 'SOLD_OUT', 'SoldOut'];

/** What dialogues of the checkout say, in a line for any other page. */
const texts: Record<string, string> = {
  ...Object.fromEntries(soldOutCodes.map((code) => [code, _('hotel_checkout.sold_out.room_sold_out')])),
  INVALID_RESTBOOKINGTOKEN: _('inactivity_modal.body_line_1'),
  SYSTEM_ERROR: _('hotel_checkout.internal_error_message'),
};

const loadInactivity = () => import('./inactivity-modal.component').then((m) => m.InactivityModalComponent);

/** What follows when a room could not be loaded, or not be booked. */
@Injectable()
export class BookingRecoveryService {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly analytics = inject(HotelCheckoutAnalyticsService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly card = inject(CheckoutCard);
  private readonly priceChange = inject(PriceChangeService);
  private readonly soldOut = inject(SoldOutService);
  private readonly exit = inject(CheckoutExitService);
  private readonly checkout = inject(CheckoutService);

  constructor() {
    inject(BackgroundService).fetchAhead(loadInactivity);
  }

  /** The room could not be loaded. */
  async recoverRoom(failed: FailedResponse): Promise<void> {
    // Without a network the member goes on with the room as it was known before.
    if (this.bookedRoom.room() && !isRefusal(failed)) return;
    const { error } = failed;
    const { checkin } = this.bookedRoom.params;
    if (checkin && checkin < dayFromToday()) this.exit.toHotel();
    else if (error?.error_code === 'SoldOut') await this.soldOut.handleSoldOut();
    // What was typed stays. The reservation may still go through.
    else if (this.bookedRoom.room()) await this.checkout.tellFailure(reasonOf(error));
    else this.exit.toHotel(reasonOf(error) ?? this.translate.instant('generic_error'));
  }

  /** The member can mend it and slide again, or looks for another room. `payment` is what was to pay for this one. */
  async recover({ error }: FailedResponse, payment: PaymentInformation): Promise<void> {
    const code = error?.error_code;
    if (soldOutCodes.includes(code)) {
      this.analytics.logBookingError('Room Unavailable Error');
      await this.soldOut.handleSoldOut();
    } else if (code === 'INVALID_CC_TOKEN' && payment.cardNumber) {
      await this.card.replace(payment);
      await this.checkout.tellFailure(reasonOf(error));
    } else if (code === 'INVALID_RESTBOOKINGTOKEN') await this.showInactivity();
    else if (code === 'SYSTEM_ERROR') await this.checkout.tellFailure(this.translate.instant(texts[code]));
    else {
      this.analytics.logBookingError(reasonOf(error) ?? this.translate.instant('generic_error'));
      // Perhaps they have been spent elsewhere.
      this.prices.loadCredits();
      await this.checkout.tellFailure(reasonOf(error));
    }
  }

  /** Whoever has left while the booking ran is told on the page that shows, and decides nothing any more. */
  async recoverElsewhere({ error }: FailedResponse): Promise<void> {
    if (error) this.priceChange.release(error);
    const text = error?.price_changed
      ? _('hotel_checkout.price_change.description')
      : texts[error?.error_code];
    await this.checkout.tellFailure(text ? this.translate.instant(text) : reasonOf(error));
  }

  private async showInactivity(): Promise<void> {
    await this.dialogues.open(loadInactivity(), {
      heading: _('inactivity_modal.title'),
      backdropDismiss: false,
      inputs: { hotelName: this.bookedRoom.hotel()?.name },
    });
    this.exit.toHotel();
  }
}

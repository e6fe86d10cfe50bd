import { effect, inject, Injectable } from '@angular/core';
import { FailedResponse } from '@app/core/http/failed-response';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { seenItem } from '@app/hotels/card/hotel-item';
import { BookedRoomService } from './booked-room.service';

const hotels = { line_of_business: 'Hotels' };

/** What the checkout reports to analytics and to session recording. */
@Injectable()
export class HotelCheckoutAnalyticsService {
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private isBeginLogged = false;

  constructor() {
    this.analyticsService.startResponseTime();
    effect(() => this.logCheckoutEvent());
  }

  logResponseTime(): void {
    void this.analyticsService.logResponseTimeEvent('Hotels', 'Hotel Checkout');
  }

  /** Once room and hotel are there. */
  private readonly logCheckoutEvent = reports(() => {
    if (this.isBeginLogged || !this.bookedRoom.room() || !this.bookedRoom.hotel()) return;
    this.isBeginLogged = true;
    const { item, value } = this.pricedItem();
    const params = { ...hotels, currency: this.bookedRoom.currency(), value, coupon: '', items: [item] };
    void this.analyticsService.logBeginCheckout(params);
  });

  /** Whenever the booking can go out, and with each other room, card or way to pay from then on. */
  readonly logAddPaymentInfo = reports((isOverTime: boolean) => {
    if (!this.bookedRoom.room() || !this.bookedRoom.hotel()) return;
    const { item, value } = this.pricedItem();
    void this.analyticsService.logAddPaymentInfo({
      ...hotels,
      currency: this.bookedRoom.currency(),
      value,
      payment_type: isOverTime ? 'Affirm' : 'Credit Card',
      coupon: '',
      items: [item],
    });
  });

  readonly publishSmartLookRevenueEvent = reports(() => {
    const { total } = this.bookedRoom.room()?.source_prices ?? {};
    if (total !== undefined) void this.smartlookHelper.customRevenueEvent('Room Total', String(total));
  });

  /** The rest of the answer may say who pays, and with what. */
  readonly logPurchaseError = reports(({ error }: FailedResponse) => {
    if (!error) return;
    const { error_code, error_description, price_changed } = error;
    const known = { error_code, error_description, price_changed };
    void this.smartlookHelper.customEvent('Hotels - Purchase Error', { error: known });
  });

  readonly logBookingError = reports((error_message: string) => {
    void this.analyticsService.logEvent('booking_error', { content_type: 'Hotels', error_message });
  });

  readonly sendSmartlookEvent = reports(() => {
    const currency = this.bookedRoom.currency();
    const soldOut = { ...hotels, currency, coupon: '', ...this.item() };
    void this.smartlookHelper.customEvent('Hotels - Sold Out', soldOut);
  });

  private pricedItem() {
    const value = this.bookedRoom.room()?.display_rate?.toFixed(2);
    return { value, item: { ...this.item(), price: value } };
  }

  private item() {
    const { hotel_id: id, name, star_rating } = this.bookedRoom.hotel() ?? {};
    const { nights = 0, number_of_rooms = 0 } = this.bookedRoom.room() ?? {};
    const seen = { id, name, star_rating, orvo: this.bookedRoom.params.orvoId };
    return { ...seenItem(seen, 'Hotel Search Results'), index: '', quantity: nights * number_of_rooms };
  }
}

/*
 * Turns the steps of a car checkout into events for analytics, Facebook and session recording. The
 * page calls begin first, which starts the clock that logBeginCheckout reads once the details of
 * the car are there. The later reports follow the choice of a card, a failed booking and a
 * purchase. Those before the purchase build their amounts from the offer, while the purchase takes
 * its total from the answer to the booking. No call is awaited, so reporting never holds up the
 * checkout.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { carItem, whenPaid } from '@app/cars/results/car-item';
import { Amount } from '@app/cars/results/car.model';
import { CarSearch } from '@app/cars/search/car-search.model';
import { withoutMarkup } from '@app/core/i18n/escape-html';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { CarBookingResponse } from './car-book.service';
import { OfferedCar } from './offered-car.model';

const cars = { line_of_business: 'Cars' };
/**
 * Amounts come as text or as numbers; both leave as text with two decimals, so "38.1" becomes
 * "38.10".
 */
const asPrice = (amount: Amount) => Number(amount).toFixed(2);
const placeOf = ({ pick_up_location }: OfferedCar) => pick_up_location.name ?? '';

/** What the checkout of a car reports to analytics and to session recording. */
@Injectable()
export class CarCheckoutAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly currency = inject(Store).selectSignal(selectMemberCurrency);

  begin(carId: string): void {
    // Has to run before the details are requested, or the measured time would leave out part of
    // the wait.
    this.analyticsService.startResponseTime();
    void this.fbAnalyticsService.logScreenViewedEvent('Car Checkout');
    void this.fbAnalyticsService.logInitiatedCheckoutEvent('car', carId);
  }

  readonly logBeginCheckout = reports((car: OfferedCar) => {
    void this.analyticsService.logResponseTimeEvent('Cars', 'Car Checkout');
    void this.smartlookHelper.customRevenueEvent('Car Total', asPrice(car.daily_rate_usd));
    void this.analyticsService.logBeginCheckout(this.checkoutOf(car));
  });

  readonly logAddPaymentInfo = reports((car: OfferedCar) => {
    // The car decides this, not the member: one that needs no card is paid later.
    const payment_type = car.cc_required ? 'Credit Card' : 'Pay Later';
    void this.analyticsService.logAddPaymentInfo({ ...this.checkoutOf(car), payment_type });
  });

  /** The reason may hold markup. */
  readonly logBookingError = reports((reason: string) => {
    // Cleaned once, so that both services get the same plain text.
    const error_message = withoutMarkup(reason);
    void this.smartlookHelper.customEvent('Car booking error', { error: error_message });
    void this.analyticsService.logEvent('booking_error', { content_type: 'Cars', error_message });
  });

  readonly logPurchase = reports((car: OfferedCar, search: CarSearch, booked: CarBookingResponse) => {
    // The answer may lack a total or hold one that is no number. Number then gives NaN, and the
    // purchase below is reported with a value of 0 rather than not at all.
    const total = Number(booked.rate_total);
    const purchase = {
      ...cars,
      transaction_id: booked.api_id,
      value: Number.isNaN(total) ? 0 : asPrice(total),
      tax: 0,
      currency: this.currency(),
      payment_type: whenPaid(car),
      coupon: '',
    };
    const item = {
      item_id: car.id,
      item_name: car.size,
      item_brand: car.vendor.name,
      coupon: '',
      index: 0,
      item_category: 'Car',
      item_list_id: car.code,
      item_list_name: 'Car Search Results',
      item_variant: car.make_model,
      price: this.analyticsService.formatValueForPurchase(Number(car.daily_rate_usd)),
      quantity: car.rental_duration,
    };
    // Analytics takes the car as a list of one item, session recording takes the same fields
    // flattened into one object.
    void this.analyticsService.logPurchase({ ...purchase, items: [item] });
    void this.smartlookHelper.customEvent('Car booking success', { ...purchase, ...item });
    void this.fbAnalyticsService.logCarPurchaseEvent({
      car_id: car.id,
      car_brand: car.vendor.name,
      country: search.country,
      currency: search.currencyCode,
      revenue: asPrice(total),
      car_rental_duration: car.rental_duration,
      car_category: car.make_model,
      car_category_2: whenPaid(car),
      car_category_3: placeOf(car),
      car_code: car.code,
    });
  });

  /**
   * Shared by the start of the checkout and the choice of a card, so both describe the car alike.
   * With a single car in it, the price of the item is also the value of the whole.
   */
  private checkoutOf(car: OfferedCar) {
    const item = carItem(car, placeOf(car));
    return { ...cars, currency: this.currency() || 'USD', value: item.price, items: [item] };
  }
}

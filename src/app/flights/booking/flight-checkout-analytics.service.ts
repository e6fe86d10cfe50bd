/*
 * Reports how a flight checkout goes. Creating the service starts the response timer and logs the
 * screen view; an effect then waits for the booking page and reports an arrival for each new one.
 * The card and booking errors are reported when a caller says so. The checkout and payment events
 * describe the flights through one item that is built from the search.
 */
import { effect, inject, Injectable, untracked } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { BookingPageService } from './booking-page.service';

const flights = { line_of_business: 'Flights', currency: 'USD' };

/** What the checkout reports to analytics, to the social network and to session recording. */
@Injectable()
export class FlightCheckoutAnalyticsService {
  private readonly bookingPage = inject(BookingPageService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);

  constructor() {
    this.analyticsService.startResponseTime();
    void inject(FacebookAnalyticsService).logScreenViewedEvent(`Flight ${this.bookingPage.toolKey} Checkout`);
    // `untracked` keeps any signal that is read while reporting from becoming a dependency, so
    // only a change of `info()` leads to another report.
    effect(() => {
      if (this.bookingPage.info()) untracked(() => this.logArrival());
    });
  }

  /** `total` is the price as the member reads it. */
  readonly logAddPaymentInfo = reports((total: string) => {
    const item = this.item();
    if (!item) return;
    void this.analyticsService.logAddPaymentInfo({
      ...flights,
      value: total,
      payment_type: 'Credit Card',
      items: [{ ...item, price: total }],
    });
  });

  /** `error` is a code of the airline, or what it says instead. */
  readonly logBookingError = reports((error?: unknown) => {
    // Anything but text, such as null after an open end, is logged as an error without a message.
    const error_message = typeof error === 'string' ? error : undefined;
    void this.analyticsService.logEvent('booking_error', { content_type: 'Flights', error_message });
  });

  private readonly logArrival = reports(() => {
    // Comes before the check for an item, so the response time is logged after a reload too.
    void this.analyticsService.logResponseTimeEvent('Flights', 'Flight Checkout');
    const item = this.item();
    if (!item) return;
    const checkout = { ...flights, value: '' };
    void this.analyticsService.logBeginCheckout({ ...checkout, items: [item] });
    void this.smartlookHelper.customEvent('Flight selected', { ...checkout, ...item });
  });

  /** Nothing after a reload: then nobody knows what was searched for. */
  private item() {
    const { id, request, segments } = this.bookingPage.search ?? {};
    if (!request) return undefined;
    // `flat` lets the airlines be a single value or a list: 'nv' and ['nv'] both give 'nv'.
    // `quantity` counts the segments, not the passengers, and is 0 when there are none.
    return {
      item_name: [request.transportingAirlines].flat()[0],
      item_id: id,
      item_list_id: id,
      item_brand: '',
      item_category: `Flight ${this.bookingPage.toolKey}`,
      item_category_2: request.departureAirportCode?.[0],
      item_category_3: request.arrivalAirportCode?.[0],
      item_category_4: request.dates?.[0],
      item_list_name: 'Flight Search Results',
      quantity: Object.keys(segments ?? {}).length,
    };
  }
}

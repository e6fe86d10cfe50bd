/*
 * Turns one reservation into a purchase and sends it to three services. The total comes from all
 * passengers of all flights, while the name, airline and airports are those of the first flight
 * alone. The last two services share one object; the first has its own form.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { FlightItinerary, groupsOf } from '../flight-itinerary.model';

const list = 'Flight Search Results';

/** Tells the outside services of flights that have been bought. */
@Injectable({ providedIn: 'root' })
export class FlightPurchaseReportsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);

  /** `booking` is the tool and the id of the reservation: "ticketing/70003". */
  readonly report = reports((itinerary: FlightItinerary, booking: string) => {
    const [toolKey, itineraryId] = booking.split('/');
    // What follows needs at least one confirmation code with one flight in it, since `first` is
    // read without a check.
    const groups = groupsOf(itinerary);
    const [first] = groups[0];
    const passengers = groups.flat().flatMap((flight) => flight.passengers);
    // A price may be text, or be missing: "62.40" counts as 62.4, and no price, which gives NaN,
    // as 0. A passenger is counted on each flight, so 62.4 on two of them makes 124.8.
    const total = passengers.reduce((sum, { price }) => sum + (Number(price) || 0), 0);
    const value = this.analyticsService.formatValueForPurchase(total);

    void this.analyticsService.logPurchase({
      line_of_business: 'Flights',
      transaction_id: first.pnr,
      value,
      tax: 0,
      // Whatever the currency.
      currency: 'USD',
      payment_type: '',
      items: [
        {
          item_id: first.pnr,
          item_name: first.flightNumber,
          item_brand: first.airlineCode,
          index: 0,
          item_category: `Flight ${toolKey}`,
          item_category_2: first.departureAirportCode,
          item_category_3: first.arrivalAirportCode,
          item_category_4: first.departureDate,
          item_list_id: itineraryId,
          item_list_name: list,
          price: value,
          quantity: groups.length,
        },
      ],
    });
    // The price is text with two decimals here, such as "124.80". The quantity is the number of
    // confirmation codes, not of flights or passengers.
    const purchase = {
      flight_id: first.pnr,
      flight_name: first.flightNumber,
      flight_brand: first.airlineCode,
      flight_category: `FLIGHT ${toolKey}`,
      flight_list_name: list,
      flight_list_id: first.reservationId,
      flight_price: total.toFixed(2),
      flight_quantity: groups.length,
    };
    void this.fbAnalyticsService.logFlightPurchaseEvent(purchase);
    void this.smartlookHelper.customEvent('Flight Purchased', purchase);
  });
}

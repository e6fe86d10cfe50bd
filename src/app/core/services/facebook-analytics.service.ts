/*
 * Turns the app's field names into event parameters and hands them to the SDK, which may not have
 * loaded yet. The public methods build a parameter object and pass it to `send`, where the SDK is
 * called and its errors are caught. They are async but await nothing, so the event is handed over,
 * or the warning written, before the caller gets its promise. Screen views differ in one point:
 * without an SDK they are dropped silently and never reach `send`.
 */
import { inject, Injectable } from '@angular/core';
import { FacebookSdk } from '@app/core/vendors/facebook.sdk';
import { CUSTOM_EVENTS as OWN, PREDEFINED_EVENTS as KNOWN } from './facebook-events';

/** Values go out as the caller gives them. */
type Fields<Names extends string> = Partial<Record<Names, unknown>>;

/**
 * Every field is optional and of unknown type: the compiler finds a misspelt name in an object
 * literal, but not a value that is missing or malformed.
 */
type HotelPurchase = Fields<
  | 'hotel_id'
  | 'checkin_date'
  | 'checkout_date'
  | 'length_of_stay'
  | 'city'
  | 'region'
  | 'country'
  | 'num_children'
  | 'num_adults'
  | 'num_infants'
  | 'currency'
  | 'revenue'
>;

type CarPurchase = Fields<
  | 'car_id'
  | 'car_brand'
  | 'country'
  | 'currency'
  | 'revenue'
  | 'car_category'
  | 'car_category_2'
  | 'car_category_3'
  | 'car_code'
  | 'car_rental_duration'
>;

/**
 * The amount is called `flight_price` here and there is no currency, unlike in the other two
 * purchases.
 */
type FlightPurchase = Fields<
  | 'flight_id'
  | 'flight_price'
  | 'flight_name'
  | 'flight_brand'
  | 'flight_category'
  | 'flight_variant'
  | 'flight_list_name'
  | 'flight_list_id'
  | 'flight_quantity'
>;

/** The app events of the social network. Nothing here fails a caller, and no caller needs to wait. */
@Injectable({ providedIn: 'root' })
export class FacebookAnalyticsService {
  /**
   * The holder is kept and its `sdk` read at each event, so events start to go out as soon as it
   * is set, even when this service was created earlier.
   */
  private readonly facebook = inject(FacebookSdk);

  async logScreenViewedEvent(screenName: string, screenUrl?: string, contentId?: unknown): Promise<void> {
    // Without this check, a view that comes before the SDK would end as a warning from `send`.
    if (this.facebook.sdk) {
      // A falsy URL or id leaves out its key altogether, so an id of 0 is not sent. For 'home'
      // alone the parameters are { screen_name: 'home' }.
      this.send('Screen viewed', 'logEvent', OWN.EVENT_NAME_SCREEN_VIEWED, {
        [OWN.EVENT_PARAM_SCREEN_NAME]: screenName,
        ...(screenUrl && { [OWN.EVENT_PARAM_SCREEN_URL]: screenUrl }),
        ...(!!contentId && { [OWN.EVENT_PARAM_CONTENT_ID]: contentId }),
      });
    }
  }

  async logInitiatedCheckoutEvent(contentType: string, contentId?: unknown): Promise<void> {
    this.send('initiated checkout', 'logEvent', KNOWN.EVENT_NAME_INITIATED_CHECKOUT, {
      [KNOWN.EVENT_PARAM_CONTENT_TYPE]: contentType,
      ...(!!contentId && { [KNOWN.EVENT_PARAM_CONTENT_ID]: contentId }),
    });
  }

  async logSearchedEvent(contentType: string, searchText: unknown): Promise<void> {
    // A missing search text keeps its key, with the value undefined; it is not left out as a
    // missing id is for a checkout.
    this.send('searched', 'logEvent', KNOWN.EVENT_NAME_SEARCHED, {
      [KNOWN.EVENT_PARAM_CONTENT_TYPE]: contentType,
      [KNOWN.EVENT_PARAM_SEARCH_STRING]: searchText,
    });
  }

  async logHotelPurchaseEvent(hotel: HotelPurchase): Promise<void> {
    // Fields that the caller leaves out stay in the object as undefined. `price` adds the amount
    // and the currency under two names each.
    this.send('hotel purchase', 'logPurchase', KNOWN.EVENT_NAME_PURCHASED, {
      [KNOWN.EVENT_PARAM_CONTENT_TYPE]: 'hotel',
      [KNOWN.EVENT_PARAM_CONTENT_ID]: hotel.hotel_id,
      [OWN.EVENT_PARAM_CHECKIN_DATE]: hotel.checkin_date,
      [OWN.EVENT_PARAM_CHECKOUT_DATE]: hotel.checkout_date,
      [OWN.EVENT_PARAM_LENGTH_OF_STAY]: hotel.length_of_stay,
      [OWN.EVENT_PARAM_CITY]: hotel.city,
      [OWN.EVENT_PARAM_REGION]: hotel.region,
      [OWN.EVENT_PARAM_COUNTRY]: hotel.country,
      [OWN.EVENT_PARAM_NUM_CHILDREN]: hotel.num_children,
      [OWN.EVENT_PARAM_NUM_ADULTS]: hotel.num_adults,
      [OWN.EVENT_PARAM_NUM_INFANTS]: hotel.num_infants,
      ...price(hotel.revenue, hotel.currency),
    });
  }

  async logCarPurchaseEvent(car: CarPurchase): Promise<void> {
    this.send('car purchase', 'logPurchase', KNOWN.EVENT_NAME_PURCHASED, {
      [KNOWN.EVENT_PARAM_CONTENT_TYPE]: 'car',
      [KNOWN.EVENT_PARAM_CONTENT_ID]: car.car_id,
      [OWN.EVENT_PARAM_COUNTRY]: car.country,
      [OWN.EVENT_PARAM_CAR_BRAND]: car.car_brand,
      [OWN.EVENT_PARAM_CAR_CATEGORY]: car.car_category,
      [OWN.EVENT_PARAM_CAR_CATEGORY_2]: car.car_category_2,
      [OWN.EVENT_PARAM_CAR_CATEGORY_3]: car.car_category_3,
      [OWN.EVENT_PARAM_CAR_CODE]: car.car_code,
      [OWN.EVENT_PARAM_CAR_RENTAL_DURATION]: car.car_rental_duration,
      ...price(car.revenue, car.currency),
    });
  }

  async logFlightPurchaseEvent(flight: FlightPurchase): Promise<void> {
    // The amount goes out under both revenue names, as `price` does it, but without any currency
    // key: a price of 50 becomes value: 50 and _valueToSum: 50.
    this.send('flight purchase', 'logPurchase', KNOWN.EVENT_NAME_PURCHASED, {
      [KNOWN.EVENT_PARAM_CONTENT_TYPE]: 'flight',
      [KNOWN.EVENT_PARAM_CONTENT_ID]: flight.flight_id,
      [OWN.EVENT_PARAM_REVENUE]: flight.flight_price,
      [KNOWN.EVENT_PARAM_REVENUE]: flight.flight_price,
      [OWN.EVENT_PARAM_FLIGHT_NAME]: flight.flight_name,
      [OWN.EVENT_PARAM_FLIGHT_BRAND]: flight.flight_brand,
      [OWN.EVENT_PARAM_FLIGHT_CATEGORY]: flight.flight_category,
      [OWN.EVENT_PARAM_FLIGHT_VARIANT]: flight.flight_variant,
      [OWN.EVENT_PARAM_FLIGHT_LIST_NAME]: flight.flight_list_name,
      [OWN.EVENT_PARAM_FLIGHT_LIST_ID]: flight.flight_list_id,
      [OWN.EVENT_PARAM_FLIGHT_QUANTITY]: flight.flight_quantity,
    });
  }

  async logTappedLinkEvent(link: Fields<'link_location' | 'link_destination'>): Promise<void> {
    this.send('tapped link', 'logEvent', OWN.EVENT_NAME_TAPPED_LINK, {
      [OWN.EVENT_PARAM_LINK_LOCATION]: link.link_location,
      [OWN.EVENT_PARAM_LINK_DESTINATION]: link.link_destination,
    });
  }

  /**
   * `what` appears in the warning alone, while `name` is what the SDK receives. The spec compares
   * the wording of that warning.
   */
  private send(what: string, operation: 'logEvent' | 'logPurchase', name: string, params: object): void {
    try {
      // Throwing inside the `try` sends a missing SDK down the same path as an SDK call that
      // throws: a warning, and no error for the caller.
      if (!this.facebook.sdk) {
        throw new Error('The SDK has not loaded');
      }
      this.facebook.sdk.AppEvents[operation](name, params);
    } catch (error) {
      console.warn(`Error sending Facebook ${what} event`, error);
    }
  }
}

/**
 * The same values go out under the app's own names and the predefined ones: price(200, 'EUR')
 * gives `currency` and `fb_currency` 'EUR', `value` and `_valueToSum` 200. It may stand below the
 * class because the methods run after the module has been evaluated.
 */
const price = (revenue: unknown, currency: unknown) => ({
  [OWN.EVENT_PARAM_CURRENCY]: currency,
  [KNOWN.EVENT_PARAM_CURRENCY]: currency,
  [OWN.EVENT_PARAM_REVENUE]: revenue,
  [KNOWN.EVENT_PARAM_REVENUE]: revenue,
});

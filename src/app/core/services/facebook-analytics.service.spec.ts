/*
 * Runs one table of calls against the service twice, with a fake SDK and then with none. In the
 * first pass a row must reach the named SDK function once, with the exact event name and
 * parameters. In the second it must end without an error and leave one console warning, or none
 * for a screen view. A row's first text therefore serves as the title of its test and as the words
 * inside the expected warning.
 */
import { TestBed } from '@angular/core/testing';
import { FacebookSdk } from '@app/core/vendors/facebook.sdk';
import { FacebookAnalyticsService } from './facebook-analytics.service';

type Call = (service: FacebookAnalyticsService) => Promise<void>;

/**
 * Holds just the fields that keep their name on the way out. The id and the revenue are added in
 * the call, because they leave under other names.
 */
const hotel = {
  checkin_date: '2027-02-01',
  checkout_date: '2027-02-03',
  length_of_stay: 2,
  city: 'Lisbon',
  region: 'Lisboa',
  country: 'PT',
  num_children: 1,
  num_adults: 2,
  num_infants: 0,
  currency: 'EUR',
};
const car = {
  car_brand: 'Sixt',
  country: 'PT',
  currency: 'EUR',
  car_category: 'SUV',
  car_category_2: '5 doors',
  car_category_3: 'Automatic',
  car_code: 'IFAR',
  car_rental_duration: 3,
};
const flight = {
  flight_name: 'MIA-LHR',
  flight_brand: 'UA',
  flight_category: 'Ticketing',
  flight_variant: 'RT',
  flight_list_name: 'Flights',
  flight_list_id: 'flights',
  flight_quantity: 2,
};

/**
 * In order: the title, the call, the SDK function, the event name and the parameters. An optional
 * parameter that is not given must be absent: the first row expects `screen_name` alone.
 */
const events: [string, Call, 'logEvent' | 'logPurchase', string, object][] = [
  [
    'Screen viewed',
    (s) => s.logScreenViewedEvent('home'),
    'logEvent',
    'Screen viewed',
    { screen_name: 'home' },
  ],
  [
    'Screen viewed',
    (s) => s.logScreenViewedEvent('Hotel Confirmation', '/trips', 9),
    'logEvent',
    'Screen viewed',
    { screen_name: 'Hotel Confirmation', screen_url: '/trips', content_id: 9 },
  ],
  [
    'initiated checkout',
    (s) => s.logInitiatedCheckoutEvent('car', 'c1'),
    'logEvent',
    'fb_mobile_initiated_checkout',
    { fb_content_type: 'car', fb_content_id: 'c1' },
  ],
  [
    'searched',
    (s) => s.logSearchedEvent('Car Search', 'Lisbon'),
    'logEvent',
    'fb_mobile_search',
    { fb_content_type: 'Car Search', fb_search_string: 'Lisbon' },
  ],
  [
    'hotel purchase',
    (s) => s.logHotelPurchaseEvent({ ...hotel, hotel_id: 'h1', revenue: 200 }),
    'logPurchase',
    'fb_mobile_purchase',
    {
      ...hotel,
      fb_content_type: 'hotel',
      fb_content_id: 'h1',
      fb_currency: 'EUR',
      value: 200,
      _valueToSum: 200,
    },
  ],
  [
    'car purchase',
    (s) => s.logCarPurchaseEvent({ ...car, car_id: 'c1', revenue: 90 }),
    'logPurchase',
    'fb_mobile_purchase',
    { ...car, fb_content_type: 'car', fb_content_id: 'c1', fb_currency: 'EUR', value: 90, _valueToSum: 90 },
  ],
  [
    'flight purchase',
    (s) => s.logFlightPurchaseEvent({ ...flight, flight_id: 'f1', flight_price: 50 }),
    'logPurchase',
    'fb_mobile_purchase',
    { ...flight, fb_content_type: 'flight', fb_content_id: 'f1', value: 50, _valueToSum: 50 },
  ],
  [
    'tapped link',
    (s) => s.logTappedLinkEvent({ link_location: 'insurance', link_destination: 'https://example.com' }),
    'logEvent',
    'tapped_link',
    { link_location: 'insurance', link_destination: 'https://example.com' },
  ],
];

describe('FacebookAnalyticsService', () => {
  const AppEvents = { logEvent: vi.fn(), logPurchase: vi.fn() };
  const facebook: { sdk?: object } = {};

  // The holder is shared by the tests, so a call without an argument also clears the SDK that an
  // earlier test has set.
  function service(sdk?: object) {
    facebook.sdk = sdk;
    TestBed.configureTestingModule({ providers: [{ provide: FacebookSdk, useValue: facebook }] });
    return TestBed.inject(FacebookAnalyticsService);
  }

  beforeEach(() => vi.resetAllMocks());

  it.each(events)('%s', async (_, call, operation, name, params) => {
    await call(service({ AppEvents }));
    // Comparing the whole list of calls also catches an event that is sent twice, and strict
    // equality tells a missing key from an undefined one.
    expect(AppEvents[operation].mock.calls).toStrictEqual([[name, params]]);
  });

  it('writes what it could not send to the console, except views of screens', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    for (const [what, call] of events) {
      warn.mockClear();
      await call(service());
      expect(warn.mock.calls.map(([text]) => text)).toEqual(
        what === 'Screen viewed' ? [] : [`Error sending Facebook ${what} event`],
      );
      // A test module cannot be configured again once something was injected from it, and the next
      // row does so within the same test.
      TestBed.resetTestingModule();
    }
  });
});

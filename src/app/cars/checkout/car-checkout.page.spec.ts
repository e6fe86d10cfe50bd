/*
 * Runs the checkout page of a car against a faked HTTP backend and a real store. The open helper
 * logs a member in, creates the page and returns the means to answer its requests and press its
 * button. The tests follow the button from the wait for the details, through what is still
 * missing, to the booking. They also cover failed and incomplete answers, a link without a car,
 * and a page that is closed while its booking is under way.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { noop } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { loginSuccess } from '@app/core/store/auth/auth-api.actions';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { BoughtPageService } from '@app/payments/checkout/bought-page.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ReservationsService } from '@app/trips/reservations.service';
import { CarCheckoutComponent } from './car-checkout.page';

/**
 * As the route delivers them. The currency alone is spelt with an underscore, and the page has to
 * rename it for the search.
 */
const params = {
  id: 'a-car',
  age: '25',
  country: 'PT',
  pickupLocationId: 'LIS',
  pickupIsoDate: '2027-03-28',
  dropoffIsoDate: '2027-03-30',
  pickupTime: '10:00',
  dropoffTime: '10:00',
  dropoffLocationId: 'OPO',
  currency_code: 'EUR',
};
/**
 * Needs no card, so a complete member can book it with one press. Its amounts are text in places
 * and numbers in others, as the page must cope with both.
 */
const car = {
  id: 'a-car',
  code: 'IAR',
  size: 'Intermediate',
  make_model: 'Ormond Lindis',
  vendor: { name: 'AVIS' },
  pick_up_location: { name: 'Lisbon Airport' },
  drop_off_location: { name: 'Porto Airport' },
  currency_code: 'EUR',
  rate_total: '152.4',
  rate_total_usd: 164.59,
  daily_rate_usd: '38.1',
  cc_required: false,
  rental_duration: 2,
};
/**
 * The phone is stored as calling code, area and number between bars. The 1 finds the United States
 * in the countries below, which makes this driver complete.
 */
const account = {
  firstName: 'Inês',
  lastName: 'Moreau',
  personalEmail: 'ines@home.example',
  homePhone: '1|617|5550142',
  address: '12 Harbor Street',
  city: 'Boston',
  country: 'US',
};

const countriesCome = () =>
  TestBed.inject(Store).dispatch(
    CountriesActions.loadCountriesSuccess({
      countries: [{ code: 'US', code3: 'USA', name: 'United States', phone: 1 }],
    }),
  );

/**
 * Without options this gives the simplest case: a full link, a complete member and known
 * countries.
 */
async function open({ link = params as object, own = {}, hasCountries = true } = {}) {
  const logPurchase = vi.fn();
  const openPage = vi.fn().mockResolvedValue(undefined);
  const analytics = {
    logPurchase,
    formatValueForPurchase: Number,
    startResponseTime: noop,
    logResponseTimeEvent: noop,
    logBeginCheckout: noop,
  };
  const social = { logScreenViewedEvent: noop, logInitiatedCheckoutEvent: noop, logCarPurchaseEvent: noop };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: ActivatedRoute, useValue: { snapshot: { params: link } } },
      { provide: AnalyticsService, useValue: analytics },
      { provide: FacebookAnalyticsService, useValue: social },
      { provide: BoughtPageService, useValue: { open: openPage } },
    ],
  });
  const store = TestBed.inject(Store);
  const user = { member: { id: 1, currency: 'EUR' }, account: { ...account, ...own } };
  // Before the page is created, so that the driver is filled from the account at once.
  store.dispatch(loginSuccess({ user }));
  if (hasCountries) countriesCome();
  const fixture = TestBed.createComponent(CarCheckoutComponent);
  const page: HTMLElement = fixture.nativeElement;
  // The page is created without a router outlet, so the test itself has to fire the event of
  // entering it.
  page.dispatchEvent(new Event('ionViewWillEnter'));
  await fixture.whenStable();
  const http = TestBed.inject(HttpTestingController);
  /** Answers go through promises. */
  const settle = async () => {
    // A timer runs only after the promise callbacks already queued, so their results are in place
    // before the page is awaited.
    await new Promise((later) => setTimeout(later));
    await fixture.whenStable();
  };
  return {
    page,
    http,
    fixture,
    settle,
    logPurchase,
    openPage,
    // Looked up anew at each call, since the button changes and may go away.
    action: () => page.querySelector<HTMLElement>('ion-footer ion-button'),
    // Fails unless exactly one such request is open, and takes it off the list. Calling it again
    // therefore proves that a new request was made.
    details: () => http.expectOne(({ url }) => url.endsWith('/api/v1/cars/a-car.json')),
  };
}

it.each([
  ['of one press', {}, {}, 'book_now'],
  ['without a phone', {}, { homePhone: '||' }, 'car_checkout.add_driver_details'],
  ['from "USA"', {}, { country: 'USA' }, 'car_checkout.add_driver_details'],
  ['for a car that needs a card', { cc_required: true }, {}, 'add_payment_details'],
])('the button of a member %s names what is next', async (_, offered, own, text) => {
  const { action, details, page, settle } = await open({ own });
  // Until the car has come there is no next step to name, so the button shows a spinner.
  expect(action()?.querySelector('ion-spinner')).not.toBeNull();
  const request = details();
  // The days and times of the link are joined here, as in "2027-03-28T10:00:00".
  expect(Object.fromEntries(new URLSearchParams(request.request.params.toString()))).toEqual({
    age: '25',
    country: 'PT',
    drop_off_datetime: '2027-03-30T10:00:00',
    pick_up_datetime: '2027-03-28T10:00:00',
    pick_up_location_id: 'LIS',
    drop_off_location_id: 'OPO',
    currency_code: 'EUR',
  });
  request.flush({ ...car, ...offered });
  await settle();
  expect(action()?.textContent.trim()).toBe(text);
  // The total in the currency of the search comes first, then the one in dollars, each filled up
  // to two decimals: "152.4" shows as €152.40.
  expect([...page.querySelectorAll('.sum b, .facts dd')].map((sum) => sum.textContent)).toEqual([
    '€152.40',
    '$164.59',
  ]);
});

it('knows only with the countries whose phone is missing', async () => {
  const { action, details, settle } = await open({ hasCountries: false });
  details().flush(car);
  await settle();
  // The car is there, but the calling code can't be matched to a country yet. Asking for driver
  // details now would be wrong, so the button stays without a text.
  expect(action()?.textContent.trim()).toBe('');
  countriesCome();
  await settle();
  expect(action()?.textContent.trim()).toBe('book_now');
});

it('books nothing without the details of the car', async () => {
  const { action, details, page, settle } = await open();
  details().flush({}, { status: 500, statusText: 'Broken' });
  await settle();
  expect(page.querySelector('[role=alert]')?.textContent).toContain('generic_error');
  expect(action()?.textContent.trim()).toBe('try_again');
  // Sends the request again, which the first pass of the loop below answers.
  action()?.click();
  await settle();
  // Nor with half of them.
  for (const missing of [{ cc_required: undefined }, { rate_total: '1,520.40' }]) {
    // Answers with status 200, yet either change makes them unusable: one lacks cc_required, the
    // other has a total that Number can't read because of its comma. The click that follows must
    // then ask again instead of booking.
    details().flush({ ...car, ...missing });
    await settle();
    action()?.click();
    await settle();
  }
  // A refusal that gives its reason is final, unlike the status 500 above: the reason is shown
  // without its markup, and there is no button to try again.
  const reason = { error_description: 'This <b>car</b> is gone' };
  details().flush(reason, { status: 422, statusText: 'Gone' });
  await settle();
  expect(page.querySelector('no-content p')?.textContent).toBe('This car is gone');
  expect(action()).toBeNull();
});

it('asks for nothing where the link lacks the car or its days', async () => {
  // The undefined id overrides the one from params, while the days stay valid.
  const { page, http } = await open({ link: { ...params, id: undefined } });
  http.expectNone(({ url }) => url.includes('/api/v1/cars/'));
  expect(page.querySelector('no-content p')?.textContent).toBe('car_checkout.not_found');
});

it('reports the purchase, and tells the trips, though the page has gone', async () => {
  const { action, details, fixture, http, logPurchase, openPage, settle } = await open();
  details().flush(car);
  await settle();
  const changes: string[] = [];
  // Subscribed before the press, so that no change can slip by.
  TestBed.inject(ReservationsService).changes$.subscribe((name) => changes.push(name));
  action()?.click();
  // The order goes out some time after the press. While there is none, match gives an empty list
  // and the wait goes on.
  const order = await vi.waitUntil(() => http.match(({ method }) => method === 'POST')[0]);
  // Destroyed between order and answer: the booking must outlive the page that has sent it.
  fixture.destroy();
  expect(logPurchase).not.toHaveBeenCalled();
  // "many" is no number, so the purchase is expected with a value of 0.
  order.flush({ api_id: '60009', rate_total: 'many' });
  expect(changes).toEqual(['car 60009']);
  expect(logPurchase.mock.calls[0][0]).toMatchObject({
    transaction_id: '60009',
    value: 0,
    currency: 'EUR',
    payment_type: 'Pay Later',
    items: [{ item_list_id: 'IAR', item_variant: 'Ormond Lindis', price: 38.1, quantity: 2 }],
  });
  const params = { reservationId: '60009', fromCheckoutPage: true };
  // The reports above are made while the answer is delivered, but the next page opens only after
  // further promises, so this one has to be waited for.
  await vi.waitFor(() => expect(openPage).toHaveBeenCalled());
  expect(openPage.mock.calls[0][0]).toMatchObject({ page: '/trips/cars/itinerary', params });
});

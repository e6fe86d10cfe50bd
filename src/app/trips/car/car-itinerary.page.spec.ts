/*
 * Runs the page of a booked rental against a fake HTTP backend. `open` sets up the providers,
 * answers the first request and waits for the content. The tests then check when cancelling is
 * offered, when a rating is asked for, and when a refund is reported.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Navigation, Router } from '@angular/router';
import dayjs from 'dayjs';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { ReviewPromptService } from '@app/home/app-review/review-prompt.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CarItinerary } from './car-itinerary.model';
import { CarItineraryPageComponent } from './car-itinerary.page';

/**
 * Written without a time zone, in the form of `pick_up_datetime`, so that it is read back as local
 * time.
 */
const hoursFromNow = (hours: number) => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss');

/**
 * It begins in 200 hours, well beyond the 72-hour limit, so it can be cancelled unless a test
 * changes that. The two totals differ, and one is a text, so a mix-up between them would show.
 */
const rental: CarItinerary = {
  id: 7,
  confirmation_id: 'GM-40718',
  currency: 'EUR',
  driver_first_name: 'Inês',
  driver_last_name: 'Moreau',
  pick_up_datetime: hoursFromNow(200),
  drop_off_datetime: hoursFromNow(300),
  is_canceled: false,
  vehicle: {
    code: 'IAR',
    size: 'Intermediate',
    make_model: 'Ormond Lindis',
    vendor: { name: 'GREEN MOTION' },
    rate_total: '168.4',
    estimated_total: 180,
    pick_up_location: { name: 'Lisbon Airport', address: 'ALAMEDA 1' },
    drop_off_location: { name: 'Lisbon Airport', address: 'ALAMEDA 1' },
  },
};

async function open(record: Partial<CarItinerary>, params = {}, isOpenedByApp = false) {
  const logRefund = vi.fn();
  const openAfterBooking = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: ActivatedRoute, useValue: { snapshot: { params: { reservationId: '60001', ...params } } } },
      { provide: AnalyticsService, useValue: { logRefund } },
      { provide: ReviewPromptService, useValue: { openAfterBooking } },
      {
        provide: AlertHelper,
        useValue: { isSure: async () => true, presentToast: vi.fn(), tellFailure: vi.fn(), present: vi.fn() },
      },
    ],
  });
  // A previous navigation stands for coming from within the app, and null for a page that was
  // loaded directly.
  const navigation = { extras: {}, previousNavigation: isOpenedByApp ? {} : null } as Navigation;
  // Has to be in place before the component is created, in case the page reads it while it is
  // being built.
  vi.spyOn(TestBed.inject(Router), 'currentNavigation').mockReturnValue(navigation);
  const fixture = TestBed.createComponent(CarItineraryPageComponent);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  const http = TestBed.inject(HttpTestingController);
  // Answers the one pending GET, and throws if there is none or more than one. Later spreads win:
  // `now` over `record` over `rental`.
  const load = (now = {}) =>
    http.expectOne(({ method }) => method === 'GET').flush({ ...rental, ...record, ...now });
  load();
  await vi.waitUntil(() => element.querySelector('aside'));
  // A function, so that the button is looked up anew after the page has changed.
  const cancel = () => element.querySelector<HTMLElement>('aside ion-button');
  return { element, http, load, cancel, logRefund, openAfterBooking };
}

// The limit is 72 hours. A tenth of an hour to either side leaves six minutes for the tests to run
// before a case would tip over.
it.each([
  ['three days before it begins', { pick_up_datetime: hoursFromNow(72.1) }, {}, true],
  ['later', { pick_up_datetime: hoursFromNow(71.9) }, {}, false],
  ['once it is cancelled', { is_canceled: true }, {}, false],
  ['right after the booking', {}, { fromCheckoutPage: 'true' }, false],
])('a car can be cancelled %s: %#', async (_, record, params, isOffered) => {
  const { element, cancel } = await open(record, params);
  expect(!!cancel()).toBe(isOffered);
  // Only the cancelled case has this key in its record, so only there is a badge expected.
  expect(!!element.querySelector('.badge')).toBe('is_canceled' in record);
  expect(!!element.querySelector('ion-back-button')).toBe(!('fromCheckoutPage' in params));
  expect(!!element.querySelector('ion-footer')).toBe('fromCheckoutPage' in params);
});

it.each([
  ['asks for a rating once the new car can be read', { fromCheckoutPage: 'true' }, true, 1],
  ['does not ask again when it is loaded anew', { fromCheckoutPage: 'true' }, false, 0],
  ['does not ask where the car is an old one', {}, true, 0],
])('its page %s', async (_, params, isOpenedByApp, questions) => {
  // Only `setTimeout` is faked, so dates stay real. The fake clock also moves along with real
  // time, which keeps waiting code from hanging.
  vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true });
  const { openAfterBooking } = await open({}, params, isOpenedByApp);
  await vi.advanceTimersByTimeAsync(4000);
  // Nothing may be asked after four seconds. The question has to come within the next 1.2.
  expect(openAfterBooking).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1200);
  expect(openAfterBooking).toHaveBeenCalledTimes(questions);
});

// The report follows the rental as it is loaded afterwards, not the wording of the answer: an
// empty body with status 200 still counts once `is_canceled` is true.
it.each([
  ['is granted', { message: 'Done' }, 200, true, true],
  ['is refused', { error: 'By phone only' }, 422, false, false],
  ['was granted, and nobody said so', {}, 200, true, true],
  ['got lost', '', 504, false, false],
])('a refund is reported if the cancellation %s: %#', async (_, body, status, is_canceled, isReported) => {
  const { http, load, cancel, logRefund } = await open({});
  cancel()!.click();
  // The request goes out only after the asynchronous confirmation, so it has to be waited for.
  const request = await vi.waitUntil(() => http.match(({ method }) => method === 'DELETE')[0]);
  expect(logRefund).not.toHaveBeenCalled();
  request.flush(body, { status, statusText: 'As asked' });
  // The page loads the rental again after either outcome. `load` throws until that request is
  // there, and `waitFor` keeps trying.
  await vi.waitFor(() => load({ is_canceled }));
  // Lets pending work finish first. Otherwise a count of zero could just mean that it was read too
  // early.
  await new Promise((later) => setTimeout(later));
  expect(logRefund).toHaveBeenCalledTimes(isReported ? 1 : 0);
  if (!isReported) return;
  // `value` comes from `estimated_total`, 180 becoming "180.00", and `price` from `rate_total`,
  // "168.4" becoming "168.40". The transaction is the id in the route, the item the rental's own
  // id.
  expect(logRefund.mock.calls[0][0]).toMatchObject({
    transaction_id: '60001',
    value: '180.00',
    currency: 'USD',
    items: [{ item_id: 7, item_list_id: 'IAR', price: '168.40', quantity: '' }],
  });
});

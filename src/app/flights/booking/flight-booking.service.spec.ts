/*
 * Drives the booking service against a fake HTTP backend to pin down how answers are told apart: a
 * refusal keeps its code or says that the search is lost, while an outcome that stays open arrives
 * as `{ error: null }`. It also covers ids that are turned down before a request is made, pages
 * that lack something needed, and which requests name the invited traveler.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { asFailedResponse, isRefusal } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightBookingService } from './flight-booking.service';

/**
 * Exactly 32 letters and digits, the fewest that pass as the id of a search, so `id.slice(1)` with
 * its 31 is turned down.
 */
const id = '0123456789abcdefABCDEF0123456789';
const lost = { error: { isTimeoutSession: true } };

describe('FlightBookingService', () => {
  let service: FlightBookingService;
  let api: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    service = TestBed.inject(FlightBookingService);
    api = TestBed.inject(HttpTestingController);
  });

  // Fails unless exactly one request is open, and takes it off the list of open ones, so each call
  // has to be claimed before the next is made.
  const next = () => api.expectOne(() => true);

  // Rows without a status answer with 200 and carry the error in the body. `PurchaseEdgeTimeOut`
  // comes both ways because the paths differ: at 200 the service throws the answer itself, at 422
  // `HttpClient` fails, and both have to end as `{ error: null }`. In
  // '/flights/ticketing/searches/new' the part at index 4 is 'new', which means a lost search;
  // '/flights' has no such part and so names no reservation.
  it.each<[string, object, expected: object, isRefused: boolean, status?: number]>([
    ['a code', { error: 'CCExp' }, { error: { error: 'CCExp' } }, true],
    ['a code beside a way on', { error: 'CCExp', redirect: '/flights/ticketing/bookings/7' }, {}, true],
    ['a lost search', { redirect: '/flights/ticketing/searches/new' }, lost, true],
    ['a code that leaves the end open', { error: 'PurchaseEdgeTimeOut' }, { error: null }, false],
    ['the same as an error', { error: 'PurchaseEdgeTimeOut' }, { error: null }, false, 422],
    ['the words of a gateway', { error: '<h1>504 Gateway Time-out</h1>' }, { error: null }, false],
    ['a breakdown', { status: 500, error: 'Internal Server Error' }, { error: null }, false, 500],
    ['a way to no reservation', { redirect: '/flights' }, { error: null }, false],
    ['an empty answer', {}, { error: null }, false],
  ])('takes %s for no reservation, and only some for a refusal', (_, body, expected, isRefused, status) => {
    const fail = vi.fn();
    service.post('ticketing', id, {}).subscribe({ error: fail });
    next().flush(body, { status: status ?? 200, statusText: '' });
    const failed = asFailedResponse(fail.mock.lastCall?.[0]);
    expect(failed).toMatchObject(expected);
    expect(isRefusal(failed, 'error', 'isTimeoutSession')).toBe(isRefused);
  });

  it('sends nothing for an id that can be none', () => {
    const fail = vi.fn();
    for (const searchId of [id.slice(1), '', undefined as unknown as string]) {
      service.get('listing', searchId, {}).subscribe({ error: fail });
      service.post('listing', searchId, {}).subscribe({ error: fail });
      service.applyAllotment('listing', searchId, '1').subscribe({ error: fail });
    }
    // Three ids through three methods make nine failures, and `verify` proves that no request went
    // out for them.
    expect(fail.mock.calls).toEqual(Array(9).fill([lost]));
    api.verify();
  });

  // Each row spoils one part of a page that would pass otherwise. The last one needs
  // `showPaymentInfo`, since missing fares are accepted where no payment is shown.
  it.each<[string, object, object]>([
    ['nobody who travels', { passengers: [] }, {}],
    ['no terms', { config: null }, {}],
    ['no fare', { fares: null }, { showPaymentInfo: true }],
  ])('takes a page with %s for none', (_, lacking, config) => {
    const [next$, fail] = [vi.fn(), vi.fn()];
    service.get('ticketing', id, {}).subscribe({ next: next$, error: fail });
    const page_info = { passengers: [{}], config, fares: { totalFares: '62.40' }, ...lacking };
    next().flush({ locals: { page_info } });
    expect([next$, fail].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  });

  it('names an invited traveler wherever flights are booked, but not where an allotment is chosen', () => {
    const invitedTravelerInfo = { airlinesAvailable: [], invitedTravelerSelected: { id: 7 } };
    const user = { member: {}, invitedTravelerInfo } as unknown as User;
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    service.get('ticketing', id, { allotment_selected: '2-A' }).subscribe();
    // The same traveler id travels in the query when the page is fetched and in the body when the
    // flights are booked.
    expect(next().request.params.toString()).toBe('allotment_selected=2-A&invited_traveler_id=7');
    service.post('ticketing', id, { tac: true }).subscribe();
    expect(next().request.body).toEqual({ tac: true, invited_traveler_id: 7 });
    service.applyAllotment('ticketing', id, '2').subscribe();
    expect(next().request.body).toEqual({ allotment: '2' });
  });
});

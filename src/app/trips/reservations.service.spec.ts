/*
 * Checks the reservations service against a mocked HTTP backend: the query each list sends, the
 * failure when an answer lacks its list, and the news that changes and bookings cause. The first
 * tests read the request without answering it; the last one answers two requests differently and
 * then dispatches booking actions.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import { InvitedTravelerService } from '@app/account/member/invited-traveler.service';
import { bookFlightFailure } from '@app/flights/booking/flight-checkout.actions';
import { bookHotelSuccess } from '@app/hotels/booking/hotel-checkout.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ReservationsService } from './reservations.service';

describe('a page of a list', () => {
  // Gives the query of the one request that `call` causes. The call has to subscribe, as nothing
  // is sent before that. The stubbed traveler id comes synchronously, so the request is already
  // out when `expectOne` looks for it.
  function ask(call: (service: ReservationsService) => unknown, travelerId?: number) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: InvitedTravelerService, useValue: { travelerId: () => of(travelerId) } },
      ],
    });
    call(TestBed.inject(ReservationsService));
    return TestBed.inject(HttpTestingController)
      .expectOne(() => true)
      .request.params.toString();
  }

  const flights = (service: ReservationsService) => service.getFlightReservations('history', 2).subscribe();

  // Queries are compared as text, so the order of the parameters counts too. Only upcoming stays
  // add `segment`, and only an invited member's flights add the last three parameters.
  it.each([
    [
      'upcoming stays',
      (service: ReservationsService) => service.getHotelReservations('future', 1).subscribe(),
      undefined,
      'page_size=6&page_number=1&future=true&pnr=&segment=future',
    ],
    [
      'past stays',
      (service: ReservationsService) => service.getHotelReservations('past', 2).subscribe(),
      undefined,
      'page_size=6&page_number=2&past=true&pnr=',
    ],
    ['flights', flights, undefined, 'page_size=6&page_number=2&history=true&pnr='],
    [
      'flights of an invited member',
      flights,
      31,
      'page_size=6&page_number=2&history=true&pnr=&invited_traveler_id=31&show_all=false&ignore_shared_itineraries=null',
    ],
  ])('%s', (_list, call, travelerId, query) => {
    expect(ask(call, travelerId)).toBe(query);
  });

  it('fails without its list', () => {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    const failed = vi.fn();
    TestBed.inject(ReservationsService).getHotelReservations('past', 1).subscribe({ error: failed });
    // Past stays are expected under `history_reservations`, so an answer with just `reservations`
    // must end in an error and not in an empty list.
    TestBed.inject(HttpTestingController)
      .expectOne(() => true)
      .flush({ reservations: { data: [] } });
    expect(failed).toHaveBeenCalled();
  });
});

it('tells of what was changed or booked, or may have been', () => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const service = TestBed.inject(ReservationsService);
  const api = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(Store);
  const news: string[] = [];
  // Has to come before the updates: a Subject doesn't repeat news for those who subscribe later.
  service.changes$.subscribe((name) => news.push(name));
  // Both updates are under way before either is answered. The error handler keeps the lost one
  // from surfacing as an unhandled error.
  for (const id of [1, 2]) service.updateReservation('ticketing', id).subscribe({ error: () => undefined });
  const [answered, lost] = api.match(({ method }) => method === 'PATCH');
  answered.flush(null);
  // A network error doesn't tell whether the change reached the server, so it is reported like a
  // success.
  lost.error(new ProgressEvent('error'));
  store.dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:7' } }));
  // A failed booking counts as well, since it may have gone through all the same.
  store.dispatch(bookFlightFailure({ status: 504, error: null }));
  // Updates name their flight, while bookings tell only the kind, although the hotel's answer has
  // an id.
  expect(news).toEqual(['flight 1', 'flight 2', 'hotel', 'flight']);
});

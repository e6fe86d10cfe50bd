/*
 * Checks the requests of the search service against a mocked HTTP backend: their paths, where the
 * traveler is named, how load keys are sent, and what happens to a search that the API has
 * dropped.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { firstValueFrom, Observable } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { SearchFlightService } from './search-flight.service';

describe('SearchFlightService', () => {
  // The login is dispatched before the service is created, so the traveler is in the store by the
  // time a request is built. Without a user the store stays as it begins.
  function create(user?: object) {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    if (user) {
      TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member: {}, ...user } as User }));
    }
    return { api: TestBed.inject(HttpTestingController), service: TestBed.inject(SearchFlightService) };
  }

  it('names an invited traveler wherever flights are searched for and chosen, but not in the checks', () => {
    const invitedTravelerInfo = { airlinesAvailable: [], invitedTravelerSelected: { id: 7 } };
    const { api, service } = create({ invitedTravelerInfo });
    const day = { flight_date: '2027-03-28', showModifyResults: 'true' } as const;
    const seat = { entitlement: 'SA', route_id: 'R1', service_class: 'Y' };
    const requests: [Observable<unknown>, string][] = [
      [service.search('ticketing', {}), 'searches.json'],
      [service.getFlights('ticketing', 'a1', '2'), 'searches/a1/segments/2/selections/new.json'],
      [service.changeDate('ticketing', 'a1', '2', day), 'searches/a1/segments/2.json'],
      [service.selectFlight('ticketing', 'a1', '2', seat), 'searches/a1/segments/2/selections.json'],
      [service.checkAvailability('ticketing', ['A;Y', 'B;Y']), 'check_available.json'],
    ];
    // `HttpClient` sends nothing until somebody subscribes, so each call is subscribed to before
    // its request is looked for.
    const sent = requests.map(([answer$, path]) => {
      answer$.subscribe();
      const { request } = api.expectOne(({ url }) => url.endsWith(`/flights/ticketing/${path}`));
      // Posts and puts name the traveler in the body. A get has none, so there the query is read
      // instead.
      return request.body?.invited_traveler_id ?? request.params.get('invited_traveler_id');
    });
    // A query holds text, hence '7' for the flights that are fetched, while the bodies keep the
    // number. The check passes only its load keys, which leaves null.
    expect(sent).toEqual([7, '7', 7, 7, null]);
  });

  it('asks for the seats behind load keys, and for nothing without any', async () => {
    const { api, service } = create();
    service.checkFlightLoadAvailability('cobus', ['A;Y', 'B;Y']).subscribe();
    const { request } = api.expectOne(({ url }) =>
      url.endsWith('/cobus/check_flight_load_availability.json'),
    );
    // The keys are joined with "|" and then encoded, so decoding shows them in the order they were
    // given.
    expect(atob(request.params.get('load_keys_base64') ?? '')).toBe('A;Y|B;Y');
    // An empty list is answered at once as available. `verify` then proves that no request was
    // left open for it.
    expect(await firstValueFrom(service.checkAvailability('cobus', []))).toEqual({ isAvailable: true });
    api.verify();
  });

  it('fails with the way to a new search when the API no longer holds this one', () => {
    const { api, service } = create();
    const failed = vi.fn();
    service.getFlights('ticketing', 'a1', '1').subscribe({ error: failed });
    const answer = { redirect: '/flights/ticketing/searches/new' };
    // The answer arrives as a successful response; its `redirect` is what turns it into an error,
    // and the subscriber receives that answer itself.
    api.expectOne(() => true).flush(answer);
    expect(failed).toHaveBeenCalledWith(answer);
  });
});

/*
 * Runs `AnalyticsService` with a fake plugin and reads back the calls that reach it. `hasKeys` is
 * true, or every report would be dropped, and `initializeFirebase` is not called, so no event
 * waits for an SDK to load. The cases cover what is left out or rewritten on the way: page titles,
 * timings, member properties, secrets and incomplete legs.
 */
import { TestBed } from '@angular/core/testing';
import { User } from '@app/core/store/auth/session.model';
import { FirebaseSdk } from '@app/core/vendors/firebase.sdk';
import { AnalyticsService } from './analytics.service';
import { MemberService } from './member.service';

describe('AnalyticsService', () => {
  const analytics = { setUserId: vi.fn(), setUserProperty: vi.fn(), logEvent: vi.fn() };
  let service: AnalyticsService;

  beforeEach(() => {
    // Besides the recorded calls this removes the rejection that the login test sets on
    // `setUserId`.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: FirebaseSdk, useValue: { hasKeys: true, analytics } },
        { provide: MemberService, useValue: { getMemberType: async () => 'Partner' } },
      ],
    });
    service = TestBed.inject(AnalyticsService);
  });

  // The words of the tool go between the first two words of the title, and a third is dropped:
  // "Flight Search Results" with "TICKETING" gives "Flight Ticketing Search", and then " Page".
  it.each([
    ['Profile', undefined, 'Profile Page'],
    ['Flight Search', 'check_loads', 'Flight Check Loads Search Page'],
    ['Flight Search Results', 'TICKETING', 'Flight Ticketing Search Page'],
    ['Flight Checkout', 'cobus', 'Flight Cobus Admin Checkout Page'],
    ['Flight Checkout', 'cobus_admin', 'Flight Cobus Admin Checkout Page'],
  ])('reports the page titled "%s" with the tool %s as "%s"', async (title, toolKey, page_title) => {
    await service.logPageView({ title }, { toolKey });
    // A route without a title adds no call, so the list below holds one event.
    await service.logPageView({});
    expect(analytics.logEvent.mock.calls).toEqual([[{ name: 'page_view', params: { page_title } }]]);
  });

  it.each([
    [9, undefined],
    [10, 10],
    [60, 60],
    [61, undefined],
  ])('times a response of %i seconds', async (seconds, reported) => {
    vi.useFakeTimers();
    service.startResponseTime();
    vi.advanceTimersByTime(5000);
    // Starts again from zero. Were the first five seconds kept, the row with 9 would report 14.
    service.startResponseTime();
    vi.advanceTimersByTime(seconds * 1000);
    await service.logResponseTimeEvent('Hotels', 'Hotel Search');
    // The first call has reset the count, so this one reads 0 and reports nothing. At 61 seconds
    // the timer has already done so by itself.
    await service.logResponseTimeEvent('Hotels', 'Hotel Search');
    expect(analytics.logEvent.mock.calls.map(([event]) => event.params.time_to_respond)).toEqual(
      reported ? [reported] : [],
    );
  });

  it('reports a login with the member behind it, also when the member cannot be set', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const failure = new Error('no plugin');
    analytics.setUserId.mockRejectedValue(failure);
    const user = { member: { id: 7, orvo_user_id: 42, airline_code: 'UA' }, total_spent: 12.5 } as User;
    await service.logFirebaseSessionEvent({ user, thirdPartyParams: null });

    expect(warn).toHaveBeenCalledWith('[LOG - ERROR]', failure);
    expect(analytics.setUserId).toHaveBeenCalledWith({ userId: '7' });
    // The rejected id does not keep the properties from being set. Numbers arrive as text, and
    // `platform` is added last.
    expect(analytics.setUserProperty.mock.calls.map(([{ name, value }]) => [name, value])).toEqual([
      ['account_id', '42'],
      ['account_type', 'Partner'],
      ['account_airline', 'UA'],
      ['account_total_spend', '12.5'],
      ['platform', 'App'],
    ]);
    expect(analytics.logEvent).toHaveBeenCalledWith({
      name: 'login',
      params: { method: 'Email', success: true, message: 'Login Success' },
    });
  });

  it('sends no token with a failed request', async () => {
    // `masked` goes through nested objects and finds `token=` at the end of `sso_token=`, both in
    // the address alone and inside the sentence that quotes it.
    const url = 'https://api.example.com/sso/token-info.json?sso_token=s3cret';
    await service.logEvent('login_error', {
      method: 'SSO',
      message: { url, message: `Failure of ${url}: 500` },
    });
    expect(JSON.stringify(analytics.logEvent.mock.calls)).not.toContain('s3cret');
    expect(analytics.logEvent.mock.calls[0][0].params.method).toBe('SSO');
  });

  it('describes a flight search by the legs that are complete', async () => {
    // The first leg has no arrival and is left out, so the date is that of the second. Its
    // departure has no name, so the code "MIA" stands in, while "London" is preferred to "LHR".
    await service.logViewSearchResultsFlights('ticketing', {
      legs: [
        { departure_location: 'MIA' },
        {
          departure_location: 'MIA',
          departure_location_name: null,
          arrival_location: 'LHR',
          arrival_location_name: 'London',
          departure_date: '2027-02-01',
        },
      ],
      type_of_trip: 'MC',
      passengers: [{}, {}],
    });
    expect(analytics.logEvent).toHaveBeenCalledWith({
      name: 'view_search_results',
      params: {
        line_of_business: 'Flights',
        tool: 'ticketing',
        origin: ['MIA'],
        destination: ['London'],
        date: '2027-02-01',
        trip_type: 'MC',
        passenger: 2,
      },
    });
  });

  it('rounds prices to cents', () => {
    expect(service.formatValueForPurchase(123.456)).toBe(123.46);
  });
});

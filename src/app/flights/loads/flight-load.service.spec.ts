/*
 * Follows loads from the dispatched action to the selected state, through the real effects,
 * reducers and service, with HTTP answered by hand and time moved by hand. `ask` dispatches and
 * catches the request, `askByTicket` answers it with a ticket, and `tick` moves the clock and
 * collects the polls that are due. What the answers did is then read from the store with `loads`
 * and `errors`.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { flightFeatureKey, flightReducers } from '@app/flights/store/flight.reducer';
import { selectFlightLoads, selectFlightLoadsErrors } from '@app/flights/store/flight.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as FlightLoadsActions from './flight-loads.actions';
import { FlightLoadsEffects } from './flight-loads.effects';
import { LoadTicketStatus } from './load-ticket.model';

const { open, waiting, close, error } = LoadTicketStatus;
const load = (id: string, value = '12/150') => ({ id, value, description: '' });

describe('FlightLoadService', () => {
  let api: HttpTestingController;
  let store: Store;

  beforeEach(() => {
    // Has to come before the service starts its interval, or `tick` could not move it.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideTestPage(FlightLoadsEffects), provideState(flightFeatureKey, flightReducers)],
    });
    api = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
  });

  // The service passes answers on through asapScheduler, in a microtask. Advancing by nothing, but
  // asynchronously, lets it run without bringing the next poll closer.
  const settle = () => vi.advanceTimersByTimeAsync(0);
  const loads = () => store.selectSignal(selectFlightLoads)();
  const errors = () => store.selectSignal(selectFlightLoadsErrors)();

  function ask(loadKey: string, toolKey = 'ticketing', params = {}): TestRequest {
    store.dispatch(FlightLoadsActions.getLoad({ toolKey, loadKey, params }));
    return api.expectOne(({ url }) => url.endsWith(`/${toolKey}/flight_loads/${loadKey}.json`));
  }
  /** The ticket is called like its load. */
  async function askByTicket(loadKey: string, toolKey?: string, params?: object): Promise<void> {
    ask(loadKey, toolKey, params).flush({ ticket: loadKey });
    await settle();
  }

  /** What the next tick asks for, by tool. */
  async function tick(after = 3500): Promise<Record<string, TestRequest>> {
    await vi.advanceTimersByTimeAsync(after);
    const polls = api.match(({ url }) => url.endsWith('/flight_load_by_tickets.json'));
    // The URL ends in `ticketing/flight_loads/flight_load_by_tickets.json`, so the third part from
    // the end is the tool.
    return Object.fromEntries(polls.map((poll) => [poll.request.url.split('/').at(-3), poll]));
  }

  it('files a load that comes at once, and the failure of one that does not', async () => {
    ask('A').flush([load('A')]);
    // An answer whose first load has another id counts as a failure of B, and C is not filed.
    ask('B').flush([load('C')]);
    ask('D').flush({ error: 'No' }, { status: 422, statusText: '' });
    await settle();
    expect(loads()).toEqual({ A: load('A') });
    expect(Object.keys(errors() ?? {})).toEqual(['B', 'D']);
    // No ticket was handed out, so no clock runs and nothing is polled.
    expect(await tick()).toEqual({});
  });

  it('asks about the open tickets of each tool with one request, until there are none', async () => {
    await askByTicket('A');
    await askByTicket('B');
    // The clock started with ticket A. C joins it after 3000 ms and is asked about 500 ms later,
    // at 3500, not after a full interval of its own.
    await vi.advanceTimersByTimeAsync(3000);
    await askByTicket('C', 'listing', { invited_traveler_id: 7 });

    const { ticketing, listing } = await tick(500);
    // A and B were asked for without a traveler, yet the 7 is here: the params of the newest
    // request go with the polls of all tools.
    expect(ticketing.request.body).toEqual({
      act: 'checkFlightLoad',
      invited_traveler_id: 7,
      tickets: '{"A":"A","B":"B"}',
    });
    expect(listing.request.body).toMatchObject({ tickets: '{"C":"C"}' });
    // B is still waiting and stays among the open ones, and X is a ticket nobody holds, which is
    // ignored.
    ticketing.flush({
      tickets: { A: { status: close, response: [load('A')] }, B: { status: waiting }, X: { status: close } },
    });
    listing.flush({ tickets: { C: { status: error } } });
    expect(loads()).toEqual({ A: load('A'), C: load('C', 'N/A') });

    const next = await tick();
    expect(Object.keys(next)).toEqual(['ticketing']);
    expect(next['ticketing'].request.body).toMatchObject({ tickets: '{"B":"B"}' });
    next['ticketing'].flush({ tickets: { B: { status: close, response: [load('B', '0/150')] } } });
    expect(loads()?.['B']).toEqual(load('B', '0/150'));
    // This tick finds no open ticket for either tool, and that is what stops the clock.
    expect(await tick()).toEqual({});
    expect(vi.getTimerCount()).toBe(0);
  });

  it('gives a ticket up after six polls, also after failed ones', async () => {
    await askByTicket('A');
    // Attempts are counted when a poll goes out, whatever comes back: they go from 0 to 6 in six
    // ticks. The seventh finds 6 above the limit of 5, closes the ticket as N/A and sends nothing.
    for (let polls = 1; polls <= 6; polls++) {
      const { ticketing } = await tick();
      if (polls % 2) ticketing.flush(null, { status: 500, statusText: '' });
      else ticketing.flush({ tickets: { A: { status: open } } });
      expect(loads()).toEqual({});
    }
    expect(await tick()).toEqual({});
    expect(loads()).toEqual({ A: load('A', 'N/A') });
    expect(vi.getTimerCount()).toBe(0);
  });

  it('forgets with the session what it has asked for, and for whom', async () => {
    await askByTicket('A', 'ticketing', { invited_traveler_id: 7 });
    const { ticketing } = await tick();
    const late = ask('B');
    store.dispatch(AuthApiActions.logout());
    // One request is a poll and the other a first question; the end of the session cancels both.
    expect([ticketing.cancelled, late.cancelled]).toEqual([true, true]);
    expect(await tick()).toEqual({});

    await askByTicket('C');
    const polls = await tick();
    // Ticket A is gone from the body, and C has started a new clock after the old one was stopped.
    expect(polls['ticketing'].request.body).toEqual({ act: 'checkFlightLoad', tickets: '{"C":"C"}' });
  });
});

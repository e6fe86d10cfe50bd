/*
 * Drives the flight part of the store from dispatched action to state, with the real effects,
 * service and reducer and only HTTP replaced. Each test dispatches, answers the request that this
 * caused, and then reads the state; a request must have been dispatched before it can be answered.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTestPage } from '@app/testing/provide-test-page';
import { provideWatchlist } from './provide-watchlist';
import { FlightWatchlistActions } from './watchlist.actions';
import { selectFlightWatchlistState } from './watchlist.selectors';

/**
 * For 1 this gives `id` 1, `api_id` 'a1' and flight number '1', so that a mix-up of the two ids
 * would show in the addresses.
 */
const watched = (id: number) => ({ id, api_id: `a${id}`, watching_data: { flightNumber: `${id}` } });
const refused = { status: 422, statusText: 'No' };

describe('the watched flights', () => {
  let store: Store;

  const state = () => store.selectSignal(selectFlightWatchlistState)();
  const numbers = () => state().watchlist.map(({ watching_data }) => watching_data.flightNumber);
  // `expectOne` throws unless exactly one open request matches, so this also proves that nothing
  // was sent twice.
  const asked = (method: string, path: string) =>
    TestBed.inject(HttpTestingController).expectOne((request) => {
      return request.method === method && request.url.endsWith(path);
    });
  const list = () => asked('GET', '/api/v1/flights/watchers.json');
  const removal = (id: number) => asked('DELETE', `/api/v1/flights/watchers/a${id}.json`);
  const load = (...ids: number[]) => {
    store.dispatch(FlightWatchlistActions.loadFlightWatchlist());
    list().flush(ids.map(watched));
  };
  const remove = (id: number) =>
    store.dispatch(FlightWatchlistActions.removeWatcher({ id: `a${id}`, flightId: id }));

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideWatchlist()] });
    store = TestBed.inject(Store);
  });
  // Fails a test that leaves a request unanswered, such as a load that should not have been made.
  afterEach(() => TestBed.inject(HttpTestingController).verify());

  it('stay as they are when a later load fails, or brings something else', () => {
    load(1, 2);
    // Neither answer is the bare array that `getFlightWatchers` needs, though both come with
    // status 200.
    for (const answer of [{ data: [] }, null]) {
      store.dispatch(FlightWatchlistActions.loadFlightWatchlist());
      expect(state().pending).toBe(true);
      list().flush(answer);
      expect(state().pending).toBe(false);
      expect(numbers()).toEqual(['1', '2']);
    }
  });

  it('have a new one at their end, which has its ids once they are loaded again', () => {
    load(1);
    const flightId = JSON.stringify({ flightNumber: '2' });
    const params = {
      watchlist: {
        serviceClass: 'Y' as const,
        flights: [flightId],
        watchlist_notification_type_ids: [9, 11, 13, 15],
      },
    };
    store.dispatch(FlightWatchlistActions.createFlightWatchlist({ toolkey: 'listing', params, flightId }));
    const creation = asked('POST', '/flights/listing/check_load_watcher.json');
    expect(creation.request.body).toEqual(params);
    creation.flush({});
    expect(state().creating).toEqual([]);
    // The whole entry is compared, to show that it has neither `id` nor `api_id` yet.
    expect(state().watchlist[1]).toEqual({ watching_data: { flightNumber: '2' } });

    load(1, 2);
    expect(state().watchlist[1].id).toBe(2);
  });

  it('lose those that were taken off, whichever answer comes first', () => {
    load(1, 2, 3);
    remove(1);
    remove(3);
    // Both removals are open at once and the later is answered first; the earlier must still take
    // off its own flight.
    const [first, second] = [removal(1), removal(3)];
    second.flush({});
    expect(numbers()).toEqual(['1', '2']);
    first.flush({});
    expect(numbers()).toEqual(['2']);
  });

  it('are only loaded again after a failed removal when the flight may have gone', () => {
    load(1, 2);
    remove(1);
    // 422 is a refusal, so no load follows. If one did, `list()` below would find two requests and
    // throw.
    removal(1).flush({}, refused);
    expect(numbers()).toEqual(['1', '2']);

    remove(1);
    // A network error: whether the removal was carried out is unknown, hence the load.
    removal(1).error(new ProgressEvent('error'));
    list().flush([watched(1), watched(2)]);
    remove(1);
    removal(1).flush({}, { status: 404, statusText: 'Gone' });
    list().flush([watched(2)]);
    expect(numbers()).toEqual(['2']);
  });
});

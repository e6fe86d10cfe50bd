/*
 * Drives the hotel part of the store through real effects, service and reducer, with HTTP answered
 * by hand. The watchlist is registered in a child injector after the app's own providers, as a
 * lazily loaded module would do it, which lets a test register it twice. Tests dispatch, answer
 * the open request by its method and compare the state.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelWatcherParams } from './hotel-watchlist.model';
import { provideWatchlist } from './provide-watchlist';
import { HotelWatchlistActions } from './watchlist.actions';
import { selectHotelWatchlistState } from './watchlist.selectors';

const params: HotelWatcherParams = {
  hotel_id: '000123',
  hotel_name: 'Hotel Ribeira Nova',
  guests: ['2'],
  rooms: 1,
};
/**
 * Two stays at one hotel, alike in `hotel_id` but not in `id`, to tell a removal by stay from one
 * by hotel.
 */
const here = { id: 1, hotel_id: 'EAN:PKG:H42', checkin: '2027-03-28' };
const sameHotel = { id: 2, hotel_id: 'EAN:PKG:H42', checkin: '2027-05-01' };

describe('the watched hotels', () => {
  let store: Store;
  let types: string[];

  const state = () => store.selectSignal(selectHotelWatchlistState)();
  // Looks at the method alone, so at most one GET, POST or DELETE may be open when it is called.
  const asked = (method: string) => TestBed.inject(HttpTestingController).expectOne({ method });
  const refused = { status: 422, statusText: 'No' };
  /** As a module does when it loads. */
  const register = () => createEnvironmentInjector([provideWatchlist()], TestBed.inject(EnvironmentInjector));
  // Called without arguments it loads an empty list, which is not the same as null.
  const load = (...data: object[]) => {
    store.dispatch(HotelWatchlistActions.loadHotelWatchlist());
    asked('GET').flush({ data });
  };

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    store = TestBed.inject(Store);
    types = [];
    // Subscribed before the watchlist is registered, so that `types` records the actions from then
    // on in their order.
    TestBed.inject(Actions).subscribe(({ type }) => types.push(type));
    register();
  });

  it('keep their list and their one reaction when a second module registers them', () => {
    load(here);
    // Must neither reset the state nor subscribe the effects again. With a second subscription the
    // add below would send two POSTs, and `asked` would throw.
    register();
    expect(state().watchlist).toEqual([here]);
    store.dispatch(HotelWatchlistActions.addWatcher({ params, hotelId: 'H42' }));
    asked('POST').flush({});
    expect(types.filter((type) => type === '[Hotel Watchlist] Add Watcher Success')).toHaveLength(1);
  });

  it('are unknown until they are loaded, and stay when a later load fails', () => {
    expect(state()).toMatchObject({ watchlist: null, pending: false });
    store.dispatch(HotelWatchlistActions.loadHotelWatchlist());
    expect(state().pending).toBe(true);
    // `data` is no array here, so the list stays unknown rather than becoming empty.
    asked('GET').flush({ data: null });
    expect(state()).toMatchObject({ watchlist: null, pending: false });

    load(here);
    store.dispatch(HotelWatchlistActions.loadHotelWatchlist());
    // The list from the load before is kept beside the new error, so a screen can go on showing
    // it.
    asked('GET').flush({}, refused);
    expect(state()).toMatchObject({ watchlist: [here], pending: false, error: { status: 422 } });
  });

  it('change side by side, each under its own key', () => {
    load(here);
    store.dispatch(HotelWatchlistActions.addWatcher({ params, hotelId: 'H7' }));
    store.dispatch(HotelWatchlistActions.removeWatcher({ id: 1, hotelId: 'H42' }));
    expect(state().updatePending).toEqual({ H7: true, H42: true });

    // The refused add ends the mark of H7 only, and also starts a load.
    asked('POST').flush({ error_code: 'Full' }, refused);
    expect(state().updatePending).toEqual({ H7: false, H42: true });
    asked('DELETE').flush({}, refused);
    expect(state()).toMatchObject({ updatePending: { H42: false }, watchlist: [here] });
    // Still true because of that load, which nobody has answered; the refused removal did not ask
    // for one.
    expect(state().pending).toBe(true);

    store.dispatch(HotelWatchlistActions.addWatcher({ params, hotelId: 'H7' }));
    // An add counts as done even with an empty answer, since its content is not read.
    asked('POST').flush(null);
    expect(state().updatePending).toEqual({ H7: false, H42: false });
  });

  it('are loaded again when a change got no answer: it may have been made', () => {
    load();
    store.dispatch(HotelWatchlistActions.addWatcher({ params, hotelId: 'H42' }));
    // No answer at all: the failure is followed by a load, which here shows that the stay was
    // added.
    asked('POST').error(new ProgressEvent('error'));
    asked('GET').flush({ data: [here] });
    expect(state().watchlist).toEqual([here]);

    store.dispatch(HotelWatchlistActions.removeWatcher({ id: 1, hotelId: 'H42' }));
    // With 404 the watcher is already gone, so the list is loaded again although the removal
    // failed.
    asked('DELETE').flush({}, { status: 404, statusText: 'Gone' });
    asked('GET').flush({ data: [] });
    expect(state().watchlist).toEqual([]);
  });

  it('lose only the stay that was taken off', () => {
    load(here, sameHotel);
    store.dispatch(HotelWatchlistActions.removeWatcher({ id: 1, hotelId: 'H42' }));
    asked('DELETE').flush({}, refused);
    // `pending` is false because a refusal with 422 causes no load.
    expect(state()).toMatchObject({ watchlist: [here, sameHotel], pending: false });
    store.dispatch(HotelWatchlistActions.removeWatcher({ id: 1, hotelId: 'H42' }));
    asked('DELETE').flush({});
    expect(state().watchlist).toEqual([sameHotel]);

    load(here, sameHotel, { id: 3, hotel_id: 'EAN:PKG:H7' });
    // Dispatched directly, without an `id`: both stays at H42 go, and the one at H7 remains.
    store.dispatch(HotelWatchlistActions.removeWatcherSuccess({ hotelId: 'EAN:PKG:H42' }));
    expect(state().watchlist).toMatchObject([{ id: 3 }]);
  });

  it.each([
    ['a new page of results clears them', HotelWatchlistActions.clearWatcherPending()],
    ['the member logs out', AuthApiActions.logout()],
  ])('are forgotten when %s, also while one is taken off', (_case, end) => {
    load(here);
    store.dispatch(HotelWatchlistActions.removeWatcher({ id: 1, hotelId: 'H42' }));
    const removal = asked('DELETE');
    store.dispatch(end);
    expect(state()).toMatchObject({ watchlist: null, updatePending: {} });
    // The end may have cancelled the removal, and flushing a cancelled request throws. Where it is
    // still open, its success meets a null list, which must stay null.
    if (!removal.cancelled) removal.flush({});
    expect(state().watchlist).toBeNull();
  });
});

/*
 * Drives the watch pill through a real store and a mocked HTTP backend, from a tap to the request
 * it causes. The draw function logs an account in, renders the button and forwards its outputs to
 * the store; tests then tap, answer requests by hand and read the pill's state. The watchlist is
 * an input of its own, so an answer from the backend changes the pill's mark only when a test sets
 * that input.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { dayFromToday } from '@app/core/dates/day';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Account } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { HotelWatchlistActions } from '@app/watchlist/store/watchlist.actions';
import { Hotel } from './hotel.model';
import { WatchlistButtonComponent } from './watchlist-button.component';

/**
 * The days are counted from today because the pill is missing for a stay that begins today. The
 * short id 011H42 and hotel_id H42 name the same hotel, and orvo is a separate number.
 */
const ribeira: Hotel = {
  id: '011H42',
  orvo: 123,
  hotel_id: 'H42',
  displayable_id: 'ribeira-nova',
  name: 'Hotel Ribeira Nova',
  image: '//pictures.example/a.jpg',
  location: { city: 'Miami', state: 'Florida', country: 'US', latitude: 25.8, longitude: -80.2 },
  star_rating: 4,
  checkin: dayFromToday(1),
  checkout: dayFromToday(5),
  display_rate: 118,
  total: 472,
  total_cost: 472,
  nights: 4,
  number_of_rooms: 2,
};

describe('the watch pill', () => {
  // Shared by all tests, hence the reset at the start of draw.
  const logEvent = vi.fn();
  const openHotel = vi.fn();

  /** The host hands changes to the store, as the results page does. */
  async function draw(hotel: Partial<Hotel> = {}, watchlist?: HotelWatcher[], account: Account = { id: 7 }) {
    logEvent.mockReset();
    openHotel.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideWatchlist(),
        { provide: AnalyticsService, useValue: { logEvent } },
      ],
    });
    const store = TestBed.inject(Store);
    // Logged in before the button exists, so that the account is there from the first rendering.
    store.dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account } }));
    const fixture = TestBed.createComponent(WatchlistButtonComponent);
    // Two rooms, split at the bar: the request carries them as '2,5' and '1'.
    setInputs(fixture, { hotel: { ...ribeira, ...hotel }, guests: '2,5|1', watchlist });
    const { addWatcher, removeWatcher } = fixture.componentInstance;
    // The button only emits; without these two subscriptions no request would go out.
    addWatcher.subscribe((change) => store.dispatch(HotelWatchlistActions.addWatcher(change)));
    removeWatcher.subscribe((change) => store.dispatch(HotelWatchlistActions.removeWatcher(change)));
    const card: HTMLElement = fixture.nativeElement;
    // Stands for the card around the pill: a tap that bubbles up would open the hotel.
    card.addEventListener('click', openHotel);
    // Looked up anew each time, since the button may be absent or drawn again.
    const pill = () => card.querySelector('button');
    await fixture.whenStable();
    return {
      store,
      fixture,
      api: TestBed.inject(HttpTestingController),
      tap: () => pill()?.click(),
      state: async () => {
        await fixture.whenStable();
        const isBusy = pill()?.ariaDisabled === 'true';
        // Gives null where there is no pill, which is what the cases without one expect.
        return pill() && `${pill()?.ariaPressed === 'true' ? 'watched' : 'plus'}${isBusy ? ', busy' : ''}`;
      },
    };
  }

  // A watcher matches by the app's number or by the supplier's own id. EPS:RET:H42 and 011H42 both
  // strip to H42, so they match although their suppliers differ. The watcher with neither field
  // matches nothing, because empty values are ruled out before comparing.
  it.each<[string, Partial<Hotel>, HotelWatcher[] | undefined, string | null]>([
    ['a stay that begins tomorrow', {}, undefined, 'plus'],
    ['a stay that begins today', { checkin: dayFromToday() }, undefined, null],
    ['a hotel without an id', { id: '' }, undefined, null],
    ['its own number', { id: '021X9' }, [{ id: 1, orvo: 123, hotel_id: 'EAN:PKG:H42' }], 'watched'],
    ["the supplier's id", { orvo: null }, [{ id: 1, hotel_id: 'EPS:RET:H42' }], 'watched'],
    ['other hotels', {}, [{ id: 1, orvo: 124, hotel_id: 'EAN:PKG:H43' }, { id: 2 }], 'plus'],
  ])('knows %s', async (_case, hotel, watchlist, expected) => {
    const { state } = await draw(hotel, watchlist);
    expect(await state()).toBe(expected);
  });

  it('asks once for a hotel that is tapped twice, and shows the plus again after a refusal', async () => {
    const { api, state, tap } = await draw();
    tap();
    tap();
    expect(await state()).toBe('plus, busy');
    // expectOne fails if the second tap has sent a request too.
    const request = api.expectOne({ method: 'POST' });
    // The hotel_id is 000123 here, made with the app's number 123; a hotel without that number
    // sends its own id instead, as a later test shows.
    expect(request.request.body).toEqual({
      address: 'US, Florida, Miami',
      checkin: ribeira.checkin,
      checkout: ribeira.checkout,
      city: 'Miami',
      display_rate: 118,
      guests: ['2,5', '1'],
      orvo: 123,
      hotel_id: '000123',
      hotel_image: '//pictures.example/a.jpg',
      hotel_name: 'Hotel Ribeira Nova',
      hotel_service_id: 'ribeira-nova',
      rating: 4,
      rooms: 2,
    });
    request.flush({ error_code: 'Full' }, { status: 422, statusText: 'No' });
    // The refusal is followed by a fresh load of the list, which has to be answered before the
    // pill is idle again.
    api.expectOne({ method: 'GET' }).flush({ data: [] });
    expect(await state()).toBe('plus');
    expect(openHotel).not.toHaveBeenCalled();
  });

  it('does not take a hotel off again by the second of two quick taps', async () => {
    const { api, fixture, state, tap } = await draw();
    tap();
    api.expectOne({ method: 'POST' }).flush({});
    // The host's part is played by hand: the new watcher arrives as an input. From here on a tap
    // would mean removal, which is why the second one must be ignored.
    fixture.componentRef.setInput('watchlist', [{ id: 88, orvo: 123 }]);
    expect(await state()).toBe('watched');
    tap();
    api.expectNone({ method: 'DELETE' });
  });

  it('sends what it has of a hotel without a place and a number', async () => {
    const { api, tap } = await draw({
      orvo: null,
      location: undefined,
      address: 'Rua Nova 1',
      city: 'Porto',
    });
    tap();
    const { body } = api.expectOne({ method: 'POST' }).request;
    // With no location, address and city come from the hotel's own fields.
    expect(body).toMatchObject({ address: 'Rua Nova 1', city: 'Porto', hotel_id: '011H42' });
  });

  it('takes a hotel off by the id of its watcher', async () => {
    const { api, state, tap } = await draw({}, [{ id: 88, orvo: 123 }]);
    tap();
    expect(await state()).toBe('watched, busy');
    // The address ends in the watcher's id 88, not in the hotel's number 123.
    expect(api.expectOne({ method: 'DELETE' }).request.url).toMatch(/\/watchers\/88\.json$/);
  });

  it('waits for the list, and takes no tap meanwhile', async () => {
    const { store, state, tap } = await draw();
    // The load is left unanswered, so the list stays pending while the pill is tapped.
    store.dispatch(HotelWatchlistActions.loadHotelWatchlist());
    tap();
    expect(await state()).toBe('plus, busy');
    expect(logEvent).not.toHaveBeenCalled();
    // Even a tap that is refused must not reach the card beneath.
    expect(openHotel).not.toHaveBeenCalled();
  });

  // Without an id of its own the account is reported by idMembers, and is_invited turns true.
  it.each<[Account, object]>([
    [
      { id: 7, idMembers: 8, airlineCode: 'NV' },
      { user_id: 7, is_invited: false },
    ],
    [
      { idMembers: 8, airlineCode: '100' },
      { user_id: 8, is_invited: true },
    ],
  ])('reports who has watched what: %j', async (account, expected) => {
    const { tap } = await draw({}, undefined, account);
    tap();
    // The quantity of 8 agrees with four nights in two rooms, and EAN is the supplier behind the
    // 01 of 011H42.
    const item = { item_id: 123, item_category_3: '', item_variant: 'EAN', quantity: 8, price: 472 };
    expect(logEvent.mock.calls).toEqual([
      ['add_watchlist', expect.objectContaining({ ...expected, items: [expect.objectContaining(item)] })],
    ]);
  });
});

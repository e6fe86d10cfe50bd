/*
 * Runs the whole watchlist page against its real store, with HTTP, analytics, feature names and
 * the loading overlay replaced by fakes. `open` builds the page, enters it and returns the handles
 * by which a test answers requests, changes segments and leaves or enters again. The fake overlay
 * writes to variables shared by the tests, so what it says can be compared with what the page
 * shows. Requests stay open until a test answers them, which lets it look at the states in
 * between.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { defer, of } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { loadFeatureFlagsSuccess } from '@app/core/store/shared/feature-flags/feature-flags.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelWatchlistCardComponent } from '@app/watchlist/hotel-card/hotel-watchlist-card.component';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { HotelWatchlistActions } from '@app/watchlist/store/watchlist.actions';
import { WatchlistPageComponent } from './watchlist.page';

/**
 * Four nights in two rooms, hence the quantity of 8 in the removal event. The part of `room_id`
 * before the first `~` becomes its `item_list_id`.
 */
const here = {
  id: 1,
  orvo: 42,
  hotel_id: 'EAN:PKG:H42',
  hotel_name: 'Hotel Ribeira Nova',
  hotel_star_rating: 4,
  accommodation_type: { id: 7 },
  room_id: '011R1~a~b',
  room_latest_display_rate: 118,
  checkin: '2027-06-07',
  checkout: '2027-06-11',
  rooms: 2,
};

describe('WatchlistPageComponent', () => {
  const logEvent = vi.fn();
  /** What the overlay says; nothing while it is down. */
  let overlay: string | undefined;
  // Taken from the latest call of `present`, since the same overlay may be presented again with
  // other options.
  let canBeTappedAway: boolean;

  // The fake for the feature names copies `names` at each subscription, so a test can change that
  // array between two visits and the page gets a new list.
  async function open({ names = [] as string[], tab = undefined as string | undefined } = {}) {
    const loadingHelper = {
      // The page passes no message while its lists load, so 'loading...' stands for that overlay
      // and any other text for one with a message of its own.
      present: async ({ message = 'loading...', backdropDismiss = false } = {}) => {
        overlay = message;
        canBeTappedAway = backdropDismiss;
      },
      dismiss: async () => void (overlay = undefined),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideWatchlist(),
        { provide: ActivatedRoute, useValue: { snapshot: { params: { tab } } } },
        { provide: FeatureNames, useValue: { known$: () => defer(() => of([...names])) } },
        { provide: AnalyticsService, useValue: { logEvent } },
        { provide: LoadingHelper, useValue: loadingHelper },
      ],
    });
    const fixture = TestBed.createComponent(WatchlistPageComponent);
    const element: HTMLElement = fixture.nativeElement;
    // No router outlet runs here, so Ionic's page events are sent by hand.
    const go = async (event: 'ionViewWillEnter' | 'ionViewWillLeave') => {
      element.dispatchEvent(new Event(event));
      await fixture.whenStable();
    };
    await go('ionViewWillEnter');

    const api = TestBed.inject(HttpTestingController);
    // `match` also takes the requests it finds out of the controller. A second call therefore
    // tells only of newer ones, and what was counted here can no longer be answered through
    // `answer`.
    const asked = (path: string) =>
      api.match(({ url }) => url.endsWith(path)).filter(({ cancelled }) => !cancelled);
    return {
      go,
      settle: () => fixture.whenStable(),
      asked,
      // A null body stands for a failure with status 500. Exactly one live request must be
      // waiting, so a load that was sent twice fails the test here.
      answer: async (path: string, body: object | null) => {
        const [status, statusText] = body ? [200, 'OK'] : [500, 'No'];
        const [request, ...others] = asked(path);
        expect(others).toEqual([]);
        request.flush(body, { status, statusText });
        await fixture.whenStable();
      },
      segment: () => element.querySelector('ion-segment')?.value,
      segments: () => [...element.querySelectorAll('ion-segment-button')].map(({ value }) => value),
      content: () => element.querySelector('ion-content')?.textContent?.trim() ?? '',
      find: (selector: string) => element.querySelector<HTMLElement>(selector)!,
      tap: async (selector: string) => {
        element.querySelector<HTMLElement>(selector)!.click();
        await fixture.whenStable();
      },
      // The event alone tells the page of the choice; the segment itself is not operated.
      choose: async (value: string) => {
        const choice = new CustomEvent('ionChange', { detail: { value } });
        element.querySelector('ion-segment')!.dispatchEvent(choice);
        await fixture.whenStable();
      },
      /** The first one. */
      deleteHotel: () =>
        fixture.debugElement
          .query(By.directive(HotelWatchlistCardComponent))
          .triggerEventHandler('deleteClick'),
    };
  }

  const hotels = '/api/v1/hotels/watchers.json';
  const flights = '/api/v1/flights/watchers.json';
  const views = () => logEvent.mock.calls.map(([, { line_of_business }]) => line_of_business);

  // The spy is shared by all tests, and its calls would otherwise add up.
  beforeEach(() => {
    logEvent.mockClear();
    overlay = undefined;
  });

  // 'constructor' is a name that every plain object inherits, so a bare lookup among the tabs
  // would find something for it. In the last case the link opens the flights although the member
  // has none: no flights are asked for or logged, and neither is a view of hotels, as their
  // segment is not the one that shows.
  it.each([
    [['ticketing'], undefined, 'flightWatchlist', ['Flights']],
    [['mfa', 'listing'], 'hotels', 'hotelWatchlist', ['Flights', 'Hotels']],
    [['ticketing_invited'], 'constructor', 'flightWatchlist', ['Flights']],
    [['mfa'], undefined, 'hotelWatchlist', ['Hotels']],
    [[], 'flights', 'flightWatchlist', []],
  ])('with the features %j and a link to %s begins on %s', async (names, tab, segment, viewed) => {
    const page = await open({ names, tab });
    const hasFlights = viewed.includes('Flights');
    expect(page.segment()).toBe(segment);
    expect(page.segments()).toEqual(hasFlights ? ['flightWatchlist', 'hotelWatchlist'] : ['hotelWatchlist']);
    expect(page.asked(flights)).toHaveLength(hasFlights ? 1 : 0);
    expect(page.asked(hotels)).toHaveLength(1);
    expect(views()).toEqual(viewed);
  });

  it('has hotels alone at a visit when the names of the features do not come', async () => {
    const names = ['ticketing'];
    const page = await open({ names });
    await page.go('ionViewWillLeave');
    // Emptied in place, because the fake holds on to this very array.
    names.length = 0;
    await page.go('ionViewWillEnter');
    expect([page.segment(), page.segments()]).toEqual(['hotelWatchlist', ['hotelWatchlist']]);
  });

  it('calls a list empty once that list has come, and offers another try when it has not', async () => {
    const page = await open({ names: ['ticketing'] });
    expect([overlay, page.content()]).toEqual(['loading...', '']);
    expect(page.find('watchlist-skeleton')).not.toBeNull();
    await page.answer(hotels, { data: [] });
    // The flights are the segment that shows, so the answer for the hotels does not end the wait.
    expect([overlay, page.content()]).toEqual(['loading...', '']);
    // A second visit asks anew.
    await page.go('ionViewWillLeave');
    await page.go('ionViewWillEnter');
    expect([overlay, page.content()]).toEqual(['loading...', '']);
    // The first visit left its request for flights unanswered. It has to be cancelled by now, or
    // `answer` would find two.
    await page.answer(flights, null);
    expect([overlay, page.content()]).toEqual([undefined, expect.stringContaining('generic_error')]);

    await page.tap('no-content ion-button');
    expect(overlay).toBe('loading...');
    // Flights come as a bare array, hotels inside `data`.
    await page.answer(flights, []);
    expect([overlay, page.content()]).toEqual([undefined, expect.stringContaining('no_flight_watchlist')]);
  });

  it('does not call hotels off the list that a hotel search has forgotten', async () => {
    const page = await open();
    await page.answer(hotels, { data: [here] });
    await page.go('ionViewWillLeave');
    // This empties the list in the store after its first load has ended, so the page may not rely
    // on that load alone to call the list known.
    TestBed.inject(Store).dispatch(HotelWatchlistActions.clearWatcherPending());
    await page.go('ionViewWillEnter');
    expect([overlay, page.content()]).toEqual(['loading...', '']);
  });

  it('loads everything anew when the names of the features come late', async () => {
    const page = await open();
    await page.answer(hotels, { data: [here] });
    // The names reach the page through the store this time, not through the fake, and begin the
    // visit again with flights.
    TestBed.inject(Store).dispatch(loadFeatureFlagsSuccess({ featureFlags: ['ticketing'] }));
    await page.settle();
    // The first request for hotels was taken by `answer`, so the one counted here is new.
    expect([page.segment(), page.asked(hotels).length, page.asked(flights).length]).toEqual([
      'flightWatchlist',
      1,
      1,
    ]);
  });

  it('keeps a segment as it was left, with what the checks of flights have told', async () => {
    const page = await open({ names: ['ticketing'] });
    await page.answer(flights, [{ id: 1, watching_data: {} }]);
    await page.answer(hotels, { data: [here] });
    const flight = page.find('flight-watchlist');
    // A segment that was not opened yet is not built, even though its list has come.
    expect(page.find('hotel-watchlist')).toBeNull();
    await page.choose('hotelWatchlist');
    expect(page.find('ion-content:not([hidden])').contains(page.find('hotel-watchlist'))).toBe(true);
    await page.choose('flightWatchlist');
    // The very same element, not an equal one: a card built anew would have lost its state.
    expect(page.find('ion-content:not([hidden]) flight-watchlist')).toBe(flight);
  });

  it('lets the keyboard go on with the stay after the one that was taken off', async () => {
    const page = await open();
    await page.answer(hotels, { data: [here, { id: 2 }, { id: 3 }] });
    page.find('hotel-watchlist button').focus();
    // Held before the removal, as this card moves up to the first place afterwards.
    const next = page.find('hotel-watchlist:nth-child(2) button');
    page.deleteHotel();
    await page.answer('/api/v1/hotels/watchers/1.json', {});
    // Focus moves only after the half second that guards against a double tap, and that runs in
    // real time here.
    await vi.waitFor(() => expect(document.activeElement).toBe(next));
  });

  it('holds nobody for long when a removal gets no answer', async () => {
    // The faked clock also moves along with real time, so whatever waits for a timer meanwhile
    // still goes on.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const page = await open();
    await page.answer(hotels, { data: [here] });
    page.deleteHotel();
    await page.settle();
    expect([overlay, canBeTappedAway]).toEqual(['removing...', false]);
    // As long as `PATIENCE` in the removal service. The overlay stays but may now be dismissed.
    await vi.advanceTimersByTimeAsync(5000);
    await page.settle();
    expect([overlay, canBeTappedAway]).toEqual(['removing...', true]);
  });

  it('takes a stay off once, under an overlay that goes with the page', async () => {
    const page = await open();
    await page.answer(hotels, { data: [here, { id: 2 }] });
    // A new visit loads again, while the cards of the last one still show under the overlay.
    await page.go('ionViewWillLeave');
    await page.go('ionViewWillEnter');
    expect(overlay).toBe('loading...');
    // Drops the views logged so far, so that the removal is the only call left to compare.
    logEvent.mockClear();

    // Who has tapped that overlay away need not wait for the list.
    page.deleteHotel();
    await page.settle();
    expect(overlay).toBe('removing...');
    await page.go('ionViewWillLeave');
    expect(overlay).toBeUndefined();
    // Plays the overlay of another page. The removal ends after this and must leave it alone.
    overlay = "the next page's";

    await page.answer('/api/v1/hotels/watchers/1.json', {});
    // The next one now lies under the finger.
    page.deleteHotel();
    // The first removal has its answer, but its half second is not over, so the second tap is
    // dropped without a request.
    expect(page.asked('/api/v1/hotels/watchers/2.json')).toEqual([]);
    await vi.waitFor(() => expect(logEvent).toHaveBeenCalled());
    expect(overlay).toBe("the next page's");
    expect(logEvent.mock.calls).toEqual([
      [
        'delete_watchlist',
        {
          content_type: 'Hotels',
          line_of_business: 'Hotels',
          user_action: 'delete',
          item_name: 'Hotels delete watchlist',
          item_list_id: '011R1',
          user_id: undefined,
          is_invited: false,
          items: [
            {
              item_id: 42,
              item_name: 'Hotel Ribeira Nova',
              item_category: 'Hotel',
              item_category_2: 4,
              item_category_3: 7,
              item_list_id: '011R1',
              item_variant: 'EAN',
              quantity: 8,
              price: 118,
            },
          ],
        },
      ],
    ]);
  });
});

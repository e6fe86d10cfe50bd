/*
 * Drives the map component through its inputs, its buttons and the events of its page, with fakes
 * for the map service and the loading cover. Time is faked too, so each test changes something,
 * lets time pass by settle, drag or show, and then compares what the fake map holds with the cards
 * in the DOM. The fake service keeps every map that was made, in order, which shows whether a map
 * was moved, taken away or replaced.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { AppConfigActions, DeviceActions } from '@app/core/store/shared/shared.actions';
import { Hotel } from '@app/hotels/card/hotel.model';
import { MapService } from '@app/search-inputs/maps/map.service';
import { FakeMap, FakeMapService } from '@app/testing/fake-maps';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { MapNavigationsService, MapNavigationSource } from './map-navigations.service';
import { MapViewV2Component } from './map-view-v2.component';

const hotel = (id: string, latitude?: number, more?: Partial<Hotel>) =>
  ({
    id,
    name: id,
    display_rate: 100,
    total: 400,
    location: latitude === undefined ? undefined : { latitude, longitude: 0 },
    ...more,
  }) as Hotel;
/**
 * The distances matter: around latitude 0 the view holds one and two, but not far.
 */
const [one, two, far] = [hotel('one', 0), hotel('two', 0.5), hotel('far', 5)];

describe('the map of the results', () => {
  const maps = new FakeMapService();
  const loading = {
    present: vi.fn(async () => undefined),
    dismiss: vi.fn(async () => undefined),
  };
  const page = document.createElement('div');
  let fixture: ComponentFixture<MapViewV2Component>;
  const inputs = (values: object) => setInputs(fixture, values);

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    // The fake service and the page outlive each test, so the maps, the readiness and the class
    // that tests change are put back here.
    maps.maps.length = 0;
    maps.isReady = true;
    page.className = 'ion-page';
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideWatchlist(),
        { provide: MapService, useValue: maps },
        { provide: LoadingHelper, useValue: loading },
      ],
    });
    fixture = TestBed.createComponent(MapViewV2Component);
    page.append(fixture.nativeElement);
    document.body.append(page);
    // The hotel without a location takes part in the tests, but no marker is expected for it.
    inputs({ items: [one, two, far, hotel('nowhere')], centerLat: 0, centerLng: 0, streamingEnd: true });
  });

  // Nothing that waits on a timer goes on by itself here. The async form also lets promises run
  // between the timers.
  const settle = () => vi.advanceTimersByTimeAsync(50);
  // Asked for anew each time, since the component may have made another map meanwhile. Before the
  // first settle there may be none.
  const map = () => maps.maps.at(-1) as FakeMap;
  const drag = async (...center: number[]) => {
    map().move(...center);
    await vi.advanceTimersByTimeAsync(350);
  };
  const texts = () => map().markers.map(({ data, content }) => `${data.name} ${content}`);
  // The marker's state is read here and the card's in shown(); tests compare both, as the two must
  // agree.
  const active = () =>
    map()
      .markers.filter(({ element }) => element.classList.contains('marker-active'))
      .map(({ data }) => data.name);
  const cards = () =>
    [...fixture.nativeElement.querySelectorAll('li')].map((card) => card.querySelector('h2').innerText);
  const shown = () => fixture.nativeElement.querySelector('li.selected h2')?.textContent.trim();
  const show = async (event: 'ionViewDidEnter' | 'ionViewDidLeave') => {
    page.dispatchEvent(new Event(event));
    await settle();
  };

  it('marks what is in view, and all where nothing is; the selected hotel stays so while it can', async () => {
    await settle();
    expect(texts()).toEqual(['one $100', 'two $100']);
    expect([active(), shown()]).toEqual([['one'], 'one']);
    map().markers[1].tap?.();
    await settle();
    expect([active(), shown()]).toEqual([['two'], 'two']);
    // The selection is cleared by hand, and a click on the map has to bring it back to the same
    // marker.
    map().selectedAnnotation = null;
    fixture.nativeElement.querySelector('.map').click();
    expect(map().selectedAnnotation).toBe(map().markers[1]);

    // With the centre at 1.2, two is 0.7 away and still in view, while one has left it. At 5 only
    // far is near, so the selection has to pass to it. At 20 no hotel is near: all three are
    // marked and far stays selected.
    await drag(1.2, 0);
    expect(texts()).toEqual(['two $100']);
    expect(shown()).toBe('two');
    await drag(5, 0);
    expect([active(), shown()]).toEqual([['far'], 'far']);
    await drag(20, 0);
    expect(texts()).toEqual(['one $100', 'two $100', 'far $100']);
    expect([active(), shown()]).toEqual([['far'], 'far']);
  });

  it('leaves the markers alone while nothing changes on them', async () => {
    await settle();
    expect(map().drawings).toBe(1);
    await drag(0.1, 0);
    map().markers[1].tap?.();
    // Copies with equal contents: comparing the objects themselves would find three changed hotels
    // and draw again.
    inputs({ items: [{ ...one }, { ...two }, { ...far }] });
    await settle();
    expect(map().drawings).toBe(1);
    expect(active()).toEqual(['two']);
  });

  it('shows prices with credits, where somebody has worked them out', async () => {
    // Only the first hotel has a price with credits. Once they apply, 69.4 is shown as 69, and the
    // second keeps its 100.
    inputs({
      items: [{ ...one, display_rate_with_credits: 69.4 }, two],
      hotelMeta: { summary: { applied_currency_exchange_rate: { to: 'EUR' } } },
    });
    await settle();
    expect(texts()).toEqual(['one €100', 'two €100']);
    inputs({ applyCredits: true });
    await settle();
    expect(texts()).toEqual(['one €69', 'two €100']);
  });

  it('stands again with the same hotel selected, whichever way the member comes back from it', async () => {
    const opened = vi.fn();
    fixture.componentInstance.itemSelected.subscribe(opened);
    await settle();
    map().markers[1].tap?.();
    await settle();
    fixture.nativeElement.querySelector('li.selected button').click();
    expect(opened).toHaveBeenCalledExactlyOnceWith(two);

    inputs({ hotelIdSelected: 'two' });
    await show('ionViewDidLeave');
    // One entry for each map ever made: leaving takes the first away, and coming back makes a
    // second instead of reviving it.
    expect(maps.maps.map(({ isThere }) => isThere)).toEqual([false]);
    await show('ionViewDidEnter');
    expect(maps.maps.map(({ isThere }) => isThere)).toEqual([false, true]);
    expect(map().center).toEqual([0.5, 0]);
    expect([active(), shown()]).toEqual([['two'], 'two']);

    await show('ionViewDidLeave');
    // The announcement alone is not enough: while the page is hidden no third map may appear, and
    // once it is visible one must.
    for (const isVisible of [false, true]) {
      page.classList.toggle('ion-page-hidden', !isVisible);
      TestBed.inject(MapNavigationsService).willPerformNavigationFrom(MapNavigationSource.hotelDetails);
      await vi.advanceTimersByTimeAsync(550);
      expect(maps.maps.map(({ isThere }) => isThere)).toEqual([false, false, ...(isVisible ? [true] : [])]);
    }

    // The selected hotel is no longer among the items, so the selection moves to one that is.
    inputs({ items: [far] });
    await settle();
    expect([active(), shown()]).toEqual([['far'], 'far']);
  });

  it('begins at the hotel that was opened from the list', async () => {
    inputs({ hotelIdSelected: 'far' });
    await settle();
    // The opened hotel decides the centre, although centerLat is still 0.
    expect(map().center).toEqual([5, 0]);
    expect([active(), shown()]).toEqual([['far'], 'far']);
  });

  it('goes to another place with the search, and to another theme with the app', async () => {
    await settle();
    inputs({ items: [], centerLat: 5, pending: true });
    await settle();
    expect(map().center).toEqual([5, 0]);
    expect(texts()).toEqual([]);
    inputs({ items: [far], pending: false });
    await settle();
    // A new search moves the map that is there; the change of theme below replaces it, and the
    // selection has to survive that.
    expect([maps.maps.length, shown()]).toEqual([1, 'far']);

    TestBed.inject(Store).dispatch(DeviceActions.updateDarkMode({ dark_mode: true }));
    await settle();
    expect(maps.maps.map(({ isThere }) => isThere)).toEqual([false, true]);
    expect(active()).toEqual(['far']);
  });

  it('covers the app while it searches, no longer than it is there', async () => {
    inputs({ pending: true });
    await settle();
    expect(loading.present).toHaveBeenCalledOnce();
    expect(loading.dismiss).not.toHaveBeenCalled();
    // pending is still true at this point, so it is the end of the component that has to lift the
    // cover.
    fixture.destroy();
    expect(loading.dismiss).toHaveBeenCalledOnce();
    expect(map().isThere).toBe(false);
  });

  it('has cards and the way to the list also where there is no map', async () => {
    maps.isReady = false;
    const showList = vi.fn();
    fixture.componentInstance.showList.subscribe(showList);
    TestBed.inject(Store).dispatch(
      AppConfigActions.getAppConfigSuccess({ config: { mobile_max_slider_items: '2' } }),
    );
    await settle();
    expect(maps.maps).toEqual([]);
    // Four items are given, and the config, which holds the limit as text, allows two cards.
    expect(cards()).toHaveLength(2);
    fixture.nativeElement.querySelector('ion-fab-button').click();
    expect(showList).toHaveBeenCalledOnce();
  });

  it('says when nothing was found', async () => {
    inputs({ items: [] });
    await settle();
    expect(fixture.nativeElement.textContent).toContain('no_search_results');
  });
});

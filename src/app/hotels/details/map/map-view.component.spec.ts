/*
 * Runs the map component against fake maps that record their centre, markers and drawings, with no
 * real map loaded. A plain element stands in for the page around the component, so that a test can
 * send it the events of leaving and entering. The map comes late and in steps: inputs settle, the
 * place is reported near the screen, the map is built, and then it is drawn. The helper that shows
 * the component goes through these steps, and the readers beside it look at the newest map.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { MapService } from '@app/search-inputs/maps/map.service';
import { comeNearOnDemand } from '@app/testing/come-near-on-demand';
import { FakeMap, FakeMapService } from '@app/testing/fake-maps';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { MapViewComponent } from './map-view.component';

const hotel = (name: string, latitude: number) => ({ name, location: { latitude, longitude: 10 } });

describe('MapViewComponent', () => {
  const maps = new FakeMapService();
  const network = new Subject<boolean>();
  const page = document.createElement('div');
  const comeNear = comeNearOnDemand();
  let fixture: ComponentFixture<MapViewComponent>;

  beforeEach(() => {
    // All tests share one fake service, so its list is emptied before a component is made.
    // Otherwise a map of an earlier test would count in the next.
    maps.maps.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: MapService, useValue: maps },
        { provide: NetworkStatusService, useValue: { changes$: network } },
      ],
    });
    fixture = TestBed.createComponent(MapViewComponent);
    page.append(fixture.nativeElement);
    document.body.append(page);
  });

  afterEach(() => page.remove());

  // The inputs must settle before the place is called near, as the map needs a hotel or a centre
  // to start from. Called with no inputs, it just brings the map for what was set before.
  const show = async (inputs: object) => {
    setInputs(fixture, inputs);
    await fixture.whenStable();
    comeNear();
    await fixture.whenStable();
    await fixture.whenStable();
  };
  // Maps that have gone stay in the list with isThere false, so the last one is the current one.
  const map = () => maps.maps.at(-1) as FakeMap;
  const names = () => map().markers.map(({ data }) => data.name);
  const active = () =>
    map()
      .markers.filter(({ element }) => element.classList.contains('marker-active'))
      .map(({ data }) => data.name);

  it('comes when its place is near the screen, and goes with the page that hides it', async () => {
    setInputs(fixture, { items: [hotel('A', 5)], centerLat: 5, centerLng: 10, isInteractive: false });
    await fixture.whenStable();
    expect(maps.maps).toEqual([]);

    await show({});
    expect([map().center, map().isInteractive, names(), active()]).toEqual([[5, 10], false, ['A'], []]);
    expect(map().markers[0].tap).toBeNull();

    page.dispatchEvent(new Event('ionViewDidLeave'));
    await fixture.whenStable();
    expect(maps.maps.map(({ isThere }) => isThere)).toEqual([false]);
    // They hold on to the page.
    expect(maps.kept).toEqual([]);
    page.dispatchEvent(new Event('ionViewDidEnter'));
    await fixture.whenStable();
    await fixture.whenStable();
    expect(maps.maps.map(({ isThere }) => isThere)).toEqual([false, true]);
    expect(names()).toEqual(['A']);
  });

  it('comes with the network, where there was none to load it', async () => {
    maps.isReady = false;
    await show({ items: [hotel('A', 5)] });
    expect(maps.maps).toEqual([]);
    maps.isReady = true;
    // The first true brings the map. Going offline does not take it away, and a second return does
    // not build another.
    for (const isOnline of [true, false, true]) {
      network.next(isOnline);
      await fixture.whenStable();
      await fixture.whenStable();
      expect(maps.maps.map(({ isThere }) => isThere)).toEqual([true]);
    }
  });

  // A centre counts when both of its values are truthy. The number 0 and the empty text are not,
  // so the map starts at hotel A, at 5 and 10. The text '0' is truthy and is passed on as it
  // stands.
  it.each([
    [{ centerLat: 0, centerLng: 7 }, [5, 10]],
    [{ centerLat: '', centerLng: 7 }, [5, 10]],
    [{ centerLat: '0', centerLng: 7 }, ['0', 7]],
  ])('begins with %o at %o', async (inputs, center) => {
    await show({ items: [hotel('A', 5)], ...inputs });
    expect(map().center).toEqual(center);
  });

  it('marks the 50 hotels nearest to its middle, and the first of them is selected until another is', async () => {
    // Hotel n lies at latitude n / 10, so the centre 5.9 is that of hotel 59. By distance they run
    // from 59 down to 10, and hotels 9 to 0 are left out.
    const items = Array.from({ length: 60 }, (_, number) => hotel(String(number), number / 10));
    await show({ items, centerLat: 5.9, centerLng: 10 });
    expect(names()).toEqual(
      items
        .map(({ name }) => name)
        .reverse()
        .slice(0, 50),
    );
    expect(active()).toEqual(['59']);
    // Markers stand in order of distance: 59, 58, 57, then 56.
    map().markers[3].tap?.();
    await fixture.whenStable();
    expect(active()).toEqual(['56']);

    // Half of a thousandth of a mile is no movement.
    map().move(5.9 + 0.000007, 10);
    await fixture.whenStable();
    // The move comes to about 0.48 thousandths of a mile, below the limit of 1, so nothing is
    // drawn again and the tapped hotel stays selected.
    expect([map().drawings, active()]).toEqual([1, ['56']]);
    map().move(0.1, 10);
    await fixture.whenStable();
    // Hotel 1 lies exactly at 0.1. The new middle chooses the hotels anew, which also drops the
    // selection of 56.
    expect([map().drawings, names()[0], active()]).toEqual([2, '1', ['1']]);
  });

  it('follows its centre and its hotels', async () => {
    await show({ items: [hotel('A', 5)], centerLat: 5, centerLng: 10 });
    await show({ items: [hotel('B', 6), hotel('C', 7)], centerLat: 7 });
    // The same map is moved, not built again. C lies at the new centre and so comes before B.
    expect([maps.maps.length, map().center, names()]).toEqual([1, [7, 10], ['C', 'B']]);
  });

  it('leads back to the list', async () => {
    const showList = vi.fn();
    fixture.componentInstance.showList.subscribe(showList);
    await show({ items: [hotel('A', 5)] });
    const button = fixture.nativeElement.querySelector('ion-fab-button');
    expect(button.className).toContain('selection-open');
    button.click();
    expect(showList).toHaveBeenCalledOnce();
    await show({ showFab: false });
    expect(fixture.nativeElement.querySelector('ion-fab-button')).toBeNull();
  });
});

import { TestBed } from '@angular/core/testing';
import { GoogleMapsSdk } from '@app/core/vendors/google-maps.sdk';
import { GoogleMapAdapter } from './google-map.adapter';
import { GoogleMapService } from './google-map.service';

interface Place {
  lat: number;
  lng: number;
}
type Options = Record<string, unknown>;

/** What is set can be read. */
class Fake {
  readonly listeners: Record<string, () => void> = {};
  constructor(public options: Options) {}

  addListener(type: string, listener: () => void) {
    this.listeners[type] = listener;
  }
  getZIndex = () => this.options['zIndex'];
  setZIndex = (zIndex: unknown) => (this.options['zIndex'] = zIndex);
  getLabel = () => this.options['label'];
  setLabel = (label: unknown) => (this.options['label'] = label);
  getIcon = () => this.options['icon'];
  setIcon = (icon: unknown) => (this.options['icon'] = icon);
  setTitle = (title: unknown) => (this.options['title'] = title);
  setMap = (map: unknown) => (this.options['map'] = map);
}

class FakeMap extends Fake {
  constructor(_place: HTMLElement, options: Options) {
    super(options);
  }
  getDiv = () => ({ getBoundingClientRect: () => ({ x: 0, y: 60, width: 400, height: 800 }) });
  getZoom = () => 2;
  /** A degree is 400 pixels then. */
  getProjection = () => ({ fromLatLngToPoint: ({ lat, lng }: Place) => ({ x: 100 * lng, y: -100 * lat }) });
  /** A degree up and down, half a one to the sides. */
  getBounds() {
    const { lat, lng } = this.options['center'] as Place;
    const corner = (sign: number) => ({ lat: () => lat + sign, lng: () => lng + sign / 2 });
    return {
      getCenter: () => corner(0),
      getNorthEast: () => corner(1),
      getSouthWest: () => corner(-1),
      toJSON: () => ({ north: lat + 1, west: lng - 0.5 }),
      contains: (place: Place) => Math.abs(place.lat - lat) <= 1 && Math.abs(place.lng - lng) <= 0.5,
    };
  }
}

const at = (latitude: number, longitude: number) => ({ location: { latitude, longitude } });

describe('maps of Google', () => {
  const pins: Fake[] = [];
  let service: GoogleMapService;
  let adapter: GoogleMapAdapter;

  beforeEach(() => {
    pins.length = 0;
    class Marker extends Fake {
      constructor(options: Options) {
        super(options);
        pins.push(this);
      }
    }
    class Point {
      constructor(
        readonly x: number,
        readonly y: number,
      ) {}
    }
    const spherical = {
      computeDistanceBetween: (one: Place, other: Place) => Math.abs(one.lng - other.lng) * 100_000,
    };
    vi.stubGlobal('google', {
      maps: { Map: FakeMap, Marker, Size: Point, Point, SymbolPath: {}, geometry: { spherical } },
    });
    TestBed.configureTestingModule({ providers: [{ provide: GoogleMapsSdk, useValue: { hasKey: false } }] });
    service = TestBed.inject(GoogleMapService);
    adapter = TestBed.runInInjectionContext(() => new GoogleMapAdapter());
  });
  afterEach(() => vi.unstubAllGlobals());

  const looks = () =>
    pins.map(({ options: { zIndex, icon, label } }) => [
      zIndex,
      (icon as google.maps.Icon).url?.split('/').at(-1),
      (label as google.maps.MarkerLabel | null)?.text,
    ]);

  it('need a key', async () => expect(await adapter.ready()).toBe(false));

  it('show whole dollars, and the selected hotel above all others', () => {
    const map = service.buildMap(0, 0, document.body);
    const [one, other] = [129.6, 80].map((display_rate) =>
      service.addMarker(map, { ...at(0, 0), display_rate }),
    );
    one.setZIndex(7);
    const first = service.updateSelectedMarker(null, null, one);
    expect(looks()).toEqual([
      [1001, 'price_bubble_selected.png', '$ 130'],
      [undefined, 'price_bubble.png', '$ 80'],
    ]);
    service.updateSelectedMarker(first.marker, first.zIndex, other);
    expect(looks()).toEqual([
      [7, 'price_bubble.png', '$ 130'],
      [1001, 'price_bubble_selected.png', '$ 80'],
    ]);
  });

  it('reach half as far as they are wide', () => {
    expect(service.getRadius(service.buildMap(0, 0, document.body))).toBeCloseTo(31.07, 2);
  });

  it('have still pictures', () => {
    const { searchParams } = new URL(service.getStaticMap(25.79, -80.13));
    expect(Object.fromEntries(searchParams)).toEqual({
      center: '25.79,-80.13',
      zoom: '12',
      size: '400x155',
      markers: 'color:red|25.79,-80.13',
      key: '',
    });
  });

  it('are used by the screens as any other', () => {
    const map = adapter.buildMap(0, 0, 3, document.body);
    const select = vi.fn();
    const [near, far] = [{ ...at(1, 0.5), name: 'Ribeira' }, at(0, 0.6)];
    const price = adapter.addMarker(near, select, '€99');
    const dot = adapter.addMarker(far);
    expect(pins).toEqual([]);

    adapter.drawMarkersWithoutClustering(map);
    map.selectedAnnotation = price;
    expect(looks()).toEqual([
      [1001, 'price_bubble_selected.png', '€99'],
      [undefined, undefined, undefined],
    ]);
    expect(pins[0].options['title']).toBe('€99, Ribeira');
    map.selectedAnnotation = dot;
    expect(looks()).toEqual([
      [undefined, 'price_bubble.png', '€99'],
      [undefined, undefined, undefined],
    ]);
    pins[0].listeners['click']();
    expect(select).toHaveBeenCalledOnce();

    expect(adapter.getAllItems(map, [far, near])).toEqual({ inView: [near], outOffview: [far] });
    expect(pins.map(({ options }) => options['map'])).toEqual([null, null]);
  });

  it('move a price aside that would lie over another', () => {
    const map = adapter.buildMap(0, 0, 3, document.body);
    const markers = [at(0, 0), at(0.01, 0), at(-0.5, 0)].map((hotel) =>
      adapter.addMarker(hotel, null, '€99'),
    );
    adapter.drawMarkersWithoutClustering(map);
    adapter.spreadMarkers(map, markers);
    const anchors = pins.map(({ options }) => (options['icon'] as google.maps.Icon).anchor);
    expect(anchors).toEqual([
      { x: 26.5, y: 30 },
      { x: 26.5, y: 56 },
      { x: 26.5, y: 30 },
    ]);
  });
});

import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { CoordinateData, CoordinateRegionData, MapKit, Map as MapkitMap } from '@apple/mapkit-loader';
import { provideState, provideStore, Store } from '@ngrx/store';
import { of } from 'rxjs';
import { appConfigReducer } from '@app/core/store/shared/app-config/app-config.reducer';
import { ConfigService } from '@app/core/store/shared/app-config/config.service';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { MapkitSdk } from '@app/core/vendors/mapkit.sdk';
import { MapService } from './map.service';
import { MapkitClusterMapService } from './mapkit-cluster-map.service';
import { MapkitMapAdapter } from './mapkit-map.adapter';
import { MapkitMapService } from './mapkit-map.service';

const WIDTH = 375;
/** How much of the world's breadth a camera sees from one metre up. */
const VIEW = 1e-8;

/** A map without a screen: as high as it is wide, and at its goal at once. */
class FakeMap extends EventTarget {
  readonly element = { clientWidth: WIDTH };
  center: CoordinateData = { latitude: 0, longitude: 0 };
  cameraDistance = 20_000_000;
  annotations: object[] = [];

  constructor(
    readonly place: unknown,
    readonly options: Partial<FakeMap>,
  ) {
    super();
    Object.assign(this, options);
  }

  get visibleMapRect() {
    return { size: { width: this.cameraDistance * VIEW }, toCoordinateRegion: () => this.region };
  }
  get region(): CoordinateRegionData {
    const span = this.cameraDistance * VIEW * 360;
    return { center: this.center, span: { latitudeDelta: span, longitudeDelta: span } };
  }
  setRegionAnimated({ center, span }: CoordinateRegionData) {
    this.center = center;
    this.cameraDistance = span.longitudeDelta / 360 / VIEW;
  }
  setCenterAnimated(center: CoordinateData) {
    this.center = center;
  }
  setCameraDistanceAnimated(distance: number) {
    this.cameraDistance = distance;
  }
  addAnnotation(annotation: object) {
    this.annotations.push(annotation);
  }
  addAnnotations(annotations: object[]) {
    this.annotations.push(...annotations);
  }
  removeAnnotations(annotations: object[]) {
    this.annotations = this.annotations.filter((one) => !annotations.includes(one));
  }
}

class FakeAnnotation extends EventTarget {
  readonly element: HTMLElement;
  constructor(
    readonly coordinate: CoordinateData,
    draw: () => HTMLElement,
    options: object = {},
  ) {
    super();
    Object.assign(this, options);
    this.element = draw();
  }
}

const fakeMapkit = { Map: FakeMap, Annotation: FakeAnnotation } as unknown as MapKit;

const at = (latitude: number | string, longitude: number | string) => ({ location: { latitude, longitude } });
const build = <Service>(type: Type<Service>) => TestBed.runInInjectionContext(() => new type());
const drawn = (map: unknown) => (map as FakeMap).annotations;

describe('maps of MapKit', () => {
  const load = vi.fn();

  beforeEach(() => {
    load.mockReset().mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('shared', { appConfig: appConfigReducer }),
        { provide: MapkitSdk, useValue: { mapkit: fakeMapkit, load } },
        { provide: ConfigService, useValue: { appConfigFlags: () => of({ mapkit_credentials: 'token' }) } },
      ],
    });
  });

  describe.each<[string, Type<MapService>]>([
    ['with clusters', MapkitClusterMapService],
    ['without', MapkitMapAdapter],
  ])('as screens use them, %s', (_case, type) => {
    let mapService: MapService;
    beforeEach(() => (mapService = build(type)));

    it('tell whether there can be a map', async () => {
      load.mockRejectedValueOnce(new Error('no script'));
      expect(await mapService.ready()).toBe(false);
      expect(await mapService.ready()).toBe(true);
    });

    it('hold markers back until they are drawn', () => {
      const map = mapService.buildMap('38.7', '-9.1', 3);
      const select = vi.fn();
      const hotel = { ...at('38.71', '-9.12'), name: 'Ribeira <img src="x">' };
      const price = mapService.addMarker(hotel, select, '<b>$118</b>');
      const dot = mapService.addMarker(hotel);
      const icon = document.createElement('ion-icon');
      const own = mapService.addMarker({ ...hotel, html: icon });
      expect(drawn(map)).toEqual([]);

      mapService.drawMarkersWithoutClustering(map);
      expect(drawn(map)).toEqual([price, dot, own]);
      expect(price).toMatchObject({ data: hotel, coordinate: { latitude: 38.71, longitude: -9.12 } });
      expect(price.element.textContent).toBe('<b>$118</b>');
      expect(price.element.getAttribute('aria-label')).toContain('Ribeira');
      expect(dot.element.className).toBe('hotel-dot-marker');
      expect(own.element.contains(icon)).toBe(true);

      // As when the app itself selects it.
      (price as unknown as EventTarget).dispatchEvent(new Event('select'));
      expect(select).not.toHaveBeenCalled();
      price.element.click();
      expect(select).toHaveBeenCalledOnce();

      mapService.removeMarkers();
      mapService.drawMarkersWithoutClustering(map);
      expect(drawn(map)).toHaveLength(3);
      mapService.removeMarkers(map);
      expect(drawn(map)).toEqual([]);
    });

    it('split items by what is visible, its edge included', () => {
      const map = mapService.buildMap(0, 0, 3);
      Object.assign(map, { cameraDistance: 0.5 / 360 / VIEW });
      mapService.addMarker(at(0, 0));
      mapService.drawMarkersWithoutClustering(map);

      const [middle, edge, north, west] = [at(0, 0), at('0.25', -0.25), at(0.26, 0), at(0, '-0.26')];
      expect(mapService.getAllItems(map, [north, edge, west, middle])).toEqual({
        inView: [edge, middle],
        outOffview: [north, west],
      });
      expect(drawn(map)).toEqual([]);
    });

    it('stand still while they are not interactive', () => {
      const map = mapService.buildMap(0, 0, 3);
      for (const isInteractive of [false, true]) {
        mapService.setInteractivity(map, isInteractive);
        const [isScrollEnabled, isZoomEnabled] = [isInteractive, isInteractive];
        expect(map).toMatchObject({ isScrollEnabled, isZoomEnabled, showsZoomControl: false });
      }
    });
  });

  describe('with clusters', () => {
    let service: MapkitClusterMapService;
    beforeEach(() => (service = build(MapkitClusterMapService)));

    it('wait for the configuration only when none is held', async () => {
      await service.ready();
      expect(load).toHaveBeenLastCalledWith('token', expect.any(Function));
      const config = { mapkit_credentials: 'held' };
      TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
      await service.ready();
      expect(load).toHaveBeenLastCalledWith('held', expect.any(Function));
      const [, renew] = load.mock.lastCall!;
      expect(await renew()).toBe('token');
    });

    it('let dots merge into a dot, and prices stand', () => {
      const map = service.buildMap(0, 0, 3);
      const dot = { clusteringIdentifier: 'blue-dot', collisionMode: 'circle', displayPriority: 251 };
      expect(service.addMarker(at(1, 2))).toMatchObject(dot);
      const cluster = { coordinate: { latitude: 1, longitude: 2 } };
      expect(map.annotationForCluster?.(cluster as never)).toMatchObject({ ...dot, ...cluster });

      const price = service.addMarker(at(1, 2), null, '$118');
      expect(price).toMatchObject({ title: '$118', displayPriority: 1000, calloutEnabled: false });
      expect(price).not.toHaveProperty('clusteringIdentifier');
    });

    it('are seen from as many kilometres up as the radius says', () => {
      const map = service.buildMap(0, 0, 3);
      expect(map).toMatchObject({
        cameraDistance: 10_000,
        cameraZoomRange: { minCameraDistance: 200, maxCameraDistance: 20_000 },
      });
      service.setRadius(map, 3);
      expect(map.cameraDistance).toBe(3000);
    });

    it('work with miles and prices', () => {
      expect(service.milesToMeters(0.621371)).toBe(1000);
      expect(service.metersToMiles(1000)).toBe(0.621371);
      expect(service.convertTextPriceToInt('$1,234,567')).toBe(1234567);
      expect(service.calculateMarkerWidth(3)).toBe(30);
    });
  });

  describe('without clusters', () => {
    const DEFAULT_ZOOM = 12.364527976600344;
    let service: MapkitMapService;
    let map: MapkitMap;
    beforeEach(() => {
      service = build(MapkitMapService);
      map = service.buildMap(0, 0);
    });

    it('draw a marker at once, and tell when it is selected', () => {
      const select = vi.fn();
      const marker = service.addMarker(map, at(1, 2), '$118', select);
      expect(drawn(map)).toEqual([marker]);
      expect(marker.getElement().textContent).toBe('$118');
      marker.dispatchEvent(new Event('select'));
      expect(select).toHaveBeenCalledOnce();
    });

    it('begin at the zoom of a city, and return to it from afar', () => {
      expect(service.getZoomValue(map)).toBeCloseTo(DEFAULT_ZOOM);
      service.setZoomValue(map, 2);
      expect(service.getZoomValue(map)).toBe(DEFAULT_ZOOM);

      service.setCenter(map, '38.7', '-9.1', true);
      expect(service.getCenter(map)).toEqual({ latitude: 38.7, longitude: -9.1 });
      expect(Math.log2(WIDTH / 256 / map.visibleMapRect.size.width)).toBeCloseTo(DEFAULT_ZOOM);
    });

    it.each([
      [0, 0.01448, 0.01448],
      [60, 0.01448, 0.02897],
      [-60, 0.01448, 0.02897],
    ])('span a mile at latitude %d', (latitude, latitudeDelta, longitudeDelta) => {
      const move = vi.spyOn(map, 'setRegionAnimated');
      service.setCenter(map, latitude, 0, false);
      service.setRadius(map, 1);
      const [{ span }, animated] = move.mock.lastCall!;
      expect(span.latitudeDelta).toBeCloseTo(latitudeDelta, 5);
      expect(span.longitudeDelta).toBeCloseTo(longitudeDelta, 5);
      expect(animated).toBe(true);
    });

    it('measure the page from corner to corner', () => {
      const corners = [
        { latitude: 1, longitude: 0 },
        { latitude: 0, longitude: 1 },
      ];
      Object.assign(map, { convertPointOnPageToCoordinate: () => corners.pop() });
      expect(service.getRadius(map)).toBeCloseTo(97.71, 2);
    });

    it('return to their centre after a zoom while they are not interactive', () => {
      const zoomAway = () => {
        map.center = { latitude: 5, longitude: 5 };
        map.dispatchEvent(new Event('zoom-end'));
        return map.center.latitude;
      };
      service.setInteractivity(map, false);
      expect(map).toMatchObject({ isScrollEnabled: false, isZoomEnabled: true, showsZoomControl: true });
      expect(zoomAway()).toBe(0);
      service.setInteractivity(map, true);
      expect(map).toMatchObject({ isScrollEnabled: true, showsZoomControl: false });
      expect(zoomAway()).toBe(5);
    });

    it('refuse what they cannot do', () => {
      expect(() => service.drawMarkersWithoutClustering()).toThrow('Method not implemented.');
    });
  });
});

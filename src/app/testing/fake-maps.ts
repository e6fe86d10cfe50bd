import { MapItem, MapMarker } from '@app/search-inputs/maps/map.model';

interface FakeMarker extends MapMarker<MapItem> {
  content?: string | HTMLElement | null;
  tap?: (() => void) | null;
}

/** Shows what lies within one degree of its middle. */
export class FakeMap {
  markers: FakeMarker[] = [];
  drawings = 0;
  isThere = true;
  isInteractive = true;
  selectedAnnotation: MapMarker | null = null;
  private readonly listeners: (() => void)[] = [];

  constructor(public center: number[]) {}

  addEventListener(_type: string, listener: () => void) {
    this.listeners.push(listener);
  }
  move(...center: number[]) {
    this.center = center;
    this.listeners.forEach((listener) => listener());
  }
  sees = ({ location }: MapItem) =>
    Math.abs(Number(location.latitude) - this.center[0]) <= 1 &&
    Math.abs(Number(location.longitude) - this.center[1]) <= 1;
  destroy() {
    this.isThere = false;
  }
}

/** Takes the place of `MapService` in a unit test, and keeps all maps that were built. */
export class FakeMapService {
  readonly maps: FakeMap[] = [];
  isReady = true;
  /** What it keeps of the last drawing. */
  kept: FakeMarker[] = [];

  ready = async () => this.isReady;
  buildMap(latitude: number, longitude: number) {
    this.maps.push(new FakeMap([latitude, longitude]));
    return this.maps.at(-1);
  }
  addMarker(data: MapItem, tap?: FakeMarker['tap'], content?: FakeMarker['content']) {
    const marker = { data, tap, content, element: document.createElement('button') };
    this.kept.push(marker);
    return marker;
  }
  drawMarkersWithoutClustering(map: FakeMap) {
    map.drawings++;
    map.markers = this.kept;
  }
  removeMarkers(map?: FakeMap) {
    if (map) map.markers = [];
    this.kept = [];
  }
  spreadMarkers = () => undefined;
  splitItems = (map: FakeMap, items: MapItem[]) => ({ inView: items.filter(map.sees) });
  getCenter = ({ center: [latitude, longitude] }: FakeMap) => ({ latitude, longitude });
  setCenter = (map: FakeMap, latitude: number, longitude: number) => map.move(latitude, longitude);
  setInteractivity = (map: FakeMap, isInteractive: boolean) => (map.isInteractive = isInteractive);
  setRadius = () => undefined;
}

import { inject } from '@angular/core';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { GoogleMapsSdk } from '@app/core/vendors/google-maps.sdk';
import { BUBBLE, GoogleMapService, position } from './google-map.service';
import { spanOf, splitItems } from './map-place';
import { Degrees, DrawnMap, MapItem, MapMarker, VisibleItems } from './map.model';
import type { MapService } from './map.service';
import { Frame, spread } from './spread';

const libraries = ['core', 'maps', 'marker', 'geometry'] as const;

const events = {
  'drag-end': 'dragend',
  'region-change-end': 'idle',
  'zoom-end': 'zoom_changed',
};

interface WaitingMarker {
  marker: MapMarker<MapItem>;
  select?: (() => void) | null;
  content?: string | HTMLElement | null;
}

/** Lets the screens use `GoogleMapService` as any other. Dots stay apart, and icons are dots. */
export class GoogleMapAdapter implements MapService {
  private readonly sdk = inject(GoogleMapsSdk);
  private readonly service = inject(GoogleMapService);
  private waiting: WaitingMarker[] = [];

  async ready(): Promise<boolean> {
    if (!this.sdk.hasKey) return false;
    return Promise.all(libraries.map((library) => this.sdk.load(library)))
      .then(() => true)
      .catch(() => false);
  }

  buildMap(
    latitude: Degrees,
    longitude: Degrees,
    _radius: number,
    place: HTMLElement | string = 'map',
  ): GoogleMapView {
    const element = typeof place === 'string' ? document.getElementById(place)! : place;
    return new GoogleMapView(this.service.buildMap(latitude, longitude, element), this.service);
  }

  addMarker<Item extends MapItem>(
    item: Item,
    select?: (() => void) | null,
    content?: string | HTMLElement | null,
  ): MapMarker<Item> {
    // Google draws the bubbles itself.
    const marker = { data: item, element: document.createElement('div') };
    this.waiting.push({ marker, select, content });
    return marker;
  }

  drawMarkersWithoutClustering(view: GoogleMapView): void {
    for (const marker of this.waiting.splice(0)) view.draw(marker);
  }

  spreadMarkers(view: GoogleMapView, markers: MapMarker<MapItem>[], taken?: Frame[]): void {
    view.spread(markers, taken);
  }

  removeMarkers(view?: GoogleMapView | null): void {
    view?.clear();
    this.waiting = [];
  }

  splitItems<Item extends MapItem>({ map }: GoogleMapView, items: Item[]): VisibleItems<Item> {
    const bounds = map.getBounds();
    return splitItems(items, ({ location }) => !!bounds?.contains(position(location)));
  }

  getAllItems<Item extends MapItem>(view: GoogleMapView, items: Item[]): VisibleItems<Item> {
    this.removeMarkers(view);
    return this.splitItems(view, items);
  }

  getCenter({ map }: GoogleMapView): Coordinates {
    const { lat, lng } = map.getCenter()!.toJSON();
    return { latitude: lat, longitude: lng };
  }

  setCenter({ map }: GoogleMapView, latitude: Degrees, longitude: Degrees, animated?: boolean): void {
    const center = position({ latitude, longitude });
    if (animated) map.panTo(center);
    else map.setCenter(center);
  }

  setRadius(view: GoogleMapView, radius: number): void {
    const center = this.getCenter(view);
    const { latitudeDelta, longitudeDelta } = spanOf(radius, center);
    const [up, right] = [latitudeDelta / 2, longitudeDelta / 2];
    const { latitude, longitude } = center;
    view.map.fitBounds(
      { north: latitude + up, south: latitude - up, east: longitude + right, west: longitude - right },
      0,
    );
  }

  setInteractivity({ map }: GoogleMapView, interactive: boolean): void {
    map.setOptions({ gestureHandling: interactive ? 'auto' : 'none', keyboardShortcuts: interactive });
  }

  /** The map measures its place by itself. */
  readonly invalidateSize = () => undefined;
}

/** A Google map as the screens know maps. */
class GoogleMapView implements DrawnMap {
  private readonly pins = new Map<MapMarker, google.maps.Marker>();
  private selected: MapMarker | null = null;
  private formerZIndex?: number | null;

  constructor(
    readonly map: google.maps.Map,
    private readonly service: GoogleMapService,
  ) {}

  get selectedAnnotation(): MapMarker | null {
    return this.selected;
  }

  set selectedAnnotation(marker: MapMarker | null) {
    const [previous, next] = [this.bubble(this.selected), this.bubble(marker)];
    if (next) {
      this.formerZIndex = this.service.updateSelectedMarker(previous, this.formerZIndex, next).zIndex;
    } else if (previous) {
      this.service.makeMarkerInactive(previous, this.formerZIndex);
    }
    this.selected = marker;
  }

  addEventListener(type: keyof typeof events, listener: () => void): void {
    this.map.addListener(events[type], listener);
  }

  draw({ marker, select, content }: WaitingMarker): void {
    const pin = this.service.addMarker(this.map, marker.data);
    const price = typeof content === 'string' && content;
    if (price) {
      pin.setLabel({ ...(pin.getLabel() as google.maps.MarkerLabel), text: price });
    } else {
      pin.setLabel(null);
      pin.setIcon(dot());
    }
    // Screen readers say it.
    pin.setTitle([price, marker.data.name].filter(Boolean).join(', '));
    if (select) pin.addListener('click', select);
    this.pins.set(marker, pin);
  }

  /** Each bubble stands on the middle of its foot, unless its anchor says otherwise. */
  spread(markers: MapMarker<MapItem>[], taken?: Frame[]): void {
    const [projection, bounds] = [this.map.getProjection(), this.map.getBounds()];
    if (!projection || !bounds) return;
    const point = (place: google.maps.LatLngLiteral) => {
      const { x, y } = projection.fromLatLngToPoint(place)!;
      const scale = 2 ** this.map.getZoom()!;
      return { x: x * scale, y: y * scale };
    };
    const { north, west } = bounds.toJSON();
    const corner = point({ lat: north, lng: west });
    const room = this.map.getDiv().getBoundingClientRect();
    const { width, height } = BUBBLE;
    const frames = markers.map(({ data }) => {
      const { x, y } = point(position(data.location));
      return { x: room.x + x - corner.x - width / 2, y: room.y + y - corner.y - height, width, height };
    });
    for (const [index, { x, y }] of spread(frames, room, taken).entries()) {
      const [pin, frame] = [this.pins.get(markers[index]), frames[index]];
      const anchor = new google.maps.Point(width / 2 + frame.x - x, height + frame.y - y);
      pin?.setIcon({ ...(pin.getIcon() as google.maps.Icon), anchor });
    }
  }

  /** Dots look alike, selected or not. */
  private bubble(marker: MapMarker | null): google.maps.Marker | null {
    const pin = marker && this.pins.get(marker);
    return pin?.getLabel() ? pin : null;
  }

  clear(): void {
    for (const pin of this.pins.values()) pin.setMap(null);
    this.pins.clear();
    this.selected = null;
  }

  destroy(): void {
    google.maps.event.clearInstanceListeners(this.map);
    this.map.getDiv().replaceChildren();
  }
}

const dot = (): google.maps.Symbol => ({
  path: google.maps.SymbolPath.CIRCLE,
  scale: 7,
  fillColor: '#0b5268',
  fillOpacity: 1,
  strokeColor: '#ffffff',
  strokeWeight: 2,
});

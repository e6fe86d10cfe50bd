import { inject } from '@angular/core';
import type { Annotation, Map as MapkitMap } from '@apple/mapkit-loader';
import { noop } from 'rxjs';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { environment } from '@app/core/settings/environment';
import { MapkitSdk } from '@app/core/vendors/mapkit.sdk';
import { isMarkerInsideRectangle, splitItems } from './map-place';
import { Degrees, MapItem, MapMarker, VisibleItems } from './map.model';
import type { MapService } from './map.service';
import { MapkitMapService } from './mapkit-map.service';
import { spreadElements } from './mapkit-spread';

/** Lets the screens use `MapkitMapService` as any other. */
export class MapkitMapAdapter implements MapService {
  private readonly sdk = inject(MapkitSdk);
  private readonly service = new MapkitMapService();
  /** They wait to be drawn. */
  private markers: Annotation[] = [];
  private readonly waitingRoom = {
    addAnnotation: (marker: Annotation) => (this.markers.push(marker), marker),
  };

  ready(): Promise<boolean> {
    return this.sdk
      .load(environment.mapkitJWT)
      .then(() => true)
      .catch(() => false);
  }

  buildMap(latitude: Degrees, longitude: Degrees, _radius: number, place?: HTMLElement | string): MapkitMap {
    return this.service.buildMap(latitude, longitude, place);
  }

  addMarker<Item extends MapItem>(
    item: Item,
    select?: (() => void) | null,
    content?: string | HTMLElement | null,
  ): MapMarker<Item> {
    const marker = this.service.addMarker(this.waitingRoom, item, content ?? item.html ?? '', select && noop);
    // MapKit's own event "select" comes also when the app selects.
    if (select) marker.getElement().addEventListener('click', select);
    return Object.assign(marker, { data: item });
  }

  drawMarkersWithoutClustering(map: MapkitMap): void {
    map.addAnnotations(this.markers.splice(0));
  }

  readonly spreadMarkers = spreadElements;

  removeMarkers(map?: MapkitMap | null): void {
    if (map) this.service.removeMarkers(map);
    this.markers = [];
  }

  splitItems<Item extends MapItem>({ region }: MapkitMap, items: Item[]): VisibleItems<Item> {
    return splitItems(items, (item) => isMarkerInsideRectangle(item, region));
  }

  getAllItems<Item extends MapItem>(map: MapkitMap, items: Item[]): VisibleItems<Item> {
    this.removeMarkers(map);
    return this.splitItems(map, items);
  }

  getCenter(map: MapkitMap): Coordinates {
    return this.service.getCenter(map);
  }

  setCenter(map: MapkitMap, latitude: Degrees, longitude: Degrees, animated?: boolean): void {
    this.service.setCenter(map, latitude, longitude, animated);
  }

  setRadius(map: MapkitMap, radius: number, animated?: boolean): void {
    this.service.setRadius(map, radius, animated);
  }

  setInteractivity(map: MapkitMap, interactive: boolean): void {
    this.service.setInteractivity(map, interactive);
    // The service would leave the zoom to the member.
    map.isZoomEnabled = interactive;
    map.showsZoomControl = false;
  }

  /** The map measures its place by itself. */
  readonly invalidateSize = () => undefined;
}

import { inject } from '@angular/core';
import type { Annotation, Map as MapkitMap } from '@apple/mapkit-loader';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { MapkitSdk } from '@app/core/vendors/mapkit.sdk';
import { coordinates, isPageDark, radians, spanOf } from './map-place';
import { Degrees, MapItem } from './map.model';
import { markerElement } from './marker-element';
import { notImplemented } from './not-implemented';

const EARTH_RADIUS_KM = 6371.0088;
const KM_TO_MILES_MULTIPLIER = 0.621371;
/** A tenth of a degree on a phone. */
const DEFAULT_ZOOM = 12.364527976600344;
/** From here on outwards a map shows continents. */
const FAR_ZOOM = 3;

/** A MapKit map that draws each marker at once. */
export class MapkitMapService {
  private readonly sdk = inject(MapkitSdk);

  buildMap(latitude: Degrees, longitude: Degrees, place: HTMLElement | string = 'map'): MapkitMap {
    const map = new this.sdk.mapkit.Map(place, {
      center: coordinates({ latitude, longitude }),
      colorScheme: isPageDark() ? 'dark' : 'light',
    });
    this.setZoomValue(map, DEFAULT_ZOOM);
    return map;
  }

  addMarker(
    map: Pick<MapkitMap, 'addAnnotation'>,
    item: MapItem,
    content: string | HTMLElement,
    select?: (() => void) | null,
  ): Annotation & { getElement(): HTMLElement } {
    const element = markerElement(item, content, !!select);
    const marker = new this.sdk.mapkit.Annotation(coordinates(item.location), () => element);
    if (select) marker.addEventListener('select', select);
    map.addAnnotation(marker);
    return Object.assign(marker, { getElement: () => element });
  }

  removeMarkers(map: MapkitMap): void {
    map.removeAnnotations(map.annotations);
  }

  getCenter({ center: { latitude, longitude } }: MapkitMap): Coordinates {
    return { latitude, longitude };
  }

  setCenter(map: MapkitMap, latitude: Degrees, longitude: Degrees, animated?: boolean): void {
    const center = coordinates({ latitude, longitude });
    if (this.zoom(map) > FAR_ZOOM) {
      map.setRegionAnimated({ center, span: { latitudeDelta: 0.1, longitudeDelta: 0.1 } }, animated);
    } else {
      // At once: the second step would stop a movement that has begun.
      map.center = center;
      this.setZoomValue(map, DEFAULT_ZOOM);
    }
  }

  /** The miles between two corners of the page. */
  getRadius(map: MapkitMap): number {
    const corner = map.convertPointOnPageToCoordinate(new DOMPoint(0, 0));
    const opposite = map.convertPointOnPageToCoordinate(new DOMPoint(innerWidth, innerHeight));
    return kilometresBetween(corner, opposite) * KM_TO_MILES_MULTIPLIER;
  }

  setRadius(map: MapkitMap, miles: number, animated = true): void {
    const { center } = map;
    map.setRegionAnimated({ center, span: spanOf(miles, center) }, animated);
  }

  setZoomEnabled(map: MapkitMap, isEnabled = true): void {
    map.isZoomEnabled = isEnabled;
    map.showsZoomControl = true;
  }

  getZoomValue(map: MapkitMap): number {
    const zoom = this.zoom(map);
    return zoom <= FAR_ZOOM ? DEFAULT_ZOOM : zoom;
  }

  /** Each level halves the height from which the camera looks. */
  setZoomValue(map: MapkitMap, zoom: number): void {
    map.cameraDistance *= 2 ** (this.zoom(map) - zoom);
  }

  /** Off, the member can zoom, but the map keeps its centre. */
  setInteractivity(map: MapkitMap, interactive: boolean): void {
    map.isScrollEnabled = interactive;
    map.showsZoomControl = false;
    if (interactive) return;

    const { center } = map;
    this.setRadius(map, 0.5);
    this.setZoomEnabled(map);
    map.addEventListener('zoom-end', () => {
      if (!map.isScrollEnabled) map.setCenterAnimated(center, true);
    });
  }

  // What other vendors' maps may need.
  readonly getStaticImage = () => '';
  readonly drawMarkersWithoutClustering = notImplemented;
  readonly getAllItems = notImplemented;
  readonly invalidateSize = notImplemented;
  readonly initialize = notImplemented;
  readonly destroydMap = notImplemented;

  /** At level 0 the world is 256 pixels wide; each level doubles it. */
  private zoom(map: MapkitMap): number {
    return Math.log2(map.element!.clientWidth / 256 / map.visibleMapRect.size.width);
  }
}

function kilometresBetween(one: Coordinates, other: Coordinates): number {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const share =
    half(one.latitude, other.latitude) +
    Math.cos(radians(one.latitude)) *
      Math.cos(radians(other.latitude)) *
      half(one.longitude, other.longitude);
  return 2 * EARTH_RADIUS_KM * Math.asin(Math.sqrt(share));
}

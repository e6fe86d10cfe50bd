import { inject } from '@angular/core';
import type { Annotation, Map as MapkitMap } from '@apple/mapkit-loader';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { ConfigService } from '@app/core/store/shared/app-config/config.service';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { MapkitSdk } from '@app/core/vendors/mapkit.sdk';
import { coordinates, isMarkerInsideRectangle, isPageDark, splitItems } from './map-place';
import { Degrees, DrawnMap, MapItem, MapMarker, VisibleItems } from './map.model';
import type { MapService } from './map.service';
import { markerElement } from './marker-element';
import { notImplemented } from './not-implemented';
import { spreadElements } from './mapkit-spread';

const KM_TO_MILES_MULTIPLIER = 0.621371;
const defaultZoom = 10;
const minZoom = 200;
const maxZoom = 20_000;

/** A MapKit map on which dots that touch each other become one. */
export class MapkitClusterMapService implements MapService {
  private readonly sdk = inject(MapkitSdk);
  private readonly configService = inject(ConfigService);
  private readonly appConfig = inject(Store).selectSignal(selectAppConfig);
  /** Made and not yet removed. */
  private markers: Annotation[] = [];

  ready(): Promise<boolean> {
    return this.initialize()
      .then(() => true)
      .catch(() => false);
  }

  /** The first run of the app waits for the configuration, which holds the token. */
  async initialize(): Promise<void> {
    const ask = () => firstValueFrom(this.configService.appConfigFlags());
    const { mapkit_credentials: token } = this.appConfig() ?? (await ask());
    await this.sdk.load(token, async () => (await ask())['mapkit_credentials']);
  }

  buildMap(
    latitude: Degrees,
    longitude: Degrees,
    _radius: number,
    place: HTMLElement | string = 'map',
  ): MapkitMap {
    return new this.sdk.mapkit.Map(place, {
      center: coordinates({ latitude, longitude }),
      cameraZoomRange: { minCameraDistance: minZoom, maxCameraDistance: maxZoom },
      cameraDistance: defaultZoom * 1000,
      isZoomEnabled: true,
      colorScheme: isPageDark() ? 'dark' : 'light',
      annotationForCluster: ({ coordinate }) => this.generateDot({ location: coordinate }),
    });
  }

  addMarker<Item extends MapItem>(
    item: Item,
    select?: (() => void) | null,
    content?: string | HTMLElement | null,
  ): Annotation & MapMarker<Item> {
    const marker = content ? this.generateMarker(item, select, content) : this.generateDot(item);
    this.markers.push(marker);
    return marker as Annotation & MapMarker<Item>;
  }

  getAllMarkers(): Annotation[] {
    return this.markers;
  }

  drawMarkersWithoutClustering(map: MapkitMap): void {
    if (this.markers.length) map.addAnnotations(this.markers);
  }

  readonly spreadMarkers = spreadElements;

  removeMarkers(map?: MapkitMap | null): void {
    map?.removeAnnotations(map.annotations);
    this.markers = [];
  }

  splitItems<Item extends MapItem>(map: MapkitMap, items: Item[]): VisibleItems<Item> {
    const region = map.visibleMapRect.toCoordinateRegion();
    return splitItems(items, (item) => isMarkerInsideRectangle(item, region));
  }

  getAllItems<Item extends MapItem>(map: MapkitMap, items: Item[]): VisibleItems<Item> {
    this.removeMarkers(map);
    return this.splitItems(map, items);
  }

  getCenter({ center: { latitude, longitude } }: MapkitMap): Coordinates {
    return { latitude, longitude };
  }

  setCenter(map: MapkitMap, latitude: Degrees, longitude: Degrees, animated?: boolean): void {
    map.setCenterAnimated(coordinates({ latitude, longitude }), animated);
  }

  setRadius(map: MapkitMap, radius: number): void {
    map.setCameraDistanceAnimated(radius * 1000, true);
  }

  setInteractivity(map: MapkitMap, interactive: boolean): void {
    map.isScrollEnabled = interactive;
    map.isZoomEnabled = interactive;
    map.isRotationEnabled = interactive;
    map.showsZoomControl = false;
  }

  invalidateSize(map: DrawnMap): void {
    map.invalidateSize?.({ animate: false });
  }

  milesToMeters(miles: number): number {
    return (miles / KM_TO_MILES_MULTIPLIER) * 1000;
  }

  metersToMiles(meters: number): number {
    return (meters / 1000) * KM_TO_MILES_MULTIPLIER;
  }

  /** "$1,234" is 1234. */
  convertTextPriceToInt(price: string): number {
    return parseInt(price.slice(1).replaceAll(',', ''), 10);
  }

  calculateMarkerWidth(count: number): number {
    return 10 * count;
  }

  // What other vendors' maps may need.
  readonly setZoomEnabled = () => undefined;
  readonly destroydMap = () => undefined;
  readonly getStaticImage = () => '';
  readonly getZoomValue = notImplemented;
  readonly setZoomValue = notImplemented;

  /** Never hidden by others, and never gathered. */
  private generateMarker(
    item: MapItem,
    select: (() => void) | null | undefined,
    content: string | HTMLElement,
  ): Annotation {
    const element = markerElement(item, content, !!select);
    if (select) element.addEventListener('click', select);
    return new this.sdk.mapkit.Annotation(coordinates(item.location), () => element, {
      title: element.textContent ?? '',
      data: item,
      calloutEnabled: false,
      displayPriority: 1000,
    });
  }

  private generateDot(item: MapItem): Annotation {
    const dot = new this.sdk.mapkit.Annotation(
      coordinates(item.location),
      () => markerElement(item, item.html),
      {
        data: item,
        animates: false,
        calloutEnabled: true,
        clusteringIdentifier: 'blue-dot',
        collisionMode: 'circle',
      },
    );
    dot.displayPriority = 251;
    return dot;
  }
}

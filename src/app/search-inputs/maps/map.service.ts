import { Injectable } from '@angular/core';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { mapServiceFactory } from './map-service.factory';
import { Degrees, DrawnMap, MapItem, MapMarker, VisibleItems } from './map.model';
import { Frame } from './spread';

/**
 * Draws the maps of all screens, whoever the vendor is:
 *
 *     if (!(await this.mapService.ready())) return;
 *     const map = this.mapService.buildMap(latitude, longitude, radius, element);
 *     this.mapService.removeMarkers(map);
 *     hotels.forEach((hotel) => this.mapService.addMarker(hotel, () => this.select(hotel), '$118'));
 *     this.mapService.drawMarkersWithoutClustering(map);
 *
 * Each drawing begins with `removeMarkers`: the service keeps those of the last one, on whatever map. The screen destroys
 * its map when it leaves, and before it builds the next.
 */
@Injectable({ providedIn: 'root', useFactory: mapServiceFactory })
export abstract class MapService {
  /** Loads the vendor's library and tells whether there can be a map. All other operations come after it. */
  abstract ready(): Promise<boolean>;

  /** The place is an element or its id, "map" unless told. It must have its size: wait for `ionViewDidEnter`. */
  abstract buildMap(
    latitude: Degrees,
    longitude: Degrees,
    radius: number,
    place?: HTMLElement | string,
  ): DrawnMap;

  /**
   * Keeps a marker until it is drawn: one that shows `content` and can be tapped, or else a dot. Text is shown as it
   * stands, markup in it too.
   */
  abstract addMarker<Item extends MapItem>(
    item: Item,
    select?: (() => void) | null,
    content?: string | HTMLElement | null,
  ): MapMarker<Item>;

  abstract drawMarkersWithoutClustering(map: DrawnMap): void;

  /**
   * Moves markers aside that would lie over others or over these frames on the page, the first ones least. To call when
   * the map has come to rest, and after each drawing.
   */
  abstract spreadMarkers(map: DrawnMap, markers: MapMarker<MapItem>[], taken?: Frame[]): void;

  /** From the map, if there is one, and from those that the service keeps. */
  abstract removeMarkers(map?: DrawnMap | null): void;

  /** Tells which items lie in the visible part of the map. */
  abstract splitItems<Item extends MapItem>(map: DrawnMap, items: Item[]): VisibleItems<Item>;

  /** The same, and removes all markers. */
  abstract getAllItems<Item extends MapItem>(map: DrawnMap, items: Item[]): VisibleItems<Item>;

  abstract getCenter(map: DrawnMap): Coordinates;

  abstract setCenter(map: DrawnMap, latitude: Degrees, longitude: Degrees, animated?: boolean): void;

  abstract setRadius(map: DrawnMap, radius: number, animated?: boolean): void;

  /** Off, the member can neither move nor zoom the map. */
  abstract setInteractivity(map: DrawnMap, interactive: boolean): void;

  /** To call when the place of the map has changed its size. */
  abstract invalidateSize(map: DrawnMap): void;
}

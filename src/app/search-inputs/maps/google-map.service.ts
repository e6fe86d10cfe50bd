import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';
import { coordinates, isPageDark } from './map-place';
import { Degrees, MapItem } from './map.model';

/** In pixels. */
export const BUBBLE = { width: 53, height: 30 };
const METERS_TO_MILES_CONVERSION = 0.000621371;

type Marker = google.maps.Marker;

/** A Google map with a bubble for each price. */
@Injectable({ providedIn: 'root' })
export class GoogleMapService {
  buildMap(latitude: Degrees, longitude: Degrees, place: HTMLElement): google.maps.Map {
    return new google.maps.Map(place, {
      mapTypeId: 'roadmap',
      center: position({ latitude, longitude }),
      zoom: 12,
      colorScheme: isPageDark() ? 'DARK' : 'LIGHT',
      clickableIcons: true,
      fullscreenControl: false,
      mapTypeControl: false,
      streetViewControl: false,
      zoomControl: false,
    });
  }

  addMarker(map: google.maps.Map, hotel: MapItem & { display_rate?: number }): Marker {
    // An active marker stands above them all.
    Object.assign(google.maps.Marker, { MAX_ZINDEX: 1000 });
    return new google.maps.Marker({
      map,
      position: position(hotel.location),
      icon: bubble('price_bubble'),
      label: { text: `$ ${Math.round(Number(hotel.display_rate))}`, color: '#000' },
      opacity: 1,
    });
  }

  makeMarkerActive(marker: Marker): void {
    change(marker, 1001, 'price_bubble_selected', '#fff');
  }

  makeMarkerInactive(marker: Marker, zIndex?: number | null): void {
    change(marker, zIndex, 'price_bubble', '#000');
  }

  /** Gives back what the next call wants as the previous marker and its former place in the pile. */
  updateSelectedMarker(
    previous: Marker | null,
    formerZIndex: number | null | undefined,
    marker: Marker,
  ): { marker: Marker; zIndex: number | null | undefined } {
    if (previous) this.makeMarkerInactive(previous, formerZIndex);
    const zIndex = marker.getZIndex();
    this.makeMarkerActive(marker);
    return { marker, zIndex };
  }

  /** Half the width of what is visible, in miles. */
  getRadius(map: google.maps.Map): number {
    const bounds = map.getBounds()!;
    const lat = bounds.getCenter().lat();
    const meters = google.maps.geometry.spherical.computeDistanceBetween(
      { lat, lng: bounds.getNorthEast().lng() },
      { lat, lng: bounds.getSouthWest().lng() },
    );
    return (meters / 2) * METERS_TO_MILES_CONVERSION;
  }

  getStaticAPIKey(): string {
    return environment.staticMaps.key;
  }

  /** The address of a picture. */
  getStaticMap(latitude: Degrees, longitude: Degrees): string {
    const place = `${latitude},${longitude}`;
    const query = new URLSearchParams({
      center: place,
      zoom: '12',
      size: '400x155',
      markers: `color:red|${place}`,
      key: this.getStaticAPIKey(),
    });
    return `${environment.staticMaps.url}?${query}`;
  }
}

export function position(location: MapItem['location']): google.maps.LatLngLiteral {
  const { latitude, longitude } = coordinates(location);
  return { lat: latitude, lng: longitude };
}

const bubble = (picture: string): google.maps.Icon => ({
  url: `assets/images/maps/${picture}.png`,
  scaledSize: new google.maps.Size(BUBBLE.width, BUBBLE.height),
  labelOrigin: new google.maps.Point(25, 12),
});

function change(marker: Marker, zIndex: number | null | undefined, picture: string, color: string): void {
  marker.setZIndex(zIndex);
  marker.setIcon(bubble(picture));
  const { text } = marker.getLabel() as google.maps.MarkerLabel;
  marker.setLabel({ text, color });
}

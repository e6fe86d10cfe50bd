import type { CoordinateRegionData, CoordinateSpanData } from '@apple/mapkit-loader';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { MapItem, VisibleItems } from './map.model';

/** MapKit takes numbers only, the API also gives texts. */
export const coordinates = ({ latitude, longitude }: MapItem['location']): Coordinates => ({
  latitude: Number(latitude),
  longitude: Number(longitude),
});

/** Of latitude. */
const DELTA_TO_STATUTE_MILES_MULTIPLIER = 69.047;

export const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** As many miles up as across. */
export function spanOf(miles: number, { latitude }: Coordinates): CoordinateSpanData {
  const latitudeDelta = miles / DELTA_TO_STATUTE_MILES_MULTIPLIER;
  return { latitudeDelta, longitudeDelta: latitudeDelta / Math.abs(Math.cos(radians(latitude))) };
}

/** On its edge counts as inside. */
export function isMarkerInsideRectangle(
  { location }: MapItem,
  { center, span }: CoordinateRegionData,
): boolean {
  const { latitude, longitude } = coordinates(location);
  return (
    Math.abs(latitude - center.latitude) <= span.latitudeDelta / 2 &&
    Math.abs(longitude - center.longitude) <= span.longitudeDelta / 2
  );
}

export function splitItems<Item>(items: Item[], isInView: (item: Item) => boolean): VisibleItems<Item> {
  return { inView: items.filter(isInView), outOffview: items.filter((item) => !isInView(item)) };
}

/** Maps are light or dark, as the page is when they are built. */
export const isPageDark = () => document.body.dataset['darkMode'] === 'true';

import type { AnnotationConstructorOptions, CoordinateData } from 'apple-mapkit';
import { DivIcon, Marker } from 'leaflet';
import { Coordinate } from './geometry.ts';
import type { MapView } from './map.ts';

/** What keeps its place whatever it collides with. */
export const REQUIRED = 1000;

/** An element of the app, whose foot stands on a place. Callouts are not played: the app shows none. */
export class Annotation extends EventTarget {
  readonly coordinate: Coordinate;
  readonly element: HTMLElement;
  readonly marker: Marker;
  data: object;
  displayPriority: number;
  clusteringIdentifier: string | null;
  collisionMode: AnnotationConstructorOptions['collisionMode'];
  map: MapView | null = null;

  constructor(
    { latitude, longitude }: CoordinateData,
    factory: (coordinate: Coordinate, options: AnnotationConstructorOptions) => HTMLElement,
    options: AnnotationConstructorOptions = {},
  ) {
    super();
    this.data = options.data ?? {};
    this.displayPriority = options.displayPriority ?? REQUIRED;
    this.clusteringIdentifier = options.clusteringIdentifier ?? null;
    this.collisionMode = options.collisionMode;
    this.coordinate = new Coordinate(latitude, longitude);
    this.element = factory(this.coordinate, options);

    Object.assign(this.element.style, { position: 'absolute', transform: 'translate(-50%, -100%)' });
    const icon = new DivIcon({ html: this.element, className: '', iconSize: [0, 0] });
    this.marker = new Marker([latitude, longitude], { icon, keyboard: false });
    this.marker.on('click', () => this.map && (this.map.selectedAnnotation = this));
  }

  /** Hidden, it keeps its size: the map measures it again after the next zoom. */
  show(isVisible: boolean, weight: number): void {
    // Leaflet adds how far down it stands.
    this.marker.setZIndexOffset(weight * 10_000);
    (this.marker.getElement() as HTMLElement).style.visibility = isVisible ? '' : 'hidden';
  }
}

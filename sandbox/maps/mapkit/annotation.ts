import type { AnnotationConstructorOptions, CoordinateData } from 'apple-mapkit';
import { DivIcon, Marker } from 'leaflet';
import { Coordinate } from './geometry.ts';
import type { MapView } from './map.ts';

type Options = Pick<
  AnnotationConstructorOptions,
  | 'title'
  | 'data'
  | 'selected'
  | 'animates'
  | 'calloutEnabled'
  | 'displayPriority'
  | 'clusteringIdentifier'
  | 'collisionMode'
  | 'anchorOffset'
>;

/** An element of the app that stands on a place. Callouts are not played: the app shows none. */
export class Annotation extends EventTarget {
  static readonly CollisionMode = { Rectangle: 'rectangle', Circle: 'circle', None: 'none' } as const;
  static readonly DisplayPriority = { Low: 250, High: 750, Required: 1000 } as const;

  readonly coordinate: CoordinateData;
  readonly element: HTMLElement;
  readonly marker: Marker;
  readonly #holder = document.createElement('div');
  #anchorOffset!: DOMPoint;
  map: MapView | null = null;
  memberAnnotations: Annotation[] | null = null;

  title: string | null;
  data: object;
  animates: boolean;
  calloutEnabled: boolean;
  displayPriority: number;
  clusteringIdentifier: string | null;
  collisionMode: NonNullable<Options['collisionMode']>;

  constructor(
    { latitude, longitude }: CoordinateData,
    factory: (coordinate: CoordinateData, options: Options) => HTMLElement,
    options: Options = {},
  ) {
    super();
    this.title = options.title ?? null;
    this.data = options.data ?? {};
    this.animates = options.animates ?? true;
    this.calloutEnabled = options.calloutEnabled ?? true;
    this.displayPriority = options.displayPriority ?? Annotation.DisplayPriority.Required;
    this.clusteringIdentifier = options.clusteringIdentifier ?? null;
    this.collisionMode = options.collisionMode ?? Annotation.CollisionMode.Rectangle;

    this.coordinate = new Coordinate(latitude, longitude);
    this.element = factory(this.coordinate, options);
    this.#holder.style.width = 'max-content';
    this.#holder.append(this.element);
    this.anchorOffset = options.anchorOffset ?? new DOMPoint();
    const icon = new DivIcon({ html: this.#holder, className: '', iconSize: [0, 0] });
    this.marker = new Marker([latitude, longitude], { icon, keyboard: false });
    this.marker.on('click', () => this.map && (this.map.selectedAnnotation = this));
  }

  /** From the middle of the element's foot, which stands on the place: to the left and up. */
  get anchorOffset(): DOMPoint {
    return this.#anchorOffset;
  }
  set anchorOffset(offset: DOMPoint) {
    this.#anchorOffset = offset;
    this.#holder.style.transform = `translate(calc(-50% - ${offset.x}px), calc(-100% - ${offset.y}px))`;
  }

  /** Hidden, it keeps its size: the map measures it again after the next zoom. */
  show(isVisible: boolean, weight: number): void {
    this.marker.setZIndexOffset(Math.min(weight, 10_000) * 100);
    (this.marker.getElement() as HTMLElement).style.visibility = isVisible ? '' : 'hidden';
  }

  get selected(): boolean {
    return this.map?.selectedAnnotation === this;
  }
}

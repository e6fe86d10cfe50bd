import type {
  CameraZoomRangeData,
  CoordinateData,
  CoordinateRegionData,
  MapConstructorOptions,
} from 'apple-mapkit';
import { Control, Map as Leaflet, TileLayer, type Handler, type Point } from 'leaflet';
import { Annotation } from './annotation.ts';
import { authorized } from './authorization.ts';
import { clustered, collide, frameOf, type Frame } from './clusters.ts';
import { CameraZoomRange, Coordinate, MapRect, type CoordinateRegion } from './geometry.ts';

type Options = Pick<
  MapConstructorOptions,
  | 'center'
  | 'region'
  | 'cameraDistance'
  | 'cameraZoomRange'
  | 'colorScheme'
  | 'isScrollEnabled'
  | 'isZoomEnabled'
  | 'showsZoomControl'
> & { annotationForCluster?: (cluster: Annotation) => Annotation | undefined };

const EQUATOR = 40_075_017;
const TILE = 256;
/** A camera sees as many metres as it is high on so many pixels. */
const VIEW = 670;

const ground = (latitude: number) => Math.cos((latitude * Math.PI) / 180) * EQUATOR;
const zoomOf = (distance: number, latitude: number) => Math.log2((ground(latitude) * VIEW) / TILE / distance);
const distanceOf = (zoom: number, latitude: number) => (ground(latitude) * VIEW) / TILE / 2 ** zoom;

const tiles = new URL('../maps', import.meta.url).href;

export class MapView extends EventTarget {
  static readonly ColorSchemes = { Dark: 'dark', Light: 'light', Adaptive: 'adaptive' } as const;

  readonly element = document.createElement('div');
  annotationForCluster: Options['annotationForCluster'] | null;

  readonly #leaflet: Leaflet;
  readonly #ground = new TileLayer('', { maxZoom: 24 }).on('tileloadstart', ({ tile }) => {
    // One pixel over the edge: between zoom levels the ground would show seams.
    Object.assign(tile.style, { width: '257px', height: '257px', mixBlendMode: 'normal' });
  });
  readonly #zoomControl = new Control.Zoom({ position: 'bottomright' });
  readonly #resized = new ResizeObserver(() => {
    this.#leaflet.invalidateSize({ animate: false });
    this.#arrange();
  });
  #annotations: Annotation[] = [];
  #clusters: Annotation[] = [];
  #selected: Annotation | null = null;
  #cameraZoomRange: CameraZoomRange | undefined;
  #colorScheme: NonNullable<Options['colorScheme']> = 'light';
  /** Moves by the app, not by the member, are neither a scroll nor a zoom. */
  #isLed = false;

  constructor(parent?: string | HTMLElement | null, options: Options = {}) {
    super();
    const { center = new Coordinate(), cameraDistance = 20_000_000 } = options;
    this.annotationForCluster = options.annotationForCluster;

    this.element.style = 'width: 100%; height: 100%; isolation: isolate; background: none; font: inherit';
    this.element.role = 'application';
    this.element.ariaLabel = 'Map';
    const place = typeof parent === 'string' ? document.getElementById(parent) : parent;
    place?.append(this.element);

    this.#leaflet = new Leaflet(this.element, {
      attributionControl: false,
      zoomControl: false,
      zoomSnap: 0,
      center: [center.latitude, center.longitude],
      zoom: zoomOf(cameraDistance, center.latitude),
    });
    this.#listen();
    this.cameraZoomRange = options.cameraZoomRange;
    if (options.region) this.region = options.region;
    this.colorScheme = options.colorScheme ?? 'light';
    this.isScrollEnabled = options.isScrollEnabled ?? true;
    this.isZoomEnabled = options.isZoomEnabled ?? true;
    this.showsZoomControl = options.showsZoomControl ?? matchMedia('(pointer: fine)').matches;

    this.#resized.observe(this.element);
    authorized.then(() => this.#ground.addTo(this.#leaflet));
  }

  get center(): Coordinate {
    const { lat, lng } = this.#leaflet.getCenter();
    return new Coordinate(lat, lng);
  }
  set center(center: CoordinateData) {
    this.setCenterAnimated(center, false);
  }

  setCenterAnimated(center: CoordinateData, animated = true): this {
    return this.#move(center, this.cameraDistance, animated);
  }

  get cameraDistance(): number {
    return distanceOf(this.#leaflet.getZoom(), this.center.latitude);
  }
  set cameraDistance(distance: number) {
    this.setCameraDistanceAnimated(distance, false);
  }

  setCameraDistanceAnimated(distance: number, animated = true): this {
    return this.#move(this.center, distance, animated);
  }

  get cameraZoomRange(): CameraZoomRange | undefined {
    return this.#cameraZoomRange;
  }
  set cameraZoomRange(range: Partial<CameraZoomRangeData> | null | undefined) {
    this.#cameraZoomRange = range ? new CameraZoomRange(range) : undefined;
    this.#move(this.center, this.cameraDistance, false);
  }

  get visibleMapRect(): MapRect {
    const { min, max } = this.#leaflet.getPixelBounds() as { min: Point; max: Point };
    const world = TILE * 2 ** this.#leaflet.getZoom();
    return new MapRect(min.x / world, min.y / world, (max.x - min.x) / world, (max.y - min.y) / world);
  }

  get region(): CoordinateRegion {
    return this.visibleMapRect.toCoordinateRegion();
  }
  set region(region: CoordinateRegionData) {
    this.setRegionAnimated(region, false);
  }

  /** Shows the whole region, and more where the element has another shape. */
  setRegionAnimated({ center, span }: CoordinateRegionData, animated = true): this {
    const [up, right] = [span.latitudeDelta / 2, span.longitudeDelta / 2];
    const { latitude, longitude } = center;
    const zoom = this.#leaflet.getBoundsZoom([
      [latitude - up, longitude - right],
      [latitude + up, longitude + right],
    ]);
    return this.#move(center, distanceOf(zoom, latitude), animated);
  }

  get colorScheme() {
    return this.#colorScheme;
  }
  set colorScheme(scheme: NonNullable<Options['colorScheme']>) {
    this.#colorScheme = scheme;
    const isDark =
      scheme === 'adaptive' ? matchMedia('(prefers-color-scheme: dark)').matches : scheme === 'dark';
    this.#ground.setUrl(`${tiles}/${isDark ? 'dark' : 'light'}/{z}/{x}/{y}`);
  }

  get isScrollEnabled(): boolean {
    return this.#leaflet.dragging.enabled();
  }
  set isScrollEnabled(isOn: boolean) {
    this.#allow(isOn, 'dragging', 'keyboard');
  }

  get isZoomEnabled(): boolean {
    return this.#leaflet.scrollWheelZoom.enabled();
  }
  set isZoomEnabled(isOn: boolean) {
    this.#allow(isOn, 'scrollWheelZoom', 'touchZoom', 'doubleClickZoom', 'boxZoom');
  }

  get showsZoomControl(): boolean {
    return !!this.#zoomControl.getContainer()?.isConnected;
  }
  set showsZoomControl(isShown: boolean) {
    if (isShown) this.#zoomControl.addTo(this.#leaflet);
    else this.#zoomControl.remove();
  }

  get annotations(): Annotation[] {
    return [...this.#annotations];
  }
  set annotations(annotations: Annotation[]) {
    this.removeAnnotations(this.#annotations);
    this.addAnnotations(annotations);
  }

  addAnnotation(annotation: Annotation): Annotation {
    return this.addAnnotations([annotation])[0];
  }

  addAnnotations(annotations: Annotation[]): Annotation[] {
    for (const annotation of annotations) this.#place(annotation);
    this.#annotations.push(...annotations);
    this.#arrange();
    return annotations;
  }

  removeAnnotation(annotation: Annotation): Annotation {
    return this.removeAnnotations([annotation])[0];
  }

  removeAnnotations(annotations: Annotation[]): Annotation[] {
    if (this.#selected && annotations.includes(this.#selected)) this.selectedAnnotation = null;
    this.#annotations = this.#annotations.filter((annotation) => !annotations.includes(annotation));
    for (const annotation of annotations) this.#take(annotation);
    this.#arrange();
    return annotations;
  }

  get selectedAnnotation(): Annotation | null {
    return this.#selected;
  }
  set selectedAnnotation(annotation: Annotation | null) {
    const before = this.#selected;
    if (annotation === before) return;
    this.#selected = annotation;
    this.#arrange();
    for (const [type, changed] of [
      ['deselect', before],
      ['select', annotation],
    ] as const) {
      changed?.dispatchEvent(new Event(type));
      if (changed) this.dispatchEvent(Object.assign(new Event(type), { annotation: changed }));
    }
  }

  convertPointOnPageToCoordinate({ x, y }: DOMPoint): Coordinate {
    const { left, top } = this.element.getBoundingClientRect();
    const { lat, lng } = this.#leaflet.containerPointToLatLng([x - scrollX - left, y - scrollY - top]);
    return new Coordinate(lat, lng);
  }

  destroy(): void {
    this.#resized.disconnect();
    this.removeAnnotations(this.#annotations);
    // Leaflet would end a running zoom on a map that is gone.
    Object.assign(this.#leaflet, { _animatingZoom: false });
    this.#leaflet.remove();
    this.element.remove();
  }

  #move({ latitude, longitude }: CoordinateData, distance: number, animated: boolean): this {
    new Coordinate(latitude, longitude);
    const { minCameraDistance = 0, maxCameraDistance = Infinity } = this.#cameraZoomRange ?? {};
    this.#leaflet.options.minZoom = Math.max(0, zoomOf(maxCameraDistance, latitude));
    this.#leaflet.options.maxZoom = Math.min(22, zoomOf(minCameraDistance, latitude));
    this.#isLed = true;
    this.#leaflet.setView([latitude, longitude], zoomOf(distance, latitude), {
      animate: animated && !matchMedia('(prefers-reduced-motion: reduce)').matches,
    });
    return this;
  }

  #listen(): void {
    const tell = (type: string) => () => this.dispatchEvent(new Event(type));
    const tellOfMember = (type: string) => () => this.#isLed || this.dispatchEvent(new Event(type));
    this.#leaflet
      .on('movestart', tell('region-change-start'))
      .on('zoomstart', tellOfMember('zoom-start'))
      .on('zoomend', () => this.#arrange())
      .on('zoomend', tellOfMember('zoom-end'))
      .on('dragstart', tell('scroll-start'))
      .on('dragend', tell('scroll-end'))
      .on('moveend', () => (this.#isLed = false))
      .on('moveend', tell('region-change-end'))
      .on('click', () => (this.selectedAnnotation = null));

    // The end of a drag that began on a marker is no tap on it.
    const dragging = this.#leaflet.dragging as Handler & { moved(): boolean };
    const stop = (event: Event) => event.stopPropagation();
    this.element.addEventListener('click', (event) => event.detail && dragging.moved() && stop(event), true);
  }

  #allow(
    isOn: boolean,
    ...handlers: ('dragging' | 'keyboard' | 'scrollWheelZoom' | 'touchZoom' | 'doubleClickZoom' | 'boxZoom')[]
  ): void {
    for (const handler of handlers) this.#leaflet[handler][isOn ? 'enable' : 'disable']();
  }

  #place(annotation: Annotation): void {
    annotation.map = this;
    annotation.marker.addTo(this.#leaflet);
  }

  #take(annotation: Annotation): void {
    annotation.marker.remove();
    annotation.map = null;
  }

  /** Merges what collides within a cluster. Of others that collide, what matters less gives way. */
  #arrange(): void {
    for (const cluster of this.#clusters) this.#take(cluster);
    const free = this.#annotations.filter((one) => one.clusteringIdentifier && one !== this.#selected);
    const groups = clustered(free).filter(({ length }) => length > 1);
    this.#clusters = groups.map((members) => this.#merge(members));

    const merged = new Set(groups.flat());
    const weight = (one: Annotation) => (one === this.#selected ? Infinity : one.displayPriority);
    const shown: Frame[] = [];
    for (const annotation of [...this.#annotations, ...this.#clusters].sort(
      (a, b) => weight(b) - weight(a),
    )) {
      const frame = frameOf(annotation);
      const hasRoom =
        weight(annotation) >= Annotation.DisplayPriority.Required ||
        !shown.some((other) => collide(other, frame));
      const isVisible = hasRoom && !merged.has(annotation);
      if (isVisible) shown.push(frame);
      annotation.show(isVisible, weight(annotation));
    }
  }

  #merge(members: Annotation[]): Annotation {
    const middle = (side: 'latitude' | 'longitude') =>
      members.reduce((sum, { coordinate }) => sum + coordinate[side], 0) / members.length;
    const place = new Coordinate(middle('latitude'), middle('longitude'));
    const count = () => Object.assign(document.createElement('div'), { textContent: members.length });
    const usual = new Annotation(place, count);
    usual.displayPriority = members[0].displayPriority;
    usual.memberAnnotations = members;
    const cluster = this.annotationForCluster?.(usual) ?? usual;
    cluster.memberAnnotations = members;
    this.#place(cluster);
    return cluster;
  }
}

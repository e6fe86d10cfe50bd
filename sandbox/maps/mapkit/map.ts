import type { CoordinateData, CoordinateRegionData, MapConstructorOptions, PaddingData } from 'apple-mapkit';
import { Control, Map as Leaflet, Point, TileLayer, type Handler } from 'leaflet';
import { Annotation, REQUIRED } from './annotation.ts';
import { clustered, collide, frameOf, type Frame } from './clusters.ts';
import { Coordinate, MapRect } from './geometry.ts';
import type { MapKit } from './start.ts';

interface Options extends Pick<
  MapConstructorOptions,
  | 'center'
  | 'cameraDistance'
  | 'cameraZoomRange'
  | 'colorScheme'
  | 'isScrollEnabled'
  | 'isZoomEnabled'
  | 'showsZoomControl'
> {
  annotationForCluster?: (cluster: Annotation) => Annotation | undefined;
}

const ground = new URL('../maps', import.meta.url).href;
const TILE = 256;
const EQUATOR = 40_075_017;
/** From a height of so many metres a camera sees as many, and they are so many pixels. */
const VIEW = 670;

const mayGlide = !matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Turns the height of a camera into a zoom level, and back. */
const heightAtLevel0 = (latitude: number) => (Math.cos((latitude * Math.PI) / 180) * EQUATOR * VIEW) / TILE;
const zoomOf = (height: number, latitude: number) => Math.log2(heightAtLevel0(latitude) / height);
const heightOf = (zoom: number, latitude: number) => heightAtLevel0(latitude) / 2 ** zoom;

export class MapView extends EventTarget {
  readonly element = document.createElement('div');

  readonly #options: Options;
  readonly #leaflet: Leaflet;
  readonly #zoomControl = new Control.Zoom({ position: 'bottomright' });
  readonly #resized = new ResizeObserver(() => {
    this.#leaflet.invalidateSize({ animate: false });
    this.#arrange();
  });
  #annotations: Annotation[] = [];
  #clusters: Annotation[] = [];
  #selected: Annotation | null = null;
  #padding: PaddingData = { top: 0, right: 0, bottom: 0, left: 0 };
  /** Moves by the app, not by the member, end without "zoom-end". */
  #isLed = false;

  constructor(parent: string | HTMLElement, options: Options = {}) {
    super();
    this.#options = options;
    this.element.style = 'width: 100%; height: 100%; isolation: isolate; background: none; font: inherit';
    this.element.role = 'application';
    this.element.ariaLabel = 'Map';
    const place = typeof parent === 'string' ? document.getElementById(parent) : parent;
    place?.append(this.element);

    this.#leaflet = new Leaflet(this.element, {
      attributionControl: false,
      zoomControl: false,
      zoomSnap: 0,
      inertia: mayGlide,
      zoomAnimation: mayGlide,
      fadeAnimation: mayGlide,
    });
    this.#listen();
    this.#move(options.center ?? new Coordinate(), options.cameraDistance ?? 20_000_000, false);
    this.isScrollEnabled = options.isScrollEnabled ?? true;
    this.isZoomEnabled = options.isZoomEnabled ?? true;
    this.showsZoomControl = options.showsZoomControl ?? matchMedia('(pointer: fine)').matches;
    // Leaflet draws it black on white.
    if (options.colorScheme === 'dark') {
      this.#zoomControl.getContainer()?.style.setProperty('filter', 'invert(0.88)');
    }
    this.#resized.observe(this.element);
    // The real ones have no ground either before the app has handed over its token.
    if ((window.mapkit as unknown as MapKit).token !== undefined) this.#draw();
  }

  /** The centre and the region are those of the part within it. */
  set padding(padding: PaddingData) {
    const { center } = this;
    this.#padding = padding;
    this.center = center;
  }

  get center(): Coordinate {
    const middle = this.#leaflet.project(this.#leaflet.getCenter()).add(this.#shift);
    const { lat, lng } = this.#leaflet.unproject(middle);
    return new Coordinate(lat, lng);
  }
  set center(center: CoordinateData) {
    this.setCenterAnimated(center, false);
  }

  setCenterAnimated(center: CoordinateData, animated = true): this {
    return this.#move(center, this.cameraDistance, animated);
  }

  get cameraDistance(): number {
    return heightOf(this.#leaflet.getZoom(), this.center.latitude);
  }
  set cameraDistance(distance: number) {
    this.setCameraDistanceAnimated(distance, false);
  }

  setCameraDistanceAnimated(distance: number, animated = true): this {
    return this.#move(this.center, distance, animated);
  }

  get visibleMapRect(): MapRect {
    const { top, right, bottom, left } = this.#padding;
    const { x, y } = this.#leaflet.getPixelBounds().min!.add([left, top]);
    const size = this.#leaflet.getSize().subtract([left + right, top + bottom]);
    const world = TILE * 2 ** this.#leaflet.getZoom();
    return new MapRect(x / world, y / world, size.x / world, size.y / world);
  }

  get region(): CoordinateRegionData {
    return this.visibleMapRect.toCoordinateRegion();
  }

  /** Shows the whole region, and more where the map has another shape. */
  setRegionAnimated({ center, span }: CoordinateRegionData, animated = true): this {
    const { latitude, longitude } = center;
    const [up, right] = [span.latitudeDelta / 2, span.longitudeDelta / 2];
    const zoom = this.#leaflet.getBoundsZoom([
      [latitude - up, longitude - right],
      [latitude + up, longitude + right],
    ]);
    return this.#move(center, heightOf(zoom, latitude), animated);
  }

  get isScrollEnabled(): boolean {
    return this.#leaflet.dragging.enabled();
  }
  set isScrollEnabled(isOn: boolean) {
    const { dragging, keyboard } = this.#leaflet;
    for (const handler of [dragging, keyboard]) handler[isOn ? 'enable' : 'disable']();
  }

  set isZoomEnabled(isOn: boolean) {
    const { scrollWheelZoom, touchZoom, doubleClickZoom, boxZoom } = this.#leaflet;
    for (const handler of [scrollWheelZoom, touchZoom, doubleClickZoom, boxZoom]) {
      handler[isOn ? 'enable' : 'disable']();
    }
  }

  set showsZoomControl(isShown: boolean) {
    if (isShown) this.#zoomControl.addTo(this.#leaflet);
    else this.#zoomControl.remove();
  }

  get annotations(): Annotation[] {
    return [...this.#annotations];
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

  removeAnnotations(annotations: Annotation[]): Annotation[] {
    for (const annotation of annotations) this.#take(annotation);
    this.#annotations = this.#annotations.filter((annotation) => !annotations.includes(annotation));
    this.#arrange();
    return annotations;
  }

  get selectedAnnotation(): Annotation | null {
    return this.#selected;
  }
  set selectedAnnotation(annotation: Annotation | null) {
    if (annotation === this.#selected) return;
    this.#selected = annotation;
    this.#arrange();
    annotation?.dispatchEvent(new Event('select'));
  }

  convertCoordinateToPointOnPage({ latitude, longitude }: CoordinateData): DOMPoint {
    const { left, top } = this.element.getBoundingClientRect();
    const { x, y } = this.#leaflet.latLngToContainerPoint([latitude, longitude]);
    return new DOMPoint(x + left + scrollX, y + top + scrollY);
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

  #move(center: CoordinateData, height: number, animated: boolean): this {
    const { latitude, longitude } = new Coordinate(center.latitude, center.longitude);
    const { minCameraDistance = 0, maxCameraDistance = Infinity } = this.#options.cameraZoomRange ?? {};
    this.#leaflet.options.minZoom = Math.max(0, zoomOf(maxCameraDistance, latitude));
    this.#leaflet.options.maxZoom = Math.min(22, zoomOf(minCameraDistance, latitude));
    const { minZoom, maxZoom } = this.#leaflet.options;
    const zoom = Math.min(Math.max(zoomOf(height, latitude), minZoom), maxZoom);
    const middle = this.#leaflet.project([latitude, longitude], zoom).subtract(this.#shift);
    this.#isLed = true;
    this.#leaflet.setView(this.#leaflet.unproject(middle, zoom), zoom, { animate: animated && mayGlide });
    return this;
  }

  /** From the middle of the element to that of the part within the padding. */
  get #shift(): Point {
    const { top, right, bottom, left } = this.#padding;
    return new Point((left - right) / 2, (top - bottom) / 2);
  }

  #listen(): void {
    this.#leaflet
      .on('zoomend', () => {
        this.#arrange();
        if (!this.#isLed) this.dispatchEvent(new Event('zoom-end'));
      })
      .on('moveend', () => {
        this.#isLed = false;
        this.dispatchEvent(new Event('region-change-end'));
      })
      .on('click', () => (this.selectedAnnotation = null));

    // The end of a drag that began on a marker is no tap on it.
    const dragging = this.#leaflet.dragging as Handler & { moved(): boolean };
    const stop = (event: Event) => event.stopPropagation();
    this.element.addEventListener('click', (event) => event.detail && dragging.moved() && stop(event), true);
  }

  #draw(): void {
    new TileLayer(`${ground}/${this.#options.colorScheme ?? 'light'}/{z}/{x}/{y}`, { maxZoom: 22 })
      .on('tileloadstart', ({ tile }) => {
        // One pixel over the edge: between two zoom levels there would be seams.
        Object.assign(tile.style, { width: '257px', height: '257px', mixBlendMode: 'normal' });
      })
      .addTo(this.#leaflet);
  }

  #place(annotation: Annotation): void {
    annotation.map = this;
    annotation.marker.addTo(this.#leaflet);
  }

  #take(annotation: Annotation): void {
    if (annotation === this.#selected) this.#selected = null;
    annotation.map = null;
    annotation.marker.remove();
  }

  /** Merges what collides within a cluster. Of others that collide, what matters less gives way. */
  #arrange(): void {
    for (const cluster of this.#clusters) this.#take(cluster);
    const groups = clustered(this.#annotations.filter((one) => one !== this.#selected));
    this.#clusters = groups.map((members) => this.#merge(members));

    const merged = new Set(groups.flat());
    const weight = (one: Annotation) => (one === this.#selected ? REQUIRED + 1 : one.displayPriority);
    const shown: Frame[] = [];
    for (const one of [...this.#annotations, ...this.#clusters].sort((a, b) => weight(b) - weight(a))) {
      const frame = frameOf(one);
      const hasRoom = weight(one) >= REQUIRED || !shown.some((other) => collide(other, frame));
      const isShown = hasRoom && !merged.has(one);
      if (isShown) shown.push(frame);
      one.show(isShown, weight(one));
    }
  }

  #merge(members: Annotation[]): Annotation {
    const middle = (side: 'latitude' | 'longitude') =>
      members.reduce((sum, { coordinate }) => sum + coordinate[side], 0) / members.length;
    const place = new Coordinate(middle('latitude'), middle('longitude'));
    const count = () => Object.assign(document.createElement('div'), { textContent: members.length });
    const usual = new Annotation(place, count);
    const cluster = this.#options.annotationForCluster?.(usual) ?? usual;
    this.#place(cluster);
    return cluster;
  }
}

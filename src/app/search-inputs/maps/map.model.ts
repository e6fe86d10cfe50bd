/** The API gives some as texts. */
export type Degrees = number | string;

export interface MapItem {
  location: { latitude: Degrees; longitude: Degrees };
  name?: string;
  /** Stands on the map in place of a plain dot. */
  html?: HTMLElement;
}

export interface MapMarker<Item extends object = object> {
  data: Item;
  /** For the class "marker-active". */
  readonly element: HTMLElement;
}

/** What a screen may do with its map by itself. */
export interface DrawnMap {
  selectedAnnotation: MapMarker | null;
  /** How far other things lie over its edges: what they hide is not in view. Only MapKit minds it. */
  padding?: Record<'top' | 'right' | 'bottom' | 'left', number>;
  addEventListener(type: 'drag-end' | 'region-change-end' | 'zoom-end', listener: () => void): void;
  destroy(): void;
  invalidateSize?(options: { animate: boolean }): void;
}

export interface VisibleItems<Item> {
  inView: Item[];
  outOffview: Item[];
}

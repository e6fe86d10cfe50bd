import { DrawnMap, MapMarker } from '@app/search-inputs/maps/map.model';
import { MapService } from '@app/search-inputs/maps/map.service';
import { Frame } from '@app/search-inputs/maps/spread';
import { PlacedHotel } from './share-out';

/** One without a price is a dot. */
export interface Mark {
  hotel: PlacedHotel;
  price?: string;
}

export const looksAlike = (a: Mark[], b: Mark[]) =>
  a.length === b.length &&
  a.every(({ hotel, price }, index) => hotel.id === b[index].hotel.id && price === b[index].price);

/** A price stands above its place. */
const MARKER_HEIGHT = 44;

/** A map on the screen with hotels on it, of which one is selected. */
export class MarkedMap {
  private markers: MapMarker<PlacedHotel>[] = [];
  private prices: MapMarker<PlacedHotel>[] = [];
  private selected?: MapMarker<PlacedHotel>;
  /** They are measured only once they are drawn. */
  private readonly sizes = new ResizeObserver(() => this.spread());

  /** `taken` tells what lies over the map now. */
  constructor(
    private readonly mapService: MapService,
    private readonly map: DrawnMap,
    private readonly taken: () => Frame[],
  ) {
    map.addEventListener('region-change-end', () => this.spread());
  }

  onMove(moved: () => void): void {
    for (const event of ['drag-end', 'region-change-end', 'zoom-end'] as const) {
      this.map.addEventListener(event, moved);
    }
  }

  /** What lies in the corner costs the map its foot, or its side where it is low: hotels there are not in view. */
  keepClearOf(corner: DOMRect, whole: DOMRect): void {
    const [right, bottom] = [whole.right - corner.left, whole.bottom - corner.top];
    const isLow = right / whole.width < bottom / whole.height;
    this.map.padding = {
      top: MARKER_HEIGHT,
      right: isLow ? right : 0,
      bottom: isLow ? 0 : bottom,
      left: 0,
    };
  }

  inView(hotels: PlacedHotel[]): PlacedHotel[] {
    return this.mapService.splitItems(this.map, hotels).inView;
  }

  draw(marks: Mark[], select: (id: string) => void): void {
    this.mapService.removeMarkers(this.map);
    this.markers = marks.map(({ hotel, price }) =>
      this.mapService.addMarker(hotel, price ? () => select(hotel.id) : null, price),
    );
    this.mapService.drawMarkersWithoutClustering(this.map);
    this.sizes.disconnect();
    this.prices = this.markers.filter((_, index) => marks[index].price);
    for (const { element } of this.prices) this.sizes.observe(element);
  }

  select(id?: string): void {
    this.highlight(false);
    this.selected = this.markers.find(({ data }) => data.id === id);
    this.map.selectedAnnotation = this.selected ?? null;
    this.highlight(true);
    this.spread();
  }

  moveTo({ latitude, longitude }: PlacedHotel['location']): void {
    this.mapService.setCenter(this.map, latitude, longitude, false);
  }

  zoomTo(miles: number): void {
    this.mapService.setRadius(this.map, miles, false);
  }

  destroy(): void {
    this.sizes.disconnect();
    this.map.destroy();
  }

  /** The selected one stands on its place. */
  private spread(): void {
    const first = this.selected ? [this.selected] : [];
    const others = this.prices.filter((marker) => marker !== this.selected);
    this.mapService.spreadMarkers(this.map, [...first, ...others], this.taken());
  }

  private highlight(isOn: boolean): void {
    this.selected?.element.classList.toggle('marker-active', isOn);
    this.selected?.element.setAttribute('aria-current', String(isOn));
  }
}

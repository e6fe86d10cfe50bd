import { Component, DestroyRef, ElementRef, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, Subject } from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { DrawnMap, MapMarker } from '@app/search-inputs/maps/map.model';
import { MapService } from '@app/search-inputs/maps/map.service';

export interface SampleHotel {
  name: string;
  display_rate: number;
  location: { latitude: number; longitude: number };
}

const MOST_PRICES = 25;

/** Hotels, the first with prices, shared out anew after each movement. */
@Component({
  selector: 'orvo-hotels-map',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content><div #place slot="fixed" class="map"></div></ion-content>
  `,
})
export class HotelsMapComponent {
  readonly hotels = input.required<SampleHotel[]>();

  private readonly mapService = inject(MapService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly movements = new Subject<void>();
  private shares = { seen: 0, unseen: 0 };
  private map?: DrawnMap;
  private selected?: MapMarker;

  constructor() {
    dismissal(() => this.shares);
    this.movements.pipe(debounceTime(300), takeUntilDestroyed()).subscribe(() => this.shareOut());
    this.destroyRef.onDestroy(() => this.map?.destroy());
  }

  async ionViewDidEnter(): Promise<void> {
    if (!(await this.mapService.ready()) || this.destroyRef.destroyed) return;
    const { latitude, longitude } = this.hotels()[0].location;
    this.map = this.mapService.buildMap(latitude, longitude, 3, this.place().nativeElement);
    for (const event of ['drag-end', 'region-change-end', 'zoom-end'] as const) {
      this.map.addEventListener(event, () => this.movements.next());
    }
    this.shareOut();
  }

  private shareOut(): void {
    if (!this.map) return;
    const { inView, outOffview } = this.mapService.getAllItems(this.map, this.hotels());
    this.shares = { seen: inView.length, unseen: outOffview.length };
    this.draw(this.map, inView.length ? inView : this.hotels());
  }

  /** The hotel that was selected stays so while it has a marker to tap. */
  private draw(map: DrawnMap, hotels: SampleHotel[]): void {
    const markers = hotels.slice(0, MOST_PRICES).map((hotel) => {
      const price = `$${hotel.display_rate}`;
      const select = () => this.select(map, marker);
      const marker: MapMarker<SampleHotel> = this.mapService.addMarker(hotel, select, price);
      return marker;
    });
    for (const hotel of hotels.slice(MOST_PRICES)) this.mapService.addMarker(hotel);
    this.mapService.drawMarkersWithoutClustering(map);
    this.select(map, markers.find(({ data }) => data === this.selected?.data) ?? markers[0]);
  }

  private select(map: DrawnMap, marker: MapMarker): void {
    this.selected?.element.classList.remove('marker-active');
    this.selected = marker;
    map.selectedAnnotation = marker;
    marker.element.classList.add('marker-active');
  }
}

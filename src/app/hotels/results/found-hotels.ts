import { inject, Injectable, signal } from '@angular/core';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelSearchResponse, HotelsMeta } from './hotel-results.model';
import { PageSearches } from './page-searches';

/** What the searches of one results page have found. Each answer takes the place of the one before. */
@Injectable()
export class FoundHotels {
  readonly hotels = signal<Hotel[]>([]);
  readonly meta = signal<HotelsMeta | null>(null);
  readonly isFromStreaming = signal(false);
  /** No more will come. */
  readonly isComplete = signal(false);

  constructor() {
    const searches = inject(PageSearches);
    searches.failure$.subscribe(() => this.isComplete.set(true));
    searches.byPage$.subscribe((answer) => this.show(answer, false, true));
    searches.byStream$.subscribe((event) => {
      // The first picture of these pages is another's.
      const hotels = event.hotels?.map((hotel) =>
        event.initialContentLoad ? { ...hotel, images: hotel.images?.slice(1) } : hotel,
      );
      this.show({ ...event, hotels }, true, event.endOfStream);
    });
  }

  clear(): void {
    this.hotels.set([]);
  }

  private show(
    { hotels, meta }: Partial<HotelSearchResponse>,
    isFromStreaming: boolean,
    isComplete: boolean,
  ) {
    this.hotels.set(hotels ?? []);
    // Some events of a stream come without.
    if (meta) this.meta.set(meta);
    this.isFromStreaming.set(isFromStreaming);
    this.isComplete.set(isComplete);
  }
}

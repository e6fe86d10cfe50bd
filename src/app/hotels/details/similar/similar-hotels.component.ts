import { Component, input, output } from '@angular/core';
import { HotelCardComponent } from '@app/hotels/card/hotel-card.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';

/** A row of other hotels for the same stay. */
@Component({
  selector: 'orvo-similar-hotels',
  imports: [HotelCardComponent],
  template: `
    @for (hotel of hotels(); track hotel.id) {
      <orvo-hotel-card
        [hotel]="hotel"
        [meta]="meta()"
        [guests]="guests()"
        [applyCredits]="applyCredits()"
        [useSingleImage]="true"
        [isMinimalInformation]="true"
        (hotelSelected)="hotelSelected.emit($event)"
      />
    }
  `,
})
export class SimilarHotelsComponent {
  readonly hotels = input.required<Hotel[]>();
  readonly meta = input<HotelsMeta | null>();
  readonly guests = input('');
  readonly applyCredits = input(false);
  readonly showTitle = input(true);

  readonly hotelSelected = output<Hotel>();
}

import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HotelCardComponent } from '@app/hotels/card/hotel-card.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';

/** A row of other hotels for the same stay. Without any it takes no room. */
@Component({
  selector: 'orvo-similar-hotels',
  imports: [HotelCardComponent, TranslatePipe],
  templateUrl: './similar-hotels.component.html',
  styleUrl: './similar-hotels.component.scss',
})
export class SimilarHotelsComponent {
  readonly hotels = input.required<Hotel[]>();
  readonly meta = input<HotelsMeta | null>();
  /** See `parseGuestsParam`. */
  readonly guests = input('');
  readonly applyCredits = input(false);
  readonly showTitle = input(true);

  readonly hotelSelected = output<Hotel>();
}

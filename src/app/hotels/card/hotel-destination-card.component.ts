/*
 * Shows one destination and, when it is chosen, emits a search for hotels there. It does not
 * navigate: the host decides what to do with the search.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { pictureUrl } from '@app/core/http/picture-url';
import { money } from '@app/core/i18n/money';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import {
  DestinationSearch,
  HotelDestination,
  searchFor,
} from '@app/hotels/destinations/hotel-destination.model';

/** A destination that leads to its hotels. */
@Component({
  selector: 'orvo-hotel-destination-card',
  imports: [PictureDirective, TranslatePipe],
  templateUrl: './hotel-destination-card.component.html',
  styleUrl: './hotel-destination-card.component.scss',
})
export class HotelDestinationCardComponent {
  readonly hotelDestination = input.required<HotelDestination>();
  readonly destinationSelected = output<DestinationSearch>();

  protected readonly picture = computed(() => pictureUrl(this.hotelDestination().image));
  /**
   * A price of 0 still gives a text, so leaving it out is not decided here.
   */
  protected readonly price = computed(() => money(this.hotelDestination().lowest_price));

  protected select(): void {
    // The search is built at the tap, so its dates count from that moment and not from when the
    // card was drawn.
    this.destinationSelected.emit(searchFor(this.hotelDestination()));
  }
}

/*
 * Lays out a hotel's texts and its amenities, both handed in by whoever opens the dialogue; it
 * fetches nothing. Without encapsulation the styles also reach markup that comes from the hotel's
 * texts, and nesting them under the element's name keeps the rules written here to this sheet.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { AmenityComponent } from './amenity.component';
import { ListedAmenity } from './amenity.service';

/** The dialogue with all that a hotel tells of itself. */
@Component({
  selector: 'orvo-hotel-info',
  imports: [AmenityComponent, DialogueHeaderComponent, IonContent, TranslatePipe],
  templateUrl: './hotel-info.component.html',
  styleUrl: '../../../core/widgets/long-text.scss',
  styles: `
    orvo-hotel-info {
      .long-text > div {
        margin-block: 12px;
      }
      hr {
        border: 0;
        border-top: 1px solid var(--ion-border-color);
      }
      .amenities {
        display: grid;
        grid-template-columns: repeat(auto-fill, minmax(min(100%, 10rem), 1fr));
        gap: 12px 16px;
        padding: 0;
        list-style: none;
      }
      .amenities > li {
        margin: 0;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class HotelInfoComponent {
  /**
   * Must be set before the first render, but its fields may be missing: an empty object is a valid
   * hotel.
   */
  readonly details = input.required<HotelDetails>();
  /**
   * Expected in display order, as listAmenities returns them.
   */
  readonly amenities = input<ListedAmenity[]>([]);
}

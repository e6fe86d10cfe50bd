import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { ListedAmenity } from './amenity.service';

/** The dialogue with all that a hotel tells of itself. */
@Component({
  selector: 'orvo-hotel-info',
  imports: [DialogueHeaderComponent, IonContent],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset"><div [innerHTML]="details().location_description"></div></ion-content>
  `,
})
export class HotelInfoComponent {
  readonly details = input.required<HotelDetails>();
  readonly amenities = input<ListedAmenity[]>([]);

  readonly dismiss = dismissal();
}

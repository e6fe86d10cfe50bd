import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import {
  addressOf,
  datesOf,
  HotelItinerary,
  isCancelled,
  pictureOf,
} from '@app/trips/hotel/hotel-itinerary.model';

/** The hotel of a booked stay, with its days. What stands in it follows them: `<stay-picture [stay]="stay"><p>…</p>` */
@Component({
  selector: 'stay-picture',
  imports: [PictureDirective, TranslatePipe],
  host: { class: 'text-on-picture' },
  template: `
    <img orvoPicture alt="" [src]="pictureOf(stay())" />
    <div>
      @if (isCancelled(stay())) {
        <span class="badge danger">{{ 'cancelled' | translate }}</span>
      }
      <h2 class="type-time">{{ stay().hotel_name }}</h2>
      <p>{{ addressOf(stay()) }}</p>
      <p>{{ datesOf(stay()) }}</p>
      <ng-content />
    </div>
  `,
  // A second line begins with a whole day.
  styles: 'p { text-wrap: balance; }',
})
export class StayPictureComponent {
  readonly stay = input.required<HotelItinerary>();

  protected readonly addressOf = addressOf;
  protected readonly datesOf = datesOf;
  protected readonly isCancelled = isCancelled;
  protected readonly pictureOf = pictureOf;
}

/*
 * Hands the rooms of an itinerary to the template, and whether the cancellation policy is to be
 * shown with them. Its styles are not encapsulated: they apply to the whole document, so a broad
 * selector there would change other pages too.
 */
import { Component, computed, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelItinerary } from '@app/trips/hotel/hotel-itinerary.model';

/** The rooms of a booked stay, with who sleeps in them. */
@Component({
  selector: 'hotel-itinerary-rooms',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './hotel-itinerary-rooms.component.html',
  styleUrls: ['../../../core/widgets/long-text.scss', './hotel-itinerary-rooms.component.scss'],
  encapsulation: ViewEncapsulation.None,
})
export class HotelItineraryRoomsComponent {
  readonly itinerary = input.required<HotelItinerary>();
  readonly showCancellationPolicy = input(false);

  /**
   * An itinerary without rooms gives an empty list.
   */
  protected readonly rooms = computed(() => this.itinerary().room_confirmations ?? []);
}

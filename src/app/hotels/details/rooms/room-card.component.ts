import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { Room } from './room.model';

@Component({
  selector: 'room-card',
  imports: [TranslatePipe],
  template: `
    <h3>{{ room().type }}</h3>
    <button (click)="roomSelected.emit(room())">
      {{ 'hotel_checkout.price_change.continue' | translate }}
    </button>
  `,
})
export class RoomCardComponent {
  readonly room = input.required<Room>();
  readonly meta = input<HotelsMeta>();
  readonly applyCredits = input(false);
  /** The host allows the message about paying over time. */
  readonly affirmEnabled = input(false);

  readonly roomSelected = output<Room>();
  /** Addresses as `pictureUrl` takes them. */
  readonly showRoomImages = output<{ images: string[] }>();
}

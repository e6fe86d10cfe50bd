import { Component, input, output } from '@angular/core';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { RoomCardComponent } from './room-card.component';
import { Room } from './room.model';

export interface SelectedRoom {
  room: Room;
  /** Its place among those that show. */
  index: number;
}

/** The rooms of a hotel: some at first, and only those that pass the active filters. */
@Component({
  selector: 'orvo-hotel-rooms',
  imports: [RoomCardComponent],
  template: `
    @for (room of rooms(); track room.room_id) {
      <room-card
        [room]="room"
        [meta]="meta()"
        [applyCredits]="applyCredits()"
        (roomSelected)="roomSelected.emit({ room: $event, index: $index })"
      />
    }
  `,
})
export class HotelRoomsComponent {
  readonly rooms = input.required<Room[]>();
  readonly meta = input<HotelsMeta>();
  readonly applyCredits = input(false);
  /** They are those of another stay: they show, but none can be picked. */
  readonly isOutdated = input(false);
  /** The member has searched for nothing else. */
  readonly hideAllInclusive = input(false);

  readonly roomSelected = output<SelectedRoom>();
}

import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { pictureUrl } from '@app/core/http/picture-url';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { HotelSkeletonComponent } from '@app/hotels/card/hotel-skeleton.component';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { RoomCardComponent } from './room-card.component';
import { RoomFilterComponent } from './room-filter.component';
import { Room } from './room.model';

const FIRST_CARDS = 5;
const MORE_CARDS = 3;

const loadSlides = () =>
  import('@app/hotels/details/gallery/image-slides.component').then((m) => m.ImageSlidesComponent);

export interface SelectedRoom {
  room: Room;
  /** Its place among those that show. */
  index: number;
}

/** The rooms of a hotel: some at first, and only those that pass the active filters. */
@Component({
  selector: 'orvo-hotel-rooms',
  imports: [HotelSkeletonComponent, IonButton, RoomCardComponent, RoomFilterComponent, TranslatePipe],
  templateUrl: './hotel-rooms.component.html',
  styleUrl: './hotel-rooms.component.scss',
})
export class HotelRoomsComponent {
  private readonly hotelHelper = inject(HotelHelper);
  private readonly dialogues = inject(DialogueService);

  readonly rooms = input.required<Room[]>();
  readonly meta = input<HotelsMeta>();
  readonly applyCredits = input(false);
  /** Others are on their way: those of the stay before show, but none can be picked. */
  readonly isOutdated = input(false);
  /** The member has searched for nothing else. */
  readonly hideAllInclusive = input(false);

  readonly roomSelected = output<SelectedRoom>();

  protected readonly filters = computed(() =>
    this.hotelHelper.getRoomFilters(this.rooms(), this.hideAllInclusive()),
  );
  /** A filter goes with its chip: nobody could switch it off. */
  protected readonly activeFilters = linkedSignal<string[], string[]>({
    source: () => this.filters().map(({ name }) => name),
    computation: (offered, before) => before?.value.filter((name) => offered.includes(name)) ?? [],
  });
  private readonly displayedRooms = computed(() =>
    this.hotelHelper.filterRoomsByFilters(this.rooms(), this.activeFilters()),
  );
  private readonly displayLimit = signal(FIRST_CARDS);
  protected readonly visibleRooms = computed(() => this.displayedRooms().slice(0, this.displayLimit()));
  protected readonly hasMore = computed(() => this.displayedRooms().length > this.displayLimit());

  protected showMoreRooms(): void {
    this.displayLimit.update((limit) => limit + MORE_CARDS);
  }

  protected showImages({ type }: Room, images: string[]): void {
    void this.dialogues.open(loadSlides(), {
      heading: new UcwordsPipe().transform(type),
      inputs: { images: images.map(pictureUrl) },
    });
  }
}

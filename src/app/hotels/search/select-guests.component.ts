/*
 * Edits the guests of each room and closes with them as text. The text given is parsed into a
 * local list of rooms, the buttons change that list through `change`, and `submitForm` builds the
 * new text from it. Nothing reaches the caller before that, so a dialogue left early changes
 * nothing.
 */
import { Component, input, linkedSignal, signal } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StepperComponent } from '@app/core/widgets/stepper.component';
import { buildGuestsParam, parseGuestsParam, RoomGuests } from './guests-param.model';

/** In one room. */
const MAX_TOTAL_GUESTS = 16;

/** The age of a child for whom none is chosen yet. */
const NO_AGE = '0';

/** The dialogue in which the member says who sleeps in which room. It closes with the new guests text. */
@Component({
  selector: 'select-guests-page',
  imports: [DialogueHeaderComponent, IonSelect, IonSelectOption, PAGE_PARTS, StepperComponent, TranslatePipe],
  templateUrl: './select-guests.component.html',
  styleUrl: './select-guests.component.scss',
})
export class SelectGuestsPageComponent {
  /** See `parseGuestsParam`. */
  readonly guests = input.required<string>();

  /**
   * A writable copy: edits stay here, and a new `guests` input replaces them.
   */
  protected readonly roomGuests = linkedSignal(() => parseGuestsParam(this.guests()));
  /** The rooms in which an age was missing when the member wanted to be done. */
  protected readonly multipleGuestsErrors = signal<number[]>([]);
  /** From "2" on they read alike. */
  protected readonly ages = Array.from({ length: 16 }, (_, index) => String(index + 2));

  readonly dismiss = dismissal<string>();

  constructor() {
    addIcons({ alertCircle });
  }

  /**
   * A child without an age counts too.
   */
  protected canAddGuests(room: number): boolean {
    const { adults, childrenAges } = this.roomGuests()[room];
    return adults + childrenAges.length < MAX_TOTAL_GUESTS;
  }

  protected addAdult(room: number): void {
    // The limit is checked here as well, so a call at 16 guests has no effect.
    if (this.canAddGuests(room)) this.change(room, ({ adults }) => ({ adults: adults + 1 }));
  }

  protected removeAdult(room: number): void {
    // At least one adult stays in a room: from 1, the larger of 0 and 1 is 1.
    this.change(room, ({ adults }) => ({ adults: Math.max(adults - 1, 1) }));
  }

  protected addChild(room: number): void {
    if (!this.canAddGuests(room)) return;
    this.change(room, ({ childrenAges }) => ({ childrenAges: [...childrenAges, NO_AGE] }));
  }

  protected removeChild(room: number): void {
    // Takes away the child added last, along with its age. On an empty list `slice` gives an empty
    // list.
    this.change(room, ({ childrenAges }) => ({ childrenAges: childrenAges.slice(0, -1) }));
  }

  protected chooseAge(room: number, child: number, chosen: string): void {
    // Children are told apart by position alone, so the order of the ages must be kept.
    this.change(room, ({ childrenAges }) => ({
      childrenAges: childrenAges.map((age, index) => (index === child ? chosen : age)),
    }));
  }

  protected submitForm(): void {
    if (this.isChildAgeValid()) void this.dismiss(buildGuestsParam(this.roomGuests()));
  }

  /**
   * Also records which rooms lack an age, so it has to run on every attempt to finish. If only the
   * second of two rooms does, [[], [1]] flattens to [1] and the dialogue stays open. The record is
   * not renewed between attempts.
   */
  private isChildAgeValid(): boolean {
    const rooms = this.roomGuests().map(({ childrenAges }, index) =>
      childrenAges.includes(NO_AGE) ? [index] : [],
    );
    this.multipleGuestsErrors.set(rooms.flat());
    return !this.multipleGuestsErrors().length;
  }

  /**
   * `change` returns just the fields that differ. The list and the changed room are new objects,
   * because a signal does not notify its readers when it is given the same reference; the other
   * rooms are kept as they are.
   */
  private change(changed: number, change: (room: RoomGuests) => Partial<RoomGuests>): void {
    this.roomGuests.update((rooms) =>
      rooms.map((room, index) => (index === changed ? { ...room, ...change(room) } : room)),
    );
  }
}

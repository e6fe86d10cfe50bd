/*
 * Works on a copy of the passenger list in which each entry carries a selected mark and a retiree
 * pass mark, and hands the marked entries back as the result of the dialogue. The copy is derived
 * from the passengers and the earlier selection. Ticks go through one private method that changes
 * the copy alone, so the inputs stay as they were. Confirming dismisses with the entries selected
 * at that moment.
 */
import { Component, input, linkedSignal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { followControl } from '@app/core/forms/control-value';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightPassenger, ListingTraveler, Relation, ToolKey } from '../flight-search.model';
import { SearchForm } from '../search-form';
import { SpecialPassengersComponent } from './special-passengers.component';

export interface SelectedTravelers {
  selectedTravelers: { passengers: FlightPassenger[]; total: number };
}

/** The dialogue in which the member says who comes along. */
@Component({
  selector: 'passengers',
  imports: [DialogueHeaderComponent, IonCheckbox, PAGE_PARTS, SpecialPassengersComponent, TranslatePipe],
  templateUrl: './search-passengers.component.html',
})
export class SearchPassengersComponent {
  readonly form = input.required<SearchForm>();
  readonly toolKey = input.required<ToolKey>();
  /** Who may come along; on a listing they are typed in. */
  readonly passengers = input<FlightPassenger[]>([]);
  readonly preSelectedTravelers = input<FlightPassenger[]>([]);
  readonly isConfirmedDiscount = input(false);
  /** For listings, like the next two. */
  readonly relationships = input<Relation[]>([]);
  /** How many may come along. */
  readonly count = input(0);
  readonly otherTravelers = input<ListingTraveler[]>([]);

  /**
   * Writable, but derived: when either input changes, the list is built anew and ticks made since
   * are lost. Travelers are matched by passengerId, and one without an earlier selection starts
   * with both marks false.
   */
  protected readonly travelers = linkedSignal(() =>
    this.passengers().map((traveler) => {
      const chosen = this.preSelectedTravelers().find(
        ({ passengerId }) => passengerId === traveler.passengerId,
      );
      return {
        ...traveler,
        selected: !!chosen,
        usingRetireeProgram: !!chosen?.usingRetireeProgram,
      };
    }),
  );

  /** A name is half typed, or nobody comes along before the employee of an authorization does. */
  protected readonly isUnfinished = followControl(
    () => this.form(),
    ({ controls }) => controls.special_passengers.invalid || controls.passengers.invalid,
  );

  readonly dismiss = dismissal(() => selection(this.preSelectedTravelers()));

  protected select(traveler: FlightPassenger, selected: boolean): void {
    // Unselecting also takes the pass away. On selecting, the spread of false adds nothing, so the
    // pass mark stays as it is.
    this.change(traveler, { selected, ...(!selected && { usingRetireeProgram: false }) });
  }

  /** Whoever uses the pass travels, and still does without it. */
  protected useRetireePass(traveler: FlightPassenger, usingRetireeProgram: boolean): void {
    this.change(traveler, { selected: true, usingRetireeProgram });
  }

  protected selectPassengers(): void {
    // The filter runs at the tap, so total is the number of those selected then, for example 2 of
    // 5.
    void this.dismiss(selection(this.travelers().filter(({ selected }) => selected)));
  }

  private change(changed: FlightPassenger, change: Partial<FlightPassenger>): void {
    // Entries are compared by identity, so the caller has to pass an object of the current list.
    // Each change replaces the object, and an older reference would match nothing.
    this.travelers.update((travelers) =>
      travelers.map((traveler) => (traveler === changed ? { ...traveler, ...change } : traveler)),
    );
  }
}

const selection = (passengers: FlightPassenger[]): SelectedTravelers => ({
  selectedTravelers: { passengers, total: passengers.length },
});

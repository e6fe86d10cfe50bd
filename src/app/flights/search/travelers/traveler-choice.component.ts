/*
 * Lets a member join the trip, use a retiree pass and pick companions. The form's passengers
 * control is the only store: the member's entry, the pass and the companions are all derived from
 * it. Each change writes a whole new array with the member's entry in front, and the signals then
 * update the page. Companions are picked in a dialogue that starts from the present selection and
 * whose answer replaces it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { peopleOutline, personOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { StepComponent } from '@app/core/widgets/step.component';
import { FlightPassenger, TicketingPassenger } from '../flight-search.model';
import { clearErrors, SearchForm } from '../search-form';

/**
 * Fetched ahead in the constructor and used again on opening, when the module is usually there
 * already.
 */
const loadPassengers = () =>
  import('../passengers/search-passengers.component').then((m) => m.SearchPassengersComponent);

/**
 * Whether the member travels, and who comes along. All of it stands in the search form: first the member, then the
 * others. Further rows may stand between the tags.
 */
@Component({
  selector: 'orvo-traveler-choice',
  imports: [FieldErrorComponent, IonCheckbox, IonIcon, StepComponent, TranslatePipe],
  templateUrl: './traveler-choice.component.html',
  styles: `
    :host {
      display: block;
    }

    // Under the name, behind the icon.
    .part {
      width: auto;
      margin-inline-start: calc(1.5rem + 14px);
    }
  `,
})
export class TravelerChoiceComponent {
  private readonly dialogues = inject(DialogueService);

  readonly form = input.required<SearchForm>();
  /** The member. */
  readonly traveler = input.required<FlightPassenger>();
  readonly hasRetireePass = input(false);
  /** Who may come along. */
  readonly eligibleTravelers = input.required<FlightPassenger[]>();
  /** A translation key. Without it nobody is asked who comes along. */
  readonly companionsLabel = input<string>(_('eligible_travelers'));

  private readonly passengers = controlValue(() => this.form().controls.passengers);
  protected readonly isConfirmedDiscount = controlValue(() => this.form().controls.is_confirmed_discount);

  /**
   * Undefined while the member doesn't travel; the checkbox states below follow from that.
   */
  private readonly ownEntry = computed(() => this.find(this.traveler()));
  protected readonly isTraveling = computed(() => !!this.ownEntry());
  protected readonly isUsingRetireePass = computed(() => this.ownEntry()?.usingRetireeProgram === 'true');
  /**
   * Comparing by identity works because the member's entry comes out of this same array. Without
   * such an entry nothing equals undefined, and everyone counts as a companion.
   */
  protected readonly companions = computed(() =>
    this.passengers().filter((passenger) => passenger !== this.ownEntry()),
  );

  constructor() {
    addIcons({ peopleOutline, personOutline });
    inject(BackgroundService).fetchAhead(loadPassengers);
  }

  /**
   * Replaces the member's entry rather than adding a second one, since companions() leaves the old
   * one out. Ticking the trip alone starts without the pass, and unticking it drops the entry
   * together with its pass.
   */
  protected addEmployee(isTraveling: boolean, usingRetireeProgram = false): void {
    const own = isTraveling ? [toPassenger({ ...this.traveler(), usingRetireeProgram })] : [];
    this.form().controls.passengers.setValue([...own, ...this.companions()]);
  }

  /** Whoever uses the pass travels, and still does without it. */
  protected onChangeRetireeProgram(isUsed: boolean): void {
    this.addEmployee(true, isUsed);
  }

  protected async goToPassenger(): Promise<void> {
    clearErrors(this.form());
    // Starts from the eligible people, so the dialogue gets their full data, while the pass comes
    // from the form entry as a boolean. Those without an entry are left out.
    const preSelectedTravelers = this.eligibleTravelers().flatMap((traveler) => {
      const entry = this.find(traveler);
      return entry
        ? [{ ...traveler, selected: true, usingRetireeProgram: entry.usingRetireeProgram === 'true' }]
        : [];
    });
    const chosen = await this.dialogues.open(loadPassengers(), {
      heading: this.companionsLabel(),
      inputs: {
        form: this.form(),
        toolKey: 'ticketing',
        passengers: this.eligibleTravelers(),
        preSelectedTravelers,
        isConfirmedDiscount: this.isConfirmedDiscount(),
      },
    });
    // Closing without an answer leaves the form as it is, whereas an answer with an empty list
    // removes all companions.
    if (!chosen) return;
    // Read after the dialogue has closed, so the member's entry is the one that stands in the form
    // now.
    const own = this.ownEntry();
    const companions = chosen.selectedTravelers.passengers.map(toPassenger);
    this.form().controls.passengers.setValue([...(own ? [own] : []), ...companions]);
  }

  private find({ passengerId }: FlightPassenger): TicketingPassenger | undefined {
    // A form of this tool holds no others.
    const passengers = this.passengers() as TicketingPassenger[];
    // Compared as text, so that 7 and '7' count as the same person.
    return passengers.find((passenger) => String(passenger.passengerId) === String(passengerId));
  }
}

/**
 * Keeps only what the form needs; names are dropped. A traveler '7' with the pass and no is_child
 * becomes usingRetireeProgram 'true' and isChild false. Being in the form at all means selected.
 */
const toPassenger = (traveler: FlightPassenger): TicketingPassenger => ({
  passengerId: traveler.passengerId,
  passengerType: traveler.passengerType,
  usingRetireeProgram: traveler.usingRetireeProgram ? 'true' : 'false',
  isChild: traveler.is_child ?? false,
  selected: true,
});

/*
 * Lets a member set up a staff ticket: who travels, under which program, and which special
 * passengers come along. The search form holds the choices, and its controls are read as signals,
 * so the offered sections follow the program by themselves. Choosing a program writes to the form
 * first and then removes what no longer fits: passes under a confirmed discount, and special
 * passengers whose section is gone. The special passengers themselves are edited in a dialogue
 * that receives the same form and is loaded on demand.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { personAddOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { StepComponent } from '@app/core/widgets/step.component';
import {
  RemainingProgramDetails,
  SearchFormPassengers,
  SearchFormSettings,
  SpecialPassengerSection,
  TicketingPassenger,
} from '../flight-search.model';
import { FlightProgramDetailsComponent } from '../programs/flight-program-details.component';
import { clearErrors, SearchForm } from '../search-form';
import { TravelerChoiceComponent } from './traveler-choice.component';

/**
 * Used both for fetching ahead and for opening. A repeated import() yields the same module, so the
 * early fetch saves the wait later.
 */
const loadSection = () => import('../passengers/buddy-pass.component').then((m) => m.BuddyPassComponent);

/** Who travels on a staff ticket, and under which program: that decides who may come along. */
@Component({
  selector: 'ticketing-travelers',
  imports: [FlightProgramDetailsComponent, StepComponent, TranslatePipe, TravelerChoiceComponent],
  templateUrl: './ticketing-travelers.component.html',
  styleUrl: './ticketing-travelers.component.scss',
  host: { class: 'block sections' },
})
export class TicketingTravelersComponent {
  private readonly dialogues = inject(DialogueService);

  readonly form = input.required<SearchForm>();
  readonly passengers = input.required<SearchFormPassengers>();
  readonly settings = input<SearchFormSettings>();

  /**
   * The control is passed as a function because a required input can't be read while the class is
   * still being constructed.
   */
  private readonly isConfirmedDiscount = controlValue(() => this.form().controls.is_confirmed_discount);
  protected readonly program = controlValue(() => this.form().controls.allotment_program);
  private readonly specialPassengers = controlValue(() => this.form().controls.special_passengers);
  /**
   * A confirmed discount switches to a different pair of flags and ignores show. A section with
   * only confirmedDiscountShow therefore appears with such a program and disappears without it.
   */
  protected readonly sections = computed(() =>
    this.passengers().specialPassengers.filter((section) =>
      this.isConfirmedDiscount()
        ? section.confirmedDiscountAlwaysShow || section.confirmedDiscountShow
        : section.show,
    ),
  );
  /** Whose passengers the new program does not take, until the member looks after them. */
  protected readonly removedSection = signal('');

  constructor() {
    addIcons({ personAddOutline });
    inject(BackgroundService).fetchAhead(loadSection);
  }

  protected getSpecialPassengersAmount({ relationshipId }: SpecialPassengerSection): number {
    return this.specialPassengers().filter((passenger) => passenger.relationshipId === relationshipId).length;
  }

  /**
   * Old errors and the notice about removed passengers are cleared before the dialogue opens,
   * since the member is now looking after them.
   */
  protected async goToSpecialPassengersSection(section: SpecialPassengerSection): Promise<void> {
    clearErrors(this.form());
    this.removedSection.set('');
    await this.dialogues.open(loadSection(), {
      heading: section.description,
      inputs: {
        form: this.form(),
        specialPassenger: section,
        specialPassengersConfig: this.passengers().specialPassengersConfig,
      },
    });
  }

  /**
   * The sections must be read before the form changes, as afterwards the signal gives only those
   * of the new program. An id of 4 is stored as '4'; an empty program gives '' and false.
   */
  protected onSelectProgram({ id, isConfirmedDiscount }: Partial<RemainingProgramDetails>): void {
    const { allotment_program, is_confirmed_discount } = this.form().controls;
    const before = this.sections();
    allotment_program.setValue(String(id ?? ''));
    is_confirmed_discount.setValue(!!isConfirmedDiscount);
    if (isConfirmedDiscount) this.clearRetireePasses();
    this.removeSpecialPassengersOfOtherPrograms(before);
  }

  /**
   * Builds new entries instead of changing the old ones, and keeps everyone on the trip. The flag
   * is the text 'false', as the form holds it as text.
   */
  private clearRetireePasses(): void {
    const { passengers } = this.form().controls;
    const travelers = passengers.value as TicketingPassenger[];
    passengers.setValue(travelers.map((traveler) => ({ ...traveler, usingRetireeProgram: 'false' })));
  }

  /**
   * Compares each special passenger with the sections now on offer; the earlier sections serve
   * only to name what was removed.
   */
  private removeSpecialPassengersOfOtherPrograms(before: SpecialPassengerSection[]): void {
    const sections = this.sections();
    const { special_passengers } = this.form().controls;
    // Loops over a copy, because removeAt shortens the live array and the loop would then skip the
    // row after each removed one.
    for (const row of [...special_passengers.controls]) {
      const isOf = ({ relationshipId }: SpecialPassengerSection) =>
        relationshipId === row.value.relationshipId;
      if (sections.some(isOf)) continue;
      // The index is looked up at this moment, since earlier removals have shifted the rows.
      special_passengers.removeAt(special_passengers.controls.indexOf(row));
      // The notice is set only while some section is still shown. It holds one description, that
      // of the row removed last.
      if (sections.length) this.removedSection.set(before.find(isOf)?.description ?? '');
    }
  }
}

/*
 * Shows a button when there is at least one program, and emits the program that comes back from
 * the dialogue behind it. The dialogue is loaded lazily, with its loader handed to the background
 * service on construction. The component stores no choice: the mark on the button follows the id
 * that comes in as an input.
 */
import { Component, inject, input, output } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { optionsOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { StepComponent } from '@app/core/widgets/step.component';
import { RemainingProgramDetails } from '../flight-search.model';

/**
 * Shared by the constructor and the click. A module that has been imported once is not loaded
 * again, so the second call reuses the first.
 */
const loadPrograms = () =>
  import('./program-details-modal.component').then((m) => m.ProgramDetailsModalComponent);

/** The row of the search that opens the programs of the employee's airline. */
@Component({
  selector: 'flight-program-details',
  imports: [StepComponent, TranslatePipe],
  template: `
    @if (remainingProgramsDetails()?.length) {
      <h2>{{ 'flights.select_program' | translate }}</h2>
      <div class="steps">
        <button orvoStep="options-outline" aria-haspopup="dialog" (click)="goToProgramDetailsModal()">
          {{ 'flights.program_details' | translate }}
          @if (programIdSelected()) {
            <span class="count">1</span>
          }
        </button>
      </div>
    }
  `,
  styles: ':host { display: block }',
})
export class FlightProgramDetailsComponent {
  private readonly dialogues = inject(DialogueService);

  readonly remainingProgramsDetails = input<RemainingProgramDetails[]>();
  readonly programIdSelected = input('');
  /** Whether the airline lets its allotments be chosen. */
  readonly showAllotments = input(false);
  /** Without an id it is none. */
  readonly selectProgram = output<Partial<RemainingProgramDetails>>();

  constructor() {
    addIcons({ optionsOutline });
    inject(BackgroundService).fetchAhead(loadPrograms);
  }

  protected async goToProgramDetailsModal(): Promise<void> {
    // The inputs are read at the click, so the dialogue gets the values of that moment.
    const program = await this.dialogues.open(loadPrograms(), {
      heading: _('flights.select_program'),
      inputs: {
        remainingProgramsDetails: this.remainingProgramsDetails(),
        programIdSelected: this.programIdSelected(),
        showAllotments: this.showAllotments(),
      },
    });
    // An empty object is truthy, so choosing no program is emitted too. Without a result nothing
    // is emitted and the earlier choice stands.
    if (program) this.selectProgram.emit(program);
  }
}

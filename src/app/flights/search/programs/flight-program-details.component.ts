import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, optionsOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { RemainingProgramDetails } from '../flight-search.model';

const loadPrograms = () =>
  import('./program-details-modal.component').then((m) => m.ProgramDetailsModalComponent);

/** The row of the search that opens the programs of the employee's airline. */
@Component({
  selector: 'flight-program-details',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (remainingProgramsDetails()?.length) {
      <h2>{{ 'flights.select_program' | translate }}</h2>
      <div class="steps">
        <button type="button" class="step" aria-haspopup="dialog" (click)="goToProgramDetailsModal()">
          <ion-icon name="options-outline" aria-hidden="true" />
          <span>{{ 'flights.program_details' | translate }}</span>
          @if (programIdSelected()) {
            <span class="count">1</span>
          }
          <ion-icon class="end" name="chevron-forward-outline" aria-hidden="true" />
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
    addIcons({ chevronForwardOutline, optionsOutline });
    inject(BackgroundService).fetchAhead(loadPrograms);
  }

  protected async goToProgramDetailsModal(): Promise<void> {
    const program = await this.dialogues.open(loadPrograms(), {
      heading: _('flights.select_program'),
      inputs: {
        remainingProgramsDetails: this.remainingProgramsDetails(),
        programIdSelected: this.programIdSelected(),
        showAllotments: this.showAllotments(),
      },
    });
    if (program) this.selectProgram.emit(program);
  }
}

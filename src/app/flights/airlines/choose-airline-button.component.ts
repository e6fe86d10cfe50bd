/*
 * Shows the row for choosing airlines and keeps the form's control in step with it. An
 * `AirlineOffer` made from the form data says whether there is a choice and what is usual; an
 * effect writes the usual codes into the control until it holds something else. A click opens the
 * dialogue, and a confirmed choice goes into the same control, marked as dirty so that the effect
 * leaves it alone from then on.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl } from '@angular/forms';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { StepComponent } from '@app/core/widgets/step.component';
import { FlightSearchForm, TicketingFormConfig } from '@app/flights/search/flight-search.model';
import { AirlineOffer } from './airline-offer';
import { ChooseAirlineLabelComponent } from './choose-airline-label.component';

/** Any form that asks for airlines. */
interface AirlineForm {
  controls: { transporting_airline: FormControl<FlightSearchForm['transporting_airline']> };
}

/**
 * One loader serves both the early fetch and the opening of the dialogue.
 */
const loadChoice = () => import('./choose-airline.component').then((m) => m.ChooseAirlineComponent);

/**
 * The row that opens the choice of airlines, where the member has one; what stands in it shows with it alone. It also
 * chooses those that a search is usually for. Other words than its own: `<span button>Airlines</span>`.
 */
@Component({
  selector: 'choose-airline-button',
  imports: [ChooseAirlineLabelComponent, FieldErrorComponent, StepComponent, TranslatePipe],
  template: `
    @if (offer.isChoice()) {
      <ng-content />
      <button orvoStep="airplane-outline" aria-haspopup="dialog" (click)="choose()">
        <ng-content select="[button]">
          {{ 'flights.transporting_airline' | translate }}
          <small>
            <choose-airline-label [selectedAirlines]="chosen()" [transportingAirlines]="offer.airlines()" />
          </small>
        </ng-content>
      </button>
      <orvo-field-error label="error" [control]="control()" />
    }
  `,
  styles: ':host { display: block }',
})
export class ChooseAirlineButtonComponent {
  private readonly dialogues = inject(DialogueService);

  readonly form = input.required<AirlineForm>();
  readonly formData = input<TicketingFormConfig | null>();

  /**
   * A field initialiser runs where `inject` works, which the offer needs, and `formData` must be
   * declared before it.
   */
  protected readonly offer = new AirlineOffer(this.formData);
  protected readonly control = computed(() => this.form().controls.transporting_airline);
  protected readonly chosen = controlValue(this.control);
  /** What was chosen here for the member. */
  private usual?: string[];

  constructor() {
    addIcons({ airplaneOutline });
    inject(BackgroundService).fetchAhead(loadChoice);
    effect(() => {
      // Without a choice this is false, and the control is left untouched.
      const usual = this.offer.isChoice() && this.offer.usual();
      const control = this.control();
      // Only the offer and the control should run the effect again, not what `preselect` reads or
      // sets off.
      if (usual) untracked(() => this.preselect(usual, control));
    });
  }

  protected async choose(): Promise<void> {
    // Held from before the wait, so the choice goes to the control the dialogue was opened for,
    // even if the form changes meanwhile.
    const control = this.control();
    const choice = await this.dialogues.open(loadChoice(), {
      heading: _('flights.transporting_airline'),
      inputs: { offer: this.offer, chosen: control.value },
    });
    if (!choice) return;
    control.setValue(choice.selectedAirlines);
    control.markAsDirty();
  }

  private preselect(usual: string[], control: AirlineForm['controls']['transporting_airline']): void {
    // Compares by identity: only the very array set here may be replaced, and an equal one from
    // elsewhere counts as chosen. After ['NV', 'BW'] was set here, a later ['NV'] replaces it; a
    // control that came with ['BW'] keeps that.
    if (control.dirty || (control.value && control.value !== this.usual)) return;
    this.usual = usual;
    control.setValue(usual);
  }
}

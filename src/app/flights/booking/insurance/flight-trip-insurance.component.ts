/*
 * Builds a form from the passengers and the earlier choice, shows it above a table with the fare,
 * and closes the dialogue with what was confirmed. An invalid form keeps the dialogue open and
 * shows its mistakes instead. The result leaves only through `dismiss`, so it is up to the opener
 * to store it.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { TripInsuranceTableComponent } from '@app/payments/insurance/trip-insurance-table.component';
import { CheckoutPassenger } from '../passengers/passenger-fields';
import { FlightTripInsuranceFormComponent } from './flight-trip-insurance-form.component';
import { insuranceForm } from './insurance-form';
import { ConfirmedInsurance, InsuranceChoice } from './insurance-section';

/** Asks who gets travel protection, and for which days. */
@Component({
  selector: 'orvo-trip-insurance',
  imports: [
    DialogueHeaderComponent,
    FlightTripInsuranceFormComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    TranslatePipe,
    TripInsuranceTableComponent,
  ],
  template: `
    <orvo-dialogue-header />
    <ion-content>
      <form id="trip-insurance" [formGroup]="form()" (ngSubmit)="submit()">
        <orvo-trip-insurance-form [insuranceForm]="form()" [passengers]="passengers()" />
      </form>
      <orvo-trip-insurance-table class="inset" [insuranceFare]="fare().toFixed(2)" />
    </ion-content>
    <ion-footer>
      <ion-button type="submit" form="trip-insurance">{{ 'ok_caps' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class FlightTripInsuranceComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly passengers = input.required<CheckoutPassenger[]>();
  /** What was chosen before. */
  readonly choice = input.required<InsuranceChoice>();
  /** For each passenger. */
  readonly fare = input.required<number>();

  readonly dismiss = dismissal<ConfirmedInsurance>();

  /**
   * Computed, so the template and `submit` share one form. A change of `passengers` or `choice`
   * builds a new one, and what was entered in the old form is lost.
   */
  protected readonly form = computed(() => insuranceForm(this.passengers(), this.choice()));

  /**
   * The button in the footer stands outside the form and reaches it through the id
   * `trip-insurance`; both have to keep the same name.
   */
  protected submit(): void {
    const form = this.form();
    if (form.invalid) return showMistakes(form, this.element);
    // The raw value includes disabled controls, so their content is handed over too.
    const { days, insured, passengers } = form.getRawValue();
    // Turns flags into a list: `{ 7: true, 8: false }` becomes `['7']`. The ids are strings, as
    // the keys of an object are.
    const ids = Object.keys(insured).filter((id) => insured[id]);
    void this.dismiss({ ...days, insured: ids, passengers });
  }
}

import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CheckoutPassenger } from '../passengers/passenger-fields';
import { InsuranceChoice } from './insurance-section';

/** Asks who gets travel protection, and for which days. */
@Component({
  selector: 'orvo-trip-insurance',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: '<orvo-dialogue-header />',
})
export class FlightTripInsuranceComponent {
  readonly passengers = input.required<CheckoutPassenger[]>();
  /** What was chosen before. */
  readonly choice = input.required<Omit<InsuranceChoice, 'passengers'>>();
  /** For each passenger. */
  readonly fare = input.required<number>();
  /** The member has to say yes or no first. */
  readonly mandatoryConfirmInsurance = input(false);

  readonly dismiss = dismissal<InsuranceChoice>();
}

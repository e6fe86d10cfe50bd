import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CheckoutPassenger, PassengerValues } from './passenger-fields';

/** Asks for what the airline has to know of each passenger. */
@Component({
  selector: 'orvo-flight-passengers',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: '<orvo-dialogue-header />',
})
export class FlightPassengersComponent {
  /** Those who fly. */
  readonly passengers = input.required<CheckoutPassenger[]>();

  /** What was entered, by the ids of the passengers. */
  readonly dismiss = dismissal<Record<string, PassengerValues>>();
}

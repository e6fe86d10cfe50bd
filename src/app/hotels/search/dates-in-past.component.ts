import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';

/** "2027-03-28" */
export interface StayDays {
  checkinIso: string;
  checkoutIso: string;
}

/** Tells that a link's days have passed, and offers others. It closes with those that the member wants. */
@Component({
  selector: 'dates-in-past',
  imports: [DialogueHeaderComponent],
  template: `<orvo-dialogue-header />`,
})
export class DatesInPastComponent {
  readonly checkinIso = input.required<string>();
  readonly checkoutIso = input.required<string>();

  readonly dismiss = dismissal<StayDays>();
}

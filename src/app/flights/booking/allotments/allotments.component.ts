import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AllotmentProgram } from '../booking-page.model';

/** Lets the member choose the program whose passes are used, or none. */
@Component({
  selector: 'allotments-component',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: '<orvo-dialogue-header />',
})
export class AllotmentsComponent {
  readonly allotmentPrograms = input.required<AllotmentProgram[]>();
  /** The id of the program that was applied. */
  readonly currentAllotment = input('');

  /** An id, or an empty text for none. */
  readonly dismiss = dismissal<string>();
}

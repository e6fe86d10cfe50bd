import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';

/** The dialogue in which the member says who sleeps in which room. It closes with the new guests text. */
@Component({
  selector: 'select-guests-page',
  imports: [DialogueHeaderComponent],
  template: `<orvo-dialogue-header />`,
})
export class SelectGuestsPageComponent {
  /** See `parseGuestsParam`. */
  readonly guests = input.required<string>();

  readonly dismiss = dismissal<string>();
}

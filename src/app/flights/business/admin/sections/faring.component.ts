import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CobusAuthorizationSettings, Faring } from '../cobus-admin.model';

/** Asks who pays what of the trip. */
@Component({
  selector: 'faring',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: '<orvo-dialogue-header />',
})
export class FaringComponent {
  readonly config = input.required<CobusAuthorizationSettings>();
  readonly chosen = input.required<Faring>();

  /** Whoever just leaves changes nothing. */
  readonly dismiss = dismissal<Faring>();
}

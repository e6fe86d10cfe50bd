import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { BoardingPriority, CobusAuthorizationPage } from '../cobus-admin.model';

/** Asks which seats the employee gets, and how urgent the trip is. */
@Component({
  selector: 'boarding-priority',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: '<orvo-dialogue-header />',
})
export class BoardingPriorityComponent {
  readonly page = input.required<CobusAuthorizationPage>();
  /** What was chosen before; empty texts at first. */
  readonly chosen = input.required<BoardingPriority>();

  /** Whoever just leaves changes nothing. */
  readonly dismiss = dismissal<BoardingPriority>();
}

import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The draw for those who have reached a campaign's goal together. */
@Component({
  selector: 'gamification-game',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset" />
  `,
})
export class GamificationGameComponent {
  /** The `idMembers` of the member's account. */
  readonly userId = input<string>();

  readonly dismiss = dismissal();
}

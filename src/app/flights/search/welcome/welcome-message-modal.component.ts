/*
 * Shows a message as rendered HTML in a dialogue, with a button at the bottom that closes it. It
 * only displays the text it is given and returns no answer of its own.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** What the airline tells its members before they search. */
@Component({
  selector: 'orvo-welcome-message-modal',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset long-text">
      <div [innerHTML]="welcomeMessage()"></div>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="dismiss()">{{ 'close' | translate }}</ion-button>
    </ion-footer>
  `,
  styleUrl: '../../../core/widgets/long-text.scss',
  encapsulation: ViewEncapsulation.None,
})
export class WelcomeMessageModalComponent {
  /**
   * Elements created through innerHTML don't get Angular's scoping attributes, so the long-text
   * styles reach them only because encapsulation is off.
   */
  readonly welcomeMessage = input('');
  protected readonly dismiss = dismissal();
}

/*
 * Shows a toolbar button while there is a message, and opens that message in a dialogue. The
 * dialogue's code is loaded separately and requested ahead in the constructor. Once the dialogue
 * has closed, the parent is told that the message was read; the component keeps no such state
 * itself.
 */
import { Component, inject, input, output } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mailUnreadOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

const loadMessage = () =>
  import('./welcome-message-modal.component').then((m) => m.WelcomeMessageModalComponent);

/** An envelope at the end of a toolbar, while there is a message. */
@Component({
  selector: 'orvo-welcome-message',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    @if (welcomeMessage()) {
      <ion-buttons slot="end">
        <ion-button [attr.aria-label]="'messages' | translate" aria-haspopup="dialog" (click)="read()">
          <ion-icon slot="icon-only" name="mail-unread-outline" aria-hidden="true" />
        </ion-button>
      </ion-buttons>
    }
  `,
  host: { slot: 'end' },
})
export class WelcomeMessageComponent {
  private readonly dialogues = inject(DialogueService);

  /** HTML, or an empty text. */
  readonly welcomeMessage = input.required<string>();
  /**
   * The value is true each time; what follows from the reading is up to the parent.
   */
  readonly readedWelcomeMessage = output<true>();

  constructor() {
    addIcons({ mailUnreadOutline });
    inject(BackgroundService).fetchAhead(loadMessage);
  }

  /**
   * The event waits for the dialogue to close and doesn't depend on how it was closed. If opening
   * fails, the await throws and nothing is emitted.
   */
  protected async read(): Promise<void> {
    await this.dialogues.open(loadMessage(), {
      heading: _('messages'),
      inputs: { welcomeMessage: this.welcomeMessage() },
    });
    this.readedWelcomeMessage.emit(true);
  }
}

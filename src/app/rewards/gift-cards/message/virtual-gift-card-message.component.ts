/*
 * Shows whether a message has been written and opens the form for it. The text is kept here as
 * well as emitted, because the button's look and the next opening of the form both depend on it.
 */
import { Component, inject, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatboxEllipsesOutline, checkmarkCircle, chevronForwardOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';

/**
 * Used both to fetch the form ahead and to open it. The import starts with the first call, and
 * later calls get the module already loaded.
 */
const loadForm = () =>
  import('./virtual-gift-card-message-form.component').then((m) => m.VirtualGiftCardMessageFormComponent);

/** The step of the checkout that offers to write to whoever receives the gift card. */
@Component({
  selector: 'virtual-gift-card-message',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="step" (click)="onMessageClick()">
      <ion-icon name="chatbox-ellipses-outline" aria-hidden="true" />
      @if (message()) {
        <span>{{ 'profile.virtual_gift_card.personal_message_added' | translate }}</span>
        <ion-icon class="end" name="checkmark-circle" color="success" aria-hidden="true" />
      } @else {
        <span>{{ 'profile.virtual_gift_card.empty_message' | translate }}</span>
        <ion-icon class="end" name="chevron-forward-outline" aria-hidden="true" />
      }
    </button>
  `,
})
export class VirtualGiftCardMessageComponent {
  private readonly dialogues = inject(DialogueService);

  readonly messageUpdated = output<{ message: string }>();

  protected readonly message = signal('');

  constructor() {
    addIcons({ chatboxEllipsesOutline, checkmarkCircle, chevronForwardOutline });
    inject(BackgroundService).fetchAhead(loadForm);
  }

  /**
   * Passes the present text in, so that opening the form again continues it rather than starting
   * empty.
   */
  async onMessageClick(): Promise<void> {
    const result = await this.dialogues.open(loadForm(), {
      heading: _('profile.virtual_gift_card.message_label_input'),
      inputs: { personalMessage: this.message() },
    });
    // Closed without a result, the form changes nothing: the earlier message stays and no event
    // goes out.
    if (!result) return;
    this.message.set(result.message);
    this.messageUpdated.emit(result);
  }
}

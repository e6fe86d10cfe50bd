/*
 * Shows the chosen recipient and opens the form to name or change one. A result is kept here for
 * the button and the next opening, and emitted for the checkout. The same method serves a click on
 * this step and the checkout's last button, so both end in the same state.
 */
import { Component, inject, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronForwardOutline, personOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { GiftCardRecipient } from './gift-card-recipient.model';

/**
 * The import starts only when this is called, which keeps the form out of this component's own
 * code.
 */
const loadForm = () =>
  import('./virtual-gift-card-recipient-form.component').then((m) => m.VirtualGiftCardRecipientFormComponent);

/** The step of the checkout that asks who receives the gift card, and names them once that is known. */
@Component({
  selector: 'virtual-gift-card-recipient',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="step" (click)="onRecipientClick()">
      <ion-icon name="person-outline" aria-hidden="true" />
      @if (recipient(); as recipient) {
        <span>
          <b>{{ recipient.fullName }}</b>
          <small>{{ recipient.email }}</small>
        </span>
        <ion-icon class="end" name="checkmark-circle" color="success" aria-hidden="true" />
      } @else {
        <span>{{ 'profile.virtual_gift_card.empty_recipient' | translate }}</span>
        <ion-icon class="end" name="chevron-forward-outline" aria-hidden="true" />
      }
    </button>
  `,
})
export class VirtualGiftCardRecipientComponent {
  private readonly dialogues = inject(DialogueService);

  readonly recipientUpdated = output<GiftCardRecipient>();

  /**
   * Undefined until a form has been submitted, which the template shows as the empty step.
   */
  protected readonly recipient = signal<GiftCardRecipient | undefined>(undefined);

  constructor() {
    addIcons({ checkmarkCircle, chevronForwardOutline, personOutline });
    inject(BackgroundService).fetchAhead(loadForm);
  }

  /** Also for the last button of the checkout, which leads to what is missing. */
  async onRecipientClick(): Promise<void> {
    // The recipient is passed whole, as its fields are named like the form's inputs. The first
    // time it is undefined and the form starts with its empty defaults.
    const recipient = await this.dialogues.open(loadForm(), {
      heading: _('profile.virtual_gift_card.gift_card_recipient'),
      inputs: this.recipient(),
    });
    // Closing the form without a result keeps the recipient named before.
    if (!recipient) return;
    this.recipient.set(recipient);
    this.recipientUpdated.emit(recipient);
  }
}

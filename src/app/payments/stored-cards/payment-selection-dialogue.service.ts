import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import type { PaymentSelectionComponent, PaymentSelectionResult } from './payment-selection.component';

const loadSelection = () => import('./payment-selection.component').then((m) => m.PaymentSelectionComponent);

/** Opens the choice of a card to pay with. */
@Injectable({ providedIn: 'root' })
export class PaymentSelectionDialogue {
  private readonly dialogues = inject(DialogueService);

  constructor() {
    inject(BackgroundService).fetchAhead(loadSelection);
  }

  /** Resolves once it has closed: with the choice, or without anything when the member just left. */
  open(inputs: InputsOf<PaymentSelectionComponent>): Promise<PaymentSelectionResult | undefined> {
    return this.dialogues.open(loadSelection(), {
      heading: _('payment.payment_options'),
      id: 'payment-selection',
      inputs,
    });
  }
}

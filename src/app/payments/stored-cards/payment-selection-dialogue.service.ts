import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import type { PaymentSelectionComponent, PaymentSelectionResult } from './payment-selection.component';

/** Opens the choice of a card to pay with. */
@Injectable({ providedIn: 'root' })
export class PaymentSelectionDialogue {
  private readonly dialogues = inject(DialogueService);

  /** Resolves once it has closed: with the choice, or without anything when the member just left. */
  open(inputs: InputsOf<PaymentSelectionComponent>): Promise<PaymentSelectionResult | undefined> {
    return this.dialogues.open(
      import('./payment-selection.component').then((m) => m.PaymentSelectionComponent),
      { heading: _('payment.payment_options'), id: 'payment-selection', inputs },
    );
  }
}

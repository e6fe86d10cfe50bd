import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import { PaymentFormValue } from '@app/payments/card/payment-information';
import type { PaymentModalComponent } from './payment-modal.component';

const loadForm = () => import('./payment-modal.component').then((m) => m.PaymentModalComponent);

/** Opens the card form. */
@Injectable({ providedIn: 'root' })
export class PaymentDialogue {
  private readonly dialogues = inject(DialogueService);

  constructor() {
    inject(BackgroundService).fetchAhead(loadForm);
  }

  /** Resolves once it has closed: with the card, or without anything when the member just left. */
  open(inputs: InputsOf<PaymentModalComponent>): Promise<PaymentFormValue | undefined> {
    return this.dialogues.open(loadForm(), {
      heading: _('payment.payment_information'),
      id: 'payment-form',
      inputs,
    });
  }
}

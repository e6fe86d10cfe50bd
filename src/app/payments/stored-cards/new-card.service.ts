import { inject, Injectable } from '@angular/core';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCardParams } from '@app/core/store/shared/payment-methods/stored-card.model';

const { addPaymentMethod, addPaymentMethodSuccess, addPaymentMethodFailure } = PaymentMethodsActions;

/** Stores the card with which the member pays. What was bought with it can tell later if that was refused. */
@Injectable({ providedIn: 'root' })
export class NewCardService {
  private readonly outcomes = inject(OutcomeService);
  private wasRefused?: Promise<boolean>;

  store(params: StoredCardParams): void {
    this.wasRefused = this.outcomes
      .of(addPaymentMethod({ params }), addPaymentMethodSuccess, addPaymentMethodFailure)
      .then((end) => end?.type === addPaymentMethodFailure.type && !!end.error?.error_description);
  }

  /** Of the last card, and for the first who asks. */
  async takeRefusal(): Promise<boolean> {
    const { wasRefused = false } = this;
    this.wasRefused = undefined;
    return wasRefused;
  }
}

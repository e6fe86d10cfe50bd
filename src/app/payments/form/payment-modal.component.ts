import { Component, input } from '@angular/core';
import { ValidatorFn } from '@angular/forms';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { User } from '@app/core/store/auth/session.model';
import { Country } from '@app/core/store/shared/countries/country.model';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { AvailableCard } from '@app/payments/card/credit-card.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';

/** Takes a new card, or new details of a stored one. */
@Component({
  selector: 'payment',
  imports: [DialogueHeaderComponent],
  template: '<orvo-dialogue-header />',
})
export class PaymentModalComponent {
  /** What the form begins with. It takes the card over just before the dialogue closes with one. */
  readonly paymentInformation = input(new PaymentInformation());
  /** The stored card to be changed. */
  readonly selectedCard = input<StoredCard>();
  readonly countries = input<Country[]>([]);
  readonly showSaveToggle = input(true);
  readonly showBusinessToggle = input(false);
  readonly prefill = input(false);
  /** Stores the card itself, and closes once it is stored. */
  readonly autoSave = input(false);
  /** The room is paid later: nothing is stored. */
  readonly isPaylater = input(false);
  readonly availableCreditCards = input<AvailableCard[]>([]);
  readonly currency = input<string>();
  readonly isInsuranceSelected = input(false);
  readonly extraValidators = input<ValidatorFn[]>([]);
  readonly requestMFA = input(false);
  readonly user = input<User>();
  readonly cityMaxLength = input(100);
  readonly addressMaxLength = input(100);

  readonly dismiss = dismissal<PaymentFormValue>();
}

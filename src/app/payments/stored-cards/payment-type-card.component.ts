import { Component, input, output } from '@angular/core';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';

/** A way to pay, as the chooser offers it. */
export interface PaymentMethodOption {
  /** 1 is a card, 2 is over time. */
  id: number;
  name: string;
  subline: string;
  icon: string;
  /** Otherwise `icon` is the path of a picture. */
  isNamedIcon: boolean;
}

/** A card with what can be done with it. Above it the member may choose between paying by card and over time. */
@Component({ selector: 'payment-type-card', template: '' })
export class PaymentTypeCardComponent {
  readonly showTitle = input(true);
  readonly titleText = input('');
  readonly selectedCard = input<StoredCard>();
  readonly isPending = input(true);
  /** Otherwise a prompt takes the place of the card. */
  readonly isValid = input(false);
  readonly showDeleteButton = input(false);
  readonly showDefaultButton = input(false);
  readonly showEditButton = input(false);
  readonly showPencil = input(true);
  readonly showCorporateLast4 = input(false);
  readonly enableAffirm = input(false);
  readonly displaySelector = input(false);
  readonly showUseAnotherCard = input(false);

  readonly anotherCardClicked = output();
  readonly cardClicked = output();
  readonly deleteClicked = output();
  readonly editClicked = output();
  readonly setDefaultClicked = output();
  readonly selectedPaymentMethod = output<PaymentMethodOption>();
}

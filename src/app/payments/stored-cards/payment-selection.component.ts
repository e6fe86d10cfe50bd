import { Component, computed, inject, input } from '@angular/core';
import { ValidatorFn } from '@angular/forms';
import { _, TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { ConstantsService } from '@app/core/settings/constants.service';
import { User } from '@app/core/store/auth/session.model';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { lastStoredCards } from './last-stored-cards';
import { StoredCardsComponent } from './stored-cards.component';

/** What the member pays with: a stored card as it is, or one from the form, new or renewed. */
export type PaymentSelectionResult =
  | { fromForm: false; isEditCC: false; card: StoredCard }
  | { fromForm: true; isEditCC: boolean; data: PaymentFormValue };

/**
 * Lets the member pick the card to pay with. It follows the stored cards, but whoever opens it loads them, also when
 * they turn `dirty`. `PaymentSelectionDialogue` opens it.
 */
@Component({
  selector: 'orvo-payment-selection',
  imports: [DialogueHeaderComponent, PAGE_PARTS, StoredCardsComponent, TranslatePipe],
  templateUrl: './payment-selection.component.html',
  styles: 'h2 { margin-top: 8px; }',
})
export class PaymentSelectionComponent {
  private readonly paymentDialogue = inject(PaymentDialogue);
  private readonly mostCards = inject(ConstantsService).MAX_CREDIT_CARDS;

  /** What the opener knows of the cards until the store has them. */
  readonly paymentMethods = input<StoredCard[]>();
  readonly user = input<User>();
  readonly paymentInformation = input(new PaymentInformation());
  readonly extraValidators = input<ValidatorFn[]>([]);
  /** As the opener loads the cards. */
  readonly includeBusiness = input(false);

  readonly dismiss = dismissal<PaymentSelectionResult>();

  protected readonly cards = lastStoredCards(this.paymentMethods);
  protected readonly lists = computed(() => {
    const rows = (this.cards() ?? []).map((card) => {
      const canRenew = this.canRenew(card);
      return { card, canOpen: true, canEdit: canRenew, canRemove: canRenew };
    });
    const valid = rows.filter(({ card }) => !this.isDisabled(card) && !CreditCardHelper.isExpired(card));
    const expired = rows.filter(({ card }) => CreditCardHelper.isExpired(card));
    return [
      { title: _('payment_methods'), rows: valid },
      { title: _('payment.expire_payment_method'), rows: expired },
    ].filter(({ rows }) => rows.length);
  });

  /** An expired card of one's own is renewed before it is used. That of a company can only be taken as it is. */
  private canRenew(card: StoredCard): boolean {
    return CreditCardHelper.isExpired(card) && this.user()?.member.orvo_user_id === Number(card.idMembers);
  }

  protected async select(card: StoredCard): Promise<void> {
    if (this.canRenew(card)) await this.renew(card);
    else await this.dismiss({ fromForm: false, isEditCC: false, card });
  }

  protected async addNew(): Promise<void> {
    const showSaveToggle = (this.cards()?.length ?? 0) < this.mostCards;
    const data = await this.paymentDialogue.open({ ...this.formInputs(), prefill: true, showSaveToggle });
    if (data) await this.dismiss({ fromForm: true, isEditCC: false, data });
  }

  protected async renew(selectedCard: StoredCard): Promise<void> {
    const data = await this.paymentDialogue.open({ ...this.formInputs(), autoSave: true, selectedCard });
    if (data) await this.dismiss({ fromForm: true, isEditCC: true, data });
  }

  private formInputs() {
    return {
      paymentInformation: this.paymentInformation(),
      extraValidators: this.extraValidators(),
    };
  }

  /** In another currency than dollars not every type can be charged. */
  private isDisabled({ payment_method_id }: StoredCard): boolean {
    return this.user()?.member.currency !== 'USD' && !['visa', 'mc'].includes(payment_method_id);
  }
}

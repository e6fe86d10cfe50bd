import { Component, computed, inject, input, signal } from '@angular/core';
import { ValidatorFn } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { ConstantsService } from '@app/core/settings/constants.service';
import { User } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  selectPaymentMethodsLoaded,
  selectPaymentMethodsPending,
} from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { lastStoredCards } from './last-stored-cards';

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
  imports: [
    DialogueHeaderComponent,
    IonSpinner,
    NoContentComponent,
    PAGE_PARTS,
    PaymentTypeCardComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-selection.component.html',
  styleUrl: './payment-selection.component.scss',
})
export class PaymentSelectionComponent {
  private readonly store = inject(Store);
  private readonly outcome = inject(OutcomeService);
  private readonly paymentDialogue = inject(PaymentDialogue);
  private readonly alertHelper = inject(AlertHelper);
  private readonly dialogue = inject(IonModalToken);
  private readonly mostCards = inject(ConstantsService).MAX_CREDIT_CARDS;

  /** What the opener knows of the cards until the store has them. */
  readonly paymentMethods = input<StoredCard[]>();
  readonly user = input<User>();
  readonly paymentInformation = input(new PaymentInformation());
  readonly extraValidators = input<ValidatorFn[]>([]);
  /** As the opener loads the cards. */
  readonly includeBusiness = input(false);

  readonly dismiss = dismissal<PaymentSelectionResult>();

  protected readonly isLoaded = this.store.selectSignal(selectPaymentMethodsLoaded);
  protected readonly isPending = this.store.selectSignal(selectPaymentMethodsPending);
  private readonly stored = lastStoredCards();
  private readonly cards = computed(() => this.stored() ?? this.paymentMethods() ?? []);
  protected readonly lists = computed(() => {
    const valid = this.cards().filter((card) => !this.isDisabled(card) && !CreditCardHelper.isExpired(card));
    const expired = this.cards().filter(CreditCardHelper.isExpired);
    return [
      { title: _('payment_methods'), cards: valid },
      { title: _('payment.expire_payment_method'), cards: expired },
    ].filter(({ cards }) => cards.length);
  });

  protected readonly isRemoving = signal(false);

  /** An expired card of one's own is renewed before it is used. That of a company can only be taken as it is. */
  protected canRenew(card: StoredCard): boolean {
    return CreditCardHelper.isExpired(card) && this.user()?.member.orvo_user_id === Number(card.idMembers);
  }

  protected async select(card: StoredCard): Promise<void> {
    if (this.canRenew(card)) await this.renew(card);
    else await this.dismiss({ fromForm: false, isEditCC: false, card });
  }

  protected async addNew(): Promise<void> {
    const showSaveToggle = this.cards().length < this.mostCards;
    const data = await this.paymentDialogue.open({ ...this.formInputs(), prefill: true, showSaveToggle });
    if (data) await this.dismiss({ fromForm: true, isEditCC: false, data });
  }

  protected async renew(selectedCard: StoredCard): Promise<void> {
    const data = await this.paymentDialogue.open({ ...this.formInputs(), autoSave: true, selectedCard });
    if (data) await this.dismiss({ fromForm: true, isEditCC: true, data });
  }

  protected async remove(card: StoredCard): Promise<void> {
    if (!(await this.isSure())) return;
    this.isRemoving.set(true);
    const end = await this.outcome.of(
      PaymentMethodsActions.removePaymentMethod({ params: { token: card.token } }),
      PaymentMethodsActions.removePaymentMethodSuccess,
      PaymentMethodsActions.removePaymentMethodFailure,
    );
    this.isRemoving.set(false);
    // The button that had the focus may be gone.
    this.dialogue.focus();
    if (end?.type === PaymentMethodsActions.removePaymentMethodSuccess.type) {
      this.stored.set(this.cards().filter(({ token }) => token !== card.token));
    } else if (end) await this.alertHelper.tellFailure(reasonOf(end.error));
  }

  protected reload(): void {
    const includeBusiness = this.includeBusiness();
    this.store.dispatch(PaymentMethodsActions.loadPaymentMethods({ includeBusiness }));
  }

  private isSure(): Promise<boolean> {
    return this.alertHelper.isSure({
      header: _('confirmation_modal.title'),
      message: _('payment.remove_payment_method_confirmation_message'),
      no: _('no'),
      yes: _('yes'),
    });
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

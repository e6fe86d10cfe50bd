import { Component, computed, effect, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import {
  addPaymentMethod,
  loadPaymentMethods,
} from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  selectPaymentMethods,
  selectPaymentMethodsDirty,
  selectPaymentMethodsPending,
} from '@app/core/store/shared/shared.selectors';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { PaymentSelectionDialogue } from '@app/payments/stored-cards/payment-selection-dialogue.service';
import type { PaymentSelectionResult } from '@app/payments/stored-cards/payment-selection.component';
import {
  PaymentMethodOption,
  PaymentTypeCardComponent,
} from '@app/payments/card/payment-type-card.component';
import { OpenersComponent } from './openers.component';

/** What a page that sells something keeps as long as it lives. */
class Purchase {
  readonly payment = new PaymentInformation();
  readonly card = signal<StoredCard | undefined>(undefined);

  constructor(readonly includeBusiness = false) {}

  apply(result: PaymentSelectionResult): void {
    if (result.fromForm) this.payment.applyFormValues(result.data, result.isEditCC);
    else this.payment.applyCardValues(result.card);
    this.card.set(result.fromForm ? this.payment.toCard() : result.card);
  }
}

/** Picking a card as each page that sells something does it. */
@Component({
  selector: 'orvo-gallery-stored-cards',
  imports: [OpenersComponent, PaymentTypeCardComponent],
  templateUrl: './stored-cards.component.html',
  styles: 'h3 { margin: 24px 0 12px; }',
})
export class StoredCardsGalleryComponent {
  private readonly store = inject(Store);
  private readonly selection = inject(PaymentSelectionDialogue);
  private readonly paymentDialogue = inject(PaymentDialogue);

  private readonly user = this.store.selectSignal(selectUser);
  protected readonly cards = this.store.selectSignal(selectPaymentMethods);
  protected readonly isPending = this.store.selectSignal(selectPaymentMethodsPending);

  protected readonly hotel = new Purchase(true);
  /** A checkout begins with a stored card. This one may have expired. */
  protected readonly hotelCard = computed(
    () => this.hotel.card() ?? this.cards().find(CreditCardHelper.isExpired),
  );
  protected readonly isExpired = computed(() => {
    const card = this.hotelCard();
    return !!card && CreditCardHelper.isExpired(card);
  });
  protected readonly tokens = new Purchase();
  private readonly giftCard = new Purchase();
  /** Whose page is open. */
  private current = this.hotel;
  protected readonly method = signal<PaymentMethodOption | undefined>(undefined);

  protected readonly openers: Record<string, () => unknown> = {
    'Hotel checkout': () => this.pick(this.hotel),
    'Token purchase': () => this.pick(this.tokens),
    'Gift card purchase': () => this.pick(this.giftCard),
  };

  constructor() {
    this.load();
    const isDirty = this.store.selectSignal(selectPaymentMethodsDirty);
    effect(() => {
      if (isDirty()) this.load();
    });
  }

  protected async pick(purchase: Purchase) {
    this.current = purchase;
    this.load();
    const user = this.user() ?? undefined;
    const { payment, includeBusiness } = purchase;
    const result = await this.selection.open({
      paymentMethods: this.cards(),
      user,
      paymentInformation: payment,
      includeBusiness,
      extraValidators: CreditCardHelper.isForeignCurrencyBooking(user?.member.currency)
        ? [CreditCardHelper.isForeignCurrencyCompatible()]
        : [],
    });
    if (!result) return undefined;

    purchase.apply(result);
    if (result.fromForm && result.data.saveCard) {
      this.store.dispatch(addPaymentMethod({ params: payment.toJsonStoredCard() }));
    }
    return { result, payment };
  }

  protected async renew(selectedCard: StoredCard): Promise<void> {
    const data = await this.paymentDialogue.open({
      paymentInformation: this.hotel.payment,
      autoSave: true,
      selectedCard,
    });
    if (data) this.hotel.apply({ fromForm: true, isEditCC: true, data });
  }

  protected isOwn({ idMembers }: StoredCard): boolean {
    return Number(idMembers) === this.user()?.member.orvo_user_id;
  }

  private load(): void {
    this.store.dispatch(loadPaymentMethods({ includeBusiness: this.current.includeBusiness }));
  }
}

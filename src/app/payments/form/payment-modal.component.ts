import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { ValidatorFn } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { ApiError, reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AvailableCard, CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { PaymentFormComponent } from './payment-form.component';

/** Takes a new card, or new details of a stored one. `PaymentDialogue` opens it. */
@Component({
  selector: 'payment',
  imports: [
    DialogueHeaderComponent,
    IonSpinner,
    PAGE_PARTS,
    PaymentFormComponent,
    PaymentTypeCardComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-modal.component.html',
  styles: 'payment-type-card { margin-bottom: 16px; }',
})
export class PaymentModalComponent {
  private readonly outcomes = inject(OutcomeService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  /** What the form begins with. It takes the card over just before the dialogue closes with one. */
  readonly paymentInformation = input(new PaymentInformation());
  /** The stored card to be changed. */
  readonly selectedCard = input<StoredCard>();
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
  /** The card goes out only after a two-step code, if the member has to give one. */
  readonly requestMFA = input(false);
  readonly cityMaxLength = input(100);
  readonly addressMaxLength = input(100);

  readonly dismiss = dismissal<PaymentFormValue>();

  private readonly form = viewChild.required(PaymentFormComponent);

  protected readonly start = computed(() => {
    const card = this.selectedCard();
    if (!card) return this.paymentInformation();
    const { billingAddressRequired } = this.paymentInformation();
    const stored = new PaymentInformation({ billingAddressRequired });
    stored.applyCardValues(card);
    return stored;
  });
  protected readonly isCardExpired = computed(() => {
    const card = this.selectedCard();
    return !!card && CreditCardHelper.isExpired(card);
  });
  /** From the tap on the button to its answer. */
  protected readonly isBusy = signal(false);
  private isLeft = false;

  constructor() {
    inject(IonModalToken).addEventListener('ionModalWillDismiss', () => (this.isLeft = true));
  }

  protected async submit(value: PaymentFormValue): Promise<void> {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    try {
      if (this.requestMFA() && !(await this.mfaDialogue.allowsChange())) return;
      const isStored = value.saveCard && !this.isPaylater() && (this.autoSave() || !!this.selectedCard());
      if (isStored && !(await this.save(value))) return;
      // Whoever has left meanwhile has chosen no card.
      if (this.isLeft) return;
      this.paymentInformation().applyFormValues(value, !!this.selectedCard());
      await this.dismiss({ ...value, saveCard: value.saveCard && !isStored });
    } finally {
      this.isBusy.set(false);
    }
  }

  /** Tells whether the API has taken the card. */
  private async save(value: PaymentFormValue): Promise<boolean> {
    const card = new PaymentInformation();
    card.applyFormValues(value);
    const params = card.toJsonStoredCard();
    const token = this.selectedCard()?.token;
    const end = await this.outcomes.of(
      token
        ? PaymentMethodsActions.updatePaymentMethod({ params: { ...params, token } })
        : PaymentMethodsActions.addPaymentMethod({ params }),
      PaymentMethodsActions.addPaymentMethodSuccess,
      PaymentMethodsActions.addPaymentMethodFailure,
      PaymentMethodsActions.updatePaymentMethodSuccess,
      PaymentMethodsActions.updatePaymentMethodFailure,
    );
    switch (end?.type) {
      case PaymentMethodsActions.addPaymentMethodFailure.type:
      case PaymentMethodsActions.updatePaymentMethodFailure.type:
        if (!this.isLeft) await this.tell(end.error as ApiError | null);
        return false;
    }
    return !!end;
  }

  private async tell(error: ApiError | null): Promise<void> {
    // Without its words the API has refused nothing, and the card may be sent again as it is.
    const refusal = error?.error_description;
    if (refusal) this.form().resetCCFields();

    let reason = reasonOf(error);
    if (refusal?.includes('Invalid payment details'))
      reason = this.translate.instant('payment_details_invalid');
    if (refusal?.includes('duplicated')) reason = this.translate.instant('payment.duplicated_credit_card');
    await this.alertHelper.tellFailure(reason);
  }
}

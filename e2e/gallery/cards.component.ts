import { Component, effect, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import {
  loadPaymentMethods,
  resetPaymentMethodState,
} from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  selectFeatureFlags,
  selectPaymentMethods,
  selectPaymentMethodsDirty,
} from '@app/core/store/shared/shared.selectors';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { OpenersComponent } from './openers.component';

type Inputs = Parameters<PaymentDialogue['open']>[0];

const profile: Inputs = { autoSave: true, requestMFA: true };

/**
 * The card form as each page opens it. A page keeps its payment as long as it lives; it shows beside what came back.
 */
@Component({
  selector: 'orvo-gallery-cards',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class CardsGalleryComponent {
  private readonly store = inject(Store);
  private readonly dialogue = inject(PaymentDialogue);

  private readonly features = this.store.selectSignal(selectFeatureFlags);

  private readonly hotel = new PaymentInformation();
  private readonly flight = new PaymentInformation();
  private readonly car = new PaymentInformation({ firstName: 'Ines', lastName: 'Moreau' });

  protected readonly openers: Record<string, () => unknown> = {
    'Profile: add a card': () =>
      this.open(new PaymentInformation(), {
        showBusinessToggle: !!this.features()?.includes('travel_manager'),
        ...profile,
      }),
    'Profile: edit a card': async () => {
      const [selectedCard] = await this.cards;
      return this.open(new PaymentInformation(), { selectedCard, ...profile });
    },
    'Hotel without stored cards': () =>
      this.open(new PaymentInformation(), {
        showSaveToggle: false,
        isPaylater: true,
        currency: 'EUR',
        extraValidators: [CreditCardHelper.isForeignCurrencyCompatible()],
      }),
    'Hotel: expired card': async () => {
      const selectedCard = (await this.cards).find(CreditCardHelper.isExpired);
      return this.open(this.hotel, { autoSave: true, selectedCard });
    },
    Flight: () =>
      this.open(this.flight, {
        showSaveToggle: false,
        availableCreditCards: [{ code: 'V' }, { code: 'M' }, { code: 'A' }],
        prefill: !!this.flight.cardNumber,
        isInsuranceSelected: true,
        cityMaxLength: 30,
        addressMaxLength: 30,
      }),
    Car: () => this.open(this.car, { showSaveToggle: false, prefill: true }),
  };

  constructor() {
    this.store.dispatch(resetPaymentMethodState());
    this.store.dispatch(loadPaymentMethods());
    const isDirty = this.store.selectSignal(selectPaymentMethodsDirty);
    effect(() => {
      if (isDirty()) this.store.dispatch(loadPaymentMethods());
    });
  }

  /** Their rows open the form, once there are any. */
  private get cards(): Promise<StoredCard[]> {
    return firstValueFrom(this.store.select(selectPaymentMethods).pipe(filter(({ length }) => length > 0)));
  }

  private async open(payment: PaymentInformation, inputs: Inputs) {
    const value = await this.dialogue.open({ paymentInformation: payment, ...inputs });
    return { value: value ?? 'nothing came back', payment };
  }
}

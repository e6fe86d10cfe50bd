import { Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { selectCountries, selectPaymentMethods } from '@app/core/store/shared/shared.selectors';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { OpenersComponent } from './openers.component';

type Inputs = Parameters<PaymentDialogue['open']>[0];

/** The card form as each page opens it. What it gives back stands beside the record that the page would pay with. */
@Component({
  selector: 'orvo-gallery-cards',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class CardsGalleryComponent {
  private readonly store = inject(Store);
  private readonly dialogue = inject(PaymentDialogue);

  private readonly countries = this.store.selectSignal(selectCountries);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly cards = this.store.selectSignal(selectPaymentMethods);

  protected readonly openers: Record<string, () => unknown> = {
    'Profile: new card': () =>
      this.open({ showBusinessToggle: true, autoSave: true, user: this.user() ?? undefined }),
  };

  constructor() {
    this.store.dispatch(CountriesActions.loadCountries());
  }

  private async open(inputs: Inputs, paymentInformation = new PaymentInformation()) {
    const value = await this.dialogue.open({ countries: this.countries(), paymentInformation, ...inputs });
    return { value: value ?? 'nothing came back', paymentInformation };
  }
}

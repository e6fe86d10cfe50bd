/*
 * Carries out the store's requests for the member's cards: each action leads to one method of the
 * service, and its outcome returns as a success or failure action. Nothing here loads the list
 * again after a change; the reducer marks it dirty instead. Removing a card and choosing the
 * default also show a toast.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { requestEffect } from '@app/core/store/request-effect';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { PaymentMethodsService } from './payment-methods.service';

@Injectable()
export class PaymentMethodsEffects {
  private readonly paymentMethodsService = inject(PaymentMethodsService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  readonly loadPaymentMethods$ = requestEffect({
    on: PaymentMethodsActions.loadPaymentMethods,
    // When the action leaves `includeBusiness` undefined, the default of `getAll` applies and
    // business cards are not asked for.
    call: ({ includeBusiness }) => this.paymentMethodsService.getAll(includeBusiness),
    success: (paymentMethods) => PaymentMethodsActions.loadPaymentMethodsSuccess({ paymentMethods }),
    failure: PaymentMethodsActions.loadPaymentMethodsFailure,
    latestOnly: true,
  });

  readonly addPaymentMethod$ = requestEffect({
    on: PaymentMethodsActions.addPaymentMethod,
    call: ({ params }) => this.paymentMethodsService.create(params),
    // HttpClient gives null for an empty JSON answer, and spreading null yields an empty object,
    // so the action still gets its props.
    success: (answer) => PaymentMethodsActions.addPaymentMethodSuccess({ ...answer }),
    failure: PaymentMethodsActions.addPaymentMethodFailure,
  });

  readonly updatePaymentMethod$ = requestEffect({
    on: PaymentMethodsActions.updatePaymentMethod,
    // `params` holds the card's token beside its new data, which tells the API which card is
    // meant.
    call: ({ params }) => this.paymentMethodsService.update(params),
    success: (answer) => PaymentMethodsActions.updatePaymentMethodSuccess({ ...answer }),
    failure: PaymentMethodsActions.updatePaymentMethodFailure,
  });

  readonly removePaymentMethod$ = requestEffect({
    on: PaymentMethodsActions.removePaymentMethod,
    call: ({ params }) => this.paymentMethodsService.delete(params),
    // Runs only after the API has answered, so the toast does not announce a removal that failed.
    success: (answer) => {
      this.tell('payment.delete_success');
      return PaymentMethodsActions.removePaymentMethodSuccess({ ...answer });
    },
    failure: PaymentMethodsActions.removePaymentMethodFailure,
  });

  readonly setDefaultPaymentMethod$ = requestEffect({
    on: PaymentMethodsActions.setDefaultPaymentMethod,
    call: ({ params }) => this.paymentMethodsService.setDefault(params),
    success: (answer) => {
      this.tell('payment.set_default_confirmation');
      return PaymentMethodsActions.setDefaultPaymentMethodSuccess({ ...answer });
    },
    failure: PaymentMethodsActions.setDefaultPaymentMethodFailure,
  });

  /**
   * The toast is not awaited, so the success action goes out without waiting for it. The text is
   * in the language of that moment.
   */
  private tell(message: string): void {
    void this.alertHelper.presentToast(this.translate.instant(message));
  }
}

/*
 * Keeps the member's cards and how far they can be relied on. Loading runs through the options of
 * `requestReducer`; the cases after them mark a change as pending and the list as dirty once it
 * ends, well or not. Those leave `pending` set, so `lastStoredCards` does not take the old list
 * for the current one.
 */
import { on } from '@ngrx/store';
import { requestReducer } from '@app/core/store/request-reducer';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { PaymentMethodsState } from '@app/core/store/shared/payment-methods/stored-card.model';

const initialState: PaymentMethodsState = {
  dirty: false,
  error: null,
  loaded: false,
  paymentMethods: [],
  pending: false,
};

/**
 * Asking empties the list, so an empty one may mean loading or failure; `loaded` tells these from
 * a member without cards.
 */
export const paymentMethodsReducer = requestReducer(
  initialState,
  {
    request: PaymentMethodsActions.loadPaymentMethods,
    success: PaymentMethodsActions.loadPaymentMethodsSuccess,
    failure: PaymentMethodsActions.loadPaymentMethodsFailure,
    asked: { paymentMethods: [] },
    // A fresh list takes in all earlier changes, which is why it clears `dirty`.
    answer: ({ paymentMethods }) => ({ paymentMethods, loaded: true, dirty: false }),
    failed: { loaded: false, dirty: false },
  },
  on(
    PaymentMethodsActions.addPaymentMethod,
    PaymentMethodsActions.updatePaymentMethod,
    PaymentMethodsActions.removePaymentMethod,
    PaymentMethodsActions.setDefaultPaymentMethod,
    (state) => ({ ...state, pending: true }),
  ),
  on(
    PaymentMethodsActions.addPaymentMethodSuccess,
    PaymentMethodsActions.updatePaymentMethodSuccess,
    PaymentMethodsActions.removePaymentMethodSuccess,
    PaymentMethodsActions.setDefaultPaymentMethodSuccess,
    // It may be done all the same: by this request, or before, elsewhere.
    PaymentMethodsActions.addPaymentMethodFailure,
    PaymentMethodsActions.updatePaymentMethodFailure,
    PaymentMethodsActions.removePaymentMethodFailure,
    PaymentMethodsActions.setDefaultPaymentMethodFailure,
    (state) => ({ ...state, dirty: true }),
  ),
  on(PaymentMethodsActions.resetPaymentMethodState, () => initialState),
);

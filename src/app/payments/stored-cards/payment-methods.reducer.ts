import { on } from '@ngrx/store';
import { requestReducer } from '@app/core/store/request-reducer';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { PaymentMethodsState } from '@app/core/store/shared/payment-methods/stored-card.model';

const initialState: PaymentMethodsState = {
  addSuccess: false,
  updateSuccess: false,
  dirty: false,
  error: null,
  loaded: false,
  paymentMethods: [],
  pending: false,
};

export const paymentMethodsReducer = requestReducer(
  initialState,
  {
    request: PaymentMethodsActions.loadPaymentMethods,
    success: PaymentMethodsActions.loadPaymentMethodsSuccess,
    failure: PaymentMethodsActions.loadPaymentMethodsFailure,
    asked: { paymentMethods: [] },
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
  on(PaymentMethodsActions.addPaymentMethodSuccess, (state) => ({ ...state, dirty: true, addSuccess: true })),
  on(PaymentMethodsActions.updatePaymentMethodSuccess, (state) => ({
    ...state,
    dirty: true,
    updateSuccess: true,
  })),
  on(
    PaymentMethodsActions.removePaymentMethodSuccess,
    PaymentMethodsActions.setDefaultPaymentMethodSuccess,
    (state) => ({ ...state, dirty: true }),
  ),
  on(
    PaymentMethodsActions.addPaymentMethodFailure,
    PaymentMethodsActions.updatePaymentMethodFailure,
    (state, { error }) => ({ ...state, dirty: false, error: error ?? null, pending: false }),
  ),
  // It may be done all the same: by this request, or before, elsewhere.
  on(
    PaymentMethodsActions.removePaymentMethodFailure,
    PaymentMethodsActions.setDefaultPaymentMethodFailure,
    (state, { error }) => ({ ...state, dirty: true, error: error ?? null }),
  ),
  on(PaymentMethodsActions.resetPaymentMethodState, () => initialState),
  on(PaymentMethodsActions.resetPaymentMethodsError, (state) => ({ ...state, error: null })),
);

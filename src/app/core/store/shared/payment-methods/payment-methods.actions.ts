/*
 * Defines the loading of a member's stored cards and the four changes to them: add, update, remove
 * and set as default. The success of a load brings the full list. The success of a change brings
 * no typed list, so the new cards are known after another load.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { StoredCard, StoredCardParams, StoredCardToken } from './stored-card.model';

/**
 * The default lets `loadPaymentMethods()` be called without an argument, which leaves
 * `includeBusiness` undefined; `loadPaymentMethods({ includeBusiness: true })` puts the flag
 * directly on the action.
 */
export const loadPaymentMethods = createAction(
  '[Payment Methods] Load',
  (props: { includeBusiness?: boolean } = {}) => props,
);
export const loadPaymentMethodsSuccess = createAction(
  '[Payment Methods] Load Success',
  props<{ paymentMethods: StoredCard[] }>(),
);
export const loadPaymentMethodsFailure = createAction(
  '[Payment Methods] Load Failure',
  props<FailedResponse>(),
);

// The successes of a change carry the API's answer, whatever it holds.
type Answer = Record<string, unknown>;

export const addPaymentMethod = createAction('[Payment Methods] Add', props<{ params: StoredCardParams }>());
export const addPaymentMethodSuccess = createAction('[Payment Methods] Add Success', props<Answer>());
export const addPaymentMethodFailure = createAction('[Payment Methods] Add Failure', props<FailedResponse>());

/**
 * The type asks for all the fields of a new card, `cc_number` and `ccv` included, plus the token
 * that names the card to change.
 */
export const updatePaymentMethod = createAction(
  '[Payment Methods] Update',
  props<{ params: StoredCardParams & StoredCardToken }>(),
);
export const updatePaymentMethodSuccess = createAction('[Payment Methods] Update Success', props<Answer>());
export const updatePaymentMethodFailure = createAction(
  '[Payment Methods] Update Failure',
  props<FailedResponse>(),
);

export const removePaymentMethod = createAction(
  '[Payment Methods] Remove',
  props<{ params: StoredCardToken }>(),
);
export const removePaymentMethodSuccess = createAction('[Payment Methods] Remove Success', props<Answer>());
export const removePaymentMethodFailure = createAction(
  '[Payment Methods] Remove Failure',
  props<FailedResponse>(),
);

/**
 * The token is enough; which card is the default shows in `preferred` once the cards are loaded
 * again.
 */
export const setDefaultPaymentMethod = createAction(
  '[Payment Methods] Set Default',
  props<{ params: StoredCardToken }>(),
);
export const setDefaultPaymentMethodSuccess = createAction(
  '[Payment Methods] Set Default Success',
  props<Answer>(),
);
export const setDefaultPaymentMethodFailure = createAction(
  '[Payment Methods] Set Default Failure',
  props<FailedResponse>(),
);

export const resetPaymentMethodState = createAction('[Payment Methods] Reset State');

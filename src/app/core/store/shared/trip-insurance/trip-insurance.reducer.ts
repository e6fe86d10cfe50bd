import { on } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { TripInsurancePlan } from './trip-insurance-plan.model';
import * as TripInsuranceActions from './trip-insurance.actions';

export interface TripInsuranceState extends RequestState {
  details: TripInsurancePlan | null;
  loaded: boolean;
}

const initialState: TripInsuranceState = { details: null, error: null, loaded: false, pending: false };

export const tripInsuranceReducer = requestReducer(
  initialState,
  {
    request: TripInsuranceActions.loadTripInsuranceDetails,
    success: TripInsuranceActions.loadTripInsuranceDetailsSuccess,
    failure: TripInsuranceActions.loadTripInsuranceDetailsFailure,
    asked: { loaded: false },
    answer: ({ details }) => ({ details, loaded: true }),
    failed: { loaded: false },
  },
  // Its price is in the old one.
  on(AuthApiActions.updateCurrencySuccess, (state) => ({ ...state, details: null })),
);

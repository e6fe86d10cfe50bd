import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { Airline } from './airline.model';
import * as AirlinesActions from './airlines.actions';

export interface AirlinesState extends RequestState {
  airlines: Airline[];
  loaded: boolean;
  /** Codes of the airlines whose fares the reservation system prices for the member's airline. */
  airlinesPricingInCRS: string[];
  /** The member's airline, or the one behind an invitation: they count for it alone. */
  pricedFor?: string;
}

const initialState: AirlinesState = {
  error: null,
  pending: false,
  airlines: [],
  loaded: false,
  airlinesPricingInCRS: [],
};

export const airlinesReducer = requestReducer(
  initialState,
  {
    request: AirlinesActions.loadAirlines,
    success: AirlinesActions.loadAirlinesSuccess,
    failure: AirlinesActions.loadAirlinesFailure,
    answer: ({ airlines }) => ({ airlines, loaded: true }),
  },
  on(AirlinesActions.LoadAirlinesPricingInCRS, (state, { employeeAirlineCode }) => ({
    ...state,
    pending: true,
    airlinesPricingInCRS: state.pricedFor === employeeAirlineCode ? state.airlinesPricingInCRS : [],
    pricedFor: employeeAirlineCode,
  })),
  on(AirlinesActions.LoadAirlinesPricingInCRSSuccess, (state, { airlinesPricingInCRS }) => ({
    ...state,
    error: null,
    pending: false,
    airlinesPricingInCRS,
  })),
  on(AirlinesActions.LoadAirlinesPricingInCRSFailure, (state) => ({ ...state, pending: false })),
);

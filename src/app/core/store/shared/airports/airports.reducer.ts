/*
 * Keeps all airports and the nearby ones side by side in one slice. `requestReducer` follows the
 * main request, while the nearby search has its own transitions and its own flag, so that neither
 * request changes the other's pending state.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { AirportsByCode } from './airport.model';
import * as AirportsActions from './airports.actions';

export interface AirportsState extends RequestState {
  /**
   * A new load or a failed one leaves the earlier airports in place; a success replaces the whole
   * record.
   */
  airports: AirportsByCode;
  nearbyAirports: AirportsByCode;
  /**
   * `error` has no such twin: a failed nearby search just lowers this flag and keeps the previous
   * result.
   */
  nearbyAirportsPending: boolean;
}

const initialState: AirportsState = {
  error: null,
  pending: false,
  airports: {},
  nearbyAirports: {},
  nearbyAirportsPending: false,
};

export const airportsReducer = requestReducer(
  initialState,
  {
    request: AirportsActions.loadAirports,
    success: AirportsActions.loadAirportsSuccess,
    failure: AirportsActions.loadAirportsFailure,
    answer: ({ airports }) => ({ airports }),
  },
  on(AirportsActions.getNearbyAirports, (state) => ({ ...state, nearbyAirportsPending: true })),
  on(AirportsActions.getNearbyAirportsSuccess, (state, { nearbyAirports }) => ({
    ...state,
    nearbyAirports,
    nearbyAirportsPending: false,
  })),
  on(AirportsActions.getNearbyAirportsFailure, (state) => ({ ...state, nearbyAirportsPending: false })),
  on(AirportsActions.clearNearbyAirports, (state) => ({ ...state, nearbyAirports: {} })),
);

/*
 * Actions for two requests that run apart from each other: all airports, and those near a
 * position. Both successes carry records keyed by airport code, whereas the service delivers
 * texts, so these have to be converted before a success is dispatched.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AirportsByCode } from './airport.model';
import { Coordinates } from './coordinates.model';

export const loadAirports = createAction('[Airports] Load Airports');
export const loadAirportsSuccess = createAction(
  '[Airports] Load Airports Success',
  props<{ airports: AirportsByCode }>(),
);
export const loadAirportsFailure = createAction('[Airports] Load Airports Failure', props<FailedResponse>());

export const getNearbyAirports = createAction(
  '[Airports] Get Nearby Airports',
  props<{ coords: Coordinates }>(),
);
export const getNearbyAirportsSuccess = createAction(
  '[Airports] Get Nearby Airports Success',
  props<{ nearbyAirports: AirportsByCode }>(),
);
export const getNearbyAirportsFailure = createAction(
  '[Airports] Get Nearby Airports Failure',
  props<FailedResponse>(),
);
/**
 * Empties the nearby airports only; the full list and both pending flags stay as they are.
 */
export const clearNearbyAirports = createAction('[Airports] Clear Nearby Airports');

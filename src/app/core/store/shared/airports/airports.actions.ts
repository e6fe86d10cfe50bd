import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { Airport, AirportsByCode } from './airport.model';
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
export const clearNearbyAirports = createAction('[Airports] Clear Nearby Airports');

export const getAirportByCode = createAction(
  '[Airports] Get Airport By Code',
  props<{ airportCode: string }>(),
);
/** Carries the airport itself, or no field when none was found. Whoever asked listens for it. */
export const getAirportByCodeSuccess = createAction(
  '[Airports] Get Airport By Code Success',
  props<Partial<Airport>>(),
);
export const getAirportByCodeFailure = createAction(
  '[Airports] Get Airport By Code Failure',
  props<FailedResponse>(),
);

/*
 * Carries the request for a load and its outcome between components, effects and reducer. The
 * outcomes call `id` what the request calls `loadKey`; they don't name the tool, so loads are
 * filed by key alone.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightLoad } from '@app/flights/card/flight.model';

export const getLoad = createAction(
  '[Flight Loads] Get Flight Loads',
  props<{ toolKey: string; loadKey: string; params: { invited_traveler_id?: number | string } }>(),
);
export const getLoadSuccess = createAction(
  '[Flight Loads] Get Flight Loads Success',
  props<{ id: string; load: FlightLoad }>(),
);
export const getLoadFailure = createAction(
  '[Flight Loads] Get Flight Loads Failure',
  props<{ id: string; error: FailedResponse }>(),
);
export const clearLoads = createAction('[Flight Loads] Clear loads');

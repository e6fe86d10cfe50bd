/*
 * Carries the loading of deal destinations from request to outcome. The success holds regions
 * under `destinations`, and the failure holds the response's fields directly.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { DealRegion } from './deal-region.model';

export const loadHotelDestination = createAction('[Hotel Destination] Load Hotel Destination');
export const loadHotelDestinationSuccess = createAction(
  '[Hotel Destionation] Load Hotel Destination Success',
  props<{ destinations: DealRegion[] }>(),
);
export const loadHotelDestinationFailure = createAction(
  '[Hotel Destination] Load Hotel Destination Failure',
  props<FailedResponse>(),
);

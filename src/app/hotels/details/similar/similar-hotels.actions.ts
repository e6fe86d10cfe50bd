/*
 * The request for similar hotels and its two outcomes as store actions. The success has the API's
 * response itself as its props, so a listener reads `hotels` and `meta` straight from the action.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelSearchResponse } from '@app/hotels/results/hotel-results.model';

export const getSimilarHotels = createAction(
  '[Credits] Get Similar Hotels',
  props<{ params: Record<string, string> }>(),
);
/** The store keeps none: who has asked listens. */
export const getSimilarHotelsSuccess = createAction(
  '[Credits] Get Similar Hotels Success',
  props<HotelSearchResponse>(),
);
export const getSimilarHotelsFailure = createAction(
  '[Credits] Get Similar Hotels Failure',
  props<FailedResponse>(),
);

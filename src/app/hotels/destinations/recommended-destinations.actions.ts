/*
 * Describes one request for recommended destinations in three actions: the page dispatches the
 * first, the effect one of the other two.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RecommendedDestinations } from './hotel-destination.model';

/**
 * Takes no payload, so the first load and a retry are the same action.
 */
export const loadHotelRecommended = createAction(
  '[Hotel Recommended Destinations] Load Hotel Recommended Destinations',
);
export const loadHotelRecommendedSuccess = createAction(
  '[Hotel Recommended Destinations] Load Hotel Recommended Destinations Success',
  props<{ response: RecommendedDestinations }>(),
);
export const loadHotelRecommendedFailure = createAction(
  '[Hotel Recommended Destinations] Load Hotel Recommended Destinations Failure',
  props<FailedResponse>(),
);

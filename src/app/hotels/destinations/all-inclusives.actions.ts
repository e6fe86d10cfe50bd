/*
 * The three steps of one request for all-inclusive groups: the effect answers the first with one
 * of the others, and the reducer follows all three.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AllInclusiveGroups } from './hotel-destination.model';

export const loadHotelAllInclusives = createAction('[Hotel All Inclusives] Load Hotel All Inclusives');
/**
 * The response sits under its own key, where the reducer's `answer` looks for it.
 */
export const loadHotelAllInclusivesSuccess = createAction(
  '[Hotel All Inclusives] Load Hotel All Inclusives Success',
  props<{ response: AllInclusiveGroups }>(),
);
export const loadHotelAllInclusivesFailure = createAction(
  '[Hotel All Inclusives] Load Hotel All Inclusives Failure',
  props<FailedResponse>(),
);

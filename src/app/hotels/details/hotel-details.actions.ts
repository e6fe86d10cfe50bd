/*
 * The store's messages for loading one hotel. `HotelDetailsEffects` listens for the first, which
 * carries the id, and names the other two for the answer and the failure.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelDetails } from './hotel-details.model';

export const loadHotelDetails = createAction(
  '[Hotel Details] Load Hotel Details',
  props<{ hotelId: string }>(),
);
export const loadHotelDetailsSuccess = createAction(
  '[Hotel Details] Load Hotel Details Success',
  props<{ hotelDetails: HotelDetails }>(),
);
export const loadHotelDetailsFailure = createAction(
  '[Hotel Details] Load Hotel Details Failure',
  props<FailedResponse>(),
);

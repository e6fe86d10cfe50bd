import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';

export interface HotelCancelParams {
  /** The reservation's, in the long form. */
  id: string;
  /** "1" for all rooms. */
  cancel_full_itinerary: '0' | '1';
  /** The number of the room, empty for all of them. */
  room_confirmation: string;
}

export const cancelRoom = createAction('[Hotel Cancel] Cancel Room', props<{ params: HotelCancelParams }>());
export const cancelItinerary = createAction(
  '[Hotel Cancel] Cancel Itinerary',
  props<{ params: HotelCancelParams }>(),
);
export const cancelSuccess = createAction('[Hotel Cancel] Cancel Success', props<{ message: string }>());
export const cancelFailure = createAction('[Hotel Cancel] Cancel Failure', props<FailedResponse>());

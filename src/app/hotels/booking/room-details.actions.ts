/*
 * Defines the store's messages for loading a room: the request carries the query, and its outcome
 * is either the room with its meta data or the failed response.
 */
import { HttpParams } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { Room } from '@app/hotels/details/rooms/room.model';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';

export const getRoom = createAction('[Room Details] Get Room', props<{ params: HttpParams }>());
export const getRoomSuccess = createAction(
  '[Room Details] Get Room Success',
  props<{ room: Room; meta: HotelsMeta }>(),
);
export const getRoomFailure = createAction(
  '[Room Details] Get Room Failure',
  props<{ error: FailedResponse }>(),
);

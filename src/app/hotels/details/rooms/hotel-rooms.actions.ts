import { HttpParams } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RoomsResponse } from './room.model';

export const getRooms = createAction('[Hotel Rooms] Get Rooms', props<{ params: HttpParams }>());
/** The answer, before the member's credits are taken off. */
export const setRoomsCredits = createAction('[Hotel Rooms] Set Rooms Credits', props<RoomsResponse>());
/** The store keeps no rooms: who has asked listens. */
export const getRoomsSuccess = createAction('[Hotel Rooms] Get Rooms Success', props<RoomsResponse>());
export const getRoomsFailure = createAction(
  '[Hotel Rooms] Get Rooms Failure',
  props<{ error: FailedResponse }>(),
);

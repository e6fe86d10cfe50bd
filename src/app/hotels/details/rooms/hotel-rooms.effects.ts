/*
 * Turns requests for rooms into HTTP calls, and their outcome into actions. A list takes two
 * steps: its rooms are marked with `isPayLater` and sent as `setRoomsCredits`, which a second
 * effect passes on as `getRoomsSuccess`. A single room goes straight to its success or failure,
 * without that mark.
 */
import { inject, Injectable } from '@angular/core';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import * as RoomDetailsActions from '@app/hotels/booking/room-details.actions';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import * as HotelRoomsActions from './hotel-rooms.actions';
import { HotelRoomsService } from './hotel-rooms.service';
import { RoomsResponse } from './room.model';

@Injectable()
export class HotelRoomsEffects {
  private readonly hotelRoomsService = inject(HotelRoomsService);
  private readonly hotelHelper = inject(HotelHelper);

  readonly getRooms$ = requestEffect({
    on: HotelRoomsActions.getRooms,
    call: ({ params }) => this.hotelRoomsService.getRooms(params),
    success: (answer) => HotelRoomsActions.setRoomsCredits(this.applyIsPayLater(answer)),
    failure: (error) => HotelRoomsActions.getRoomsFailure({ error }),
  });

  /** Screens take the credits off themselves: they can change while rooms show. */
  readonly applyCredits$ = chainEffect(HotelRoomsActions.setRoomsCredits, ({ rooms, meta }) =>
    HotelRoomsActions.getRoomsSuccess({ rooms, meta }),
  );

  readonly getRoom$ = requestEffect({
    on: RoomDetailsActions.getRoom,
    call: ({ params }) => this.hotelRoomsService.getRoom(params),
    success: RoomDetailsActions.getRoomSuccess,
    failure: (error) => RoomDetailsActions.getRoomFailure({ error }),
  });

  /**
   * Copies each room and leaves the answer as it was. Without `rooms` the result has none either:
   * it stays undefined, not an empty list, and the request still ends as a success.
   */
  private applyIsPayLater({ rooms, meta }: RoomsResponse): RoomsResponse {
    return {
      meta,
      rooms: rooms?.map((room) => ({ ...room, isPayLater: this.hotelHelper.isPayLaterRoom(room) })),
    };
  }
}

/*
 * Sends a cancellation for either action and turns the outcome into cancelSuccess or
 * cancelFailure. Both effects come from one method and differ only in the action they listen to,
 * so a change there applies to one room and to all rooms alike.
 */
import { inject, Injectable } from '@angular/core';
import { mayBeDone } from '@app/core/http/failed-response';
import { requestEffect } from '@app/core/store/request-effect';
import { ReservationsService } from '@app/trips/reservations.service';
import { CancelledRoomsService } from './cancelled-rooms.service';
import * as HotelCancelActions from './hotel-cancel.actions';

@Injectable()
export class HotelCancelEffects {
  private readonly reservationsService = inject(ReservationsService);
  private readonly cancelledRooms = inject(CancelledRoomsService);

  readonly cancelRoom$ = this.cancellation(HotelCancelActions.cancelRoom);
  readonly cancelItinerary$ = this.cancellation(HotelCancelActions.cancelItinerary);

  private cancellation(on: typeof HotelCancelActions.cancelRoom | typeof HotelCancelActions.cancelItinerary) {
    return requestEffect({
      on,
      call: ({ params }) => this.reservationsService.cancelHotelReservation(params),
      success: (answer, { params }) => {
        this.cancelledRooms.followUp(params);
        return HotelCancelActions.cancelSuccess(answer);
      },
      failure: (failed, { params }) => {
        // A failed call may still have cancelled the rooms; mayBeDone keeps a plain refusal from
        // being followed up.
        if (mayBeDone(failed, 'error')) this.cancelledRooms.followUp(params);
        return HotelCancelActions.cancelFailure(failed);
      },
    });
  }
}

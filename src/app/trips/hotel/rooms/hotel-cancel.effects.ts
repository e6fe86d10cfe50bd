import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { ReservationsService } from '@app/trips/reservations.service';
import * as HotelCancelActions from './hotel-cancel.actions';

@Injectable()
export class HotelCancelEffects {
  private readonly reservationsService = inject(ReservationsService);

  readonly cancelRoom$ = this.cancellation(HotelCancelActions.cancelRoom);
  readonly cancelItinerary$ = this.cancellation(HotelCancelActions.cancelItinerary);

  private cancellation(on: typeof HotelCancelActions.cancelRoom | typeof HotelCancelActions.cancelItinerary) {
    return requestEffect({
      on,
      call: ({ params }) => this.reservationsService.cancelHotelReservation(params),
      success: HotelCancelActions.cancelSuccess,
      failure: HotelCancelActions.cancelFailure,
    });
  }
}

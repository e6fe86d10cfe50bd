/*
 * Connects the load action with `HotelDetailsService`: `requestEffect` gets the action to listen
 * for, the call to make with its `hotelId`, and the actions for both outcomes, with the answer
 * wrapped as `hotelDetails`.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as HotelDetailsActions from './hotel-details.actions';
import { HotelDetailsService } from './hotel-details.service';

@Injectable()
export class HotelDetailsEffects {
  private readonly hotelDetailsService = inject(HotelDetailsService);

  readonly loadHotelDetails$ = requestEffect({
    on: HotelDetailsActions.loadHotelDetails,
    call: ({ hotelId }) => this.hotelDetailsService.get(hotelId),
    success: (hotelDetails) => HotelDetailsActions.loadHotelDetailsSuccess({ hotelDetails }),
    failure: HotelDetailsActions.loadHotelDetailsFailure,
  });
}

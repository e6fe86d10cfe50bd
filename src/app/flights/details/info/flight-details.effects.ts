/*
 * Turns a request for a flight's facts into a service call, and its outcome into the success or
 * failure action that the reducer listens to.
 */
import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { requestEffect } from '@app/core/store/request-effect';
import * as FlightDetailsActions from './flight-details.actions';
import { FlightDetailsService } from './flight-details.service';

@Injectable()
export class FlightDetailsEffects {
  private readonly flightDetailsService = inject(FlightDetailsService);

  readonly getFlightDetails$ = requestEffect({
    on: FlightDetailsActions.getFlightDetails,
    call: ({ toolKey, params }) =>
      this.flightDetailsService.get(toolKey, params).pipe(
        map(({ detail }) => detail[0]),
        needs(true),
      ),
    // Success needs its facts wrapped as `details`; the failure creator takes the response as it
    // is, so it is passed uncalled.
    success: (details) => FlightDetailsActions.getFlightDetailsSuccess({ details }),
    failure: FlightDetailsActions.getFlightDetailsFailure,
  });
}

/*
 * Hands requests for loads to FlightLoadService and files what it emits under the load key of the
 * request.
 */
import { inject, Injectable } from '@angular/core';
import { mergeAll } from 'rxjs';
import { requestEffect } from '@app/core/store/request-effect';
import { FlightLoadService } from './flight-load.service';
import * as FlightLoadsActions from './flight-loads.actions';

@Injectable()
export class FlightLoadsEffects {
  private readonly flightLoadService = inject(FlightLoadService);

  readonly getLoads$ = requestEffect({
    on: FlightLoadsActions.getLoad,
    // The service emits an Observable per answer. Flattening it turns a failure inside into an
    // error here, while the shared emitter itself stays usable.
    call: ({ toolKey, loadKey, params }) =>
      this.flightLoadService.get(toolKey, loadKey, params).pipe(mergeAll()),
    success: (load, { loadKey }) => FlightLoadsActions.getLoadSuccess({ id: loadKey, load }),
    failure: (error, { loadKey }) => FlightLoadsActions.getLoadFailure({ id: loadKey, error }),
  });
}

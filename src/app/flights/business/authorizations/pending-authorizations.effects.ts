/*
 * Ties the actions for the pending trips to the HTTP service: the request action starts the call,
 * and its outcome returns to the store as the success or the failed action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { CobusAuthorizationService } from './cobus-authorization.service';
import * as FlightPendingCobusAuthorizationActions from './pending-authorizations.actions';

/**
 * Not provided in root, so it has to be registered with NgRx.
 */
@Injectable()
export class FlightPendingCobusAuthorizationEffects {
  private readonly cobusAuthorizationService = inject(CobusAuthorizationService);

  readonly getPendingAuthorizations$ = requestEffect({
    on: FlightPendingCobusAuthorizationActions.getPendingAuthorizations,
    call: () => this.cobusAuthorizationService.getPendingAuthorizations(),
    // The bare list is wrapped, as the action carries it under `authorizations`.
    success: (authorizations) =>
      FlightPendingCobusAuthorizationActions.getPendingAuthorizationsSuccess({ authorizations }),
    failure: FlightPendingCobusAuthorizationActions.getPendingAuthorizationsFailed,
  });
}

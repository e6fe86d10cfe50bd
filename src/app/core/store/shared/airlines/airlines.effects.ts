/*
 * Connects the airline actions with the service: each request action becomes one call, and its
 * outcome a success or failure action for the reducer. The two differ in what a logout does to
 * them, as the list is the same for everyone while the pricing belongs to one airline.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as AirlinesActions from './airlines.actions';
import { AirlinesService } from './airlines.service';

@Injectable()
export class AirlinesEffects {
  private readonly airlinesService = inject(AirlinesService);

  readonly loadAirlines$ = requestEffect({
    on: AirlinesActions.loadAirlines,
    call: ({ isAwaited }) => this.airlinesService.getAirlines(isAwaited),
    success: (airlines) => AirlinesActions.loadAirlinesSuccess({ airlines }),
    failure: AirlinesActions.loadAirlinesFailure,
    forEveryone: true,
  });

  readonly loadAirlinesPricingInCRS$ = requestEffect({
    on: AirlinesActions.LoadAirlinesPricingInCRS,
    call: ({ employeeAirlineCode }) => this.airlinesService.getAirlinesPricingInCRS(employeeAirlineCode),
    success: (airlinesPricingInCRS) =>
      AirlinesActions.LoadAirlinesPricingInCRSSuccess({ airlinesPricingInCRS }),
    failure: AirlinesActions.LoadAirlinesPricingInCRSFailure,
    latestOnly: true,
    // Without this a logout would end the request in silence and leave `pending` true in the
    // slice.
    cutOff: () => AirlinesActions.LoadAirlinesPricingInCRSFailure({ error: null }),
  });
}

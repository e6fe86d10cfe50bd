/*
 * Turns `getAbandonHotelCard` into a call of the service, and its outcome into the success or
 * failure action that the reducer listens to.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as AbandonHotelCardActions from './abandon-hotel-card.actions';
import { AbandonHotelCardService } from './abandon-hotel-card.service';

@Injectable()
export class AbandonHotelCardEffects {
  private readonly abandonHotelCardService = inject(AbandonHotelCardService);

  readonly get$ = requestEffect({
    on: AbandonHotelCardActions.getAbandonHotelCard,
    call: () => this.abandonHotelCardService.get(),
    // The card needs wrapping for its action; the failure creator takes the response as it is.
    success: (card) => AbandonHotelCardActions.getAbandonHotelCardSuccess({ card }),
    failure: AbandonHotelCardActions.getAbandonHotelCardFailure,
    latestOnly: true,
  });
}

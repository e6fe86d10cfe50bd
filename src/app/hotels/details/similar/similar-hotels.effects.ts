/*
 * Turns the request action into a success or failure action by way of `requestEffect`. It listens
 * only once the class is registered with NgRx, for example through `provideEffects`.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as SimilarHotelsActions from './similar-hotels.actions';
import { SimilarHotelsService } from './similar-hotels.service';

@Injectable()
export class SimilarHotelsEffects {
  private readonly similarHotelsService = inject(SimilarHotelsService);

  readonly getSimilarHotels$ = requestEffect({
    on: SimilarHotelsActions.getSimilarHotels,
    call: ({ params }) => this.similarHotelsService.getAvailableCredit(params),
    success: SimilarHotelsActions.getSimilarHotelsSuccess,
    failure: SimilarHotelsActions.getSimilarHotelsFailure,
  });
}

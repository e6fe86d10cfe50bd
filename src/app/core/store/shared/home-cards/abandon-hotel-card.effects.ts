import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { requestEffect } from '@app/core/store/request-effect';
import * as AbandonHotelCardActions from './abandon-hotel-card.actions';
import { AbandonHotelCardService } from './abandon-hotel-card.service';

@Injectable()
export class AbandonHotelCardEffects {
  private readonly abandonHotelCardService = inject(AbandonHotelCardService);

  readonly get$ = requestEffect({
    on: AbandonHotelCardActions.getAbandonHotelCard,
    call: () => this.abandonHotelCardService.get(),
    success: (card) => AbandonHotelCardActions.getAbandonHotelCardSuccess({ card }),
    failure: AbandonHotelCardActions.getAbandonHotelCardFailure,
    latestOnly: true,
  });

  readonly forget$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(AbandonHotelCardActions.renewAbandonHotelCard, AbandonHotelCardActions.dropAbandonHotelCard),
        tap(() => this.abandonHotelCardService.forget()),
      ),
    { dispatch: false },
  );
}

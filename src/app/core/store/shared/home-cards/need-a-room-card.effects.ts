/*
 * Answers `getNeedARoomCard` by calling the service and dispatching the card or the failed
 * response for the reducer to take up.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as NeedARoomCardActions from './need-a-room-card.actions';
import { NeedARoomCardService } from './need-a-room-card.service';

@Injectable()
export class NeedARoomCardEffects {
  private readonly needARoomCardService = inject(NeedARoomCardService);

  readonly load$ = requestEffect({
    on: NeedARoomCardActions.getNeedARoomCard,
    call: () => this.needARoomCardService.get(),
    // The success action expects the card under `card`, hence the wrapper.
    success: (card) => NeedARoomCardActions.getNeedARoomCardSuccess({ card }),
    failure: NeedARoomCardActions.getNeedARoomCardFailure,
    latestOnly: true,
  });
}

/*
 * Answers getRciRedirectUrl by fetching the redirect through RciService, then dispatches the
 * success action with the whole response or the error action, both of which rciReducer handles.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as RciActions from './rci.actions';
import { RciService } from './rci.service';

@Injectable()
export class RciEffects {
  private readonly rciService = inject(RciService);

  readonly load$ = requestEffect({
    on: RciActions.getRciRedirectUrl,
    call: () => this.rciService.getRciRedirect(),
    success: (response) => RciActions.getRciRedirectUrlSuccess({ response }),
    failure: RciActions.getRciRedirectUrlError,
  });
}

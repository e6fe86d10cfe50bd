/*
 * Turns the request action into a call of the service, and its end into the success or failure
 * action, which the reducer takes up.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as StandByListActions from './stand-by-list.actions';
import { StandByListService } from './stand-by-list.service';

@Injectable()
export class StandByListEffects {
  private readonly standByListService = inject(StandByListService);

  readonly getStandByList$ = requestEffect({
    on: StandByListActions.getStandByList,
    call: ({ toolkey, params }) => this.standByListService.getStandbyList(toolkey, params),
    // The answer wraps the entries in `flightLists`; the store gets the bare array as `list`.
    success: ({ flightLists }) => StandByListActions.getStandByListSuccess({ list: flightLists }),
    failure: StandByListActions.getStandByListFailure,
  });
}

/*
 * Answers each request for a demand calendar by asking the service for the place's coordinates,
 * then puts the result into the store's success action or reports the failure, with
 * `requestEffect` tying the action, the call and both outcomes together.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as DemandCalendarActions from '@app/core/store/shared/demand-calendar/demand-calendar.actions';
import { DemandCalendarService } from '@app/search-inputs/calendar/demand-calendar.service';

@Injectable()
export class DemandCalendarEffects {
  private readonly demandCalendarService = inject(DemandCalendarService);

  readonly load$ = requestEffect({
    on: DemandCalendarActions.loadDemandCalendar,
    call: ({ latitude, longitude }) => this.demandCalendarService.get(latitude, longitude),
    success: (demandCalendar) => DemandCalendarActions.loadDemandCalendarSuccess({ demandCalendar }),
    failure: DemandCalendarActions.loadDemandCalendarFailure,
  });
}

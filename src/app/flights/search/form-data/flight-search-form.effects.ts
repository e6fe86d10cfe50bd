/*
 * Turns a load into a call of the service for its tool, and the outcome into a success, redirect
 * or failure action. The factory chooses the service by toolkey, so one effect serves the four
 * tools.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as FlightSearchFormActions from '../flight-search-form.actions';
import { isRedirect } from './redirect';
import { SearchFormFactory } from './search-form.factory';

/** A page that is sent elsewhere goes itself: the member may have gone on by then. */
@Injectable()
export class FlightSearchFormEffects {
  private readonly searchFormFactory = inject(SearchFormFactory);

  readonly loadFlightSearchForm$ = requestEffect({
    on: FlightSearchFormActions.loadFlightSearchForm,
    call: ({ toolkey, params }) => this.searchFormFactory.getInstance(toolkey).searchForm(params),
    // The toolkey is taken from the action that asked, so the data land in the slot of that tool.
    success: (searchFormData, { toolkey }) =>
      FlightSearchFormActions.loadFlightSearchFormSuccess({ toolkey, searchFormData }),
    // failRedirected throws the answer itself, so a redirect arrives here among the failures and
    // is told apart by its redirect text.
    failure: (failed) =>
      isRedirect(failed)
        ? FlightSearchFormActions.LoadFlightsSearchFormRedirect({ url: failed.redirect })
        : FlightSearchFormActions.loadFlightSearchFormFailure(failed),
    latestOnly: true,
  });
}

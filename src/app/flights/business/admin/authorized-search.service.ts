/*
 * Creates an authorization, asks who may fly under it, and opens the flight results for those
 * passengers. The two calls depend on each other, since the second needs the hash and the employee
 * number that the first returns. Their combined outcome is the passengers, a reason for failure,
 * or nothing, and begin continues, alerts or stops accordingly. A page that has been left in the
 * meantime gets neither an alert nor a navigation.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { submission } from '@app/core/forms/submission';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectAccountAirlineCode } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { resultsPage } from '@app/flights/results/results-address';
import { CobusPassenger, FlightSearchForm } from '@app/flights/search/flight-search.model';
import { CobusAuthorizationRequest } from './cobus-admin.model';
import { CobusAdminService } from './cobus-admin.service';

/** From a complete authorization to the flights that can be booked under it, or to why there are none. */
@Injectable()
export class AuthorizedSearchService {
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly cobusAdminService = inject(CobusAdminService);
  private readonly ownAirline = inject(Store).selectSignal(selectAccountAirlineCode);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  /**
   * Wraps both calls as one submission, so that the second still belongs to it.
   */
  private readonly submit = submission();
  private readonly isShown = isPageShown();

  /** Each search has an authorization of its own. */
  async begin(payload: CobusAuthorizationRequest, entered: FlightSearchForm): Promise<void> {
    const end = await this.submit(() => {
      void this.smartlookHelper.customEvent('Flights - Search start');
      return this.authorize(payload);
    });
    // Nothing came of it, or the page is no longer shown: navigating now would pull the member
    // away from where they went.
    if (!end || !this.isShown()) return;
    // The two kinds of outcome are told apart by this property: a failure carries a reason, an
    // answer carries passengersInfo.
    if (!('passengersInfo' in end)) return void this.alertHelper.tellFailure(end.reason);
    this.logSearch(entered);
    this.openResults(payload, entered.legs, end.passengersInfo);
  }

  /** Who flies under the new authorization, or why nobody does. */
  private async authorize(payload: CobusAuthorizationRequest) {
    // The hash isn't kept after the attempt, so another one starts by creating a new
    // authorization, even if just the second call had failed.
    const created = await this.outcomes.ofCall(() =>
      this.cobusAdminService.createCobusAuthorization(payload),
    );
    if (!created) return undefined;
    // Creating changes something at the API, so its failure is worded by reasonOfChange; the
    // lookup below uses reasonOf.
    if (created.failure) return { reason: this.messageErrorHandler.reasonOfChange(created.failure) };
    // The hash ties the form data, and with it the passengers, to the authorization just created.
    const { hash: authorization, employee } = created.answer;
    const search = await this.outcomes.ofCall(() =>
      this.cobusAdminService.getCobusSearchFormConfig({
        employeeAirline: this.ownAirline(),
        userName: employee.employeeNumber,
        authorization,
      }),
    );
    // If the second call has no outcome, this is undefined as well and begin ends silently.
    return search?.failure ? { reason: this.messageErrorHandler.reasonOf(search.failure) } : search?.answer;
  }

  /** The API says who flies, whoever was ticked. */
  private openResults(
    { tripType, transportingAirlineCode, reasonForTravelCode }: CobusAuthorizationRequest,
    legs: FlightSearchForm['legs'],
    passengersInfo: CobusPassenger[],
  ): void {
    // Trip type, airline and reason come from the request that was authorized, the legs from the
    // form. Of each passenger only the id and type go on to the address of the results.
    const search = {
      type_of_trip: tripType,
      transporting_airline: transportingAirlineCode,
      special_passengers: [],
      reason_for_travel: reasonForTravelCode,
      passengers: passengersInfo.map(({ passengerId, passengerType }) => ({ passengerId, passengerType })),
      only_online_flights: '',
      minimum_connection_time: '',
      legs,
      is_confirmed_discount: false,
    };
    void this.router.navigate(resultsPage('cobus_admin', search));
  }

  /**
   * The form may have no legs, so an empty list is logged in their place.
   */
  private readonly logSearch = reports((search: FlightSearchForm) =>
    this.analyticsService.logViewSearchResultsFlights('cobus_admin', { ...search, legs: search.legs ?? [] }),
  );
}

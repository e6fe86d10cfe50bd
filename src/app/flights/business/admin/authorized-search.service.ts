import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { submission } from '@app/core/forms/submission';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { resultsPage } from '@app/flights/results/results-address';
import { CobusPassenger, FlightSearchForm } from '@app/flights/search/flight-search.model';
import * as CobusAdminActions from './cobus-admin.actions';
import { CobusAuthorizationRequest } from './cobus-admin.model';

/** From a complete authorization to the flights that can be booked under it, or to why there are none. */
@Injectable()
export class AuthorizedSearchService {
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly submit = submission();
  private readonly isShown = isPageShown();

  /** Each search has an authorization of its own. */
  async begin(payload: CobusAuthorizationRequest, entered: FlightSearchForm): Promise<void> {
    const end = await this.submit(() => {
      void this.smartlookHelper.customEvent('Flights - Search start');
      return this.outcomes.of(
        CobusAdminActions.CreateAuthorization({ payload }),
        CobusAdminActions.GetCobusSearchFormConfigSuccess,
        CobusAdminActions.GetCobusSearchFormConfigFailure,
        CobusAdminActions.CreateAuthorizationFailure,
      );
    });
    if (!end || !this.isShown()) return;
    if (end.type === CobusAdminActions.GetCobusSearchFormConfigSuccess.type) {
      this.logSearch(entered);
      return this.openResults(payload, entered.legs, end.data.passengersInfo);
    }
    const reason =
      end.type === CobusAdminActions.CreateAuthorizationFailure.type
        ? this.messageErrorHandler.reasonOfChange(end)
        : this.messageErrorHandler.reasonOf(end);
    void this.alertHelper.tellFailure(reason);
  }

  /** The API says who flies, whoever was ticked. */
  private openResults(
    { tripType, transportingAirlineCode, reasonForTravelCode }: CobusAuthorizationRequest,
    legs: FlightSearchForm['legs'],
    passengersInfo: CobusPassenger[],
  ): void {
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

  private readonly logSearch = reports((search: FlightSearchForm) =>
    this.analyticsService.logViewSearchResultsFlights('cobus_admin', { ...search, legs: search.legs ?? [] }),
  );
}

/*
 * Checks the passengers of a ticket search in two steps: whether those that are required are
 * there, then whether names repeat among them. The search itself passes through as it was entered.
 */
import { Injectable } from '@angular/core';
import { FlightSearchForm, TicketingFormConfig } from '../flight-search.model';
import { SearchFormStrategy } from './search-form.strategy';

/** Staff tickets. */
@Injectable({ providedIn: 'root' })
export class TicketingSearchFormStrategy extends SearchFormStrategy {
  composeData(search: FlightSearchForm): FlightSearchForm {
    return search;
  }

  protected checkPassengers(search: FlightSearchForm, formData?: TicketingFormConfig): string {
    const { passengers, special_passengers } = search;
    const isMissing = this.flightSearchHelper.checkPassengersRequired(passengers, special_passengers);
    // A falsy message means no mistake. Names are compared only where form data is there and its
    // config does not allow duplicates.
    if (isMissing || !formData || formData.config?.passengers?.allowDuplicateNames) return isMissing;

    // The search holds their ids, the form data their names.
    const { employee, elegibleTravelers } = formData.passengers;
    const chosen = passengers.map(({ passengerId }) => passengerId);
    // With travelers 1, 2 and 3 known and 3 and 1 chosen, 1 and 3 are compared, the employee
    // first.
    const travelers = [employee, ...elegibleTravelers].filter(({ passengerId }) =>
      chosen.includes(passengerId),
    );
    return this.flightSearchHelper.checkDuplicatePassengerNames(travelers, special_passengers);
  }
}

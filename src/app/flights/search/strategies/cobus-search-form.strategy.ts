/*
 * Replaces what the member entered by what the authorization lays down, so that the checks
 * afterwards see the authorized trip type, airline and passengers.
 */
import { Injectable } from '@angular/core';
import { CobusFormConfig, FlightSearchForm } from '../flight-search.model';
import { SearchFormStrategy } from './search-form.strategy';

/** Company business: the authorization says who flies, and how. */
@Injectable({ providedIn: 'root' })
export class CobusSearchFormStrategy extends SearchFormStrategy {
  /**
   * Until the form data are there, the search stays as entered. Legs and all other fields are kept
   * in either case.
   */
  composeData(search: FlightSearchForm, formData?: CobusFormConfig): FlightSearchForm {
    if (!formData) return search;
    const { authorization, passengers = [] } = formData;
    return {
      ...search,
      type_of_trip: authorization.tripType,
      only_nonstop_flights: authorization.nonStop ? '1' : '0',
      transporting_airline: [authorization.transportingAirlineDefault],
      passengers: passengers.map(({ passengerId, passengerType }) => ({ passengerId, passengerType })),
    };
  }

  /**
   * Special passengers are not passed on, so they cannot make up for an empty list.
   */
  protected checkPassengers({ passengers }: FlightSearchForm): string {
    return this.flightSearchHelper.checkPassengersRequired(passengers);
  }
}

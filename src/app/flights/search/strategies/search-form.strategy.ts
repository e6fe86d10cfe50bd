import { inject } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { AnyFormConfig, FlightSearchForm } from '../flight-search.model';
import { FlightSearchHelper } from './flight-search.helper';

/** What is wrong with a search: the key of the message, and the control of the search form where it shows. */
export interface ValidationResult {
  key: string;
  control: keyof FlightSearchForm;
}

/**
 * The rules of the search under one tool. They keep nothing: each is told of the search, and of the tool's form data
 * as far as they have come.
 */
export abstract class SearchFormStrategy {
  protected readonly flightSearchHelper = inject(FlightSearchHelper);

  /** What is searched for, of what the member has entered. */
  abstract composeData(search: FlightSearchForm, formData?: AnyFormConfig): FlightSearchForm;

  /** All that is wrong with a composed search. */
  validate(search: FlightSearchForm, formData?: AnyFormConfig): ValidationResult[] {
    return this.check(search, formData).filter(({ key }) => key);
  }

  validateSelectedAirline({ transporting_airline }: FlightSearchForm): ValidationResult | undefined {
    if (transporting_airline?.length) return undefined;
    return { control: 'transporting_airline', key: _('flights.transporting_airline_error') };
  }

  isAllowedToBook(formData?: AnyFormConfig): boolean {
    return !!formData?.allowedToBook;
  }

  /** Buddies are no company for a child. */
  isChildTravelingAlone({ passengers }: FlightSearchForm): boolean {
    const travelers = passengers.filter((passenger) => 'isChild' in passenger);
    return travelers.length > 0 && travelers.every(({ isChild }) => isChild);
  }

  getDefaultReasonForTravel(formData?: AnyFormConfig): string {
    return formData?.config?.reasonForTravel ?? '';
  }

  /** What is right has an empty key. */
  protected check(search: FlightSearchForm, formData?: AnyFormConfig): ValidationResult[] {
    return [
      { control: 'passengers', key: this.checkPassengers(search, formData) },
      { control: 'legs', key: this.flightSearchHelper.checkAirportsAreEqual(search.legs) },
      { control: 'legs', key: this.flightSearchHelper.checkAirportsLocation(search.legs) },
    ];
  }

  /** The key of what is wrong with them, or an empty text. */
  protected abstract checkPassengers(search: FlightSearchForm, formData?: AnyFormConfig): string;
}

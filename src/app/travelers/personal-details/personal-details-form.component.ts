import { Component, input, output } from '@angular/core';
import { Country } from '@app/core/store/shared/countries/country.model';
import {
  EmployeeAirline,
  PersonalDetailsConfig,
  PersonalDetailsDisabledConfig,
  PersonalDetailsFormValues,
  PersonalDetailsValidatorConfig,
  PersonalDetailsValue,
} from './personal-details.model';

/** Asks for the details of one person. Who opens it says which. */
@Component({ selector: 'orvo-personal-details-form', template: '' })
export class PersonalDetailsFormComponent {
  readonly config = input<PersonalDetailsConfig>({});
  readonly disabledInputConfig = input<PersonalDetailsDisabledConfig>({});
  readonly validatorConfig = input<PersonalDetailsValidatorConfig>({});
  readonly formValues = input<PersonalDetailsFormValues>({});
  readonly countries = input<Country[]>([]);
  /** The member's own profile, where names that are there cannot be changed. */
  readonly isProfileScreen = input(true);
  readonly isInvitedTraveler = input(false);
  /** Where no personal address may lie. */
  readonly blockedDomains = input<string[]>([]);
  /** Shows the mistakes of the first values at once. */
  readonly defaultTouchForm = input(true);
  readonly strictPhoneValidation = input(false);
  readonly employeeAirlines = input<EmployeeAirline[]>([]);

  readonly formSubmitted = output<PersonalDetailsValue>();

  isValid(): boolean {
    return true;
  }

  /** The details, or nothing when there are mistakes, which then show. */
  onPersonalDetailsSubmitted(): PersonalDetailsValue | undefined {
    return undefined;
  }
}

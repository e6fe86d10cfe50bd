/*
 * Composes and checks a stand-by listing, whose passengers include the employee as well as those
 * who fly. Composing comes first and divides the hire date into parts; the checks then add
 * airline, employee, reason and disclaimer to the common ones. The employee is told from other
 * passengers by the field `traveling`.
 */
import { Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { User } from '@app/core/store/auth/session.model';
import {
  DateParts,
  FlightSearchForm,
  ListingEmployee,
  ListingFormConfig,
  Relation,
  SearchPassenger,
} from '../flight-search.model';
import { SearchFormStrategy, ValidationResult } from './search-form.strategy';

/** Stand-by listings. */
@Injectable({ providedIn: 'root' })
export class ListingSearchFormStrategy extends SearchFormStrategy {
  composeData(search: FlightSearchForm, formData?: ListingFormConfig): FlightSearchForm {
    // Only `true` has an effect: it forces nonstop flights. With `false`, an unknown airline or
    // none chosen, the member's own choice stands.
    const isNonstop = formData?.config?.nonStopListingByAirline?.[search.transporting_airline[0]];
    return {
      ...search,
      only_nonstop_flights: isNonstop === true ? '1' : search.only_nonstop_flights,
      passengers: search.passengers.map(withDateParts),
    };
  }

  /**
   * Takes an employee before and after composing, since `hireDay` reads both forms of the date.
   * The airline is required only where the form data offer a choice.
   */
  isValidEmployee(employee?: ListingEmployee, formData?: ListingFormConfig): boolean {
    const needsAirline = !!formData?.config?.searchOption?.employeeAirlines?.length;
    return (
      !!employee?.passengerId &&
      !!employee.firstName &&
      !!employee.lastName &&
      !!hireDay(employee) &&
      (!needsAirline || !!employee.employeeAirline)
    );
  }

  /** The member has to name one. */
  override getDefaultReasonForTravel(): string {
    return '';
  }

  /** As the session knows them. */
  getEmployee(formData?: ListingFormConfig, user?: User | null): ListingEmployee | undefined {
    // Without an account there is nobody to offer. Single missing fields become empty texts
    // instead, which `isValidEmployee` then refuses where it needs them.
    if (!user?.account) return undefined;
    const { employeeNumber, firstName, middleName, lastName, hireDate } = user.account;
    return {
      relationshipId: formData?.relations?.[0]?.id,
      passengerId: employeeNumber ?? '',
      firstName: firstName ?? '',
      middleName: middleName ?? '',
      lastName: lastName ?? '',
      hireDate: hireDate ?? '',
      traveling: true,
    };
  }

  /** Those that others than the employee can have. */
  getRelationships(formData: ListingFormConfig): Relation[] {
    // The id 1 is left out, and missing relations give an empty list.
    return formData.relations?.filter(({ id }) => id !== 1) ?? [];
  }

  protected override check(search: FlightSearchForm, formData?: ListingFormConfig): ValidationResult[] {
    const { transporting_airline, reason_for_travel, check_listing_disclaimer } = search;
    // Whether the employee travels makes no difference here: their data are needed even if they
    // stay at home.
    const isEmployeeKnown = this.isValidEmployee(employees(search)[0], formData);
    return [
      ...super.check(search, formData),
      {
        control: 'transporting_airline',
        key: transporting_airline.length ? '' : _('flights.select_airline'),
      },
      { control: 'passengers', key: isEmployeeKnown ? '' : _('employee_information') },
      { control: 'reason_for_travel', key: reason_for_travel ? '' : _('flights.travel_reason_error') },
      {
        control: 'check_listing_disclaimer',
        key: check_listing_disclaimer ? '' : _('flights.listing_disclaimer_error'),
      },
    ];
  }

  /** The employee counts only when they travel themselves. */
  protected checkPassengers(search: FlightSearchForm): string {
    // An employee who stays at home neither fills the list nor clashes with a special passenger's
    // name. Names are compared only once somebody travels, so at most one of the two messages
    // comes back.
    const travelers = employees(search).filter(({ traveling }) => traveling);
    return (
      this.flightSearchHelper.checkPassengersRequired(travelers, search.special_passengers) ||
      this.flightSearchHelper.checkDuplicatePassengerNames(travelers, search.special_passengers)
    );
  }
}

const employees = ({ passengers }: FlightSearchForm) =>
  passengers.filter((passenger) => 'traveling' in passenger);

/**
 * An empty date fails in both forms: as a text it is empty, and divided it has no day.
 */
const hireDay = ({ hireDate }: ListingEmployee) =>
  typeof hireDate === 'string' ? hireDate : hireDate?.['(3i)'];

function withDateParts(passenger: SearchPassenger): SearchPassenger {
  if (!('hireDate' in passenger) || typeof passenger.hireDate !== 'string') return passenger;
  // '2001-02-03T00:00:00' gives '03', '02' and '2001'. The text is cut without a `Date`, so no
  // time zone can shift the day. A date already divided returned above, unchanged.
  const [year, month, day] = passenger.hireDate.split('T')[0].split('-');
  const hireDate: DateParts = { '(3i)': day, '(2i)': month, '(1i)': year };
  return { ...passenger, hireDate };
}

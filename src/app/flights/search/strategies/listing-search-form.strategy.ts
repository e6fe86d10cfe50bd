import { Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { User } from '@app/core/store/auth/session.model';
import {
  DateParts,
  FlightSearchForm,
  ListingEmployee,
  ListingFormConfig,
  SearchPassenger,
} from '@app/flights/search/flight-search.model';
import { SearchFormStrategy, ValidationResult } from './search-form.strategy';

/** Stand-by listings. */
@Injectable({ providedIn: 'root' })
export class ListingSearchFormStrategy extends SearchFormStrategy {
  override readonly useNonValidatedPassengers = true;
  override readonly useTransportingByReasonForTravel = true;

  getToolKey() {
    return 'listing' as const;
  }

  composeData(search: FlightSearchForm, formData?: ListingFormConfig): FlightSearchForm {
    const isNonstop = formData?.config?.nonStopListingByAirline?.[search.transporting_airline[0]];
    return {
      ...search,
      only_nonstop_flights: isNonstop === true ? '1' : search.only_nonstop_flights,
      passengers: search.passengers.map(withDateParts),
    };
  }

  override validate(search: FlightSearchForm, formData?: ListingFormConfig): ValidationResult[] {
    const results = super.validate(search, formData);
    if (!search.transporting_airline?.length) {
      results.push({ control: 'transporting_airline', key: _('flights.select_airline') });
    }
    const employee = this.validateEmployee(employees(search)[0], formData);
    return employee ? [...results, employee] : results;
  }

  validateEmployee(employee?: ListingEmployee, formData?: ListingFormConfig): ValidationResult | undefined {
    const needsAirline = !!formData?.config?.searchOption?.employeeAirlines?.length;
    const isComplete =
      !!employee?.passengerId &&
      !!employee.firstName &&
      !!employee.lastName &&
      !!hireDay(employee) &&
      (!needsAirline || !!employee.employeeAirline);
    return isComplete ? undefined : { control: 'passengers', key: _('employee_information') };
  }

  override getDefaultReasonForTravel(formData?: ListingFormConfig): string {
    return formData?.config?.searchOption?.travelReasonOptions?.[0]?.key ?? '';
  }

  /** As the session knows them. */
  getEmployee(formData?: ListingFormConfig, user?: User | null): ListingEmployee | undefined {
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

  /** The employee counts only when they travel themselves. */
  protected checkPassengers(search: FlightSearchForm): string {
    const travelers = employees(search).filter(({ traveling }) => traveling);
    return (
      this.flightSearchHelper.checkPassengersRequired(travelers, search.special_passengers) ||
      this.flightSearchHelper.checkDuplicatePassengerNames(travelers, search.special_passengers)
    );
  }
}

const employees = ({ passengers }: FlightSearchForm) =>
  passengers.filter((passenger) => 'traveling' in passenger);

const hireDay = ({ hireDate }: ListingEmployee) =>
  typeof hireDate === 'string' ? hireDate : hireDate?.['(3i)'];

function withDateParts(passenger: SearchPassenger): SearchPassenger {
  if (!('hireDate' in passenger) || typeof passenger.hireDate !== 'string') return passenger;
  const [year, month, day] = passenger.hireDate.split('T')[0].split('-');
  const hireDate: DateParts = { '(3i)': day, '(2i)': month, '(1i)': year };
  return { ...passenger, hireDate };
}

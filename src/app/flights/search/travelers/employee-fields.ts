/*
 * Translates between the listed employee and the personal details dialogue, in both directions.
 * The passengerId goes out as employeeNumber and comes back as passengerId, while the
 * relationshipId, which the dialogue does not return, is taken from the employee as before.
 * Neither function changes what it is given.
 */
import {
  PersonalDetailsRequest,
  PersonalDetailsValue,
} from '@app/travelers/personal-details/personal-details.model';
import { ListingEmployee, ListingFormConfig } from '../flight-search.model';

/** What the dialogue shows of the employee who is listed. The airline says what of it can be changed. */
export function employeeFields(
  { passengerId, hireDate, ...employee }: Partial<ListingEmployee> = {},
  { config, disabledModifyEmpNumber, disabledName, disabledHireDate }: ListingFormConfig,
  { isLeisure, hasTickets }: { isLeisure: boolean; hasTickets: boolean },
): PersonalDetailsRequest {
  // Governs both showing and requiring the airline, so a field that is not shown is never
  // demanded.
  const hasAirlines = !!config?.searchOption?.employeeAirlines?.length;
  // A lock on the hire date holds only if there is one, so that a missing date can be filled in.
  // The middle name is locked only for those with tickets: an empty one stays open on a leisure
  // trip and is locked on any other. Outside leisure the traveling toggle is fixed.
  return {
    config: {
      displayEmployeeNumber: true,
      displayFirstName: true,
      displayLastName: true,
      displayMiddleName: true,
      displayHireDate: true,
      displayTravelingToggle: true,
      displayEmployeeAirline: hasAirlines,
    },
    validatorConfig: {
      requireEmployeeNumber: true,
      requireFirstName: true,
      requireLastName: true,
      requireHireDate: true,
      requireTravelingToggle: true,
      requireEmployeeAirline: hasAirlines,
    },
    disabledInputConfig: {
      disabledEmployeeNumber: disabledModifyEmpNumber,
      disabledFirstName: !!employee.firstName && disabledName,
      disabledLastName: !!employee.firstName && disabledName,
      disabledMiddleName: hasTickets && (!!employee.middleName || !isLeisure),
      disabledHireDate: !!hireDate && disabledHireDate,
      disabledTravelingToggle: !isLeisure,
    },
    formValues: { ...employee, employeeNumber: passengerId, hireDate: String(hireDate ?? '') },
  };
}

/** As the dialogue has left them. */
export const changedEmployee = (
  employee: ListingEmployee | undefined,
  {
    employeeNumber,
    firstName,
    middleName,
    lastName,
    hireDate,
    traveling,
    employeeAirline,
  }: PersonalDetailsValue,
): ListingEmployee => ({
  relationshipId: employee?.relationshipId,
  passengerId: employeeNumber,
  firstName,
  middleName,
  lastName,
  hireDate: hireDate ?? '',
  traveling: !!traveling,
  ...(employeeAirline && { employeeAirline }),
});

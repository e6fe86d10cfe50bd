/*
 * Merges the authorization page, the administrator's account and the entries into one request, and
 * tells which facts about the employee it lacks. Gaps become empty strings instead of errors, and
 * missingIn finds them by that emptiness, so the request has to be built first and checked before
 * it is sent.
 */
import { _ } from '@ngx-translate/core';
import { Account } from '@app/core/store/auth/session.model';
import { CobusPassenger, FlightSearchForm } from '@app/flights/search/flight-search.model';
import {
  BoardingPriority,
  CobusAuthorizationPage,
  CobusAuthorizationRequest,
  Faring,
} from './cobus-admin.model';

/**
 * The three inputs of the page, each taken from a state of its own.
 */
interface Entered {
  search: FlightSearchForm;
  priority: BoardingPriority;
  /**
   * Just "Y" becomes a fare of true: "N" and a charge not yet chosen both give false, so
   * completeness has to be checked on the form, not on the request.
   */
  faring: Faring;
}

/** What an administrator asks the company to pay. */
export function authorizationRequest(
  { employee, config }: CobusAuthorizationPage,
  { employeeNumber = '', airlineCode = '' }: Account,
  { search, priority, faring }: Entered,
): CobusAuthorizationRequest {
  // Airports and dates become parallel lists in the order of the legs: index 1 is the second leg
  // in each of them. Without legs all three are empty.
  const legs = search.legs ?? [];
  return {
    adminUsername: employeeNumber,
    departureAirportCode: legs.map(({ departure_location }) => departure_location),
    arrivalAirportCode: legs.map(({ arrival_location }) => arrival_location),
    boardingPriority: priority.boardingPriority,
    bookingClass: priority.bookingClass,
    bookingWindows: ['30', '30'],
    dates: legs.map(({ departure_date }) => departure_date),
    email: employee.email ?? '',
    employeeId: employee.passengerId,
    employeeNumber: employee.employeeNumber,
    entitlement: priority.entitlement,
    fare: faring.serviceCharge === 'Y',
    fareAmount: faring.fareAmount || '0.00',
    nonStop: 0,
    passengers: (search.passengers as CobusPassenger[]).map(({ passengerId, passengerType }) => ({
      passengerType,
      passengerId,
      selected: true,
    })),
    reasonForTravelCode: config.searchOption?.travelReasonOptions?.[0]?.key ?? '',
    taxes: faring.taxes,
    transportingAirlineCode: airlineCode,
    tripType: search.type_of_trip,
    innerOrder: faring.innerOrder,
  };
}

/** Of what nobody can enter, by its name. */
const given = {
  email: _('email'),
  employeeNumber: _('employee_number'),
  reasonForTravelCode: _('flights.travel_reason'),
} as const;

/** The names of what the company doesn't know about the employee. */
export const missingIn = (request: CobusAuthorizationRequest) =>
  Object.entries(given).flatMap(([field, name]) => (request[field as keyof typeof given] ? [] : name));

/*
 * Turns the body of an administrator's request into an authorization that still lacks its key. The
 * body is first read against a form, then held against what the shown page allows: the employee
 * must be among the administrator's staff, the priority must fit class and entitlement, and a
 * settled fare must come back unchanged. Passengers and trips are worked out last, each with
 * refusals of their own. Nothing is stored here.
 */
import type { Member } from '../../account/member.ts';
import { day } from '../../core/days.ts';
import {
  boolean,
  date,
  email,
  fields,
  filled,
  id,
  listOf,
  oneOf,
  record,
  text,
  type Fields,
} from '../../server/fields.ts';
import type { World } from '../../world.ts';
import { eligiblePassenger, passengerOf, type Passenger } from '../passengers.ts';
import { airportCode } from '../results/search-request.ts';
import { partyOf } from '../travelers.ts';
import { authorizationPage } from './authorization-page.ts';
import type { Authorization, Trip } from './authorizations.ts';
import { hasPriority } from './boarding-priorities.ts';
import { offeredReasons, staffOf } from './employees.ts';
import { insist } from './refuse.ts';

/**
 * Narrower than the Authorization type: OW and RT are the only trip types accepted, so MC can't be
 * requested this way, and nonStop has to be 0.
 */
const form = {
  departureAirportCode: listOf(airportCode),
  arrivalAirportCode: listOf(airportCode),
  boardingPriority: filled,
  bookingClass: filled,
  bookingWindows: listOf(oneOf('30')),
  dates: listOf(date),
  email,
  employeeId: filled,
  employeeNumber: filled,
  entitlement: oneOf('PS', 'SA'),
  fare: boolean,
  fareAmount: filled,
  nonStop: oneOf(0),
  passengers: listOf(record),
  reasonForTravelCode: oneOf(...offeredReasons),
  taxes: boolean,
  tripType: oneOf('OW', 'RT'),
  innerOrder: text,
};

/** What an administrator wants to authorize, if the company agrees. */
export function requestedAuthorization(
  body: unknown,
  administrator: Member,
  world: World,
): Omit<Authorization, 'ssoKey'> {
  const { airlineCode, employeeNumber } = administrator.record.account;
  // The result is dropped on purpose of the check alone: the body has to carry the employee number
  // and airline of this very administrator.
  fields(body, { adminUsername: oneOf(employeeNumber), transportingAirlineCode: oneOf(airlineCode) });
  const given = fields(body, form);

  // All three values must belong to the same member, and staffOf limits the search to the
  // administrator's own airline, or to the administrator alone. The account id is turned into a
  // string because the form delivers text.
  const employee = staffOf(world, administrator).find(
    ({ record: { account } }) =>
      account.employeeNumber === given.employeeNumber &&
      account.personalEmail === given.email &&
      String(account.id) === given.employeeId,
  );
  insist(employee, 'This employee is not known.');
  insist(
    hasPriority(given.bookingClass, given.entitlement, given.boardingPriority),
    'This priority code is not for this booking class and entitlement.',
  );

  const { config } = authorizationPage(world, employee, given.reasonForTravelCode);
  // The page holds fare as Y or N while the form delivers a boolean, hence the comparison with
  // 'Y'. For a locked fare only 120.00, false and true match.
  const isSettled =
    given.fareAmount === config.fareAmount.selected &&
    given.fare === (config.fare.selected === 'Y') &&
    given.taxes === config.taxes.selected;
  // A fare that isn't locked passes here whatever was entered.
  insist(isSettled || !config.fare.disabled, 'The fare of this employee is settled.');
  insist(given.innerOrder.trim() || !config.innerOrder.show, 'The inner order is missing.');

  return {
    administrator,
    employee,
    passengers: passengersOf(employee, given.passengers, world),
    reason: given.reasonForTravelCode,
    carrier: airlineCode.toLowerCase(),
    nonStop: false,
    tripType: given.tripType,
    trips: tripsOf(given),
  };
}

/** Nobody else travels on the business of an employee. */
function passengersOf(employee: Member, chosen: Record<string, unknown>[], world: World): Passenger[] {
  const party = [passengerOf(employee), ...partyOf(world, employee).travelers.map(eligiblePassenger)];
  const ids = chosen.map((one) =>
    String(fields(one, { passengerId: id, selected: oneOf(true) }).passengerId),
  );
  // Filtering the party rather than the request keeps the party's order, with the employee first,
  // however the ids were sent.
  const passengers = party.filter(({ id }) => ids.includes(id));
  // The equal counts catch ids outside the party as well as repeated ones: the same id sent twice
  // makes two ids but one passenger. An empty choice is refused too.
  insist(ids.length && passengers.length === ids.length, 'These passengers can’t travel with this employee.');
  return passengers;
}

function tripsOf({ dates, departureAirportCode, arrivalAirportCode, tripType }: Fields<typeof form>): Trip[] {
  // MC has no entry because the form doesn't let it through.
  const count = { OW: 1, RT: 2 }[tripType];
  insist(
    [dates, departureAirportCode, arrivalAirportCode].every(({ length }) => length === count),
    'This trip has no flights, or too many.',
  );
  // The first date has no predecessor and is held against day(0), each later one against the date
  // before it. Equal days pass, so a return on the day of departure is allowed.
  insist(
    dates.every((date, index) => date >= (dates[index - 1] ?? day(0))),
    'These days are over, or not in their order.',
  );
  // The lengths were found equal above, so each index has both its airports.
  return dates.map((departureDate, index) => ({
    departureDate,
    departureAirportCode: departureAirportCode[index],
    arrivalAirportCode: arrivalAirportCode[index],
  }));
}

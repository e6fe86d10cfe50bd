/*
 * Lets an administrator look up an employee, see the authorization page for them, and create and
 * open an authorization for a trip. Each route first checks that the member has the "cobus_admin"
 * tool, and employees are searched only among the staff that staffOf gives for this administrator.
 * The employee lookup remembers the reason for travel per administrator, and the authorization
 * page reads it afterwards, so the order of these two calls matters.
 */
import type { Member } from '../../account/member.ts';
import type { Routes } from '../../feature.ts';
import { email, fields, filled, oneOf, text } from '../../server/fields.ts';
import type { World } from '../../world.ts';
import { reasonsForTravel } from '../form-settings.ts';
import { checkTools } from '../travelers.ts';
import { authorizationPage } from './authorization-page.ts';
import { requestedAuthorization } from './authorization-request.ts';
import { isFixed, offeredReasons, staffOf } from './employees.ts';
import { insist } from './refuse.ts';

/** Whom a query names, if there is such an employee, and why they travel. */
function readQuery(query: unknown, administrator: Member, world: World) {
  const { employeeNumber, reasonForTravelCode: reason } = fields(query, {
    transportingAirlineCode: filled,
    employeeAirlineCode: filled,
    employeeNumber: filled,
    reasonForTravelCode: oneOf(...offeredReasons),
  });
  // Spaces around the number are ignored. No match leaves the employee undefined, and each caller
  // decides what that means.
  const employee = staffOf(world, administrator).find(
    ({ record }) => record.account.employeeNumber === employeeNumber.trim(),
  );
  return { employee, reason };
}

/** Administrators send employees on trips that the company pays. */
export const businessAdministration: Routes = (api) => {
  api.get('/api/v1/cobus/admin/reasons-for-travel', ({ session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const disabled = isFixed(world, member);
    return {
      reasonsForTravel: offeredReasons.map((reasonCode) => ({
        reasonCode,
        reasonName: reasonsForTravel[reasonCode],
      })),
      configs: { defaultReason: 'PSCB', disableReasonForTravel: disabled, disableEmployeeNumber: disabled },
    };
  });

  api.get('/api/v1/cobus/admin/employee', ({ query, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { employee, reason } = readQuery(query, member, world);
    // An unknown number is answered with an empty object, not a refusal. Returning before the next
    // line also keeps the reason remembered so far.
    if (!employee) return {};
    // The query of the authorization route has no reason in it, so it is kept here until then.
    world.flights.authorizations.reasons.set(member, reason);
    const { firstName, lastName, personalEmail, hireDate } = employee.record.account;
    return {
      employee: {
        firstName,
        lastName,
        email: personalEmail,
        noValidatedEmployee: !firstName || !personalEmail,
        passengerType: 'EM',
        dateOfHire: hireDate,
      },
    };
  });

  api.get('/api/v1/cobus/admin/authorization', ({ query, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { email: address } = fields(query, { email, title: oneOf('EM'), dateOfHire: text });
    // Finds by e-mail address, so an employee without one cannot be reached this way; the route
    // for "autho-no-validated-employee" finds them by number.
    const employee = staffOf(world, member).find(({ record }) => record.account.personalEmail === address);
    insist(employee, 'This employee is not known.');
    // Falls back to the default reason if this administrator has looked up nobody yet.
    return authorizationPage(world, employee, world.flights.authorizations.reasons.get(member) ?? 'PSCB');
  });

  api.get('/api/v1/cobus/admin/autho-no-validated-employee', ({ query, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { employee, reason } = readQuery(query, member, world);
    insist(employee, 'This employee is not known.');
    return authorizationPage(world, employee, reason);
  });

  api.post('/api/v1/cobus/authorization', ({ body, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    // The request is checked while the argument is evaluated: if that throws, nothing is added.
    const { ssoKey, employee } = world.flights.authorizations.add(
      requestedAuthorization(body, member, world),
    );
    return { hash: ssoKey, employee: { employeeNumber: employee.record.account.employeeNumber } };
  });

  api.post('/flights/cobus/searches/load_cobus_form_config.json', ({ body, session: { member }, world }) => {
    checkTools(member, 'cobus_admin');
    const { authorization, userName } = fields(body, {
      employeeAirline: oneOf(member.record.account.airlineCode),
      userName: filled,
      authorization: filled,
    });
    // Key and employee number have to belong to the same authorization; a valid key with somebody
    // else's number does not match.
    const { passengers } = world.flights.authorizations.open(
      member,
      ({ ssoKey, employee }) =>
        ssoKey === authorization && employee.record.account.employeeNumber === userName,
    );
    return { passengersInfo: passengers.map(({ id, type }) => ({ passengerId: id, passengerType: type })) };
  });
};

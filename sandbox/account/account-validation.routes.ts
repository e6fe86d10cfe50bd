/*
 * Lets staff of partner airlines into the app by checking them against what their employer has
 * handed over. The first route only tells whether a number is known and whether its owner has
 * finished the first login. The second compares names and hire date, counts failures on the
 * employee's own record, and on success begins a session for a member that is still in its first
 * login.
 */
import { randomUUID } from 'node:crypto';
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { date, fields, filled, id } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { Member } from './member.ts';

const ATTEMPTS = 3;

/** Whoever has proved who they are, but not finished the first login, may prove it again. */
const isRegistered = (member: Member | undefined) => member?.record.first_time_login === false;

/** Staff of partner airlines: the employer has told who they are, so they prove it instead of registering. */
export const accountValidation: Routes = (api) => {
  api.post('/api/v1/validate_employee_number.json', plain(), ({ body, world: { core, account } }) => {
    const { employeeNumber, airlineCode } = fields(body, {
      employeeNumber: filled,
      airlineCode: filled,
      organizationId: id,
    });
    const airline = core.airlines.find(airlineCode);
    // `ftl` is true only for a member whose first login is done. In the sample data 2002 gives
    // valid without `ftl`, 2001 gives both, and 2999 gives neither.
    const ftl = isRegistered(account.members.find(airline, employeeNumber));
    return { valid: ftl || Boolean(account.employees.find(airline, employeeNumber)), ftl };
  });

  api.post('/api/v1/validate_user_information.json', plain(), ({ body, world: { core, account } }) => {
    const form = fields(body, {
      firstName: filled,
      lastName: filled,
      hireDate: date,
      employeeNumber: filled,
      airlineCode: filled,
      organizationId: id,
    });
    const airline = core.airlines.find(form.airlineCode);
    const employee = account.employees.find(airline, form.employeeNumber);
    const known = account.members.find(airline, form.employeeNumber);
    // No member at all also counts as not registered, so an employee's first proof passes here.
    // One who has finished the first login gets the same answer as an unknown number.
    if (!airline || !employee || isRegistered(known)) {
      throw new Refusal({
        error_code: 'InvalidLogin',
        error_description: 'There is no such employee.',
        attempts: 1,
      });
    }
    const same = (given: string, known: string) => given.trim().toLowerCase() === known.toLowerCase();
    const proved =
      same(form.firstName, employee.firstName) &&
      same(form.lastName, employee.lastName) &&
      form.hireDate === employee.hireDate;
    // Once the count has reached three, even the right facts are refused and counted: three wrong
    // tries and then a right one answer with `attempts` 4.
    if (!proved || employee.failedAttempts >= ATTEMPTS) {
      employee.failedAttempts++;
      throw new Refusal({
        error_code: 'InvalidInformation',
        error_description: 'This does not match what your company told us.',
        attempts: employee.failedAttempts,
      });
    }
    const { employeeNumber, firstName, lastName } = employee;
    const person = { airline, employeeNumber, firstName, lastName, email: '', password: randomUUID() };
    // A second proof takes the member that the first one made; adding again would leave two
    // members with the same airline and number.
    const member = known ?? account.members.add(person);
    // A new member starts with false here, which would count as registered and refuse the next
    // proof.
    member.record.first_time_login = true;
    member.record.account.mfaEmail = member.record.member.mfaEmail = 0;
    return { response: { access_token: account.sessions.begin(member).token } };
  });
};

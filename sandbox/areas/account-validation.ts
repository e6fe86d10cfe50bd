import { randomUUID } from 'node:crypto';
import { plain } from '../server/authorization.ts';
import { date, fields, filled, id } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { Area } from './area.ts';

const ATTEMPTS = 3;

/** Staff of partner airlines: the employer has told who they are, so they prove it instead of registering. */
export const accountValidation: Area = (api, world) => {
  /** Whoever has proved it, but not finished the first login, may prove it again. */
  const isRegistered = (airlineCode: string, employeeNumber: string) =>
    world.member(world.airline(airlineCode), employeeNumber)?.record.first_time_login === false;

  api.post('/api/v1/validate_employee_number.json', plain(), (request) => {
    const { employeeNumber, airlineCode } = fields(request.body, {
      employeeNumber: filled,
      airlineCode: filled,
      organizationId: id,
    });
    const ftl = isRegistered(airlineCode, employeeNumber);
    return { valid: ftl || Boolean(world.employee(world.airline(airlineCode), employeeNumber)), ftl };
  });

  api.post('/api/v1/validate_user_information.json', plain(), (request) => {
    const form = fields(request.body, {
      firstName: filled,
      lastName: filled,
      hireDate: date,
      employeeNumber: filled,
      airlineCode: filled,
      organizationId: id,
    });
    const airline = world.airline(form.airlineCode);
    const employee = world.employee(airline, form.employeeNumber);
    if (!airline || !employee || isRegistered(form.airlineCode, form.employeeNumber)) {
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
    const member = world.member(airline, employeeNumber) ?? world.addMember(person);
    member.record.first_time_login = true;
    member.record.account.mfaEmail = member.record.member.mfaEmail = 0;
    return { response: { access_token: world.openSession(member).token } };
  });
};

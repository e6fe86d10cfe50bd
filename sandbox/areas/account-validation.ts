import { randomUUID } from 'node:crypto';
import { open } from '../server/authorization.ts';
import { fields, filled, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { Area } from './area.ts';

const ATTEMPTS = 3;

/** Staff of partner airlines: the employer has told who they are, so they prove it instead of registering. */
export const accountValidation: Area = (api, world) => {
  api.post('/api/v1/validate_employee_number.json', open, (request) => {
    const form = fields(request.body, { employeeNumber: filled, airlineCode: filled });
    const airline = world.airline(form.airlineCode);
    const registered = Boolean(world.member(airline, form.employeeNumber));
    return { valid: registered || Boolean(world.employee(airline, form.employeeNumber)), ftl: registered };
  });

  api.post('/api/v1/validate_user_information.json', open, (request) => {
    const form = fields(request.body, {
      firstName: filled,
      lastName: filled,
      hireDate: text,
      employeeNumber: filled,
      airlineCode: filled,
    });
    const airline = world.airline(form.airlineCode);
    const employee = world.employee(airline, form.employeeNumber);
    if (!airline || !employee) {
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
    const member = world.addMember({
      airline,
      employeeNumber,
      firstName,
      lastName,
      email: '',
      password: randomUUID(),
    });
    member.record.first_time_login = true;
    member.record.account.mfaEmail = member.record.member.mfaEmail = 0;
    return { response: { access_token: world.openSession(member).token } };
  });
};

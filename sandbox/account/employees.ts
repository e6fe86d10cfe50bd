/*
 * Holds the partner airline's staff list, against which people prove who they are. Lookups return
 * the stored object itself, so a failure counted on it is still there at the next try.
 */
import type { Airline } from '../core/airlines.ts';

interface Employee {
  airline: string;
  employeeNumber: string;
  firstName: string;
  lastName: string;
  hireDate: string;
  failedAttempts: number;
}

/** Staff whom a partner airline has named, but who have no account yet. */
const sampleEmployees = (): Employee[] => [
  {
    airline: 'mr',
    employeeNumber: '2002',
    firstName: 'Piet',
    lastName: 'Valen',
    hireDate: '2019-04-01',
    failedAttempts: 0,
  },
];

export class Employees {
  readonly all = sampleEmployees();

  find(airline: Airline | undefined, employeeNumber: string): Employee | undefined {
    // An unknown airline matches nobody, since every employee has an airline code.
    return this.all.find(
      (employee) => employee.airline === airline?.code && employee.employeeNumber === employeeNumber.trim(),
    );
  }
}

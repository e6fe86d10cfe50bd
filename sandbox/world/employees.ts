export interface Employee {
  airline: string;
  employeeNumber: string;
  firstName: string;
  lastName: string;
  hireDate: string;
  failedAttempts: number;
}

/** Staff whom a partner airline has named, but who have no account yet. */
export const sampleEmployees = (): Employee[] => [
  {
    airline: 'mr',
    employeeNumber: '2002',
    firstName: 'Piet',
    lastName: 'Valen',
    hireDate: '2019-04-01',
    failedAttempts: 0,
  },
];

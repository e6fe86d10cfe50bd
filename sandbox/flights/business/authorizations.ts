import dayjs from 'dayjs';
import type { Member } from '../../account/member.ts';
import type { Members } from '../../account/members.ts';
import { day } from '../../core/days.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Reason } from '../form-settings.ts';
import { passengerOf, type Passenger } from '../passengers.ts';

export interface Trip {
  departureDate: string;
  departureAirportCode: string;
  arrivalAirportCode: string;
}

/** Flights for which the company pays. */
export interface Authorization {
  /** Opens the search for them. */
  ssoKey: string;
  employee: Member;
  /** Who has created it, and may book for the employee. */
  administrator?: Member;
  passengers: Passenger[];
  reason: Reason;
  /** The code of an airline. */
  carrier: string;
  nonStop: boolean;
  tripType: 'OW' | 'RT' | 'MC';
  trips: Trip[];
}

/** So many days before and after the day of a trip one may search. */
export const leeway = { backward: 1, forward: 2 };
/** So far the results go from there, to either side. */
export const DAYS_AROUND = 3;

const trip = (inDays: number, departureAirportCode: string, arrivalAirportCode: string): Trip => ({
  departureDate: day(inDays),
  departureAirportCode,
  arrivalAirportCode,
});

const sampleAuthorizations = ({ onBusiness: employee, notEnrolled }: Members['sample']): Authorization[] => [
  {
    ssoKey: 'bos-lis-7c1e',
    employee,
    passengers: [passengerOf(employee)],
    reason: 'PSCB',
    carrier: 'nv',
    nonStop: true,
    tripType: 'OW',
    trips: [trip(9, 'BOS', 'LIS')],
  },
  {
    ssoKey: 'lis-jfk-a94d',
    employee,
    passengers: [passengerOf(employee)],
    reason: 'PSCB',
    carrier: 'nv',
    nonStop: false,
    tripType: 'RT',
    trips: [trip(16, 'LIS', 'JFK'), trip(20, 'JFK', 'LIS')],
  },
  {
    ssoKey: 'bos-lhr-cdg-03bf',
    employee,
    passengers: [passengerOf(employee), passengerOf(notEnrolled)],
    reason: 'PSCB',
    carrier: 'sy',
    nonStop: false,
    tripType: 'MC',
    trips: [trip(30, 'BOS', 'LHR'), trip(33, 'LHR', 'CDG'), trip(37, 'CDG', 'BOS')],
  },
];

/** Those that wait until somebody books under them. */
export class Authorizations {
  all: readonly Authorization[];
  /** Why the employee travels whom an administrator has named last. */
  readonly reasons = new Map<Member, Reason>();
  private readonly opened = new Map<Member, Authorization>();
  private lastNumber = 0;

  constructor(sample: Members['sample']) {
    this.all = sampleAuthorizations(sample);
  }

  add(created: Omit<Authorization, 'ssoKey'>): Authorization {
    const authorization = { ...created, ssoKey: `created-${++this.lastNumber}` };
    this.all = [...this.all, authorization];
    const { record } = created.employee;
    record.tools = [...new Set([...record.tools, 'cobus'])];
    return authorization;
  }

  remove(removed: Authorization): void {
    this.all = this.all.filter((authorization) => authorization !== removed);
  }

  of(member: Member): Authorization[] {
    return this.all.filter(({ employee }) => employee === member);
  }

  /** Several can be for the same trip: the one that was opened last counts. */
  find(member: Member, isMeant: (authorization: Authorization) => boolean): Authorization | undefined {
    const meant = this.all.filter(
      (authorization) =>
        [authorization.employee, authorization.administrator].includes(member) && isMeant(authorization),
    );
    return meant.find((authorization) => authorization === this.opened.get(member)) ?? meant[0];
  }

  /** For the search that follows. */
  open(member: Member, isMeant: (authorization: Authorization) => boolean): Authorization {
    const authorization = this.find(member, isMeant);
    if (!authorization) throw new Refusal({ error: 'You have no such authorization.' }, 404);
    this.opened.set(member, authorization);
    return authorization;
  }
}

/** "BOS - LHR - CDG - BOS" */
export const routeOf = ({ trips }: Authorization) =>
  [trips[0]?.departureAirportCode, ...trips.map(({ arrivalAirportCode }) => arrivalAirportCode)].join(' - ');

/** The days on which the first flight may leave. */
export function bookableDays({ trips }: Authorization) {
  const first = dayjs(trips[0]?.departureDate);
  return {
    bookFrom: first.subtract(leeway.backward, 'day').format('YYYY-MM-DD'),
    bookUntil: first.add(leeway.forward, 'day').format('YYYY-MM-DD'),
  };
}

/** Goes with the address of the search for an authorization. */
export const openedBy = ({ ssoKey, employee: { record } }: Authorization) => ({
  toolKey: 'cobus',
  employeeNumber: record.account.employeeNumber,
  employeeAirline: record.account.airlineCode,
  authorization: ssoKey,
});

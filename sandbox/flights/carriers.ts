import type { Member } from '../account/member.ts';
import type { Airline, Airlines } from '../core/airlines.ts';
import type { Reason } from './form-settings.ts';

/** The airlines that take staff along, also that of others. */
export const carriers = ['nv', 'tl', 'mr', 'sy', 'ha', 'dl', 'ua', 'ok', 'f9', 'nk', 'ar', 'bw'];

/** Fares of these airlines come from a reservation system, where no others can be mixed in. */
const pricingInCrs: Record<string, string[]> = { UA: ['UA'], TL: ['DL', 'UA'] };

/** It depends on the airline of the employee. */
export const pricingInCrsFor = (employeeAirline: string) => pricingInCrs[employeeAirline] ?? [];

/** On whose flights the staff of others may be listed. */
const contractsByReason: Record<Reason, string[]> = {
  SAFAM: ['bw', 'ha', 'nv', 'tl'],
  SAFAA: ['ha', 'nv'],
  PICMM: ['bw', 'f9', 'mr', 'nv', 'tl', 'ua'],
  FACMM: ['bw', 'nv', 'sy', 'tl'],
  DISP: [],
  PSET: ['f9', 'ha', 'nv', 'ua'],
  PSCB: ['dl', 'nv'],
  MOVE: ['nv', 'ok'],
};

/** On whose flights a member may be listed: those of the own airline, and of some others. */
export function contracts({ record: { account } }: Member, reason: Reason): string[] {
  const codes = contractsByReason[reason];
  return codes.length ? [...new Set([account.airlineCode.toLowerCase(), ...codes])] : [];
}

/** As the search forms list airlines. */
export const listed = (airlines: Airlines, codes: readonly string[]) =>
  codes
    .map((code) => airlines.find(code) as Airline)
    .map(({ code, name }) => ({ airlineCode: code.toUpperCase(), airlineName: name }))
    .sort((one, other) => one.airlineName.localeCompare(other.airlineName));

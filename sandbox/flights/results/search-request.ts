/*
 * Turns the body of a search form into Wishes, or throws a Refusal that says why not. wishesOf is
 * the way in: it hands a check of loads to loadsToCheck, whose form is smaller, and reads the full
 * form for the other tools. It then finds whose benefits count, builds the wishes that the tools
 * share, and lets each tool settle passengers, program or authorization. Nothing is stored here;
 * the caller begins the search with the result.
 */
import type { Member } from '../../account/member.ts';
import { airportWith, type Airport } from '../../core/airports.ts';
import { day, daysBetween } from '../../core/days.ts';
import {
  boolean,
  date,
  fields,
  filled,
  id,
  listOf,
  matching,
  oneOf,
  optional,
  record,
  text,
} from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import type { World } from '../../world.ts';
import { DAYS_AROUND, type Authorization } from '../business/authorizations.ts';
import { contracts } from '../carriers.ts';
import type { Reason } from '../form-settings.ts';
import {
  eligiblePassenger,
  flyingAmong,
  otherPassenger,
  passengerOf,
  type Passenger,
} from '../passengers.ts';
import { partyOf } from '../travelers.ts';
import { ALL_DAY, type SearchTool, type Segment, type Wishes } from './flight-search.ts';

/**
 * The forms are checked with this before airportWith is called again, which is why segmentOf and
 * loadsToCheck may cast its result to Airport.
 */
export const airportCode = (value: unknown): value is string => filled(value) && !!airportWith(value);

/** A list of codes. Whoever has not chosen sends an empty text, an administrator of company business a single code. */
const airlineCodes = (value: unknown): value is string | string[] => text(value) || listOf(filled)(value);
/**
 * An empty text gives an empty list, which means all airlines; 'nv' gives ['NV'].
 */
const codesOf = (airlines: string | string[]) =>
  [airlines].flat().flatMap((code) => (code ? [code.toUpperCase()] : []));

/** Of "01:15". */
const minutesIn = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

/** "05:00" of "0500", "00:00" of "0". */
const clock = (digits: string) => digits.padStart(4, '0').replace(/^../, '$&:');

/**
 * It only makes the error. Callers throw it themselves, so that the compiler sees where the flow
 * ends.
 */
const refuse = (error: string) => new Refusal({ error });

function segmentOf(leg: Record<string, unknown>): Segment {
  const { departure_location, arrival_location, departure_date, booking_window } = fields(leg, {
    departure_location: airportCode,
    departure_location_name: text,
    arrival_location: airportCode,
    arrival_location_name: text,
    departure_date: date,
    booking_window: matching(/^\d{1,4}\|\d{4}$/),
  });
  // "500|1159" becomes "05:00" and "11:59". Both need the leading zero, because offersOf compares
  // times as text.
  const [start, end] = booking_window.split('|');
  return {
    from: airportWith(departure_location) as Airport,
    to: airportWith(arrival_location) as Airport,
    day: departure_date,
    window: [clock(start), clock(end)],
  };
}

/**
 * Days are compared as text, which works since the year comes first. Each may equal the one before
 * it but not precede it, and the first is held against yesterday. The list is returned unchanged,
 * so that callers can wrap it.
 */
function inOrder(segments: Segment[]): Segment[] {
  // Somewhere yesterday is not over.
  if (segments.some((segment, index) => segment.day < (segments[index - 1]?.day ?? day(-1)))) {
    throw refuse('These days are over, or not in their order.');
  }
  // This compares the objects, so it relies on airportWith giving the same one for the same code.
  if (segments.some(({ from, to }) => from === to)) throw refuse('This flight ends where it begins.');
  return segments;
}

/** Nobody else flies on the benefits of an employee, but for buddies and companions. */
function passengersAmong(allowed: readonly Passenger[], ids: readonly string[]): Passenger[] {
  // Passengers keep the order of the ids, and one id that is not allowed refuses the whole search.
  return ids.map((id) => {
    const passenger = allowed.find((passenger) => passenger.id === id);
    if (!passenger) throw refuse('One of these passengers can’t fly with you.');
    return passenger;
  });
}

/** Whoever lists may stay behind, and may be called by another name than in the profile. */
const listingEmployee = (member: Member, given: Record<string, unknown>): Passenger => {
  const { firstName, lastName, traveling } = fields(given, {
    firstName: optional(text),
    lastName: optional(text),
    traveling: optional(boolean),
  });
  const known = passengerOf(member);
  // An empty name falls back to the one in the profile. Only an explicit false keeps the employee
  // on the ground; a missing `traveling` counts as flying.
  return {
    ...known,
    firstName: firstName || known.firstName,
    lastName: lastName || known.lastName,
    isFlying: traveling !== false,
  };
};

/** The authorization names the trip, the search doesn't name the authorization. */
function authorizationOf({ flights }: World, member: Member, segments: readonly Segment[]): Authorization {
  // The trip must have as many ways as the search, with the same airports in the same order. Days
  // may differ by up to DAYS_AROUND in either direction, as in FlightSearch.leeway.
  const isMeant = ({ trips }: Authorization) =>
    trips.length === segments.length &&
    trips.every(({ departureAirportCode, arrivalAirportCode, departureDate }, index) => {
      const { from, to, day } = segments[index];
      const isNear = Math.abs(daysBetween(departureDate, day)) <= DAYS_AROUND;
      return from.code === departureAirportCode && to.code === arrivalAirportCode && isNear;
    });
  const authorization = flights.authorizations.find(member, isMeant);
  if (!authorization) throw refuse('Your company has not authorized this trip.');
  return authorization;
}

/** Whoever checks loads does it for one airline, and for nobody in particular. */
function loadsToCheck(body: unknown, member: Member): Wishes {
  const { transporting_airline, ...leg } = fields(body, {
    departure_location: airportCode,
    arrival_location: airportCode,
    departure_date: date,
    transporting_airline: filled,
  });
  const [from, to] = [leg.departure_location, leg.arrival_location].map(
    (code) => airportWith(code) as Airport,
  );
  // The list of passengers stays empty, so this result must not go through traveling(), which
  // would refuse it.
  return {
    member,
    employee: member,
    tool: 'check_loads',
    nonStop: true,
    segments: inOrder([{ from, to, day: leg.departure_date, window: ALL_DAY }]),
    airlines: codesOf(transporting_airline),
    passengers: [],
  };
}

function traveling(wishes: Wishes): Wishes {
  // An employee who lists others but stays behind is in the list without counting here.
  if (!flyingAmong(wishes.passengers).length) throw refuse('Nobody travels.');
  return wishes;
}

/** What a member searches for, as far as it is allowed. */
export function wishesOf(body: unknown, tool: SearchTool, member: Member, world: World): Wishes {
  // This has to come before the full form is read, since a check of loads sends other fields.
  if (tool === 'check_loads') return loadsToCheck(body, member);
  const form = fields(body, {
    type_of_trip: oneOf('OW', 'RT', 'MC'),
    transporting_airline: airlineCodes,
    special_passengers: listOf(record),
    reason_for_travel: text,
    passengers: listOf(record),
    only_online_flights: text,
    minimum_connection_time: matching(/^(\d\d:\d\d)?$/),
    legs: listOf(record),
    is_confirmed_discount: boolean,
    // An empty text means that no program was chosen.
    allotment_program: (value): value is string | number => value === '' || id(value),
    only_nonstop_flights: oneOf('1', '0'),
    invited_traveler_id: optional(id),
  });
  // These are upper limits: a round trip with a single leg passes, one with three is refused.
  if (!form.legs.length || form.legs.length > { OW: 1, RT: 2, MC: 6 }[form.type_of_trip]) {
    throw refuse('This trip has no flights, or too many.');
  }

  const { employee, travelers } = partyOf(world, member, form.invited_traveler_id?.toString());
  const benefits = world.flights.benefits.of(employee);
  // The ids are read for every tool, so a listing must send them too, though only the other two
  // look passengers up by them.
  const ids = form.passengers.map((passenger) => String(fields(passenger, { passengerId: id }).passengerId));
  const others = form.special_passengers.map((passenger) => otherPassenger(passenger, benefits));

  // `passengers` is provisional: each case below replaces it. A connection of "01:15" becomes 75
  // minutes, and an empty one stays undefined.
  const wishes: Wishes = {
    member,
    employee,
    tool,
    segments: inOrder(form.legs.map(segmentOf)),
    airlines: codesOf(form.transporting_airline),
    connection: form.minimum_connection_time ? minutesIn(form.minimum_connection_time) : undefined,
    nonStop: form.only_nonstop_flights === '1',
    passengers: others,
  };
  switch (tool) {
    case 'ticketing': {
      const allowed = [passengerOf(employee), ...travelers.map(eligiblePassenger)];
      // Both ids are compared as text because the form may send a number. If none matches, the
      // search goes on without a program.
      const program = benefits.programs.find(({ id }) => String(id) === String(form.allotment_program));
      return traveling({ ...wishes, program, passengers: [...passengersAmong(allowed, ids), ...others] });
    }
    case 'listing': {
      // The codes are put in capitals because codesOf has done the same to the wishes.
      const allowed = contracts(employee, form.reason_for_travel as Reason).map((code) => code.toUpperCase());
      if (wishes.airlines.some((code) => !allowed.includes(code))) {
        throw refuse('You can’t be listed on this airline.');
      }
      // Each entry in `passengers` describes the employee here, not somebody to be looked up;
      // companions come from `others`.
      const employees = form.passengers.map((given) => listingEmployee(employee, given));
      return traveling({ ...wishes, passengers: [...employees, ...others] });
    }
    case 'cobus': {
      // The authorization overrules the form: it names the employee, and only its passengers may
      // fly, so `others` is left out.
      const authorization = authorizationOf(world, member, wishes.segments);
      const passengers = passengersAmong(authorization.passengers, ids);
      return traveling({ ...wishes, employee: authorization.employee, authorization, passengers });
    }
  }
}

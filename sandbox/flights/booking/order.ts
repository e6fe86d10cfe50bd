import { day } from '../../core/days.ts';
import {
  date,
  email,
  fields,
  filled,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  record,
  text,
} from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import type { Cabin } from '../aircraft.ts';
import type { Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import type { Passenger } from '../passengers.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { tellingOf } from '../telling.ts';
import { insist } from './refuse.ts';

/** What somebody books, once it has been checked. */
export interface Order {
  /** With what was entered of them. */
  passengers: Passenger[];
  /** Where the confirmation goes. */
  email: string;
  /** Empty without a copy. */
  copyTo: string;
  /** Calling code and number. */
  phone: readonly [string, string];
  /** Of which flights the member wants to hear. */
  watched: { flight: Flight; cabin: Cabin }[];
  payment?: Payment;
}

export interface Payment {
  currency: string;
  /** With the insurance. */
  cents: number;
  /** In words for people. */
  means: string;
  insurance?: { cents: number; insured: Passenger[]; from: string; to: string };
}

const form = {
  confirmation_email: text,
  copy_confirmation_email: optional(nullable(text)),
  tac: oneOf(true),
  add_flight_to_watchlist_checkbox: optional(oneOf('on')),
  watchlist: optional(record),
};

const watching = {
  email: text,
  phone_country_code: text,
  phone: text,
  watchlist_notification_type_ids: listOf(number),
  flights: listOf(filled),
};

/** What all tools ask for. */
export function commonOrder(body: unknown, search: FlightSearch): Omit<Order, 'passengers' | 'phone'> {
  const given = fields(body, form);
  const [mailTo, copyTo] = [given.confirmation_email, given.copy_confirmation_email ?? ''];
  insist(email(mailTo) && (email(copyTo) || !copyTo), 'MissingInformationError');
  const watched = given.add_flight_to_watchlist_checkbox ? fields(given.watchlist, watching).flights : [];
  return { email: mailTo, copyTo, watched: watched.map((json) => watchedFlight(json, search)) };
}

/** They come as the booking page has told them. */
function watchedFlight(json: string, { choices }: FlightSearch) {
  const { flightLoadKeyEconomy } = fields(JSON.parse(json), { flightLoadKeyEconomy: filled });
  const found = choices
    .flatMap(({ journey, cabin }) => journey.map((flight) => ({ flight, cabin })))
    .find(({ flight }) => loadKeyOf(flight, 'Y') === flightLoadKeyEconomy);
  if (!found || tellingOf(found.flight.airline) === 'never') {
    throw new Refusal({ error: 'This flight cannot be watched.' }, 400);
  }
  return found;
}

/** What was told of somebody, checked as far as all tools ask for it. */
export function checkedPassenger(
  passenger: Passenger,
  { firstName, lastName, gender }: Pick<Passenger, 'firstName' | 'lastName' | 'gender'>,
  birthDate: string,
): Passenger {
  // Whoever has just registered has none yet.
  insist(firstName && lastName, 'NameMismatch');
  insist(firstName === passenger.firstName && lastName === passenger.lastName, 'NameMismatch');
  insist(['F', 'M', 'U', 'X'].includes(gender), 'MissingInformationError');
  insist(birthDate === '' || (date(birthDate) && birthDate <= day(0)), 'DateOfBirthRequired');
  return { ...passenger, gender, birthDate };
}

export function checkedPhone(callingCode: string, number: string): Order['phone'] {
  insist(/^\d+$/.test(callingCode) && /^\d{4,15}$/.test(number), 'IncorrectLengthPhoneNumber');
  return [callingCode, number];
}

/** Reservation systems know people by their names alone. */
export function checkNames(passengers: readonly Passenger[]): void {
  const names = passengers.map(({ firstName, lastName }) => `${firstName} ${lastName}`.toUpperCase());
  insist(new Set(names).size === names.length, 'DuplicatedNames');
}

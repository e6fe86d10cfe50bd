/*
 * Turns the body of a listing request into an Order, or throws a refusal that carries a code. The
 * search says who may be listed and listingPage which rules apply; the body has to agree with
 * both. Each person in the body is paired with a passenger of the search, then ticket, contact,
 * passport and birth date are checked as far as the rules ask. The returned passengers come from
 * the search, with gender and birth date filled in for those who fly.
 */
import {
  boolean,
  fields,
  id,
  listOf,
  oneOf,
  optional,
  record,
  text,
  type Fields,
} from '../../server/fields.ts';
import type { World } from '../../world.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { listingPage } from './booking-page.ts';
import { checkNames, checkedPassenger, checkedPhone, commonOrder, type Order } from './order.ts';
import { checkPassport } from './passport.ts';
import { insist, insistOnAll } from './refuse.ts';

type Page = ReturnType<typeof listingPage>;

const form = {
  passengersListing: listOf(record),
  allotmentSelected: oneOf(''),
  isShellTool: oneOf('false'),
  listingPhoneAccessCode: text,
  listingPhoneNumber: text,
  bookedBy: text,
};

const traveler = {
  firstName: text,
  lastName: text,
  birthDate: record,
  gender: text,
  ticketType: optional(text),
  eTicketNumber: optional(text),
  relationshipId: text,
  passengerType: oneOf('EM', 'EL'),
  isEmployeeFlying: optional(boolean),
  idListingTraveler: id,
};

/** Not every country has states. */
const listingRequest = [
  'birthPlace',
  'birthCity',
  'citizenship',
  'residenceCountry',
  'address',
  'city',
  'zip',
  'contactCountry',
  'emergencyContactFname',
];

/** "YYYY-MM-DD", or nothing. */
function dateOf(parts: unknown): string {
  // Empty parts are dropped before joining, so three empty ones give "" instead of "--". Callers
  // rely on that to recognize a missing date.
  const given = fields(parts, { '(1i)': text, '(2i)': text, '(3i)': text });
  return [given['(1i)'], given['(2i)'], given['(3i)']].filter(Boolean).join('-');
}

/** Whom a body wants to list, if the airline takes it. */
export function listingOrder(body: unknown, search: FlightSearch, world: World): Order {
  const { config } = listingPage(search);
  const given = fields(body, form);
  const common = commonOrder(body, search);
  insist(given.bookedBy === search.wishes.employee.record.account.employeeNumber, 'UserNotFound');
  const phone = checkedPhone(given.listingPhoneAccessCode, given.listingPhoneNumber);

  // The count is compared first. Looking people up by id alone would not notice somebody extra in
  // the body.
  const people = given.passengersListing.map((person) => fields(person, traveler));
  insist(people.length === search.wishes.passengers.length, 'NumberInParty');
  const passengers = search.wishes.passengers.map((passenger) => {
    const person = people.find(({ idListingTraveler }) => String(idListingTraveler) === passenger.id);
    insist(person, 'noPassengersFound');
    // The body may leave this out, but it cannot contradict the search about who flies.
    fields(person, { isEmployeeFlying: oneOf(passenger.isFlying, undefined) });
    // Who stays at home needs no ticket or birth date, but still counts for the party size and for
    // checkNames below.
    if (!passenger.isFlying) return passenger;
    if (!search.wishes.change) checkTicket(person, config);
    if (config.listingRequest && passenger.relationshipId === 1) readListingRequest(person, search, world);
    const birthDate = dateOf(person.birthDate);
    // Without the restriction an empty date passes here, and checkedPassenger accepts it too.
    insist(birthDate || !config.listingDoBRestricted, 'DateOfBirthRequired');
    return checkedPassenger(passenger, person, birthDate);
  });
  checkNames(passengers);
  return { ...common, phone, passengers };
}

/** A change keeps the tickets. */
function checkTicket({ ticketType, eTicketNumber }: Fields<typeof traveler>, config: Page['config']): void {
  // With the selector disabled only the configured type passes, otherwise paper or electronic. A
  // missing type matches neither.
  const types = config.ticketTypeSelectorDisabled ? [config.ticketType] : ['P', 'E'];
  insist(
    types.some((type) => type === ticketType),
    'NotEligibleForEticket',
  );
  // A missing number is tested as "", which fails unless ticket numbers are disabled.
  insist(config.ticketDisabled || /^\d{13,14}$/.test(eTicketNumber ?? ''), 'ListingToolInvalidTicketNumber');
}

/** Cargo airlines want to know whom to call, and nothing else. */
function readListingRequest(person: Record<string, unknown>, search: FlightSearch, { core }: World): void {
  const [{ airline }] = search.choices[0].journey;
  // The "|" belongs to the comparison: without it "NV" would also match a label that starts with
  // "NVX|".
  const isCargo = core.configuration.app.cargo_labels_airlines
    .split(' ')
    .some((label) => label.startsWith(`${airline}|`));
  if (isCargo) {
    const contact = ['emergencyContactFname', 'emergencyContactLname', 'emergencyContactPhone'];
    return insistOnAll(person, contact, 'MissingInformationError');
  }
  insistOnAll(person, listingRequest, 'MissingInformationError');
  insistOnAll(person, ['passportNumber', 'passportIssuanceCountry'], 'PassportError');
  checkPassport(dateOf(person['passportIssuanceDate']), dateOf(person['passportExpirationDate']), search);
}

/*
 * Turns the body of a ticket purchase into an Order with its payment, or throws a refusal. The
 * page is built again from the search, and passengers, fares and payment rules are taken from it,
 * so the body can only confirm them. Travelers are checked first, because the insurance depends on
 * who of them is insured, and the payment depends on the cost of the insurance. Amounts are added
 * up in whole cents.
 */
import dayjs from 'dayjs';
import { day } from '../../core/days.ts';
import {
  boolean,
  date,
  digits,
  email,
  fields,
  filled,
  id,
  nullable,
  oneOf,
  optional,
  record,
  text,
  type Fields,
} from '../../server/fields.ts';
import type { World } from '../../world.ts';
import type { Passenger } from '../passengers.ts';
import type { FlightSearch } from '../results/flight-search.ts';
import { ticketPage } from './booking-page.ts';
import { checkedCard } from './card.ts';
import {
  checkNames,
  checkedPassenger,
  checkedPhone,
  commonOrder,
  type Order,
  type Payment,
} from './order.ts';
import { checkPassport } from './passport.ts';
import { currencyOf } from './price.ts';
import { insist, insistOnAll } from './refuse.ts';

type Page = ReturnType<typeof ticketPage>;

/**
 * Only the outer shape is checked here. The nested records are read later, by the function that
 * needs them, because whether they are required depends on the page.
 */
const form = {
  passengers: record,
  insurance_included: optional(boolean),
  insurance: optional(record),
  pay: optional(record),
  billingInfo: optional(record),
  phone: optional(nullable(digits)),
  allotmentSelected: text,
  isShellTool: oneOf('true', 'false'),
  airlineCode: text,
  confirmationPhone: record,
};

const traveler = {
  firstName: text,
  lastName: text,
  middleName: optional(text),
  insuranced: oneOf('1', '0'),
  birthDate: record,
  email: text,
  gender: text,
  passengerHash: filled,
  passengerId: id,
  passengerType: text,
  nationality: optional(text),
};

const passport = [
  'passportFirstName',
  'passportLastName',
  'passportBirthCountryCode',
  'passportIssuanceDate',
  'internationalPassportNumber',
  'passportExpiryDate',
  'passportCountryCode',
  'passportIssuanceCountryCode',
];

/** Who are no family. */
const strangers = ['BU', 'BP', 'CO', 'FT'];

/**
 * Rounding is needed because 100 * 19.99 is slightly less than 1999 in floating point. An empty
 * string counts as 0.
 */
const centsOf = (amount: string | number | undefined) => Math.round(100 * Number(amount));

/** What a body wants to book, if the airline takes it. */
export function ticketOrder(body: unknown, search: FlightSearch, world: World): Order {
  const page = ticketPage(search, world);
  const given = fields(body, form);
  const common = commonOrder(body, search);
  // When no allotment is applied, the body has to send an empty string.
  insist(given.allotmentSelected === (page.allotmentsApplied?.allotmentSelected ?? ''), 'AllotmentsError');
  const { country, area, number } = fields(given.confirmationPhone, {
    country: text,
    area: text,
    number: text,
  });
  // Area and number are measured together: "212" and "5550100" make ten digits, within the 4 to 15
  // that checkedPhone allows.
  const phone = checkedPhone(country, area + number);

  // The keys of the record do not matter, since people are found by their hash.
  const people = Object.values(given.passengers).map((person) => fields(person, traveler));
  insist(people.length === page.passengers.length, 'NumberInParty');
  const passengers = search.wishes.passengers.map((passenger, index) => {
    // Pairs by position, so the page has to list its passengers in the order of the search.
    const { passengerHash } = page.passengers[index];
    const person = people.find((person) => person.passengerHash === passengerHash);
    insist(person, 'noPassengersFound');
    const known = travelerOf(passenger, person);
    const asksNationality =
      search.wishes.member.featureNames.includes('checkout_buddy_pass_nationality') &&
      ['BU', 'CO'].includes(passenger.type);
    insist(known.nationality || !asksNationality, 'MissingInformationError');
    if (page.config.requirePassport && strangers.includes(passenger.type)) readPassport(person, search);
    return { ...known, isInsured: person.insuranced === '1' };
  });
  checkNames(passengers);
  // One traveler of two or older is enough. An empty party would be refused here as well, since
  // "every" holds for an empty list.
  insist(!passengers.every(isInfant), 'InfantTravelingAlone');

  const insurance = insuranceOf(
    given,
    page,
    passengers.filter(({ isInsured }) => isInsured),
  );
  return {
    ...common,
    phone,
    passengers,
    payment: paymentOf(given, page, insurance, currencyOf(search.wishes.employee, world.core.airlines)),
  };
}

function travelerOf(passenger: Passenger, person: Fields<typeof traveler>): Passenger {
  const { middleName = '', email, nationality = '' } = person;
  const { year, month, day } = fields(person.birthDate, { year: text, month: text, day: text });
  // Three empty parts would join to "--", which is not the empty date that checkedPassenger lets
  // through, so the year is asked for first.
  insist(year, 'DateOfBirthRequired');
  const known = checkedPassenger(passenger, person, [year, month, day].join('-'));
  return { ...known, middleName, email, nationality };
}

/**
 * Counts whole years up to today, not up to the flight: the day before the second birthday gives
 * 1, the birthday itself gives 2.
 */
const isInfant = ({ birthDate }: Passenger) => dayjs().diff(birthDate, 'year') < 2;

function readPassport(person: Record<string, unknown>, search: FlightSearch): void {
  insistOnAll(person, passport, 'PassportError');
  checkPassport(String(person['passportIssuanceDate']), String(person['passportExpiryDate']), search);
}

type Form = Fields<typeof form>;

/** Nobody is insured by chance: the dates and the travelers have to come together. */
function insuranceOf({ insurance_included, insurance, pay }: Form, { config }: Page, insured: Passenger[]) {
  // The comparison with 0 binds tighter than "===", so this reads: the flag is set exactly when
  // somebody is insured.
  insist(!!insurance_included === insured.length > 0, 'InsuranceError');
  if (!insurance_included) return undefined;
  insist(config.insurance.enabled && !pay?.['cash'], 'InsuranceError');
  const { date_from: from, date_to: to } = fields(insurance, { date_from: text, date_to: text });
  // Dates written as YYYY-MM-DD sort as text. Insurance may start today and may end on the day it
  // starts.
  insist(date(from) && date(to) && from >= day(0) && from <= to, 'InsuranceError');
  insist(
    insured.every((passenger) => email(passenger.email)),
    'InsuranceError',
  );
  // The fare is for one traveler: two insured at "12.50" cost 2 * 1250 = 2500 cents.
  return { cents: insured.length * centsOf(config.insurance.insuranceFare), insured, from, to };
}

function paymentOf(
  given: Form,
  { config, fares }: Page,
  insurance: Payment['insurance'],
  currency: string,
): Payment {
  // Each amount is rounded before it is added, so fractions of a cent cannot pile up.
  const fare = Object.values(fares).reduce<number>((sum, amount) => sum + centsOf(amount), 0);
  const cents = fare + (insurance?.cents ?? 0);
  const bill = { currency, cents, insurance };
  // When there is nothing to collect, the body must not carry payment details either. The bill
  // still holds the sum, even if the company pays it.
  if (!config.showPaymentInfo || !cents) {
    fields(given, { pay: oneOf(undefined) });
    return { ...bill, means: config.showPaymentInfo ? 'nothing to pay' : 'paid by the company' };
  }
  if (given.pay?.['cash']) {
    insist(
      config.otherPaymentMethods?.some(({ code }) => code === 'CA'),
      'MissingInformationError',
    );
    return { ...bill, means: 'cash' };
  }
  insist(given.pay, 'MissingInformationError');
  // Of the card, only what checkedCard returns goes on into the order.
  const lastDigits = checkedCard(given.pay, config.possiblePaymentMethods);
  if (config.requireBillingAddress) checkAddress(given, config);
  return { ...bill, means: `the card that ends in ${lastDigits}` };
}

function checkAddress(
  { pay, billingInfo }: Form,
  { paymentAddressMaxLength, paymentCityMaxLength }: Page['config'],
) {
  const { address, city, zip, state, country } = fields(pay, {
    address: record,
    city: text,
    zip: text,
    state: text,
    country: text,
  });
  // The state is sent twice, and both have to agree.
  fields(billingInfo, { state: oneOf(state) });
  const { 1: street } = fields(address, { 1: text });
  insist(street.trim() && city.trim() && country, 'InvalidBillingAddress');
  insist(state || !['US', 'CA'].includes(country), 'InvalidBillingAddress');
  insist(street.length <= paymentAddressMaxLength && city.length <= paymentCityMaxLength, 'AddressTooLong');
  // In the US "10001" and "10001-1234" pass; elsewhere any zip that is not empty does.
  insist(country === 'US' ? /^\d{5}(-\d{4})?$/.test(zip) : zip, 'ZipCodeWrong');
}

/*
 * Builds the answer for the booking page from a search whose flights are chosen. `bookingPage`
 * makes the frame with contact data and dates, then fills it from `listingPage` for the listing
 * tool or `ticketPage` for any other. Both lay the terms of the chosen flights over their defaults
 * and share the same forms of legs and passengers. Nothing here changes the search, so the page
 * can be asked for again. It needs at least one choice with a flight, since first elements are
 * read without a check.
 */
import type { Member } from '../../account/member.ts';
import { dayAfter } from '../../core/local-time.ts';
import type { World } from '../../world.ts';
import { lastOf } from '../connections.ts';
import { twelveHours, type Flight } from '../flight.ts';
import { loadKeyOf } from '../load-key.ts';
import type { Passenger } from '../passengers.ts';
import { tellingOf } from '../telling.ts';
import type { Choice, FlightSearch } from '../results/flight-search.ts';
import { allotmentsOf } from './allotments.ts';
import { currencyOf, priceOf } from './price.ts';
import { listingTerms, ticketTerms, type Terms } from './terms.ts';

/** Their staff read conditions of their own. */
const withConditions = ['TL', 'MR'];

/** A flight as the checkout shows it. It goes into the watchlist as it is. */
function flightAnswer(flight: Flight, { cabin, entitlement }: Choice) {
  // `twelveHours` gives the time and its half of the day in one text with a space between, while
  // the checkout wants them apart.
  const { airline, number, departure, arrival, aircraft } = flight;
  const [departureTime, departureMeridian] = twelveHours(departure.time).split(' ');
  const [arrivalTime, arrivalMeridian] = twelveHours(arrival.time).split(' ');
  return {
    departureDate: departure.day,
    arrivalDate: arrival.day,
    bookingClassCode: cabin,
    entitlement: entitlement.toLowerCase(),
    transportingCarrier: airline,
    flightNumber: number,
    departureAirportName: departure.airport.city,
    departureAirportCode: departure.airport.code,
    departureTime,
    departureMeridian,
    arrivalAirportName: arrival.airport.city,
    arrivalAirportCode: arrival.airport.code,
    arrivalTime,
    arrivalMeridian,
    flightLoadKeyEconomy: loadKeyOf(flight, 'Y'),
    flightLoadKeyFirst: aircraft.seats.F ? loadKeyOf(flight, 'F') : '',
    showFlightLoad: tellingOf(airline) !== 'never',
  };
}

/**
 * Of three passengers the first gets “3” and the last “1”. The passenger has to be the very object
 * from the list: `indexOf` doesn't find a copy, and the id would become one more than the length.
 */
const passengerAnswer = (passenger: Passenger, all: readonly Passenger[]) => ({
  // Whoever was named last has the lowest one.
  passengerId: String(all.length - all.indexOf(passenger)),
  firstName: passenger.firstName,
  middleName: passenger.middleName,
  lastName: passenger.lastName,
  gender: passenger.gender,
  email: passenger.email,
});

/** Without a date, nothing. */
function datePartsOf(date: string) {
  // The parts stay texts, so a month keeps its leading zero: “2031-04-09” gives “2031”, “04” and
  // “09”. For an empty date the undefined result drops out of the JSON, unless the caller turns it
  // into null as `listingPage` does for a birth date.
  const [year, month, day] = date.split('-');
  return date ? { year, month, day } : undefined;
}

/**
 * Makes one leg for each way. All flights of a journey get the cabin and entitlement of their
 * choice, as these are chosen for the way and not for each flight.
 */
const legsOf = ({ choices }: FlightSearch) =>
  choices.map((choice) => ({ flights: choice.journey.map((flight) => flightAnswer(flight, choice)) }));

/** In what the flights of a trip differ from others. */
const ownTerms = (choices: readonly Choice[]): Terms =>
  Object.assign({}, ...choices.flatMap(({ journey }) => journey.map(({ odd }) => odd?.terms)));

/** What the profile of an employee knows of what a listing request asks. */
const listingRequestOf = ({ record: { account } }: Member) => ({
  countryCode: account.passportCountryBirth,
  citizenshipCode: account.passportNationality,
  residenceCountryCode: account.countryOfResidence,
  passportNumber: account.passportNumber,
  passportIssuanceDate: datePartsOf(account.passportIssuanceDate),
  passportExpirationDate: datePartsOf(account.passportExpirationDate),
  passportCountryCode: account.passportIssuanceCountry,
  contactAddress: account.address,
  contactCity: account.city,
  contactZipCode: account.zip,
  contactCountryCode: account.country,
  contactState: account.state,
});

/** Of whoever is to be listed. */
export function listingPage(search: FlightSearch) {
  const { employee, passengers, change } = search.wishes;
  // Of the employee, not of the passenger: everyone on the listing gets the same employee number,
  // hire date and status.
  const { account } = employee.record;
  const legs = legsOf(search);
  // The terms of the flights come last to win over the defaults: for NV 964, `ticketType` becomes
  // “none”. If several flights set the same term, the last flight decides. The passengers below
  // depend on the result, because a listing request adds profile data to the one with relationship
  // 1.
  const config = { displayWatchList: true, ...listingTerms, ...ownTerms(search.choices) };
  return {
    legs,
    itinerary: [{ flights: [{ airlineCode: legs[0].flights[0].transportingCarrier }] }],
    config,
    passengers: passengers.map((passenger) => ({
      ...passengerAnswer(passenger, passengers),
      birthDate: datePartsOf(passenger.birthDate) ?? null,
      relationshipId: String(passenger.relationshipId),
      relationshipDescription: passenger.relationship,
      employeeNumber: account.employeeNumber,
      employeeDateOfHire: account.hireDate,
      employeeStatus: account.employmentType,
      flying: passenger.isFlying,
      idListingTraveler: passenger.id,
      ...(change && { phoneA: change.phone[0], phoneB: change.phone[1] }),
      ...(config.listingRequest && passenger.relationshipId === 1 && listingRequestOf(employee)),
    })),
  };
}

/** Of whoever buys tickets. */
export function ticketPage(search: FlightSearch, { core, flights }: World) {
  // Two people matter here: contact and billing data come from `member`, while the currency, the
  // carrier and the benefits come from `employee`. An `authorization` means that the company pays.
  const { member, employee, passengers, program, authorization } = search.wishes;
  const { account } = member.record;
  const currency = currencyOf(employee, core.airlines);
  const employeeCarrier = employee.record.account.airlineCode;
  // With an authorization, the payment form, the insurance and the allotments are all left out or
  // switched off. `showAllotmentDropdown` is a text, so its “false” is truthy. The hash of a
  // passenger counts up from 0 after the id of the search, while the `passengerId` counts down to
  // 1.
  return {
    flightInfo: { employeeCarrier, legs: legsOf(search) },
    config: {
      // The company pays for its business.
      showPaymentInfo: !authorization,
      isShellTool: false,
      insurance: { enabled: !authorization && currency === 'USD', insuranceFare: '24.50' },
      displayWatchList: true,
      paymentCityMaxLength: 30,
      paymentAddressMaxLength: 30,
      // A partner airline wants its own addresses.
      disabledPersonalEmail: employee.record.is_partner,
      specialConditionRequired: withConditions.includes(employeeCarrier),
      isConfirmedDiscount: !!program?.isConfirmedDiscount,
      showAllotmentDropdown: String(!program?.isConfirmedDiscount),
      ...ticketTerms,
      ...ownTerms(search.choices),
    },
    fares: priceOf(search, currency),
    billing: {
      ccZip: account.zip,
      address: account.address,
      unit: account.aptUnit,
      city: account.city,
      country: account.country === 'US' ? '00' : account.country,
      stateHidden: account.state,
    },
    ...(!authorization && allotmentsOf(search, flights.benefits.of(employee))),
    passengers: passengers.map((passenger) => ({
      ...passengerAnswer(passenger, passengers),
      passengerHash: `${search.id}-${passengers.indexOf(passenger)}`,
      birthDate: passenger.birthDate,
      passengerType: passenger.type,
      nationality: passenger.nationality,
    })),
  };
}

/** What whoever books these flights has to know, and to tell. */
export function bookingPage(search: FlightSearch, world: World) {
  const { tool, member, change } = search.wishes;
  const { homePhone, personalEmail } = member.record.account;
  // Adds two days for each way: when its first flight departs and when its last one arrives.
  const days = search.choices.flatMap(({ journey }) => [
    journey[0].departure.day,
    lastOf(journey).arrival.day,
  ]);
  // One way gives two days, and `date_to` is then the day after the departure, whenever the flight
  // arrives. Two ways give four, and `date_to` is the arrival of the second. The spread conditions
  // add their fields only when they hold, so `form_config` is there for “cobus” alone.
  return {
    current_account: { homePhone, personalEmail },
    date_from: days[0],
    date_to: days.length > 2 ? days.at(-1) : dayAfter(days[0]),
    ...(tool === 'cobus' && {
      form_config: {
        authorizationInfo: {
          transportingAirlineDefault: search.choices[0].journey[0].airline.toLowerCase(),
        },
      },
    }),
    page_info: {
      userEmail: personalEmail,
      modify: !!change,
      ...(change && { confirmationEmailSentTo: change.email }),
      ...(tool === 'listing' ? listingPage(search) : ticketPage(search, world)),
    },
  };
}
